namespace Vaskel;

/// <summary>
/// A point that a curve passes through. The tangents are the slopes just before and after the point; an infinite
/// tangent makes the curve keep its value up to the next key.
/// </summary>
public record struct Keyframe(float Time, float Value, float InTangent = 0, float OutTangent = 0)
{
    /// <summary>The value at a time between this key and the next.</summary>
    internal readonly float Towards(in Keyframe next, float time)
    {
        if (float.IsInfinity(OutTangent) || float.IsInfinity(next.InTangent))
            return Value;
        var length = next.Time - Time;
        var t = (time - Time) / length;
        var left = 1 - t;
        return left * left * ((1 + 2 * t) * Value + t * length * OutTangent)
            + t * t * ((3 - 2 * t) * next.Value - left * length * next.InTangent);
    }
}
