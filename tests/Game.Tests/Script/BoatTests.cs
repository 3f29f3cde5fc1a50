/*
 * Runs an OceanMove through one simulated second at two frame rates and compares the final
 * pitches.
 */
namespace Vaskel.Tests;

public sealed class BoatTests
{
    [Fact]
    public void A_boat_pitches_as_much_on_a_fast_screen_as_on_a_slow_one() =>
        Assert.Equal(PitchAfterASecond(frames: 30), PitchAfterASecond(frames: 144), 0.1f);

    static float PitchAfterASecond(int frames)
    {
        using var engine = new Engine();
        var boat = new SceneObject("Boat").Add<OceanMove>();
        boat.Transform.Position = Vector3.UnitX * 40;
        // Both runs cover the same second, as 30 steps of 1/30 s or 144 of 1/144 s.
        for (var frame = 0; frame < frames; frame++)
            engine.Step(1f / frames);
        return Angles.Turn(0, boat.Transform.EulerAngles.X);
    }
}
