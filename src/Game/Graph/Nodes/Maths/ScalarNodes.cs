namespace Ulvar;

// Sums of whole numbers wrap round, and none of these nodes fails.

/// <summary>A function of one number.</summary>
public abstract class GraphNodeMathUnary<T>(Func<T, T> function) : GraphNodeMathSingleInput<T, T>(function);

/// <summary>A function of two numbers.</summary>
public abstract class GraphNodeMathBinary<T>(Func<T, T, T> function) : GraphNodeMathDualInput<T, T, T>(function);

public sealed class GraphNodeMathAddFloat() : GraphNodeMathBinary<float>((a, b) => a + b);

public sealed class GraphNodeMathAddInt() : GraphNodeMathBinary<int>((a, b) => a + b);

public sealed class GraphNodeMathSubFloat() : GraphNodeMathBinary<float>((a, b) => a - b);

public sealed class GraphNodeMathSubInt() : GraphNodeMathBinary<int>((a, b) => a - b);

public sealed class GraphNodeMathMulFloat() : GraphNodeMathBinary<float>((a, b) => a * b);

public sealed class GraphNodeMathMulInt() : GraphNodeMathBinary<int>((a, b) => a * b);

public sealed class GraphNodeMathMinFloat() : GraphNodeMathBinary<float>((a, b) => a < b ? a : b);

public sealed class GraphNodeMathMinInt() : GraphNodeMathBinary<int>((a, b) => a < b ? a : b);

public sealed class GraphNodeMathMaxFloat() : GraphNodeMathBinary<float>((a, b) => a > b ? a : b);

public sealed class GraphNodeMathMaxInt() : GraphNodeMathBinary<int>((a, b) => a > b ? a : b);

public sealed class GraphNodeMathDivFloat() : GraphNodeMathBinary<float>((a, b) => a / b);

public sealed class GraphNodeMathDivInt() : GraphNodeMathBinary<int>((a, b) => b == 0 ? 0 : (int)((long)a / b));

public sealed class GraphNodeMathNegateFloat() : GraphNodeMathUnary<float>(a => -a);

public sealed class GraphNodeMathNegateInt() : GraphNodeMathUnary<int>(a => -a);

public sealed class GraphNodeMathAbsFloat() : GraphNodeMathUnary<float>(Math.Abs);

public sealed class GraphNodeMathAbsInt() : GraphNodeMathUnary<int>(Math.Abs);

public sealed class GraphNodeMathSin() : GraphNodeMathUnary<float>(MathF.Sin);

public sealed class GraphNodeMathCos() : GraphNodeMathUnary<float>(MathF.Cos);

public sealed class GraphNodeMathTan() : GraphNodeMathUnary<float>(MathF.Tan);

public sealed class GraphNodeMathAsin() : GraphNodeMathUnary<float>(MathF.Asin);

public sealed class GraphNodeMathAcos() : GraphNodeMathUnary<float>(MathF.Acos);

public sealed class GraphNodeMathAtan() : GraphNodeMathUnary<float>(MathF.Atan);

public sealed class GraphNodeMathSqrt() : GraphNodeMathUnary<float>(MathF.Sqrt);

public sealed class GraphNodeMathFloor() : GraphNodeMathUnary<float>(MathF.Floor);

public sealed class GraphNodeMathRound() : GraphNodeMathUnary<float>(MathF.Round);

public sealed class GraphNodeMathCeil() : GraphNodeMathUnary<float>(MathF.Ceiling);

public sealed class GraphNodeMathAtan2() : GraphNodeMathBinary<float>(MathF.Atan2);

public sealed class GraphNodeMathDegToRad() : GraphNodeMathSingleInput<float, float>(float.DegreesToRadians, "D", "R");

public sealed class GraphNodeMathRadToDeg() : GraphNodeMathSingleInput<float, float>(float.RadiansToDegrees, "R", "D");
