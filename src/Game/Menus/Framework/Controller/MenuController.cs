/*
 * Drives the menu modes through a ManagedMenuModeController: OnStart registers them and enters
 * boot, OnFrame and OnLateFrame update the present one, and OnDestroyed releases them. Most static
 * entry points go through Current and do nothing when there is no controller. Around the modes it
 * picks the first screen after a boot, restarts an idle game, matches the top and right strips to
 * the mode, and creates the sessions that run behind the menus. It also keeps the session to be
 * played next until a mission starts.
 */
using System.Collections;

/// <summary>Runs the menus: which screen shows, how one follows the other, and what all of them share.</summary>
public sealed partial class MenuController : ResourceController<MenuController>, IGameSession
{
    const int InactivitySeconds = 60;

    public SceneRoot? sceneRoot; // of the front end's level

    [MayBeEmpty]
    public SceneObject? captureRoot; // the rig that takes pictures of missions

    readonly ManagedMenuModeController menuModeController = new();
    /// <summary>
    /// Starts as true, so the menus count as running from the moment a controller exists until
    /// Activate(false).
    /// </summary>
    bool menuRunning = true;
    /// <summary>
    /// Set by PanicExit and kept until ClearPanicExit, so that it outlasts the change of mode it
    /// belongs to.
    /// </summary>
    bool panicExit;
    /// <summary>
    /// The mode as it was before this frame's update; OnLateFrame compares against it.
    /// </summary>
    MenuModes frameStartMenuMode;
    GameSession? gamePlayGameSession;

    /// <summary>Whether the menus are running; the game's shell waits meanwhile.</summary>
    public static bool MenuRunning => Current is { menuRunning: true };

    /// <summary>The controller, if there is one; unlike <c>Instance</c> it never searches the scenes.</summary>
    public static MenuController? Current => ValidInstance(canCreate: false) ? Instance : null;

    public bool MissionStartInProgress { get; set; }

    public UIHelper UIHelper { get; } = new();

    public static void Activate(bool active)
    {
        if (Instance is not { } controller)
            return;
        // The object and the flag change together, so MenuRunning agrees with what was last passed
        // here.
        controller.SceneObject.Active = active;
        controller.menuRunning = active;
    }

    /// <summary>Picks the first screen after a boot: an open duel, the tutorial's mission, or the main menu.</summary>
    public static IEnumerator SetFrontendInitialMode(int bootCount)
    {
        var coldBoot = bootCount == 0;
        var playTutorial = GameFlow.CheckPlayTutorial();
        var intoMission = playTutorial;
        // An open duel overrides the tutorial's choice. With the tutorial due, a duel open and
        // AckResponse() true, intoMission goes from true to false and the main menu comes up.
        if (PVPManager.Instance.SessionOpen(coldBoot))
        {
            var resuming = PVPManager.Instance.ResumeOpenSession(coldBoot);
            yield return resuming;
            // Can only be read after the yield above, when the attempt to resume has finished.
            intoMission = !resuming.AckResponse();
        }
        if (!intoMission)
        {
            HideBootScreen();
            SetMode(MenuModes.mainMenu);
            yield break;
        }
        // For the tutorial the boot screen stays up until the scenes are loaded, and is hidden
        // further down; otherwise it goes before loading begins.
        if (!playTutorial)
            HideBootScreen();
        // The tutorial may have chosen the cutscene that comes before its mission.
        var first = playTutorial && GetModeStack() is [.., var chosen] ? chosen.mode : MenuModes.inGame;
        yield return Current?.LoadScenesAndChangeMode(MenuModes.noMode, first, showTransition: false);
        if (playTutorial)
            HideBootScreen();
        MainUICamera()?.SceneObject.Active = true;
    }

    public static void ForceRestart()
    {
        if (Current == null)
            return;
        Audio.StopAll(fadeOut: 0.2f);
        // Set before the mode changes, so that code which handles the exit already finds the flag.
        GameFlowController.ForceRestart = true;
        SetMode(MenuModes.exit);
    }

    /// <summary>Leaves the menus, whichever change of screens is under way.</summary>
    public static void PanicExit()
    {
        if (Current is not { } controller)
            return;
        // Raised before SetMode, so that IsPanicExit is already true while the change to exit is
        // carried out.
        controller.panicExit = true;
        SetMode(MenuModes.exit);
    }

    public bool IsPanicExit() => panicExit;

    public void ClearPanicExit() => panicExit = false;

    public void Shutdown() => menuModeController.Shutdown();

    /// <summary>The session behind the menus. The caller starts it.</summary>
    /// <param name="location">For the reader only: menus have no level.</param>
    public GameSession CreateUISession(string location) =>
        TutorialManager.Instance.FinishedTutorial()
            ? new GameSession("", "sc_ui1", merge: true, GameSessionController.Instance)
            : CreateUITutSession("");

    public GameSession CreateUITutSession(string location) =>
        new(location, "sc_ui2", merge: true, GameSessionController.Instance);

    /// <summary>Keeps the session that a screen has prepared to be played next.</summary>
    public void RegisterGamePlaySession(GameSession? gs) => gamePlayGameSession = gs;

    public GameSession? GamePlayGameSession() => gamePlayGameSession;

    /// <summary>
    /// Only forgets the session, so that it is not offered for play a second time; it is not ended
    /// here.
    /// </summary>
    public void OnMissionStart(MissionInstance mi) => gamePlayGameSession = null;

    /// <summary>
    /// Tells which strips a mode wants. The mode's Strips trait sets both alike, mission select may
    /// then change each one, and noMode reports the strips as they are now.
    /// </summary>
    public static void GetOverlayStripUsage(MenuModes mode, out bool top, out bool right)
    {
        top = right = ScreenIs(mode, ScreenTraits.Strips);
        if (mode == MenuModes.missionSelect)
            (Current?.RawLogicMode(mode) as MenuMode_MissionSelect)?.GetOverlayStripUsage(ref top, ref right);
        else if (mode == MenuModes.noMode)
            (top, right) = (MenuOverlay_TopStrip.GetIsEnabled(), MenuOverlay_RightStrip.GetIsEnabled());
    }

    internal static void HideBootScreen()
    {
        // Asks for an existing instance first, so that hiding the boot screen does not bring a
        // flow controller into being.
        if (GameFlowController.ValidInstance(canCreate: false))
            GameFlowController.Instance?.BootUI()?.ShowBootUI(false);
    }

    protected override void OnStart()
    {
        // Must come before SetLogicMode, which needs the boot mode to be registered.
        RegisterModes();
        menuModeController.SetLogicMode((int)MenuModes.boot);
        if (FindCamera("uiCameraCapture") is { } capture)
            ScenarioImageManager.Instance.RegisterCaptureCamera("env", capture);
    }

    protected override void OnFrame()
    {
        if (MenuMode_Helpers.TestForAndroidBackButton())
            GoBack();
        // Read after GoBack and before the update, so that OnLateFrame sees the changes made by
        // the mode controller's update.
        frameStartMenuMode = GetMode();
        menuModeController.UpdateController();
        CheckInactivity();
        // Runs after the update, so the strips follow a new mode in the same frame.
        SwitchStrips();
    }

    protected override void OnLateFrame()
    {
        menuModeController.LateUpdateController();
        // A change of screen counts as activity and restarts the countdown.
        if (GetMode() != frameStartMenuMode)
            ResetInactivity();
    }

    protected override void OnDestroyed()
    {
        menuModeController.Release();
        base.OnDestroyed();
    }

    static void ResetInactivity() => GameFlowController.ResetInactivityTimeOut();

    static void CheckInactivity()
    {
        var verdict = GameFlowController.TestInactivityTimeOut(InactivitySeconds);
        // Nothing happens while time remains, during boot, or while a server error is pending, so
        // the inactivity dialog does not come on top of that error.
        if (
            verdict == GameFlowController.InactivityTimeOutResult.noRestart
            || GetMode() == MenuModes.boot
            || ServerDataManager.Instance.GetErrorType() != ServerDataManager.ServerErrorType.None
        )
            return;
        // Restarts the countdown before acting; otherwise the next frame would find it expired
        // again and repeat the restart or dialog.
        ResetInactivity();
        if (verdict == GameFlowController.InactivityTimeOutResult.silentRestart)
            ErrorManager.Instance.ScheduleRestart();
        else
            ErrorManager.Instance.ShowErrorDialog("DLG_TITLE_Inactivity", "DLG_BODY_Inactivity", "DLG_BTN_Inactivity");
    }

    static void SwitchStrips()
    {
        var mode = GetMode();
        // In these two modes the strips are left as other code has set them.
        if (mode is MenuModes.inGame or MenuModes.noMode)
            return;
        // Repeated each frame, so in other modes a strip switched elsewhere is set back to what
        // the mode wants. To change that lastingly, change what GetOverlayStripUsage returns.
        GetOverlayStripUsage(mode, out var top, out var right);
        if (top)
            MenuOverlay_TopStrip.Enable();
        else
            MenuOverlay_TopStrip.Disable();
        if (right)
            MenuOverlay_RightStrip.Enable();
        else
            MenuOverlay_RightStrip.Disable();
    }
}
