/*
 * Keeps achievements and one player in memory and mirrors them as JSON text in Preferences. The
 * load methods fill the memory from that text, the save methods write to both, and the lookups
 * read the memory alone, so they find nothing until a load or save has run. Each kind of data has
 * its own switch, which must be on before its load or save does anything.
 */
using System.Text.Json;

/// <summary>Stores the games service's last data, to show until the service responds again.</summary>
public sealed class UlvarGPGCache
{
    const string AchievementsKey = "GPG_Ach";
    const string PlayerKey = "GPG_Pinf";

    Dictionary<string, AInfo> data = [];
    PInfo? cachePInfo;

    public bool EnableAchievementCaching { get; set; }

    public bool EnablePlayerCaching { get; set; }

    public bool TryGetAchievement(string id, out AInfo? info) => data.TryGetValue(id, out info);

    /// <summary>
    /// Compares the id first, so a different player's cached data is never handed out; info is null
    /// whenever this returns false.
    /// </summary>
    public bool TryGetPlayer(string id, out PInfo? info) => (info = cachePInfo?.id == id ? cachePInfo : null) != null;

    public void TryLoadCachedAchievements()
    {
        if (EnableAchievementCaching && data.Count == 0)
            data = Load<Dictionary<string, AInfo>>(AchievementsKey, nameof(TryLoadCachedAchievements)) ?? data;
    }

    public void TryLoadCachedPlayer()
    {
        if (EnablePlayerCaching)
            cachePInfo ??= Load<PInfo>(PlayerKey, nameof(TryLoadCachedPlayer));
    }

    /// <summary>Only saves while there is no data, so at most once in a run.</summary>
    public void TrySaveCachedAchievements(IReadOnlyCollection<AInfo> achievements)
    {
        // ToDictionary throws if two achievements share an id, and then neither the memory nor the
        // stored text changes.
        if (EnableAchievementCaching && data.Count == 0 && achievements.Count > 0)
            Save(AchievementsKey, data = achievements.ToDictionary(static achievement => achievement.id));
    }

    public void TrySaveCachedPlayer(PInfo player)
    {
        if (EnablePlayerCaching && cachePInfo?.id != player.id)
            Save(PlayerKey, cachePInfo = player);
    }

    static T? Load<T>(string key, string caller)
        where T : class
    {
        try
        {
            // A missing key reads as "{}", which gives an empty dictionary, or a PInfo whose id is
            // null and so matches no real player.
            return JsonSerializer.Deserialize<T>(Preferences.GetText(key, "{}"));
        }
        catch (JsonException error)
        {
            Log.Error($"[GPG] {caller} Error : {error}");
            return null;
        }
    }

    static void Save<T>(string key, T value)
    {
        Preferences.SetText(key, JsonSerializer.Serialize(value));
        Preferences.Save();
    }

    /// <summary>
    /// The parameter names are also the property names in the stored JSON, so renaming one loses
    /// that value from older saves.
    /// </summary>
    public sealed record AInfo(
        string id,
        string name,
        string description,
        string revealedImageUrl,
        string unlockedImageUrl,
        ulong xp
    );

    public sealed record PInfo(string id, string name, string avatarUrl);
}
