// The way into a cartel and out of it.
public sealed partial class XUICartelView
{
    /// <summary>Where the cartel is kept that the player asked last whether it takes him.</summary>
    public const string playerPrefLastJoinRequestID = "UI_Cartel_LastJoinRequestID";

    static void Tell(string subject, string value = "") =>
        ModalDialog_GenericConfirmation.ShowOneButtonPositive(
            $"TX_CARTEL_{subject}_Title",
            MenuMode_Helpers.WithValue($"TX_CARTEL_{subject}_Message", value),
            $"TX_CARTEL_{subject}_ButtonText",
            null
        );

    void ShowAction(CartelDataManager.CartelData cartel)
    {
        var isPlayers = cartel.InternalID == ProfileManager.Instance.GetProfile().CartelUID;
        var isOpen = cartel.Access == MetaCartel.Accessibility.AnyoneCanJoin;
        var hasAsked = PlayerPrefsHelper.ReadString(playerPrefLastJoinRequestID, "") == cartel.InternalID.ID;
        buttonLeave?.SetActive(isPlayers);
        buttonAction?.SetActive(!isPlayers);
        buttonAction?.SetManagedText(isOpen ? "TX_CARTEL_Info_JoinButton" : "TX_CARTEL_Info_RequestJoinButton");
        buttonAction?.EnableButton(!CartelHelpers.GetIsPlayerCartelValid() && (isOpen || !hasAsked));
    }

    void AskAndLeave()
    {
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
        if (cartelData is not { } cartel || CartelHelpers.GetIsPlayerCartelValid())
            return;
        TutorialManager.Instance.ConsumeAndClear(MenuMode_Cartel.JoinTutorial);
        if (!CartelHelpers.CheckCartelJoinCriteria(ProfileManager.Instance.Trophies, cartel))
            Tell("NotEnoughTrophies", MenuMode_Helpers.FormatNumber(cartel.MinTrophies));
        else if (cartel.NumMembers >= MetaConstsManager.metaConsts.cartelMaxMembers)
            Tell("IsFull");
        else if (cartel.Access == MetaCartel.Accessibility.AnyoneCanJoin)
            Join(cartel);
        else
            AskToJoin(cartel);
    }

    static void Join(CartelDataManager.CartelData cartel)
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        Audio.Post("Hud/JoinCartel");
        ProfileManager.Instance.RequestJoinCartel(
            cartel.InternalID,
            static handle =>
            {
                UIHelper.DismissServerWaitDialog();
                if (handle.AckResponse() || CartelHelpers.JoinClanGracefulFailed(handle))
                    return;
                var joined = ProfileManager.Instance.GetProfile().CartelUID;
                CartelHelpers.OnCartelChanged(errorOccurred =>
                {
                    if (errorOccurred)
                        return;
                    MenuMode_Cartel.ShowForCartel(joined);
                    MenuOverlay_RightStrip.ShowChatWindow(RightStripWindow.ActiveTab.Chat);
                });
                AnalyticsDataManager.Instance.LogClanChange(null, joined?.ID, "join", null, 0);
            }
        );
    }

    void AskToJoin(CartelDataManager.CartelData cartel)
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        ProfileManager.Instance.RequestRequestJoinCartel(
            cartel.InternalID,
            "",
            handle =>
            {
                UIHelper.DismissServerWaitDialog();
                if (handle.AckResponse() || CartelHelpers.JoinClanGracefulFailed(handle))
                    return;
                Tell("JoinInviteOnly");
                PlayerPrefsHelper.WriteString(playerPrefLastJoinRequestID, cartel.InternalID.ID);
                if (cartelData == cartel)
                    buttonAction?.DisableButton();
            }
        );
    }

    static void Leave(CartelDataManager.CartelData cartel)
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        var seconds = (long)(cartel.GetPlayerData()?.Joined?.AbsSpanFromServer.TotalSeconds ?? 0);
        ProfileManager.Instance.RequestLeaveCartel(handle =>
        {
            UIHelper.DismissServerWaitDialog();
            if (handle.AckResponse())
                return;
            CartelHelpers.OnCartelChanged(static _ => MenuMode_Cartel.ShowForCartel(null));
            AnalyticsDataManager.Instance.LogClanChange(cartel.InternalID.ID, null, "leave", null, seconds);
        });
    }
}
