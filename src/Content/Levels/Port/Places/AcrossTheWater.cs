using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>Where two marksmen lie in wait for each other, one on the breakwater and one on the fish quay.</summary>
public static class AcrossTheWater
{
    /// <summary>Two places along the breakwater, one on its head, and one above that on the lighthouse.</summary>
    public static readonly Place[] Mole =
    [
        new(new(-143.5f, 0, 152)),
        new(new(-131, 0, 136)),
        new(Perches.MoleHead.Position),
        new(Perches.Lighthouse.Position),
    ];

    /// <summary>Three places between the boats and the stores, and one on the ice plant's roof.</summary>
    public static readonly Place[] Quay =
    [
        Wharf.At(-95, 219.5f),
        Wharf.At(-76, 220),
        Wharf.At(-57, 219.5f),
        new(Perches.IcePlantFoot + new Vector3(-3.6f, Perches.IcePlantRoof, -2.7f)),
    ];
}
