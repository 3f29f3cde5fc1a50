namespace Vaskel;

/// <summary>
/// A value on its way to another, in unscaled time, so that menus move while the game stands still. It takes its first
/// step in the next frame, and ends without a word when its owner is destroyed.
/// </summary>
public sealed class Tween
{
    readonly float seconds;
    readonly Action<float>? step; // gets the share of the way; exactly 1 at the end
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

    /// <summary>True from its creation, through its delay, until it has arrived or was cancelled.</summary>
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

    /// <summary>Scales an object, from the scale that it has when the delay is over.</summary>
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

    /// <summary>Adds a call for when it has arrived. It no longer counts as running by then.</summary>
    public Tween OnComplete(Action? action)
    {
        completed += action;
        return this;
    }

    /// <summary>Stops it where it is; nothing is called any more.</summary>
    public void Cancel() => IsRunning = false;

    internal void Advance(float delta)
    {
        elapsed += delta;
        var moving = elapsed - delay;
        if (moving < 0)
            return;
        var arrived = !(moving < seconds); // also when the duration is no number
        step?.Invoke(arrived ? 1 : ease.At(moving / seconds));
        if (!arrived || !IsRunning)
            return;
        IsRunning = false;
        completed?.Invoke();
    }
}
