using Ulvar;

/// <summary>
/// Wakes the stage on which sessions play, and knows whether a mission or the menus have it. There is one, in the front
/// end's scenes, so that it is ready before any session starts.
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

    public SceneCollection? sceneCollection; // scenes of its own, which load before the level is ready
    public SceneRoot? sceneRoot; // is not ready until the level is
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

    /// <summary>Seconds; grows in every frame.</summary>
    public float ExitTimer { get; set; }

    public bool ExitResponseValid { get; set; }

    /// <summary>Without a search through all scenes, since callers ask in every frame.</summary>
    static LevelController? Present => ValidInstance(canCreate: false) ? Instance : null;

    /// <returns>False if that is the mode already, or one that has nothing to run.</returns>
    public static bool SetMode(Mode mode) => Present?.logicController.SetLogicMode((int)mode) ?? false;

    public static void SetComplete() => Present?.levelRunning = false;

    public void AwakeLevel()
    {
        levelAwake = true;
        EventManager.BroadcastEvent("OnLevelAwake", this);
    }

    /// <summary>Tells the player that the level is busy, or no longer.</summary>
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

    /// <summary>Switches what lies directly below those children that are marked as disabled on load.</summary>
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

    /// <summary>An object of the level, under a name.</summary>
    public sealed class ObjectKeyValuePair
    {
        public string key = "";
        public SceneObject? value;
    }
}
