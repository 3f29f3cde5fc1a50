/*
 * Runs the duel lobby as a state machine held in interfaceMode. Begin starts on Results when a
 * session match is left over and on Chests otherwise; from there Update does the current mode's
 * work each frame, and the action buttons, the back action and the keys ask for changes.
 * SetInterfaceMode records a change, and ChangeTo also resets the tutorial popup and shows the new
 * mode. Entering pushes a back handler and hides the background camera, and End has to undo both.
 * Some state is static and outlives the screen, so it is cleared when the engine ends.
 */
using System.Collections;
using static MenuMode_PvP_1v1_Lobby.InterfaceMode;
using MenuModes = MenuController.MenuModes;

/// <summary>
/// The screen where duels begin and end. It shows in turn the chests that the player has won, the match on offer with
/// its stakes, the search, the opponent, and the result.
/// </summary>
public sealed partial class MenuMode_PvP_1v1_Lobby : MenuMode<UIElementCollection_PvP_1v1_Lobby>
{
    public const string modeScene = "MenuScene_PvP_1v1_Lobby";

    const string AfterFirstMatch = "pvpPostMatch1";

    /// <summary>Whether the match on offer is a tutorial's, whatever the schedule says.</summary>
    public static bool inTutorialPVP;

    readonly Errands errands = new();
    InterfaceMode interfaceMode;
    /// <summary>
    /// Written together with interfaceMode in SetInterfaceMode. Begin puts None in interfaceMode
    /// first, so after its first change this reads None, whatever the last visit left here.
    /// </summary>
    InterfaceMode prevInterfaceMode;

    /// <summary>
    /// A static constructor runs once, so the handler is subscribed once however often the screen
    /// opens. Static fields don't go away with a screen object and have to be cleared by hand.
    /// </summary>
    static MenuMode_PvP_1v1_Lobby() =>
        Engine.Ended += static () =>
        {
            inTutorialPVP = false;
            ForgetStakes();
            ForgetShelf();
        };

    public enum InterfaceMode
    {
        None = 0,
        Chests = 1,
        Intro = 2,
        Searching = 3,
        Matched = 4,

        /// <summary>On the way into the match.</summary>
        Outro = 5,
        Results = 6,
        /// <summary>
        /// The button and back handlers have no branch for this mode, so presses do nothing until
        /// another mode is set.
        /// </summary>
        Cancelling = 7,

        /// <summary>The match on offer has ended, and the next is awaited.</summary>
        ForcedExit = 8,

        /// <summary>The search has failed; a dialog says so.</summary>
        Error = 9,
    }

    static PVPManager Duels => PVPManager.Instance;

    static GameSessionController Sessions => GameSessionController.Instance;

    static TutorialManager Tutorial => TutorialManager.Instance;

    /// <summary>
    /// Null while another screen is current. The static queries below then answer false or null
    /// instead of failing.
    /// </summary>
    static MenuMode_PvP_1v1_Lobby? Shown => MenuController.CurrentScreen<MenuMode_PvP_1v1_Lobby>();

    XUIButtonHelper MainButton => elements.buttonActionRight.xuiButton!;

    public static bool GetIsValidForPurchaseConsuming() => Shown is { interfaceMode: Chests or Intro or Results };

    public static UIElement? GetContinueButton() => Shown?.MainButton.GetUI();

    public static UIElement? GetChestButton() => Shown?.elements.chestUIs.FirstOrDefault()?.GetActiveButton();

    public override ScreenTraits Traits =>
        ScreenTraits.Menu
        | ScreenTraits.Strips
        | ScreenTraits.StartsMusic
        | ScreenTraits.TakesPurchases
        | ScreenTraits.AsksAboutAccount;

    /// <summary>
    /// Asks through Shown and not through this instance, so it is also false while another screen
    /// is current.
    /// </summary>
    public override bool IsAtRest => GetIsValidForPurchaseConsuming();

    public override void Awake(MenuController controller)
    {
        base.Awake(controller);
        characterUIPlayer.Bind(elements.uiElementCharacterPlayer);
        characterUIOpponent.Bind(elements.uiElementCharacterOpponent);
        elements.buttonStanding.SetEventHandler(static button => Explain(button, "TX_PVP_League_Standing_Tooltip"));
        elements.buttonTrophies.SetEventHandler(static button => Explain(button, "TX_PVP_League_Trophies_Tooltip"));
        elements.buttonWinningStreak.SetEventHandler(static button =>
            Explain(button, "TX_PVP_League_WinningStreak_Tooltip")
        );
        // The position gives the cost: index 0 chooses costStaminaMin and index 2 chooses
        // costStaminaMin + 2. Each turn of the loop has its own index, so every handler keeps the
        // right one.
        foreach (var (index, button) in CostButtons.Index())
            button.SetEventHandler(_ => ChooseCost(PVPManager.costStaminaMin + index));
        elements.buttonActionLeft.SetEventHandler(_ => OnClickActionLeft());
        MainButton.SetEventHandler(_ => OnClickActionRight());
        elements.buttonActionRight.ShowProgressBar(false);
    }

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        interfaceMode = None;
        lobbyClosed = matchStarted = false;
        ShowVS(null);
        controller.LoadAndCreateEarthSphere(elements.transformEarth);
        // A session match means that the player comes back from a duel. Neither branch shows the
        // mode's elements yet; OnBeginTransitionIn does that through ShowForMode.
        if (Duels.SessionMatch() != null)
        {
            ChangeAndResetTutorial(Results);
            LeaderboardManager.Instance.ClearLeaderboardCaches();
        }
        else
        {
            SetInterfaceMode(Chests);
        }
        base.Begin(controller, prevMode);
        // The tutorial gets its chance to start first, because ChooseMatch compares the selected
        // match with the tutorial's active key.
        Tutorial.CheckStartTutorial();
        ChooseMatch();
        PerkManager.Instance.InitialiseMissionPerks(MissionManager.pvpMissionType);
        AddButtonHandlers();
        ShowLocation();
        TakeOverScreen(controller);
    }

    public override void Update(MenuController controller)
    {
        TurnGlobe();
        // Each checks the mode again, so that it sees what the one before has changed.
        if (interfaceMode == Chests)
        {
            PlaceChests();
            TellWhenShelfIsFull();
        }
        if (interfaceMode is Intro or Results)
            PopulateInfo(MatchOfSession);
        if (interfaceMode == Searching)
            FollowSearch();
        // The countdown is touched in Matched only, since the mode is tested first. When it
        // returns true, the lobby moves to Outro.
        if (interfaceMode == Matched && UpdateCountdown())
            ChangeAndResetTutorial(Outro);
        // The work above goes on during a transition, but nothing below does: no key press, no
        // leaving of an ended match and no tutorial step can interrupt the movement.
        if (TransitionInActive || TransitionOutActive)
            return;
        if (interfaceMode == Chests && PVPManager.IsForDevelopers)
            ChooseByKey();
        if (interfaceMode is Chests or Intro)
            LeaveEndedMatch();
        if (MenuKeys.Confirms(MainButton))
            OnClickActionRight();
        ProcessTutorial();
    }

    public override void ProcessExit_Async(Action del) => StartCoroutine(Exit(del));

    public override void End(MenuController controller, MenuModes nextMode)
    {
        // The errands are dropped before the scene is released and the shared interface is handed
        // back.
        errands.Drop();
        RemoveButtonHandlers();
        ReleaseScene(controller);
        ModalDialog_WeaponCriteria.ForceRemove();
        // Must name the same handler that TakeOverScreen pushed, or the lobby would go on
        // answering the back button after it has closed.
        controller.PopBackButtonDelegate(HandleBackAction);
        MenuController.BackgroundUICamera()?.SceneObject.Active = true;
        elements.buttonActionLeft.GetNotifyIcon()?.RemoveCardTracking();
        MenuOverlay_TopStrip.Show();
        MenuOverlay_TopStrip.GetInstance()?.HideEnergy();
        MenuOverlay_RightStrip.Show();
        CameraManager.Instance?.ShowCamera("", additive: true);
        MenuController.HideBackgroundImage();
        // Begin opens on Results while there is a session match, so leaving from the results
        // closes the session here, as ReturnToChests does when the player stays.
        if (interfaceMode == Results)
            Duels.EndPVPSession();
        // Only the way to the main menu registers story missions again and clears the game play
        // sessions. On the way to the armory, for one, this block leaves them alone.
        if (nextMode == MenuModes.mainMenu)
        {
            BuffManager.Instance.RegisterMissionType(MissionManager.storyMissionType);
            controller.RegisterGamePlaySession(null);
            Duels.RegisterGamePlaySession(null);
            Sessions.SetNextSession(controller.CreateUISession("Mission UI"));
        }
        base.End(controller, nextMode);
    }

    protected override string[] DoEnumerateScenes() => [modeScene];

    /// <summary>
    /// With no match selected there is no region to wait for, so the transition may begin at once.
    /// </summary>
    protected override bool CanBeginTransitionIn() =>
        Duels.SelectedMatch1v1() is not { } match || MissionManager.Instance.RegionDataLoaded(match.missionRegion);

    protected override void OnBeginTransitionIn()
    {
        SpawnPlayer();
        ShowForMode();
    }

    protected override void OnEndTransitionIn()
    {
        base.OnEndTransitionIn();
        // With neither a match nor a chest the lobby has nothing to show, and the player is told
        // so. An offer waits until here so that it doesn't come up during the transition.
        if (Duels.SelectedMatch1v1() == null && !PVPManager.HasChests)
            TellOfNoMatch();
        else if (interfaceMode == Results)
            MakeOffer();
    }

    static void ResetTutorialOnModeChange()
    {
        MenuOverlay_Tutorial.ResetPopupTimer();
        MenuOverlay_Tutorial.Dismiss();
    }

    /// <summary>After a match or a tutorial's last, the schedule chooses.</summary>
    static void ChooseMatch()
    {
        var selected = Duels.SelectedMatch1v1()?.friendlyID;
        // The lesson is over when the tutorial's active match key no longer equals the selected
        // match, which includes having no active key while a match is still selected.
        var lessonIsOver = inTutorialPVP && Tutorial.GetActiveTutorialKey("pvpMatch") != selected;
        if (!lessonIsOver && selected != null)
            return;
        inTutorialPVP = false;
        // When nothing is scheduled, the selection stays as it was.
        if (Duels.ScheduledMatch1v1() is { } match)
            Duels.SelectMatch1v1(match.friendlyID);
    }

    /// <summary>Winners aren't shown an offer.</summary>
    static void MakeOffer()
    {
        if (OutcomeOfMatch == Outcome.Won)
            return;
        var offers = DynamicOfferManager.Instance;
        // A loss with low energy puts both kinds in the list, and chance picks one. Any other
        // result but a win, with enough energy, leaves the list empty and nothing is requested.
        List<string> kinds = [];
        if (offers.LowCommodityPvPEnergy)
            kinds.Add(DynamicOfferManager.offerTypeLowPvPEnergy);
        if (OutcomeOfMatch == Outcome.Lost)
            kinds.Add(DynamicOfferManager.offerTypeDiePvp);
        if (kinds.Count > 0)
            StartCoroutine(offers.RequestOffer(kinds[GlobalRandom.Range(0, kinds.Count)], Present));
    }

    /// <summary>A player who has moved on meanwhile finds the offer in the store.</summary>
    static void Present(OfferController.ItemData? offer, DynamicOfferManager.PresentOfferResultType result)
    {
        if (result != DynamicOfferManager.PresentOfferResultType.Successful || offer == null || Shown == null)
            return;
        if (offer.IsStoryBoardOffer())
            DynamicOfferManager.Instance.PresentStoryBoardOffer(offer, MenuController.TransitionToPreviousMode);
        else
            DynamicOfferManager.Instance.PresentPopupOffer(offer, onClose: null);
    }

    void TakeOverScreen(MenuController controller)
    {
        GameFlowController.ShowDefaultCamera(false);
        controller.PushBackButtonDelegate(HandleBackAction);
        CameraManager.Instance?.ShowCamera("", additive: false);
        MenuController.BackgroundUICamera()?.SceneObject.Active = false;
        MenuController.HideBackgroundImage();
        MenuController.ForceUIRootUpdate(modeScene);
    }

    /// <summary>
    /// The right side is read in full before either field is written, so prevInterfaceMode gets the
    /// old mode and not the new one.
    /// </summary>
    void SetInterfaceMode(InterfaceMode newMode) => (prevInterfaceMode, interfaceMode) = (interfaceMode, newMode);

    void ChangeAndResetTutorial(InterfaceMode newMode)
    {
        SetInterfaceMode(newMode);
        ResetTutorialOnModeChange();
    }

    void ChangeTo(InterfaceMode newMode)
    {
        ChangeAndResetTutorial(newMode);
        ShowForMode();
    }

    void OnClickActionLeft()
    {
        if (interfaceMode is Chests or Intro)
            MenuController.TransitionToMode(MenuModes.armory);
    }

    /// <summary>
    /// In Intro the weapon check runs on each press. If it fails, the last branch doesn't match
    /// Intro either, so no search starts and the mode stays.
    /// </summary>
    void OnClickActionRight()
    {
        if (interfaceMode == Chests)
            GoToMatch();
        else if (interfaceMode == Intro && WeaponManager.Instance.CheckPVPWeaponStats(true, true))
            StartSearch();
        else if (interfaceMode is Searching or Results)
            HandleBackAction();
    }

    /// <summary>
    /// Intro and Results lead back to the chests, and only Chests leaves the screen. A search can
    /// be cancelled only while the main button is enabled.
    /// </summary>
    void HandleBackAction()
    {
        if (interfaceMode == Chests)
            MenuController.TransitionToPreviousMode();
        else if (interfaceMode == Searching && MainButton.IsEnabled())
            CancelSearch();
        else if (interfaceMode is Intro or Results)
            ReturnToChests();
    }

    void ReturnToChests()
    {
        if (interfaceMode == Results)
        {
            Duels.EndPVPSession();
            SetPose(elements.spawnViewerPlayer, successState: 0, isPlayer: true);
        }
        SetInterfaceMode(Chests);
        CollapseBackgroundImage();
        ShowForMode();
    }

    /// <summary>
    /// Only the first chest steers the chest lessons, and an open unlock dialog comes before its
    /// state. If that chest is unlocking, no lesson fits and the popup is dismissed. Modes other
    /// than Chests, Intro and Results return without touching the popup.
    /// </summary>
    void ProcessTutorial()
    {
        if (interfaceMode == Results)
            Tutorial.ProcessTutorial("pvpResults2");
        else if (interfaceMode == Intro)
            Tutorial.ProcessTutorial("pvpLobby");
        else if (interfaceMode != Chests)
            return;
        else if (ModalDialog_PvPChestUnlock.IsOpen())
            Tutorial.ProcessTutorial("pvpChestUnlock");
        else if (elements.chestUIs.FirstOrDefault() is not { } first || first.IsEmpty())
            Tutorial.ProcessTutorial("pvpChestNext");
        else if (first.AvailableToCollect())
            Tutorial.ProcessTutorial("pvpChestCollect");
        else if (first.AvailableToUnlock())
            Tutorial.ProcessTutorial("pvpChests");
        else
            ResetTutorialOnModeChange();
    }

    /// <summary>
    /// The callback runs only after AbortContentUpdate has finished, so the exit can't go on while
    /// a content update is still being stopped.
    /// </summary>
    IEnumerator Exit(Action done)
    {
        yield return AbortContentUpdate();
        done();
    }
}
