namespace Vaskel.Content;

/// <summary>Things that drift above a level.</summary>
static class Sky
{
    public static SceneObject Cloud(int seed, Vector3 towardsSun)
    {
        var random = new Random(seed);
        var puffs = new List<Shape>();
        for (var i = 0; i < 4; i++)
        {
            var size = 62 - MathF.Abs(i - 1.4f) * 15 + Uneven(random, 8);
            puffs.Add(
                Build
                    .Lump(size, Cloth.White.Lit(1.06f), 0.12f, seed * 5 + i)
                    .Scaled(1.5f, 0.55f, 0.9f)
                    .At((i - 1.5f) * 66, Uneven(random, 6), Uneven(random, 20))
            );
        }
        // The sun shines through a cloud, so its sides differ less in brightness than those of solid things.
        var lit = Build
            .Merge(puffs)
            .Corners.Select(corner => corner with { Normal = (corner.Normal + towardsSun).Normalised() });
        return Build.Object("Cloud", new Shape(lit), Build.Shadowless());
    }

    static float Uneven(Random random, float most) => (random.NextSingle() * 2 - 1) * most;
}
