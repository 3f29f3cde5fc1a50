using static Ulvar.EasingFunctions;

/// <summary>
/// Fades its object and everything below it, by scaling the opacity that each part had when the fade began. After a
/// fade to nothing that opacity is 0, so restore the originals before fading in again.
/// </summary>
public sealed class UIFader : ScriptComponent
{
    public bool fadeIn = true; // whether fades to a higher opacity take effect
    public bool fadeOut = true; // whether fades to a lower opacity take effect
    public Mode mode;

    readonly UIEasedRun run = new();
    readonly UIOpacities originals = new();
    Action? onComplete;

    public enum Mode
    {
        /// <summary>All elements on the object and below, including models.</summary>
        UI,

        /// <summary>Only what is on the object itself.</summary>
        UISingle,
        MeshRenderer,
    }

    /// <summary>White for a material that has no colour.</summary>
    public static Colour GetMaterialColour(Material material) =>
        ColourPropertyOf(material) is { } property ? material.GetColour(property) : Colour.White;

    public static void SetMaterialColour(Material material, Colour colour)
    {
        if (ColourPropertyOf(material) is { } property)
            material.SetColour(property, colour);
    }

    public void SetMode(Mode mode) => this.mode = mode;

    /// <summary>Replaces the callback for the end of a fade.</summary>
    public void OnComplete(Action? action) => onComplete = action;

    public bool IsFadingOut() => run.End <= 0;

    public void BeginFade(EaseType type, float start, float end, float duration, float delay)
    {
        if (!run.Finished)
            RestoreOriginalMaterialColours();
        RefreshElements();
        run.Begin(type, start, end, duration, delay);
        ApplyAlpha();
        Get<UIElement>()?.Root?.ForceUpdate();
    }

    /// <summary>Makes everything transparent in the next frame, without calling the callback.</summary>
    public void ClearFade()
    {
        onComplete = null;
        run.Begin(EaseType.Linear, 1, 0, seconds: 0, delaySeconds: 0);
    }

    public void RestoreOriginalMaterialColours() => originals.Restore();

    /// <summary>Records again what the fader covers, and how opaque each part is now.</summary>
    public void RefreshElements() => originals.Record(Covered());

    public void ApplyAlpha()
    {
        if ((fadeIn && run.Start < run.End) || (fadeOut && run.Start > run.End))
            originals.Scale(run.Value);
    }

    protected override void OnFrame()
    {
        if (run.Finished)
            return;
        var arrived = run.Advance();
        ApplyAlpha();
        if (arrived)
            onComplete?.Invoke();
    }

    protected override void OnDisabled() => RestoreOriginalMaterialColours();

    static string? ColourPropertyOf(Material material) =>
        material.Has("_Color") ? "_Color"
        : material.Has("_TintColor") ? "_TintColor"
        : null;

    IEnumerable<EngineObject> Covered() =>
        mode switch
        {
            Mode.MeshRenderer => UIOpacities.MaterialsBelow(this),
            Mode.UISingle => UIOpacities.WithModels(SceneObject.GetAll<ScriptComponent>()),
            _ => UIOpacities.WithModels(SceneObject.GetAllBelow<ScriptComponent>(includeInactive: true)),
        };
}
