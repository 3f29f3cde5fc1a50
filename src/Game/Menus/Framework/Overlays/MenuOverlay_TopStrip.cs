/*
 * Reaches the one live strip through the menu controller's common elements, so callers of the
 * static methods need no reference to it. OnStart wires the buttons to ClickBack and ClickHome,
 * which follow the current back state. After that OnFrame does the work, and only while the
 * current mode is stable: it shows or hides the groups, asks the server for due rewards when the
 * cards have changed, and opens the level-up dialog when the player is idle. The fields
 * cardsVersion and activeBackgroundCheck carry over from frame to frame and keep those last two
 * steps from repeating.
 */
using MenuModes = MenuController.MenuModes;

/// <summary>
/// The strip along the top of the menus: money, level and energy, and the way back. While it shows, it also collects
/// rewards that are due and announces new levels.
/// </summary>
public sealed partial class MenuOverlay_TopStrip : ScriptComponent
{
    const string HideKey = "hideTopStrip";

    public XUICommodityTotal? commodityCashUI;
    public XUICommodityTotal? commodityHardUI;
    public XUICommodityTotal? commodityTrophiesUI;
    public XUICommodityXP? commodityXPUI;
    public XUITopStripEnergy? energyUI;
    public XUIButtonHelper? buttonBack;
    public XUIButtonHelper? buttonHome;
    public SceneObject? goVisibility_Back;
    public SceneObject? goVisibility_Home;
    public SceneObject? goVisibility_Trophies;
    /// <summary>
    /// Stops clicks through TakesClicks, and the Android back key as well, which tests it on its
    /// own.
    /// </summary>
    public bool ignoreButtons;

    [MayBeEmpty]
    public XUIButtonHelper? buttonCommodities,
        buttonAdForHard;

    [MayBeEmpty]
    public XUITopStripFacebook? facebookUI;

    [MayBeEmpty]
    public XUICyclingOfferBanner? offerUI;

    [MayBeEmpty]
    public SceneObject? goVisibility_AdForHard,
        goVisibility_Facebook,
        goVisibility_Offers,
        goVisibility_Shop;

    /// <summary>
    /// The version of the cards that was last searched for rewards. CollectRewards does nothing
    /// while it equals the profile's version.
    /// </summary>
    int cardsVersion = -1;
    /// <summary>
    /// Differs from None while the level-up dialog is open, which keeps PlayerIsIdle from letting a
    /// second one through.
    /// </summary>
    BackgroundCheck activeBackgroundCheck;
    /// <summary>
    /// Holds back the level-up dialog while it is set. OnFrame clears it as soon as the mode is no
    /// longer the armory.
    /// </summary>
    bool hintInWeaponUpgradeSequence;

    public enum BackgroundCheck
    {
        None,
        PlayerPromotion,
    }

    bool TakesClicks => !ignoreButtons && GetCurrentModeIsStable();

    /// <summary>
    /// The type test also rejects null, and Alive rejects a root that has been destroyed, so
    /// callers only have to deal with null.
    /// </summary>
    public static UIRoot? GetUIRoot() =>
        MenuController.Current?.uiCommonElements?.uiElement_topStrip is UIRoot root && root.Alive() ? root : null;

    public static MenuOverlay_TopStrip? GetInstance() => GetUIRoot()?.Get<MenuOverlay_TopStrip>();

    public static bool GetIsEnabled() => GetUIRoot() is { SceneObject.ActiveInHierarchy: true };

    public static void Enable()
    {
        // Goes on only if the strip exists and its own object is off. A strip that is already on
        // returns here and keeps the depth that a dialog or a transition may have given it.
        if (GetUIRoot() is not { SceneObject.Active: false } root)
            return;
        root.Activate(false);
        root.SceneObject.Active = true;
        GetInstance()?.Apply(DepthItem.Usual);
    }

    public static void Disable() => GetUIRoot()?.SceneObject.Active = false;

    public static void Show() => GetUIRoot().SetShown(true);

    public static void Hide() => GetUIRoot().SetShown(false);

    public static UIElement? GetFreeGoldButton() => GetInstance()?.buttonAdForHard?.GetUI();

    public static BackgroundCheck GetActiveBackgroundCheck() =>
        GetInstance()?.activeBackgroundCheck ?? BackgroundCheck.None;

    public static bool GetHintInWeaponUpgradeSequence() => GetInstance() is { hintInWeaponUpgradeSequence: true };

    /// <param name="topKey">How the tutorial wants the strip; null if it doesn't mind.</param>
    public static bool GetTutorialShowBackButton(out string? topKey)
    {
        // A null key means that the tutorial has no wish. Only "1" hides the way back everywhere;
        // "weaponBack" hides it outside the armory, and other values leave it showing.
        topKey = TutorialManager.Instance.GetActiveTutorialKey(HideKey);
        return topKey switch
        {
            "1" => false,
            "weaponBack" => MenuController.GetMode() == MenuModes.armory,
            _ => true,
        };
    }

    public void SetHint_InWeaponUpgradeSequence(bool state) => hintInWeaponUpgradeSequence = state;

    public XUICommodityXP? GetXPUI() => commodityXPUI;

    /// <summary>Where a commodity flies to when it is collected.</summary>
    public UIElement? GetAttractorElement(string commodity) =>
        commodity switch
        {
            Commodities.Cash => commodityCashUI?.GetAttractor(),
            Commodities.Gold => commodityHardUI?.GetAttractor(),
            "commodityTrophies" => commodityTrophiesUI?.GetAttractor(),
            Commodities.Experience => commodityXPUI?.GetAttractor(),
            _ => null,
        };

    public void ShowEnergy(string? commodity) => energyUI?.Show(commodity);

    public void HideEnergy() => energyUI?.Hide();

    public void ShowFacebook() => facebookUI?.Show();

    public void HideFacebook() => facebookUI?.Hide();

    /// <summary>Looks for rewards again in the next frame.</summary>
    public void ForceRefresh() => cardsVersion = ProfileManager.CardsVersion - 1;

    public bool GetCurrentModeIsStable() => MenuController.InStableMode;

    protected override void OnWake()
    {
        // Without a back state this hides both buttons; a state that was set before is applied
        // instead.
        ShowButtons(back);
        HideFacebook();
    }

    protected override void OnStart()
    {
        // Puts cardsVersion one below the profile's, so the first stable frame searches for
        // rewards even if no card changes.
        ForceRefresh();
        OnClick(buttonBack, ClickBack);
        OnClick(buttonHome, ClickHome);
        OnClick(buttonCommodities, static _ => ModalDialog_PurchaseCommodity.Show(null));
        OnClick(buttonAdForHard, static _ => AdManager.Instance.Play(AdManager.Zone.Hard, null, null));
        buttonAdForHard?.SetActive(AdManager.Instance.GetHasItem(AdManager.Zone.Hard));
    }

    protected override void OnFrame()
    {
        // Comes before the test for a stable mode, so the hint ends even while the menus are still
        // on their way out of the armory.
        if (MenuController.GetMode() != MenuModes.armory)
            hintInWeaponUpgradeSequence = false;
        // Card changes during a transition aren't lost: cardsVersion stays as it was, and the next
        // stable frame sees the difference.
        if (!GetCurrentModeIsStable())
            return;
        ShowGroups();
        CollectRewards();
        buttonHome?.GetNotifyIcon()?.Show(LootDropManager.Instance.GetChestCount(), XUINotifyIcon.Badge.Red, true);
        if (PlayerIsIdle())
            AnnounceNewLevel();
    }

    void OnClick(XUIButtonHelper? button, Action<UIControl?> action)
    {
        // TakesClicks is read at each click and not when the handler is set, so a change of mode
        // or of ignoreButtons counts at once.
        button?.SetEventHandler(control =>
        {
            if (TakesClicks)
                action(control);
        });
        button?.InstallEventHandlers();
    }

    void ShowGroups()
    {
        goVisibility_AdForHard?.Active = true;
        goVisibility_Home?.Active = false;
        // The other groups need a null key, not just a visible back button. With "weaponBack" in
        // the armory, the back group shows while Facebook, offers, shop and trophies are hidden.
        var showsBack = GetTutorialShowBackButton(out var topKey);
        goVisibility_Back?.Active = showsBack;
        goVisibility_Facebook?.Active = topKey == null;
        goVisibility_Offers?.Active = topKey == null;
        goVisibility_Shop?.Active = topKey == null;
        goVisibility_Trophies?.Active = topKey == null;
    }

    void CollectRewards()
    {
        if (!ProfileManager.ValidInstance() || cardsVersion == ProfileManager.CardsVersion)
            return;
        // Noted before the request goes out, so the frames that pass until the answer comes don't
        // ask again. The next search needs a new version or a ForceRefresh.
        cardsVersion = ProfileManager.CardsVersion;
        // A part is due when its R holds at least one entry; OfType then drops the parts without
        // an IID.
        MetaID[] due =
        [
            .. ProfileManager
                .Instance.WeaponPartCards()
                .Where(static part => part.R is [_, ..])
                .Select(static part => part.IID)
                .OfType<MetaID>(),
        ];
        if (due.Length > 0)
            Collect(due);
    }

    static void Collect(MetaID[] due) =>
        UIHelper.AskServer(done => ProfileManager.Instance.RequestCollectRewards(due, done));

    /// <summary>
    /// The checks run from left to right, and ValidInstance has to come before the server data's
    /// Instance is used.
    /// </summary>
    bool PlayerIsIdle() =>
        MenuController.ScreenIs(ScreenTraits.ShowsLevelUps)
        && UIManager.ProcessControlEvents
        && activeBackgroundCheck == BackgroundCheck.None
        && !hintInWeaponUpgradeSequence
        && !WaitUIManager.Instance.GetIsWaiting()
        && !Ulvar.OSKHelper.Instance.GetIsActive()
        && ServerDataManager.ValidInstance()
        && ServerDataManager.Instance.RequestsInQueue() == 0
        && !PurchaseWatcherManager.Instance.GetInPurchaseConsumeCheck()
        && !UIRoot.IsModalActive();

    void AnnounceNewLevel()
    {
        if (!HeroManager.GetLevelUpInfo(out _, out _, out _, out var levels) || levels < 1)
            return;
        // Set before the dialog opens, so its callback can only run afterwards and the flag can't
        // stay set behind a closed dialog.
        activeBackgroundCheck = BackgroundCheck.PlayerPromotion;
        ModalDialog_LevelUp.Show(() => activeBackgroundCheck = BackgroundCheck.None);
    }
}
