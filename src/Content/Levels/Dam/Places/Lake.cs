using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The places on the ice. A person who faces 180 degrees faces the intake tower.</summary>
public static class Lake
{
    // Behind the slabs of three ridges in the ice, from left to right.
    public static readonly Place[] FarRidge = [At(-24, 104), At(-14, 107), At(-3, 105), At(7, 102)];
    public static readonly Place[] MiddleRidge = [At(-27, 84), At(-17, 87), At(-6, 86), At(3, 83)];
    public static readonly Place[] NearRidge = [At(-23, 66), At(-15.5f, 69), At(-8, 68), At(-1, 65)];

    /// <summary>Out of sight behind the high slabs beyond the ridges.</summary>
    public static readonly Place[] Beyond = [At(-30, 116), At(-19, 117), At(-7.5f, 116), At(4, 115)];

    public static readonly Place Ladder = At(-12, 52);

    /// <summary>Places for guards round the camp, from left to right.</summary>
    public static readonly Place[] Posts =
    [
        At(-37, 126),
        At(-29, 135),
        At(-21, 127),
        At(-16, 143),
        At(-11, 131),
        At(-5, 145),
        At(-1, 126),
        At(9, 140),
        At(13, 127),
        At(20, 133),
        At(27, 143),
    ];

    public static IEnumerable<Place> Slabs => [.. FarRidge, .. MiddleRidge, .. NearRidge];

    public static Place At(float x, float z, float facing = 180) => new(new(x, Reservoir.Level, z), facing);
}
