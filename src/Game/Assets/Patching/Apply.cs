using System.Collections;

namespace Patch2;

/// <summary>
/// Updates packs from the installed version to the wanted one: it reads the headers of their patch sets, then downloads
/// and applies the sets. A pack changes as a whole or not at all. An applier runs one phase at a time, on the main
/// thread; appliers that want the same pack take turns.
/// </summary>
public sealed partial class Apply : IDisposable
{
    /// <summary>The version of a pack that isn't installed.</summary>
    public const string ZeroPatchVersionId = "00000";

    const int ShareOfUnpacked = 2; // in the progress: each byte is first unpacked, then applied

    readonly CrEngine routines = new();
    EngineCoroutine? main;
    IDownloader? download;
    PackUpdate? pack;
    Unpacker? unpacker;
    long progressTotal;
    long progressDone;

    static Apply()
    {
        UseUsualLimits();
        Engine.Ended += UseUsualLimits;
    }

    // Set by the server's constants. A missing size leaves the value as it is.

    /// <summary>How many bytes may be downloaded ahead of unpacking.</summary>
    public static int DnldChunkBufSize
    {
        get;
        set => field = value > 0 ? value : field;
    }

    /// <summary>The time limit for one download on the network, in seconds.</summary>
    public static int DnldTimeoutEngine { get; set; }

    /// <summary>Seconds of game time without new data after which a download is given up; 0 for no limit.</summary>
    public static int DnldTimeoutUser { get; set; }

    /// <summary>Bytes to unpack each frame.</summary>
    public static int UnpackChunkSize
    {
        get;
        set => field = value > 0 ? value : field;
    }

    /// <summary>Bytes to copy from old files each frame.</summary>
    public static int FileCopyChunkSize
    {
        get;
        set => field = value > 0 ? value : field;
    }

    /// <summary>Whether the last phase of any applier failed.</summary>
    public static bool ResultError { get; set; }

    public static Exception? ResultException { get; set; }

    public bool IsRunning => main is { Finished: false };

    /// <summary>What ended this applier's last phase; null if it succeeded.</summary>
    public Exception? Failure { get; private set; }

    /// <summary>
    /// A routine that finds out which set each pack needs, and its size. It always ends by itself; the outcome is in
    /// <see cref="ResultError"/>.
    /// </summary>
    public IEnumerator DoGetHeaders(ApplyInfo info) => Run(GetHeaders(info));

    /// <summary>A routine that applies every necessary set, in order. Ends like <see cref="DoGetHeaders"/>.</summary>
    public IEnumerator DoApplyPatch(ApplyInfo info) => Run(ApplySets(info));

    /// <summary>Ends everything at once, including anything that would start later.</summary>
    public void Abort()
    {
        Shutdown();
        Failure = new AbortException();
        PublishResult();
    }

    /// <summary>Aborts a phase that is still running.</summary>
    public void Dispose()
    {
        if (IsRunning)
            Abort();
    }

    /// <summary>Copies this applier's result to the one that all appliers share.</summary>
    internal void PublishResult() => (ResultError, ResultException) = (Failure != null, Failure);

    static void UseUsualLimits()
    {
        DnldChunkBufSize = UnpackChunkSize = FileCopyChunkSize = 65536;
        DnldTimeoutEngine = DnldTimeoutUser = 600;
    }

    IEnumerator Run(IEnumerator phase)
    {
        if (Failure is not AbortException)
        {
            Failure = null;
            main = routines.StartCoroutine(phase, OnExceptionHandler);
        }
        PublishResult();
        try
        {
            for (routines.Update(); IsRunning; routines.Update())
                yield return null;
        }
        finally
        {
            Shutdown(); // also if the routine's host is destroyed
        }
        PublishResult();
    }

    /// <summary>The first failure ends the phase, and is the one that is reported.</summary>
    void OnExceptionHandler(Exception error)
    {
        routines.StopCoroutines(); // so that they close their files
        if (error is InvalidDataException)
            pack?.Distrust();
        if (error is InvalidDataException or PatchException { Message: Unpacker.Failure })
            pack?.ForgetArrived();
        Shutdown();
        Failure ??= error;
    }

    void Shutdown()
    {
        routines.StopCoroutines();
        download?.Dispose();
        EndSet();
    }

    void EndSet()
    {
        unpacker?.Dispose();
        pack?.Dispose();
        (pack, unpacker) = (null, null);
    }

    void Progress(ApplyInfo info, long bytes)
    {
        if (bytes == 0)
            return;
        progressDone += bytes;
        info.CbProgress?.Invoke("Apply", MathF.Min(1, (float)progressDone / progressTotal));
    }
}
