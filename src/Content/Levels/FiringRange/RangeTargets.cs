namespace Vaskel.Content;

/// <summary>What there is to shoot at: plates from a hundred to six hundred metres, and a car on a rail.</summary>
static class RangeTargets
{
    /// <summary>Kept free of trees, so that the car on its rail can be seen.</summary>
    public static readonly Rect Lane = new(62, 166, 76, 50);

    public static Part Make(Ground ground)
    {
        var (small, large, huge, man) = (
            SteelTargets.Disc(0.4f),
            SteelTargets.Disc(0.6f),
            SteelTargets.Disc(1),
            SteelTargets.Man()
        );
        return Build.Group(
            Plate(small, -24, 124),
            Plate(small, -18, 127),
            Plate(man, -11, 129),
            Plate(man, 26, 144),
            Plate(large, 32, 145),
            Plate(large, 58, 196),
            Plate(man, 63, 196),
            Plate(man, 178, 236),
            Plate(huge, -30, 404),
            Plate(huge, 45, 500),
            Plate(huge, 92, 590),
            TargetCar.OnRail(56, 11).At(Rail())
        );

        // Each faces the marksman, and is called after its distance.
        Part Plate(SceneObject target, float x, float z)
        {
            var place = ground.At(x, z);
            var metres = Vector3.Distance(place, new Vector3(0, Valley.PositionHeight, 0));
            var facing = 180 + float.RadiansToDegrees(MathF.Atan2(x, z));
            return target.At(place).Turned(facing).Named($"{target.Name} at {metres:0} m");
        }

        Vector3 Rail()
        {
            var highest = Enumerable.Range(0, 15).Max(i => ground.At(74 + i * 4, 209).Y);
            return new Vector3(74, highest, 209);
        }
    }
}
