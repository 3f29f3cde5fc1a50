namespace Ulvar;

/// <summary>The value at a share of the straight way from one to another.</summary>
public abstract class GraphNodeMathLerp<T> : GraphNodeMath<T>
{
    readonly GraphNodeInputConnector<T> start,
        end;
    readonly GraphNodeInputConnector<float> share;

    protected GraphNodeMathLerp(T usualEnd = default!) =>
        (start, end, share) = (AddInput<T>("S"), AddInput("E", usualEnd), AddInput<float>("T"));

    protected override T Calculate()
    {
        var from = Components.Of(start.Value);
        return Components.To<T>(from + (Components.Of(end.Value) - from) * float.Clamp(share.Value, 0, 1));
    }
}

public sealed class GraphNodeMathLerpFloat() : GraphNodeMathLerp<float>(1);

public sealed class GraphNodeMathLerpVector2 : GraphNodeMathLerp<Vector2>;

public sealed class GraphNodeMathLerpVector3 : GraphNodeMathLerp<Vector3>;

public sealed class GraphNodeMathLerpVector4 : GraphNodeMathLerp<Vector4>;

public sealed class GraphNodeMathLerpColor : GraphNodeMathLerp<Colour>;
