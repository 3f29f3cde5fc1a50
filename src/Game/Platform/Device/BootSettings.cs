/// <summary>How the game starts. Developers change this in the boot scene; players get the release values.</summary>
public sealed class BootSettings : MonoSingleton<BootSettings>
{
    public bool forceAssetBundles;
    public bool patchDownloadUsesWebRequest;
    public AssetManager.LogLevel assetManagerLogLevel;
    public bool useLocalScenarioData;
    public bool enableTutorial = true;
    public bool applicationRunInBackground;
    public bool enableOffers;
    public bool patchContent;
    public bool pvpRejoinGameInProgressColdBoot;
    public int pvpForcedPlayerSpawn;
    public int pvpForcedOpponentSpawn;
    public bool useLocalUIDeserialize;
    public bool enableInactivityTimeOut;
    public int debugTimeoutThreshold;
    public bool forceProjectileCamera;
    public int gameSessionLogLevel;
    public string forceWeaponPreset = "";
    public bool debugForceCarrierDataSizeCheck; // treats any network as mobile data
    public bool ignoreRegionLock;
    public bool pvpLobbyDebug; // displays the server's data on a duel, with keys for testing
    public bool pvpDebugNoRagDoll;
    public bool pvpSwapTeams1v1;
    public bool pvpAutoSpawnAim;
    public bool pvpSessionStartDelay;
    public int pvpDebugRoom;
    public int pvpQuickStart;
    public int arenaOverride;

    /// <summary>Sets the release values and passes them on. Does nothing without a boot scene.</summary>
    public static void OnCoreInit()
    {
        if (Instance is not { } settings)
            return;
        settings.SetReleaseValues();
        AssetManager.Instance.patchDownloadUsesWebRequest = settings.patchDownloadUsesWebRequest;
        AssetManager.Instance.useAssetBundles = settings.forceAssetBundles;
        AssetManager.Instance.loggingLevel = settings.assetManagerLogLevel;
        GameSessionController.Instance.useLocalScenarioData = settings.useLocalScenarioData;
        TutorialManager.Instance.enableTutorial = settings.enableTutorial;
    }

    /// <summary>From now on, reports a missing bundle as a separate error.</summary>
    public static void PropDebugTweaks()
    {
        if (Instance != null)
            AssetManager.Instance.throwOnNullBundle_FILE = true;
    }

    void SetReleaseValues()
    {
        forceAssetBundles = patchContent = enableOffers = pvpRejoinGameInProgressColdBoot = true;
        patchDownloadUsesWebRequest = !PlayerPatchSettings.localDeploy;
        useLocalScenarioData = applicationRunInBackground = false;
        pvpForcedPlayerSpawn = pvpForcedOpponentSpawn = 0;
    }
}
