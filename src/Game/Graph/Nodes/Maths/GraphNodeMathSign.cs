/*
 * Reduces a number to its sign and reports the same finding as two booleans. The base class
 * computes the sign, and the override here adds the extra outputs.
 */
namespace Ulvar;

/// <summary>1 or -1, and which of the two it is. 0 counts as positive.</summary>
public abstract class GraphNodeMathSign<T> : GraphNodeMathSingleInput<T, T>
    where T : INumber<T>
{
    readonly GraphNodeOutputConnector<bool> isPositive,
        isNegative;

    /// <summary>
    /// NaN fails the test and so gives -1.
    /// </summary>
    protected GraphNodeMathSign()
        : base(static value => value >= T.Zero ? T.One : -T.One) =>
        (isPositive, isNegative) = (AddOutput<bool>("POS", "Is Positive"), AddOutput<bool>("NEG", "Is Negative"));

    protected override T Calculate()
    {
        // Comes first because both flags are derived from it: -3 gives -1, false and true.
        var sign = base.Calculate();
        (isPositive.Value, isNegative.Value) = (sign == T.One, sign != T.One);
        return sign;
    }
}

[GraphNode("Math/Basic/Sign <float>")]
public sealed class GraphNodeMathSignFloat : GraphNodeMathSign<float>;

[GraphNode("Math/Basic/Sign <int>")]
public sealed class GraphNodeMathSignInt : GraphNodeMathSign<int>;
