/*
 * Takes the player from choosing a stake to entering the duel. StartSearch checks the energy and
 * Search changes to Searching, in which CreateJoinLobby asks for a lobby. FollowSearch then polls
 * the session: LobbyIsOpen starts StartMatch once the duel can begin, StartMatch changes to
 * Matched, and UpdateCountdown goes into the game at the start time. The coroutines wait while the
 * player can act, so several of them look at interfaceMode again before they go on. The flags
 * matchStarted and lobbyClosed connect them with the polling, and StartSearch must reset both.
 */
using System.Collections;
using Ulvar;
using static MenuMode_PvP_1v1_Lobby.InterfaceMode;
using MenuModes = MenuController.MenuModes;

// The stake, the search for an opponent, and the way into the match.
public sealed partial class MenuMode_PvP_1v1_Lobby
{
    const int FullLobby = 2;

    /// <summary>
    /// How long a closed lobby may stay without a match starting before FollowSearch reports an
    /// error.
    /// </summary>
    static readonly TimeSpan PatienceWithClosedLobby = TimeSpan.FromSeconds(30);
    static readonly TimeSpan longestPromise = TimeSpan.FromHours(1); // an operator may want no bot at all
    static readonly TimeSpan Countdown = TimeSpan.FromSeconds(3);

    /// <summary>
    /// The chosen stake, shared by the pips, the bonus panel, the energy check and the lobby
    /// request. Search can lower it to what the player can pay.
    /// </summary>
    static int costStamina = PVPManager.costStaminaMin;

    /// <summary>
    /// The latest request, kept after it has finished. Leave looks at it to learn whether a join is
    /// still under way.
    /// </summary>
    RequestHandle? joining;
    DateTime searchStartTime;
    /// <summary>
    /// The seconds now on screen, so the text is written only when they change. Null means that no
    /// time is shown.
    /// </summary>
    int? secondsToBotShown;
    DateTime lobbyClosedTime;
    bool lobbyClosed; // full, or about to start, as were all since that time
    /// <summary>
    /// Set at once for a guest, but for the lobby's owner only when FinalizeLobby has succeeded.
    /// From then on LobbyIsOpen and CanGiveUp are false and the timeout no longer applies.
    /// </summary>
    bool matchStarted;
    bool countdownTimerStarted;

    static DateTime Now => ProfileManager.Instance.GetServerTime();

    int SecondsSearched => (int)(Now - searchStartTime).TotalSeconds;

    static void TellOfFailure(Action? then) =>
        ModalDialog_GenericConfirmation.ShowOneButtonPositive(
            "TX_PVP_Lobby_InvalidMatch_Title",
            "TX_PVP_Lobby_InvalidMatch_Prompt",
            "TX_PVP_Lobby_InvalidMatch_ButtonText",
            then
        );

    static void ShowPip(XUIButtonHelper button, bool isLit, bool canChoose)
    {
        Helper.FindInChildren<UIBorder>(button.SceneObject, "Border")?.VertexColour = UIPalette.cStG * (isLit ? 2 : 1);
        button.SetImageAtlasSprite(isLit ? $"MET_{Commodities.DuelEnergy}" : "MET_Stamina_Empty");
        if (canChoose)
            button.InstallEventHandlers();
        else
            button.RemoveEventHandlers();
        button.GetUI().SetShown(true);
    }

    void ChooseCost(int cost)
    {
        costStamina = cost;
        ShowCost(canChoose: true);
        // What can be won and lost depends on the stake, so the panel and the remembered bonuses
        // are worked out again.
        ShowBonus(interfaceMode == Intro);
    }

    void ShowCost(bool canChoose)
    {
        var choices = Tutorial.HasKey("hidePVPEnergy") ? 1 : CostButtons.Length;
        foreach (var (index, button) in CostButtons.Index())
        {
            // Pips light up cumulatively: with a minimum of 1 and a stake of 2, the first two are
            // lit and the third is not. The tutorial key leaves only the first pip.
            if (index < choices)
                ShowPip(button, costStamina >= PVPManager.costStaminaMin + index, canChoose);
            else
                button.GetUI().SetPresent(false);
        }
    }

    void StartSearch()
    {
        // Left over from an earlier search, these would make FollowSearch treat the new lobby as
        // started or closed.
        matchStarted = lobbyClosed = false;
        if (Tutorial.HasKey("autoCompletePVP"))
        {
            Tutorial.Consume(Tutorial.GetActiveTutorialID());
            ResetTutorialOnModeChange();
            Tutorial.CheckStartTutorial();
        }
        ModalDialog_MissingEnergy.CheckForEnoughEnergy(
            FormattableString.Invariant($"{Commodities.DuelEnergy}:{costStamina}"),
            Search
        );
    }

    /// <param name="stake">What the player can pay, if that is less than he chose.</param>
    void Search(int stake)
    {
        // The energy check answers through a callback, so the player may have left Intro by then.
        // In that case, or if he can't pay the minimum, nothing changes.
        if (stake < PVPManager.costStaminaMin || interfaceMode != Intro)
            return;
        // Set before the change of state, because entering Searching sends the lobby request with
        // this stake.
        costStamina = stake;
        MenuOverlay_RightStrip.Hide();
        ChangeTo(Searching);
    }

    IEnumerator CreateJoinLobby(bool closedBotMatch)
    {
        searchStartTime = Now;
        elements.uiTextBlockBotTime.Text = "";
        secondsToBotShown = null;
        var profile = ProfileManager.Instance;
        joining = Duels.CreateJoinLobby(
            Sessions.ActiveSession!.PVPMatchDefinition!,
            profile.GetName(),
            profile.InviteID() ?? "",
            profile.GetProfile().CartelUID?.ToString() ?? "",
            PerkManager.Instance.GetGearSkinPartsList(
                profile.GetCards(),
                MissionManager.pvpMissionType,
                includeFP: false
            ),
            WeaponManager.GetCraftingEditor().weaponTypeToBaseID.GetValueOrDefault(MissionManager.rifleMissionType, ""),
            BuffManager.Instance.GetPVPSessionBuffs(),
            create: closedBotMatch,
            costStamina
        );
        yield return joining;
        // Success needs nothing more here, as FollowSearch picks up the match from the session. An
        // error that comes after the player stopped searching is left to Cancel.
        if (!joining.ResponseError || interfaceMode != Searching)
            yield break;
        GiveUpSearch();
        // An error dialog that is already open is enough; a second one isn't put on top of it.
        if (!ErrorManager.Instance.ErrorDialogOpen())
            TellOfFailure(then: null);
    }

    /// <summary>For when the player who opened the lobby has left it before the match.</summary>
    void SearchAgain()
    {
        Duels.EndPVPSession();
        // The new request also sets searchStartTime again, so the seconds searched count from this
        // attempt.
        errands.Start(CreateJoinLobby(Duels.TutorialBotMatch()));
    }

    void GiveUpSearch()
    {
        MenuOverlay_RightStrip.Show();
        ChangeTo(Intro);
    }

    void FollowSearch()
    {
        if (!matchStarted && Duels.SessionMatch() is { IsGone: true })
            SearchAgain();
        // Asked before the state is checked, because it can start the match and that errand may
        // move the state on.
        var isOpen = LobbyIsOpen();
        if (interfaceMode != Searching)
            return;
        // The time is taken only when the lobby goes from open to closed, so the patience runs
        // from that moment. A lobby that opens again starts afresh, and having no match yet
        // doesn't count as closed.
        if (isOpen)
            lobbyClosed = false;
        else if (!lobbyClosed && Duels.SessionMatch() != null)
            (lobbyClosed, lobbyClosedTime) = (true, Now);
        MainButton.EnableButton(isOpen || CanGiveUp);
        TurnSearchSign();
        ShowTimeToBot();
        if (matchStarted || !lobbyClosed || Now - lobbyClosedTime <= PatienceWithClosedLobby)
            return;
        // Leaving Searching first keeps later calls from reaching this point and opening the
        // dialog again. CancelSearch runs when the player answers it.
        ChangeAndResetTutorial(Error);
        AnalyticsDataManager.Instance.LogPVPMatchMaking("1v1", "timeout", 0);
        TellOfFailure(CancelSearch);
    }

    /// <summary>Whether the player can leave though nobody can join: the match that should have begun hasn't.</summary>
    bool CanGiveUp =>
        !matchStarted
        && Duels.SessionMatch() is not { MatchClosed: true }
        && Now - (lobbyClosed ? lobbyClosedTime : searchStartTime) > DuelTimes.UntilStart;

    /// <summary>Also starts the match, once there is somebody to play it with.</summary>
    /// <returns>Whether somebody can still join.</returns>
    bool LobbyIsOpen()
    {
        if (Duels.SessionMatch() is not { } match || matchStarted || match.MatchClosed)
            return false;
        // The owner decides for himself: no free slot, a tutorial duel against a bot, or the debug
        // start. A guest waits for the owner's lobby to report the start.
        var starts = match.LobbyOwner
            ? match.EmptySlots == 0 || Duels.TutorialBotMatch() || match.DebugStartMatch()
            : match.LobbyMatchStarted;
        if (starts)
        {
            // The owner's flag stays false here, as his lobby may still fail to close; StartMatch
            // sets it later.
            matchStarted = !match.LobbyOwner;
            errands.Start(StartMatch(match));
            return false;
        }
        return match.pvpSearch.Profiles.Count != FullLobby;
    }

    /// <summary>The sign fills and empties while it turns.</summary>
    void TurnSearchSign()
    {
        const float turnSeconds = 4;
        // At time 5.5 fill is 1.5, so the sign is emptying with 0.5 left, and its angle is 1.5 / 4
        // * 360 = 135 degrees.
        var (sign, fill) = (elements.uiImageSearch, Time.Now % 2);
        sign.FillType = fill > 1 ? UIElement.FillDirectionType.RadialReverse : UIElement.FillDirectionType.Radial;
        sign.FillAmount = fill > 1 ? 2 - fill : fill;
        sign.Angle = Time.Now % turnSeconds / turnSeconds * 360;
    }

    /// <summary>Friends who search at the same time see how long they have to find each other.</summary>
    void ShowTimeToBot()
    {
        var left = Duels.SessionMatch()?.pvpSearch.BotTime?.SpanToServer;
        // Rounded up, so 65.2 seconds left show as 1:06, and a time already past shows as 0:00. No
        // bot time, or an hour and more, gives null and an empty text.
        int? seconds = left < longestPromise ? (int)Math.Max(0, Math.Ceiling(left.Value.TotalSeconds)) : null;
        if (seconds == secondsToBotShown)
            return;
        secondsToBotShown = seconds;
        elements.uiTextBlockBotTime.Text =
            seconds == null ? "" : MenuMode_Helpers.WithValue($"{Texts}BotTime", $"{seconds / 60}:{seconds % 60:d2}");
    }

    IEnumerator StartMatch(PVPMatch match)
    {
        // Worked out before the lobby is closed, since it depends on the slots that are still
        // empty now.
        var kind =
            Duels.TutorialBotMatch() ? "tut"
            : match.LobbyOwner && match.EmptySlots > 0 ? "bot"
            : "1v1";
        if (match.LobbyOwner)
        {
            var closing = Duels.FinalizeLobby();
            yield return closing;
            // The wait for a match that never starts ends by itself.
            if (closing.ResponseError || interfaceMode != Searching)
                yield break;
            matchStarted = true;
        }
        AnalyticsDataManager.Instance.LogPVPMatchMaking(kind, "success", SecondsSearched);
        var play = Duels.GamePlayGameSession()!;
        yield return Started(play.Preview());
        Sessions.SetNextSession(play);
        ChangeTo(Matched);
    }

    void CancelSearch()
    {
        // Cancelling stops FollowSearch, and an owner's StartMatch that is still waiting for the
        // lobby to close gives up when it sees the state.
        ChangeAndResetTutorial(Cancelling);
        errands.Start(Cancel());
    }

    IEnumerator Cancel()
    {
        // Read before the wait, so the log has the time until the player cancelled, without the
        // time it took to leave.
        var seconds = SecondsSearched;
        yield return errands.Blocking(Leave());
        // No match means there was no lobby to leave, for instance after a failed request, so the
        // player returns to the stake. Otherwise the session is ended and the menu goes back to
        // its previous mode.
        if (Duels.SessionMatch() == null)
        {
            GiveUpSearch();
            yield break;
        }
        AnalyticsDataManager.Instance.LogPVPMatchMaking("1v1", "cancel", seconds);
        Duels.EndPVPSession();
        MenuOverlay_RightStrip.Show();
        MenuController.TransitionToPreviousMode();
    }

    /// <summary>Waits for a lobby that is being joined first, or the player would stay in it.</summary>
    IEnumerator Leave()
    {
        while (joining is { keepWaiting: true })
            yield return null;
        if (Duels.SessionMatch() is { } match)
            yield return match.LeaveMatch();
    }

    /// <param name="range">The part of the panel's timeline to play; null to hide the panel.</param>
    void ShowVS(string? range)
    {
        countdownTimerStarted = false;
        elements.uiElementVS.SceneObject.Active = range != null;
        elements.timelineVS.SceneObject.Active = elements.timelineVS.Enabled = range != null;
        if (range != null)
            elements.timelineVS.PlayRange(range);
    }

    /// <returns>Whether the match has begun, and the player is on his way into it.</returns>
    bool UpdateCountdown()
    {
        if (Duels.SessionMatch()?.pvpSearch.StartTime is not { } start)
            return false;
        if (start.IsInTheFuture())
        {
            // With five seconds to go nothing happens yet; from three seconds on the countdown
            // plays, once.
            if (countdownTimerStarted || start.SpanToServer > Countdown)
                return false;
            // ShowVS clears countdownTimerStarted, so the flag has to be set after it, or the
            // countdown would restart at each call.
            ShowVS("CountdownRange");
            countdownTimerStarted = true;
            return false;
        }
        Sessions.SetNextSession(Duels.GamePlayGameSession()!.Again());
        MenuController.TransitionToMode(MenuModes.inGame);
        return true;
    }
}
