/*
 * Runs the mission screen from entry to exit and switches between its two pages, Missions and
 * Loading. Awake builds the helpers and binds the buttons; Begin takes over the cameras and the
 * back key, then resumes a launch if a game session exists or else shows the missions. Update
 * passes each frame to the open page, and handles new orders or tutorials when nothing else is
 * going on. End undoes what Begin set up, so a change to one usually needs its counterpart in the
 * other. The page field decides what input does and which strips and cameras are on, and it is set
 * through Open.
 */
using System.Collections;
using MenuModes = MenuController.MenuModes;

/// <summary>Where the player picks a region on the globe and a mission in it, and waits for that to load.</summary>
public sealed partial class MenuMode_MissionSelect : MenuMode<UIElementCollection_MissionSelect>
{
    public const string modeScene = "MenuScene_MissionSelect";

    const string managedCharacterContextID = "missionSelect";
    const string WeaponEquippedEvent = "WeaponManager_NewWeaponEquipped";

    /// <summary>The region that has just been opened, for the next visit to announce; -1 for none.</summary>
    public static int displayForNewRegionIndex = -1;

    readonly Errands errands = new();
    StarBarUI starBarUI = null!;
    PromptBarUI promptBarUI = null!;
    /// <summary>
    /// The tutorial that was found on entering, which CompleteTutorialOnContinue compares with the
    /// active one.
    /// </summary>
    TutorialManager.TutorialData? startedTutorial;
    Page page;
    /// <summary>
    /// Begin sets it when a launch is being resumed, and CanBeginTransitionIn holds the screen back
    /// while it is true.
    /// </summary>
    bool stallTransitionIn;
    /// <summary>
    /// Set when the dialog about a new region calls back. Update reads it later, once no transition
    /// or errand is in the way.
    /// </summary>
    bool checkForNewOrders;
    bool leadsOn; // until the missions are listed
    /// <summary>
    /// Keeps HasJustWon from being true again for the same mission on a later visit.
    /// </summary>
    MissionInstance? ledOnFrom; // the last mission when it did so

    /// <summary>
    /// A static constructor runs once, so Forget is hooked up once however many screens are made.
    /// </summary>
    static MenuMode_MissionSelect() => Engine.Ended += Forget;

    enum Page
    {
        Missions,
        Loading,
    }

    static MenuMode_MissionSelect? Shown => MenuController.CurrentScreen<MenuMode_MissionSelect>();

    static TutorialManager Tutorial => TutorialManager.Instance;

    /// <summary>Forgets what the player has heard and picked, before somebody else may play.</summary>
    public static void Forget()
    {
        displayForNewRegionIndex = -1;
        doneBossUnlock.Clear();
        introsHeard.Clear();
        MissionSelection.Forget();
    }

    public void GetOverlayStripUsage(ref bool top, ref bool right) => top = right = page != Page.Loading;

    public override ScreenTraits Traits =>
        ScreenTraits.Menu
        | ScreenTraits.Strips
        | ScreenTraits.StartsMusic
        | ScreenTraits.TakesPurchases
        | ScreenTraits.ShowsLevelUps
        | ScreenTraits.AsksAboutAccount;

    /// <summary>
    /// Must come before Begin, Update and End, which use the star bar, prompt bar and carousel
    /// without null checks.
    /// </summary>
    public override void Awake(MenuController controller)
    {
        base.Awake(controller);
        starBarUI = new StarBarUI(elements.uiElementStarBar);
        promptBarUI = new PromptBarUI(elements.uiElementPrompt);
        BindRegions();
        BindMissionTypes();
        BindCarousel();
        elements.buttonContinue.OnClick(OnClickContinue);
        elements.buttonLoadOut.OnClick(OnClickMissionsLoadout);
    }

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        var isLaunching = controller.GamePlayGameSession() != null;
        stallTransitionIn = isLaunching;
        // An index of -1 or beyond the list gives null and changes nothing. Otherwise the opened
        // region is written to the profile before the page is built from it.
        if (MissionManager.Instance.RegionIDs().ElementAtOrDefault(displayForNewRegionIndex) is { } opened)
            MissionManager.Instance.WriteProfileMission(MissionManager.rifleMissionType, opened);
        base.Begin(controller, prevMode);
        controller.LoadAndCreateEarthSphere(PlaceGlobe);
        EventManager.AddListener(WeaponEquippedEvent, OnWeaponEquipped);
        // Has to precede the next line, which asks for a key of the active tutorial, and the
        // opening of a page, which sets the buttons by such keys.
        startedTutorial = Tutorial.CheckStartTutorial();
        openBuyWeaponDialog = prevMode == MenuModes.armory && Tutorial.HasKey("buyWeapon");
        // Coming back from the armory never moves the player's choice. Otherwise the screen leads
        // on when no region has been picked yet or a mission has just been won for the first time.
        leadsOn = prevMode != MenuModes.armory && (MissionSelection.RegionID == "" || HasJustWon);
        TakeOverScreen(controller);
        if (isLaunching)
            ResumeLaunch();
        else
            ShowMissionsPage();
        MenuController.ForceUIRootUpdate(modeScene);
        elements.buttonLoadOut.GetNotifyIcon()?.TrackCards(MissionManager.rifleMissionType, "gear", null, "perk", null);
        Audio.Post("Hud/DisplayMissionScreen");
        if (UlvarEngineSocialUserMonitor.CanTryStartSocialLogin())
            UlvarEngineSocialUserMonitor.TryStartSocialLogin();
    }

    public override void Update(MenuController controller)
    {
        if (page == Page.Missions)
            UpdateMissionsPage();
        else if (MenuKeys.Confirms(elements.loadingMissionPanel.buttonAction))
            startRequested = true;
        // The page above still gets its input during transitions and errands; only orders and
        // tutorials wait.
        if (TransitionInActive || TransitionOutActive || errands.IsWaiting)
            return;
        // Orders take this frame for themselves, and the flag is cleared first so that they are
        // shown once.
        if (checkForNewOrders)
        {
            checkForNewOrders = false;
            PromptBarUI.ShowOrders();
        }
        else if (!ModalDialog_WeaponCriteria.IsActive())
        {
            Tutorial.ProcessTutorial(TutorialContext());
        }
    }

    public override void ProcessExit_Async(Action del) => StartCoroutine(Exit(del));

    public override void End(MenuController controller, MenuModes nextMode)
    {
        // Pending errands are dropped before the globe, carousel and loading panel are taken down.
        errands.Drop();
        EventManager.RemoveListener(WeaponEquippedEvent, OnWeaponEquipped);
        // Takes the handler pushed by TakeOverScreen off again, or the back key would still reach
        // this screen.
        controller.PopBackButtonDelegate(OnBackKey);
        controller.captureRoot?.Active = false;
        MenuController.BackgroundUICamera()?.SceneObject.Active = true;
        MenuOverlay_TopStrip.Show();
        MenuOverlay_TopStrip.GetInstance()?.HideEnergy();
        ReleaseGlobe();
        ResetLoadingPanel();
        carousel.CleanUp();
        promptBarUI.CleanUp();
        elements.buttonLoadOut.GetNotifyIcon()?.RemoveCardTracking();
        ModalDialog_WeaponCriteria.ForceRemove();
        // On the way to the main menu the game session is given up and a session for the menus
        // takes its place. Other destinations keep it.
        if (nextMode == MenuModes.mainMenu)
        {
            controller.RegisterGamePlaySession(null);
            GameSessionController.Instance.SetNextSession(controller.CreateUISession("Mission UI"));
        }
        base.End(controller, nextMode);
    }

    protected override string[] DoEnumerateScenes() => [modeScene, "MenuScene_InGame"];

    protected override bool CanBeginTransitionIn() => !stallTransitionIn;

    protected override void OnBeginTransitionIn()
    {
        (var opened, displayForNewRegionIndex) = (displayForNewRegionIndex, -1);
        // Both ends are checked, since the index is only a number and the dialog needs a region
        // that exists.
        if (opened >= 0 && opened < MissionManager.Instance.RegionIDs().Count)
            ModalDialog_NewRegionUnlocked.Show(opened, () => checkForNewOrders = true);
    }

    protected override void OnBeginTransitionOut() => errands.Drop();

    void TakeOverScreen(MenuController controller)
    {
        GameFlowController.ShowDefaultCamera(false);
        CameraManager.Instance?.ShowCamera("", additive: false);
        MenuController.HideBackgroundImage();
        controller.PushBackButtonDelegate(OnBackKey);
    }

    void Open(Page wanted)
    {
        // Set first, because the lines below derive what is on and off from it.
        page = wanted;
        elements.uiElementMission.SceneObject.Active = page == Page.Missions;
        elements.cameraEarth.Enabled = elements.cameraMarksman.Enabled = page == Page.Missions;
        elements.uiElementLoading.SceneObject.Active = page == Page.Loading;
        MenuController.BackgroundUICamera()?.SceneObject.Active = page == Page.Loading; // draws what lies behind the people
        elements.uiBorderLoadingTransition.SetShown(false);
        HideRegionOptionsUI();
        ResetTutorialOnModeChange();
        if (page == Page.Missions)
        {
            MenuOverlay_TopStrip.ShowFor(TextManager.Msg("TX_TOPSTRIP_Back"));
            return;
        }
        // The loading page uses neither strip, in keeping with GetOverlayStripUsage.
        MenuOverlay_TopStrip.Disable();
        MenuOverlay_RightStrip.Disable();
        ShowMarkers(false);
    }

    /// <summary>
    /// The page has to be open first, as Open switches on the cameras that show the globe.
    /// </summary>
    void ShowMissionsPage()
    {
        Open(Page.Missions);
        EnterGlobe();
    }

    void UpdateMissionsPage()
    {
        UpdateGlobe();
        starBarUI.Update();
        CountDownUpgrades();
        // While a server reply is awaited the carousel doesn't follow the scroll position, so the
        // chosen mission can't change under the request.
        if (!WaitUIManager.Instance.GetIsWaiting())
            carousel.Layout();
        FollowTutorialButtons();
        // At most one of these acts per frame, and the continue key comes before the download and
        // the arrows.
        if (MenuKeys.Confirms(elements.buttonContinue))
            OnClickContinue();
        else if (MenuKeys.Confirms(elements.buttonDownloadRegionData.xuiButton))
            OnClickDownloadRegionData();
        else
            FollowArrowKeys();
    }

    /// <summary>Left and right go through the missions, up and down through their types, the page keys through the regions.</summary>
    void FollowArrowKeys()
    {
        // Step gives 0 when neither key counts, and the pattern then falls through to the next
        // pair. Left and right thus win over up and down in the same frame.
        if (MenuKeys.Step(Key.Left, Key.Right) is not 0 and var missions)
            StepMission(missions);
        else if (MenuKeys.Step(Key.Up, Key.Down) is not 0 and var types)
            StepMissionType(types);
        else if (MenuKeys.Step(Key.PageUp, Key.PageDown) is not 0 and var regions)
            StepRegion(regions);
    }

    IEnumerator Exit(Action done)
    {
        // Both waits must end before done is called, which lets the transition go on.
        yield return ReleaseCharacter();
        yield return AbortContentUpdate();
        done();
    }

    void OnBackKey()
    {
        // During loading the key just leaves a request for the launch to pick up; it doesn't
        // change the screen itself.
        if (page == Page.Loading)
            backRequested = true;
        else if (MenuOverlay_TopStrip.GetTutorialShowBackButton(out _))
            MenuController.TransitionToPreviousMode();
        else
            MenuOverlay_TopStrip.ShowExitDialog();
    }
}
