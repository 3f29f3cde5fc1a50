/*
 * Runs the screen over a mission, from taking the display over from the menus to handing it back.
 * Awake binds the elements to GameHUDManager and attaches the lasting handlers; Begin resets what
 * the last mission left and arranges the controls for the new one. Update passes on input first,
 * then advances the messages, power-ups and letterbox, and only then decides whether the controls
 * show. End stops the power-ups and undoes Begin's hold on the back button, the handlers and the
 * graphics settings, so the two must stay paired. Other code reaches the screen through Current,
 * which is null until the screen is awake.
 */
using static MenuController;

/// <summary>The screen during a mission: its controls, its messages, and its interruptions.</summary>
public sealed partial class MenuMode_InGame : MenuMode<UIElementCollection_InGame>
{
    public const string modeScene = "MenuScene_InGame";

    const int ShaderDetailInPlay = 200;
    const int ShaderDetailInMenus = 800;
    const float ShadowDistance = 80;
    const float FlashSeconds = 0.2f;

    /// <summary>
    /// Holds for one opening only: Begin and End both put it back to true, so hidden controls must
    /// be asked for each time.
    /// </summary>
    bool initialHUDState = true;
    /// <summary>
    /// Stays false until ProcessEvent accepts the event, so Update offers it again each time while
    /// the tutorial key is "1".
    /// </summary>
    bool doneBot1;
    /// <summary>
    /// Seconds until the next arena ranking refresh; UpdateRanking winds it back to 1.
    /// </summary>
    float arenaModeRankingUpdateTimer;

    /// <summary>Null while the screen's scene isn't loaded.</summary>
    public static MenuMode_InGame? Current =>
        MenuController.Instance?.RawLogicMode<MenuMode_InGame>() is { ModeAwake: true } mode ? mode : null;

    public UIHelperTouchDetectRegion touchDetectFire { get; private set; } = null!;

    public UIHelperTouchDetectRegion touchDetectReload { get; private set; } = null!;

    public HUD_ZoomSlider ZoomSlider => elements.hudZoomSlider;

    public XUIInGameThermalButton ThermalButton => elements.buttonThermal;

    static GameHUDManager Hud => GameHUDManager.Instance;

    /// <summary>Whether a purchase that was completed in the meantime can be delivered now.</summary>
    public static bool GetIsValidForPurchaseConsuming() =>
        Current != null && GetMode() == MenuModes.inGame && PauseManager.Instance.GamePaused();

    /// <summary>Sets whether the controls are visible when the screen next begins.</summary>
    public void SetInitialHUDState(bool state) => initialHUDState = state;

    public override ScreenTraits Traits => ScreenTraits.Stable;

    public override void Awake(MenuController controller)
    {
        base.Awake(controller);
        Hud.BindElements(elements);
        touchDetectFire = new UIHelperTouchDetectRegion(elements.uiButtonFireRegion);
        touchDetectReload = new UIHelperTouchDetectRegion(elements.uiButtonReloadRegion);
        // The action is looked up at each press, so one handler serves whichever is current, and a
        // press without one is ignored.
        elements.buttonThermal.SetEventHandler((pressed, held) => Hud.plyAction?.OnClickThermal(pressed, held));
        elements.xuiButtonPause.SetEventHandler(_ => PauseManager.Instance.PauseGame(true, true));
        elements.pauseUI.Setup(OnClickRestart, OnClickQuit, OnClickResume);
    }

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        base.Begin(controller, prevMode);
        TakeOverFromMenus(controller);
        PopulatePowerUps();
        elements.xuiButtonPause.InstallEventHandlers();
        elements.pauseUI.AddButtonHandlers();
        HideWhatIsNotTaught();
        // Without this, an alert at the step where the last mission ended would be taken as
        // unchanged and not drawn.
        prevAlertState = NoAlert;
        doneBot1 = false;
        elements.hudZoomSlider.Initialise();
        if (initialHUDState)
            ShowHUD();
        else
            HidePanels();
        initialHUDState = true;
        ResetMessages();
        Hud.ShowGlobalFader(0);
        ArrangeFor(MissionManager.SessionMission);
        (letterboxBlend, firstUpdate) = (0, true);
    }

    public override void Update(MenuController controller)
    {
        Hud.OnMenuModeUpdate();
        touchDetectFire.Update();
        touchDetectReload.Update();
        var pause = PauseManager.Instance;
        // The game can't stay paused while the camera follows a projectile. The pause is lifted
        // here, along with its display and the tutorial's hold, unless the game is in the
        // background.
        if (PlayerController.IsProjectileCameraActive() && pause.GamePaused() && !pause.InBackground())
        {
            pause.PauseGame(false, false);
            Hud.DropPauseHUD();
            TutorialManager.Instance.SetInGamePause(false);
        }
        PassOnPresses();
        UpdateChatter();
        UpdateScoringMessages();
        UpdatePowerups();
        UpdateLetterbox();
        // The controls should show when they are wanted and no bars are up. The setter runs only
        // on a mismatch, and UpdateLetterbox has to come first so that this sees the bars as they
        // are now.
        if (IsHUDVisible() != (hudVisible && !IsLetterboxVisible()))
            SetHUDVisibilityInternal(!IsHUDVisible());
        // The countdown is the second operand, so it runs only in an arena. From 1 it falls below
        // 0 after about a second, which starts a refresh.
        if (
            MissionManager.SessionMission is { IsArena: true } mission
            && (arenaModeRankingUpdateTimer -= Time.Delta) < 0
        )
            UpdateRanking(mission);
        if (!doneBot1 && TutorialManager.Instance.GetActiveTutorialKey("pvpBot") == "1")
            doneBot1 = Hud.ProcessEvent(GameHUDManager.onBot1Event);
        // Cleared last, since UpdateLetterbox reads it to put the bars straight in place when a
        // mission opens on a cutscene.
        firstUpdate = false;
    }

    public override void End(MenuController controller, MenuModes nextMode)
    {
        AIBrainManager.Instance.SuspendGlobalBrainUpdate(false);
        // Timing out a running slow motion also restores the time scale and the sound, which would
        // otherwise carry over into the menus.
        StopAllPowerups();
        elements.xuiButtonPause.RemoveEventHandlers();
        elements.pauseUI.RemoveButtonHandlers();
        ResetControls();
        DestroyRankedRows();
        initialHUDState = true;
        GiveBackToMenus(controller);
        HideServerWaitDialog();
        ModalDialog_InGameOptions.Remove();
        // The match is forgotten only if the player quit a mission that allows respawning.
        if (MissionManager.LastStartedMission is { quit: true, CanPlayerRespawn: true })
            ForgetMatch();
    }

    public override void Shutdown(MenuController controller)
    {
        // The manager may be gone already when the game closes, so it is checked before Hud is
        // used.
        if (GameHUDManager.ValidInstance())
            Hud.ReleaseElements();
    }

    protected override string[] DoEnumerateScenes() => [modeScene];

    void TakeOverFromMenus(MenuController controller)
    {
        // All cameras go off before this scene's goes on; the other way round, it would be
        // switched off too.
        DisableAllCameras();
        GetSceneCamera(modeScene)?.Enabled = true;
        SetUIRootCamera(modeScene);
        MenuOverlay_TopStrip.HideBackButton();
        MenuOverlay_TopStrip.Disable();
        MenuOverlay_RightStrip.Disable();
        ResetModeStack();
        // GiveBackToMenus pops this same delegate, so each push here needs its End.
        controller.PushBackButtonDelegate(OnAndroidBackButtonI);
        BackgroundUICamera()?.SceneObject.Active = false;
        GetSceneUIRoot(modeScene)?.SceneObject.Active = true;
        ForceUIRootUpdate(modeScene);
        EnableUIReflectionProbe(false);
        Quality.ShaderDetail = ShaderDetailInPlay;
        Quality.ShadowDistance = ShadowDistance;
    }

    void GiveBackToMenus(MenuController controller)
    {
        MenuOverlay_TopStrip.GetInstance()?.HideEnergy();
        controller.PopBackButtonDelegate(OnAndroidBackButtonI);
        BackgroundUICamera()?.SceneObject.Active = true;
        Quality.ShaderDetail = ShaderDetailInMenus;
        EnableUIReflectionProbe(true);
    }

    /// <summary>Matches against people can't be paused.</summary>
    void ArrangeFor(MissionInstance? mission)
    {
        // Without a mission both flags are false, which leaves the pause button and the objective
        // on.
        var isPVP = mission?.IsPVP == true;
        var isArena = mission?.IsArena == true;
        elements.xuiButtonPause.SetActive(!isPVP && !isArena);
        elements.uiGrid_Objective.SetPresent(!isPVP);
        MenuOverlay_TopStrip.GetInstance()?.ShowEnergy(isPVP ? Commodities.DuelEnergy : Commodities.Energy);
        elements.uiGridArenaRanking.SetShown(isArena);
        if (!isArena)
            return;
        // The mission can't be null here, because isArena is true only for an existing one.
        CreateArenaModeRankingPanelEntries(mission!);
        UpdateRanking(mission!);
    }

    void UpdateRanking(MissionInstance mission)
    {
        mission.UpdateScoreDisplay();
        arenaModeRankingUpdateTimer = 1;
    }

    void PassOnPresses()
    {
        var (pressed, held) = MouseAndKeys.Fire.With(touchDetectFire);
        // The button flashes only if the HUD accepts the press, and the HUD isn't asked when the
        // button is neither pressed nor held.
        if ((pressed || held) && Hud.OnTouchDetectFire(pressed, held))
            Flash(elements.uiButtonFireRegion, elements.colouredImagesFireButton);
        (pressed, held) = MouseAndKeys.Reload.With(touchDetectReload);
        if ((pressed || held) && Hud.OnTouchDetectReload(pressed, held))
            Flash(elements.uiButtonReloadRegion, elements.colouredImagesReloadButton);
    }

    static void Flash(UIElement button, UIImage[] images)
    {
        // Ends the flash still running, so that holding the button doesn't leave several tweens
        // writing the same colours.
        Tween.CancelAll(button.SceneObject);
        Tween.Value(
            button.SceneObject,
            UIPalette.cO,
            UIPalette.cW,
            FlashSeconds,
            colour =>
            {
                // Only the colour is animated; each image keeps its present alpha, so a fade of
                // the controls isn't overridden.
                foreach (var image in images)
                    image.VertexColour = colour with { A = image.VertexColour.A };
            }
        );
    }
}
