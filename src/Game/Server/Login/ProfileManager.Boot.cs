/*
 * Takes the game from no connection to a logged-in player with a profile. BootServer starts a
 * coroutine that pulls one request after another from BootSteps, waits for its answer and stops at
 * the first failure. The outcome is kept in logInStatus, which SafeToRequest and ProfileValid
 * consult before requests are sent. BootReset sets it back to Stopped and clears the groups'
 * loaded flags.
 */
using System.Collections;

public partial class ProfileManager
{
    public enum LogInStatus
    {
        Stopped = 0,
        InProgress = 1,
        Ended = 2,
        Failed = 3,
    }

    public LogInStatus logInStatus { get; set; }

    /// <summary>Whether a player is logged in and his requests would be sent.</summary>
    public static bool ProfileValid() =>
        ValidInstance() && ServerDataManager.ValidInstance() && Instance.SafeToRequest();

    public bool LoginHasEnded => logInStatus == LogInStatus.Ended;

    /// <summary>
    /// A finished login isn't enough, since a fatal server error can still occur afterwards.
    /// </summary>
    public bool SafeToRequest() => LoginHasEnded && !ServerDataManager.Instance.ServerErrorFatal();

    /// <summary>Forgets the player and everything in progress.</summary>
    public void BootReset()
    {
        StopRoutines();
        loginHandler.isExecuting = false;
        logInStatus = LogInStatus.Stopped;
        ResetBootFileGroups();
        ClearCards();
        ServerDataManager.Instance.Initialise();
    }

    /// <summary>Connects to the server, loads the first data files, logs in and fetches the profile.</summary>
    public RequestHandle BootServer(IProgress? iProgress)
    {
        var handle = new RequestHandle("Boot");
        StartCoroutine(BootServer_Async(handle, iProgress));
        return handle;
    }

    IEnumerator BootServer_Async(RequestHandle handle, IProgress? progress)
    {
        logInStatus = LogInStatus.InProgress;
        var failed = false;
        // BootSteps is lazy, so leaving the loop means that the later requests are never created.
        foreach (var step in BootSteps(progress))
        {
            while (step.keepWaiting)
                yield return null;
            failed = step.AckResponse();
            if (failed)
                break;
        }
        // The status is set before the handle is answered, so whoever waits for the handle finds
        // the final value.
        logInStatus = failed ? LogInStatus.Failed : LogInStatus.Ended;
        handle.ResponseHandler(failed);
    }

    /// <summary>Each step only starts when the caller asks for it.</summary>
    IEnumerable<RequestHandle> BootSteps(IProgress? progress)
    {
        yield return RequestServerStatus();
        // Must come before the groups: it empties the file queue, and its hashes decide whether a
        // file on the disk is current.
        yield return ServerDataManager.Instance.RequestDataFileHashes();
        foreach (var name in bootFileGroups)
        {
            // The name is both the key of the group and the name under which its progress is
            // reported.
            yield return serverFileGroupMap
                .GetValueOrDefault(name, UnknownGroup(name))
                .RequestFiles(name, share => progress?.SetProgress(name, share));
        }
        yield return LoginAsync();
        yield return RequestProfile();
        // Runs only after the profile request has succeeded. The update is a step like the others,
        // so its failure fails the boot.
        if (profile.CartelUID is { Valid: true })
            yield return RequestCartelMemberUpdate();
    }

    /// <summary>
    /// The exception is thrown only when the group is loaded. AskForFiles catches it there, so a
    /// wrong name ends in a failed boot with a server error and not in a broken coroutine.
    /// </summary>
    static ServerFileGroup UnknownGroup(string name) =>
        new([new(static () => 0, () => throw new KeyNotFoundException($"There is no group of files named {name}"))]);
}
