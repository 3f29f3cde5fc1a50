/*
 * Fills and shows the panel of a paused mission. Setup gives the buttons their actions: three come
 * from the caller, and the options button opens its own dialog. Show reads the last started
 * mission, fills the objective rows and the restart price, and only then reveals the panel and
 * plays its timeline. Neither Show nor Hide touches the buttons' event handlers, so the owner has
 * to call AddButtonHandlers and RemoveButtonHandlers itself.
 */
using Ulvar;

/// <summary>The panel of a paused mission: its objectives, the cost of a restart, and the buttons.</summary>
public sealed class XUIInGamePause : ScriptComponent
{
    public XUIPanelMissionObjective[] objectivesList = [];
    public UIElement uiElementRestartEnergy = null!;
    public UIImage uiImageRestartEnergy = null!;
    public UITextBlock uiTextBlockRestartEnergy = null!;
    public XUIButtonHelper xuiButtonRestart = null!;
    public XUIButtonHelper xuiButtonQuit = null!;
    public XUIButtonHelper xuiButtonResume = null!;
    public XUIButtonHelper xuiButtonOptions = null!;
    public TimelineController timelinePause = null!;

    /// <summary>
    /// Built anew on each access from the current fields. A button missing from this list would
    /// have its handlers neither installed nor removed.
    /// </summary>
    XUIButtonHelper[] Buttons => [xuiButtonRestart, xuiButtonQuit, xuiButtonResume, xuiButtonOptions];

    public void Setup(Action<UIControl> onClickRestart, Action<UIControl> onClickQuit, Action<UIControl> onClickResume)
    {
        xuiButtonRestart.SetEventHandler(onClickRestart);
        xuiButtonQuit.SetEventHandler(onClickQuit);
        xuiButtonResume.SetEventHandler(onClickResume);
        xuiButtonOptions.SetEventHandler(_ => ModalDialog_InGameOptions.Show());
    }

    public void AddButtonHandlers() => Array.ForEach(Buttons, button => button.InstallEventHandlers());

    public void RemoveButtonHandlers() => Array.ForEach(Buttons, button => button.RemoveEventHandlers());

    public void Show()
    {
        var mission = MissionManager.LastStartedMission;
        ShowObjectives(mission);
        ShowRestartCost(RewardDisplay.EnergyIn(mission.MissionCosts));
        Get<UIElement>()!.SetShown(true);
        timelinePause.PlayRange("Play", forceUpdate: true);
        MenuOverlay_TopStrip.Show();
    }

    public void Hide()
    {
        Get<UIElement>()!.SetShown(false);
        timelinePause.PlayRange("Default");
    }

    public static void ShowToggleOptionSprite(XUIButtonHelper button, bool state) =>
        button.SetImageAtlasSprite(XUIOptionPanelToggle.SpriteFor(state));

    /// <summary>Shows their state before this attempt, without current progress.</summary>
    void ShowObjectives(MissionInstance running)
    {
        // Built from the three hashes alone, so nothing counted by the running instance reaches
        // the rows. The tally token resolves to an empty string, which leaves the count out of the
        // text.
        var mission = new MissionInstance(
            running.regionHash,
            running.missionHash,
            running.stageHash,
            new() { [MissionInstance.objectiveTallyToken] = () => "" }
        );
        foreach (var (i, row) in objectivesList.Index())
        {
            // The row's position is the objective's index. A null or empty text fails the pattern
            // and gives the "coming soon" message.
            var text = mission.ResolvedObjectiveText(i) is { Length: > 0 } resolved
                ? resolved
                : TextManager.Msg("TX_MISSION_Objective_ComingSoon");
            var wasAchieved = mission.GetObjectiveState(i);
            row.Populate(UIPalette.Expand(text), mission.GetObjectiveRewards(i), wasAchieved, useTeleTyper: false);
            if (wasAchieved)
                row.ShowPaid();
        }
    }

    void ShowRestartCost((string Commodity, int Amount)? cost)
    {
        // A null cost hides the block and returns before the icon and number are set, so they keep
        // their former values.
        uiElementRestartEnergy.SetPresent(cost != null);
        if (cost is not var (commodity, amount))
            return;
        RewardDisplay.ShowIcon(uiImageRestartEnergy, commodity);
        uiTextBlockRestartEnergy.Text = MenuMode_Helpers.FormatNumber(amount);
    }
}
