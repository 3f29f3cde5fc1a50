namespace Vaskel;

/// <summary>
/// Makes a value follow a target like a critically damped spring: quickly, smoothly, and never past it. The caller
/// keeps the velocity from call to call.
/// </summary>
public static class Smoothing
{
    const float ShortestTime = 1e-4f;

    /// <param name="time">Roughly the seconds that it takes to reach the target.</param>
    /// <param name="delta">Seconds since the last call.</param>
    public static float Step(float current, float target, ref float velocity, float time, float delta)
    {
        var rate = 2 / MathF.Max(ShortestTime, time);
        var away = current - target;
        var drift = (velocity + rate * away) * delta;
        var left = MathF.Exp(-rate * delta);
        var remaining = (away + drift) * left;
        if (remaining * away < 0)
        {
            velocity = 0;
            return target;
        }
        velocity = (velocity - rate * drift) * left;
        return target + remaining;
    }

    public static Vector3 Step(Vector3 current, Vector3 target, ref Vector3 velocity, float time, float delta)
    {
        var rate = 2 / MathF.Max(ShortestTime, time);
        var away = current - target;
        var drift = (velocity + rate * away) * delta;
        var left = MathF.Exp(-rate * delta);
        var remaining = (away + drift) * left;
        if (Vector3.Dot(remaining, away) < 0)
        {
            velocity = Vector3.Zero;
            return target;
        }
        velocity = (velocity - rate * drift) * left;
        return target + remaining;
    }
}
