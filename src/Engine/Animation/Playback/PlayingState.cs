namespace Vaskel;

/// <summary>A state while a layer plays it, or fades it out.</summary>
sealed class PlayingState
{
    float fadeSpeed;

    public AnimatorState State { get; private set; } = null!;

    /// <summary>How many times the motion has been played.</summary>
    public double Time { get; set; }

    /// <summary>The time one frame earlier.</summary>
    public double Before { get; private set; }

    /// <summary>How far the state has faded in, from 0 to 1.</summary>
    public float Presence { get; private set; }

    /// <summary>The share of each of the motion's clips.</summary>
    public float[] Shares { get; private set; } = [];

    /// <summary>
    /// Seconds that the motion takes at normal speed, blended from its clips. A missing clip takes 1.
    /// </summary>
    public float Length { get; private set; }

    public float SpeedMultiplier { get; private set; }

    public void Begin(AnimatorState state, double time, float fade, AnimatorValues values)
    {
        State = state;
        Time = Before = time;
        fadeSpeed = fade > 0 ? 1 / fade : 0;
        Presence = fade > 0 ? 0 : 1;
        if (Shares.Length < state.clips.Length)
            Shares = new float[state.clips.Length];
        Weigh(values);
    }

    public void Move(float seconds, AnimatorValues values)
    {
        Before = Time;
        Presence = MathF.Min(1, Presence + seconds * fadeSpeed);
        Weigh(values);
        Time += seconds * State.speed * SpeedMultiplier / Length;
    }

    void Weigh(AnimatorValues values)
    {
        SpeedMultiplier = State.speedIndex < 0 ? 1 : (float)values[State.speedIndex];
        State.motion.Weigh(values, Shares);
        Length = 1;
        for (var i = 0; i < State.clips.Length; i++)
            Length += Shares[i] * (State.clips[i].Clip.Length - 1);
    }
}
