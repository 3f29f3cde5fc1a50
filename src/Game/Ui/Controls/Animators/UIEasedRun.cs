using Ulvar;
using static Ulvar.EasingFunctions;

/// <summary>A number that eases from one value to another on the screens' clock, and reports its arrival.</summary>
sealed class UIEasedRun
{
    readonly EaseValue ease = new(EaseType.Linear);
    float duration = 1,
        delay,
        timer;

    public float Start { get; private set; }

    public float End { get; private set; } = 1;

    public bool Finished { get; private set; }

    public float Value => timer >= duration ? End : ease.Calculate(timer, Start, End - Start, duration);

    public void Begin(EaseType type, float start, float end, float seconds, float delaySeconds)
    {
        ease.SetType(type);
        (Start, End, duration, delay, timer, Finished) = (start, end, seconds, delaySeconds, 0, false);
    }

    /// <returns>Whether the run ended in this frame.</returns>
    public bool Advance()
    {
        if (Finished)
            return false;
        if (delay > 0)
        {
            delay -= UIManager.GetDeltaTime();
            return false;
        }
        timer += UIManager.GetDeltaTime();
        return Finished = timer >= duration;
    }
}
