namespace Vaskel.Content;

/// <summary>The steel plates that the garrison practises on, in the meadows round the town.</summary>
static class ValleyTargets
{
    static readonly Vector2[] discs = [new(32, 145), new(58, 196), new(-30, 404), new(45, 500)];
    static readonly Vector2[] men = [new(26, 144), new(63, 196), new(-64, 290)];

    public static Part Make(Ground ground)
    {
        var (man, disc) = (SteelTargets.Man(), SteelTargets.Disc(0.6f));
        return Build.Group([.. men.Select(place => Facing(man, place)), .. discs.Select(place => Facing(disc, place))]);

        Part Facing(SceneObject target, Vector2 flat) =>
            target.At(ground.At(flat)).Turned(180 + float.RadiansToDegrees(MathF.Atan2(flat.X, flat.Y)));
    }

    /// <summary>Whether a tree at this place would hide a plate from the south.</summary>
    public static bool IsInTheWay(Vector2 place)
    {
        foreach (var target in discs.Concat(men))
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
