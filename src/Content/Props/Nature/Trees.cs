namespace Vaskel.Content;

/// <summary>Trees and bushes. The wind moves them more the higher they are; their trunks stop bullets.</summary>
public static class Trees
{
    public static SceneObject Pine(int seed = 1)
    {
        var random = new Random(seed);
        var tiers = new List<Shape>();
        const int count = 4;
        for (var i = 0; i < count; i++)
        {
            var share = i / (float)count;
            var tier = Build
                .Lathe(
                    Foliage.Pine.Lit(0.86f + share * 0.34f),
                    7,
                    new(2.3f - share * 1.7f, 0),
                    new(0, 3.1f - share * 0.7f)
                )
                .Turned(random.Next(360), random.Next(-5, 5))
                .At(Uneven(random, 0.12f), 1.7f + share * 6.4f, Uneven(random, 0.12f));
            tiers.Add(tier);
        }
        return Tree("Pine", Trunk(0.26f, 3), Build.Merge(tiers), sway: 0.016f);
    }

    public static SceneObject Cypress(int seed = 1)
    {
        var random = new Random(seed);
        var crown = Build
            .Lathe(Foliage.Cypress, 6, new(0.25f, 0.5f), new(0.95f, 2), new(0.85f, 4.6f), new(0.45f, 7), new(0, 8.8f))
            .Bent(place => place + new Vector3(Uneven(random, 0.1f), 0, Uneven(random, 0.1f)));
        return Tree("Cypress", Trunk(0.18f, 1), Shaded(crown, 9), sway: 0.02f);
    }

    /// <summary>A broad crown of several parts.</summary>
    public static SceneObject Oak(Colour leaves, int seed = 1)
    {
        var crown = Build.Merge(
            Build.Lump(2.3f, leaves, 0.16f, seed).Scaled(1.1f, 0.85f, 1).At(0, 2.3f, 0),
            Build.Lump(1.6f, leaves, 0.2f, seed + 1).At(1.6f, 2, 0.7f),
            Build.Lump(1.5f, leaves, 0.2f, seed + 2).At(-1.5f, 2.3f, -0.5f)
        );
        return Tree("Oak", Trunk(0.32f, 3.2f), Shaded(crown, 6.4f), sway: 0.014f);
    }

    public static SceneObject Olive(int seed = 1)
    {
        var crown = Build.Merge(
            Build.Lump(1.3f, Foliage.Olive, 0.22f, seed).Scaled(1.1f, 0.8f, 1.1f).At(0.3f, 1.5f, 0),
            Build.Lump(1, Foliage.Olive, 0.22f, seed + 1).At(-0.8f, 1.3f, 0.4f)
        );
        return Tree("Olive", Trunk(0.2f, 2).Turned(0, 0, 8), Shaded(crown, 3.7f), sway: 0.018f);
    }

    public static SceneObject Bush(Colour leaves, int seed = 1) =>
        Build.Object(
            "Bush",
            Windy(Shaded(Build.Lump(0.9f, leaves, 0.25f, seed).Scaled(1.25f, 0.9f, 1).At(y: -0.35f), 1.4f), 0.02f)
        );

    static SceneObject Tree(string name, Shape trunk, Shape crown, float sway) =>
        Build.Object(name, trunk.Of(Surfaces.Leaves), Windy(crown, sway), Build.Solid(trunk));

    static Shape Trunk(float radius, float height) =>
        Build.Lathe(Wood.Dark, 5, new(radius * 1.3f, -0.5f), new(radius, 0.5f), new(radius * 0.7f, height));

    /// <summary>Lighter above, where the sky shines on the leaves.</summary>
    static Shape Shaded(Shape crown, float height) =>
        crown.Painted(corner => corner.Colour.Lit(0.82f + 0.3f * Math.Clamp(corner.Position.Y / height, 0, 1)));

    static Shape Windy(Shape crown, float sway) =>
        crown
            .Painted(corner => corner.Colour with { A = 1 - MathF.Max(0, corner.Position.Y) * sway })
            .Of(Surfaces.Leaves);

    static float Uneven(Random random, float most) => (random.NextSingle() * 2 - 1) * most;
}
