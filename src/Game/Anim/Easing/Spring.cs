namespace Ulvar;

/// <summary>
/// Moves a value to its end value like a damped spring. Set both values, call <see cref="advance"/> once a frame, and
/// read the value until the spring is at rest.
/// </summary>
public sealed class Spring
{
    public const float MAX_DELTA_TIME_SEC = 0.064f;
    public const float SOLVER_TIMESTEP_SEC = 0.001f;

    /// <summary>How strongly a spring pulls, and how strongly it is damped.</summary>
    public sealed class SpringConfig(float tension, float friction)
    {
        /// <summary>Used by all springs without a config of their own.</summary>
        public static readonly SpringConfig defaultConfig = new(tension: 330.2f, friction: 22);

        public float friction = friction;
        public float tension = tension;
    }

    public record struct PhysicsState(float position, float velocity);

    SpringConfig config = SpringConfig.defaultConfig;
    PhysicsState current;
    PhysicsState previous; // one solver step before the current state
    float startValue,
        endValue;
    float restSpeedThreshold = 0.005f;
    float restDisplacementThreshold = 0.005f;
    float timeOwed; // seconds not yet covered by a solver step
    bool overshootClamping;

    public void setSpringConfig(SpringConfig springConfig) => config = springConfig;

    public void setCurrentValue(float value) => startValue = current.position = value;

    public float getStartValue() => startValue;

    public float getCurrentValue() => current.position;

    public void setEndValue(float value)
    {
        if (value == endValue && isAtRest())
            return;
        startValue = current.position;
        endValue = value;
    }

    public float getEndValue() => endValue;

    public void setVelocity(float velocity) => current.velocity = velocity;

    public float getVelocity() => current.velocity;

    public float getCurrentDisplacementDistance() => getDisplacementDistanceForState(current);

    public float getDisplacementDistanceForState(PhysicsState state) => MathF.Abs(endValue - state.position);

    public void setRestSpeedThreshold(float threshold) => restSpeedThreshold = threshold;

    public float getRestSpeedThreshold() => restSpeedThreshold;

    public void setRestDisplacementThreshold(float threshold) => restDisplacementThreshold = threshold;

    public float getRestDisplacementThreshold() => restDisplacementThreshold;

    /// <summary>With clamping, the value stops when it first reaches its end value.</summary>
    public void setOvershootClampingEnabled(bool enabled) => overshootClamping = enabled;

    public bool isOvershootClampingEnabled() => overshootClamping;

    public bool isOvershooting() =>
        (startValue < endValue && current.position > endValue)
        || (startValue > endValue && current.position < endValue);

    public bool isAtRest() =>
        MathF.Abs(current.velocity) <= restSpeedThreshold
        && getCurrentDisplacementDistance() <= restDisplacementThreshold;

    public bool systemShouldAdvance() => !isAtRest();

    /// <summary>Always true, since a spring doesn't remember earlier steps. Use <see cref="isAtRest"/>.</summary>
    public bool wasAtRest() => true;

    /// <summary>Stops the value where it is, and makes that the end value.</summary>
    public void setAtRest()
    {
        endValue = current.position;
        current.velocity = 0;
    }

    public bool currentValueIsApproximately(float value) =>
        MathF.Abs(current.position - value) <= restDisplacementThreshold;

    /// <param name="time">Unused.</param>
    /// <param name="realDeltaTime">Seconds since the last call. Very long frames slow the spring down.</param>
    public void advance(float time, float realDeltaTime)
    {
        if (isAtRest())
            return;
        timeOwed += MathF.Min(realDeltaTime, MAX_DELTA_TIME_SEC);
        while (timeOwed >= SOLVER_TIMESTEP_SEC)
        {
            timeOwed -= SOLVER_TIMESTEP_SEC;
            previous = current;
            Solve(SOLVER_TIMESTEP_SEC);
        }
        if (timeOwed > 0)
            interpolate(timeOwed / SOLVER_TIMESTEP_SEC);
        if (isAtRest() || (overshootClamping && isOvershooting()))
        {
            startValue = endValue;
            current = new PhysicsState(endValue, 0);
        }
    }

    /// <summary>Blends between the state one solver step ago (0) and the current one (1).</summary>
    public void interpolate(float alpha)
    {
        current.position = current.position * alpha + previous.position * (1 - alpha);
        current.velocity = current.velocity * alpha + previous.velocity * (1 - alpha);
    }

    /// <summary>One fourth-order Runge-Kutta step.</summary>
    void Solve(float step)
    {
        var (x, v) = current;
        var a1 = Acceleration(x, v);
        var v2 = v + a1 * step * 0.5f;
        var a2 = Acceleration(x + v * step * 0.5f, v2);
        var v3 = v + a2 * step * 0.5f;
        var a3 = Acceleration(x + v2 * step * 0.5f, v3);
        var v4 = v + a3 * step;
        var a4 = Acceleration(x + v3 * step, v4);
        current.position = x + (v + 2 * (v2 + v3) + v4) / 6 * step;
        current.velocity = v + (a1 + 2 * (a2 + a3) + a4) / 6 * step;
    }

    float Acceleration(float position, float velocity) =>
        config.tension * (endValue - position) - config.friction * velocity;
}
