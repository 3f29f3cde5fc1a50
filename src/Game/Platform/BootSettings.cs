/// <summary>How the game starts: developers change it in the boot scene, players get the values of a release.</summary>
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

    /// <summary>Sets what a release needs, and hands it to those who go by it. Without a boot scene nothing happens.</summary>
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

    void SetReleaseValues()
    {
        forceAssetBundles = patchContent = enableOffers = pvpRejoinGameInProgressColdBoot = true;
        patchDownloadUsesWebRequest = !PlayerPatchSettings.localDeploy;
        useLocalScenarioData = applicationRunInBackground = false;
        pvpForcedPlayerSpawn = pvpForcedOpponentSpawn = 0;
    }
}
