/*
 * Checks that context speeds multiply into the engine's scale, except the projectile context's,
 * which changes just its own delta.
 */
using static GameTimeManager;

namespace Vaskel.Tests;

public class GameTimeTests
{
    [Theory]
    [InlineData(slowMoBreachTimeContextID, 0.5f, 0.25f, 4)]
    [InlineData(globalTimeContextID, 0, 0, 1)]
    [InlineData(globalTimeContextID, -1, 0, 1)]
    [InlineData(projectileTimeContextID, 0.1f, 0.5f, 2)] // matters only to those who ask for it
    public void Speeds_multiply_into_the_engines(string context, float speed, float engineSpeed, float toRealTime)
    {
        using var engine = new Engine();
        var time = GameTimeManager.Instance;
        // This 0.5 joins each row: 0.5 * 0.5 gives 0.25 and factor 4, while a stopped clock
        // reports 1, not a division by zero.
        time.SetTimeScale(slowMoPowerTimeContextID, 0.5f);
        time.SetTimeScale(context, speed);

        engine.Step(0.1f);

        Assert.Equal((engineSpeed, toRealTime), (Time.Scale, time.TimeScalarReal()));
        Assert.Equal(0.1f * MathF.Max(speed, 0), time.DeltaTime(context), 0.0001f);
    }
}
