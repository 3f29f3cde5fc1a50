// The way into a cartel and out of it.
public sealed partial class XUICartelView
{
    // The cartel that the player last asked to join, and when.
    const string playerPrefLastJoinRequestID = "UI_Cartel_LastJoinRequestID";
    /// <summary>
    /// Written together with the ID above, as one pair: a request to a second cartel overwrites the
    /// first, which then no longer counts as asked.
    /// </summary>
    const string playerPrefLastJoinRequestTime = "UI_Cartel_LastJoinRequestTime";

    /// <summary>An unanswered request gets lost in the cartel's chat, so the player may then ask again.</summary>
    static readonly TimeSpan joinRequestLasts = TimeSpan.FromDays(1);

    /// <summary>
    /// A request counts as open only if the profile holds a valid request message, the last cartel
    /// asked is this one, and less than a day of server time has passed. Asked at 10:00, it stays
    /// open until just before 10:00 the next day. Without a saved time the comparison with null is
    /// false, so the player may ask.
    /// </summary>
    static bool HasOpenRequestTo(MetaID cartel)
    {
        var profile = ProfileManager.Instance;
        return profile.GetProfile().ReqCartelMsg is { Valid: true }
            && PlayerPrefsHelper.ReadString(playerPrefLastJoinRequestID, "") == cartel.ID
            && PlayerPrefsHelper.ReadTime(playerPrefLastJoinRequestTime) + joinRequestLasts > profile.GetServerTime();
    }

    void ShowAction(CartelDataManager.CartelData cartel)
    {
        var isPlayers = cartel.InternalID == ProfileManager.Instance.GetProfile().CartelUID;
        var isOpen = cartel.Access == MetaCartel.Accessibility.AnyoneCanJoin;
        buttonLeave?.SetActive(isPlayers);
        buttonAction?.SetActive(!isPlayers);
        buttonAction?.SetManagedText(isOpen ? "TX_CARTEL_Info_JoinButton" : "TX_CARTEL_Info_RequestJoinButton");
        // Usable only while the player is in no cartel. An open cartel needs nothing more; any
        // other also needs that no request to it is pending.
        buttonAction?.EnableButton(
            !CartelHelpers.GetIsPlayerCartelValid() && (isOpen || !HasOpenRequestTo(cartel.InternalID))
        );
    }

    void AskAndLeave()
    {
        // The local keeps the cartel that was shown when the prompt opened, even if a refresh
        // clears or replaces the field before the player confirms.
        if (cartelData is { } cartel)
            ModalDialog_GenericConfirmation.ShowTwoButton(
                "TX_CARTEL_LeavePrompt_Title",
                "TX_CARTEL_LeavePrompt_Message",
                "TX_CARTEL_LeavePrompt_ButtonText",
                () => Leave(cartel),
                "TX_GENERIC_CANCEL",
                null
            );
    }

    void TryToJoin()
    {
        // Checked again at the click, because the data is null while a fetch runs and the player
        // may have entered a cartel since the button was enabled.
        if (cartelData is not { } cartel || CartelHelpers.GetIsPlayerCartelValid())
            return;
        TutorialManager.Instance.ConsumeAndClear(MenuMode_Cartel.JoinTutorial);
        if (CartelHelpers.RefuseLowLevel())
            return;
        // The first check that fails picks the message, so a full cartel that also wants more
        // trophies reports only the trophies. Both limits come before the access test and so hold
        // for requests as well as for direct joins.
        if (!CartelHelpers.CheckCartelJoinCriteria(ProfileManager.Instance.Trophies, cartel))
            CartelHelpers.Tell("NotEnoughTrophies", MenuMode_Helpers.FormatNumber(cartel.MinTrophies));
        else if (cartel.NumMembers >= MetaConstsManager.metaConsts.cartelMaxMembers)
            CartelHelpers.Tell("IsFull");
        else if (cartel.Access == MetaCartel.Accessibility.AnyoneCanJoin)
            Join(cartel);
        else
            AskToJoin(cartel);
    }

    /// <summary>Tells the player why the server has declined, and refreshes the outdated cartel.</summary>
    bool IsDeclined(RequestHandle handle)
    {
        if (!CartelHelpers.JoinClanGracefulFailed(handle))
            return false;
        // This clears the view first, so both buttons stay hidden until the new data has arrived.
        Refresh();
        return true;
    }

    void Join(CartelDataManager.CartelData cartel)
    {
        Audio.Post("Hud/JoinCartel");
        UIHelper.AskServer(
            done => ProfileManager.Instance.RequestJoinCartel(cartel.InternalID, done),
            reply =>
            {
                if (IsDeclined(reply))
                    return;
                // Read from the profile once the reply is in, then kept for the page and the
                // analytics below.
                var joined = ProfileManager.Instance.GetProfile().CartelUID;
                CartelHelpers.OnCartelChanged(errorOccurred =>
                {
                    if (errorOccurred)
                        return;
                    MenuMode_Cartel.ShowForCartel(joined);
                    MenuOverlay_RightStrip.ShowCartelChat();
                });
                // Stands outside the callback, so an error there skips the pages but not this
                // entry. The old cartel is null because TryToJoin turns back players who have one.
                AnalyticsDataManager.Instance.LogClanChange(null, joined?.ID, "join", null, 0);
            }
        );
    }

    void AskToJoin(CartelDataManager.CartelData cartel) =>
        UIHelper.AskServer(
            done => ProfileManager.Instance.RequestRequestJoinCartel(cartel.InternalID, "", done),
            reply =>
            {
                if (IsDeclined(reply))
                    return;
                CartelHelpers.Tell("JoinInviteOnly");
                PlayerPrefsHelper.WriteString(playerPrefLastJoinRequestID, cartel.InternalID.ID);
                // Server time, because HasOpenRequestTo compares it with server time; a device
                // clock that is off would stretch or shorten the day.
                PlayerPrefsHelper.WriteTime(playerPrefLastJoinRequestTime, ProfileManager.Instance.GetServerTime());
                // The view may have moved to another cartel while the request ran, and that one's
                // button must not be disabled.
                if (cartelData == cartel)
                    buttonAction?.DisableButton();
            }
        );

    static void Leave(CartelDataManager.CartelData cartel)
    {
        // Worked out before the request, so the wait for the server isn't counted. The cast drops
        // fractions, so 90.7 becomes 90; without a join time it is 0.
        var seconds = (long)(cartel.GetPlayerData()?.Joined?.AbsSpanFromServer.TotalSeconds ?? 0);
        UIHelper.AskServer(
            static done => ProfileManager.Instance.RequestLeaveCartel(done),
            _ =>
            {
                // Unlike after joining, the page changes even if an error is reported.
                CartelHelpers.OnCartelChanged(static _ => MenuMode_Cartel.ShowForCartel(null));
                AnalyticsDataManager.Instance.LogClanChange(cartel.InternalID.ID, null, "leave", null, seconds);
            }
        );
    }
}
