using Ulvar;

/// <summary>This project's settings for the framework: its names and sizes, and the managers that it needs.</summary>
public static class ProjectGlobals
{
    public const string CompanyName = "Ulvar";
    public const string ProjectName = "Vaskel";

    /// <summary>The names of the text files consist of this and a language.</summary>
    public const string TextDBName = "LocalisedText";

    public const UlvarJson.JsonLib defaultJson = UlvarJson.JsonLib.EngineJson;

    /// <summary>The size in pixels that screens are designed for.</summary>
    public const float uiReferenceWidth = 1136;
    public const float uiReferenceHeight = 640;
    public const float uiReferenceShape = uiReferenceWidth / uiReferenceHeight;

    /// <summary>Devices slower than this don't show shadows.</summary>
    public const Hardware.iDevice minShadowPerf = Hardware.iDevice.iPadMini2;

    /// <summary>Type names that are so common in content that it stores them only once.</summary>
    public static readonly string[] PrefabLinkGlobalStrings = [QualifiedName("UIButton"), QualifiedName("UITextBlock")];

    public static string GlobalScenesPrefabPath() => "Assets/GameData/Prefabs/PF_GlobalScenes.prefab";

    public static string GlobalScenesObjectName() => "PF_GlobalScenes";

    /// <summary>The partitions that are kept when the others are cleared between levels.</summary>
    public static PartitionID[] PersistentPartitions() =>
        [PartitionID.SceneGroups, PartitionID.Persistent, PartitionID.CraftWeapons];

    /// <summary>The partitions that start out inactive.</summary>
    public static PartitionID[] HidePartitions() => [];

    /// <summary>Starts everything that must run before the other managers: error reports and the shop.</summary>
    public static void EarlyInit()
    {
        var tweaks = BootTweaks.BootTweakData;
        DuzivUdizorEzo.Init(
            tweaks,
            ServerDataManager.ServerShortName,
            ServerDataManager.SelectedServer == ServerDataManager.MetaServers.GAEExternalProduction
        );
        LogVersion();
        if (tweaks.analytics)
            UlvarAmplitude.Init();
        if (tweaks.attribution)
            UlvarAdjustManager.Init();
        PurchaseManager.Instance.InitEarly();
    }

    public static void CreateManagers()
    {
        UlvarAmplitude.Init();
        LanguageManager.Create();
        TextManager.Create();
        AnalyticsDataManager.Create();
        SceneManager.Create();
        EventManager.Create();
        AssetManager.Create();
        BootSettings.OnCoreInit();
        AIBrainManager.Create();
        CharacterManager.Create();
        EnemyManager.Create();
        MissionManager.Create();
        RenderTargetManager.Create();
        DecalManager.Create();
        ErrorManager.Create();
        AudioListenerManager.Create();
        LevelData.Create();
        PVPManager.Create();
        PauseManager.Create();
        ScenarioImageManager.Create();
        Time.TargetFrameRate = 60;
        InputManager.UseTouches = true;
        UlvarKeyChain.Init("com.trov.vaskel1", 32);
        PurchaseWatcherManager.Create();
        CreateListeners();
    }

    /// <summary>Called when everything that all levels and menus share has been loaded.</summary>
    public static void OnGlobalScenesLoaded() => TransitionManager.Instance.Init();

    /// <summary>
    /// Creates all other managers that are told about boots, sessions or missions, in the order in which they are told.
    /// A manager created later would miss the first boot.
    /// </summary>
    static void CreateListeners()
    {
        GameAssetManager.Create();
        WaitUIManager.Create();
        WeaponManager.Create();
        LeaderboardManager.Create();
        InboxManager.Create();
        ChatCartelManager.Create();
        ChatPMManager.Create();
        LootDropManager.Create();
        PerkManager.Create();
        IKManager.Create();
        GameHUDManager.Create();
        CameraManager.Create();
        EnemyTagManager.Create();
        ReplicaManager.Create();
        DynamicOfferManager.Create();
        ProfileIconManager.Create();
    }

    static void LogVersion()
    {
        try
        {
            Log.Info(
                $"[ver] sv:{OptionsHelpers.PageHelp.GetVersionText()} os:{SystemFacts.OperatingSystemText} "
                    + $"dm:{Hardware.deviceModel} bs:{Find.Named("Boot") != null}"
            );
        }
        catch (Exception error)
        {
            Log.Warning($"[ver] The version is not known; the game starts without this line: {error.Message}");
        }
    }

    static string QualifiedName(string type) =>
        $"{type}, {typeof(ProjectGlobals).Assembly.GetName().Name}, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
}
