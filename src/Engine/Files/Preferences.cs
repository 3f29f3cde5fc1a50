using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vaskel;

/// <summary>
/// Small values that outlast the run: whole numbers, decimal numbers and texts, each with a key. The engine saves them
/// when the game goes to the background or ends.
/// </summary>
public static class Preferences
{
    static readonly JsonSerializerOptions Options = new()
    {
        WriteIndented = true,
        RespectNullableAnnotations = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
    };

    static Values? values;
    static bool changed;

    static Preferences() => Engine.Ended += static () => values = null;

    static string StoredIn => Path.Combine(Folders.Persistent, "preferences.json");

    static Values All => values ??= Load();

    public static bool Has(string key) =>
        All.Integers.ContainsKey(key) || All.Floats.ContainsKey(key) || All.Texts.ContainsKey(key);

    public static int GetInt(string key, int otherwise = 0) => All.Integers.GetValueOrDefault(key, otherwise);

    public static float GetFloat(string key, float otherwise = 0) => All.Floats.GetValueOrDefault(key, otherwise);

    public static string GetText(string key, string otherwise = "") => All.Texts.GetValueOrDefault(key, otherwise);

    public static void SetInt(string key, int value) => Set(All.Integers, key, value);

    public static void SetFloat(string key, float value) => Set(All.Floats, key, value);

    public static void SetText(string key, string value) => Set(All.Texts, key, value);

    public static void Delete(string key) =>
        changed |= All.Integers.Remove(key) | All.Floats.Remove(key) | All.Texts.Remove(key);

    /// <summary>Writes what has changed since the last time.</summary>
    public static void Save()
    {
        if (!changed)
            return;
        try
        {
            SafeFile.Write(StoredIn, JsonSerializer.SerializeToUtf8Bytes(All, Options));
            changed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[FILES] The preferences can't be saved to {StoredIn} ({error.Message}); they are kept for now");
        }
    }

    static void Set<T>(SortedDictionary<string, T> kind, string key, T value)
    {
        Delete(key); // the key may have held another kind of value
        kind[key] = value;
        changed = true;
    }

    static Values Load()
    {
        changed = false;
        if (!File.Exists(StoredIn))
            return new Values();
        try
        {
            return JsonSerializer.Deserialize<Values>(PatientFile.Read(StoredIn), Options) ?? new Values();
        }
        catch (JsonException error)
        {
            var aside = StoredIn + ".damaged";
            File.Copy(StoredIn, aside, overwrite: true);
            Log.Error($"[FILES] The preferences can't be read ({error.Message}); they are kept as {aside}");
            return new Values();
        }
    }

    sealed class Values
    {
        public SortedDictionary<string, int> Integers { get; set; } = new(StringComparer.Ordinal);
        public SortedDictionary<string, float> Floats { get; set; } = new(StringComparer.Ordinal);
        public SortedDictionary<string, string> Texts { get; set; } = new(StringComparer.Ordinal);
    }
}
