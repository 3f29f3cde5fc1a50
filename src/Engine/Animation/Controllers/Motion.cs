namespace Vaskel;

/// <summary>A motion and its place in a blend.</summary>
public sealed class BlendPoint
{
    public float x;
    public float y;
    public Motion motion = new();
}

/// <summary>
/// What a state plays: a clip, or a blend of motions by one parameter along a line, or by two in a plane. Blended clips
/// keep step: all of them are at the same share of their length.
/// </summary>
public sealed class Motion
{
    public AnimationClip? clip;
    public string xParameter = "";
    public string yParameter = "";
    public List<BlendPoint> points = [];

    int xHash,
        yHash;
    bool hasClip;

    public static implicit operator Motion(AnimationClip clip) => new() { clip = clip };

    /// <summary>Blends the two motions on either side of the parameter's value.</summary>
    public static Motion Along(string parameter, params ReadOnlySpan<(float At, Motion Motion)> line)
    {
        var blend = new Motion { xParameter = parameter };
        foreach (var (at, motion) in line)
            blend.points.Add(new BlendPoint { x = at, motion = motion });
        return blend;
    }

    /// <summary>Blends the motions around the point in a plane that two parameters give.</summary>
    public static Motion Over(
        string xParameter,
        string yParameter,
        params ReadOnlySpan<(float X, float Y, Motion Motion)> plane
    )
    {
        var blend = new Motion { xParameter = xParameter, yParameter = yParameter };
        foreach (var (x, y, motion) in plane)
            blend.points.Add(
                new BlendPoint
                {
                    x = x,
                    y = y,
                    motion = motion,
                }
            );
        return blend;
    }

    /// <summary>Prepares for <see cref="Weigh"/>, and adds its clips in the order of their shares.</summary>
    internal void Prepare(List<AnimationClip> clips)
    {
        xHash = Animator.Hash(xParameter);
        yHash = Animator.Hash(yParameter);
        if (yParameter.Length == 0)
            points.Sort(static (a, b) => a.x.CompareTo(b.x));
        foreach (var point in points)
            point.motion.Prepare(clips);
        hasClip = points.Count == 0 && clip.Alive();
        if (hasClip)
            clips.Add(clip!);
    }

    /// <summary>Writes the share of each clip for the parameters' current values.</summary>
    internal void Weigh(AnimatorValues values, Span<float> shares)
    {
        var next = 0;
        Weigh(values, 1, shares, ref next);
    }

    void Weigh(AnimatorValues values, float share, Span<float> shares, ref int next)
    {
        if (points.Count == 0)
        {
            if (hasClip)
                shares[next++] = share;
            return;
        }
        Span<float> parts = stackalloc float[points.Count];
        var x = (float)values.Get(xHash);
        if (yParameter.Length == 0)
            WeighLine(x, parts);
        else
            WeighPlane(new Vector2(x, (float)values.Get(yHash)), parts);
        for (var i = 0; i < parts.Length; i++)
            points[i].motion.Weigh(values, share * parts[i], shares, ref next);
    }

    void WeighLine(float x, Span<float> parts)
    {
        var next = 0;
        while (next < parts.Length && points[next].x < x)
            next++;
        parts.Clear();
        if (next == 0 || next == parts.Length)
        {
            parts[Math.Min(next, parts.Length - 1)] = 1;
            return;
        }
        var from = points[next - 1].x;
        parts[next] = (x - from) / (points[next].x - from);
        parts[next - 1] = 1 - parts[next];
    }

    // Gradient bands: a motion counts fully at its own point, less the closer the place is to any other point, and
    // nothing from there on. It works for points in any arrangement.
    void WeighPlane(Vector2 place, Span<float> parts)
    {
        var sum = 0f;
        for (var i = 0; i < parts.Length; i++)
        {
            var own = new Vector2(points[i].x, points[i].y);
            var part = 1f;
            for (var j = 0; j < parts.Length; j++)
            {
                var way = new Vector2(points[j].x, points[j].y) - own;
                if (i != j && way.LengthSquared() > 0)
                    part = MathF.Min(part, 1 - Vector2.Dot(place - own, way) / way.LengthSquared());
            }
            parts[i] = MathF.Max(0, part);
            sum += parts[i];
        }
        for (var i = 0; i < parts.Length; i++)
            parts[i] /= sum;
    }
}
