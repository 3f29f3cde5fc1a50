/*
 * Builds a single boulder and a group of leaning slabs. Both get their stones from Rock, which
 * makes a seeded lump and paints it by the direction of its normals; the callers then stretch,
 * tilt and sink it.
 */
namespace Vaskel.Content;

/// <summary>Boulders and outcrops.</summary>
public static class Rocks
{
    public static SceneObject Boulder(int seed = 1) =>
        Build.Object(
            "Boulder",
            Build.Detail(Rock(1, Stone.Plain, seed).Scaled(1.2f, 0.8f, 1).At(y: -0.35f)),
            Build.FromAfar(Build.Lathe(Stone.Plain, 4, new(1, -0.3f), new(0.4f, 1.1f), new(0, 1.1f))),
            Build.Solid()
        );

    /// <summary>Slabs that lean on each other, taller than a man.</summary>
    public static SceneObject Outcrop(int seed = 1) =>
        Build.Object(
            "Outcrop",
            Rock(2.1f, Stone.Plain, seed).Scaled(1.1f, 1.2f, 0.9f).At(0, -1.2f, 0),
            Build.Detail(
                Rock(1.5f, Stone.Light, seed + 1).Turned(40, 10).At(1.9f, -0.9f, 0.6f),
                Rock(1.1f, Stone.Dark, seed + 2).At(-1.8f, -0.7f, 0.7f)
            ),
            Build.Solid()
        );

    /// <summary>Moss and dust lie on what faces up.</summary>
    static Shape Rock(float radius, Colour colour, int seed) =>
        Build
            .Lump(radius, colour, 0.24f, seed)
            .Painted(corner => Blend.Linear(corner.Colour, Stone.Mossy, corner.Normal.Y * 0.8f - 0.2f));
}
