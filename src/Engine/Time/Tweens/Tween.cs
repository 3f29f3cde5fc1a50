namespace Vaskel;

/// <summary>
/// A value moving to another, in unscaled time, so that menus move while the game is paused. It takes its first step in
/// the next frame, and ends silently when its owner is destroyed.
/// </summary>
public sealed class Tween
{
    readonly float seconds;
    readonly Action<float>? step; // receives the share of the way; exactly 1 at the end
    float elapsed,
        delay;
    TweenEase ease;
    Action? completed;

    Tween(SceneObject owner, float seconds, Action<float>? step)
    {
        Owner = owner;
        this.seconds = seconds;
        this.step = step;
        Engine.Current.Tweens.Add(this);
    }

    /// <summary>True from its creation, through its delay, until it arrives or is cancelled.</summary>
    public bool IsRunning
    {
        get => field && Owner.Alive();
        private set;
    } = true;

    internal SceneObject Owner { get; }

    public static Tween Value(SceneObject owner, float from, float to, float seconds, Action<float> step) =>
        new(owner, seconds, share => step(from * (1 - share) + to * share));

    public static Tween Value(SceneObject owner, Vector2 from, Vector2 to, float seconds, Action<Vector2> step) =>
        new(owner, seconds, share => step(from * (1 - share) + to * share));

    public static Tween Value(SceneObject owner, Vector3 from, Vector3 to, float seconds, Action<Vector3> step) =>
        new(owner, seconds, share => step(from * (1 - share) + to * share));

    public static Tween Value(SceneObject owner, Colour from, Colour to, float seconds, Action<Colour> step) =>
        new(
            owner,
            seconds,
            share =>
            {
                var mix = (Vector4)from * (1 - share) + (Vector4)to * share;
                step(new Colour(mix.X, mix.Y, mix.Z, mix.W));
            }
        );

    /// <summary>Scales an object from the scale that it has when the delay ends.</summary>
    public static Tween Scale(SceneObject owner, Vector3 to, float seconds)
    {
        Vector3? from = null;
        return new(
            owner,
            seconds,
            share => owner.Transform.LocalScale = (from ??= owner.Transform.LocalScale) * (1 - share) + to * share
        );
    }

    public static Tween After(SceneObject owner, float seconds, Action action) =>
        new Tween(owner, seconds, step: null).OnComplete(action);

    public static void CancelAll(SceneObject? owner) => Engine.Current.Tweens.CancelAll(owner);

    public static bool IsAnyRunning(SceneObject? owner) => owner != null && Engine.Current.Tweens.IsAnyRunning(owner);

    public static bool IsAnyRunning() => Engine.Current.Tweens.IsAnyRunning(owner: null);

    public Tween Delay(float delaySeconds)
    {
        delay = delaySeconds;
        return this;
    }

    public Tween Ease(TweenEase kind)
    {
        ease = kind;
        return this;
    }

    /// <summary>Adds a call for when the tween has arrived. By then, it no longer counts as running.</summary>
    public Tween OnComplete(Action? action)
    {
        completed += action;
        return this;
    }

    /// <summary>Stops the tween where it is, without any further calls.</summary>
    public void Cancel() => IsRunning = false;

    internal void Advance(float delta)
    {
        elapsed += delta;
        var moving = elapsed - delay;
        if (moving < 0)
            return;
        var arrived = !(moving < seconds); // also if the duration is NaN
        step?.Invoke(arrived ? 1 : ease.At(moving / seconds));
        if (!arrived || !IsRunning)
            return;
        IsRunning = false;
        completed?.Invoke();
    }
}
