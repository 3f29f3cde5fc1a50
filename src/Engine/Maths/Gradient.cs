/*
 * Blends colour and alpha keys into one colour for a given time. Evaluate searches the two key
 * lists independently through Around, which returns the neighbouring keys and the share of the
 * later one. That search needs keys in order of time, which the setters establish.
 */
namespace Vaskel;

public record struct ColourKey(Colour Colour, float Time) : IGradientKey;

public record struct AlphaKey(float Alpha, float Time) : IGradientKey;

interface IGradientKey
{
    float Time { get; }
}

public enum GradientMode
{
    /// <summary>Blends smoothly from key to key.</summary>
    Blend = 0,

    /// <summary>Each key's colour holds from the previous key up to its own time.</summary>
    Fixed = 1,
}

/// <summary>Colours and, separately, alpha over a range from 0 to 1. White and opaque if there are no keys.</summary>
public sealed class Gradient
{
    ColourKey[] colourKeys = [];
    AlphaKey[] alphaKeys = [];

    [Authored("colourKeys")]
    public ColourKey[] ColourKeys
    {
        get => colourKeys;
        // Null becomes an empty array. The sort is stable, so keys with equal times stay in the
        // order given.
        set => colourKeys = [.. (value ?? []).OrderBy(key => key.Time)];
    }

    [Authored("alphaKeys")]
    public AlphaKey[] AlphaKeys
    {
        get => alphaKeys;
        set => alphaKeys = [.. (value ?? []).OrderBy(key => key.Time)];
    }

    [Authored("mode")]
    public GradientMode Mode { get; set; }

    public Colour Evaluate(float time)
    {
        var (colour, alpha) = (Colour.White, 1f);
        if (colourKeys.Length > 0)
        {
            var (from, to, share) = Around(colourKeys, time);
            colour = Blend.Linear(from.Colour, to.Colour, share);
        }
        if (alphaKeys.Length > 0)
        {
            var (from, to, share) = Around(alphaKeys, time);
            alpha = Blend.Linear(from.Alpha, to.Alpha, share);
        }
        // Alpha comes from the alpha keys alone; that of the colour keys is overwritten.
        return colour with { A = alpha };
    }

    (T From, T To, float Share) Around<T>(T[] keys, float time)
        where T : struct, IGradientKey
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time < time)
            next++;
        if (next == 0)
            return (keys[0], keys[0], 0);
        if (next == keys.Length)
            return (keys[^1], keys[^1], 0);
        var (from, to) = (keys[next - 1], keys[next]);
        // Here from.Time < time <= to.Time, so the division is never by zero. With keys at 0, 0.5
        // and 1, time 0.6 gives a share of 0.2.
        return (from, to, Mode == GradientMode.Fixed ? 1 : (time - from.Time) / (to.Time - from.Time));
    }
}
