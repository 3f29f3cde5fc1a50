namespace Ulvar;

/// <summary>The value on an easing curve at a time that another node supplies.</summary>
public abstract class GraphNodeMathEase<T> : GraphNodeMath<T>
{
    readonly GraphNodeInputConnector<EasingFunctions.EaseType> easeType;
    readonly GraphNodeInputConnector<float> duration,
        time;
    readonly GraphNodeInputConnector<T> start,
        end;

    protected GraphNodeMathEase(T usualStart, T usualEnd)
    {
        (easeType, duration, time) = (
            AddInput<EasingFunctions.EaseType>("ET"),
            AddInput("D", 2f),
            AddInput<float>("T")
        );
        (start, end) = (AddInput("S", usualStart), AddInput("E", usualEnd));
    }

    protected override T Calculate() =>
        duration.Value is > 0 and var length
            ? Components.Eased(start.Value, end.Value, easeType.Value, float.Clamp(time.Value, 0, length), length)
            : end.Value;
}

public sealed class GraphNodeMathEaseFloat() : GraphNodeMathEase<float>(0, 1);

public sealed class GraphNodeMathEaseVector2() : GraphNodeMathEase<Vector2>(default, Vector2.One);

public sealed class GraphNodeMathEaseVector3() : GraphNodeMathEase<Vector3>(default, Vector3.One);

public sealed class GraphNodeMathEaseVector4() : GraphNodeMathEase<Vector4>(default, new(1, 1, 1, 0));

public sealed class GraphNodeMathEaseColour() : GraphNodeMathEase<Colour>(Colour.White, new(1, 1, 1, 0));
