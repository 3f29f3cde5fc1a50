using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The ways between the stacks of containers: two that run north, and the one that crosses them.</summary>
public static class Lanes
{
    /// <summary>Metres east for the first two; metres north for the third.</summary>
    public const float West = 52,
        East = 75.8f,
        Cross = 150.4f;

    public static readonly Place[] Cover =
    [
        Apron.At(West - 2.6f, 130, 180),
        Apron.At(West + 2.6f, 136, 180),
        Apron.At(68, Cross + 3, -90),
        Apron.At(73, Cross - 2.5f, -90),
        Apron.At(East - 2.8f, 172, 180),
        Apron.At(East + 2.8f, 177, 180),
    ];

    /// <param name="containers">How many containers are stacked there.</param>
    public static Place OnStack(float x, float z, int containers, float facing = 0) =>
        new(new(x, containers * Containers.Height, z), facing);
}
