/*
 * Runs the armoury screen from opening to leaving. Other screens put their wishes into the static
 * fields first; Begin derives the loadout and the demands from the screen it was opened from, and
 * OpenOnFocus turns the wishes into a weapon on display or the wall. Update then drives the
 * displayed weapon and the tutorial, and LateUpdate keeps the model in view. Leaving goes through
 * SaveAndLeave, which saves the loadout and rebuilds the crew's weapons before it calls back, and
 * End switches the cameras back and clears the wishes.
 */
using System.Collections;
using MenuModes = MenuController.MenuModes;
using Stat = WeaponManager.WeaponStatID;

/// <summary>Where weapons are bought and improved, and loadouts made. Other screens choose what it opens on.</summary>
public sealed partial class MenuMode_Armory : MenuMode<UIElementCollection_Armory>
{
    public const string modeScene = "MenuScene_Armory";

    /// <summary>The weapon to open on, in place of the wall.</summary>
    public static string? focusOnWeapon;

    /// <summary>The type whose usual weapon to open on, if there is a <see cref="focusOnStat"/>.</summary>
    public static string? focusOnType;

    /// <summary>The statistic whose part to open on.</summary>
    public static Stat focusOnStat = Stat.None;

    /// <summary>The region that the type's usual weapon has to suit; -1 for any.</summary>
    public static int focusOnRegion = -1;

    /// <summary>The mission that the player is preparing for.</summary>
    public static string? selectedRegionID,
        selectedSetID,
        selectedMissionID;

    readonly ModelGestures gestures = new();
    MenuModes openedFrom;
    bool startsMission;

    /// <summary>
    /// A static constructor runs once per type, so opening the screen again adds no second handler.
    /// </summary>
    static MenuMode_Armory() => Engine.Ended += ForgetWishes;

    /// <summary>Whose loadout is edited: the campaign's, the duels' or the arena's.</summary>
    public string MissionType { get; private set; } = MissionManager.rifleMissionType;

    public WeaponDemands Demands { get; private set; } = WeaponDemands.None;

    static WeaponManager.CraftingEditor Editor => WeaponManager.GetCraftingEditor();
    static TutorialManager Tutorial => TutorialManager.Instance;

    /// <summary>The weapon of a type that the armoury would show first.</summary>
    /// <param name="region">-1 for any.</param>
    public static string? GetVisibleWeaponFromType(string weaponType, int region)
    {
        var onDisplay = Editor.weaponTypeToBaseID.GetValueOrDefault(weaponType);
        // In order of preference: the equipped weapon, the one on display for the type, then any
        // definition. The first that fits wins.
        WeaponCardDefinition?[] candidates =
        [
            WeaponManager.WeaponDefinition(Editor.GetEquippedWeapon(weaponType)),
            WeaponManager.WeaponDefinition(onDisplay),
            .. CardDefinitionManager.Instance.CardDefinitions<WeaponCardDefinition>() ?? [],
        ];
        // If none fits, the weapon on display is returned unchecked, or null if the type has none.
        return Array.Find(candidates, Fits)?.friendlyID ?? onDisplay;

        // Both ends of the region range count: a weapon for regions 2 to 4 suits 2, 3 and 4 but
        // not 5, and -1 skips the test.
        bool Fits(WeaponCardDefinition? weapon) =>
            weapon is { hideInMenu: false }
            && weapon.weaponType == weaponType
            && (region < 0 || (weapon.minRegion <= region && region <= weapon.maxRegion));
    }

    public override ScreenTraits Traits =>
        ScreenTraits.Menu | ScreenTraits.Strips | ScreenTraits.TakesPurchases | ScreenTraits.ShowsLevelUps;

    public override void Awake(MenuController controller)
    {
        base.Awake(controller);
        BindTabs();
        elements.weaponWall.SetOwner(this);
        elements.uiWeaponDetails.SetOwner(this);
        elements.partOptions.SetOwner(this);
        elements.partOptions.buttonNextUpgrade.OnClick(OnClickNextUpgrade);
        elements.globalUI.SetOwner(this);
    }

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        transitionStartDelay = 1; // what it opens on has begun to load by then
        base.Begin(controller, prevMode);
        // An offer's story may have come in between. Nobody goes back to a mission's results.
        openedFrom = prevMode is MenuModes.storyBoard or MenuModes.missionComplete
            ? MenuController.GetPreviousMode()
            : prevMode;
        (startsMission, tabsHiddenByTutorial, backLeavesScreen) = (false, false, false);
        displayingOffer = false;
        MissionType = LoadoutOf(openedFrom);
        Demands = DemandsOf(openedFrom);
        Editor.DestroyWeaponObjects();
        // Needs MissionType from above and must come before OpenOnFocus, which may look up the
        // equipped weapon in the editor.
        Editor.RestoreEquippedCards(MissionType);

        GameFlowController.ShowDefaultCamera(false);
        CameraManager.Instance.ShowCamera("", additive: false);
        MenuController.HideBackgroundImage();
        MenuController.BackgroundUICamera()?.SceneObject.Active = false;
        MenuController.SetUIRootCamera(modeScene);
        MenuOverlay_TopStrip.ShowFor(backLabel: null);
        MenuOverlay_TopStrip.ShowBackButton(
            TextManager.Msg("TX_TOPSTRIP_Back"),
            _ => OnClickBack(),
            _ => OnClickHome()
        );

        elements.globalUI.OnBegin();
        elements
            .uiRadioButtonGear.GetNotifyIcon()
            ?.TrackCards(MissionType, ProfileManager.GearCardType, null, null, null);
        elements
            .uiRadioButtonPerks.GetNotifyIcon()
            ?.TrackCards(MissionType, ProfileManager.PerkCardType, null, null, null);
        OpenOnFocus();
    }

    public override void Update(MenuController controller)
    {
        if (TransitionOutActive)
            return;
        if (ShowsWeapon)
            UpdateWeapon();
        // Tested after UpdateWeapon, which may just have started a build or the upgrade sequence.
        if (!TransitionInActive && !weaponLoading && !elements.upgradeSequence.IsPlaying)
            ProcessTutorial();
    }

    public override void LateUpdate(MenuController controller)
    {
        // Comes after Update has applied this frame's drag and zoom to the view.
        if (ShowsWeapon)
            elements.gunRoom.KeepModelInView();
    }

    public override void ProcessExit_Async(Action del) => StartCoroutine(SaveAndLeave(del));

    public override void End(MenuController controller, MenuModes nextMode)
    {
        elements.upgradeSequence.Dismiss();
        SetMode(Modes.WeaponPanels);
        elements.weaponWall.Clear();
        elements.globalUI.OnEnd();
        elements.uiRadioButtonGear.GetNotifyIcon()?.RemoveCardTracking();
        elements.uiRadioButtonPerks.GetNotifyIcon()?.RemoveCardTracking();
        ModalDialog_WeaponCriteria.ForceRemove();
        CameraManager.Instance.ShowCamera(CameraManager.cameraFrontendGame, additive: false);
        MenuController.BackgroundUICamera()?.SceneObject.Active = true;
        // Without this, the next visit would open on the same weapon again.
        ForgetWishes();
        PrepareSessionFor(nextMode);
        base.End(controller, nextMode);
    }

    protected override string[] DoEnumerateScenes() => [modeScene, "MenuScene_InGame"];

    /// <summary>
    /// Keeps the transition waiting for BuildModel's callback, so the screen doesn't come in
    /// without its weapon.
    /// </summary>
    protected override bool CanBeginTransitionIn() => !weaponLoading;

    static void ForgetWishes()
    {
        (focusOnWeapon, focusOnType, focusOnStat, focusOnRegion) = (null, null, Stat.None, -1);
        selectedRegionID = selectedSetID = selectedMissionID = null;
        autoPurchase = false;
    }

    static string LoadoutOf(MenuModes openedFrom) =>
        openedFrom switch
        {
            MenuModes.pvp1v1Lobby => MissionManager.pvpMissionType,
            MenuModes.arenaMission => MissionManager.arenaMissionType,
            _ => MissionManager.rifleMissionType,
        };

    void OpenOnFocus()
    {
        // A named weapon goes before a type, and an empty name counts as none. A type without a
        // statistic leads to the wall.
        var wanted =
            focusOnWeapon is { Length: > 0 } ? focusOnWeapon
            : focusOnType != null && focusOnStat != Stat.None ? GetVisibleWeaponFromType(focusOnType, focusOnRegion)
            : null;
        // True only for a weapon asked for by name, not for one found by type; OnPurchased reads
        // it.
        equipAfterPurchase = focusOnWeapon is { Length: > 0 };
        // Null and unknown IDs both end up at the wall, opened on the demanded type if there is
        // one.
        if (WeaponManager.WeaponDefinition(wanted) is not { } focused)
        {
            ShowWall(Demands.WeaponType ?? MissionManager.rifleMissionType);
            return;
        }
        // The wall was skipped on the way in, so going back mustn't lead to it.
        backLeavesScreen = true;
        ShowWeapon(focused, MenuMode_Helpers.GetStatIDAsPartType(focusOnStat));
        if (!Owns(focused) && !focused.GetIsPremiumWeapon())
            SuggestArenaIfShortOf(
                MetaPurchaseManager.Instance.GetPurchaseItem(focused.purchaseID)?.costs.FirstOrDefault()
            );
    }

    /// <summary>A failure is reported where it happens, and doesn't keep the player in the armoury.</summary>
    IEnumerator SaveAndLeave(Action onLeft)
    {
        // A build still running could add its objects after DestroyWeaponObjects, so it has to end
        // first.
        while (weaponLoading || elements.globalUI.IsSpawning)
            yield return null;
        // ShowWeapon selects whatever the player looks at, owned or not, so the equipped weapons
        // have to be selected again before the save.
        Editor.SelectEquippedWeapons();
        yield return Until(done => SaveEquippedCards(MissionType, done));
        Editor.DestroyWeaponObjects();
        var weapons = WeaponManager.Instance;
        yield return StartCoroutine(weapons.LoadAndCreateCrewWeaponsAsync(weapons.GetCrewWeaponsList(), null));
        if (!GameFlowController.ForceRestart)
            yield return Until(elements.globalUI.ActiveGear.BakeChanges);
        // Tested again, since a restart can be called for during the wait for the gear.
        if (!GameFlowController.ForceRestart)
            yield return Until(elements.globalUI.perksUI.BakeChanges);
        yield return Core.UnloadUnusedAssets();
        onLeft();

        static UlvarYieldInstruction Until(Action<Action> start)
        {
            var saving = new UlvarYieldInstruction("Armory exit");
            // Set before start is called: if the callback came at once, setting it afterwards
            // would undo the clearing and the exit would wait for ever.
            saving.SetWaiting();
            start(saving.ClearWaiting);
            return saving;
        }
    }
}
