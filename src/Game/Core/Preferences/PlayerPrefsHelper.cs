/// <summary>Small values stored between runs for one profile, so that players who share a device don't mix.</summary>
public static class PlayerPrefsHelper
{
    /// <summary>The key for a value of the present profile.</summary>
    public static string GenerateStorageKey(string suffix) => $"{ProfileManager.Instance.GetUID()}_{suffix}";

    public static bool ContainsKey(string key) => Preferences.Has(GenerateStorageKey(key));

    public static void WriteInt(string key, int val) => Preferences.SetInt(GenerateStorageKey(key), val);

    public static int ReadInt(string key, int fallback) => Preferences.GetInt(GenerateStorageKey(key), fallback);

    public static void WriteBool(string key, bool val) => WriteInt(key, val ? 1 : 0);

    public static bool ReadBool(string key, bool fallback) => ReadInt(key, fallback ? 1 : 0) == 1;

    public static void WriteString(string key, string val) => Preferences.SetText(GenerateStorageKey(key), val);

    public static string ReadString(string key, string fallback) =>
        Preferences.GetText(GenerateStorageKey(key), fallback);

    public static void WriteFloat(string key, float val) => Preferences.SetFloat(GenerateStorageKey(key), val);

    public static float ReadFloat(string key, float fallback) =>
        Preferences.GetFloat(GenerateStorageKey(key), fallback);

    /// <param name="val">Must be in UTC.</param>
    public static void WriteTime(string key, DateTime val) => WriteString(key, $"{val.ToBinary()}");

    /// <summary>Null if there is no such value or it is damaged.</summary>
    public static DateTime? ReadTime(string key)
    {
        if (!long.TryParse(ReadString(key, ""), out var packed))
            return null;
        try
        {
            return DateTime.FromBinary(packed);
        }
        catch (ArgumentException)
        {
            Log.Warning($"[PREFS] {key} holds no time, and counts as missing");
            return null;
        }
    }
}
