// Two bars close in on the picture while the player doesn't control the camera. The controls are hidden meanwhile.
public sealed partial class MenuMode_InGame
{
    /// <summary>
    /// The blend advances by elapsed time over this value, so a full fade takes a quarter of a
    /// second.
    /// </summary>
    const float LetterboxBlendDuration = 0.25f;
    const float LetterboxShare = 0.1f; // the height of each bar, as a share of the picture's

    float letterboxBlend; // 1 when the bars are in place
    bool firstUpdate = true;

    public bool IsLetterboxVisible() => elements.uiGridLetterbox.IsShown();

    (bool Required, bool Immediate) GetLetterboxStatus()
    {
        // The first match wins, so a pause takes the bars away even while the bullet camera is
        // showing.
        if (PauseManager.Instance.GamePaused())
            return (false, false);
        if (GameHUDManager.IsBulletCameraShowing)
            return (true, true);
        if (MenuOverlay_Tutorial.InGamePointerShowing() || MenuOverlay_Tutorial.GetLetterboxBordersForceOff())
            return (false, false);
        // Not required but immediate: the bars drop out in a single update, leaving the scorecard
        // or the sniped message unframed.
        if (
            MissionManager.SessionMission is { quit: true }
            || elements.uiElementScorecard.IsShown()
            || elements.uiElementSniped.IsShown()
        )
            return (false, true);
        // A cutscene that allows player control stops counting as watched once the player aims,
        // that is, when aimWeight rises above 0.
        var isWatching =
            CutsceneManager.Instance is { cutscenePlaying: true } cutscene
            && !(cutscene.allowPlayerControl && CameraManager.Instance?.aimWeight > 0);
        return isWatching ? (true, true) : (!hudVisible, false);
    }

    void UpdateLetterbox()
    {
        var (required, immediate) = GetLetterboxStatus();
        // A step of 1 crosses the whole range at once. Otherwise an unscaled delta of 0.05 s gives
        // 0.05 / 0.25 = 0.2, or five updates for the full blend.
        var step = immediate || (required && firstUpdate) ? 1 : Time.UnscaledDelta / LetterboxBlendDuration;
        letterboxBlend = float.Clamp(letterboxBlend + (required ? step : -step), 0, 1);
        elements.uiGridLetterbox.SetShown(letterboxBlend > 0);
        if (letterboxBlend == 0)
            return;
        var barHeight = LetterboxShare * UIManager.AspectCorrecUIReferenceSize.Height / UIManager.DefinitionScalar;
        // Squaring makes the bars start slowly: at a blend of 0.5 they are still 0.75 of their
        // height away, and at 1 the offset is 0.
        var away = new Vector2(0, barHeight * (1 - letterboxBlend * letterboxBlend));
        elements.uiBorderLetterboxTop.Offset = -away;
        elements.uiBorderLetterboxBottom.Offset = away;
    }
}
