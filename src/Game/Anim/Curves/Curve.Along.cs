namespace Ulvar;

// Lengths along the path, and the points at them.
public sealed partial class Curve
{
    public float Length() => lengths[^1];

    /// <summary>0 if the path has no such segment; the same goes for the method below.</summary>
    public float Length(int segment) => HasSegment(segment) ? lengths[segment + 1] - lengths[segment] : 0;

    public float LengthToSegment(int segment) => HasSegment(segment) ? lengths[segment] : 0;

    /// <summary>The length between two times of the segment with these control points.</summary>
    public float ArcLength(int i0, int i1, int i2, int i3, float a, float b) =>
        new Segment(points[i0], points[i1], points[i2], points[i3]).Length(a, b);

    bool HasSegment(int segment) => segment >= 0 && segment < NumSegments;

    /// <summary>The time within a segment at a distance of <paramref name="s"/> from the segment's start.</summary>
    public float Time(float s, int Segment)
    {
        var length = Length(Segment);
        if (length == 0)
            return 0;
        var segment = SegmentAt(Segment);
        var time = s / length;
        var isWithin = s >= 0 && s <= length;
        var (tooSmall, tooLarge) = isWithin ? (0f, 1f) : (float.MinValue, float.MaxValue);
        for (var i = 0; i < MostCorrections; i++)
        {
            var error = segment.Length(0, time) - s;
            if (MathF.Abs(error) < LengthTolerance)
                break;
            (tooSmall, tooLarge) = error < 0 ? (time, tooLarge) : (tooSmall, time);
            time -= error / segment.Speed(time);
            // Where the path almost stands still, the step can lead anywhere.
            if (!(time >= tooSmall && time <= tooLarge))
                time = (tooSmall + tooLarge) / 2;
        }
        return time;
    }

    /// <summary>
    /// The segment, and the time within it, at a distance of <paramref name="s"/> from the path's start. A joint
    /// belongs to the segment that ends there. Beyond the path's end, the time is -1.
    /// </summary>
    public float Time(float s, out int retSegment)
    {
        retSegment = 0;
        if (NumSegments == 0 || s < 0)
            return 0;
        var end = lengths.AsSpan(1).BinarySearch(s);
        retSegment = int.Min(end < 0 ? ~end : end, NumSegments - 1);
        while (retSegment > 0 && lengths[retSegment] == s)
            retSegment--; // segments without length end here too
        return s > Length() ? -1 : Time(s - lengths[retSegment], retSegment);
    }

    /// <summary>The point at a time from 0 to 1 within one segment.</summary>
    public Vector3 Position(float t, int segment) => SegmentAt(segment).Position(float.Clamp(t, 0, 1));

    /// <param name="direction">The velocity at that point, which grows with the segment's length.</param>
    public Vector3 Position(out Vector3 direction, float t, int segment)
    {
        direction = SegmentAt(segment).Velocity(float.Clamp(t, 0, 1));
        return Position(t, segment);
    }

    /// <summary>The point at a share of the whole length. Equal steps give equal distances.</summary>
    public Vector3 Position(float t, out int retSegment)
    {
        var time = Time(float.Clamp(t, 0, 1) * Length(), out retSegment);
        return Position(time, retSegment);
    }

    /// <param name="direction">The velocity at that point, which grows with the segment's length.</param>
    public Vector3 Position(out Vector3 direction, float t, out int retSegment)
    {
        var time = Time(float.Clamp(t, 0, 1) * Length(), out retSegment);
        return Position(out direction, time, retSegment);
    }
}
