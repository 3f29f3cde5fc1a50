namespace Ulvar;

public sealed partial class Curve
{
    /// <summary>
    /// Finds all roots of a polynomial with real coefficients by the three-stage method of Jenkins and Traub. Step by
    /// step, a second polynomial K takes on all its roots except one or two, which are then divided out.
    /// </summary>
    public static class RealPolynomialRootFinder
    {
        public const int MAXDEGREE = 7;

        const double Epsilon = 2.22044604925031e-16; // the difference between 1 and the next larger number
        const double Smallest = 2.2250738585072e-308;
        const int MostShifts = 20;

        /// <summary>A root. Real roots have an imaginary part of exactly 0.</summary>
        public readonly record struct ComplexUlvar(double Real, double Imag);

        /// <param name="op">The coefficients, starting with that of the highest power, which mustn't be 0.</param>
        /// <returns>The roots, the last one found first; fewer than the degree if the search gave up.</returns>
        public static List<ComplexUlvar> rpoly_ak1(double[] op)
        {
            Span<ComplexUlvar> roots = stackalloc ComplexUlvar[MAXDEGREE];
            return [.. roots[..Solve(op, roots)]];
        }

        /// <summary>Works without a list: writes the roots, and returns how many there are.</summary>
        internal static int Solve(ReadOnlySpan<double> factors, Span<ComplexUlvar> roots)
        {
            if (factors.Length is 0 or > MAXDEGREE + 1 || factors[0] == 0)
                return 0;
            var search = new Search(factors, stackalloc double[5 * (MAXDEGREE + 1)]);
            var found = search.FindAll(roots);
            roots[..found].Reverse();
            return found;
        }

        /// <summary>The kind of remainder when K is divided by the trial factor z² + uz + v.</summary>
        enum Remainder
        {
            None, // the factor divides K
            MostlyConstant,
            MostlyLinear,
        }

        ref struct Search
        {
            readonly Span<double> p; // what is left of the polynomial
            readonly Span<double> k;
            readonly Span<double> savedK;
            readonly Span<double> quotientOfP;
            readonly Span<double> quotientOfK;
            int degree;

            // The trial factor, and the remainders b(z + u) + a of p and d(z + u) + c of K.
            double u,
                v,
                a,
                b,
                c,
                d;

            // Used both for the next K and for the next trial factor.
            double a1,
                a3,
                a7,
                e,
                f,
                g,
                h;

            ComplexUlvar first,
                second;

            public Search(ReadOnlySpan<double> factors, Span<double> work)
            {
                const int size = MAXDEGREE + 1;
                p = work[..size];
                k = work.Slice(size, size);
                savedK = work.Slice(2 * size, size);
                quotientOfP = work.Slice(3 * size, size);
                quotientOfK = work.Slice(4 * size, size);
                factors.CopyTo(p);
                degree = factors.Length - 1;
            }

            public int FindAll(Span<ComplexUlvar> roots)
            {
                var found = 0;
                for (; degree > 0 && p[degree] == 0; degree--)
                    roots[found++] = default;
                // The direction of the first shift. Each new attempt turns it by 94 degrees.
                var (x, y) = (double.Sqrt(0.5), -double.Sqrt(0.5));
                while (degree > 2)
                {
                    Scale();
                    var count = FindNext(ref x, ref y);
                    if (count == 0)
                        return found;
                    roots[found++] = first;
                    if (count == 2)
                        roots[found++] = second;
                    degree -= count;
                    quotientOfP[..(degree + 1)].CopyTo(p);
                }
                if (degree == 2)
                {
                    SolveQuadratic(p[0], p[1], p[2]);
                    roots[found++] = first;
                    roots[found++] = second;
                }
                else if (degree == 1)
                {
                    roots[found++] = new ComplexUlvar(-p[1] / p[0], 0);
                }
                return found;
            }

            /// <summary>Scales by a power of two if large or small coefficients could make steps overflow.</summary>
            readonly void Scale()
            {
                var (largest, smallest) = (0d, double.MaxValue);
                foreach (var factor in p[..(degree + 1)])
                {
                    var size = double.Abs(factor);
                    largest = double.Max(largest, size);
                    if (size != 0)
                        smallest = double.Min(smallest, size);
                }
                var scale = Smallest / Epsilon / smallest;
                if (scale > 1 ? double.MaxValue / scale < largest : largest < 10)
                    return;
                var power = double.Pow(2, (int)(double.Log(scale == 0 ? Smallest : scale) / double.Log(2) + 0.5));
                for (var i = 0; i <= degree; i++)
                    p[i] *= power;
            }

            int FindNext(ref double x, ref double y)
            {
                var bound = LeastModulus();
                StartK();
                k.CopyTo(savedK);
                for (var attempt = 1; attempt <= MostShifts; attempt++)
                {
                    const double cosine = -0.06975647374412533;
                    const double sine = 0.9975640502598242;
                    (x, y) = (cosine * x - sine * y, sine * x + cosine * y);
                    var count = ShiftFixed(bound * x, bound, 20 * attempt);
                    if (count > 0)
                        return count;
                    savedK.CopyTo(k);
                }
                return 0;
            }

            /// <summary>A lower limit for the distance of any root from 0.</summary>
            readonly double LeastModulus()
            {
                // The only positive root of the polynomial of the coefficients' sizes, with the last one negated.
                Span<double> sizes = stackalloc double[degree + 1];
                for (var i = 0; i <= degree; i++)
                    sizes[i] = double.Abs(p[i]);
                sizes[degree] = -sizes[degree];

                var x = double.Exp((double.Log(-sizes[degree]) - double.Log(sizes[0])) / degree);
                if (sizes[degree - 1] != 0)
                    x = double.Min(x, -sizes[degree] / sizes[degree - 1]);
                while (Evaluate(sizes, x / 10, out _) > 0)
                    x /= 10;
                double step;
                do
                {
                    step = Evaluate(sizes, x, out var slope) / slope;
                    x -= step;
                } while (double.Abs(step / x) > 0.005);
                return x;
            }

            static double Evaluate(ReadOnlySpan<double> factors, double x, out double slope)
            {
                var value = factors[0];
                slope = 0;
                foreach (var factor in factors[1..])
                {
                    slope = slope * x + value;
                    value = value * x + factor;
                }
                return value;
            }

            /// <summary>Stage one: K starts as the derivative and takes five steps without a shift.</summary>
            readonly void StartK()
            {
                for (var i = 0; i < degree; i++)
                    k[i] = (degree - i) * p[i] / degree;
                var negligible = k[degree - 1] == 0;
                for (var step = 0; step < 5; step++)
                {
                    var ratio = negligible ? 0 : -p[degree] / k[degree - 1];
                    for (var i = degree - 1; i > 0; i--)
                        k[i] = negligible ? k[i - 1] : ratio * k[i - 1] + p[i];
                    k[0] = negligible ? 0 : p[0];
                    negligible = negligible
                        ? k[degree - 1] == 0
                        : double.Abs(k[degree - 1]) <= double.Abs(p[degree - 1]) * Epsilon * 10;
                }
            }

            /// <summary>
            /// Stage two: steps with a fixed trial factor, until the estimate of a real root or quadratic factor
            /// settles.
            /// </summary>
            /// <returns>The number of roots that stage three has then found.</returns>
            int ShiftFixed(double shift, double bound, int steps)
            {
                (u, v) = (-2 * shift, bound);
                var quadratic = new Estimate(v);
                var real = new Estimate(shift);
                var remainder = DivideBoth();
                for (var step = 0; step < steps; step++)
                {
                    NextK(remainder);
                    remainder = DivideK();
                    var (nextU, nextV) = NextFactor(remainder);
                    var root = k[degree - 1] != 0 ? -p[degree] / k[degree - 1] : 0;
                    var comparable = step > 0 && remainder != Remainder.None;
                    quadratic.Move(nextV, comparable);
                    real.Move(root, comparable);
                    if (!quadratic.Settles && !real.Settles)
                        continue;
                    var (fixedU, fixedV) = (u, v);
                    var count = Converge(ref quadratic, ref real, nextU, nextV, root);
                    if (count > 0)
                        return count;
                    (u, v) = (fixedU, fixedV);
                    remainder = DivideBoth();
                }
                return 0;
            }

            /// <summary>Stage three: continues from the estimates, starting with the one that settles faster.</summary>
            int Converge(ref Estimate quadratic, ref Estimate real, double nextU, double nextV, double root)
            {
                Span<double> start = stackalloc double[degree];
                k[..degree].CopyTo(start);
                var tryReal = real.Settles;
                var tryQuadratic = quadratic.Settles;
                if (tryQuadratic && !(tryReal && real.Pace < quadratic.Pace))
                {
                    if (ConvergeToPair(nextU, nextV, ref quadratic))
                        return 2;
                    tryQuadratic = false;
                    start.CopyTo(k);
                }
                if (tryReal)
                {
                    if (ConvergeToReal(ref root, out var cluster))
                        return 1;
                    real.Tighten();
                    // Where two real roots almost coincide, searches for both at once, starting from the point reached.
                    if (cluster && ConvergeToPair(-2 * root, root * root, ref quadratic))
                        return 2;
                    tryQuadratic &= !cluster;
                    start.CopyTo(k);
                }
                if (tryQuadratic && ConvergeToPair(nextU, nextV, ref quadratic))
                    return 2;
                start.CopyTo(k);
                return 0;
            }

            bool ConvergeToPair(double startU, double startV, ref Estimate estimate)
            {
                (u, v) = (startU, startV);
                var (lastSize, lastStep) = (0d, 0d);
                var nudged = false;
                for (var step = 1; step <= 20; step++)
                {
                    SolveQuadratic(1, u, v);
                    // Two real roots of different sizes are easier to find one by one.
                    if (double.Abs(double.Abs(first.Real) - double.Abs(second.Real)) > 0.01 * double.Abs(second.Real))
                        break;
                    DivideP();
                    // The value at both roots, or at either of a conjugate pair.
                    var size =
                        double.Max(double.Abs(a - first.Real * b), double.Abs(a - second.Real * b))
                        + double.Abs(first.Imag * b);
                    if (size <= 20 * RoundingOfP())
                        return true;
                    if (step > 1 && !nudged && lastStep <= 0.01 && size >= lastSize)
                    {
                        // Stuck at a cluster of roots: steps slightly aside, once.
                        var aside = double.Sqrt(double.Max(lastStep, Epsilon));
                        u -= u * aside;
                        v += v * aside;
                        DivideP();
                        for (var i = 0; i < 5; i++)
                            NextK(DivideK());
                        nudged = true;
                        step = 0;
                    }
                    lastSize = size;
                    NextK(DivideK());
                    var (nextU, nextV) = NextFactor(DivideK());
                    if (nextV == 0)
                        break;
                    lastStep = double.Abs((nextV - v) / nextV);
                    (u, v) = (nextU, nextV);
                }
                estimate.Tighten();
                return false;
            }

            /// <param name="root">The starting point; after a failure, where the search has got to.</param>
            /// <param name="cluster">True if the search failed because other roots are close.</param>
            bool ConvergeToReal(ref double root, out bool cluster)
            {
                cluster = false;
                var (lastSize, change) = (0d, 0d);
                for (var step = 1; step <= 10; step++)
                {
                    var value = Divide(p[..(degree + 1)], root, quotientOfP);
                    var size = double.Abs(value);
                    var bound = double.Abs(quotientOfP[0]) / 2;
                    for (var i = 1; i <= degree; i++)
                        bound = bound * double.Abs(root) + double.Abs(quotientOfP[i]);
                    if (size <= 20 * Epsilon * (2 * bound - size))
                    {
                        first = new ComplexUlvar(root, 0);
                        return true;
                    }
                    if (step > 1 && double.Abs(change) <= 0.001 * double.Abs(root - change) && size > lastSize)
                    {
                        cluster = true;
                        return false;
                    }
                    lastSize = size;

                    var valueOfK = Divide(k[..degree], root, quotientOfK);
                    var ratio = IsNegligible(valueOfK) ? 0 : -value / valueOfK;
                    k[0] = ratio == 0 ? 0 : quotientOfP[0];
                    for (var i = 1; i < degree; i++)
                        k[i] = ratio == 0 ? quotientOfK[i - 1] : ratio * quotientOfK[i - 1] + quotientOfP[i];

                    valueOfK = Divide(k[..degree], root, quotientOfK);
                    change = IsNegligible(valueOfK) ? 0 : -value / valueOfK;
                    root += change;
                }
                return false;
            }

            readonly bool IsNegligible(double valueOfK) =>
                double.Abs(valueOfK) <= double.Abs(k[degree - 1]) * 10 * Epsilon;

            /// <summary>Divides by z - root, and returns the remainder.</summary>
            static double Divide(ReadOnlySpan<double> factors, double root, Span<double> quotient)
            {
                var value = quotient[0] = factors[0];
                for (var i = 1; i < factors.Length; i++)
                    value = quotient[i] = value * root + factors[i];
                return value;
            }

            /// <summary>The largest possible rounding error in the value of P at the trial roots.</summary>
            readonly double RoundingOfP()
            {
                var modulus = double.Sqrt(double.Abs(v));
                var constant = -first.Real * b;
                var bound = 2 * double.Abs(quotientOfP[0]);
                for (var i = 1; i < degree; i++)
                    bound = bound * modulus + double.Abs(quotientOfP[i]);
                bound = bound * modulus + double.Abs(a + constant);
                return Epsilon
                    * (9 * bound + 2 * double.Abs(constant) - 7 * (double.Abs(a + constant) + modulus * double.Abs(b)));
            }

            Remainder DivideBoth()
            {
                DivideP();
                return DivideK();
            }

            void DivideP() => (a, b) = DivideByFactor(p[..(degree + 1)], quotientOfP);

            Remainder DivideK()
            {
                (c, d) = DivideByFactor(k[..degree], quotientOfK);
                if (
                    double.Abs(c) <= 100 * Epsilon * double.Abs(k[degree - 1])
                    && double.Abs(d) <= 100 * Epsilon * double.Abs(k[degree - 2])
                )
                    return Remainder.None;
                h = v * b;
                if (double.Abs(d) >= double.Abs(c))
                {
                    e = a / d;
                    f = c / d;
                    g = u * b;
                    a3 = e * (g + a) + h * (b / d);
                    a1 = f * b - a;
                    a7 = h + (f + u) * a;
                    return Remainder.MostlyLinear;
                }
                e = a / c;
                f = d / c;
                g = e * u;
                a3 = e * a + (g + h / c) * b;
                a1 = b - a * f;
                a7 = g * d + h * f + a;
                return Remainder.MostlyConstant;
            }

            /// <summary>Divides by z² + uz + v.</summary>
            readonly (double Constant, double Linear) DivideByFactor(
                ReadOnlySpan<double> factors,
                Span<double> quotient
            )
            {
                var linear = quotient[0] = factors[0];
                var constant = quotient[1] = factors[1] - u * linear;
                for (var i = 2; i < factors.Length; i++)
                    (constant, linear) = (quotient[i] = factors[i] - u * constant - v * linear, constant);
                return (constant, linear);
            }

            readonly void NextK(Remainder remainder)
            {
                k[0] = 0;
                if (remainder == Remainder.None)
                {
                    k[1] = 0;
                    for (var i = 2; i < degree; i++)
                        k[i] = quotientOfK[i - 2];
                    return;
                }
                var whole = remainder == Remainder.MostlyConstant ? b : a;
                var scaled = double.Abs(a1) > double.Abs(whole) * Epsilon * 10;
                var ofP = scaled ? a7 / a1 : a7;
                var ofK = scaled ? a3 / a1 : a3;
                if (scaled)
                    k[0] = quotientOfP[0];
                for (var i = 1; i < degree; i++)
                {
                    k[i] = (scaled ? quotientOfP[i] : 0) - ofP * quotientOfP[i - 1];
                    if (i > 1)
                        k[i] += ofK * quotientOfK[i - 2];
                }
            }

            /// <summary>An improved u and v; both 0 if there are none.</summary>
            readonly (double U, double V) NextFactor(Remainder remainder)
            {
                if (remainder == Remainder.None)
                    return (0, 0);
                var linear = remainder == Remainder.MostlyLinear;
                var a4 = linear ? (a + g) * f + h : a + u * b + h * f;
                var a5 = linear ? (f + u) * c + v * d : c + (u + v * f) * d;
                var b1 = -k[degree - 1] / p[degree];
                var b2 = -(k[degree - 2] + b1 * p[degree - 1]) / p[degree];
                var c1 = v * b2 * a1;
                var c2 = b1 * a7;
                var c3 = b1 * b1 * a3;
                var c4 = c1 - c2 - c3;
                var divisor = a5 + b1 * a4 - c4;
                return divisor == 0
                    ? (0, 0)
                    : (u - (u * (c3 + c2) + v * (b1 * a1 + b2 * a7)) / divisor, v * (1 + c4 / divisor));
            }

            /// <summary>The roots of az² + bz + c, the larger one second. Avoids overflow on the way.</summary>
            void SolveQuadratic(double a, double b, double c)
            {
                if (c == 0)
                {
                    (first, second) = (default, new ComplexUlvar(-b / a, 0));
                    return;
                }
                var half = b / 2;
                double e,
                    size;
                if (double.Abs(half) < double.Abs(c))
                {
                    e = half * (half / double.Abs(c)) - (c >= 0 ? a : -a);
                    size = double.Sqrt(double.Abs(e)) * double.Sqrt(double.Abs(c));
                }
                else
                {
                    e = 1 - a / half * (c / half);
                    size = double.Sqrt(double.Abs(e)) * double.Abs(half);
                }
                if (e < 0)
                {
                    var imaginary = double.Abs(size / a);
                    first = new ComplexUlvar(-half / a, imaginary);
                    second = new ComplexUlvar(-half / a, -imaginary);
                    return;
                }
                var large = (-half + (half >= 0 ? -size : size)) / a;
                first = new ComplexUlvar(large != 0 ? c / large / a : 0, 0);
                second = new ComplexUlvar(large, 0);
            }
        }

        /// <summary>One of the two estimates that stage two follows.</summary>
        struct Estimate(double value)
        {
            double change;
            double limit = 0.25;

            /// <summary>The product of the last two relative changes while they shrink; otherwise 1 or more.</summary>
            public double Pace { get; private set; } = 1;

            public readonly bool Settles => Pace < limit;

            public void Move(double next, bool comparable)
            {
                var newChange = comparable && next != 0 ? double.Abs((next - value) / next) : 1;
                Pace = newChange < change ? newChange * change : 1;
                (value, change) = (next, newChange);
            }

            /// <summary>After a failed search, the estimate has to settle better before the next one.</summary>
            public void Tighten() => limit *= 0.25;
        }
    }
}
