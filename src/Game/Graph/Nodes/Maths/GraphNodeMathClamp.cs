namespace Ulvar;

/// <summary>Keeps a number between two bounds. If they are the wrong way round, the lower is tested first.</summary>
public abstract class GraphNodeMathClamp<T> : GraphNodeMath<T>
    where T : INumber<T>
{
    readonly GraphNodeInputConnector<T> value,
        min,
        max;

    protected GraphNodeMathClamp() =>
        (value, min, max) = (
            AddInput<T>("VAL", "Value", "Value to clamp"),
            AddInput<T>("MIN", "Min", "Minimum allowed value"),
            AddInput<T>("MAX", "Max", "Maximum allowed value")
        );

    protected override T Calculate() =>
        value.Value < min.Value ? min.Value
        : value.Value > max.Value ? max.Value
        : value.Value;
}

[GraphNode("Math/Limit/Clamp <float>")]
public sealed class GraphNodeMathClampFloat : GraphNodeMathClamp<float>;

[GraphNode("Math/Limit/Clamp <int>")]
public sealed class GraphNodeMathClampInt : GraphNodeMathClamp<int>;
