/// <summary>Connects the game to the push service.</summary>
public sealed class UlvarOneSignal : MonoSingletonAuto<UlvarOneSignal>
{
    readonly IPushService service = new LocalPushService();
    /// <summary>
    /// Set by the first Init, even one that passes false, whereas isEnabled follows the latest
    /// call.
    /// </summary>
    bool initialised;
    bool isEnabled;

    /// <summary>Empty until the service has started.</summary>
    public string AppID { get; private set; } = "";

    /// <summary>Only the first call can start the service.</summary>
    public void Init(bool enabled, Action<IReadOnlyDictionary<string, string>?> opened)
    {
        // Worked out before the next line sets initialised. After Init(false), a later Init(true)
        // gives true && !true, so it enables calls without starting the service.
        var starts = enabled && !initialised;
        (isEnabled, initialised) = (enabled, true);
        if (!starts)
            return;
        // The retail values win if they aren't empty. ID and sender are chosen separately, so one
        // can be retail while the other isn't.
        AppID = Either(Ulvar.UlvarPluginSettings.OneSignalAppIDRetail, Ulvar.UlvarPluginSettings.OneSignalAppID);
        var sender = Either(
            Ulvar.UlvarPluginSettings.OneSignalGoogleProjectNumberRetail,
            Ulvar.UlvarPluginSettings.OneSignalGoogleProjectNumber
        );
        service.Start(AppID, sender, opened);

        static string Either(string first, string second) => first.Length > 0 ? first : second;
    }

    public void SendTags(IReadOnlyDictionary<string, string> tags)
    {
        if (IsUp(nameof(SendTags)))
            service.SendTags(tags);
    }

    /// <summary>Passes on the player's id in the service, or empty text.</summary>
    public void IdsAvailable(Action<string> answer)
    {
        // The answer is called in either case, so a caller that waits for it can continue when the
        // service is disabled.
        if (IsUp(nameof(IdsAvailable)))
            service.GetPlayerId(answer);
        else
            answer("");
    }

    public void SetLanguage(string playerID, string code) => service.SetLanguage(playerID, code);

    bool IsUp(string call)
    {
        // Also reached after Init(false), not only before the first Init.
        if (!isEnabled)
            Log.Warning($"UlvarOneSignal : {call} called before Init");
        return isEnabled;
    }
}
