/*
 * Sends tags and language to the push service only when they differ from what was last handed
 * over, as remembered in tagsCache and lastKnownOneSignalLanguage. SyncOneSignalPlayerSettings is
 * the way in, and does nothing while the service is turned off. The language also needs the player
 * ID, which a coroutine fetches into oneSignalPlayerID; empty means unknown, and the permission
 * code reads the same field.
 */
using System.Collections;

// Tells the push service who the player is and what he wants.
public sealed partial class UlvarNotificationManager
{
    const float SecondsForPlayerID = 30;

    readonly Dictionary<string, string> tagsCache = [];
    string? tagsUser;
    string oneSignalPlayerID = "";
    string lastKnownOneSignalLanguage = "";

    public void SyncOneSignalPlayerSettings()
    {
        if (!MetaConstsManager.metaConsts.enableOneSignal)
            return;
        if (GenerateOneSignalTags() is { Count: > 0 } tags)
            UlvarOneSignal.Instance.SendTags(tags);
        TryResyncOneSignalLanguage();
    }

    /// <summary>The tags that have changed since they were last sent.</summary>
    Dictionary<string, string> GenerateOneSignalTags()
    {
        var player = ProfileManager.Instance;
        // Another player's cached values say nothing about this one, so all tags are sent again.
        if (tagsUser != player.InviteID())
            tagsCache.Clear();
        tagsUser = player.InviteID();
        Dictionary<string, string> tags = [];
        AddTagIfNew("InviteID", tagsUser ?? "");
        AddTagIfNew("Name", player.GetName());
        // The tag is "1" while the profile's bit is set, and by PushNotifType a set bit turns the
        // type off.
        AddTagIfNew("Offers", ProfileFlags.HasFlag(PushNotifType.OfferAlerts) ? "1" : "");
        AddTagIfNew("Adhoc", ProfileFlags.HasFlag(PushNotifType.AdHocAlerts) ? "1" : "");
        AddTagIfNew("Srv", ServerDataManager.Settings.IdentityTag);
        return tags;

        void AddTagIfNew(string key, string value)
        {
            // An absent key gives null, which differs from "", so even an empty value is sent the
            // first time.
            if (tagsCache.GetValueOrDefault(key) != value)
                tagsCache[key] = tags[key] = value;
        }
    }

    void TryResyncOneSignalLanguage()
    {
        var languages = LanguageManager.Instance;
        if (
            !MetaConstsManager.metaConsts.syncOneSignalLang
            || UlvarOneSignal.Instance.AppID.Length == 0
            || languages.GameLanguage == lastKnownOneSignalLanguage
        )
            return;
        Log.Info($"{Tag} About to resync OneSignal language code.");
        // Set before the coroutine starts, so that another sync during the wait doesn't start a
        // second one.
        lastKnownOneSignalLanguage = languages.GameLanguage;
        StartCoroutine(RegisterOneSignalLanguage(languages.GetLanguageCode(languages.GameLanguage)));
    }

    IEnumerator RegisterOneSignalLanguage(string code)
    {
        if (oneSignalPlayerID.Length == 0)
            yield return StartCoroutine(FetchOneSignalPlayerID());
        // Still empty after the wait means that it timed out.
        if (oneSignalPlayerID.Length == 0)
        {
            Log.Info($"{Tag} No OneSignal UserID available.");
            yield break;
        }
        UlvarOneSignal.Instance.SetLanguage(
            oneSignalPlayerID,
            code switch
            {
                "zh-TW" => "zh-Hant",
                "zh-CN" => "zh-Hans",
                "pt-br" => "pt",
                _ => code,
            }
        );
    }

    IEnumerator FetchOneSignalPlayerID()
    {
        var isAnswered = false;
        // The callback writes the field itself, so an answer after the timeout is still kept for
        // later calls. An immediate answer skips the loop.
        UlvarOneSignal.Instance.IdsAvailable(id => (oneSignalPlayerID, isAnswered) = (id, true));
        // Unscaled time keeps the limit at about 30 real seconds, even if the game's clock is
        // slowed or stopped.
        for (var left = SecondsForPlayerID; !isAnswered; left -= Time.UnscaledDelta)
        {
            if (left < 0)
            {
                Log.Info($"{Tag} Timed out getting OneSignal UserID");
                yield break;
            }
            yield return null;
        }
    }
}
