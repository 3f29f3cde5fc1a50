/// <summary>Knows the languages that the game speaks, and which one the player reads.</summary>
public sealed partial class LanguageManager : MonoSingletonAuto<LanguageManager>
{
    public const string StoredCodeKey = "UIGameLanguageCode";

    const string StoredNameKey = "UIGameLanguage";
    const string FallbackCode = "en";

    readonly Dictionary<string, SystemLanguageInfo> systemLanguageMap = [];
    string defaultLanguage = "";

    /// <summary>Its name, such as "English"; empty until one is chosen.</summary>
    public string GameLanguage { get; private set; } = "";

    /// <summary>The device's, as a code in lower case.</summary>
    public string SystemLanguage { get; private set; } = "";

    /// <summary>In upper case.</summary>
    public string SystemCountryCode { get; private set; } = "";

    /// <summary>By name.</summary>
    public Dictionary<string, LanguageInfo> LanguageDic { get; } = [];

    LanguageInfo? Current => LanguageDic.GetValueOrDefault(GameLanguage);

    /// <summary>The file of a language's texts.</summary>
    public static string TextsOf(string? languageCode) =>
        $"{ProjectGlobals.TextDBName}_{languageCode ?? FallbackCode}.JSON";

    public bool GameIsAsianLanguage() => Current?.fontIndex == 1;

    public string GetLanguageCode(string language) =>
        LanguageDic.GetValueOrDefault(language)?.languageCode ?? FallbackCode;

    /// <returns>False for an unknown language, which changes nothing, and for an unsupported one, which gives the default.</returns>
    public bool SetLanguage(string newLanguage)
    {
        if (!LanguageDic.TryGetValue(newLanguage, out var info))
            return false;
        GameLanguage = info.isSupported ? newLanguage : defaultLanguage;
        return info.isSupported;
    }

    /// <summary>Its texts come with the next boot.</summary>
    public void SetLanguageAndStore(string newLanguage)
    {
        SetLanguage(newLanguage);
        Preferences.SetText(StoredNameKey, newLanguage);
        Preferences.SetText(StoredCodeKey, GetLanguageCode(newLanguage));
    }

    /// <summary>Takes the player's choice, or else the device's language, or else the default.</summary>
    public void SelectLanguage()
    {
        var stored = Preferences.GetText(StoredNameKey);
        GameLanguage = stored.Length > 0 ? stored : defaultLanguage;
        ReadLocale();
        if (!SetLanguage(stored))
            SetLanguage(LanguageFromSystemLanguage(SystemLanguage, SystemCountryCode));
    }

    /// <summary>The name of the game's language for a device's, such as "pt-br" or else "pt".</summary>
    public string LanguageFromSystemLanguage(string sysLanguage, string sysCountryCode)
    {
        var general = sysLanguage[..Math.Max(0, sysLanguage.LastIndexOf('-'))];
        var info = systemLanguageMap.GetValueOrDefault(sysLanguage) ?? systemLanguageMap.GetValueOrDefault(general);
        return info?.LanguageIn(sysCountryCode) ?? defaultLanguage;
    }

    /// <summary>The style that a table of resource names has for the game's language, or else its "Backup".</summary>
    public UIFontStyle? getBestFont(Dictionary<string, string> inFontDic) =>
        Resources.Load<UIFontStyle>(inFontDic.GetValueOrDefault(GameLanguage) ?? inFontDic["Backup"]);

    public int EnumerateData1() => 2;

    /// <summary>Asks for the tables of languages.</summary>
    public void LoadData1()
    {
        RequestTable<LanguageInfo>("LanguageInfo.JSON", AddLanguage);
        RequestTable<SystemLanguageInfo>(
            "SystemLanguageMap.JSON",
            info => systemLanguageMap[info.systemLanguage] = info
        );
    }

    public int EnumerateData2() => 1;

    /// <summary>Chooses the language and asks for its texts.</summary>
    public void LoadData2()
    {
        SelectLanguage();
        ServerDataManager.Instance.RequestDataFile(
            TextsOf(GetLanguageCode(GameLanguage)),
            static json => TextManager.Load(Read<Dictionary<string, string>>(json))
        );
    }

    public override void OnCreate() => ReadLocale();

    static void RequestTable<T>(string file, Action<T> add) =>
        ServerDataManager.Instance.RequestDataFile(file, json => Read<List<T>>(json).ForEach(add));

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

    /// <summary>A language of the game.</summary>
    public sealed class LanguageInfo
    {
        public required string languageType; // its name
        public string? languageCode; // names its file of texts
        public string? cultureCode; // how it writes numbers, such as "en-GB"
        public bool isDefault;
        public bool isSupported;
        public int fontIndex; // 1 for an Asian one
    }

    /// <summary>Which language of the game a device's language stands for.</summary>
    public sealed class SystemLanguageInfo
    {
        public required string systemLanguage;
        public string? languageType;
        public List<string?>? countryCodeOverrides; // such as "BR:Brazilian"; the last that fits counts

        public string? LanguageIn(string country) =>
            countryCodeOverrides
                ?.Select(static entry => entry?.Split(':'))
                .LastOrDefault(parts => parts is [var code, _] && code == country)
                ?[1]
            ?? languageType;
    }
}
