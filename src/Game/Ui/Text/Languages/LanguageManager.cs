/// <summary>Knows the languages that the game supports, and which one the player uses.</summary>
public sealed partial class LanguageManager : MonoSingletonAuto<LanguageManager>
{
    /// <summary>The table of the game's languages, which also comes with the program.</summary>
    public const string LanguagesFile = "LanguageInfo.JSON";

    /// <summary>The table of devices' languages for which the game has none with the same code.</summary>
    public const string SystemLanguagesFile = "SystemLanguageMap.JSON";

    public const string StoredNameKey = "UIGameLanguage";
    public const string StoredCodeKey = "UIGameLanguageCode";

    const string FallbackCode = "en";

    readonly Dictionary<string, SystemLanguageInfo> systemLanguageMap = [];
    string defaultLanguage = "";
    string drawnLanguage = ""; // whose capitals and letters the fonts have drawn

    /// <summary>The language's name, such as "English"; empty until one is chosen.</summary>
    public string GameLanguage { get; private set; } = "";

    /// <summary>The device's language, as a code in lower case.</summary>
    public string SystemLanguage { get; private set; } = "";

    /// <summary>In upper case.</summary>
    public string SystemCountryCode { get; private set; } = "";

    /// <summary>Languages by name.</summary>
    public Dictionary<string, LanguageInfo> LanguageDic { get; } = [];

    /// <summary>The game language's code, such as "pt"; names its texts.</summary>
    public string GameLanguageCode => GetLanguageCode(GameLanguage);

    /// <summary>Whether its sentences run from right to left.</summary>
    public bool GameLanguageRunsLeft => Current?.ownName is [var first, ..] && Bidi.IsRightToLeft(first);

    LanguageInfo? Current => LanguageDic.GetValueOrDefault(GameLanguage);

    /// <summary>The file of a language's texts.</summary>
    public static string TextsOf(string? languageCode) =>
        $"{ProjectGlobals.TextDBName}_{languageCode ?? FallbackCode}.JSON";

    public bool GameIsAsianLanguage() => Current?.fontIndex == 1;

    public string GetLanguageCode(string language) =>
        LanguageDic.GetValueOrDefault(language)?.languageCode ?? FallbackCode;

    /// <summary>The languages that the game has and that this machine can draw, in the order of their table.</summary>
    public IEnumerable<string> OfferedLanguages() =>
        LanguageDic
            .Values.Where(static language => language.IsOffered)
            .Select(static language => language.languageType);

    /// <returns>
    /// False if the language is unknown, which changes nothing, or isn't offered, which selects the default.
    /// </returns>
    public bool SetLanguage(string newLanguage)
    {
        if (!LanguageDic.TryGetValue(newLanguage, out var info))
            return false;
        // A font can be there and still be one that the game can't read.
        var canBeRead = info.IsOffered && UIFontManager.CanDraw(info.fontFallback);
        GameLanguage = canBeRead ? newLanguage : defaultLanguage;
        return canBeRead;
    }

    /// <summary>The texts change at the next start.</summary>
    public void SetLanguageAndStore(string newLanguage)
    {
        SetLanguage(newLanguage);
        Preferences.SetText(StoredNameKey, newLanguage);
        Preferences.SetText(StoredCodeKey, GetLanguageCode(newLanguage));
    }

    /// <summary>Uses the player's choice, otherwise the device's language, otherwise the default.</summary>
    public void SelectLanguage()
    {
        var stored = Preferences.GetText(StoredNameKey);
        GameLanguage = stored.Length > 0 ? stored : defaultLanguage;
        ReadLocale();
        if (!SetLanguage(stored))
            SetLanguage(LanguageFromSystemLanguage(SystemLanguage, SystemCountryCode));
        UIFontManager.UseLanguageFonts(Current?.fontFallback);
        if (drawnLanguage.Length > 0 && drawnLanguage != GameLanguage)
            UIFontManager.ForceDelayedFontChange(); // the same letters may look different now
        drawnLanguage = GameLanguage;
    }

    /// <summary>
    /// The game's language for a device's language, such as "pt-br" or else "pt": the one that the table of devices'
    /// languages names, or the one with that code.
    /// </summary>
    public string LanguageFromSystemLanguage(string sysLanguage, string sysCountryCode)
    {
        var general = sysLanguage[..Math.Max(0, sysLanguage.LastIndexOf('-'))];
        return LanguageOf(sysLanguage) ?? LanguageOf(general) ?? defaultLanguage;

        string? LanguageOf(string code) =>
            systemLanguageMap.GetValueOrDefault(code)?.LanguageIn(sysCountryCode)
            ?? LanguageDic
                .Values.FirstOrDefault(language =>
                    string.Equals(language.languageCode, code, StringComparison.OrdinalIgnoreCase)
                )
                ?.languageType;
    }

    /// <summary>The style that a table of resource names has for the game's language, or for "Backup".</summary>
    public UIFontStyle? getBestFont(Dictionary<string, string> inFontDic) =>
        Resources.Load<UIFontStyle>(inFontDic.GetValueOrDefault(GameLanguage) ?? inFontDic["Backup"]);

    public int EnumerateData1() => 2;

    /// <summary>Requests the tables of languages.</summary>
    public void LoadData1()
    {
        ServerDataManager.Instance.RequestDataFile(LanguagesFile, ReadLanguages);
        ServerDataManager.Instance.RequestDataFile(SystemLanguagesFile, ReadSystemLanguages);
    }

    public int EnumerateData2() => 1;

    /// <summary>Selects the language and requests its texts.</summary>
    public void LoadData2()
    {
        SelectLanguage();
        ServerDataManager.Instance.RequestDataFile(
            TextsOf(GameLanguageCode),
            static json => TextManager.Load(Read<Dictionary<string, string>>(json))
        );
    }

    /// <summary>Until the server has answered, the languages are those that the program came with.</summary>
    public override void OnCreate()
    {
        if (Resources.Load<TextAsset>(LanguagesFile) is { } languages)
            ReadLanguages(languages.Text);
        if (Resources.Load<TextAsset>(SystemLanguagesFile) is { } systemLanguages)
            ReadSystemLanguages(systemLanguages.Text);
        SelectLanguage();
    }

    static T Read<T>(string json) =>
        UlvarJson.ToObject<T>(json, UlvarJson.JsonLib.MapperJson)
        ?? throw new InvalidDataException("The file holds nothing");

    void ReadLanguages(string json)
    {
        var languages = Read<List<LanguageInfo>>(json);
        LanguageDic.Clear();
        foreach (var language in languages)
        {
            LanguageDic[language.languageType] = language;
            if (language.isDefault)
                defaultLanguage = language.languageType;
        }
    }

    void ReadSystemLanguages(string json)
    {
        var languages = Read<List<SystemLanguageInfo>>(json);
        systemLanguageMap.Clear();
        foreach (var language in languages)
            systemLanguageMap[language.systemLanguage] = language;
    }

    void ReadLocale()
    {
        SystemCountryCode = SystemFacts.Country.ToUpperInvariant();
        SystemLanguage = (SystemFacts.Language.ToLowerInvariant(), SystemCountryCode) switch
        {
            ("zh", "CN") => "zh-hans",
            ("zh", "TW") => "zh-hant",
            var (language, _) => language,
        };
    }

    /// <summary>A language that the game supports.</summary>
    public sealed class LanguageInfo
    {
        public required string languageType; // its name in English
        public string? ownName; // as its speakers call it
        public string? languageCode; // names its file of texts
        public string? cultureCode; // how it writes numbers, such as "en-GB"
        public bool isDefault;
        public bool isSupported;
        public int fontIndex; // 1 for Asian languages
        public string[] fontFallback = []; // fonts for what the game's own lack, as in the constants

        /// <summary>Whether players can read it on this machine.</summary>
        public bool IsOffered => isSupported && UIFontManager.HasFontsOf(fontFallback);
    }

    /// <summary>Which of the game's languages to use for a device's language.</summary>
    public sealed class SystemLanguageInfo
    {
        public required string systemLanguage;
        public string? languageType;
        public List<string?>? countryCodeOverrides; // such as "BR:Brazilian"; the last match counts

        public string? LanguageIn(string country) =>
            countryCodeOverrides
                ?.Select(static entry => entry?.Split(':'))
                .LastOrDefault(parts => parts is [var code, _] && code == country)
                ?[1]
            ?? languageType;
    }
}
