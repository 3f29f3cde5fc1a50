using System.Globalization;

// The figures and names on the display.
public sealed partial class GameHUDManager
{
    /// <summary>Shows over whoever is under the scope what he is. Has to be called every frame.</summary>
    public void ShowTaggingID(string text, AIBrain brain)
    {
        enemyHUDActive.GetValueOrDefault(brain)?.ShowIDText(text);
        if (brain.IsEnemy())
            ProcessEvent(onAimAtTargetEvent);
    }

    public void SetClipInfoText(int bulletsInClip, int clipSize)
    {
        elements?.uiTextBlock_ClipAmount.Text = MenuMode_Helpers.FormatNumber(bulletsInClip);
        elements?.uiTextBlock_ClipSize.Text = MenuMode_Helpers.FormatNumber(clipSize);
    }

    public void ShowArenaScores(bool show) => elements?.uiGridArenaScore.SetPresent(show);

    /// <summary>Shows the current killing spree.</summary>
    public void UpdateArenaScores()
    {
        var (level, isMaxed) = (0, false);
        currentMissionInstance?.GetKillingSpreeInfo(out level, out _, out isMaxed);
        elements?.uiTextBlockKillStreakValue.Text = level.ToString(CultureInfo.InvariantCulture);
        elements?.uiTextBlockKillStreakMax.SetPresent(isMaxed);
    }

    /// <param name="text">Empty if the spree is over.</param>
    public void ShowKillingSpree(string? text)
    {
        if (!string.IsNullOrEmpty(text))
            elements?.uiTextBlockKillingSpree.Text = text;
        elements?.timelineKillingSpree.PlayRange(string.IsNullOrEmpty(text) ? "SpreeStop" : "SpreePlay");
    }

    public void ShowRespawnTimerProgress(string text, float progress, Colour colourBG, Colour colourFG)
    {
        if (elements == null)
            return;
        elements.uiTextBlockScorecardRespawnTimer.Text = text;
        elements.uiImageScorecardRespawnTimerProgress.FillAmount = progress;
        elements.uiImageScorecardRespawnTimerProgress.VertexColour = colourFG;
        elements.uiImageScorecardRespawnTimerIcon.VertexColour = colourBG;
    }

    /// <summary>Darkens the whole picture; 1 is black.</summary>
    public void ShowGlobalFader(float alpha)
    {
        elements?.globalFader.Colour = Colour.Black with { A = alpha };
        elements?.globalFader.SetShown(alpha != 0);
    }

    /// <summary>How many seconds of thermal sight are left.</summary>
    public float GetThermalTime() => elements?.buttonThermal.GetTimer() ?? 0;

    public HUD_ZoomSlider? HUDZoomSlider() => elements?.hudZoomSlider;

    public void ShowHUDZoomSlider(bool show) => HUDZoomSlider()?.SceneObject.Active = show;
}
