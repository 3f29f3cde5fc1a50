using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The places on the freighter's open deck. A person who faces 180 degrees faces the bow.</summary>
public static class Deck
{
    public const float Height = Port.WaterLevel + Freighter.Deck;

    public static readonly Place[] Cover =
    [
        At(-4.5f, 101),
        At(4, 104),
        At(-1, 110),
        At(5, 115),
        At(-5, 121),
        At(1.5f, 125),
    ];

    /// <param name="east">Metres from the keel towards the quay.</param>
    public static Place At(float east, float z, float facing = 180) => new(new(Port.Berth.X + east, Height, z), facing);
}
