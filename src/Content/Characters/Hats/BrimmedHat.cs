/*
 * Turns three profiles round an upright axis and stacks them as brim, ribbon and crown; the skull
 * isn't consulted, so the hat has the same size on every head.
 */
namespace Vaskel.Content.Characters;

/// <summary>Straw or felt, with a wide brim.</summary>
public sealed record BrimmedHat(Colour Colour) : Headwear(Colour)
{
    /// <summary>Metres from the middle.</summary>
    public float Brim { get; init; } = 0.19f;

    internal override bool PressesHair => false;

    internal override Shape Make(Skull skull)
    {
        var ribbon = Colour.Lit(0.55f);
        var brim = Build
            .Lathe(Colour, 10, new(0, 0), new(Brim, -0.012f), new(Brim, -0.004f), new(0.08f, 0.016f))
            .Scaled(0.95f, 1, 1.05f);
        var band = Build.Lathe(ribbon, 14, new(0.112f, 0), new(0.108f, 0.03f)).Scaled(0.95f, 1, 1.18f);
        // Starts where the ribbon ends, at radius 0.108 and height 0.03, with the same sides and
        // scale, so no gap opens.
        var crown = Build
            .Lathe(Colour, 14, new(0.108f, 0.03f), new(0.092f, 0.085f), new(0.05f, 0.1f), new(0, 0.092f))
            .Scaled(0.95f, 1, 1.18f);
        return Build.Merge(Build.Merge(brim, band, crown).Turned(pitch: -4).At(0, 0.17f, -0.004f));
    }
}
