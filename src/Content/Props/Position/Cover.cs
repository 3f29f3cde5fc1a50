namespace Vaskel.Content;

/// <summary>What a marksman lies behind.</summary>
public static class Cover
{
    /// <summary>Sandbags in rows on each other, from left to right.</summary>
    public static SceneObject Sandbags(float length, int rows, int seed = 1)
    {
        const float bag = 0.72f;
        const float thickness = 0.2f;
        var random = new Random(seed);
        var parts = new List<Part> { Build.Solid() };
        for (var row = 0; row < rows; row++)
        {
            for (var at = row % 2 * bag / 2; at + bag / 2 < length; at += bag)
            {
                parts.Add(
                    Build
                        .Box(
                            bag - 0.03f,
                            thickness,
                            0.4f,
                            Cloth.Sand.Lit(0.88f + random.NextSingle() * 0.16f),
                            bevel: 0.07f
                        )
                        .Turned(random.Next(-5, 6), 0, random.Next(-3, 4))
                        .At(at - length / 2 + bag / 2, row * thickness * 0.92f, (random.NextSingle() - 0.5f) * 0.07f)
                );
            }
        }
        return Build.Object("Sandbags", [.. parts]);
    }

    /// <summary>What is left of a wall: high at its left end, broken down towards the right, with an empty window.</summary>
    public static SceneObject BrokenWall()
    {
        Vector2[] outline =
        [
            new(0, -2),
            new(0, 3),
            new(0.5f, 3.05f),
            new(0.7f, 2.7f),
            new(1.2f, 2.75f),
            new(1.45f, 2.3f),
            new(1.95f, 2.25f),
            new(2.2f, 1.5f),
            new(2.7f, 1.35f),
            new(2.9f, 0.8f),
            new(3.6f, 0.6f),
            new(3.9f, 0.2f),
            new(4.4f, -2),
        ];
        var wall = Build
            .Extrusion(outline, 0.45f, Stone.Light)
            .Bent(place => new Vector3(place.X, place.Z, -place.Y))
            .Painted(corner => corner.Colour.Lit(0.86f + 0.05f * corner.Position.Y + 0.06f * corner.Normal.Y));
        var parts = new List<Part> { wall, Build.Solid() };
        // Single stones stand out of the plaster.
        var random = new Random(5);
        for (var i = 0; i < 16; i++)
        {
            var (x, y) = (random.NextSingle() * 2.8f, random.NextSingle());
            y *= MathF.Max(0.3f, 2.6f - x * 0.75f);
            parts.Add(
                Build
                    .Box(0.34f, 0.17f, 0.08f, Blend.Linear(Stone.Plain, Stone.Mossy, random.NextSingle()))
                    .At(x + 0.2f, y, random.Next(2) == 0 ? 0.02f : -0.47f)
            );
        }
        return Build.Object("Broken wall", [.. parts]);
    }

    /// <summary>A cloth strip on a pole, by which the wind is read.</summary>
    public static SceneObject WindFlag(float height, Colour colour)
    {
        const int parts = 4;
        var strips = new List<Part> { Build.Cylinder(0.04f, height, Wood.Grey, 5), Build.Solid() };
        for (var i = 0; i < parts; i++)
        {
            var (near, far) = (Edge(i), Edge(i + 1));
            strips.Add(
                Build
                    .Side(colour, near.Low, near.High, far.High, far.Low)
                    .Painted(corner => corner.Colour with { A = 1 - corner.Position.X * 0.5f })
                    .Of(Surfaces.Leaves)
            );
        }
        return Build.Object("Wind flag", [.. strips]);

        (Vector3 Low, Vector3 High) Edge(int i)
        {
            var (along, half) = (i / (float)parts, 0.16f * (1 - i / (parts + 1f)));
            var middle = new Vector3(0.04f + along * 1.1f, height - 0.25f - along * 0.25f, 0);
            return (middle - new Vector3(0, half, 0), middle + new Vector3(0, half, 0));
        }
    }
}
