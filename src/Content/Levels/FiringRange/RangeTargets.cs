namespace Vaskel.Content;

/// <summary>What there is to shoot at: plates from a hundred to six hundred metres, and a car on a rail.</summary>
static class RangeTargets
{
    public static Part Make(Ground ground)
    {
        var (small, large, huge, man) = (
            SteelTargets.Disc(0.3f),
            SteelTargets.Disc(0.5f),
            SteelTargets.Disc(0.9f),
            SteelTargets.Man()
        );
        return Build.Group(
            Plate(small, "100 m left", -16, 98),
            Plate(small, "100 m middle", -12, 100),
            Plate(man, "100 m right", -7, 101),
            Plate(man, "150 m left", 24, 148),
            Plate(large, "150 m right", 29, 149),
            Plate(large, "200 m left", 58, 194),
            Plate(man, "200 m right", 64, 194),
            Plate(man, "300 m", -58, 292),
            Plate(huge, "400 m", -58, 402),
            Plate(huge, "500 m", 18, 500),
            Plate(huge, "600 m", 92, 590),
            TargetCar.OnRail(56, 11).At(Rail())
        );

        Part Plate(SceneObject target, string name, float x, float z) =>
            target.At(ground.At(x, z)).Turned(180 + float.RadiansToDegrees(MathF.Atan2(x, z))).Named($"Plate {name}");

        Vector3 Rail()
        {
            var highest = Enumerable.Range(0, 15).Max(i => ground.At(74 + i * 4, 209).Y);
            return new Vector3(74, highest, 209);
        }
    }
}
