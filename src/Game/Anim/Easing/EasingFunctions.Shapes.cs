/*
 * Turns elapsed time t into a value that starts at b and changes by c over the duration d. In,
 * Out, InOut and OutIn scale t to a fraction and pass it to the shape given as type argument, so
 * no shape is ever instantiated. Nothing clamps t.
 */
namespace Ulvar;

// Each family has one shape, the "in" curve from 0 to 1. The other three members reverse and combine it.
public static partial class EasingFunctions
{
    interface IShape
    {
        /// <summary>
        /// Must give 1 at u = 1 and about 0 at u = 0, or the halves of the combined curves won't
        /// meet.
        /// </summary>
        static abstract float At(float u);
    }

    static float In<T>(float t, float b, float c, float d)
        where T : struct, IShape => c * T.At(t / d) + b;

    static float Out<T>(float t, float b, float c, float d)
        where T : struct, IShape => c * (1 - T.At(1 - t / d)) + b;

    static float InOut<T>(float t, float b, float c, float d)
        where T : struct, IShape
    {
        // Runs from 0 to 2. With Quad, a quarter of the time gives 0.125 of c and three quarters
        // give 0.875.
        var half = t / (d / 2);
        return half < 1 ? c / 2 * T.At(half) + b : c / 2 * (2 - T.At(2 - half)) + b;
    }

    /// <summary>
    /// Each half covers c / 2 in a full run of d, hence the doubled time.
    /// </summary>
    static float OutIn<T>(float t, float b, float c, float d)
        where T : struct, IShape => t < d / 2 ? Out<T>(2 * t, b, c / 2, d) : In<T>(2 * t - d, b + c / 2, c / 2, d);

    struct Quad : IShape
    {
        public static float At(float u) => u * u;
    }

    struct Cubic : IShape
    {
        public static float At(float u) => u * u * u;
    }

    struct Quart : IShape
    {
        public static float At(float u) => u * u * (u * u);
    }

    struct Quint : IShape
    {
        public static float At(float u) => u * u * (u * u) * u;
    }

    struct Expo : IShape
    {
        // The power alone would start at 1/1024.
        public static float At(float u) => u == 0 ? 0 : MathF.Pow(2, 10 * (u - 1));
    }

    struct Circ : IShape
    {
        /// <summary>
        /// Beyond u = 1 the root is NaN.
        /// </summary>
        public static float At(float u) => 1 - MathF.Sqrt(1 - u * u);
    }

    struct Sine : IShape
    {
        public static float At(float u) => 1 - MathF.Cos(u * (MathF.PI / 2));
    }

    struct Elastic : IShape
    {
        public static float At(float u) => Swing(u, period: 0.3f);
    }

    struct SlowElastic : IShape
    {
        public static float At(float u) => Swing(u, period: 0.45f);
    }

    struct Back : IShape
    {
        public static float At(float u) => Overshoot(u, 1.70158f);
    }

    struct FarBack : IShape
    {
        public static float At(float u) => Overshoot(u, 1.70158f * 1.525f);
    }

    struct Bounce : IShape
    {
        // Four arcs of one parabola, each half as long as the one before; read backwards, from the largest.
        public static float At(float u)
        {
            const float first = 1 / 2.75f;
            var v = 1 - u;
            return 1
                - v switch
                {
                    < first => Arc(v, 0),
                    < 2 * first => Arc(v - 1.5f * first, 0.75f),
                    < 2.5f * first => Arc(v - 2.25f * first, 0.9375f),
                    _ => Arc(v - 2.625f * first, 0.984375f),
                };

            // As 7.5625 is 2.75 squared, the first arc reaches 1 at v = first; the second, half as
            // wide, adds 0.25 to 0.75. All meet at 1, where the shape touches 0.
            static float Arc(float v, float floor) => 7.5625f * v * v + floor;
        }
    }

    /// <summary>
    /// Both factors are 1 at u = 1; at u = 0 the power leaves at most 1/1024.
    /// </summary>
    static float Swing(float u, float period) =>
        MathF.Pow(2, 10 * (u - 1)) * MathF.Cos((u - 1) * (2 * MathF.PI / period));

    /// <summary>
    /// Negative until u = by / (by + 1); 1.70158 dips about 10% below the start, FarBack's product
    /// about 20%.
    /// </summary>
    static float Overshoot(float u, float by) => u * u * ((by + 1) * u - by);
}
