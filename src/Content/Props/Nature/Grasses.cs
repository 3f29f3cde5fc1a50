/*
 * Builds tufts of grass and small flowers from a few triangles and cones. Blades and Blossoms
 * scatter their parts from a seeded Random and merge them into one shape, which Standing then
 * recolours and gives upright normals. Tuft and Flowers wrap those shapes as small objects without
 * shadows.
 */
namespace Vaskel.Content;

/// <summary>Tufts that bend in the wind. They are lit like the ground that they stand on.</summary>
public static class Grasses
{
    public static SceneObject Tuft(Colour colour, float height, int seed = 1) =>
        Build.SmallObject("Grass", Blades(colour, height, seed), Build.Shadowless());

    public static SceneObject Flowers(Colour blossom, int seed = 1) =>
        Build.SmallObject("Flowers", Blossoms(blossom, seed), Build.Shadowless());

    public static Shape Blades(Colour colour, float height, int seed = 1)
    {
        var random = new Random(seed);
        var blades = new List<Shape>();
        for (var i = 0; i < 7; i++)
        {
            var (sine, cosine) = MathF.SinCos(random.NextSingle() * MathF.Tau);
            var foot = new Vector3(cosine, 0, sine) * (random.NextSingle() * 0.22f);
            // The blade leans the way its foot lies from the middle, so the tuft opens outwards.
            // With a height of 0.4 the lean is 0.06 to 0.2.
            var lean = new Vector3(cosine, 0, sine) * (height * (0.15f + random.NextSingle() * 0.35f));
            var tip = foot + lean + new Vector3(0, height * (0.7f + random.NextSingle() * 0.5f), 0);
            // At right angles to the lean, this is half the width of the foot: blades are 0.07
            // wide and end in a point.
            var across = new Vector3(-sine, 0, cosine) * 0.035f;
            blades.Add(Build.Side(colour.Lit(0.8f + random.NextSingle() * 0.3f), foot - across, tip, foot + across));
        }
        return Standing(Build.Merge(blades), height);
    }

    public static Shape Blossoms(Colour colour, int seed = 1)
    {
        var random = new Random(seed);
        var parts = new List<Shape>();
        for (var i = 0; i < 4; i++)
        {
            // Feet fall within 0.35 of the middle on both axes.
            var foot = new Vector3(random.NextSingle() - 0.5f, 0, random.NextSingle() - 0.5f) * 0.7f;
            var top = foot + new Vector3(0, 0.3f + random.NextSingle() * 0.2f, 0);
            parts.Add(Build.Side(Grass.Deep, foot, top, foot + new Vector3(0.03f, 0, 0)));
            parts.Add(Build.Lathe(colour, 4, new(0, 0), new(0.07f, 0.05f)).At(top));
        }
        return Standing(Build.Merge(parts), 0.5f);
    }

    /// <summary>
    /// Light runs from 0.75 at the ground to 1.1 at the given height, which must not be zero
    /// because it divides. A depends on metres instead: at 0.5 it is 0.775.
    /// </summary>
    static Shape Standing(Shape blades, float height) =>
        new(
            blades.Corners.Select(corner =>
                corner with
                {
                    Normal = Vector3.UnitY,
                    Colour = corner.Colour.Lit(0.75f + 0.35f * corner.Position.Y / height) with
                    {
                        A = 1 - 0.45f * MathF.Max(0, corner.Position.Y),
                    },
                }
            ),
            Surfaces.Leaves
        );
}
