using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>Where two marksmen lie in wait for each other, one on the dam's crest and one on its frozen lake.</summary>
public static class WallAndIce
{
    /// <summary>Along the upstream edge of the crest, from left to right.</summary>
    public static readonly Place[] Wall =
    [
        new(DamWall.At(-3, 2.9f)),
        new(DamWall.At(9.6f, 2.9f)),
        new(DamWall.At(27, 2.9f)),
        new(DamWall.At(45.5f, 2.9f)),
    ];

    /// <summary>Between the camp and the ridges, from left to right.</summary>
    public static readonly Place[] Ice = [Lake.At(12, 120), Lake.At(21, 116), Lake.At(30, 122), Lake.At(38, 112)];
}
