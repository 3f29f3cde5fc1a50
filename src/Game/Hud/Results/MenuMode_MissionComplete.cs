/*
 * Shows how a mission ended and leads the player on to the next screen or back into the same
 * mission. SetCompletedMissionSession has to come before Begin, which otherwise falls back to the
 * last started mission. Begin picks the mission that the other methods read, takes over the
 * screen, and fills in title, rewards and buttons. Two events then drive the rest: one spawns the
 * characters and plays the new stars, the other counts the totals. Both buttons may first present
 * an offer, then go through Prepare, which sets fadingOut so that further clicks are ignored. End
 * undoes what Begin registered and pushed.
 */
using static MenuController;

/// <summary>The results of a mission: its outcome, stars and rewards, as timed by the scene's graph.</summary>
public sealed partial class MenuMode_MissionComplete : MenuMode<UIElementCollection_MissionComplete>
{
    public const string modeScene = "MenuScene_MissionComplete";
    public const string ShowingDialogEvent = "MissionCompleteShowingDialog";

    /// <summary>
    /// Outlives End and is dropped only in Shutdown. May be null, in which case no player spawn is
    /// handed to the viewer.
    /// </summary>
    GameSession? completedMissionSession;
    MissionInstance mission = null!;
    /// <summary>
    /// Set by Prepare once the next session is chosen, and cleared by Begin. While it is set, both
    /// buttons and the tutorials do nothing.
    /// </summary>
    bool fadingOut;

    /// <summary>The look of the recommended button: "continue" after a win, "restart" after a loss.</summary>
    (Colour Plate, Colour Caption) mainLook,
        otherLook;

    /// <summary>
    /// True if the profile's highest region has risen above the one noted in the mission, for
    /// example from 2 to 3. It hides the restart button and leads to the new region's cutscene.
    /// </summary>
    bool UnlockedARegion => mission.maxUnlockedRegion < ProfileManager.Instance.MaxUnlockedRegion;

    /// <summary>
    /// Null unless the mode is awake, so the two button getters return null then instead of
    /// touching elements.
    /// </summary>
    static MenuMode_MissionComplete? Awakened =>
        MenuController.Instance?.RawLogicMode<MenuMode_MissionComplete>() is { ModeAwake: true } mode ? mode : null;

    public static UIElement? GetContinueButton() => Awakened?.elements.xuiButtonContinue.GetUI();

    public static UIElement? GetRestartButton() => Awakened?.elements.xuiButtonRestart.GetUI();

    public void SetCompletedMissionSession(GameSession session) => completedMissionSession = session;

    public override ScreenTraits Traits => ScreenTraits.Stable | ScreenTraits.TakesPurchases;

    /// <summary>
    /// Reads the looks of both buttons before ShowRestart can exchange them. The look that the
    /// continue button has in the scene becomes the main one.
    /// </summary>
    public override void Awake(MenuController controller)
    {
        base.Awake(controller);
        rows = Array.ConvertAll(elements.uiRewardBonuses, row => new RewardInfo(row));
        elements.xuiButtonContinue.SetEventHandler(_ => OnClickContinue());
        elements.xuiButtonRestart.SetEventHandler(_ => OnClickRestart());
        (mainLook, otherLook) = (elements.xuiButtonContinue.Colours, elements.xuiButtonRestart.Colours);
    }

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        base.Begin(controller, prevMode);
        // Must precede the Show methods, as they all read the mission, and so do the handlers of
        // both events.
        mission = completedMissionSession?.MissionInstance ?? MissionManager.LastStartedMission;
        fadingOut = false;
        EventManager.AddListener(ShowingDialogEvent, StartShowingDialog);
        EventManager.AddListener(TotalUpdateEvent, UpdateGraphTotal);
        TakeOverScreen(controller);
        ShowOutcome();
        ShowRewards();
        ShowRestart();
        ForceUIRootUpdate(modeScene);
        elements.xuiButtonContinue.InstallEventHandlers();
        elements.xuiButtonRestart.InstallEventHandlers();
        controller.PlayMainUIAudio(true);
        Audio.Post("Hud/MissionCompleteScreen");
        Audio.Post(
            mission.MissionSuccess ? "Music/MissionCompleteScreenSuccess" : "Music/MissionCompleteScreenFailure"
        );
    }

    public override void Update(MenuController controller)
    {
        if (!fadingOut)
            TutorialManager.Instance.ProcessTutorial(mission.MissionSuccess ? "missionComplete" : "missionFail");
    }

    /// <summary>
    /// Mirrors Begin. The listeners and the back button's delegate are removed by the same methods
    /// that were added, so a change to one side needs the same change to the other.
    /// </summary>
    public override void End(MenuController controller, MenuModes nextMode)
    {
        elements.xuiButtonContinue.RemoveEventHandlers();
        elements.xuiButtonRestart.RemoveEventHandlers();
        EventManager.RemoveListener(ShowingDialogEvent, StartShowingDialog);
        EventManager.RemoveListener(TotalUpdateEvent, UpdateGraphTotal);
        controller.PopBackButtonDelegate(OnClickContinue);
        elements.spawnViewer.ReleaseItem();
        elements.spawnViewer2.ReleaseItem();
        PopCameraUsage_Overlay(GetSceneUIRoot(modeScene)!.SceneObject);
        HideBackgroundImage();
    }

    public override void Shutdown(MenuController controller) => completedMissionSession = null;

    protected override string[] DoEnumerateScenes() => [modeScene];

    void TakeOverScreen(MenuController controller)
    {
        // Comes before the scene's own camera is enabled, which it would otherwise switch off
        // again.
        DisableAllCameras();
        GetSceneCamera(modeScene)?.Enabled = true;
        SetUIRootCamera(modeScene);
        MenuOverlay_TopStrip.HideBackButton();
        MenuOverlay_TopStrip.Disable();
        MenuOverlay_RightStrip.Disable();
        ResetModeStack();
        // The back button does the same as "continue". End pops this delegate.
        controller.PushBackButtonDelegate(OnClickContinue);
        var root = GetSceneUIRoot(modeScene)!.SceneObject;
        root.Active = true;
        ShowBackgroundImage(BackgroundImage.Smoke);
        PushCameraUsage_Overlay(root);
    }

    void ShowOutcome()
    {
        var title = TextManager.Msg(
            mission.MissionSuccess ? "TX_INGAME_Complete_Title_Success" : "TX_INGAME_Complete_Title_Failure"
        );
        elements.uiTextBlockHeaderTitle.Text = title;
        var colour = mission.MissionSuccess ? UIPalette.cG : UIPalette.cR;
        Array.ForEach(elements.uiBorderColoured, border => border.VertexColour = colour);
        Array.ForEach(elements.uiImageColoured, image => image.VertexColour = colour);
        elements.animTitleTimeline.PlayRange("Play");
        PlayStars(upTo: StarsBefore()); // until the graph shows the new ones
    }

    void ShowRestart()
    {
        // No restart after a new region was unlocked, nor while a tutorial hides it.
        var canRestart = !UnlockedARegion && !TutorialManager.Instance.HasKey("hideRestart");
        var cost = RewardDisplay.EnergyIn(mission.MissionCosts);
        elements.xuiButtonRestart.GetUI()!.SetShown(canRestart);
        elements.uiElementEnergy.SetPresent(canRestart && cost != null);
        elements.uiTextBlockEnergy.Text = MenuMode_Helpers.FormatNumber(cost?.Amount ?? 0);
        // If a loss can't be restarted, "continue" keeps the main look, so that the one usable
        // button is the recommended one.
        var restartsFirst = canRestart && !mission.MissionSuccess;
        elements.xuiButtonRestart.Colours = restartsFirst ? mainLook : otherLook;
        elements.xuiButtonContinue.Colours = restartsFirst ? otherLook : mainLook;
        // Read after the looks are assigned, so that the energy cost matches the caption it stands
        // beside.
        var ink = elements.xuiButtonRestart.Colours.Caption;
        elements.uiTextBlockEnergy.SetColour(ink);
        elements.uiImageEnergy.VertexColour = ink;
    }

    int StarsBefore() => Enumerable.Range(0, 3).Count(mission.CachedObjectiveState);

    /// <summary>A win keeps the stars of a better earlier win. A loss keeps them too, but doesn't show them.</summary>
    void PlayStars(int upTo)
    {
        // The timeline needs a range for each pair that can occur. With one star before and two
        // now, it plays Stars_1_2. A win that meets fewer objectives than the two held before
        // plays Stars_2_2, and a loss plays Stars_0_0.
        var (before, after) = mission.MissionSuccess ? (StarsBefore(), Math.Max(StarsBefore(), upTo)) : (0, 0);
        elements.starsTimeline.PlayRange($"Stars_{before}_{after}");
    }

    /// <summary>
    /// Runs when the scene's graph raises the event. It uses the current state of the objectives,
    /// where ShowOutcome used the cached one, so the new stars appear only now.
    /// </summary>
    void StartShowingDialog(object? sender, EventArgs? arguments)
    {
        SpawnUICharacters();
        PlayStars(upTo: Enumerable.Range(0, 3).Count(mission.GetObjectiveState));
    }

    void SpawnUICharacters()
    {
        var playerSpawn = completedMissionSession?.ScenarioInstance?.FirstPlayerSpawn();
        elements.spawnViewer.SpawnItem(playerSpawn, Vector3.Zero, "enemy_ui_viewer", maxSpawns: 1, enemyIDs: null);
        MenuController.Instance!.SpawnUICharacter(elements.spawnViewer2, nameof(MenuMode_MissionComplete));
        // The viewer may have no character or no animator, and then there is no pose to set.
        if (elements.spawnViewer2.Brain()?.ownerAnim is not { } animator)
            return;
        animator.SetFloat(AnimationConstants.animVAR_UIWalkInStagger, 1);
        animator.SetTrigger(AnimationConstants.animTR_SetState);
    }

    void OnClickContinue()
    {
        if (fadingOut)
            return;
        // The rest waits in a callback, because an offer may have to be answered first.
        PresentLowCommodityOffer(() =>
        {
            RemovePreviousMode();
            CheckToActivateNotifications();
        });
    }

    void OnClickRestart()
    {
        // If the checks return true, the mission starts at once. Otherwise the two callbacks carry
        // on from there, and this method does nothing more.
        if (
            !fadingOut
            && MenuMode_MissionSelect.DoWeaponChecks(
                mission.RecommendedWeaponSpec,
                mission.MinimumWeaponSpec,
                mission.regionHash,
                mission.missionHash,
                mission.stageHash,
                onContinue: StartAgain,
                onArmoury: LeaveForArmoury
            )
        )
            StartAgain();
    }

    /// <summary>From the armoury the player goes on to the globe, or straight into the mission.</summary>
    void LeaveForArmoury()
    {
        // Makes no transition itself, but only prepares the session and puts the mission selection
        // on the mode stack.
        Prepare(MenuController.Instance!.CreateUISession(mission.MissionLocation));
        GetModeStack().Add(new MenuModeData(MenuModes.missionSelect));
    }

    /// <summary>
    /// The energy check, the offer and the start follow one another as callbacks. Prepare runs only
    /// in the last, so the screen stays usable if the check never calls back. The session that is
    /// checked is the same one that is started.
    /// </summary>
    void StartAgain()
    {
        var again = GameSession.ToPlay(mission);
        ModalDialog_MissingEnergy.CheckForEnoughEnergy(
            again,
            _ =>
                PresentLowCommodityOffer(() =>
                {
                    Prepare(again);
                    TransitionToMode(MenuModes.inGame);
                })
        );
    }

    /// <summary>Asks the player about notifications once he has won the second mission.</summary>
    void CheckToActivateNotifications()
    {
        const int askID = 1;
        // The player's answer makes no difference to the way on: Continue runs either way.
        if (
            mission is { MissionSuccess: true, missionHash: "31EF0B1D", stageHash: "1" }
            && UlvarNotificationManager.Instance is { } notifications
            && notifications.CanShowAskPermissionNativeDialog(askID)
        )
            notifications.ShowAskPermissionNativeDialog(askID, (_, _) => Continue());
        else
            Continue();
    }

    void Prepare(GameSession next)
    {
        fadingOut = true;
        GameSessionController.Instance.SetNextSession(next);
        LevelController.SetMode(LevelController.Mode.ui);
    }

    /// <summary>
    /// CheckStartTutorial comes before NextScreen, which chooses by the keys of the tutorials.
    /// </summary>
    void Continue()
    {
        Prepare(MenuController.Instance!.CreateUISession(mission.MissionLocation));
        TutorialManager.Instance.CheckStartTutorial();
        if (NextScreen() is { } screen)
            TransitionToMode(screen);
    }

    /// <returns>Null if a story is shown instead.</returns>
    MenuModes? NextScreen()
    {
        // The first match wins, so the order is the priority: an arena mission leads to the main
        // menu even if it unlocked a region.
        var tutorials = TutorialManager.Instance;
        if (tutorials.HasKey("enterName"))
        {
            MenuMode_StoryBoard.SetStory(
                $"TX_STORY_{tutorials.GetActiveTutorialID()}",
                MenuMode_StoryBoard.StoryType.EnterName
            );
            return MenuModes.storyBoard;
        }
        if (tutorials.HasKey("skipIntro"))
            return MenuModes.mainMenu;
        if (mission.IsPVP)
            return MenuModes.pvp1v1Lobby;
        if (mission.IsArena)
            return MenuModes.mainMenu;
        if (UnlockedARegion)
        {
            // Static fields hand the new region over to the screens that follow, so they are set
            // before the transition.
            MenuMode_MissionSelect.displayForNewRegionIndex = (int)ProfileManager.Instance.MaxUnlockedRegion;
            MenuMode_CutsceneNewRegion.useNewRegionUnlockedFlow = true;
            return MenuModes.cutsceneNewRegion;
        }
        // Stops at the first check that returns true, so the later ones aren't even called. New
        // orders are looked for only after a win.
        var isTold =
            (mission.MissionSuccess && MenuMode_StoryBoard.CheckNewOrders(mission))
            || MenuMode_MissionSelect.CheckBossUnlock()
            || tutorials.CheckRateGame();
        return isTold ? null : MenuModes.missionSelect;
    }

    /// <summary>After a defeat, offers the player something that he has run out of. Then continues.</summary>
    void PresentLowCommodityOffer(Action then)
    {
        var offers = DynamicOfferManager.Instance;
        var low = new List<string>();
        // Slow motion and armour piercing offers wait until the matching tutorial is complete.
        // Energy has no such condition.
        if (offers.LowCommoditySlowMo && TutorialManager.Instance.IsComplete("slowMo"))
            low.Add(DynamicOfferManager.offerTypeLowSlowMo);
        if (offers.LowCommodityAP && TutorialManager.Instance.IsComplete("armour"))
            low.Add(DynamicOfferManager.offerTypeLowAP);
        if (offers.LowCommodityEnergy)
            low.Add(DynamicOfferManager.offerTypeLowEnergy);
        // After a win, or if nothing is low, the player goes on without delay. Otherwise one of
        // the low goods is picked at random.
        if (low.Count == 0 || mission.MissionSuccess)
            then();
        else
            StartCoroutine(offers.RequestOffer(low[GlobalRandom.Range(0, low.Count)], Answered));

        // Each result passes "then" on: PresentOffer receives it along with the offer, and without
        // an offer it is called here. If it were dropped, the player would stay on this screen.
        void Answered(OfferController.ItemData? offer, DynamicOfferManager.PresentOfferResultType result)
        {
            if (result == DynamicOfferManager.PresentOfferResultType.Successful)
                DynamicOfferManager.Instance.PresentOffer(offer, then);
            else
                then();
        }
    }
}
