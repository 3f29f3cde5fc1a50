namespace Vaskel;

/// <summary>How a tween gets from its start to its end. "Back" overshoots a little.</summary>
public enum TweenEase
{
    Linear,
    CubicIn,
    CubicOut,
    CubicInOut,
    BackIn,
    BackOut,
    BackInOut,
}

public static class TweenEases
{
    const float Overshoot = 1.70158f; // overshoots by a tenth of the way

    /// <summary>The share of the way covered at a share of the time.</summary>
    public static float At(this TweenEase ease, float time) =>
        ease switch
        {
            TweenEase.CubicIn => Cubic(time),
            TweenEase.CubicOut => 1 - Cubic(1 - time),
            TweenEase.CubicInOut => time < 0.5f ? Cubic(2 * time) / 2 : 1 - Cubic(2 - 2 * time) / 2,
            TweenEase.BackIn => Back(time),
            TweenEase.BackOut => 1 - Back(1 - time),
            TweenEase.BackInOut => time < 0.5f ? Back(2 * time) / 2 : 1 - Back(2 - 2 * time) / 2,
            _ => time,
        };

    static float Cubic(float time) => time * time * time;

    static float Back(float time) => time * time * ((Overshoot + 1) * time - Overshoot);
}
