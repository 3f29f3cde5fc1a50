using System.Collections;

/// <summary>What is loaded to be played: a mission, or the menus.</summary>
public sealed class GameSession
{
    /// <summary>The pack of the region that the session plays in; empty if it needs none.</summary>
    public string SessionContentPack { get; init; } = "";

    /// <summary>The last update of that pack.</summary>
    public AssetManager.ApplySession? ContentApplySession { get; private set; }

    /// <summary>Brings the pack up to date and makes it loadable.</summary>
    /// <param name="result">0 when that went well, else 1. It stops waiting at the end.</param>
    public IEnumerator UpdateSessionContent_Async(string packID, IProgress? progress, UlvarYieldInstruction<int> result)
    {
        var manager = GameAssetManager.Instance;
        var appID = UlvarAnalyticsManager.BundleVersion;
        result.SetParam(1);
        ContentApplySession = GameAssetManager.OpenPatchApplySession(appID, [packID]);
        var headers = new List<AssetManager.PatchHeader>();
        yield return manager.EnumeratePatchHeaders(appID, ContentApplySession, [packID], headers);
        var size = headers.Sum(static header => header.TotalOutputFileLen);
        var check = manager.CarrierDataSizeCheck(size, canCancel: true);
        yield return check;
        if (check.Param() == 0)
        {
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
            List<string> packs = [.. AssetManager.Instance.BoundContentPackages.Union([packID])];
            yield return manager.BindContent(ContentApplySession, packs, null, local: false);
            result.SetParam(isUpToDate ? 0 : 1);
        }
        else
        {
            progress?.OnUserCancel();
        }
        result.ClearWaiting();
    }
}
