/*
 * Replaces the HUD with a panel and brings it back, or leaves the mission. ClearView hides the
 * HUD, the chatter and the other panels before the pause, the lost mission or the scorecard is
 * shown. Restart and quit both end in Leave, which sets the next session and completes the current
 * one. Arenas and duels get there through AskToGiveUp, which states the price first. Code that
 * runs after a wait or a dialog compares SessionMission with the mission it began with, because
 * the player may have left by then.
 */
using System.Collections;
using System.Globalization;
using static MenuController;

// Interruptions of play: the pause and its buttons, a lost mission, an arena's scorecard, and the wait for the server.
public sealed partial class MenuMode_InGame
{
    /// <summary>
    /// Seconds before the panel appears, if a delay is asked for. SnipedSeconds then passes before
    /// the mission is completed, so that takes five seconds with the delay and three without.
    /// </summary>
    const float SnipedDelay = 2;
    const float SnipedSeconds = 3;

    bool waitsForServer; // a mission can end before the screen has begun, so only the screen's end resets this

    public void ShowPauseHUD(bool doPause)
    {
        // False means back to play: ShowHUD also hides the pause panel and the top strip.
        if (!doPause)
        {
            ShowHUD();
            return;
        }
        ClearView();
        MenuOverlay_TopStrip.Enable();
        elements.pauseUI.Show();
    }

    /// <summary>
    /// Doesn't bring back the HUD, unlike ShowHUD.
    /// </summary>
    public void HidePauseScreen()
    {
        elements.pauseUI.Hide();
        MenuOverlay_TopStrip.Disable();
    }

    /// <summary>Tells the player why he has lost the mission.</summary>
    /// <param name="delay">Whether to let the player see what happened first.</param>
    public void ShowSniped(string textKey, bool delay, bool canEndMission)
    {
        elements.uiElementSnipedText.Text = TextManager.Msg(textKey);
        elements.uiElementSnipedTitle.SetPresent(MissionManager.SessionMission?.IsPVP != true); // a duel may go on
        // If the panel is already up, only its texts change. The sounds and the countdown to the
        // mission's end don't start again.
        if (elements.uiElementSniped.IsShown())
            return;
        StopAllPowerups();
        StartCoroutine(ShowSnipedAfterDelay(delay, canEndMission));
        EndMissionSounds("Hud/MissionFail");
        if (MissionManager.SessionMission?.IsPVP != true)
            Audio.Post("Music/Mission_Fail");
    }

    public void HideSniped() => elements.uiElementSniped.SetShown(false);

    public void ShowScorecard(bool finalScores)
    {
        StopAllPowerups();
        Replace(elements.uiElementScorecard);
        elements.uiElementScorecardRespawn.SetPresent(!finalScores);
        elements.uiTextBlockScorecardTitle.Text = TextManager.Msg(
            finalScores ? "TX_INGAME_Complete_Title_Arena" : "TX_INGAME_Scorecard_WaitingToRespawn"
        );
        CreateMissionScorecardPanelEntries(MissionManager.LastStartedMission);
        // Only the final scores end the mission's sounds, since play goes on after a respawn.
        if (finalScores)
            EndMissionSounds("Hud/ArenaWin");
    }

    /// <summary>
    /// Undoes what ClearView did to the HUD and the chatter when the scorecard was shown.
    /// </summary>
    public void HideScorecard()
    {
        SetHUDVisibility(true);
        SetChatterVisibility(true);
        elements.uiElementScorecard.SetShown(false);
    }

    /// <summary>The button stays hidden if the catalogue doesn't have the item.</summary>
    public XUIPurchaseButton SetupRespawnNowButton(string buttonMessage, string purchaseID, Action<UIControl>? onClick)
    {
        var button = elements.xuiButtonRespawnNow;
        var item = MetaPurchaseManager.Instance.GetPurchaseItem(purchaseID);
        button.SetClickHandler(onClick);
        button.InstallEventHandlers();
        // The item is tested first, so PopulateForCommodity is called only with a real one. The
        // button is also hidden if that call returns false.
        button.GetUI().SetShown(item != null && button.PopulateForCommodity(item.Commodity(), buttonMessage));
        return button;
    }

    public void SetupRespawnKillStreak(int killStreak, float multiplier)
    {
        elements.uiTextBlockScorecardKillStreakValue.Text = killStreak.ToString(CultureInfo.InvariantCulture);
        // A multiplier of 1 gets the early tip, and 1.5 the other one. Either is dropped below if
        // the streak is 0.
        var tip = TextManager
            .Msg(multiplier > 1 ? "TX_INGAME_KillStreak_Tip" : "TX_INGAME_KillStreak_Tip_Early")
            .Replace("<VALUE>", LanguageManager.FormatFPNumberForGameCulture(multiplier));
        elements.uiTextBlockScorecardKillStreakTip.Text = killStreak > 0 ? tip : ""; // without one nothing goes on
    }

    /// <summary>Blocks the buttons until the screen ends, or until an offer needs them.</summary>
    /// <param name="delay">Seconds before the spinner shows.</param>
    public void ShowServerWaitDialog(float delay)
    {
        // The flag pairs the calls: repeated requests open one dialog, and HideServerWaitDialog
        // doesn't dismiss a dialog that this screen didn't ask for.
        if (waitsForServer)
            return;
        waitsForServer = true;
        UIHelper.ShowServerWaitDialog(delay);
    }

    public void HideServerWaitDialog()
    {
        if (!waitsForServer)
            return;
        waitsForServer = false;
        UIHelper.DismissServerWaitDialog();
    }

    static void Resume() => PauseManager.Instance.PauseGame(false, true);

    static void EndMissionSounds(string sting)
    {
        Audio.Stop(MissionMix.Music);
        MissionMix.AtNormalSpeed();
        Audio.AddPreset("MissionFail");
        Audio.Post(sting);
    }

    IEnumerator ShowSnipedAfterDelay(bool delay, bool canEndMission)
    {
        // Remembered so that, after each wait, a mission that has been left or replaced gets
        // neither the panel nor the ending.
        var mission = MissionManager.SessionMission;
        if (delay)
            yield return Wait.Seconds(SnipedDelay);
        if (MissionManager.SessionMission != mission)
            yield break; // the player has left the mission in the meantime
        Replace(elements.uiElementSniped);
        elements.uiBorderSnipedBlood.SetShown(SettingsManager.Instance.ShowBlood);
        elements.uiBorderSnipedNoBlood.SetShown(!SettingsManager.Instance.ShowBlood);
        elements.uiTimelineSnipedText.PlayRange("Play");
        // Without permission to end the mission, the panel stays until other code hides it.
        if (!canEndMission)
            yield break;
        yield return Wait.Seconds(SnipedSeconds);
        // Completion may have begun for another reason during the wait, and mustn't be started
        // twice.
        if (MissionManager.SessionMission == mission && !MissionManager.Instance.missionCompleteStarted)
            GameSessionController.Instance.OnMissionComplete(false, MenuModes.noMode);
    }

    /// <summary>Shows a panel instead of everything else, while the game continues.</summary>
    void Replace(UIElement panel)
    {
        // Must come before the panel is shown, because it hides the panels, including this one.
        ClearView();
        panel.SetShown(true);
        MenuOverlay_TopStrip.Disable();
        // A paused game is set going again, so that it runs on behind the panel.
        if (PauseManager.Instance.GamePaused())
            PauseManager.Instance.PauseGame(false, false);
    }

    /// <summary>
    /// Also makes hudVisible false, which is how OnAndroidBackButtonI can tell that the HUD has
    /// been put away.
    /// </summary>
    void ClearView()
    {
        SetHUDVisibility(false);
        SetChatterVisibility(false);
        HidePanels();
        elements.uiBlood.SceneObject.Active = false;
    }

    void HidePanels()
    {
        elements.pauseUI.Hide();
        elements.uiElementSniped.SetShown(false);
        elements.uiElementScorecard.SetShown(false);
    }

    void OnClickResume(UIControl? control)
    {
        AIBrainManager.Instance.SuspendGlobalBrainUpdate(false);
        Resume();
    }

    void OnClickRestart(UIControl? control)
    {
        // The session is created first, so that the energy check and Leave deal with the same one.
        // Leave runs only if the dialog calls back.
        var again = GameSession.ToPlay(MissionManager.SessionMission!);
        ModalDialog_MissingEnergy.CheckForEnoughEnergy(again, _ => Leave(again, MenuModes.inGame));
    }

    /// <summary>
    /// The control isn't used, so AskToGiveUp can pass null.
    /// </summary>
    void OnClickQuit(UIControl? control) =>
        Leave(
            MenuController.Instance!.CreateUISession(MissionManager.SessionMission!.MissionLocation),
            MenuModes.mainMenu
        );

    /// <summary>A match is normally ended by its results, but an abandoned one has none.</summary>
    static void ForgetMatch()
    {
        ArenaManager.Instance.SetCurrentMatch(null);
        PVPManager.Instance.EndPVPSession();
        PVPManager.Instance.RegisterGamePlaySession(null);
    }

    /// <summary>Asks again if the price has changed meanwhile, such as when an opponent who had gone is back.</summary>
    void AskToGiveUp(MissionInstance match)
    {
        // Stays null in an arena, so Wins is false there.
        var duel = match.IsPVP ? PVPManager.Instance.SessionMatch() : null;
        // The price that the player is shown. Leave compares it with the price at the moment of
        // the answer, and a different text opens a new dialog instead of quitting.
        var price = PriceOfGivingUp(match);
        ModalDialog_InGameOptions.ShowInMatch(
            new(Leave, price, Wins: duel?.OpponentHasGone == true, IsOpen: () => CanBeGivenUp(match))
        );

        void Leave()
        {
            // The dialog can outlast its match. An answer then does nothing if the session is
            // another one or its completion has started.
            if (MissionManager.SessionMission != match || MissionManager.Instance.missionCompleteStarted)
                return;
            if (PriceOfGivingUp(match) == price)
                OnClickQuit(null);
            else
                AskToGiveUp(match);
        }
    }

    /// <summary>Until it is decided.</summary>
    static bool CanBeGivenUp(MissionInstance match) =>
        !MissionManager.Instance.missionCompleteStarted
        && !(match.IsPVP && PVPManager.Instance.SessionMatch()?.MatchComplete == true);

    /// <summary>
    /// A duel without a session match has an empty price.
    /// </summary>
    static string PriceOfGivingUp(MissionInstance match) =>
        match.IsPVP ? PVPManager.Instance.SessionMatch()?.PriceOfGivingUp() ?? "" : ArenaManager.PriceOfGivingUp();

    /// <summary>
    /// The order matters at the end: the mission is marked as quit and the next session is set
    /// before OnMissionComplete runs. The buttons lose their handlers early, so a second tap can't
    /// start leaving again.
    /// </summary>
    void Leave(GameSession next, MenuModes screen)
    {
        AIBrainManager.Instance.SuspendGlobalBrainUpdate(true);
        elements.pauseUI.RemoveButtonHandlers();
        PauseManager.Instance.PauseGame(false, false);
        MissionMix.Stop();
        StopAllPowerups();
        MissionManager.SessionMission?.quit = true;
        GameSessionController.Instance.SetNextSession(next);
        GameSessionController.Instance.OnMissionComplete(false, screen);
        LevelController.SetMode(LevelController.Mode.ui);
    }

    void OnAndroidBackButtonI()
    {
        if (MissionManager.SessionMission is not { } mission)
            return;
        if (mission.IsPVP || mission.IsArena)
        {
            if (CanBeGivenUp(mission)) // but not paused
                AskToGiveUp(mission);
            // Returns even if the match can no longer be given up, so that arenas and duels never
            // reach the pause below.
            return;
        }
        // The cases are tried in order: pause if the HUD is in use, resume if paused, skip a film,
        // and otherwise offer to quit. A pause clears hudVisible through ClearView, so the next
        // press gets to the second case.
        if (elements.xuiButtonPause.GetVisibility() == UIElement.VisibilityType.Visible && hudVisible)
            PauseManager.Instance.PauseGame(true, true);
        else if (PauseManager.Instance.GamePaused())
            Resume();
        else if (CutsceneManager.Playing is { } film)
            film.Skip();
        else if (
            !PauseManager.Instance.hudIsHidden // the film that was skipped hasn't ended yet
            && !PlayerController.IsProjectileCameraActive()
            && !MissionManager.Instance.missionCompleteStarted
        )
            MenuOverlay_TopStrip.ShowExitDialog("TX_DIALOG_Quit_Prompt_Mission");
    }
}
