// The picture darkens as the player is wounded. The hit timeline's time is his health: at 1 he is unhurt.
public sealed partial class GameHUDManager
{
    const float JumpOfANewLow = 0.5f; // how much darker than his health it gets at first

    float prevHealth = 1; // the lowest in this mission
    float shownHealth = 1;
    bool fadeDownHealth;
    bool showsUnhurt;

    /// <param name="percent">The player's health as a share of the maximum.</param>
    public void ShowHealth(float percent)
    {
        if (elements == null || PauseManager.Instance.GamePaused())
            return;
        if (percent < 1 && percent < prevHealth)
        {
            (prevHealth, shownHealth) = (percent, percent - JumpOfANewLow);
            fadeDownHealth = true;
        }
        else if (percent < 1 && fadeDownHealth)
        {
            shownHealth += (percent - shownHealth) * UnslowedDelta;
        }
        ShowWounds(elements, float.Clamp(percent < 1 && fadeDownHealth ? shownHealth : percent, 0, 1));
    }

    /// <summary>Flashes the picture, whatever the player's health.</summary>
    public void ShowHit()
    {
        showsUnhurt = false;
        elements?.timelineHit.PlayRange("Show");
        SetHealthTimeMod(1);
    }

    /// <summary>Records the player's health at the end of the mission, and heals him for the final scenes.</summary>
    public void HideBloodOnMissionEnd()
    {
        if (PlayerController.GetActivePlayer()?.Get<AIBrain>() is not { } brain)
            return;
        MissionManager.LastStartedMission.plyHealthEnd = brain.CurrentHealth();
        brain.SetHealth(brain.MaxHealth());
        ShowHealth(1);
    }

    void ResetHealth()
    {
        prevHealth = shownHealth = 1;
        fadeDownHealth = showsUnhurt = false;
        ShowHealth(1);
    }

    void ShowWounds(UIElementCollection_InGame hud, float health)
    {
        var isHurt = health < 1;
        if (!isHurt && showsUnhurt)
            return;
        showsUnhurt = !isHurt;
        if (isHurt)
            hud.timelineHit.Time = health;
        else
            hud.timelineHit.PlayRange("Default");
        var bleeds = SettingsManager.Instance.ShowBlood;
        hud.uiBlood.SceneObject.Active = true; // a pause hides it
        hud.uiBlood.SetShown(isHurt && bleeds);
        hud.uiBlood2.SetShown(isHurt && bleeds);
        hud.uiNoBlood1.SetShown(isHurt && !bleeds);
        hud.uiNoBlood2.SetShown(isHurt && !bleeds);
        SetHealthTimeMod(0);
    }

    void SetHealthTimeMod(float scale) => elements?.timelineHit.Get<TimeModifier>()?.TimeScale = scale;
}
