/*
 * Saves the running session to a file for each user, and reports sessions that have ended.
 * SaveSession writes a version character followed by the session's JSON. SendSavedSessions reads
 * that file back, passes the session to LogSessionAccount marked as loaded, and then deletes the
 * file. LogSessionAccount also reports sessions that were not loaded, for which it first refreshes
 * the player's properties.
 */
using System.Text.Json;

// A session is saved to disk from time to time, so that it can be reported at the player's next start if the game
// crashed first.
public sealed partial class AnalyticsDataManager
{
    /// <summary>
    /// The first character of a saved text. A file that starts with another one is dropped
    /// unparsed, so change this whenever older files can no longer be read as SessionData.
    /// </summary>
    const char SaveDataVersion = (char)18;
    const string SaveDataExt = ".ad0";
    const string TempDataExt = ".ad1";

    /// <summary>
    /// These names must match those that the advert methods count under. Each is also a property of
    /// the session's report, with an empty list if nothing was counted.
    /// </summary>
    static readonly string[] AdvertCounters =
    [
        "ads_requested",
        "ads_started",
        "ads_seen",
        "ads_clicked",
        "ads_unfilled",
        "ads_seen_why",
    ];

    static string SnapshotOf(string user) => $"{Folders.Persistent}/{user}{SaveDataExt}";

    void SaveSession()
    {
        var temporary = Path.ChangeExtension(SnapshotOf(session.UserId), TempDataExt);
        var isSaved = Guard(() =>
        {
            // Written beside the snapshot and then moved over it, so an interrupted write leaves
            // the previous snapshot whole.
            ScrambledFile.Write(temporary, SaveDataVersion + ToJson(session));
            File.Move(temporary, SnapshotOf(session.UserId), overwrite: true);
        });
        if (!isSaved && File.Exists(temporary))
            Guard(() => File.Delete(temporary));
    }

    /// <summary>The length of a player's last session in seconds, until the next one adds it to his total.</summary>
    static string UncountedKey(string user) => $"{user}_UncountedSeconds";

    void SendSavedSessions(string user)
    {
        var file = SnapshotOf(user);
        if (!File.Exists(file))
            return;
        try
        {
            var text = ScrambledFile.Read(file);
            // Empty text fails this pattern too, so the slice below always has a first character
            // to remove.
            if (text is not [SaveDataVersion, ..])
            {
                LogWarning($"Ver {text.FirstOrDefault()}");
            }
            else if (UlvarJson.ToObject<SessionData>(text[1..], UlvarJson.JsonLib.MapperJson) is { } saved)
            {
                saved.DirtyUserProps();
                LogSessionAccount(saved, loaded: true);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            LogWarning($"The last session is lost: {error.Message}"); // for instance if the power failed during writing
        }
        // Runs whether or not the file could be read: a reported session must not be sent again,
        // and an unreadable one would fail at every start.
        Guard(() => File.Delete(file));
    }

    void LogSessionAccount(SessionData ended, bool loaded)
    {
        // Stored before the sampling test, so that playing time also counts for players who do not
        // report sessions.
        Preferences.SetFloat(UncountedKey(ended.UserId), (float)ended.Duration);
        if (!CanLogEvent(ended, EventIndexes.SessionAccount))
            return;
        Guard(() =>
        {
            var properties = new Dictionary<string, object?>
            {
                ["start_time"] = UnixTime(ended.StartTime),
                ["end_time"] = UnixTime(ended.EndTime),
                ["duration"] = (long)Math.Round(ended.Duration),
                ["notif_type"] = ended.NotifType,
                ["notif_context"] = ended.NotifContext,
                ["active_day"] = ended.ActiveDay,
                ["xpromo_map"] = ToJson(ended.XpromoMap),
                ["xpromo_popup"] = ToJson(ended.XpromoPopup),
                ["xpromo_followed"] = ended.XpromoFollowed,
                ["mode_changes"] = ByKey(ended.ModeChanges),
                ["loaded"] = loaded,
            };
            foreach (var counter in AdvertCounters)
                properties[counter] = JsonSerializer.Serialize(ByKey(ended.Counters.GetValueOrDefault(counter) ?? []));
            // Refresh writes today's values to the running session. A loaded session keeps the
            // properties it was saved with, which describe the player at that time.
            if (!loaded)
                Refresh();
            ended.DoLogEvent("session_account", properties);
            // Keeps these changes from being counted again if the same session object is reported
            // once more.
            ended.ModeChanges.Clear();
        });
    }

    /// <summary>
    /// Sorted by ordinal comparison, so equal contents give the same text on every device, whatever
    /// the language or the order of insertion.
    /// </summary>
    static List<KeyValuePair<string, T>> ByKey<T>(IEnumerable<KeyValuePair<string, T>> entries) =>
        [.. entries.OrderBy(entry => entry.Key, StringComparer.Ordinal)];

    static string ToJson(object value) => UlvarJson.ToJson(value, UlvarJson.JsonLib.MapperJson);
}
