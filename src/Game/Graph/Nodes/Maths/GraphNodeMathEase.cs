/*
 * Computes a point on an easing curve without keeping any time of its own. Calculate reads the
 * curve type, the duration, the time and the two end values from inputs, limits the time to the
 * duration and leaves the curve itself to Components.Eased. The sealed classes differ only in
 * their value type and in the defaults for start and end.
 */
namespace Ulvar;

/// <summary>The value on an easing curve at a time that another node supplies.</summary>
public abstract class GraphNodeMathEase<T> : GraphNodeMath<T>
{
    readonly GraphNodeInputConnector<EasingFunctions.EaseType> easeType;
    readonly GraphNodeInputConnector<float> duration,
        time;
    readonly GraphNodeInputConnector<T> start,
        end;

    /// <summary>
    /// The two arguments are only the defaults of the start and end inputs. The output is labelled
    /// with the friendly name of T.
    /// </summary>
    protected GraphNodeMathEase(T usualStart, T usualEnd)
        : base("OUTA", GraphHelper.FriendlyName(typeof(T)), "Output")
    {
        (easeType, duration, time) = (
            AddInput<EasingFunctions.EaseType>("ET", "Ease Type"),
            AddInput("D", "Duration", "Duration of ease", 2f),
            AddInput<float>("T", "Time", "Current time")
        );
        (start, end) = (
            AddInput("S", "Start Value", "Start value (at T=0)", usualStart),
            AddInput("E", "End Value", "End value (at T=Duration)", usualEnd)
        );
    }

    /// <summary>
    /// A duration of 0, below 0 or NaN gives the end value, which also keeps Clamp from getting an
    /// upper bound below its lower one. With a duration of 2, a time of -1 is taken as 0 and a time
    /// of 3 as 2.
    /// </summary>
    protected override T Calculate() =>
        duration.Value is > 0 and var length
            ? Components.Eased(start.Value, end.Value, easeType.Value, float.Clamp(time.Value, 0, length), length)
            : end.Value;
}

/// <summary>
/// With these defaults the result is the bare easing factor.
/// </summary>
[GraphNode("Math/Misc/Ease <float>")]
public sealed class GraphNodeMathEaseFloat() : GraphNodeMathEase<float>(0, 1);

[GraphNode("Math/Misc/Ease <Vector2>")]
public sealed class GraphNodeMathEaseVector2() : GraphNodeMathEase<Vector2>(default, Vector2.One);

[GraphNode("Math/Misc/Ease <Vector3>")]
public sealed class GraphNodeMathEaseVector3() : GraphNodeMathEase<Vector3>(default, Vector3.One);

[GraphNode("Math/Misc/Ease <Vector4>")]
public sealed class GraphNodeMathEaseVector4() : GraphNodeMathEase<Vector4>(default, new(1, 1, 1, 0));

/// <summary>
/// By default this fades white out: only alpha changes, from opaque to 0.
/// </summary>
[GraphNode("Math/Misc/Ease <Colour>")]
public sealed class GraphNodeMathEaseColour() : GraphNodeMathEase<Colour>(Colour.White, new(1, 1, 1, 0));
