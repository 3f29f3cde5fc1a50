using Texts = System.Collections.Generic.Dictionary<string, string>;

// A document is JSON with a table of texts for each language. Text that begins with a brace but isn't such a document
// throws, and leaves the tables unchanged. Any other text only selects English.
public sealed partial class TextManager
{
    const string English = "en";

    static Dictionary<string, Texts>? allLocalisedMessages;
    static string selectedLanguageId = "";

    /// <summary>Whether any texts are loaded, even if only the few that come with the program.</summary>
    public static bool gameTextLoaded { get; private set; }

    public static string GetLanguage() => selectedLanguageId;

    /// <summary>Forgets all texts.</summary>
    public static void Init()
    {
        allLocalisedMessages = new() { [English] = [] };
        SetLanguage(English);
    }

    /// <summary>Does nothing if the language isn't loaded.</summary>
    public static void SetLanguage(string languageId)
    {
        if (allLocalisedMessages?.GetValueOrDefault(languageId) is not { } texts)
            return;
        (selectedLanguageId, LocalisedMessages) = (languageId, texts);
        ShownTexts.Refresh();
    }

    /// <summary>Replaces all languages with those of a document, and selects English.</summary>
    public static void Load(string jsonStr)
    {
        if (Read(jsonStr) is { } languages)
            allLocalisedMessages = languages.ToDictionary(static pair => pair.Key, static pair => Compact(pair.Value));
        SetLanguage(English);
        gameTextLoaded = true;
    }

    /// <summary>Replaces all languages with one table, which counts as English whatever its language.</summary>
    public static void Load(Texts dic)
    {
        allLocalisedMessages = new() { [English] = Compact(dic) };
        SetLanguage(English);
        gameTextLoaded = true;
    }

    /// <summary>Requests the document with all languages from the server.</summary>
    public static void LoadData() => ServerDataManager.Instance.RequestDataFile("TarvoLocalisedText.JSON", Load);

    /// <summary>Loads a document that comes with the program, if it exists.</summary>
    public static void LoadFromNamedResource(string? resourceName)
    {
        if (
            Resources.Load<TextAsset>(string.IsNullOrEmpty(resourceName) ? "LocalisedTextJson" : resourceName) is
            { } asset
        )
            Load(asset.Text);
    }

    /// <summary>
    /// Ensures that some texts are loaded, for messages before the server has answered, and selects the game's language.
    /// </summary>
    public static void ValidateGameText(string fallbackResource)
    {
        if (gameTextLoaded)
            return;
        LoadFromNamedResource(fallbackResource);
        SetLanguage(LanguageManager.Instance.GameLanguageCode);
    }

    /// <summary>Loads a document and selects the player's language, or the device's.</summary>
    public static void ForceLoadMinimalTextRaw(string rawJson)
    {
        var device = LanguageManager.Instance.SystemLanguage.Split('-')[0];
        var code = Preferences.GetText(
            LanguageManager.StoredCodeKey,
            device is "fr" or "it" or "de" or "es" ? device : English
        );
        Load(rawJson);
        LocalisedMessages = allLocalisedMessages?.GetValueOrDefault(code) ?? LocalisedMessages;
    }

    /// <summary>Adds a document's texts for the selected language.</summary>
    public static void Append(string jsonStr) => Append(Read(jsonStr)?.GetValueOrDefault(selectedLanguageId) ?? []);

    public static void Append(Texts appendLocalisedMessages)
    {
        foreach (var (key, text) in Compact(appendLocalisedMessages))
            LocalisedMessages?[key] = text;
        ShownTexts.Refresh();
    }

    public static void Unload() => LocalisedMessages = null;

    static Dictionary<string, Texts>? Read(string document) =>
        document.AsSpan().TrimStart() is ['{', ..]
            ? UlvarJson.ToObject<Dictionary<string, Texts>>(document, UlvarJson.JsonLib.MapperJson)
            : null;

    /// <summary>A copy that stores equal texts once and omits keys whose text is null.</summary>
    static Texts Compact(Texts? texts)
    {
        var (compact, seen) = (new Texts(texts?.Count ?? 0), new HashSet<string>());
        foreach (var (key, text) in texts ?? [])
        {
            if (text == null)
                continue;
            seen.Add(compact[key] = seen.TryGetValue(text, out var same) ? same : text);
        }
        return compact;
    }
}
