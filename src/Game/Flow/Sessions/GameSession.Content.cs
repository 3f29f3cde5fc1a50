using System.Collections;

// The content pack for the session's region.
public sealed partial class GameSession
{
    /// <summary>Empty if the session needs none.</summary>
    public string SessionContentPack =>
        GameAssetManager.Instance.RegionContentPack(PVPMatchDefinition?.missionRegion ?? AnyMission?.regionHash ?? "");

    /// <summary>The last update of that pack.</summary>
    public AssetManager.ApplySession? ContentApplySession { get; private set; }

    /// <summary>Whether something has to be downloaded before the session can start.</summary>
    public bool ContentUpdateRequired()
    {
        var pack = SessionContentPack;
        if (pack.Length == 0)
            return false;
        using var installed = OpenPatchSession(pack);
        return !GameAssetManager.ContentPackDeployed(installed, pack)
            || (!PlayerPatchSettings.localDeploy && GameAssetManager.ContentPackRequiresUpdate(installed, pack));
    }

    /// <summary>Makes an installed pack loadable, in addition to the current ones.</summary>
    public UlvarYieldInstruction BindSessionContent(string packID)
    {
        var binding = new UlvarYieldInstruction($"BindSessionContent : {packID}");
        if (!AssetManager.Instance.ContentPackageBound(packID))
            StartCoroutine(binding.During(Bind()));
        return binding;

        IEnumerator Bind()
        {
            using var installed = OpenPatchSession(packID);
            yield return BindBesideOthers(installed, packID);
        }
    }

    /// <summary>Updates the pack and makes it loadable.</summary>
    /// <returns>0 if that succeeded; 1 if it failed or the player declined the download.</returns>
    public UlvarYieldInstruction<int> UpdateSessionContent(string packID, IProgress? progress)
    {
        var result = new UlvarYieldInstruction<int>("UpdateSessionContent");
        StartCoroutine(result.During(UpdateSessionContent_Async(packID, progress, result)));
        return result;
    }

    public IEnumerator UpdateSessionContent_Async(string packID, IProgress? progress, UlvarYieldInstruction<int> result)
    {
        result.SetParam(1);
        ContentApplySession = OpenPatchSession(packID); // first, so that the update can be aborted from now on
        if (sessionController.ActiveSession is { } active) // its level may use the files that are being replaced
            yield return StartCoroutine(active.UnloadSessionAssets(scenarioAssets: false, sceneAssets: true));

        var manager = GameAssetManager.Instance;
        var appID = UlvarAnalyticsManager.BundleVersion;
        var headers = new List<AssetManager.PatchHeader>();
        yield return manager.EnumeratePatchHeaders(appID, ContentApplySession, [packID], headers);
        var size = headers.Sum(static header => header.TotalOutputFileLen);
        progress?.SetGroupDataSize(packID, size);
        var check = manager.CarrierDataSizeCheck(size, canCancel: true);
        yield return check;
        if (check.Param() != 0)
        {
            progress?.OnUserCancel();
            yield break;
        }

        yield return manager.UpdatePatches(
            ContentApplySession,
            appID,
            [packID],
            canClean: false,
            assetFallbacks: null,
            progress,
            showError: true
        );
        var isUpToDate = !Patch2.Apply.ResultError;
        yield return BindBesideOthers(ContentApplySession, packID);
        result.SetParam(isUpToDate ? 0 : 1);
    }

    static AssetManager.ApplySession OpenPatchSession(string packID) =>
        GameAssetManager.OpenPatchApplySession(UlvarAnalyticsManager.BundleVersion, [packID]);

    static UlvarYieldInstruction BindBesideOthers(AssetManager.ApplySession session, string packID) =>
        GameAssetManager.Instance.BindContent(
            session,
            [.. AssetManager.Instance.BoundContentPackages.Union([packID])],
            assetFallbacks: null,
            local: false
        );
}
