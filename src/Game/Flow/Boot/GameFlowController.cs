using System.Collections;
using Ulvar;

/// <summary>Starts the game from the boot scene, runs its shell, and keeps what outlasts a boot.</summary>
public sealed partial class GameFlowController : MonoSingleton<GameFlowController>, IGameFlow
{
    public const string GameResourcesPath = "Assets/GameData/GameResource/Prefabs/GameResources.prefab";
    public const string SoundsPath = "Sounds";

    public SceneObject? globalScenesPrefab; // contains the collection of scenes that stay for the whole run
    public BootUI? bootUI;
    public Camera? bootCamera;
    public Camera? defaultCamera; // clears the picture while no scene has a camera
    public List<SceneObject> postBootAwakeList = []; // activated once the player's profile has arrived

    readonly Dictionary<string, int> flowStageCounts = [];
    float serverBootTime;
    bool forceRestart;
    bool loadingServerData;
    int bootCount;

    static GameFlowController() =>
        Engine.Ended += static () =>
        {
            GlobalScenes = null;
            GlobalScenesReady = enableInactivityTimeOut = false;
        };

    /// <summary>
    /// Whether the game is to boot again, from wherever it is. The next boot takes that back as it begins, and nothing else
    /// does: the player may also ask for a restart while the game boots.
    /// </summary>
    public static bool ForceRestart
    {
        get => Present is { forceRestart: true };
        set => Present?.forceRestart = value;
    }

    public static bool LoadingServerData => Present is { loadingServerData: true };

    /// <summary>How many seconds all boots so far have waited for the server.</summary>
    public static float ServerBootTime => Present?.serverBootTime ?? 0;

    public static SceneObject? GlobalScenes { get; private set; }

    public static bool GlobalScenesReady { get; private set; }

    /// <summary>The stage that was started last.</summary>
    public string? GameFlowStage { get; set; }

    /// <summary>Doesn't search all scenes, since callers ask every frame.</summary>
    static GameFlowController? Present => ValidInstance(canCreate: false) ? Instance : null;

    public BootUI? BootUI() => bootUI;

    public bool IsColdBoot() => bootCount == 0;

    public static void ShowDefaultCamera(bool state) => Present?.defaultCamera?.SceneObject.Active = state;

    public void OnBeginLoadServerData() => loadingServerData = true;

    public void AwakePostBootComponents()
    {
        foreach (var sleeper in postBootAwakeList.Where(static sleeper => sleeper.Alive()))
            sleeper.Active = true;
    }

    public void UpdateServerBootTime() => serverBootTime += Time.Delta;

    public Routine StartFlowStage(IEnumerator routine, string stageName)
    {
        GameFlowStage = stageName;
        flowStageCounts[stageName] = FlowStageCount(stageName) + 1;
        return StartCoroutine(routine);
    }

    public int FlowStageCount(string stageName) => flowStageCounts.GetValueOrDefault(stageName);

    /// <summary>Loads the scenes that stay for the whole run. Only the first call has an effect.</summary>
    public static IEnumerator LoadGlobalScenes(SceneObject? gsPrefab)
    {
        if (GlobalScenesReady || GlobalScenes != null) // a failed boot may have left them loading
            yield break;
        if ((gsPrefab ?? FindGlobalSceneObject()) is { } template)
        {
            GlobalScenes = template.Copy();
            GlobalScenes.Name = template.Name;
            SceneManager.AddToPartition(GlobalScenes, PartitionID.SceneGroups);
            yield return GlobalScenes.Get<SceneCollection>()?.LoadAsync(activate: true);
            yield return Core.WaitForEndOfFrame;
        }
        ProjectGlobals.OnGlobalScenesLoaded();
        GlobalScenesReady = true;
    }

    public static IEnumerator LoadCommonComponents()
    {
        yield return GameAssetManager.Instance.LoadSingletonAsset<GameResourceHolder>(GameResourcesPath, true);
        var sounds = AssetManager.LoadAsset(SoundsPath, asyncLoad: true);
        yield return sounds;
        Audio.Load(sounds.GetAsset<SoundBank>() ?? new SoundBank());
    }

    /// <summary>Fetches the server's latest changes to its constants, and lets the managers take them in.</summary>
    /// <returns>Has a response only if the request failed.</returns>
    public RequestHandle ReloadHotTweak()
    {
        var handle = new RequestHandle("Hot Tweak Reload");
        StartCoroutine(Reload());
        return handle;

        IEnumerator Reload()
        {
            var request = ProfileManager.Instance.RequestHotTweak();
            yield return request;
            if (request.AckResponse())
                handle.ResponseHandler(true);
            else
                yield return GameFlow.OnHotTweakReload();
            handle.ClearWaiting();
        }
    }

    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        this.bootCount = bootCount;
        return null;
    }

    protected override void OnStart()
    {
        Log.Written += OnHandleLogCallback;
        StartCoroutine(StartGame());
    }

    protected override void OnFrame() =>
        Engine.Current.Hurries =
            bootUI is { Running: true }
            || (GameSessionController.ValidInstance() && GameSessionController.Instance.LoadingSession != null);

    protected override void OnDestroyed()
    {
        Log.Written -= OnHandleLogCallback;
        base.OnDestroyed();
    }

    IEnumerator StartGame()
    {
        yield return BootTweaks.RefreshBootTweak();
        Core.Init();
        Screen.KeepAwake = true;
        InitInactivityTimeOut();
        Screen.RunInBackground |= BootSettings.Instance is { applicationRunInBackground: true };
        StartCoroutine(GameFlow.GameShell());
    }

    static void OnHandleLogCallback(LogLine line) => CrashReporter.Remember(line.Text);

    static SceneObject? FindGlobalSceneObject() =>
        Find.Everything<SceneCollection>()
            .Find(static found =>
                found.Transform.Parent == null && found.Name == ProjectGlobals.GlobalScenesObjectName()
            )
            ?.SceneObject;
}
