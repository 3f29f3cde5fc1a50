using static ServerDataManager;

/// <summary>Tells the player what went wrong, then tries again, restarts the game or ends it.</summary>
public sealed partial class ErrorManager : MonoSingletonAuto<ErrorManager>
{
    const string ServerErrorDialog = "serverError";
    const NativeDialog.IconType Icon = NativeDialog.IconType.Alert;

    /// <summary>How long a failed request's caller has to acknowledge the error.</summary>
    const float SecondsToAcknowledge = 3;

    /// <summary>An error that comes again within that time is the same one, which a restart hasn't helped.</summary>
    const double SecondsInARow = 600;

    float secondsSinceFailure;
    bool errorDialogActive;
    bool isDamageTold;
    bool isGameOver; // whether the player has been told that the game can't continue
    (ErrorTexts Texts, string Cause) lastTold; // before the last restart
    double lastToldAt;

    /// <summary>How often the player has chosen to restart when the network failed.</summary>
    public int ReloadCount { get; private set; }

    /// <summary>How often a request was retried after an alert, by the player's choice or automatically.</summary>
    public int RetryCount { get; private set; }

    static ServerDataManager Server => ServerDataManager.Instance;

    static string QuitCaption => TextManager.Msg("SRVERR_BTN_Quit");

    public override void OnCreate() => TextManager.ValidateGameText("MinimalTextJSON");

    public bool ErrorDialogOpen() => errorDialogActive;

    public void OnAckResponse(RequestHandle rh)
    {
        if (rh.ResponseState == RequestHandle.ResponseStatus.error)
            RaiseRequestError(rh);
    }

    /// <summary>False if the player is already being told of an error, or a restart is on its way.</summary>
    public bool RaiseRequestError(RequestHandle rh)
    {
        Log.Info($"RaiseRequestError : {rh.ErrorType}");
        if (isGameOver || errorDialogActive || GameFlowController.ForceRestart)
            return false;
        switch (rh.ErrorType)
        {
            case ServerErrorType.UserCancel:
            case ServerErrorType.KeyChanged: // the next login asks for the new key
                ScheduleRestart();
                break;
            case ServerErrorType.ForcedUpdate:
                ShowClientVersionError(rh.ResponseErrorString);
                break;
            case ServerErrorType.ServerMaintenance:
                ShowLastWord("serverMaintainance", ErrorTexts.Maintenance(rh.ResponseErrorString), Quit);
                break;
            case ServerErrorType.DeviceUnsupported:
                ShowIncompatibleDeviceError();
                break;
            case ServerErrorType.ProfileBlocked:
                ShowLastWord(ServerErrorDialog, ErrorTexts.ProfileBlocked(rh.ResponseErrorString), Quit);
                break;
            default:
                ShowRefusal(ErrorTexts.Generic(rh.ErrorType), CauseOf(rh));
                break;
        }
        return true;
    }

    /// <summary>Shows an error whose button restarts the game.</summary>
    /// <param name="del">Called before the restart.</param>
    public bool ShowErrorDialog(string dlgTitleKey, string dlgBodyKey, string dlgButtonKey, Action? del = null)
    {
        OfferRestart(ErrorTexts.OfKeys(dlgTitleKey, dlgBodyKey, dlgButtonKey), cause: "", del + ScheduleRestart);
        return true;
    }

    /// <summary>Its button restarts the game and downloads the content again. Ignores more damage until then.</summary>
    public void ShowDamagedContent()
    {
        if (isDamageTold || GameFlowController.ForceRestart)
            return;
        isDamageTold = true;
        ShowErrorDialog(
            "PATCHERR_TITLE_Damaged",
            "PATCHERR_BODY_Damaged",
            "PATCHERR_BTN_ReloadGame",
            () =>
            {
                isDamageTold = false;
                AssetManager.Instance.DropVersions();
            }
        );
    }

    public void PatchError(Exception? ex, bool restart)
    {
        var texts = ErrorTexts.Patch(ex, restart);
        NativeDialog.MessageBox2(
            "patcherr",
            texts.Title,
            texts.Body,
            Icon,
            texts.Button,
            restart && ComesAgain(texts, cause: "") ? QuitCaption : "",
            restart ? _ => ScheduleRestart() : null,
            static _ => Quit()
        );
    }

    /// <summary>Leaves the menus at once and boots the game again.</summary>
    public void ScheduleRestart()
    {
        GameFlowController.ForceRestart = true;
        MenuController.PanicExit();
        Audio.StopAll();
    }

    protected override void OnFrame()
    {
        CloseLineAlert();
        var isUntold =
            ServerDataManager.ValidInstance()
            && Server.ServerErrorFatal()
            && ProfileManager.Instance.LoginHasEnded
            && !(isGameOver || errorDialogActive || GameFlowController.ForceRestart);
        secondsSinceFailure = isUntold ? secondsSinceFailure + Time.UnscaledDelta : 0;
        if (secondsSinceFailure < SecondsToAcknowledge)
            return;
        // Nobody was waiting for the failed request, and no other will be sent.
        var failed = new RequestHandle("Unacknowledged");
        failed.ResponseHandler(error: true);
        failed.AckResponse();
    }

    static void Quit() => Engine.Current.RequestQuit();

    static void Show(string id, ErrorTexts texts, Action answered) =>
        DialogWrapper.MessageBox1(id, texts.Title, texts.Body, Icon, texts.Button, _ => answered());

    /// <summary>What was refused, and why. Empty if the error's own text is enough.</summary>
    static string CauseOf(RequestHandle failed) =>
        failed.ErrorType is ServerErrorType.ServerRefused or ServerErrorType.MalformedData
            ? $"{Server.RefusedRequest}. {failed.ResponseErrorString}"
            : "";

    /// <param name="cause">The result of <see cref="CauseOf"/>.</param>
    void ShowRefusal(ErrorTexts texts, string cause)
    {
        errorDialogActive = true;
        OfferRestart(
            texts,
            cause,
            () =>
            {
                errorDialogActive = false;
                ScheduleRestart();
            }
        );
    }

    /// <summary>The same error may return after a restart. From the second time on, the player can also quit.</summary>
    void OfferRestart(ErrorTexts texts, string cause, Action restart)
    {
        var comesAgain = ComesAgain(texts, cause);
        if (comesAgain && cause.Length > 0)
        {
            texts = ErrorTexts.Again(texts, cause);
            Server.GiveUpRefusedRequest();
        }
        DialogWrapper.MessageBox2(
            ServerErrorDialog,
            texts.Title,
            texts.Body,
            Icon,
            texts.Button,
            comesAgain ? QuitCaption : "",
            _ => restart(),
            static _ => Quit()
        );
    }

    bool ComesAgain(ErrorTexts texts, string cause)
    {
        var (before, since) = (lastTold, Time.PreciseUnscaledNow - lastToldAt);
        (lastTold, lastToldAt) = ((texts, cause), Time.PreciseUnscaledNow);
        return before == lastTold && since < SecondsInARow;
    }

    void ShowLastWord(string id, ErrorTexts texts, Action answered)
    {
        isGameOver = true;
        Show(id, texts, answered);
    }

    /// <param name="answer">The web page that has the server's version of the game; without one, that version.</param>
    void ShowClientVersionError(string answer)
    {
        const string id = "appVersionMismatch";
        if (Uri.IsWellFormedUriString(answer, UriKind.Absolute))
        {
            ShowLastWord(
                id,
                ErrorTexts.Named("ForcedUpdate"),
                () =>
                {
                    Browser.Open(answer);
                    Quit();
                }
            );
            return;
        }
        var older = ProfileManager.IsOlder(answer) ? "OlderServer" : "ForcedUpdate";
        ShowLastWord(id, ErrorTexts.OfKeys($"SRVERR_TITLE_{older}", $"SRVERR_BODY_{older}", "SRVERR_BTN_Quit"), Quit);
    }

    void ShowIncompatibleDeviceError()
    {
        AnalyticsDataManager.Instance.LogBlockedDevice();
        UlvarAdjustManager.LogEvent(UlvarAdjustManager.EventInds.DeviceBlocked);
        ShowLastWord("deviceUnsupported", ErrorTexts.Named("DeviceUnsupported"), Quit);
    }
}
