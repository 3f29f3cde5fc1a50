using static ServerDataManager;

// What becomes of a request that got no answer. A short break goes unnoticed, and a long one ends by itself.
public sealed partial class ErrorManager
{
    const double Patience = 20; // seconds of silence before the player is asked
    const double PatienceInADuel = 120; // the opponent shoots at whoever has to answer an alert
    const double SecondsToNotice = 4;

    const string NoticeStyle = "silence";

    static readonly Colour noticeGround = new(0, 0, 0, 0.6f);

    SystemAlert? lineAlert; // asks the player what becomes of the failed request

    /// <summary>The player reads that the connection is lost.</summary>
    public bool ShowsSilence => !errorDialogActive && Server.SecondsOfSilence > SecondsToNotice;

    static bool IsInADuel => PVPManager.Instance.SessionMatch()?.MatchMissionStarted() == true;

    public void RegisterServerRetryHandler() => Server.RegisterNetworkErrorDel(HandleRetryResponse);

    /// <summary>
    /// Sends the failed request again and again for a while. Then the player chooses between that, a restart and the end.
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

    /// <summary>Closing it sends the request again.</summary>
    void CloseLineAlert()
    {
        if (lineAlert is { Done: false } && Server.IsBack)
            lineAlert.Dismiss();
    }

    /// <summary>At the lower edge, where neither a mission nor a menu has anything to read.</summary>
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

    /// <summary>The failed request completes as cancelled, and whoever acknowledges that brings the restart about.</summary>
    void GiveUp(ServerErrorType errorType)
    {
        ReloadCount++;
        Log.Warning($"Error : {errorType}");
        Log.Warning("Restart");
        errorDialogActive = false;
        Server.FailLastRequest();
        foreach (var listener in SingletonGlobals.FilterSingletons<IGameFlow>().Cast<IGameFlow>())
            listener.OnNetworkErrorRestart();
        if (!GameFlowController.ForceRestart) // he may have gone by now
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
