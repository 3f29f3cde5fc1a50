using System.Collections;
using MenuModes = MenuController.MenuModes;

/// <summary>The screen from which all others are reached: tiles beside the globe and the player's figure.</summary>
public sealed partial class MenuMode_MainMenu : MenuMode<UIElementCollection_MainMenu>
{
    public const string BackgroundPath = "Assets/Content/Base/Effects/Game/UIElements/PF_MainMenuBackground.prefab";

    static bool doneBootOffer;

    AssetRef? assetRefAdditGeom;
    SceneObject? goAdditGeom;
    Routine? beginning;

    static MenuMode_MainMenu() => Engine.Ended += static () => doneBootOffer = false;

    static UIElementCollection_MainMenu? Shown => MenuController.CurrentScreen<MenuMode_MainMenu>()?.elements;

    static string Region => MissionManager.Instance.ProfileRegion(MissionManager.rifleMissionType);

    static TutorialManager Tutorial => TutorialManager.Instance;

    public static UIElement? GetCampaignElement() => Shown?.uiPanelCampaign.GetUI();

    public static UIElement? GetArenaElement() => Shown?.uiPanelArena.GetUI();

    public static UIElement? GetPvPElement() => Shown?.uiPanelPvP.GetUI();

    public static UIElement? GetSupplyDrop() => Shown?.uiPanelSupplyDrop.GetUI();

    public static UIElement? GetSettingsButton() => Shown?.buttonSettings.GetUI();

    public override ScreenTraits Traits =>
        ScreenTraits.Menu
        | ScreenTraits.Strips
        | ScreenTraits.StartsMusic
        | ScreenTraits.TakesPurchases
        | ScreenTraits.ShowsLevelUps
        | ScreenTraits.AsksAboutAccount;

    public override IEnumerator Awake_Async(MenuController controller)
    {
        MenuController.BindCommonUIElements();
        yield return controller.LoadRegionUIAssets(Region);
    }

    public override void Awake(MenuController controller)
    {
        base.Awake(controller);
        elements.uiPanelCampaign.SetEventHandler(_ => OnClickCampaign());
        elements.uiPanelArena.SetEventHandler(_ => OnClickArena());
        elements.uiPanelPvP.SetEventHandler(_ => OnClickPvP());
        elements.buttonArmoury.OnClick(static () => MenuController.TransitionToMode(MenuModes.armory));
        elements.buttonSettings.OnClick(static () => MenuOverlay_RightStrip.ShowSettings());
        elements.buttonQuit.OnClick(MenuOverlay_TopStrip.ShowExitDialog);
    }

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        base.Begin(controller, prevMode);
        BuffManager.Instance.RegisterMissionType(MissionManager.storyMissionType);
        Tutorial.CheckStartTutorial();
        ArrangeTiles();
        Array.ForEach(Tiles, static tile => tile.InstallEventHandlers());
        elements.uiPanelSupplyDrop.InstallEventHandlers();
        MenuOverlay_TopStrip.ShowFor(backLabel: null);
        MenuOverlay_TopStrip.GetInstance()?.ShowFacebook();
        MenuOverlay_RightStrip.Show();
        MenuController.ShowBackgroundImage(MenuController.BackgroundImage.Smoke_BGOnly);
        controller.RegisterGamePlaySession(null);
        controller.LoadAndCreateEarthSphere(elements.transformEarth);
        beginning = StartCoroutine(Begin_Async(controller));
    }

    public override void Update(MenuController controller)
    {
        FollowChanges();
        if (TransitionInActive || TransitionOutActive)
            return;
        if (MenuOverlay_RightStrip.IsOpen() && UIRoot.IsModalActive())
            MenuOverlay_Tutorial.HidePointer(); // it would frame the window's handle through the dialog
        else
            Tutorial.ProcessTutorial(MenuOverlay_RightStrip.IsOpen() ? "sideTab" : null);
        if (Tutorial.HasKey("supplyDrop"))
            elements.uiPanelSupplyDrop.RequestLoopDrop();
    }

    public override void ProcessExit_Async(Action del)
    {
        if (NextMode == MenuModes.pvp1v1Lobby && PVPManager.Instance.SelectedMatch1v1() is { } match)
            StartCoroutine(PrepareLobby(match, del));
        else
            del();
    }

    public override void End(MenuController controller, MenuModes nextMode)
    {
        beginning?.Stop();
        foreach (var tile in Tiles)
        {
            tile.RemoveEventHandlers();
            tile.CleanUp();
        }
        elements.uiPanelSupplyDrop.RemoveEventHandlers();
        elements.uiPanelSupplyDrop.CleanUp();
        MenuOverlay_TopStrip.GetInstance()?.HideFacebook();
        ReleaseScenery(controller);
        ModalDialog_WeaponCriteria.ForceRemove();
        MenuController.HideBackgroundImage();
        base.End(controller, nextMode);
    }

    protected override string[] DoEnumerateScenes() => ["MenuScene_MainMenu"];

    static void OnClickCampaign()
    {
        BuffManager.Instance.RegisterMissionType(MissionManager.storyMissionType);
        WeaponManager.GetCraftingEditor().RestoreEquippedCards(MissionManager.storyMissionType);
        if (
            !Tutorial.CheckTransitionToMission("skipIntro")
            && !MenuMode_MissionSelect.CheckBossUnlock()
            && !Tutorial.CheckRateGame()
        )
            MenuController.TransitionToMode(MenuModes.missionSelect);
    }

    static void OnClickArena()
    {
        BuffManager.Instance.RegisterMissionType(MissionManager.arenaMissionType);
        Equip(MissionManager.arenaMissionType, static () => MenuController.TransitionToMode(MenuModes.arenaMission));
    }

    static void OnClickPvP() => Equip(MissionManager.pvpMissionType, EnterLobby);

    static void EnterLobby()
    {
        var match = PVPManager.Instance.ScheduledMatch1v1();
        if (match == null && !PVPManager.HasChests)
            ModalDialog_GenericConfirmation.ShowOneButtonPositive(
                "TX_MAINMENU_Panel_PvP_Title",
                "TX_MAINMENU_Panel_NoMatch",
                "TX_DIALOG_Close",
                buttonAction: null
            );
        else if (
            match == null
            || WeaponManager.Instance.CheckPVPWeaponStats(doUpgradeDialogs: true, doEquipDialogs: false)
        )
        {
            BuffManager.Instance.RegisterMissionType(MissionManager.pvpMissionType);
            PVPManager.Instance.SelectMatch1v1(match?.friendlyID ?? "");
            MenuController.TransitionToMode(MenuModes.pvp1v1Lobby);
        }
    }

    static void Equip(string missionType, Action then)
    {
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        WeaponManager.Instance.GetEquipWeaponCardAsync(
            missionType,
            _ =>
            {
                WeaponManager.GetCraftingEditor().RestoreEquippedCards(missionType);
                UIHelper.DismissServerWaitDialog();
                then();
            }
        );
    }

    static IEnumerator PrepareLobby(PVPMatchDefinition match, Action done)
    {
        var loaded = MissionManager.Instance.RegionDataLoaded(match.missionRegion);
        if (!loaded)
        {
            var loading = MissionManager.Instance.LoadRegionData(match.missionRegion);
            yield return loading;
            loaded = !loading.AckResponse();
        }
        if (loaded)
        {
            GameSessionController.Instance.SetNextSession(
                GameSession.ToPlay(match).Preview(),
                GameSession.includePlayerAssets
            );
        }
        done();
    }

    static IEnumerator MakeOffer()
    {
        var offers = DynamicOfferManager.Instance;
        if (GameFlowController.Instance?.IsColdBoot() == true)
        {
            if (doneBootOffer)
                yield break;
            doneBootOffer = true;
            yield return offers.RequestOffer(DynamicOfferManager.offerTypeBoot, Present);
        }
        else if (offers.LowCommodityCash || offers.LowCommodityHard)
        {
            var cash = offers.LowCommodityCash && (!offers.LowCommodityHard || GlobalRandom.Range(0, 2) == 0);
            yield return offers.RequestOffer(
                cash ? DynamicOfferManager.offerTypeLowCash : DynamicOfferManager.offerTypeLowHard,
                Present
            );
        }
    }

    /// <summary>A player who has moved on meanwhile finds the offer in the store.</summary>
    static void Present(OfferController.ItemData? offer, DynamicOfferManager.PresentOfferResultType result)
    {
        if (result != DynamicOfferManager.PresentOfferResultType.Successful || offer == null || Shown == null)
            return;
        if (MenuController.IsMenuModeTransitioningOut(MenuModes.mainMenu))
            return;
        if (offer.IsStoryBoardOffer())
            DynamicOfferManager.Instance.PresentStoryBoardOffer(offer, MenuController.TransitionToPreviousMode);
        else
            DynamicOfferManager.Instance.PresentPopupOffer(offer, onClose: null);
    }

    IEnumerator Begin_Async(MenuController controller)
    {
        yield return Wait.EndOfFrame;
        if (!MissionManager.Instance.RegionDataLoaded(Region))
        {
            var loading = MissionManager.Instance.LoadRegionData(Region);
            yield return loading;
            if (!loading.AckResponse())
                ArrangeTiles();
        }
        controller.SpawnUIPlayer(elements.spawnViewer, ["playerUI"]);
        assetRefAdditGeom = AssetManager.LoadAsset(BackgroundPath, asyncLoad: true);
        yield return assetRefAdditGeom;
        goAdditGeom = assetRefAdditGeom.GetAsset<SceneObject>()?.Copy();
        goAdditGeom?.Transform.SetParent(elements.transformAdditGeom, keepWorldPose: false);
        while (TransitionInActive)
            yield return null;
        UlvarNotificationManager.Instance?.DoPostBootEnableNotifications();
        if (UlvarEngineSocialUserMonitor.CanTryStartSocialLogin())
            UlvarEngineSocialUserMonitor.TryStartSocialLogin();
        StartCoroutine(MakeOffer());
    }

    void ReleaseScenery(MenuController controller)
    {
        controller.ReleaseEarthSphere();
        controller.ReleaseUICharacter(elements.spawnViewer);
        if (goAdditGeom.Alive())
            goAdditGeom.Destroy();
        if (assetRefAdditGeom != null)
            AssetManager.UnloadAsset(assetRefAdditGeom);
        (goAdditGeom, assetRefAdditGeom) = (null, null);
    }
}
