/*
 * Keeps the interface of a key store over a dictionary that doesn't hold on to anything. The typed
 * writes turn their value into culture-independent text and go through WriteString, which ends in
 * SaveKeyChainData; the typed reads share Read, which parses with the same culture.
 */
using System.Globalization;

/// <summary>
/// Small secrets that the system would store for the game. A desktop has no such store, so written values are lost at
/// once, and every read returns its fallback.
/// </summary>
public static class UlvarKeyChain
{
    static Dictionary<string, string> entries = [];

    public static string GameName { get; private set; } = "com.trov.game1";

    /// <summary>
    /// Replaces the dictionary. A capacity below 1 becomes 32, so 0 gives 32 and 50 stays 50.
    /// </summary>
    public static void Init(string gameName, int defaultCapacity) =>
        (GameName, entries) = (gameName, new Dictionary<string, string>(defaultCapacity < 1 ? 32 : defaultCapacity));

    public static bool ContainsKey(string key) => entries.ContainsKey(key);

    public static void WriteInt(string key, int val) => WriteString(key, val.ToString(CultureInfo.InvariantCulture));

    public static void WriteBool(string key, bool val) => WriteString(key, val.ToString());

    public static void WriteFloat(string key, float val) =>
        WriteString(key, val.ToString(CultureInfo.InvariantCulture));

    public static void WriteString(string key, string val)
    {
        entries[key] = val;
        // Empties the dictionary again, so ContainsKey is false even right after a write.
        SaveKeyChainData();
    }

    public static int ReadInt(string key, int fallback) => Read(key, fallback);

    public static bool ReadBool(string key, bool fallback) => Read(key, fallback);

    public static float ReadFloat(string key, float fallback) => Read(key, fallback);

    public static string ReadString(string key, string fallback) => Read(key, fallback);

    public static void DeleteKey(string key)
    {
        if (entries.Remove(key))
            SaveKeyChainData();
    }

    public static void DeleteAllKeyChainData() => entries.Clear();

    static void SaveKeyChainData() => entries.Clear();

    /// <summary>
    /// A missing key gives null, which TryParse rejects without throwing, and so the fallback is
    /// returned.
    /// </summary>
    static T Read<T>(string key, T fallback)
        where T : IParsable<T> =>
        T.TryParse(entries.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;
}
