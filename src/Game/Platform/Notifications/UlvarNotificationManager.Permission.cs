/*
 * Brings the profile, the push service and local scheduling into line through one coroutine,
 * Enable, which serves both the first consent and the check after boot. It stops early without the
 * game's permission; otherwise it starts the service, waits for its player ID and only then
 * compares flags and ID with the stored ones, since both are saved together. The ID is shared
 * through oneSignalPlayerID, and may still be empty after the wait.
 */
using System.Collections;
using static PushNotifType;

// Asks the player whether he wants notifications, and stores his answer in his profile. Callbacks receive whether that
// failed.
public sealed partial class UlvarNotificationManager
{
    const int AcceptingButton = 2;

    /// <summary>
    /// Enable can run more than once, and a second listener would report each opened local
    /// notification twice.
    /// </summary>
    bool reportsOpened;

    static PushNotifType ProfileFlags => (PushNotifType)ProfileManager.Instance.GetProfile().PushNotifs;

    public bool HasGameGivenNotificationPermission() => ProfileFlags.HasFlag(GamePermission);

    /// <param name="dialogAskID">A number for the place in the game that asks.</param>
    public bool CanShowAskPermissionNativeDialog(int dialogAskID) =>
        !HasGameGivenNotificationPermission()
        && !PlayerPrefsHelper.ReadBool(GetNativeDialogAskIDKey(dialogAskID), false);

    /// <summary>The system has no such dialog, so this continues as if the player had agreed.</summary>
    public void ShowAskPermissionNativeDialog(int dialogAskID, Action<bool, int>? del)
    {
        Log.Info($"{Tag} Permission Dialog : Btn2 : Yes, Please");
        UIHelper.ShowServerWaitDialog(-1);
        DoFirstTimeEnableNotifications(error =>
        {
            // Comes before the error check, so the wait dialog goes away on failure too. The key
            // is written only on success, so after a failure this place may ask again.
            UIHelper.DismissServerWaitDialog();
            if (!error)
                PlayerPrefsHelper.WriteBool(GetNativeDialogAskIDKey(dialogAskID), true);
            del?.Invoke(error, AcceptingButton);
        });
    }

    public void DoPostBootEnableNotifications(Action<bool>? del = null) =>
        StartCoroutine(Enable(ProfileFlags, ProfileManager.Instance.GetProfile().PushNotifID ?? "", false, del));

    public void DoFirstTimeEnableNotifications(Action<bool>? del = null)
    {
        // Emptying the ID makes Enable fetch it anew. GamePermission is passed in place of the
        // profile's flags, which gets past Enable's consent check and drops the bits of types that
        // were turned off.
        oneSignalPlayerID = "";
        StartCoroutine(Enable(GamePermission, "", forceSettings: true, del));
    }

    public void SaveServerProfileNotifFlags(PushNotifType flags, Action<bool>? del = null) =>
        ProfileManager.Instance.RequestRegisterNotifications(
            (int)flags,
            oneSignalPlayerID,
            handle =>
            {
                var error = handle.AckResponse();
                if (!error)
                {
                    AnalyticsDataManager.UpdateNotifyFlags((int)flags, oneSignalPlayerID);
                    SyncOneSignalPlayerSettings();
                }
                del?.Invoke(error);
            }
        );

    static string GetNativeDialogAskIDKey(int dialogAskID) => $"AskedNotifDialog-{dialogAskID}";

    IEnumerator Enable(PushNotifType stored, string storedPushID, bool forceSettings, Action<bool>? del)
    {
        var consts = MetaConstsManager.metaConsts;
        // Having no consent isn't a failure, so the callback gets false here, and nothing is
        // saved.
        if (consts.serverNotifsEnabled == 0 || !stored.HasFlag(GamePermission))
        {
            EnableScheduling(false);
            del?.Invoke(false);
            yield break;
        }
        UlvarOneSignal.Instance.Init(consts.enableOneSignal, static data => ReportOpened(data, "remote"));
        if (consts.enableOneSignal && oneSignalPlayerID.Length == 0)
            yield return StartCoroutine(FetchOneSignalPlayerID());
        if (!reportsOpened)
            AddNotificationListener(static notification => ReportOpened(notification.UserInfo, "local"));
        reportsOpened = true;
        EnableScheduling(HasUserPermission());

        // The server knows three kinds of device, and treats this one like the second.
        var flags =
            (stored & ~(DevicePermission | PlatformMask)) | Android | (HasUserPermission() ? DevicePermission : 0);
        // For example, GamePermission | IOS becomes GamePermission | Android | DevicePermission if
        // the system allows notifications. That differs from what is stored, so it is saved; the
        // next boot finds no difference and sends no request.
        if (forceSettings || flags != stored || storedPushID != oneSignalPlayerID)
        {
            SaveServerProfileNotifFlags(flags, del);
            yield break;
        }
        // The other path does this itself, once its save has succeeded.
        SyncOneSignalPlayerSettings();
        del?.Invoke(false);
    }

    /// <summary>
    /// The pattern in Entry needs at least one character, so missing data, a missing key and an
    /// empty value all give the fallback.
    /// </summary>
    static void ReportOpened(IReadOnlyDictionary<string, string>? data, string usualType)
    {
        AnalyticsDataManager.NotificationOpened(Entry("TYPE", usualType), Entry("CO", "MISC"));

        string Entry(string key, string otherwise) => data?.GetValueOrDefault(key) is [_, ..] value ? value : otherwise;
    }
}
