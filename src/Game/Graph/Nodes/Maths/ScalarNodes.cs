/*
 * Declares the arithmetic, rounding and trigonometry nodes for single numbers. Nearly all of them
 * are one line that passes a function to a one- or two-input base, which reads the inputs and
 * stores the result. The unary and binary classes only fix operands and result to one type. Angle
 * conversion has a base of its own because its connectors are named after the units.
 */
namespace Ulvar;

// Integer results wrap round on overflow, and none of these nodes fails.

/// <summary>A function of one number.</summary>
public abstract class GraphNodeMathUnary<T>(Func<T, T> function) : GraphNodeMathSingleInput<T, T>(function);

/// <summary>A function of two numbers.</summary>
public abstract class GraphNodeMathBinary<T>(Func<T, T, T> function) : GraphNodeMathDualInput<T, T, T>(function);

/// <summary>Converts an angle to another unit. The connectors are named after the units' first letters.</summary>
public abstract class GraphNodeMathAngle : GraphNodeMath<float>
{
    readonly Func<float, float> convert;
    readonly GraphNodeInputConnector<float> angle;

    /// <summary>
    /// Both unit names must be non-empty, as their first letters become connector names: degrees to
    /// radians has input D and output R. Changing a unit's name can therefore change a connector's
    /// name.
    /// </summary>
    protected GraphNodeMathAngle(Func<float, float> convert, string from, string to)
        : base(to[..1], to, $"Angle in {to.ToLowerInvariant()}") =>
        (this.convert, angle) = (convert, AddInput<float>(from[..1], from, $"Angle in {from.ToLowerInvariant()}"));

    protected override float Calculate() => convert(angle.Value);
}

[GraphNode("Math/Basic/Add <float>")]
public sealed class GraphNodeMathAddFloat() : GraphNodeMathBinary<float>((a, b) => a + b);

[GraphNode("Math/Basic/Add <int>")]
public sealed class GraphNodeMathAddInt() : GraphNodeMathBinary<int>((a, b) => a + b);

/// <summary>
/// The first input minus the second, so the order of the connections matters.
/// </summary>
[GraphNode("Math/Basic/Sub <float>")]
public sealed class GraphNodeMathSubFloat() : GraphNodeMathBinary<float>((a, b) => a - b);

[GraphNode("Math/Basic/Sub <int>")]
public sealed class GraphNodeMathSubInt() : GraphNodeMathBinary<int>((a, b) => a - b);

[GraphNode("Math/Basic/Mul <float>")]
public sealed class GraphNodeMathMulFloat() : GraphNodeMathBinary<float>((a, b) => a * b);

[GraphNode("Math/Basic/Mul <int>")]
public sealed class GraphNodeMathMulInt() : GraphNodeMathBinary<int>((a, b) => a * b);

/// <summary>
/// If either input is NaN the comparison fails and the second input is returned, so NaN gets
/// through only from there. MathF.Min would return NaN in both cases. The float Max node behaves
/// likewise.
/// </summary>
[GraphNode("Math/Limit/Min <float>")]
public sealed class GraphNodeMathMinFloat() : GraphNodeMathBinary<float>((a, b) => a < b ? a : b);

[GraphNode("Math/Limit/Min <int>")]
public sealed class GraphNodeMathMinInt() : GraphNodeMathBinary<int>((a, b) => a < b ? a : b);

[GraphNode("Math/Limit/Max <float>")]
public sealed class GraphNodeMathMaxFloat() : GraphNodeMathBinary<float>((a, b) => a > b ? a : b);

[GraphNode("Math/Limit/Max <int>")]
public sealed class GraphNodeMathMaxInt() : GraphNodeMathBinary<int>((a, b) => a > b ? a : b);

/// <summary>
/// Dividing by 0 throws nothing for floats: it gives an infinity, or NaN for 0 / 0.
/// </summary>
[GraphNode("Math/Basic/Div <float>")]
public sealed class GraphNodeMathDivFloat() : GraphNodeMathBinary<float>((a, b) => a / b);

/// <summary>
/// A divisor of 0 gives 0. The division is done in long because int.MinValue / -1 would throw in
/// int; here it gives 2147483648, which the cast wraps back to int.MinValue. Fractions are cut
/// towards zero, so -7 / 2 is -3.
/// </summary>
[GraphNode("Math/Basic/Div <int>")]
public sealed class GraphNodeMathDivInt() : GraphNodeMathBinary<int>((a, b) => b == 0 ? 0 : (int)((long)a / b));

[GraphNode("Math/Basic/Neg <float>")]
public sealed class GraphNodeMathNegateFloat() : GraphNodeMathUnary<float>(a => -a);

/// <summary>
/// int.MinValue has no positive counterpart and stays as it is.
/// </summary>
[GraphNode("Math/Basic/Neg <int>")]
public sealed class GraphNodeMathNegateInt() : GraphNodeMathUnary<int>(a => -a);

[GraphNode("Math/Limit/Abs <Float>")]
public sealed class GraphNodeMathAbsFloat() : GraphNodeMathUnary<float>(Math.Abs);

[GraphNode("Math/Limit/Abs <Int>")]
public sealed class GraphNodeMathAbsInt() : GraphNodeMathUnary<int>(Math.Abs);

/// <summary>
/// The trigonometry nodes work in radians; the conversion nodes at the end serve for degrees.
/// </summary>
[GraphNode("Math/Trigonometry/Sin")]
public sealed class GraphNodeMathSin() : GraphNodeMathUnary<float>(MathF.Sin);

[GraphNode("Math/Trigonometry/Cos")]
public sealed class GraphNodeMathCos() : GraphNodeMathUnary<float>(MathF.Cos);

[GraphNode("Math/Trigonometry/Tan")]
public sealed class GraphNodeMathTan() : GraphNodeMathUnary<float>(MathF.Tan);

/// <summary>
/// NaN for inputs outside -1 to 1, as with Acos.
/// </summary>
[GraphNode("Math/Trigonometry/Asin")]
public sealed class GraphNodeMathAsin() : GraphNodeMathUnary<float>(MathF.Asin);

[GraphNode("Math/Trigonometry/Acos")]
public sealed class GraphNodeMathAcos() : GraphNodeMathUnary<float>(MathF.Acos);

/// <summary>
/// Sees only a ratio, so its result stays between -π/2 and π/2; Atan2 covers the full circle.
/// </summary>
[GraphNode("Math/Trigonometry/Atan")]
public sealed class GraphNodeMathAtan() : GraphNodeMathUnary<float>(MathF.Atan);

/// <summary>
/// Gives NaN for a negative input.
/// </summary>
[GraphNode("Math/Basic/Sqrt")]
public sealed class GraphNodeMathSqrt() : GraphNodeMathUnary<float>(MathF.Sqrt);

/// <summary>
/// Rounds towards negative infinity, so -1.5 becomes -2. The result is still a float.
/// </summary>
[GraphNode("Math/Limit/Floor")]
public sealed class GraphNodeMathFloor() : GraphNodeMathUnary<float>(MathF.Floor);

/// <summary>
/// Halves go to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
/// </summary>
[GraphNode("Math/Limit/Round")]
public sealed class GraphNodeMathRound() : GraphNodeMathUnary<float>(MathF.Round);

/// <summary>
/// Rounds towards positive infinity, so -1.5 becomes -1.
/// </summary>
[GraphNode("Math/Limit/Ceil")]
public sealed class GraphNodeMathCeil() : GraphNodeMathUnary<float>(MathF.Ceiling);

/// <summary>
/// The first input is y and the second x: 1 and -1 give 3π/4.
/// </summary>
[GraphNode("Math/Trigonometry/Atan2")]
public sealed class GraphNodeMathAtan2() : GraphNodeMathBinary<float>(MathF.Atan2);

[GraphNode("Math/Misc/DegToRad")]
public sealed class GraphNodeMathDegToRad() : GraphNodeMathAngle(float.DegreesToRadians, "Degrees", "Radians");

[GraphNode("Math/Misc/RadToDeg")]
public sealed class GraphNodeMathRadToDeg() : GraphNodeMathAngle(float.RadiansToDegrees, "Radians", "Degrees");
