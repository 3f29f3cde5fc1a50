/*
 * Runs the arena screen as a small state machine over interfaceMode. Begin picks Intro or Results,
 * depending on whether the ArenaManager holds a current match; Search leads to Matched, and
 * ReturnToIntro leads back. After a change of mode, ShowForMode lays out the whole screen, while
 * Update keeps the countdown, the totals and the expiry of the match up to date. GetMatch and
 * GetMissionInstance answer according to the mode, so the mode has to be set before they are
 * asked. Begin and End frame it all: what one takes, such as the globe and the back button, the
 * other gives back.
 */
using MenuModes = MenuController.MenuModes;

/// <summary>The screen to choose a match in the arena, meet its opponents, and see the results.</summary>
public sealed partial class MenuMode_ArenaMission : MenuMode<UIElementCollection_ArenaMission>
{
    const string modeScene = "MenuScene_ArenaMission";
    const float GlobeDegreesASecond = 1;

    readonly Errands errands = new();
    InterfaceMode interfaceMode;
    /// <summary>
    /// The match on offer when the screen began; End sets it to null. It doesn't follow the
    /// schedule in between, which is why HasCurrentMissionExpired asks the ArenaManager again.
    /// </summary>
    ArenaMatchDefinition? scheduledMatch;
    /// <summary>
    /// The seconds in the countdown text, kept so that PopulateInfo can tell whether it has to
    /// write anew.
    /// </summary>
    int shownSecondsLeft;
    /// <summary>
    /// Set at the end of PrepareSessions and holds the transition back until then.
    /// </summary>
    bool canBeginTransitionIn;
    bool doneTransitionIn;

    public enum InterfaceMode
    {
        Intro,
        Matched,
        Results,

        /// <summary>The match has closed; the screen starts again with the next one.</summary>
        ForcedExit,
    }

    static ArenaManager Arenas => ArenaManager.Instance;

    static TutorialManager Tutorial => TutorialManager.Instance;

    XUIButtonHelper ActionRight => elements.buttonActionRight.xuiButton!;

    /// <summary>
    /// Clicks by key, the expiry check and the counting of the totals wait for this, so that they
    /// don't go on behind a dialog or a wait.
    /// </summary>
    bool IsSettled => doneTransitionIn && !UIRoot.IsModalActive() && !WaitUIManager.Instance.GetIsWaiting();

    /// <summary>Whether a purchase that was interrupted may be handed over now.</summary>
    public static bool GetIsValidForPurchaseConsuming() =>
        MenuController.CurrentScreen<MenuMode_ArenaMission>()
            is { interfaceMode: InterfaceMode.Intro or InterfaceMode.Results };

    public static UIElement? GetContinueButton() =>
        MenuController.Current?.RawLogicMode<MenuMode_ArenaMission>() is { ModeAwake: true } mode
            ? mode.ActionRight.GetUI()
            : null;

    public InterfaceMode GetMode() => interfaceMode;

    public override ScreenTraits Traits =>
        ScreenTraits.Menu | ScreenTraits.Strips | ScreenTraits.TakesPurchases | ScreenTraits.AsksAboutAccount;

    public override bool IsAtRest => GetIsValidForPurchaseConsuming();

    public override void Awake(MenuController controller)
    {
        base.Awake(controller);
        BindPlayers();
        BindRewards();
        elements.buttonActionLeft.OnClick(OnClickActionLeft);
        ActionRight.OnClick(OnClickActionRight);
        ActionRight.SetClickSFX(XUIAudioHelper.SFX.Continue);
        elements.buttonWinningStreak.OnClick(OnClickWinningStreak);
    }

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        // Both flags must be false before PrepareSessions starts, or the screen could show before
        // its assets are loaded.
        canBeginTransitionIn = doneTransitionIn = false;
        controller.LoadAndCreateEarthSphere(elements.transformEarth);
        scheduledMatch = Arenas.ScheduledMatch();
        // Search sets the current match just before play, so finding one here means that the
        // player comes back from it. This has to precede ShowLocation and PrepareSessions, which
        // ask GetMatch.
        interfaceMode = Arenas.GetCurrentMatch() != null ? InterfaceMode.Results : InterfaceMode.Intro;
        base.Begin(controller, prevMode);
        ShowLocation();
        errands.Start(PrepareSessions());
        PerkManager.Instance.InitialiseMissionPerks(MissionManager.arenaMissionType);
        GameFlowController.ShowDefaultCamera(false);
        CameraManager.Instance?.ShowCamera("", additive: false);
        MenuController.BackgroundUICamera()?.SceneObject.Active = false;
        MenuController.HideBackgroundImage();
        controller.PushBackButtonDelegate(OnBack);
        Tutorial.CheckStartTutorial();
    }

    public override void Update(MenuController controller)
    {
        var globe = elements.transformEarth;
        // One degree a second makes a full turn in six minutes, whatever the frame rate.
        globe.LocalEulerAngles -= Vector3.UnitY * GlobeDegreesASecond * Time.Delta;
        if (interfaceMode == InterfaceMode.Results)
            UpdateResults();
        else if (interfaceMode == InterfaceMode.Intro)
            UpdateIntro();
        if (IsSettled && MenuKeys.Confirms(ActionRight))
            OnClickActionRight();
        // The tutorial rests during transitions.
        if (!TransitionInActive && !TransitionOutActive)
            Tutorial.ProcessTutorial("arena");
    }

    public override void End(MenuController controller, MenuModes nextMode)
    {
        // The errands go first, so that none of them is still at work on the figure or the picture
        // released below.
        errands.Drop();
        controller.ReleaseEarthSphere();
        EndRewards();
        ReleasePlayer();
        ReleaseLocation();
        controller.PopBackButtonDelegate(OnBack);
        elements.buttonActionLeft.GetNotifyIcon()?.RemoveCardTracking();
        MenuController.BackgroundUICamera()?.SceneObject.Active = true;
        MenuOverlay_TopStrip.Show();
        MenuOverlay_TopStrip.GetInstance()?.HideEnergy();
        MenuOverlay_RightStrip.Show();
        // Only the way to the main menu drops the play session and lines up one for the UI. On the
        // way into the game, this would replace the session that StartMatch has just set.
        if (nextMode == MenuModes.mainMenu)
        {
            controller.RegisterGamePlaySession(null);
            Sessions.SetNextSession(controller.CreateUISession("Arena UI"));
        }
        scheduledMatch = null;
        base.End(controller, nextMode);
    }

    protected override string[] DoEnumerateScenes() => [modeScene];

    protected override bool CanBeginTransitionIn() => canBeginTransitionIn;

    protected override void OnBeginTransitionIn() => ShowForMode();

    protected override void OnEndTransitionIn()
    {
        doneTransitionIn = true;
        // Checked after the transition so that the dialog opens over a finished screen. Closing it
        // leads back to the previous mode.
        if (GetMatch() == null)
            ModalDialog_GenericConfirmation.ShowOneButtonPositive(
                "TX_ARENA_NoMatch_Title",
                "TX_ARENA_NoMatch_Message",
                "TX_DIALOG_Close",
                MenuController.TransitionToPreviousMode
            );
    }

    /// <summary>The match whose results are shown, or else the one on offer.</summary>
    ArenaMatchDefinition? GetMatch() =>
        interfaceMode == InterfaceMode.Results ? Arenas.GetCurrentMatch() : scheduledMatch;

    /// <summary>
    /// After a match this is the mission that was played, with its scores. Before it, the mission
    /// comes from the registered session and is null if PrepareSessions couldn't register one.
    /// </summary>
    MissionInstance? GetMissionInstance() =>
        interfaceMode == InterfaceMode.Results
            ? MissionManager.LastStartedMission
            : Controller.GamePlayGameSession()?.MissionInstance;

    /// <summary>Empty if the mission takes any weapon.</summary>
    string GetMissionWeaponType() =>
        GetMissionInstance() is { } mission
            ? new[] { mission.MinimumWeaponSpec?.WeaponType, mission.RecommendedWeaponSpec?.WeaponType }.FirstOrDefault(
                static type => !string.IsNullOrEmpty(type)
            )
                ?? ""
            : "";

    /// <summary>Lays the screen out for its current mode.</summary>
    void ShowForMode()
    {
        var isIntro = interfaceMode == InterfaceMode.Intro;
        if (isIntro)
        {
            MenuOverlay_TopStrip.ShowFor(TextManager.Msg("TX_TOPSTRIP_Back"), _ => OnBack());
            MenuOverlay_TopStrip.GetInstance()?.ShowEnergy(Commodities.Energy);
            MenuOverlay_TopStrip.Show();
            MenuOverlay_RightStrip.Show();
        }
        else
        {
            MenuOverlay_TopStrip.HideBackButton();
            MenuOverlay_TopStrip.Hide();
            MenuOverlay_RightStrip.Hide();
        }
        elements.uiElementInfo.SetPresent(isIntro);
        // PopulateInfo cuts its seconds off at 0, so -1 can't match and the texts are written in
        // any case.
        shownSecondsLeft = -1;
        PopulateInfo();
        // Has to come before ShowResults, which needs the ranks and scores collected here.
        ShowPlayers();
        if (isIntro)
            ShowRewards();
        else
            HideRewards();
        if (interfaceMode == InterfaceMode.Results)
            ShowResults();
        else
            HideResults();
        ShowActions();
    }

    void ShowActions()
    {
        var (left, cards) = (elements.buttonActionLeft, elements.buttonActionLeft.GetNotifyIcon());
        left.GetUI().SetShown(interfaceMode != InterfaceMode.Matched);
        // Also undoes what UpdateResults or a download disabled. If the match shown in the results
        // has ended, UpdateResults disables the left button again in the next frame.
        left.EnableButton();
        ActionRight.EnableButton();
        elements.buttonActionRight.ShowProgressBar(false);
        if (interfaceMode == InterfaceMode.Intro)
        {
            left.SetManagedText("TX_MISSIONINTRO_Button_LoadOut");
            left.SetClickSFX(XUIAudioHelper.SFX.Loadout);
            cards?.TrackCards(MissionManager.arenaMissionType, "gear", null, "perk", null);
        }
        else
        {
            left.SetManagedText("TX_ARENA_ButtonText_PlayAgain");
            left.SetClickSFX(XUIAudioHelper.SFX.Select);
            cards?.RemoveCardTracking();
        }
        // In the intro the label follows the same NeedsContent test as Prepare, so the text agrees
        // with what a click does.
        ActionRight.SetManagedText(
            interfaceMode switch
            {
                InterfaceMode.Matched => "TX_GENERIC_START",
                InterfaceMode.Results => "TX_GENERIC_CONTINUE",
                _ when NeedsContent => "TX_GENERIC_DOWNLOAD",
                _ => "TX_ARENA_ButtonText_Battle",
            }
        );
    }

    void UpdateIntro()
    {
        PopulateInfo();
        // A running download or an open dialog postpones the restart; the test is repeated each
        // frame until it goes through.
        if (IsSettled && !ContentUpdateInProgress && HasCurrentMissionExpired())
            BeginAnew();
    }

    void UpdateResults()
    {
        // Disabling the button makes this test fail from the next frame on, so the text is set
        // once and not in each frame.
        if (elements.buttonActionLeft.IsEnabled() && GetMatch() is { } match && HasEnded(match))
        {
            elements.buttonActionLeft.SetManagedText("TX_ARENA_ButtonText_ModeEnded");
            elements.buttonActionLeft.DisableButton();
        }
        if (IsSettled)
            totals.Advance(Time.Delta);
    }

    void PopulateInfo()
    {
        if (scheduledMatch is not { } match)
            return;
        // The fraction is cut off and a past end counts as 0: 90.7 seconds give 90, and -3 give 0.
        var left = Math.Max((int)match.ResolvedScheduleEndTime().SpanToServer.TotalSeconds, 0);
        // This runs in each frame of the intro, but the texts change at most when a new second
        // begins.
        if (left == shownSecondsLeft)
            return;
        shownSecondsLeft = left;
        elements.uiTextBlockInfoMapName.Text = TextManager
            .Msg("TX_ARENA_MapNameFormat")
            .Replace("<LOCATION>", match.ResolvedMapRegion())
            .Replace("<NAME>", match.ResolvedMapTitle());
        elements.uiTextBlockInfoMapInfo.Text = match.ResolvedMapInfo();
        elements.uiTextBlockInfoMapTime.Text = UIPalette.Expand(
            MenuMode_Helpers.WithValue(
                "TX_ARENA_NextMapPrompt",
                MenuMode_Helpers.FormatTimeShort(TimeSpan.FromSeconds(left))
            )
        );
    }

    /// <summary>
    /// Measured against the server's time, so the clock of the device doesn't decide.
    /// </summary>
    static bool HasEnded(ArenaMatchDefinition match) =>
        match.ResolvedScheduleEndTime().Time < ProfileManager.Instance.GetServerTime();

    /// <summary>A match that is on offer again right after its end hasn't expired.</summary>
    bool HasCurrentMissionExpired() => GetMatch() is { } match && HasEnded(match) && Arenas.ScheduledMatch() != match;

    void BeginAnew()
    {
        // Leaving Intro first keeps UpdateIntro from asking for the restart again in the next
        // frame, and makes the back button and the action buttons do nothing meanwhile.
        interfaceMode = InterfaceMode.ForcedExit;
        MenuController.SetMode(MenuModes.arenaMission);
    }

    void ReturnToIntro()
    {
        // Asked before the current match is cleared: in Results, GetMatch reads that very match
        // and would find null afterwards.
        var hasExpired = HasCurrentMissionExpired();
        Arenas.SetCurrentMatch(null);
        if (hasExpired)
        {
            BeginAnew();
            return;
        }
        // The figure may still hold its pose of winner or loser, so ShowForMode has to spawn a new
        // one.
        ReleasePlayer();
        interfaceMode = InterfaceMode.Intro;
        ShowForMode();
    }

    void OnBack()
    {
        // From the opponents or the results, back means the intro; from the intro it leaves the
        // screen.
        if (interfaceMode == InterfaceMode.Intro)
            MenuController.TransitionToPreviousMode();
        else if (interfaceMode != InterfaceMode.ForcedExit)
            ReturnToIntro();
    }

    void OnClickActionLeft()
    {
        if (interfaceMode == InterfaceMode.Intro)
            MenuController.TransitionToMode(MenuModes.armory);
        else if (interfaceMode == InterfaceMode.Results)
            OfferThen(CheckEnergy);
    }

    void OnClickActionRight()
    {
        // The tutorial step is used up before the click takes effect, so that the next one can
        // start even if the click changes the mode.
        if (Tutorial.GetActiveTutorialID() == "arena")
        {
            Tutorial.ConsumeAndClear("arena");
            Tutorial.CheckStartTutorial();
        }
        if (interfaceMode == InterfaceMode.Intro)
            Prepare();
        else if (interfaceMode == InterfaceMode.Matched)
            StartMatch();
        else if (interfaceMode == InterfaceMode.Results)
            OfferThen(ReturnToIntro);
    }

    void OnClickWinningStreak() =>
        ModalDialog_ToolTip.Show(
            elements.buttonWinningStreak.GetUI(),
            [TextManager.Msg("TX_ARENA_WinningStreak_Tooltip")],
            null,
            ModalDialog_ToolTip.Layout.RightItem,
            useFader: false
        );

    /// <summary>After a defeat, the player may first be offered something.</summary>
    void OfferThen(Action then)
    {
        var offers = DynamicOfferManager.Instance;
        // The caller's action waits for the answer. Without an offer it runs at once, and with a
        // popup it is passed on to follow the offer. A story board doesn't run it and leaves the
        // screen instead.
        errands.Start(offers.RequestOffer(GameSessionController.OfferAfterArena(GetMissionInstance()), Answered));

        void Answered(OfferController.ItemData? offer, DynamicOfferManager.PresentOfferResultType result)
        {
            if (result != DynamicOfferManager.PresentOfferResultType.Successful)
                then();
            else if (offer?.IsStoryBoardOffer() == true)
                offers.PresentStoryBoardOffer(offer, LeaveAfterStory);
            else
                offers.PresentPopupOffer(offer, then);
        }

        static void LeaveAfterStory()
        {
            // Without this, the next Begin would find the match and show its results again.
            Arenas.SetCurrentMatch(null);
            MenuController.TransitionToPreviousMode();
        }
    }
}
