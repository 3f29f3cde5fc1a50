/*
 * Fires a bare weapon in an engine that is stepped by hand, and checks rate, bursts, spread and
 * aim. Armed builds the weapon and adds the rounds of its fire event to the shots field; Run then
 * passes time at a chosen frame rate. The spread and aim tests call the rotation methods directly
 * and fire nothing.
 */
namespace Vaskel.Tests.Play;

/// <summary>A weapon by itself, as enemies fire it.</summary>
public sealed class FiringTests : IDisposable
{
    readonly Engine engine = new();
    int shots;

    public void Dispose() => engine.Dispose();

    [Theory]
    [InlineData(24)]
    [InlineData(60)]
    [InlineData(144)]
    public void An_automatic_keeps_its_rate_at_any_frame_rate_until_its_clip_is_empty(int framesASecond)
    {
        var weapon = Armed(new WeaponStats { rateOfFire = 9, clipCapacity = 30 });

        weapon.FireAutomatic(Vector3.UnitZ);
        Run(2.05f, framesASecond);
        // At 9 shots a second, 2.05 seconds hold 18.45 intervals, so 18 or 19 shots are right. By
        // the end of the next run there would have been time for 36, so it is the clip that stops
        // it at 30.
        Assert.InRange(shots, 18, 19);

        Run(2, framesASecond);
        Assert.Equal((30, false), (shots, weapon.IsFiring()));
        Assert.False(weapon.FireSingle(Vector3.UnitZ));
    }

    [Theory]
    [InlineData(5, 5, 0)] // the second burst is cut short
    [InlineData(WeaponController.clipAmmoIsInfinite, 6, WeaponController.clipAmmoIsInfinite)]
    public void Bursts_take_what_the_clip_has(int clip, int fired, int left)
    {
        var weapon = Armed(new WeaponStats { clipCapacity = clip });

        for (var burst = 0; burst < 2; burst++)
        {
            // The second burst reports success even when the clip holds two rounds for its three:
            // 3 + 2 = 5.
            Assert.True(weapon.FireBurst(3, Vector3.UnitZ));
            Run(2, 30);
        }

        Assert.Equal((fired, left), (shots, weapon.GetCurrentClipAmmo()));
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(1, 0)]
    [InlineData(2, 4)]
    public void Pellets_stay_within_their_cone_and_half_of_them_near_its_middle(int spreadMode, int leastInCore)
    {
        const float Cone = 6;
        var stats = new WeaponStats
        {
            blastCount = 8,
            blastAngle = Cone,
            blastSpreadMode = spreadMode,
        };
        var (weapon, line) = (Armed(stats), Rotation.FromEulerAngles(-20, 130, 0));

        // Both ToList calls fix the pellets, so that the checks of the widest pellet and of the
        // core look at the same ones.
        var patterns = Enumerable.Range(0, 50).Select(_ => Enumerable.Range(0, 8).Select(Stray).ToList()).ToList();

        // The widest of the 400 pellets must lie between 5.4 and 6.3 degrees, so a cone that is
        // too narrow fails as well.
        Assert.InRange(patterns.Max(Enumerable.Max), Cone * 0.9f, Cone + 0.3f);
        Assert.All(
            patterns,
            pattern => Assert.InRange(pattern.Count(static angle => angle < Cone / 2 + 0.3f), leastInCore, 8)
        );

        // The distance between the tips of two unit vectors is nearly their angle in radians: for
        // 6 degrees it gives 5.997.
        float Stray(int blast) =>
            float.RadiansToDegrees(
                Vector3.Distance(
                    Vector3.Transform(Vector3.UnitZ, line),
                    Vector3.Transform(Vector3.UnitZ, weapon.ApplyBlastRotation(stats, blast, line))
                )
            );
    }

    [Theory]
    [InlineData(0.02f, 0, 400)]
    [InlineData(-30, 12, 200)]
    [InlineData(0.02f, 0, -400)]
    [InlineData(0, 0, -1)]
    public void A_shot_is_turned_onto_its_mark_to_the_millimetre(float x, float y, float z)
    {
        var mark = new Vector3(x, y, z);

        PlayerController.GetLookAtRotation(Vector3.Zero, mark, out var rotation, out _);

        // Forward, turned and stretched to the length of the mark, must land on it. At 400 metres
        // a millimetre leaves an error of 0.0000025 radians.
        Assert.InRange(Vector3.Distance(mark, Vector3.Transform(Vector3.UnitZ, rotation) * mark.Length()), 0, 0.001f);
    }

    WeaponController Armed(WeaponStats stats)
    {
        var weapon = new SceneObject("Weapon").Add<WeaponController>();
        weapon.weaponTipLocator = weapon.Transform;
        weapon.SetWeaponStats(stats);
        weapon.onPostFireEvent += (fired, _) => shots += fired;
        engine.Step();
        return weapon;
    }

    /// <summary>
    /// Rounds up to whole frames: 2.05 seconds at 24 frames a second take 50 steps.
    /// </summary>
    void Run(float seconds, int framesASecond)
    {
        for (var frame = 0; frame < seconds * framesASecond; frame++)
            engine.Step(1f / framesASecond);
    }
}
