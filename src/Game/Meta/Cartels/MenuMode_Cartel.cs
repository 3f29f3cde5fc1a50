/*
 * Runs the cartel screen, which has four tabs over three panels, since founding and editing share
 * one. Callers choose a cartel through ShowForCartel, which leaves it in static fields; Refresh
 * reads them, picks a page that is on offer and hands it to Open, which hides all panels and fills
 * one. Update watches for a changed membership or an outdated member list and refreshes by itself.
 * During the joining tutorial, the transition in is held back until the request for a list of
 * cartels has been answered.
 */
using MenuModes = MenuController.MenuModes;

/// <summary>The player's cartel, other cartels, and the search for one; also founds and changes cartels.</summary>
public sealed class MenuMode_Cartel : MenuMode<UIElementCollection_Cartel>
{
    /// <summary>The tutorial that has the player join a cartel.</summary>
    public const string JoinTutorial = "joinClan";

    /// <summary>
    /// Static, so that a cartel can be chosen before the screen is up. The page is used once and
    /// then cleared, while the cartel stays chosen.
    /// </summary>
    static MetaID? activeCartelID;
    static Page? autoSelectPage;

    Page? activePage;
    MetaID? shownMembership; // the player's cartel when the pages were last chosen
    /// <summary>
    /// Holds back the transition in while false; see CanBeginTransitionIn.
    /// </summary>
    bool modeIsSetup;

    /// <summary>
    /// Static values outlive any one screen, so they are cleared when the engine ends.
    /// </summary>
    static MenuMode_Cartel() => Engine.Ended += static () => (activeCartelID, autoSelectPage) = (null, null);

    enum Page
    {
        Create,
        Edit,
        Search,
        View,
    }

    static bool TutorialIsActive => TutorialManager.Instance.HasKey(JoinTutorial);

    static MetaID? PlayerCartel => ProfileManager.Instance.GetProfile().CartelUID;

    /// <summary>Somebody has joined the player's cartel or changed ranks since it was fetched.</summary>
    bool ShowsOldMembers =>
        activePage == Page.View
        && activeCartelID == PlayerCartel
        && CartelDataManager.Instance.GetCachedPlayerCartel()?.ChangesOfMembers
            < ChatCartelManager.Instance.ChangesOfMembers;

    /// <summary>
    /// Builds a new dictionary at each read, from the current elements.
    /// </summary>
    Dictionary<Page, XUIButtonHelper> Tabs =>
        new()
        {
            [Page.Create] = elements.pagesPanel_Create,
            [Page.Edit] = elements.pagesPanel_Edit,
            [Page.Search] = elements.pagesPanel_Search,
            [Page.View] = elements.pagesPanel_View,
        };

    /// <summary>Goes to the screen, or stays there, and shows a cartel; null shows the search.</summary>
    public static void ShowForCartel(MetaID? iid)
    {
        (activeCartelID, autoSelectPage) = (iid, Page.View);
        // The fields are set before this, because Refresh reads them at once.
        if (MenuController.CurrentScreen<MenuMode_Cartel>() is { } shown)
            shown.Refresh();
        else
            MenuController.TransitionToMode(MenuModes.cartel);
    }

    /// <summary>What a player who is to join a cartel has to press next.</summary>
    public static UIElement? GetCartelList(ref MenuOverlay_Tutorial.FocusOrientation side)
    {
        if (MenuController.CurrentScreen<MenuMode_Cartel>() is not { } shown)
            return null;
        // Only the View case sets the side; otherwise the caller's value stands. On the Create
        // page the Search tab is the next step, and Edit has nothing to point at.
        switch (shown.activePage)
        {
            case Page.View:
                side = MenuOverlay_Tutorial.FocusOrientation.LeftBottom;
                return shown.elements.uiView.GetActionButton();
            case Page.Search:
                return shown.elements.uiSearch.GetCartelListButton();
            case Page.Create:
                return shown.elements.pagesPanel_Search.GetUI();
            default:
                return null;
        }
    }

    public override ScreenTraits Traits => ScreenTraits.Menu | ScreenTraits.Strips | ScreenTraits.TakesPurchases;

    public override void Begin(MenuController controller, MenuModes prevMode)
    {
        base.Begin(controller, prevMode);
        FetchListForTutorial();
        foreach (var (page, tab) in Tabs)
            tab.OnClick(() => Open(page));
        elements.uiCreateOrEdit.AddButtonHandlers();
        elements.uiSearch.AddButtonHandlers();
        // Whether Edit is offered depends on the player's cartel being in the cache, so the tabs
        // have to be chosen again once data has come.
        elements.uiView.OnFetched = ShowTabs;
        GameFlowController.ShowDefaultCamera(false);
        CameraManager.Instance?.ShowCamera("", additive: false);
        MenuOverlay_TopStrip.ShowFor(TextManager.Msg("TX_TOPSTRIP_Back"));
        MenuController.ShowBackgroundImage(MenuController.BackgroundImage.Smoke_BGOnly);
        MenuController.BackgroundUICamera()?.SceneObject.Active = true;
        Refresh();
    }

    public override void Update(MenuController controller)
    {
        // The player may have accepted an invitation in the side window, or been thrown out.
        if (PlayerCartel != shownMembership && !WaitUIManager.Instance.GetIsWaiting())
        {
            // Entries from before the change would otherwise still count as fresh for some
            // minutes. A player who now has no cartel keeps looking at the one shown before.
            CartelDataManager.Instance.DropAllCaches();
            (activeCartelID, autoSelectPage) = (PlayerCartel ?? activeCartelID, Page.View);
            // Also records the new membership, without which this branch would run again at each
            // update.
            Refresh();
        }
        else if (ShowsOldMembers && !UIRoot.IsModalActive())
            elements.uiView.Refresh();
        TutorialManager.Instance.ProcessTutorial(activePage == Page.View ? "cartelView" : "cartel");
    }

    public override void End(MenuController controller, MenuModes nextMode)
    {
        foreach (var tab in Tabs.Values)
            tab.RemoveEventHandlers();
        elements.uiCreateOrEdit.RemoveButtonHandlers();
        elements.uiSearch.RemoveButtonHandlers();
        CleanUp();
        MenuController.HideBackgroundImage();
        base.End(controller, nextMode);
    }

    public override void Shutdown(MenuController controller) => CleanUp();

    protected override string[] DoEnumerateScenes() => ["MenuScene_Cartel"];

    protected override bool CanBeginTransitionIn() => modeIsSetup;

    void CleanUp()
    {
        // With no page active, GetCartelList finds nothing to point at and ShowsOldMembers is
        // false.
        activePage = null;
        elements.uiCreateOrEdit?.CleanUp();
        elements.uiSearch?.CleanUp();
        elements.uiView?.CleanUp();
    }

    /// <summary>The tutorial points at the first cartel, so the screen waits until there are some.</summary>
    void FetchListForTutorial()
    {
        // Ready at once unless the tutorial is active and no cartels are at hand.
        modeIsSetup = !TutorialIsActive || ProfileManager.Instance.GetCartelOverviews() is { Count: > 0 };
        if (modeIsSetup)
            return;
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        ProfileManager.Instance.RequestFindRandomCartels(
            XUICartelSearch.cartelsToShow,
            handle =>
            {
                UIHelper.DismissServerWaitDialog();
                handle.AckResponse();
                // Set even if the request failed or found nothing, or the screen would never come
                // in.
                modeIsSetup = true;
            }
        );
    }

    /// <summary>
    /// Decides both which tabs are present and whether Refresh may open the wanted page. Edit needs
    /// the chosen cartel to be the player's own, already cached, and a rank with at least one of
    /// the editing permits.
    /// </summary>
    bool IsOffered(Page page) =>
        page switch
        {
            Page.Create => !CartelHelpers.GetIsPlayerCartelValid() && !TutorialIsActive,
            Page.Edit => activeCartelID is { Valid: true }
                && activeCartelID == PlayerCartel
                && CartelHelpers.GetCanEditCartel(CartelDataManager.Instance.GetCachedPlayerCartel()),
            Page.View => activeCartelID is { Valid: true },
            _ => true,
        };

    void Refresh()
    {
        ShowTabs();
        (activePage, shownMembership) = (null, PlayerCartel);
        // ShowForCartel(null) asks for View, which isn't offered without a valid cartel, so Search
        // opens. The page was set to null just before, as Open would otherwise ignore a request
        // for the page already showing.
        Open(autoSelectPage is { } wanted && IsOffered(wanted) ? wanted : Page.Search);
        // View is the only page ever stored here, so the refusals in Open, which concern Edit and
        // Create, can't leave Refresh without a page.
        autoSelectPage = null;
    }

    void ShowTabs()
    {
        foreach (var (page, tab) in Tabs)
            tab.GetUI().SetPresent(IsOffered(page));
    }

    void Open(Page page)
    {
        if (page == activePage && page != Page.View) // which others may have changed
            return;
        // Asked again at the click, since rank or cache may have changed after the tabs were
        // shown. It also rules out a null cartel for PopulateForEditing below.
        if (page == Page.Edit && !CartelHelpers.GetCanEditCartel(CartelDataManager.Instance.GetCachedPlayerCartel()))
        {
            CartelHelpers.Tell("EditBlocked");
            return;
        }
        if (page == Page.Create && CartelHelpers.RefuseLowLevel()) // before the player buys what it costs
            return;
        // Set only after the refusals, so a refused click leaves the old page and its tab as they
        // were.
        activePage = page;
        foreach (var (other, tab) in Tabs)
            tab.SelectButton(other == page);
        elements.uiCreateOrEdit.Hide();
        elements.uiSearch.Hide();
        elements.uiView.Hide();
        switch (page)
        {
            case Page.Create:
                // The same panel serves Create and Edit; the Populate call makes the difference.
                elements.uiCreateOrEdit.Show();
                elements.uiCreateOrEdit.PopulateForNewCartel(MetaConstsManager.metaConsts.cartelCostToCreate2);
                break;
            case Page.Edit:
                elements.uiCreateOrEdit.Show();
                elements.uiCreateOrEdit.PopulateForEditing(CartelDataManager.Instance.GetCachedPlayerCartel()!);
                break;
            case Page.Search:
                elements.uiSearch.Show();
                elements.uiSearch.Populate();
                break;
            case Page.View:
                elements.uiView.Show();
                elements.uiView.Populate(activeCartelID);
                MenuOverlay_Tutorial.ResetPopupTimer();
                break;
        }
    }
}
