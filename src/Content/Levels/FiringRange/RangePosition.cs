namespace Vaskel.Content;

/// <summary>The shooting position: what is left of a shepherd's hut on a ledge, with sandbags in place of its front wall.</summary>
static class RangePosition
{
    /// <summary>Where the marksman's eyes are.</summary>
    public static readonly Vector3 Eye = new(0, Valley.PositionHeight + 1.6f, 0);

    public static Part Make(Ground ground)
    {
        var wall = Cover.BrokenWall();
        return Build.Group(
            Build
                .Group(
                    Cover.Sandbags(2.9f, 3).At(-0.75f, 0, 1.95f).Turned(-4),
                    Cover.Sandbags(2.2f, 3, seed: 2).At(1.75f, 0, 1.75f).Turned(14),
                    wall.At(-2.75f, 0, 0.9f).Turned(-86),
                    wall.At(3.3f, 0, -1.6f).Turned(-95).Scaled(0.9f),
                    Goods.Crate(Cloth.OliveDrab).At(-1.75f, 0, 0.75f).Turned(24).Scaled(0.6f),
                    Build.Beam(new(-2.9f, 2.75f, 1.5f), new(-1.9f, 2.55f, 4.6f), 0.16f, Wood.Dark)
                )
                .At(y: Valley.PositionHeight),
            Cover.WindFlag(2.6f, Cloth.Red).At(ground.At(-4.6f, 8.5f)).Turned(-20),
            Meadow(ground)
        );
    }

    static Part Meadow(Ground ground)
    {
        SceneObject[] grass =
        [
            Grasses.Tuft(Grass.Plain, 0.45f, 1),
            Grasses.Tuft(Grass.Dry, 0.6f, 2),
            Grasses.Tuft(Grass.Fresh, 0.4f, 3),
            Grasses.Flowers(Cloth.Red, 1),
            Grasses.Flowers(Plaster.White, 2),
        ];
        var random = new Random(3);
        var tufts = new List<Part>();
        foreach (var place in Scatter.Over(new Rect(-34, -6, 68, 46), 0.7f, Spacing, seed: 8))
        {
            var kind = random.Next(16) is var pick && pick < 2 ? 3 + pick : random.Next(3);
            tufts.Add(
                grass[kind].At(ground.At(place)).Turned(random.Next(360)).Scaled(0.8f + random.NextSingle() * 0.7f)
            );
        }
        return Build.Group([.. tufts]);
    }

    /// <summary>Thick on the edge of the ledge, where it stands against the valley; none on the trodden floor.</summary>
    static float Spacing(Vector2 place)
    {
        var distance = place.Length();
        if (distance < 3 || place.Y < 2.2f && MathF.Abs(place.X) < 4)
            return 0;
        return 0.7f + distance * 0.07f + (Noise.At(place, 5) > 0.1f ? 0 : 0.8f);
    }
}
