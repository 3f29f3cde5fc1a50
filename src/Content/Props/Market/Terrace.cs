namespace Vaskel.Content;

/// <summary>Things that an innkeeper puts outside.</summary>
public static class Terrace
{
    /// <summary>A round table and two stools under a parasol.</summary>
    public static SceneObject Table(Colour cloth) =>
        Build.SmallObject(
            "Table",
            Build.Lathe(Cloth.White, 6, new(0.55f, 0.55f), new(0.5f, 0.75f), new(0, 0.75f)),
            Build.Lathe(Wood.Dark, 3, new(0.05f, -0.2f), new(0.035f, 2.4f)),
            Build.Lathe(cloth, 8, new(1.35f, 1.98f), new(1.35f, 2.12f), new(0, 2.65f)),
            Stool().At(-0.9f),
            Stool().At(0.9f),
            Build.SmallParts(0.1f),
            Build.Solid(),
            Build.MadeOf("Wood")
        );

    /// <summary>A clay pot with a shrub in flower.</summary>
    public static SceneObject Planter(Colour blossom) =>
        Build.SmallObject(
            "Planter",
            Build.Lathe(RoofTile.Orange, 6, new(0.28f, -0.2f), new(0.42f, 0.55f)),
            Build.Lump(0.55f, Foliage.Oak, 0.15f).At(y: 0.3f),
            Build.Group([.. Enumerable.Range(0, 7).Select(i => Blossom(blossom, i))]),
            Build.SmallParts(0.1f),
            Build.Solid()
        );

    /// <summary>Each blossom is a little higher than the last, and nearly half way round the shrub.</summary>
    static Group Blossom(Colour colour, int number) =>
        Build
            .Group(Build.Lathe(colour, 4, new(0.15f, 0.46f), new(0, 0.62f)))
            .Turned(number * 137, 90 - number * 13)
            .At(y: 0.85f);

    static Shape Stool() => Build.Lathe(Wood.Plain, 4, new(0.3f, -0.2f), new(0.24f, 0.46f), new(0, 0.46f));
}
