using System.Collections;

namespace Patch2;

/// <summary>
/// Brings packs from the version that is installed to the one that is wanted: it reads the headers of their patch sets,
/// then downloads the sets and applies them. A pack changes as a whole or not at all. An applier runs one phase at a
/// time, on the main thread; appliers that want the same pack take turns.
/// </summary>
public sealed partial class Apply : IDisposable
{
    /// <summary>The version of a pack that isn't installed.</summary>
    public const string ZeroPatchVersionId = "00000";

    const int ShareOfUnpacked = 2; // in the progress: a byte is unpacked, and then carried out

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

    // The server's constants set these. A size that they lack stays as it is.

    /// <summary>Bytes that may be downloaded before they are unpacked.</summary>
    public static int DnldChunkBufSize
    {
        get;
        set => field = value > 0 ? value : field;
    }

    /// <summary>Seconds that one download may take on the network.</summary>
    public static int DnldTimeoutEngine { get; set; }

    /// <summary>Seconds of the game's time in which nothing may arrive before a download is given up; 0 for any.</summary>
    public static int DnldTimeoutUser { get; set; }

    /// <summary>Bytes to unpack in a frame.</summary>
    public static int UnpackChunkSize
    {
        get;
        set => field = value > 0 ? value : field;
    }

    /// <summary>Bytes to copy from old files in a frame.</summary>
    public static int FileCopyChunkSize
    {
        get;
        set => field = value > 0 ? value : field;
    }

    /// <summary>Whether the last phase of any applier failed.</summary>
    public static bool ResultError { get; set; }

    public static Exception? ResultException { get; set; }

    public bool IsRunning => main is { Finished: false };

    /// <summary>What ended the last phase of this applier; none if it went well.</summary>
    public Exception? Failure { get; private set; }

    /// <summary>
    /// A routine that finds out which set each pack needs, and how large it is. It always ends by itself; ask
    /// <see cref="ResultError"/> how.
    /// </summary>
    public IEnumerator DoGetHeaders(ApplyInfo info) => Run(GetHeaders(info));

    /// <summary>A routine that applies every set that is needed, in their order. It ends as the other one does.</summary>
    public IEnumerator DoApplyPatch(ApplyInfo info) => Run(ApplySets(info));

    /// <summary>Ends everything at once, and whatever would begin later.</summary>
    public void Abort()
    {
        Shutdown();
        Failure = new AbortException();
        PublishResult();
    }

    /// <summary>A phase that still runs ends as if it were aborted.</summary>
    public void Dispose()
    {
        if (IsRunning)
            Abort();
    }

    /// <summary>Makes the result that all appliers share that of this one.</summary>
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
            Shutdown(); // also when the routine's host goes
        }
        PublishResult();
    }

    /// <summary>The first failure ends the phase, and is the one that counts.</summary>
    void OnExceptionHandler(Exception error)
    {
        routines.StopCoroutines(); // so that they let go of their files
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
