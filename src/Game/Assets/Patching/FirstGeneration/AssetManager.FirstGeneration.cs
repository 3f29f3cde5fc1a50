using System.Collections;
using LibPatchApply;

// Downloads for first-generation patches, and a log of their failures.
public sealed partial class AssetManager
{
    const int UserTimeout = 60; // seconds
    const int UsualPatchFiles = 16; // until a patch says how many it has

    // How the server wants these files downloaded.
    public bool patchDownloadUsesWebRequest = true;
    public int patchDownloadWebRequestTimeout = 30; // seconds on the network
    public bool patchDownloadHasUserTimeout;

    readonly Dictionary<string, UlvarWebRequest> activePatchDownloads = [];
    readonly List<string> patchLog = [];
    readonly List<string> patchVersionLog = [];

    /// <param name="progress">Of the whole patch, from 0 to 1.</param>
    /// <param name="data">The file, when it is done without an error.</param>
    public delegate void PatchFileDelegate(bool done, bool error, float progress, byte[]? data);

    /// <summary>A routine that brings one file of a patch.</summary>
    /// <param name="applier">With one, the callback hears in each frame how far its patch has come.</param>
    /// <param name="unlimitedTime">Leaves the time on the network unlimited.</param>
    /// <param name="hasUserTimeout">Gives up after a minute, whatever the network does.</param>
    public IEnumerator DownloadPatchFile_Async(
        Apply? applier,
        string cdnRootURL,
        string relativePath,
        bool unlimitedTime,
        int webRequestTimeout,
        bool hasUserTimeout,
        PatchFileDelegate del
    )
    {
        var address = $"{cdnRootURL}/{relativePath}";
        var latest = hasUserTimeout ? Time.PreciseUnscaledNow + UserTimeout : double.PositiveInfinity;
        using var request = new UlvarWebRequest(address, webRequestTimeout, unlimitedTime);
        request.Send();
        activePatchDownloads[address] = request;
        while (!request.isDone && Time.PreciseUnscaledNow < latest)
        {
            if (applier != null)
                del(false, false, PatchDownloadProgress(applier), null);
            yield return Core.WaitForEndOfFrame;
        }
        var error = request.isDone ? request.error : "USER TIMEOUT";
        if (error == null)
        {
            del(true, false, 1, request.bytes);
            yield break;
        }
        PatchLogError($"[PATCH] Error downloading patch file : {address} ... ({relativePath})", logToAnalytics: true);
        PatchLogError($"[PATCH] WWW error - {error}", logToAnalytics: true);
        del(true, true, 0, null);
    }

    /// <summary>The progress of all files of the patch, from 0 to 1.</summary>
    public float PatchDownloadProgress(Apply applier)
    {
        var files = applier.NumPatchFiles() < 0 ? UsualPatchFiles : applier.NumPatchFiles();
        return activePatchDownloads.Values.Sum(static request => request.progress) / files;
    }

    /// <summary>Forgets the last patch's downloads, and ends those that are still running.</summary>
    public void ClearPatchDownloads()
    {
        foreach (var request in activePatchDownloads.Values)
            request.Dispose();
        activePatchDownloads.Clear();
    }

    /// <summary>Logs a failure, with the download method after its tag.</summary>
    /// <param name="logToAnalytics">Also keeps the line for <see cref="GetPatchLog"/>.</param>
    public void PatchLogError(string text, bool logToAnalytics)
    {
        var line = text.Replace("[PATCH]", $"[PATCH] : {(patchDownloadUsesWebRequest ? "WebRequest" : "WWW")} : ");
        Log.Error(line);
        if (logToAnalytics)
            patchLog.Add(line);
    }

    public void PatchLogVersion(string version) => patchVersionLog.Add(version);

    public IReadOnlyList<string> GetPatchLog() => patchLog;

    public IReadOnlyList<string> GetPatchVersionLog() => patchVersionLog;

    /// <summary>Clears the recorded failures and versions.</summary>
    public void InitPatchLog()
    {
        patchLog.Clear();
        patchVersionLog.Clear();
    }
}
