/*
 * Provides the bases for nodes that compute a value. Process calls Calculate and stores what it
 * returns in the result connector, so a subclass only has to supply the calculation. The one- and
 * two-input classes go further: they own the input connectors and take the calculation as a
 * function, which lets many nodes be declared in a single line.
 */
namespace Ulvar;

/// <summary>A data node with one result.</summary>
public abstract class GraphNodeMath<T> : GraphNode
{
    readonly GraphNodeOutputConnector<T> result;

    protected GraphNodeMath(string output = "OUTA", string displayName = "Result", string? toolTip = null) =>
        result = AddOutput<T>(output, displayName, toolTip);

    /// <summary>
    /// An override may also set further outputs of its own, as the sign and timer nodes do, since
    /// it runs whenever the result is produced.
    /// </summary>
    protected abstract T Calculate();

    protected override void Process() => result.Value = Calculate();
}

/// <summary>A function of one value.</summary>
public abstract class GraphNodeMathSingleInput<T, TResult> : GraphNodeMath<TResult>
{
    readonly Func<T, TResult> function;
    readonly GraphNodeInputConnector<T> a;

    protected GraphNodeMathSingleInput(Func<T, TResult> function) =>
        (this.function, a) = (function, AddInput<T>("INA", "Value"));

    protected override TResult Calculate() => function(a.Value);
}

/// <summary>A function of two values.</summary>
public abstract class GraphNodeMathDualInput<TA, TB, TResult> : GraphNodeMath<TResult>
{
    readonly Func<TA, TB, TResult> function;
    readonly GraphNodeInputConnector<TA> a;
    readonly GraphNodeInputConnector<TB> b;

    /// <summary>
    /// Keep this order of inputs: GraphNodeComparison relabels them by position.
    /// </summary>
    protected GraphNodeMathDualInput(Func<TA, TB, TResult> function) =>
        (this.function, a, b) = (
            function,
            AddInput<TA>("INA", "Value 1", "Value"),
            AddInput<TB>("INB", "Value 2", "Value")
        );

    /// <summary>
    /// Both inputs are read on every call, even if the function ignores one; GraphNodeLogic exists
    /// for rules that must not do so.
    /// </summary>
    protected override TResult Calculate() => function(a.Value, b.Value);
}
