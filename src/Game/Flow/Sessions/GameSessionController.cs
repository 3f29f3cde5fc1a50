using System.Collections;

/// <summary>Starts sessions one after another, runs the active session's mission, and notifies the managers.</summary>
public sealed partial class GameSessionController : ResourceControllerAuto<GameSessionController>, IGameFlow
{
    const int MaxScenarioDataCacheSize = 12;
    const int MaxNavDataCacheSize = 4;

    public bool useLocalScenarioData; // a developer's switch; scenarios come from the server all the same

    readonly UlvarYieldInstruction emptyYieldInstruction = new("GSEmpty");
    readonly RecentlyUsed<ScenarioData> scenarioDataCache = new(MaxScenarioDataCacheSize);
    readonly RecentlyUsed<byte[]> navDataCache = new(MaxNavDataCacheSize);
    uint pendingSessionStartFlags;

    public GameSession? ActiveSession { get; private set; }

    /// <summary>While a session is loading, none is active.</summary>
    public GameSession? LoadingSession { get; private set; }

    public GameSession? ActiveOrLoadingSession => ActiveSession ?? LoadingSession;

    /// <summary>The session that starts with the next change of screen.</summary>
    public GameSession? PendingSession { get; private set; }

    /// <summary>The session that the last start replaced.</summary>
    public GameSession? CompletedSession { get; private set; }

    /// <param name="callback">Receives true even if the start failed: check <see cref="GameSession.Error"/>.</param>
    public GameSession StartSession(GameSession session, Action<bool>? callback = null)
    {
        StartCoroutine(StartSession_Async(session, GameSession.includeAll, callback));
        return session;
    }

    public GameSession StartSession(GameSession session, uint flags)
    {
        StartCoroutine(StartSession_Async(session, flags, callback: null));
        return session;
    }

    public GameSession StartSession(string uid, Action<bool>? callback) =>
        StartSession(new GameSession(uid, this), callback);

    /// <summary>Releases the active session and starts this one. If already active, it keeps what is loaded.</summary>
    public IEnumerator StartSession_Async(GameSession session, uint flags, Action<bool>? callback)
    {
        var continues = session == ActiveSession;
        CompletedSession = continues ? null : ActiveSession;
        session.SetWaiting();
        if (CompletedSession is { } replaced)
            yield return StartCoroutine(replaced.During(replaced.ReleaseSession_Async(unload: false)));
        LoadingSession = session;
        ActiveSession = null;
        if (continues)
            session.Continue(flags);
        else
            session.Start(flags);
        while (session.keepWaiting)
            yield return null;
        if (session.Failed)
            session.GiveUp();
        ActiveSession = session;
        LoadingSession = null;
        OnSessionStart(session);
        callback?.Invoke(true);
    }

    /// <summary>Afterwards no session is active. The released one can be waited for.</summary>
    public void ReleaseSession(bool unload)
    {
        ActiveSession?.Release(unload);
        ActiveSession = null;
    }

    public void SetNextSession(GameSession? session, uint flags = GameSession.includeAll)
    {
        PendingSession = session;
        pendingSessionStartFlags = flags;
    }

    /// <summary>Starts the pending session, if there is one.</summary>
    public UlvarYieldInstruction ProcessPendingSession()
    {
        if (PendingSession is not { } session)
            return emptyYieldInstruction;
        PendingSession = null;
        return StartSession(session, pendingSessionStartFlags);
    }

    /// <summary>Whether the pending session has a level to load.</summary>
    public bool WaitForPendingSession() =>
        PendingSession is { } next && (ActiveSession?.WaitForNextSession(next) ?? next.LevelDefinitionKey.Length > 0);

    public bool ShowNamedSceneSection(string id, bool state) =>
        ActiveOrLoadingSession != null && GameSession.ShowNamedSceneSection(id, state);

    /// <summary>The first object with that name in the session's level, active or not.</summary>
    public static SceneObject? FindSessionGameObjectByName(string name)
    {
        if (!ValidInstance() || Instance.ActiveOrLoadingSession == null)
            return null;
        return GameSession
            .SceneCollection?.RootObjects()
            .Select(root => Helper.FindInChildren(root, name))
            .FirstOrDefault(static found => found != null);
    }

    public void CacheScenarioData(string key, ScenarioData data) =>
        scenarioDataCache.Store(key, new ScenarioData(data));

    /// <summary>A copy, since a scenario's records change while it runs.</summary>
    public ScenarioData? GetCachedScenarioData(string key) =>
        scenarioDataCache.Find(key) is { } data ? new ScenarioData(data) : null;

    public void CacheNavData(string key, byte[] bytes) => navDataCache.Store(key, bytes);

    public byte[]? GetCachedNavData(string key) => navDataCache.Find(key);

    /// <summary>The server may have new data, and the pending session is no longer wanted.</summary>
    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        scenarioDataCache.Clear();
        navDataCache.Clear();
        PendingSession = CompletedSession = null;
        return null;
    }

    protected override void OnFrame() => ActiveSession?.MissionInstance?.UpdateMission();

    protected override void OnLateFrame() => ActiveSession?.MissionInstance?.CheckMissionCriteria();
}
