namespace Vaskel;

public record struct ColourKey([property: Authored("color")] Colour Colour, [property: Authored("time")] float Time);

public record struct AlphaKey([property: Authored("alpha")] float Alpha, [property: Authored("time")] float Time);

public enum GradientMode
{
    /// <summary>From key to key without a break.</summary>
    Blend = 0,

    /// <summary>Each key's colour holds from the key before up to its own time.</summary>
    Fixed = 1,
}

/// <summary>Colours and, apart from them, alpha along a way from 0 to 1. White and solid where it has no keys.</summary>
public sealed class Gradient
{
    ColourKey[] colourKeys = [];
    AlphaKey[] alphaKeys = [];

    [Authored("colorKeys")]
    public ColourKey[] ColourKeys
    {
        get => colourKeys;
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

    public Colour Evaluate(float time) => ColourAt(time) with { A = AlphaAt(time) };

    Colour ColourAt(float time)
    {
        if (colourKeys.Length == 0)
            return Colour.White;
        var next = 0;
        while (next < colourKeys.Length && colourKeys[next].Time < time)
            next++;
        if (next == colourKeys.Length)
            return colourKeys[^1].Colour;
        var to = colourKeys[next];
        if (next == 0 || Mode == GradientMode.Fixed)
            return to.Colour;
        var from = colourKeys[next - 1];
        return Blend.Linear(from.Colour, to.Colour, (time - from.Time) / (to.Time - from.Time));
    }

    float AlphaAt(float time)
    {
        if (alphaKeys.Length == 0)
            return 1;
        var next = 0;
        while (next < alphaKeys.Length && alphaKeys[next].Time < time)
            next++;
        if (next == alphaKeys.Length)
            return alphaKeys[^1].Alpha;
        var to = alphaKeys[next];
        if (next == 0 || Mode == GradientMode.Fixed)
            return to.Alpha;
        var from = alphaKeys[next - 1];
        return Blend.Linear(from.Alpha, to.Alpha, (time - from.Time) / (to.Time - from.Time));
    }
}
