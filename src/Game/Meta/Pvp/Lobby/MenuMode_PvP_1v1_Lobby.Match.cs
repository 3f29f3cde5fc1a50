/*
 * Takes the player from the chests into a match, and moves the lobby on when the match's time is
 * over. GoToMatch either starts a Download, which ends by bringing back the main button, or
 * registers the session and runs EnterIntro, which starts its preview and shows the intro.
 * LeaveEndedMatch notices the end of the schedule and runs AwaitNextMatch, which waits for a
 * successor and hands it to ChangeMatch. Whatever takes more than a frame is a coroutine, started
 * through errands.
 */
using System.Collections;
using static MenuMode_PvP_1v1_Lobby.InterfaceMode;

// The match on offer: its place, its download, and what follows when its time is over.
public sealed partial class MenuMode_PvP_1v1_Lobby
{
    /// <summary>
    /// The match of the duel's own session comes first; the active session is asked only if that
    /// yields none.
    /// </summary>
    static PVPMatchDefinition? MatchOfSession =>
        Duels.SessionMatch()?.PVPMatchDefinition ?? Sessions.ActiveSession?.PVPMatchDefinition;

    static bool NeedsDownload =>
        Duels.SelectedMatch1v1() is { } match && GameSession.ToPlay(match).ContentUpdateRequired();

    static void TellOfNoMatch() =>
        ModalDialog_GenericConfirmation.ShowOneButtonPositive(
            "TX_MAINMENU_Panel_PvP_Title",
            "TX_MAINMENU_Panel_NoMatch",
            "TX_DIALOG_Close",
            MenuController.TransitionToPreviousMode
        );

    /// <summary>Waits until the data of a match's region has loaded, or has failed to load.</summary>
    static IEnumerator LoadRegionOf(PVPMatchDefinition match)
    {
        if (MissionManager.Instance.RegionDataLoaded(match.missionRegion))
            yield break;
        var loading = MissionManager.Instance.LoadRegionData(match.missionRegion);
        yield return loading;
        // Acknowledged whatever the outcome, so a failed load ends the wait just as a successful
        // one does.
        loading.AckResponse();
    }

    /// <summary>Leads from the shelf to the match, once its location can be shown.</summary>
    void GoToMatch()
    {
        if (Tutorial.GetActiveTutorialID() == AfterFirstMatch)
        {
            // Consumed before the check below, so that the check no longer finds this tutorial
            // waiting.
            Tutorial.Consume(AfterFirstMatch);
            ResetTutorialOnModeChange();
            Tutorial.CheckStartTutorial();
        }
        RecordPopulatedChestSlots();
        if (ContentUpdateInProgress || Duels.SelectedMatch1v1() is not { } match)
            return;
        var session = GameSession.ToPlay(match);
        if (session.ContentUpdateRequired())
        {
            // Ends the attempt: the session is neither registered nor started, and a new call of
            // GoToMatch is needed after the download.
            Download(session);
            return;
        }
        Controller.RegisterGamePlaySession(session);
        Duels.RegisterGamePlaySession(session);
        errands.Start(EnterIntro(session));
    }

    IEnumerator EnterIntro(GameSession session)
    {
        var preview = session.Preview(merge: true);
        // Asked before the preview starts, while ActiveSession is still the one being left.
        // Without an active session the answer is false, and the usual delay applies.
        var loadsLevel = Sessions.ActiveSession?.WaitForNextSession(preview) == true;
        yield return errands.Blocking(Started(preview), loadsLevel ? 0 : WaitUIManager.UsualDelay);
        // After an error the interface mode has not been touched, so the lobby stays as it was.
        if (preview.Error)
            yield break;
        // Awaited before the switch, so that the intro does not appear ahead of its picture.
        yield return LoadLocationBackgroundImage(session.PVPMatchDefinition);
        SetInterfaceMode(Intro);
        ShowForMode();
    }

    static IEnumerator Started(GameSession session)
    {
        Sessions.StartSession(session);
        // Looks once a frame until both conditions are over: the session no longer asks for
        // patience, and it is no longer the one being loaded.
        while (session.keepWaiting || Sessions.LoadingSession == session)
            yield return null;
    }

    void Download(GameSession session)
    {
        // The button serves as the progress bar now. Without its handlers, a press cannot begin
        // the same download again.
        MainButton.RemoveEventHandlers();
        MainButton.ShowText(false);
        elements.buttonActionRight.ShowProgressBar(true);
        GameAssetManager.Instance.UpdateSessionContent(session, elements.buttonActionRight, _ => Ended());

        void Ended()
        {
            // The download can outlast the lobby. If another one is shown or this one is on its
            // way out, its button is left alone.
            if (Shown != this || TransitionOutActive)
                return;
            MainButton.InstallEventHandlers();
            ShowMainButton();
        }
    }

    /// <summary>The match on offer can end while the player looks at his chests, or thinks about his stake.</summary>
    void LeaveEndedMatch()
    {
        // A match without an end time never expires here. The other conditions only put off the
        // departure: nothing is remembered, so a later call leaves once they have cleared.
        if (
            Duels.SelectedMatch1v1()?.ResolvedScheduleEndTime() is not { } end
            || end.IsInTheFuture()
            || ContentUpdateInProgress
            || UIRoot.IsModalActive()
            || WaitUIManager.Instance.GetIsWaiting()
            || inTutorialPVP
        )
            return;
        ChangeAndResetTutorial(ForcedExit);
        errands.Start(errands.Blocking(AwaitNextMatch(end)));
    }

    IEnumerator AwaitNextMatch(ServerTime ended)
    {
        Sessions.StartSession(Controller.CreateUISession("Mission UI"));
        var next = Duels.ScheduledMatch1v1();
        // The schedule can go on naming the old match for a while, recognised by its end time. If
        // that was 12:00, the loop waits while the scheduled match ends at 12:00 and stops at one
        // that ends at 14:00. It also stops when there is none, which leads to the dialog below.
        for (; next?.ResolvedScheduleEndTime() == ended; next = Duels.ScheduledMatch1v1())
            yield return null;
        if (next == null)
        {
            TellOfNoMatch();
            yield break;
        }
        yield return StartCoroutine(ChangeMatch(next));
    }

    IEnumerator ChangeMatch(PVPMatchDefinition next)
    {
        // The selection changes first and the old picture goes before the region loads, so the
        // former match's place is not on view during the wait. The chests are shown only when the
        // loading is over.
        Duels.SelectMatch1v1(next.friendlyID);
        HideBackgroundImage();
        yield return LoadRegionOf(next);
        SetInterfaceMode(Chests);
        ShowForMode();
    }
}
