using Ulvar;

/// <summary>
/// Wakes the level in which sessions play, and knows whether a mission or the menus are using it. There is one, in the
/// front end's scenes, so that it is ready before any session starts.
/// </summary>
public sealed class LevelController : ResourceController<LevelController>
{
    public enum Mode
    {
        boot,
        loading,
        levelIntro,
        playerIntro,
        ui,
        playing,
        missionComplete,
        gameOver,
        quit,
    }

    public enum LevelExitReason
    {
        none,
        gameQuit,
        missionComplete,
        missionFail,
        missionFail_timeOut,
        missionFail_squadDead,
        missionFail_targets,
        missionProgress,
        missionProgress_raid,
    }

    public SceneCollection? sceneCollection; // the level's own scenes, which load before it is ready
    public SceneRoot? sceneRoot; // isn't ready until the level is
    public List<ObjectKeyValuePair> objectRefs = [];

    readonly LogicControllerBase logicController = new();
    Dictionary<string, SceneObject?>? objectRefsMap;
    bool showsSpinner;
    bool levelRunning = true;
    bool levelAwake;

    public static Mode CurrentMode => (Mode)(Present?.logicController.CurrentMode ?? LogicControllerBase.NoMode);

    public static bool IsLevelPlaying => CurrentMode == Mode.playing;

    public static bool LevelExiting => CurrentMode > Mode.playing;

    public static bool LevelFailed => CurrentMode == Mode.gameOver;

    public static bool LevelRunning => Present is { levelRunning: true };

    public static bool LevelAwake
    {
        get => Present is { levelAwake: true };
        set => Present?.levelAwake = value;
    }

    public LevelExitReason ExitReason { get; set; }

    /// <summary>In seconds; counts up every frame.</summary>
    public float ExitTimer { get; set; }

    public bool ExitResponseValid { get; set; }

    /// <summary>Doesn't search all scenes, since callers ask every frame.</summary>
    static LevelController? Present => ValidInstance(canCreate: false) ? Instance : null;

    /// <returns>False if the level is already in that mode, or the mode doesn't exist.</returns>
    public static bool SetMode(Mode mode) => Present?.logicController.SetLogicMode((int)mode) ?? false;

    public static void SetComplete() => Present?.levelRunning = false;

    public void AwakeLevel()
    {
        levelAwake = true;
        EventManager.BroadcastEvent("OnLevelAwake", this);
    }

    /// <summary>Shows or hides the sign that the level is busy.</summary>
    public void ShowSpinner(bool show)
    {
        if (show == showsSpinner)
            return;
        showsSpinner = show;
        if (show)
            WaitUIManager.Instance.PushWaitState(visibilityDelaySecs: 0);
        else
            WaitUIManager.Instance.PopWaitState();
    }

    public void EnableChildren(bool state) => ActivateChildren(Transform, state);

    /// <summary>For each child marked as disabled on load, switches the objects right below it.</summary>
    public void EnableLoadDisabledChildren(bool state)
    {
        foreach (var child in Transform.Children.Where(static child => child.Get<DisabledOnLoad>() != null).ToArray())
            ActivateChildren(child, state);
    }

    public SceneObject? ReferencedObject(string key)
    {
        if (objectRefsMap == null)
        {
            objectRefsMap = [];
            foreach (var reference in objectRefs)
                objectRefsMap[reference.key] = reference.value;
        }
        return objectRefsMap.GetValueOrDefault(key);
    }

    public void EnableComponent<T>(string key, bool state)
        where T : Component => ReferencedObject(key)?.Get<T>()?.Enabled = state;

    protected override void OnStart()
    {
        logicController.RegisterLogicMode((int)Mode.boot, new LevelModeBoot(this));
        logicController.RegisterLogicMode((int)Mode.loading, new LevelModeLoading(this));
        logicController.RegisterLogicMode((int)Mode.ui, new LevelModeMissionUI(this));
        logicController.RegisterLogicMode((int)Mode.playing, new LevelModePlaying(this));
        SetMode(Mode.boot);
    }

    protected override void OnFrame()
    {
        ExitTimer += Time.Delta;
        logicController.UpdateController();
        GameFlowController.ResetInactivityTimeOut();
    }

    static void ActivateChildren(Transform parent, bool state)
    {
        foreach (var child in parent.Children.ToArray())
            child.SceneObject.Active = state;
    }

    /// <summary>A named object of the level.</summary>
    public sealed class ObjectKeyValuePair
    {
        public string key = "";
        public SceneObject? value;
    }
}
