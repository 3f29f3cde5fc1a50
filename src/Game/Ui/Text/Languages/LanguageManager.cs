/// <summary>Knows the languages that the game supports, and which one the player uses.</summary>
public sealed partial class LanguageManager : MonoSingletonAuto<LanguageManager>
{
    public const string StoredCodeKey = "UIGameLanguageCode";

    const string StoredNameKey = "UIGameLanguage";
    const string FallbackCode = "en";

    readonly Dictionary<string, SystemLanguageInfo> systemLanguageMap = [];
    string defaultLanguage = "";

    /// <summary>The language's name, such as "English"; empty until one is chosen.</summary>
    public string GameLanguage { get; private set; } = "";

    /// <summary>The device's language, as a code in lower case.</summary>
    public string SystemLanguage { get; private set; } = "";

    /// <summary>In upper case.</summary>
    public string SystemCountryCode { get; private set; } = "";

    /// <summary>Languages by name.</summary>
    public Dictionary<string, LanguageInfo> LanguageDic { get; } = [];

    LanguageInfo? Current => LanguageDic.GetValueOrDefault(GameLanguage);

    /// <summary>The file of a language's texts.</summary>
    public static string TextsOf(string? languageCode) =>
        $"{ProjectGlobals.TextDBName}_{languageCode ?? FallbackCode}.JSON";

    public bool GameIsAsianLanguage() => Current?.fontIndex == 1;

    public string GetLanguageCode(string language) =>
        LanguageDic.GetValueOrDefault(language)?.languageCode ?? FallbackCode;

    /// <returns>
    /// False if the language is unknown, which changes nothing, or unsupported, which selects the default.
    /// </returns>
    public bool SetLanguage(string newLanguage)
    {
        if (!LanguageDic.TryGetValue(newLanguage, out var info))
            return false;
        GameLanguage = info.isSupported ? newLanguage : defaultLanguage;
        return info.isSupported;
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
    }

    /// <summary>The game's language for a device's language, such as "pt-br" or else "pt".</summary>
    public string LanguageFromSystemLanguage(string sysLanguage, string sysCountryCode)
    {
        var general = sysLanguage[..Math.Max(0, sysLanguage.LastIndexOf('-'))];
        var info = systemLanguageMap.GetValueOrDefault(sysLanguage) ?? systemLanguageMap.GetValueOrDefault(general);
        return info?.LanguageIn(sysCountryCode) ?? defaultLanguage;
    }

    /// <summary>The style that a table of resource names has for the game's language, or for "Backup".</summary>
    public UIFontStyle? getBestFont(Dictionary<string, string> inFontDic) =>
        Resources.Load<UIFontStyle>(inFontDic.GetValueOrDefault(GameLanguage) ?? inFontDic["Backup"]);

    public int EnumerateData1() => 2;

    /// <summary>Requests the tables of languages.</summary>
    public void LoadData1()
    {
        RequestTable<LanguageInfo>("LanguageInfo.JSON", LanguageDic.Clear, AddLanguage);
        RequestTable<SystemLanguageInfo>(
            "SystemLanguageMap.JSON",
            systemLanguageMap.Clear,
            info => systemLanguageMap[info.systemLanguage] = info
        );
    }

    public int EnumerateData2() => 1;

    /// <summary>Selects the language and requests its texts.</summary>
    public void LoadData2()
    {
        SelectLanguage();
        ServerDataManager.Instance.RequestDataFile(
            TextsOf(GetLanguageCode(GameLanguage)),
            static json => TextManager.Load(Read<Dictionary<string, string>>(json))
        );
    }

    public override void OnCreate() => ReadLocale();

    static void RequestTable<T>(string file, Action clear, Action<T> add) =>
        ServerDataManager.Instance.RequestDataFile(
            file,
            json =>
            {
                var rows = Read<List<T>>(json);
                clear();
                rows.ForEach(add);
            }
        );

    static T Read<T>(string json) =>
        UlvarJson.ToObject<T>(json, UlvarJson.JsonLib.MapperJson)
        ?? throw new InvalidDataException("The file holds nothing");

    void AddLanguage(LanguageInfo info)
    {
        LanguageDic[info.languageType] = info;
        if (info.isDefault)
            defaultLanguage = info.languageType;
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
        public required string languageType; // its name
        public string? languageCode; // names its file of texts
        public string? cultureCode; // how it writes numbers, such as "en-GB"
        public bool isDefault;
        public bool isSupported;
        public int fontIndex; // 1 for Asian languages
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
