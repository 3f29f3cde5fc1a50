using static Ulvar.EasingFunctions;

/// <summary>
/// Makes the element beside it, or else the objects right below it, grow in or shrink away. By default they grow from
/// nothing in a second.
/// </summary>
public sealed class UIScaler : ScriptComponent
{
    const float SmallScale = 0.7f;
    const float LeastScale = 0.0001f;

    readonly UIEasedRun run = new();
    readonly List<(Transform Child, Vector3 Scale)> initialScales = [];
    Action? onComplete;

    public void BeginScaleIn(float duration, float delay) =>
        BeginScale(EaseType.BackEaseOut, SmallScale, 1, duration, delay);

    public void BeginScaleOut(float duration, float delay) =>
        BeginScale(EaseType.BackEaseIn, 1, SmallScale, duration, delay);

    public void BeginScale(EaseType type, float start, float end, float duration, float delay)
    {
        run.Begin(type, start, end, duration, delay);
        // In the middle of a run the children don't have their original scales.
        if (initialScales.Count == 0 && Get<UIElement>() == null)
            initialScales.AddRange(Transform.Children.Select(child => (child, child.LocalScale)));
        ApplyScale();
    }

    /// <summary>Replaces the callback for the end of a run.</summary>
    public void OnComplete(Action? action) => onComplete = action;

    public bool IsScalingOut() => run.End <= SmallScale;

    protected override void OnFrame()
    {
        if (run.Finished)
            return;
        var arrived = run.Advance();
        ApplyScale();
        if (!arrived)
            return;
        initialScales.Clear();
        onComplete?.Invoke();
    }

    void ApplyScale()
    {
        var scale = MathF.Max(LeastScale, run.Value);
        Get<UIElement>()?.Scale = new Vector2(scale);
        foreach (var (child, initial) in initialScales)
            child.LocalScale = initial * scale;
    }
}
