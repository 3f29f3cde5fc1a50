/*
 * Opens, times and closes the play session, driven by the game's boot flow and by frames.
 * OnProfileReady runs StartManager, which lifts isManagerPaused and calls StartSession; Begin then
 * sends leftover snapshots, creates the SessionData and stores the new totals. While SafeToLog
 * holds, OnFrame adds play time, saves at intervals and, after a timeout, has ForceSendSession
 * replace the session. EndSession must come before a new start, because StartSession refuses while
 * a session is open.
 */
using System.Collections;

/// <summary>
/// Records what the player does in the game, to help improve it. There is one session at a time, which ends after a
/// long pause. Errors here are logged, and only cost the report.
/// </summary>
public sealed partial class AnalyticsDataManager : MonoSingletonAuto<AnalyticsDataManager>, IGameFlow
{
    const string DebugHdr = "AnalyticsDataManager";

    readonly UlvarYieldInstruction yielder = new("Analytics");

    SessionData session = new();
    /// <summary>
    /// Outlives the session, so that Begin can tell a change of account from a return of the same
    /// player.
    /// </summary>
    string lastProfileId = "";

    /// <summary>
    /// Limits both the time without input and the time in the background; 900 is 15 minutes.
    /// </summary>
    int idleSeconds = 900;
    int saveSeconds = 60;
    int maxModeChanges = 32;

    bool isManagerPaused = true;
    /// <summary>
    /// Until this is set, a timeout doesn't replace the session.
    /// </summary>
    bool firstLaunchReached;
    /// <summary>
    /// Stays true once a profile has been seen, so the clock doesn't jump back to machine time if
    /// the profile goes away.
    /// </summary>
    bool useServerTime;
    DateTime? inBackgroundSince;
    bool wasAwayTooLong;
    DateTime lastUpdateTime,
        lastTouchTime,
        lastSaveTime;

    public bool SessionStarted => session.UserId.Length > 0;

    public bool SafeToLog => !isManagerPaused && inBackgroundSince == null && SessionStarted && HasProfile;

    static bool HasProfile => ProfileManager.ProfileValid();

    /// <summary>
    /// Halves round to the even second, so 2.5 seconds after the epoch gives 2. The time must be
    /// UTC, since the subtraction ignores its kind.
    /// </summary>
    public static long UnixTime(DateTime time) => (long)Math.Round((time - DateTime.UnixEpoch).TotalSeconds);

    /// <summary>1 if the profile is marked as a tester's, otherwise 0.</summary>
    public static int TestUserVal() => HasProfile && ProfileManager.Instance.GetProfile().AnalTU ? 1 : 0;

    /// <summary>The machine's time until there is a profile, then the server's.</summary>
    public DateTime GetServerTime() =>
        (useServerTime = useServerTime || HasProfile) ? ProfileManager.Instance.GetServerTime() : WallClock.UtcNow;

    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        isManagerPaused = true;
        firstLaunchReached = false;
        // A first boot has no session, and EndSession would log that as an error.
        if (SessionStarted)
            EndSession();
        return null;
    }

    public UlvarYieldInstruction OnProfileReady(int bootCount)
    {
        StartCoroutine(yielder.During(StartManager()));
        return yielder;
    }

    /// <summary>
    /// Leaves the session open but stops its clock; OnBootStart ends it.
    /// </summary>
    public void OnNetworkErrorRestart() => isManagerPaused = true;

    public void OnProfileChanging() => EndSession();

    /// <summary>Saves the session's current state in the next frame.</summary>
    public void ForceSessionSave()
    {
        if (!SafeToLog)
            return;
        Guard(Refresh);
        // Makes the interval check in UpdateSessionTime pass in the next frame.
        lastSaveTime = DateTime.MinValue;
    }

    protected override void OnFrame()
    {
        UlvarAnalyticsManager.UpdateAverageFPS();
        var now = GetServerTime();
        var elapsed = now - lastUpdateTime;
        // Moves on even while logging is off, so that time isn't added to the session later.
        lastUpdateTime = now;
        // IdleTimeIsUp stands first because it must run in each frame to keep lastTouchTime
        // current.
        var timedOut = IdleTimeIsUp(now) || wasAwayTooLong;
        wasAwayTooLong = false;
        if (!SafeToLog)
            return;
        // Comes before the restart, so that the ending session still gets this frame's time.
        UpdateSessionTime(now, elapsed);
        if (timedOut && firstLaunchReached)
            StartCoroutine(ForceSendSession());
    }

    // Frames continue in the background, but that time doesn't count as play.
    protected override void OnPause(bool paused)
    {
        var now = GetServerTime();
        if (paused)
        {
            // A repeated pause keeps the first time, so the whole absence is measured.
            inBackgroundSince ??= now;
        }
        else if (inBackgroundSince is { } since)
        {
            wasAwayTooLong = (now - since).TotalSeconds >= idleSeconds;
            (inBackgroundSince, lastUpdateTime) = (null, now);
        }
    }

    /// <summary>The next start reports the session, up to its last second.</summary>
    protected override void OnQuit()
    {
        if (SafeToLog)
            SaveSession();
    }

    bool IdleTimeIsUp(DateTime now)
    {
        var isTouched = Ulvar.InputManager.TouchCount > 0 || !Input.PointerMotion.Equals(default);
        var isUp = !isTouched && (now - lastTouchTime).TotalSeconds >= idleSeconds;
        // A timeout restarts the count too: without input since 0 s, it is reported at about 900 s
        // and again at 1800 s, not in each frame between.
        if (isTouched || isUp)
            lastTouchTime = now;
        return isUp;
    }

    void UpdateSessionTime(DateTime now, TimeSpan elapsed)
    {
        session.EndTime = now;
        session.Duration += elapsed.TotalSeconds;
        if ((now - lastSaveTime).TotalSeconds < saveSeconds)
            return;
        lastSaveTime = now;
        SaveSession();
    }

    IEnumerator StartManager()
    {
        facts["notif_allowed"] = facts["last_mission"] = "";
        // Must precede StartSession, or SafeToLog would make Begin's ForceSessionSave do nothing.
        isManagerPaused = false;
        yield return StartSession();
    }

    IEnumerator ForceSendSession()
    {
        EndSession();
        yield return StartSession();
    }

    IEnumerator StartSession()
    {
        RequestHandle? storing = null;
        var id = ProfileManager.Instance.InviteID() ?? "";
        if (id.Length == 0 || !id.All(char.IsAsciiLetterOrDigit)) // the id becomes part of a file name
            LogError("StartSession : invalid id");
        else if (SessionStarted)
            LogError("StartSession : in session");
        else if (!Guard(() => storing = Begin(id)))
            session.End();
        // Null if a check failed or Begin threw. In the latter case the session may already have
        // had its id, so it was ended to let a later start through.
        if (storing == null)
            yield break;
        yield return storing;
        // End only clears the id: time stops counting, and nothing is reported.
        if (storing.AckResponse())
            session.End();
    }

    /// <returns>The request that stores the player's new totals.</returns>
    RequestHandle Begin(string id)
    {
        LogInfo($"StartSession {lastProfileId.Length > 0 && lastProfileId != id}");
        InitSamplingRates();
        // Comes before the new session, whose own snapshot is also named after the player's id.
        SendSavedSessions(id);
        // Resets the clocks, so that neither play time nor idle time from before the start counts.
        var now = lastUpdateTime = lastTouchTime = GetServerTime();
        session = new SessionData
        {
            UserId = id,
            StartTime = now,
            EndTime = now,
        };
        // Filled only when the account changed: B after A gives A, but A after A gives an empty
        // text.
        session.Set("last_user_id", lastProfileId == id ? "" : lastProfileId);
        lastProfileId = id;
        DescribeStart(now);
        var totals =
            SessionTotals
                .Parse(GetClientData(ProfileManager.ClientDataIndex.Analytics))
                ?.Next(now, Preferences.GetFloat(UncountedKey(id)))
            ?? SessionTotals.First(now);
        // Removed once added, so that the next start doesn't count it again. With 5 sessions and
        // 1000 s stored and 120 s here, the totals become 6 and 1120.
        Preferences.Delete(UncountedKey(id));
        session.Set("session_counter", totals.Sessions);
        (session.EarlierPlay, session.ActiveDay) = (totals.Seconds, totals.DaysPlayed);
        ForceSessionSave();
        return SetClientData(ProfileManager.ClientDataIndex.Analytics, totals.ToString());
    }

    void EndSession()
    {
        if (!SessionStarted)
        {
            LogError("EndSession outside session");
            return;
        }
        LogInfo("EndSession");
        SaveSession(); // so that a crash during the report loses nothing
        LogSessionAccount(session, loaded: false);
        // Once reported, the snapshot must go, or the next start would send it again.
        Guard(() => File.Delete(SnapshotOf(session.UserId)));
        // Comes last, because the steps above need the UserId that it clears.
        session.End();
    }

    /// <returns>Whether the work was completed.</returns>
    static bool Guard(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception error)
        {
            DuzivUdizorEzo.Log(error, DebugHdr);
            return false;
        }
    }

    static void LogInfo(string text) => DuzivUdizorEzo.Log(text, "", LogKind.Information, DebugHdr);

    static void LogWarning(string text) => DuzivUdizorEzo.Log(text, "", LogKind.Warning, DebugHdr);

    static void LogError(string text) => DuzivUdizorEzo.Log(text, "", LogKind.Error, DebugHdr);
}
