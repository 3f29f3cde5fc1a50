using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The places in the radar station's yard. A person who faces 180 degrees faces the crag.</summary>
public static class Station
{
    /// <summary>The cabinets that feed the radar, from left to right.</summary>
    public static readonly Place[] Cabinets = [At(108, 27), At(124, 31), At(140, 25)];

    public static readonly Place[] SpareCabinets = [At(103, 41), At(135, 46)];

    /// <summary>Behind blocks that face the middle of the yard, from left to right.</summary>
    public static readonly Place[] Barriers = [At(104, 20, 115), At(114, 35, 160), At(133, 36, 200), At(142, 18, 245)];

    /// <summary>Behind stacks of stores, which face the same way.</summary>
    public static readonly Place[] Hides = [At(110, 30, 140), At(121, 33.5f, 175), At(138, 28.5f, 220)];

    public static Place At(float x, float z, float facing = 180) => new(new(x, Gorge.Station.Height, z), facing);
}
