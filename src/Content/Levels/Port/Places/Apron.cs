using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The places between the freighter and the containers. Facing 170 degrees is facing the silo.</summary>
public static class Apron
{
    public static readonly Place[] Cover =
    [
        At(11, 88, 162),
        At(12.5f, 121, 170),
        At(8, 124, 166),
        At(23, 150, 172),
        At(34, 112, 180),
        At(9, 143, 168),
    ];

    public static readonly Place Gangway = At(2, 145, 150);
    public static readonly Place HutDoor = At(10.4f, 175.6f, 0);

    public static IEnumerable<CoverPoint> CoverPoints() =>
        Cover.Select((place, i) => Script.CoverAt($"apron{i}", place));

    public static Place At(float x, float z, float facing = 170) => new(new(x, 0, z), facing);
}
