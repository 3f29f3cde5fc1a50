/*
 * Drives the game in an endless cycle. GameShell prepares the device once, then for each cycle
 * notifies the listeners, runs Boot, and hands over to RunGame, which loads the front end, keeps
 * it until the menus stop, and unloads it so that the next cycle can start. ForceRestart connects
 * the parts: it makes RunGame skip the menus or leave the error screen, and the next boot clears
 * it. The On... methods pass each phase to the singletons that implement IGameFlow, and the timers
 * log how long the stages take.
 */
using System.Collections;
using Ulvar;

/// <summary>The game's shell: it boots, runs the menus until they close for a restart, and boots again.</summary>
public static partial class GameFlow
{
    public const string BootScene = "Boot"; // part of the program; starts the shell
    public const string FrontEndLevel = "FrontEnd";
    public const string SceneReadyEvent = "OnSceneReady";

    const int ShaderDetail = 800;
    const int WarmUpShaderDetail = 200;

    static Utils.DebugTimeSpan? stageTimer;
    static Utils.DebugTimeSpan? firstBootToUITimer;
    static int shellCycleCount;

    /// <summary>
    /// Static fields can outlast an engine run within the same process, so they are reset when the
    /// engine ends; otherwise the next run would begin with an old count and old timers.
    /// </summary>
    static GameFlow() =>
        Engine.Ended += static () =>
        {
            stageTimer = firstBootToUITimer = null;
            shellCycleCount = 0;
        };

    static GameFlowController Controller => GameFlowController.Instance!;

    /// <summary>How often the game has restarted in this run.</summary>
    public static int ShellCycleCount() => shellCycleCount;

    public static Routine StartCoroutine(IEnumerator routine) => Controller.StartCoroutine(routine);

    public static IEnumerator GameShell()
    {
        yield return PrepareDevice();
        // Counts from 0, so bootCount is also the number of restarts: it is 2 during the third
        // boot.
        for (var bootCount = 0; ; bootCount++)
        {
            shellCycleCount = bootCount;
            StartStageTimer("PreBoot");
            // Only the first boot is measured. In later cycles this is null, and the log call in
            // RunGame does nothing.
            firstBootToUITimer = bootCount == 0 ? new Utils.DebugTimeSpan("[SDATA] First boot to UI") : null;
            UIMaterialManager.ReleaseAllMaterials();
            yield return OnBootStart(bootCount);
            yield return Controller.StartFlowStage(Boot(bootCount), "Boot");
            OnBootComplete(bootCount);
            yield return StartCoroutine(RunGame(bootCount, Controller.bootUI));
        }
    }

    /// <summary>Ends when the menus have closed for a restart.</summary>
    public static IEnumerator RunGame(int bootCount, IProgress? progress)
    {
        yield return StartCoroutine(LoadLevel(FrontEndLevel, progress));
        if (MenuController.Instance == null)
        {
            yield return ReportMissingMenus();
            yield break;
        }
        // A restart may have been requested during the boot or while the level loaded. The menus
        // then never open, but the level is still unloaded below. The flag stays set for the next
        // boot to clear.
        if (!GameFlowController.ForceRestart)
        {
            WarmUpShaders();
            MenuController.Activate(true);
            // A mode that is already set is kept.
            if (MenuController.GetMode() == MenuController.MenuModes.noMode)
                yield return StartCoroutine(MenuController.SetFrontendInitialMode(bootCount));
            firstBootToUITimer?.Log();
            while (MenuController.MenuRunning)
                yield return null;
        }
        if (MenuController.Instance is not { } closing)
            yield break;
        // Scenes must not go while the menus still have resources in use, so the unloading waits
        // for them.
        while (closing.ResourceBusy())
            yield return Core.WaitForEndOfFrame;
        yield return StartCoroutine(UnloadLevel(FrontEndLevel));
    }

    /// <summary>Loads a level's scenes, and waits until one of them says that it is ready.</summary>
    public static IEnumerator LoadLevel(string levelName, IProgress? progress)
    {
        var collection = LevelData.Instance.GetSceneCollection(levelName);
        if (collection == null)
            Log.Error($"[SCENE] Error : {LevelData.FileName} has no level {levelName}; nothing is loaded");
        else if (!collection.Loaded)
            yield return LoadUntilReady(collection, progress);
        // Sent in each case, even if the level is unknown or was loaded already, so listeners
        // can't take it as proof of a new load.
        EventManager.BroadcastEvent("OnLevelLoadFinalised", LevelController.Instance);
    }

    public static IEnumerator UnloadLevel(string levelName)
    {
        yield return LevelData.Instance.GetSceneCollection(levelName)?.UnloadAsync();
        yield return Core.WaitForEndOfFrame;
        // Comes last, since assets only become unused once the scenes that refer to them are gone.
        yield return Core.UnloadUnusedAssets();
    }

    /// <summary>
    /// Whether the tutorial sends the player straight into a mission. If he lacks the energy, a dialog over the main
    /// menu asks him what to do.
    /// </summary>
    public static bool CheckPlayTutorial()
    {
        var tutorial = TutorialManager.Instance;
        tutorial.ReadStatus();
        tutorial.CheckStartTutorial();
        // Both have to hold: without a pending session there is no mission to enter, and the
        // answer is false even if the tutorial asked for one.
        return tutorial.CheckTransitionToMission("skipMainMenu")
            && GameSessionController.Instance.PendingSession != null;
    }

    public static IEnumerator OnBootStart(int bootCount) => FanOut(listener => listener.OnBootStart(bootCount));

    public static IEnumerator OnBootRetry(int attempt) => FanOut(listener => listener.OnBootRetry(attempt));

    public static IEnumerator OnProfileReady(int bootCount) => FanOut(listener => listener.OnProfileReady(bootCount));

    public static IEnumerator OnEarlyTweakLoaded() => FanOut(static listener => listener.OnEarlyTweakLoaded());

    public static IEnumerator OnHotTweakReload() => FanOut(static listener => listener.OnHotTweakReload());

    /// <summary>
    /// Unlike the other notifications, this one waits for nobody: the menus start to load right
    /// after it.
    /// </summary>
    public static void OnBootComplete(int bootCount)
    {
        foreach (var listener in Listeners())
            listener.OnBootComplete(bootCount);
    }

    static IEnumerable<IGameFlow> Listeners() => SingletonGlobals.FilterSingletons<IGameFlow>().Cast<IGameFlow>();

    /// <summary>Notifies the singletons that exist now, one after the other.</summary>
    static IEnumerator FanOut(Func<IGameFlow, UlvarYieldInstruction?> tell)
    {
        foreach (var listener in Listeners())
        {
            // A listener that returns null, as GameFlowController does in OnBootStart, or work
            // that is already done, costs no frame. Otherwise the next listener is told only when
            // this work has ended.
            if (tell(listener) is { keepWaiting: true } work)
                yield return work;
        }
    }

    static IEnumerator PrepareDevice()
    {
        yield return StartCoroutine(UIFontManager.ExtractAPKFonts(UIFontManager.ShippedFonts));
        if (DeviceSettings.PerfIsLessThan(Hardware.iDevice.iPad3))
            GlobalStringCache.Enable();
        TextManager.ValidateGameText("MinimalTextJSON");
    }

    static IEnumerator LoadUntilReady(SceneCollection collection, IProgress? progress)
    {
        var isReady = false;
        void MarkReady(ScriptComponent? source, EventArgs? arguments) => isReady = true;

        // The next line keeps the old priority and sets the high one in a single assignment; the
        // old one is put back at the end.
        var operations = Engine.Current.Operations;
        (var priority, operations.Priority) = (operations.Priority, LoadingPriority.High);
        // Has to come before LoadAsync: a scene may report that it is ready while the others still
        // load, and a later listener would miss it and wait on.
        EventManager.AddListener(SceneReadyEvent, MarkReady);
        TransitionManager.ForceStopTransition();
        yield return TwoFrames();
        yield return collection.LoadAsync(activate: true);
        progress?.SetProgress("scenes", 1);
        while (!isReady && LevelController.Instance != null) // without a level, nothing would report that it is ready
            yield return Core.WaitForEndOfFrame;
        EventManager.RemoveListener(SceneReadyEvent, MarkReady);
        GameFlowController.ShowDefaultCamera(true);
        yield return TwoFrames();
        operations.Priority = priority;
    }

    /// <summary>Tells the player, since with damaged content the game would otherwise boot again and again.</summary>
    static IEnumerator ReportMissingMenus()
    {
        Log.Error("[SCENE] Error : the front end has no menus; the game waits for a restart");
        ErrorManager.Instance.ShowDamagedContent();
        while (!GameFlowController.ForceRestart)
            yield return null;
        // Unloaded so that the next LoadLevel doesn't find the collection loaded and skip it.
        yield return UnloadLevel(FrontEndLevel);
    }

    static void WarmUpShaders()
    {
        // Lowered only for the warm-up. RunGame calls this before it activates the menus, and the
        // normal value of 800 is back when the method returns.
        Quality.ShaderDetail = WarmUpShaderDetail;
        GameResourceHolder.Instance?.GetShaderVariantCollection("Game Shader Variants")?.WarmUp();
        Quality.ShaderDetail = ShaderDetail;
    }

    static IEnumerator TwoFrames()
    {
        yield return Core.WaitForEndOfFrame;
        yield return Core.WaitForEndOfFrame;
    }

    /// <summary>Logs how long the previous stage took, for developers.</summary>
    public static void StartStageTimer(string stageName)
    {
        // The previous timer ends where the next one starts. On the first boot, "PreBoot" is
        // logged when "PreSplash" begins, so its time includes the wait for the logo.
        stageTimer?.Log();
        stageTimer = new Utils.DebugTimeSpan($"[SDATA] {stageName} ");
    }
}
