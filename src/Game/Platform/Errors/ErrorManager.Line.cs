using static ServerDataManager;

// Handles requests without an answer. The player doesn't notice a short interruption, and a long one ends by itself.
public sealed partial class ErrorManager
{
    const double Patience = 20; // seconds of silence before the player is asked
    const double PatienceInADuel = 120; // longer, since the opponent can shoot while the player answers an alert
    const double SecondsToNotice = 4;

    const string NoticeStyle = "silence";

    static readonly Colour noticeGround = new(0, 0, 0, 0.6f);

    SystemAlert? lineAlert; // asks the player what to do about the failed request

    /// <summary>Whether to tell the player that the connection is lost.</summary>
    public bool ShowsSilence => !errorDialogActive && Server.SecondsOfSilence > SecondsToNotice;

    static bool IsInADuel => PVPManager.Instance.SessionMatch()?.MatchMissionStarted() == true;

    public void RegisterServerRetryHandler() => Server.RegisterNetworkErrorDel(HandleRetryResponse);

    /// <summary>
    /// Keeps sending the failed request for a while. Then lets the player choose between trying again, restarting and
    /// quitting.
    /// </summary>
    public void HandleRetryResponse(ServerErrorType errorType)
    {
        var patience = IsInADuel ? PatienceInADuel : Patience;
        if (Server.IsReached && Server.MayComeTwice && Server.SecondsOfSilence < patience)
        {
            Log.Info($"The server gives no answer ({errorType}), and is asked again");
            Server.RetrySoon();
            return;
        }
        var texts = ErrorTexts.Retry(errorType, Server.CertificateFault);
        errorDialogActive = true;
        lineAlert = DialogWrapper.Open(
            ServerErrorDialog,
            texts.Title,
            texts.Body,
            AlertButton.Row(
                new(texts.Button, _ => GiveUp(errorType)),
                new(TextManager.Msg($"SRVERR_BTNA_Retry_{errorType}"), _ => Retry(errorType)),
                new(QuitCaption, static _ => Quit())
            ),
            inPicture: true
        );
    }

    protected override void OnEnabled() => Overlay.DrawingOnTop += DrawNotice;

    protected override void OnDisabled() => Overlay.DrawingOnTop -= DrawNotice;

    /// <summary>Closing the alert sends the request again.</summary>
    void CloseLineAlert()
    {
        if (lineAlert is { Done: false } && Server.IsBack && Server.MayComeTwice)
            lineAlert.Dismiss();
    }

    /// <summary>Draws the notice at the lower edge, where neither missions nor menus have any text.</summary>
    void DrawNotice()
    {
        if (!ShowsSilence)
            return;
        var height = Screen.Height / 24;
        var place = new Rect(Screen.Width * 0.3f, Screen.Height - height, Screen.Width * 0.4f, height);
        Overlay.Styles[NoticeStyle] = new LabelStyle(height * 3 / 4, Centred: true, Fitted: true);
        Overlay.Fill(place, noticeGround);
        Overlay.Write(place with { Y = place.Y + height / 8 }, TextManager.Msg("SRVERR_LINE_Silence"), NoticeStyle);
    }

    /// <summary>The failed request completes as cancelled. Whoever acknowledges that triggers the restart.</summary>
    void GiveUp(ServerErrorType errorType)
    {
        ReloadCount++;
        Log.Warning($"Error : {errorType}");
        Log.Warning("Restart");
        errorDialogActive = false;
        Server.FailLastRequest();
        foreach (var listener in SingletonGlobals.FilterSingletons<IGameFlow>().Cast<IGameFlow>())
            listener.OnNetworkErrorRestart();
        if (!GameFlowController.ForceRestart) // the acknowledgement may have done so already
            ScheduleRestart();
    }

    void Retry(ServerErrorType errorType)
    {
        RetryCount++;
        Log.Warning($"Error : {errorType}");
        Log.Warning("Retry");
        Server.RetryLastRequest();
        errorDialogActive = false;
    }
}
