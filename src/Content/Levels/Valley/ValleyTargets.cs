namespace Vaskel.Content;

/// <summary>What there is to shoot at: plates from a hundred to six hundred metres, and a car on a rail.</summary>
static class ValleyTargets
{
    const float RailLength = 56;

    static readonly Vector2 railStart = new(74, 209);

    static readonly (float Radius, Vector2 Place)[] discs =
    [
        (0.4f, new(-24, 124)),
        (0.4f, new(-18, 127)),
        (0.6f, new(32, 145)),
        (0.6f, new(58, 196)),
        (1, new(-30, 404)),
        (1, new(45, 500)),
        (1, new(92, 590)),
    ];

    static readonly Vector2[] men = [new(-11, 129), new(26, 144), new(63, 196), new(-64, 290)];

    static readonly Vector2[] boards =
    [
        new(-21, 125.5f),
        new(29, 144.5f),
        new(60.6f, 196),
        new(-26.8f, 404),
        new(41.8f, 500),
        new(88.8f, 590),
    ];

    public static Part Make(Ground ground)
    {
        var man = SteelTargets.Man();
        var plates = men.Select(place => Facing(man, place)).ToList();
        foreach (var size in discs.GroupBy(disc => disc.Radius, disc => disc.Place))
        {
            var disc = SteelTargets.Disc(size.Key);
            plates.AddRange(size.Select(place => Facing(disc, place)));
        }
        var highest = Enumerable.Range(0, 15).Max(i => ground.At(railStart.X + i * 4, railStart.Y).Y);
        return Build.Group([
            .. plates,
            .. boards.Select(place => Facing(DistanceBoard.Make((int)MathF.Round(Signed(place) / 5) * 5), place)),
            TargetCar.OnRail(RailLength, secondsAcross: 11).At(railStart.X, highest, railStart.Y),
        ]);

        // Each faces the marksman, and is called after its distance.
        Part Facing(SceneObject target, Vector2 flat)
        {
            var facing = 180 + float.RadiansToDegrees(MathF.Atan2(flat.X, flat.Y));
            return target.At(ground.At(flat)).Turned(facing).Named($"{target.Name} at {MetresTo(flat):0} m");
        }

        // The boards that the lookout can read count from there.
        float Signed(Vector2 flat) =>
            flat.Y > Lookout.Foot.Y ? Vector3.Distance(ground.At(flat), Lookout.Platform.Position) : MetresTo(flat);

        float MetresTo(Vector2 flat) => Vector3.Distance(ground.At(flat), new Vector3(0, Valley.PositionHeight, 0));
    }

    public static bool IsOnRail(Vector2 place) =>
        new Rect(railStart.X - 3, railStart.Y - 3, RailLength + 6, 6).Contains(place);

    /// <summary>Whether a tree there would stand between the marksman and a target.</summary>
    public static bool IsInTheWay(Vector2 place)
    {
        if (new Rect(railStart.X - 12, railStart.Y - 43, RailLength + 20, 50).Contains(place))
            return true;
        foreach (var target in discs.Select(disc => disc.Place).Concat(men))
        {
            var sight = target.Normalised();
            var before = target.Length() - Vector2.Dot(place, sight);
            var beside = MathF.Abs(place.X * sight.Y - place.Y * sight.X);
            if (before is > -3 and < 80 && beside < 5)
                return true;
        }
        return false;
    }
}
