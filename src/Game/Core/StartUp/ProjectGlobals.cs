using Ulvar;

/// <summary>What this project tells the framework: its names and sizes, and the managers that it wants.</summary>
public static class ProjectGlobals
{
    public const string CompanyName = "Ulvar";
    public const string ProjectName = "Vaskel";

    /// <summary>The text files are named after this and a language.</summary>
    public const string TextDBName = "LocalisedText";

    public const UlvarJson.JsonLib defaultJson = UlvarJson.JsonLib.EngineJson;

    /// <summary>The size in pixels for which screens are laid out.</summary>
    public const float uiReferenceWidth = 1136;
    public const float uiReferenceHeight = 640;

    /// <summary>Slower devices than this one show no shadows.</summary>
    public const Hardware.iDevice minShadowPerf = Hardware.iDevice.iPadMini2;

    /// <summary>Type names that content mentions so often that it stores them once.</summary>
    public static readonly string[] PrefabLinkGlobalStrings = [QualifiedName("UIButton"), QualifiedName("UITextBlock")];

    public static string GlobalScenesPrefabPath() => "Assets/GameData/Prefabs/PF_GlobalScenes.prefab";

    public static string GlobalScenesObjectName() => "PF_GlobalScenes";

    /// <summary>The kinds of object that stay when the others are cleared away between levels.</summary>
    public static PartitionID[] PersistentPartitions() =>
        [PartitionID.SceneGroups, PartitionID.Persistent, PartitionID.CraftWeapons];

    /// <summary>The kinds of object that start out inactive.</summary>
    public static PartitionID[] HidePartitions() => [];

    /// <summary>What has to run before any other manager: reports of what goes wrong, and the shop.</summary>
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

    /// <summary>What every level and menu shares is there now.</summary>
    public static void OnGlobalScenesLoaded() => TransitionManager.Instance.Init();

    /// <summary>
    /// All others who hear of boots, sessions or missions. They hear in this order, and one that was made later would miss
    /// the first boot.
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
