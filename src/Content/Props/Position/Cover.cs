namespace Vaskel.Content;

/// <summary>What a marksman lies behind.</summary>
public static class Cover
{
    /// <summary>Sandbags piled in rows, from left to right.</summary>
    public static SceneObject Sandbags(float length, int rows, int seed = 1)
    {
        const float bag = 0.72f;
        const float thickness = 0.185f;
        var random = new Random(seed);
        var parts = new List<Part> { Build.Solid(), Build.SmallParts(0.05f) };
        for (var row = 0; row < rows; row++)
        {
            for (var at = row % 2 * bag / 2; at + bag / 2 < length; at += bag)
            {
                var cloth = Cloth.Sand.Lit(0.88f + random.NextSingle() * 0.16f);
                parts.Add(
                    Build
                        .Group(Build.Detail(Sandbag(bag, cloth)), Build.FromAfar(Outline(bag, cloth)))
                        .Turned(random.Next(-5, 6), 0, random.Next(-3, 4))
                        .At(at - length / 2 + bag / 2, (row + 0.5f) * thickness, (random.NextSingle() - 0.5f) * 0.07f)
                );
            }
        }
        return Build.Object("Sandbags", [.. parts]);

        // Lies within the bag, so that its shadow doesn't fall on the bag itself.
        static Part Outline(float length, Colour cloth)
        {
            var end = length / 2;
            return Build
                .Lathe(cloth, 4, new(0, -end), new(0.115f, 0.15f - end), new(0.115f, end - 0.15f), new(0, end))
                .Scaled(1, 1, 1.9f)
                .Turned(0, 0, 90);
        }

        // A plump pillow that lies on its side, thinner than it is deep.
        static Shape Sandbag(float length, Colour cloth)
        {
            var end = length / 2;
            return Build.Merge(
                Build
                    .Lathe(
                        cloth,
                        8,
                        new(0, -end),
                        new(0.07f, 0.02f - end),
                        new(0.115f, 0.15f - end),
                        new(0.115f, end - 0.15f),
                        new(0.07f, end - 0.02f),
                        new(0, end)
                    )
                    .Smooth(50)
                    .Scaled(1, 1, 1.9f)
                    .Turned(0, 0, 90)
            );
        }
    }

    /// <summary>To fire over while standing: sandbags on a wall of planks.</summary>
    public static Group Breastwork(float length) =>
        Build.Group(
            Build.Object("Planks", Build.Box(length, 0.6f, 0.5f, Wood.Grey), Build.Solid(), Build.Shadowless()),
            Sandbags(length, 2).At(y: 0.6f).Shadowless()
        );

    /// <summary>A person who waits at its origin shows only his rifle, head and shoulders over the edge.</summary>
    /// <param name="around">Things that keep him from standing out.</param>
    public static Group Hide(params Part[] around) => Build.Group([Breastwork(2.2f).At(z: 0.95f), .. around]);

    /// <summary>What is left of a wall of field stones: high at its left end, broken down towards the right.</summary>
    public static SceneObject BrokenWall(int seed = 1)
    {
        const float course = 0.3f;
        // How far the wall still reaches to the right, by height.
        var reach = KeyframeCurve.Linear((-2, 4.6f), (0, 4), (0.8f, 2.9f), (1.5f, 2.3f), (2.3f, 1.5f), (3, 0.7f));
        var random = new Random(seed);
        var stones = new List<Part> { Build.Box(4, 1.7f, 0.4f, Stone.Dark).At(2, -1.9f, 0), Build.Solid() };
        for (var height = -0.2f; height < 3; height += course)
        {
            var at = -random.NextSingle() * 0.25f;
            while (at < reach.Evaluate(height))
            {
                var length = 0.45f + random.NextSingle() * 0.45f;
                var tone = Blend.Linear(
                    Stone.Light,
                    random.Next(5) == 0 ? Stone.Mossy : Stone.Plain,
                    random.NextSingle()
                );
                // Stones reach into their neighbours and stand out: edges that just meet would show as dotted lines.
                stones.Add(
                    Build
                        .Box(length + 0.02f, course + 0.02f, 0.4f + stones.Count % 5 * 0.045f, tone)
                        .Grounded(course, 0.14f)
                        .At(at + length / 2, height, 0)
                );
                at += length;
            }
        }
        return Build.Object("Broken wall", [.. stones]);
    }

    /// <summary>A mat to lie on, rolled up at its far end.</summary>
    public static SceneObject Mat(Colour cloth) =>
        Build.SmallObject(
            "Mat",
            Build.Box(0.8f, 0.03f, 1.9f, cloth),
            Build.Box(0.8f, 0.035f, 0.12f, cloth.Lit(0.8f)).At(z: -0.7f),
            Build.Cylinder(0.08f, 0.8f, cloth.Lit(0.9f), 6).Turned(0, 0, 90).At(0.4f, 0.08f, 0.95f)
        );

    /// <summary>A cloth strip on a pole that shows the wind.</summary>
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
