/*
 * Gives each comparison operator its own node for each type it supports. The abstract class takes
 * the operator as a function and hands it to the two-input base, which reads both inputs and
 * stores the boolean result. The sealed classes supply nothing but the type and the operator, so a
 * change to labels or evaluation belongs in the base classes.
 */
namespace Ulvar;

/// <summary>An exact comparison of two values.</summary>
public abstract class GraphNodeComparison<T> : GraphNodeMathDualInput<T, T, bool>
{
    protected GraphNodeComparison(Func<T, T, bool> holds)
        : base(holds)
    {
        // The base constructor has already added the connectors, left operand first, and they are
        // found here by position. Adding them in another order there would swap these labels.
        InputConnectors[0].Describe("LHS", "Left Hand Side Value");
        InputConnectors[1].Describe("RHS", "Right Hand Side Value");
        OutputConnectors[0].Describe("Result", "Comparision Result");
    }
}

/// <summary>
/// There is no tolerance: 0.1 added up ten times gives 1.0000001, which doesn't equal 1. NaN equals
/// nothing, not even itself.
/// </summary>
[GraphNode("Comparison/Equal <float>")]
public sealed class GraphNodeComparisonEQFloat() : GraphNodeComparison<float>((a, b) => a == b);

[GraphNode("Comparison/Equal <int>")]
public sealed class GraphNodeComparisonEQInt() : GraphNodeComparison<int>((a, b) => a == b);

/// <summary>
/// Compares character by character, so case matters and culture doesn't. Null equals only null.
/// </summary>
[GraphNode("Comparison/Equal <string>")]
public sealed class GraphNodeComparisonEQString() : GraphNodeComparison<string?>((a, b) => a == b);

/// <summary>
/// True whenever either side is NaN.
/// </summary>
[GraphNode("Comparison/NotEqual <float>")]
public sealed class GraphNodeComparisonNEQFloat() : GraphNodeComparison<float>((a, b) => a != b);

[GraphNode("Comparison/NotEqual <int>")]
public sealed class GraphNodeComparisonNEQInt() : GraphNodeComparison<int>((a, b) => a != b);

[GraphNode("Comparison/NotEqual <string>")]
public sealed class GraphNodeComparisonNEQString() : GraphNodeComparison<string?>((a, b) => a != b);

/// <summary>
/// False if either side is NaN, as for the other float orderings below.
/// </summary>
[GraphNode("Comparison/GreaterThan <float>")]
public sealed class GraphNodeComparisonGTFloat() : GraphNodeComparison<float>((a, b) => a > b);

[GraphNode("Comparison/GreaterThan <int>")]
public sealed class GraphNodeComparisonGTInt() : GraphNodeComparison<int>((a, b) => a > b);

/// <summary>
/// Not quite the opposite of LessThan: with NaN on either side, both are false.
/// </summary>
[GraphNode("Comparison/GreaterThanOrEqual <float>")]
public sealed class GraphNodeComparisonGTEFloat() : GraphNodeComparison<float>((a, b) => a >= b);

[GraphNode("Comparison/GreaterThanOrEqual <int>")]
public sealed class GraphNodeComparisonGTEInt() : GraphNodeComparison<int>((a, b) => a >= b);

[GraphNode("Comparison/LessThan <float>")]
public sealed class GraphNodeComparisonLTFloat() : GraphNodeComparison<float>((a, b) => a < b);

[GraphNode("Comparison/LessThan <int>")]
public sealed class GraphNodeComparisonLTInt() : GraphNodeComparison<int>((a, b) => a < b);

[GraphNode("Comparison/LessThanOrEqual <float>")]
public sealed class GraphNodeComparisonLTEFloat() : GraphNodeComparison<float>((a, b) => a <= b);

[GraphNode("Comparison/LessThanOrEqual <int>")]
public sealed class GraphNodeComparisonLTEInt() : GraphNodeComparison<int>((a, b) => a <= b);
