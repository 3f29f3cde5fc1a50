namespace Vaskel;

/// <summary>A value over time: a smooth curve through keys.</summary>
public sealed class KeyframeCurve
{
    Keyframe[] keys = [];
    int lastSegment;

    public KeyframeCurve() { }

    public KeyframeCurve(params Keyframe[] keys) => Keys = keys;

    /// <summary>In order of time. Assign a new array to change them.</summary>
    [Authored("keys")]
    public Keyframe[] Keys
    {
        get => keys;
        set
        {
            keys = value ?? [];
            for (var i = 1; i < keys.Length; i++)
            {
                if (keys[i].Time < keys[i - 1].Time)
                {
                    keys = [.. keys.OrderBy(key => key.Time)];
                    break;
                }
            }
        }
    }

    /// <summary>What the curve does before its first key.</summary>
    [Authored("preWrapMode")]
    public WrapMode PreWrap { get; set; } = WrapMode.ClampForever;

    /// <summary>What the curve does after its last key.</summary>
    [Authored("postWrapMode")]
    public WrapMode PostWrap { get; set; } = WrapMode.ClampForever;

    public static KeyframeCurve Constant(float value) => new(new Keyframe(0, value));

    /// <summary>Straight lines from point to point.</summary>
    public static KeyframeCurve Linear(params ReadOnlySpan<(float Time, float Value)> points)
    {
        var keys = new Keyframe[points.Length];
        for (var i = 0; i < keys.Length; i++)
            keys[i] = new Keyframe(points[i].Time, points[i].Value);
        for (var i = 1; i < keys.Length; i++)
            keys[i].InTangent = keys[i - 1].OutTangent = Slope(keys[i - 1], keys[i]);
        return new KeyframeCurve(keys);
    }

    /// <summary>The value at a time; 0 for a curve without keys.</summary>
    public float Evaluate(float time)
    {
        var keys = this.keys;
        if (keys.Length == 0)
            return 0;
        var first = keys[0].Time;
        var last = keys[^1].Time;
        if (time < first)
            time = Wrapped(time, first, last, PreWrap);
        else if (time > last)
            time = Wrapped(time, first, last, PostWrap);
        if (time <= first)
            return keys[0].Value;
        if (!(time < last))
            return keys[^1].Value;
        var segment = SegmentAt(keys, time);
        return keys[segment].Towards(keys[segment + 1], time);
    }

    /// <summary>Adds a key with flat tangents, after any keys with the same time, and returns its index.</summary>
    public int AddKey(float time, float value) => AddKey(new Keyframe(time, value));

    public int AddKey(Keyframe key)
    {
        var index = Array.FindLastIndex(keys, other => other.Time <= key.Time) + 1;
        keys = [.. keys.AsSpan(0, index), key, .. keys.AsSpan(index)];
        return index;
    }

    /// <summary>
    /// Gives a key the same slope on both sides: for a weight of -1, that of the line from the previous key; for 1,
    /// that of the line to the next key; for 0, their mean.
    /// </summary>
    public void SmoothTangents(int index, float weight)
    {
        var before = index > 0 ? Slope(keys[index - 1], keys[index]) : (float?)null;
        var after = index + 1 < keys.Length ? Slope(keys[index], keys[index + 1]) : (float?)null;
        var slope = Blend.Linear(before ?? after ?? 0, after ?? before ?? 0, (weight + 1) / 2);
        keys[index].InTangent = keys[index].OutTangent = slope;
    }

    // Times mostly advance a little from call to call, so the search starts where the last one ended.
    int SegmentAt(Keyframe[] keys, float time)
    {
        var segment = lastSegment;
        for (var tries = 0; tries < 2; tries++, segment++)
        {
            if (segment + 1 < keys.Length && keys[segment].Time <= time && time < keys[segment + 1].Time)
                return lastSegment = segment;
        }
        var low = 0;
        var high = keys.Length - 1;
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (keys[middle].Time <= time)
                low = middle;
            else
                high = middle;
        }
        return lastSegment = low;
    }

    static float Wrapped(float time, float first, float last, WrapMode mode) =>
        mode switch
        {
            WrapMode.Loop => first + Repeat.Loop(time - first, last - first),
            WrapMode.PingPong => first + Repeat.PingPong(time - first, last - first),
            _ => time,
        };

    static float Slope(in Keyframe from, in Keyframe to) =>
        to.Time > from.Time ? (to.Value - from.Value) / (to.Time - from.Time) : 0;
}
