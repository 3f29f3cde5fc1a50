/*
 * Blends two values of one type by a share from 0 to 1. Calculate turns both into vectors through
 * Components, does the sum there and converts back, so one formula serves numbers, vectors and
 * colours.
 */
namespace Ulvar;

/// <summary>Interpolates linearly between two values.</summary>
public abstract class GraphNodeMathLerp<T> : GraphNodeMath<T>
{
    readonly GraphNodeInputConnector<T> start,
        end;
    readonly GraphNodeInputConnector<float> share;

    /// <summary>
    /// Only the float node passes a default end; the others start with the default value of their
    /// type.
    /// </summary>
    protected GraphNodeMathLerp(T usualEnd = default!) =>
        (start, end, share) = (
            AddInput<T>("S", "Start", "Start Value"),
            AddInput("E", "End", "End Value", usualEnd),
            AddInput<float>("T", "T", "Interpolation Value Between Start & End [0..1]")
        );

    protected override T Calculate()
    {
        var from = Components.Of(start.Value);
        // From 2 to 6, a share of 0.25 gives 2 + 4 * 0.25 = 3. The clamp rules out extrapolation:
        // a share of 1.5 counts as 1 and gives 6.
        return Components.To<T>(from + (Components.Of(end.Value) - from) * float.Clamp(share.Value, 0, 1));
    }
}

[GraphNode("Math/Lerp/Lerp <Float>")]
public sealed class GraphNodeMathLerpFloat() : GraphNodeMathLerp<float>(1);

[GraphNode("Math/Lerp/Lerp <Vector2>")]
public sealed class GraphNodeMathLerpVector2 : GraphNodeMathLerp<Vector2>;

[GraphNode("Math/Lerp/Lerp <Vector3>")]
public sealed class GraphNodeMathLerpVector3 : GraphNodeMathLerp<Vector3>;

[GraphNode("Math/Lerp/Lerp <Vector4>")]
public sealed class GraphNodeMathLerpVector4 : GraphNodeMathLerp<Vector4>;

[GraphNode("Math/Lerp/Lerp <Color>")]
public sealed class GraphNodeMathLerpColor : GraphNodeMathLerp<Colour>;
