/// <summary>The player's level, with a bar of experience that fills through each level that he gains.</summary>
public sealed class XUICommodityXP : XUIWidget
{
    public UIGrid? uiGridProgressLayout; // of two columns, the first for what is filled
    public UITextBlock? uiTextBlockLevel;
    public UIElement? uiElementAttractor;

    [MayBeEmpty]
    public UITextBlock? uiTextBlockAmount;

    /// <summary>
    /// May lag behind the real level, as NextLevel raises it by one for each bar that has been
    /// filled.
    /// </summary>
    int shownLevel;
    (long Progress, long Required)? shownAmount;
    float fill;
    float updateDelay;

    public UIElement? GetAttractor() => uiElementAttractor;

    /// <summary>Holds the bar back, for example until an effect has reached it.</summary>
    public void SetUpdateDelay(float delay) => updateDelay = delay;

    public void RemoveUpdateDelay() => updateDelay = 0;

    public float GetProgressFill() => fill;

    public void SetProgressFill(float normalisedProgress)
    {
        fill = Math.Clamp(normalisedProgress, 0, 1);
        uiGridProgressLayout.SetShare(fill);
    }

    protected override void OnEnabled()
    {
        // A tween left running would go on moving the bar after it is set below, and could still
        // call NextLevel.
        Tween.CancelAll(SceneObject);
        HeroManager.GetHeroXPProgress(out var level, out float progress, out _);
        SetProgressFill(progress);
        ShowLevel(level);
        // Makes the next OnFrame that is not held back write the amount again.
        shownAmount = null;
    }

    protected override void OnFrame()
    {
        // Holds back both the bar and the amount. The frame in which the delay runs out already
        // goes on.
        if (updateDelay > 0 && (updateDelay -= Time.UnscaledDelta) > 0)
            return;
        HeroManager.GetHeroXPProgress(out var level, out long progress, out long required, out _);
        // One tween at a time. The target is worked out anew each frame, so experience gained
        // meanwhile is taken up by the next tween. With nothing required the bar is full.
        if (!Tween.IsAnyRunning())
            Advance(level, required == 0 ? 1 : MathF.Min((float)progress / required, 1));
        if (shownAmount == (progress, required))
            return;
        shownAmount = (progress, required);
        var earned = MenuMode_Helpers.FormatNumberToMinimal(progress);
        uiTextBlockAmount?.Text =
            required == 0
                ? earned // there is no next level
                : MenuMode_Helpers
                    .WithValue("TX_TOPSTRIP_PlayerXP", earned)
                    .Replace("<MAX>", MenuMode_Helpers.FormatNumberToMinimal(required));
    }

    /// <summary>
    /// Going from level 3 at 0.8 to level 5 at 0.3 takes three tweens: 0.8 to 1, a whole bar for
    /// level 4, then 0 to 0.3. Rounding keeps differences too small to see from starting tweens, as
    /// with 0.301 and 0.304. The bar does not run backwards here.
    /// </summary>
    void Advance(int level, float target)
    {
        if (shownLevel < level)
            FillTo(1).OnComplete(NextLevel);
        else if (MathF.Round(target, 2) > MathF.Round(fill, 2))
            FillTo(target);
    }

    // A whole bar takes a second.
    Tween FillTo(float target) => Tween.Value(SceneObject, fill, target, target - fill, SetProgressFill);

    void NextLevel()
    {
        // The bar is emptied before the next frame, where Advance fills it again for the following
        // level or up to the target.
        SetProgressFill(0);
        ShowLevel(shownLevel + 1);
    }

    void ShowLevel(int level)
    {
        shownLevel = level;
        uiTextBlockLevel?.Text = MenuMode_Helpers.WithValue("TX_TOPSTRIP_PlayerLevel", level);
    }
}
