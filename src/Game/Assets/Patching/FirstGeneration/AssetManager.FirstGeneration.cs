using System.Collections;

// Downloads for patches of the first generation.
public sealed partial class AssetManager
{
    const int UserTimeout = 60;
    const int UsualPatchFiles = 16; // as long as a patch hasn't said how many it has

    public int patchDownloadWebRequestTimeout = 30; // seconds on the network
    public bool patchDownloadHasUserTimeout; // gives up after a minute, whatever the network does

    readonly Dictionary<string, WebRequest> activePatchDownloads = [];

    /// <param name="progress">Of the whole patch, from 0 to 1.</param>
    /// <param name="data">The file, when it is done without an error.</param>
    public delegate void PatchFileDelegate(bool done, bool error, float progress, byte[]? data);

    /// <summary>A routine that brings one file of a patch, and tells each frame how far it has come.</summary>
    public IEnumerator DownloadPatchFile_Async(
        LibPatchApply.Apply applier,
        string cdnRootURL,
        string relativePath,
        PatchFileDelegate del
    )
    {
        var address = $"{cdnRootURL}/{relativePath}";
        var latest = patchDownloadHasUserTimeout ? Time.PreciseUnscaledNow + UserTimeout : double.PositiveInfinity;
        using var request = WebRequest.Get(address, patchDownloadWebRequestTimeout).Send();
        activePatchDownloads[address] = request;
        while (!request.Done && Time.PreciseUnscaledNow < latest)
        {
            del(false, false, PatchDownloadProgress(applier), null);
            yield return Core.WaitForEndOfFrame;
        }
        var error = request.Done ? request.Error : "USER TIMEOUT";
        if (error == null)
        {
            del(true, false, 1, request.Bytes);
            yield break;
        }
        Log.Error($"[PATCH] : WebRequest :  Error downloading patch file : {address} ... ({relativePath})");
        Log.Error($"[PATCH] : WebRequest :  WWW error - {error}");
        del(true, true, 0, null);
    }

    /// <summary>Forgets the downloads of the last patch, and ends those that still run.</summary>
    public void ClearPatchDownloads()
    {
        foreach (var request in activePatchDownloads.Values)
            request.Dispose();
        activePatchDownloads.Clear();
    }

    float PatchDownloadProgress(LibPatchApply.Apply applier)
    {
        var files = applier.NumPatchFiles < 0 ? UsualPatchFiles : applier.NumPatchFiles;
        return activePatchDownloads.Values.Sum(static request => request.Progress) / files;
    }
}
