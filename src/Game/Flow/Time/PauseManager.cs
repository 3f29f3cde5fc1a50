using Ulvar;

/// <summary>
/// Pauses and resumes a mission, when the game requests it or the window loses its focus. Requests take effect in the
/// late frame.
/// </summary>
public sealed class PauseManager : MonoSingletonAuto<PauseManager>, IGameFlow, IGameSession
{
    const string AllSounds = "Group/All";

    public bool hudIsHidden; // set by the level's script

    readonly List<IPauseable> pauseableObjects = [];
    readonly List<SceneObject> pauseableRoots = [];
    bool doPause;
    bool gamePaused;
    bool appHasPaused; // this flag and the next last until the late frame has handled them
    bool appHasUnpaused;
    bool inBackground = Engine.Current.InBackground;
    int openAlerts;
    bool pausedFromErrorDialog;
    bool showPauseHUDOnPause;
    bool gameplayPauseRequest;
    bool heldBeneath; // whether the pause screen covers a mission that was already paused, as in a lesson
    MissionInstance? currentMissionInstance;

    bool IsPauseScreenUp => gamePaused && showPauseHUDOnPause;

    /// <summary>
    /// Whether a lesson holds the mission still, in full view, until the player uses the only control left to him.
    /// </summary>
    public bool IsHeldByALesson => gamePaused && !IsPauseScreenUp && TutorialManager.Instance.InGamePauseActive();

    public bool GamePaused() => gamePaused;

    /// <summary>Whether another window has the focus. Frames continue all the same.</summary>
    public bool InBackground() => inBackground;

    /// <param name="showPauseHUD">Whether to show or hide the pause screen as well.</param>
    public void PauseGame(bool pause, bool showPauseHUD)
    {
        Log.Info($"PauseG{Digit(pause)}{Digit(showPauseHUD)}");
        if (showPauseHUD && gamePaused && doPause && (pause ? !showPauseHUDOnPause : heldBeneath))
        {
            // Only the screen changes.
            heldBeneath = showPauseHUDOnPause = pause;
            GameHUDManager.Instance.ShowPauseHUD(pause);
            return;
        }
        heldBeneath = false;
        doPause = gameplayPauseRequest = pause;
        showPauseHUDOnPause = showPauseHUD;
    }

    /// <summary>Called when the program goes to the background or comes back.</summary>
    public void OnPauseEventRaised(bool pauseStatus)
    {
        appHasUnpaused = !pauseStatus;
        if (!pauseStatus)
            return;
        appHasPaused = true;
        pausedFromErrorDialog = ErrorManager.Instance.ErrorDialogOpen() && !IsPauseScreenUp;
        Preferences.Save();
    }

    /// <summary>A mission stays paused during an alert, whatever happens to the window's focus.</summary>
    public void OnAlert(bool isOpen)
    {
        openAlerts += isOpen ? 1 : -1;
        if (openAlerts == (isOpen ? 1 : 0)) // only the first and the last alert count
            OnPauseEventRaised(isOpen);
    }

    public void AddPauseableRoot(SceneObject root) => pauseableRoots.Add(root);

    public void ReleasePauseableRoots() => pauseableRoots.Clear();

    public void ReleasePauseableObjects() => pauseableObjects.Clear();

    /// <summary>Adds everything active below the roots to what earlier pauses in this mission found.</summary>
    public void EnumeratePauseableObjects()
    {
        foreach (var root in pauseableRoots.Where(static root => root.Alive()))
            pauseableObjects.AddUnique(root.GetAllBelow<IPauseable>());
    }

    public void PauseAudio(bool pauseGame)
    {
        if (pauseGame)
            Audio.Post("Hud/Select");
        SilenceAudio(pauseGame);
    }

    /// <summary>The game may restart from a mission that is paused or in slow motion.</summary>
    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        Follow(null);
        if (gamePaused)
            SilenceAudio(false);
        doPause = gamePaused = pausedFromErrorDialog = false;
        GameTimeManager.Instance.ResetEngineTime();
        return null;
    }

    public void OnMissionStart(MissionInstance mi)
    {
        Follow(mi);
        AddPauseableRoot(SceneManager.GetPartition(PartitionID.Skins));
        AddPauseableRoot(SceneManager.GetPartition(PartitionID.VFX));
        hudIsHidden = false;
    }

    public void OnMissionEnd(MissionInstance mi)
    {
        Follow(null);
        if (!gamePaused)
            doPause = false; // it was asked for in this frame, and its screen would lie over the results
    }

    protected override void OnPause(bool paused)
    {
        Log.Info($"OnPause:{Digit(paused)}");
        if (openAlerts == 0)
            OnPauseEventRaised(paused);
    }

    protected override void OnLateFrame()
    {
        if (appHasPaused)
            GoToBackground();
        else if (appHasUnpaused)
            ComeBack();
        else if (inBackground)
            StandStill();
        if (doPause != gamePaused)
            UpdatePause();
    }

    void Follow(MissionInstance? mission)
    {
        ReleasePauseableObjects();
        ReleasePauseableRoots();
        currentMissionInstance = mission;
        gameplayPauseRequest = heldBeneath = false;
    }

    void GoToBackground()
    {
        Log.Info($"OnPauseL:1{Digit(pausedFromErrorDialog)}{Digit(hudIsHidden)}");
        (appHasPaused, inBackground) = (false, true);
        StandStill();
    }

    /// <summary>Also covers a mission that started in the background, or was resumed there.</summary>
    void StandStill()
    {
        doPause = currentMissionInstance != null || pausedFromErrorDialog;
        if (!gamePaused)
            showPauseHUDOnPause = (showPauseHUDOnPause || !pausedFromErrorDialog) && CanShowPauseScreen();
    }

    void ComeBack()
    {
        Log.Info($"OnUnpauseL:1{Digit(pausedFromErrorDialog)}{Digit(hudIsHidden)}");
        // Without the pause screen, the player couldn't resume.
        var isPauseScreenUp = showPauseHUDOnPause && !pausedFromErrorDialog;
        if (!(isPauseScreenUp || gameplayPauseRequest) || !CanShowPauseScreen())
            doPause = false;
        appHasUnpaused = inBackground = pausedFromErrorDialog = false;
        appHasPaused = Engine.Current.InBackground; // the window may still be in the background after an alert
    }

    bool CanShowPauseScreen() =>
        currentMissionInstance is { } mission
        && (gameplayPauseRequest || !(mission.IsPVP || mission.IsArena))
        && !hudIsHidden
        && MenuController.GetMode() == MenuController.MenuModes.inGame // the mission starts before its screen comes in
        && MenuController.Current?.GenericTransitionActive() != true
        && !CameraManager.Instance.CameraShowing(CameraManager.cameraProjectile);

    void UpdatePause()
    {
        if (doPause)
            EnumeratePauseableObjects();
        TellObjects();
        gamePaused = doPause;
        GameTimeManager.Instance.SetTimeScale(GameTimeManager.globalTimeContextID, gamePaused ? 0 : 1);
        if (!gamePaused)
            TutorialManager.Instance.SetInGamePause(false);
        if (showPauseHUDOnPause)
            GameHUDManager.Instance.ShowPauseHUD(gamePaused);
        PauseAudio(gamePaused);
    }

    void TellObjects()
    {
        pauseableObjects.RemoveAll(static thing => thing is Component component && !component.Alive());
        foreach (var thing in pauseableObjects)
        {
            try
            {
                thing.OnPause(doPause);
            }
            catch (Exception error)
            {
                Log.Exception(error, thing as Component);
            }
        }
    }

    static void SilenceAudio(bool silent)
    {
        if (silent)
            Audio.Pause(AllSounds);
        else
            Audio.Resume(AllSounds);
        Audio.SetVolume(AllSounds, silent ? 0 : 1);
    }

    static char Digit(bool flag) => flag ? '1' : '0';
}
