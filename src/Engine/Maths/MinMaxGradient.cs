namespace Vaskel;

public enum MinMaxGradientMode
{
    Color = 0,
    Gradient = 1,
    TwoColors = 2,
    TwoGradients = 3,

    /// <summary>One colour from a random place on the upper gradient.</summary>
    RandomColor = 4,
}

/// <summary>
/// A colour, or a colour over time, that may vary between particles from a lower to an upper one. If there is only one
/// colour or gradient, it is the upper one.
/// </summary>
public record struct MinMaxGradient
{
    public MinMaxGradient(Colour colour) => ColourMin = ColourMax = colour;

    public MinMaxGradient(Colour min, Colour max)
    {
        Mode = MinMaxGradientMode.TwoColors;
        ColourMin = min;
        ColourMax = max;
    }

    public MinMaxGradient(Gradient gradient)
    {
        Mode = MinMaxGradientMode.Gradient;
        GradientMax = gradient;
    }

    public MinMaxGradient(Gradient min, Gradient max)
    {
        Mode = MinMaxGradientMode.TwoGradients;
        GradientMin = min;
        GradientMax = max;
    }

    public MinMaxGradientMode Mode { get; set; }

    public Colour ColourMin { get; set; }

    public Colour ColourMax { get; set; }

    public Gradient? GradientMin { get; set; }

    public Gradient? GradientMax { get; set; }

    public static implicit operator MinMaxGradient(Colour colour) => new(colour);

    /// <param name="time">The time on the gradients, from 0 to 1.</param>
    /// <param name="share">From 0 for the lower colour to 1 for the upper one.</param>
    public readonly Colour Evaluate(float time, float share = 1) =>
        Mode switch
        {
            MinMaxGradientMode.Gradient => At(GradientMax, time),
            MinMaxGradientMode.TwoColors => Blend.Linear(ColourMin, ColourMax, share),
            MinMaxGradientMode.TwoGradients => Blend.Linear(At(GradientMin, time), At(GradientMax, time), share),
            MinMaxGradientMode.RandomColor => At(GradientMax, share),
            _ => ColourMax,
        };

    static Colour At(Gradient? gradient, float time) => gradient?.Evaluate(time) ?? Colour.White;
}
