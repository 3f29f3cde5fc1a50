using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The places on the dam's crest. Left and right are as the radio mast sees them.</summary>
public static class Crest
{
    public static readonly Place Tunnel = At(-68, 0, -90);
    public static readonly Place RightEnd = At(66, -1, -90);
    public static readonly Place LeftGateHouse = At(-35, 3.2f, 0);
    public static readonly Place RightGateHouse = At(35, 3.2f, 0);

    /// <summary>Behind the blocks along the downstream edge, from left to right.</summary>
    public static readonly Place[] Barriers = [At(-52, -1.5f), At(-26, -1.7f), At(24, -1.7f), At(46, -1.5f)];

    /// <summary>The shafts that lead down into the wall, from left to right.</summary>
    public static readonly Place[] Hatches = [At(-21, 0.5f), At(5, 0.5f), At(49.5f, -0.5f)];

    /// <param name="along">Metres to the right of the middle.</param>
    /// <param name="across">Metres upstream of the road's middle.</param>
    /// <param name="facing">Degrees from upstream.</param>
    public static Place At(float along, float across, float facing = 180) =>
        new(DamWall.At(along, across), DamWall.YawAt(along) + facing);
}
