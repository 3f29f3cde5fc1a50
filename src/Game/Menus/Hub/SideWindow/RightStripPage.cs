/// <summary>One tab of the side window, with tabs of its own.</summary>
public sealed class RightStripPage : ScriptComponent
{
    // The page last looked at in each tab. A restart makes new pages, but keeps this.
    static readonly Dictionary<RightStripWindow.ActiveTab, int> remembered = [];

    public XUITabBar? uiTabBar;
    public SubPageBase[] subPages = []; // in the order of the tabs

    RightStripWindow.ActiveTab tab;
    SubPageBase? activePage;

    static RightStripPage() => Engine.Ended += remembered.Clear;

    public int Unseen
    {
        get
        {
            var sum = 0;
            foreach (var page in subPages)
                sum += page.Unseen;
            return sum;
        }
    }

    /// <summary>The page that the tab opens with next.</summary>
    public static void Choose(RightStripWindow.ActiveTab tab, int page) => remembered[tab] = page;

    public void Bind(RightStripWindow.ActiveTab ownTab)
    {
        tab = ownTab;
        uiTabBar?.Setup([.. Enumerable.Range(0, subPages.Length)], XUITabButton.Style.Secondary, OnClickTab);
    }

    public void Watch() => Array.ForEach(subPages, static page => page.Watch());

    public void Populate()
    {
        // The first look goes where something waits, the later ones where the player was.
        var known = remembered.TryGetValue(tab, out var first);
        if (!known)
            first = int.Max(0, Array.FindIndex(subPages, static page => page.Unseen > 0));
        foreach (var (index, page) in subPages.Index())
        {
            // Comes first, since a page may count nothing as unseen while the window is open.
            uiTabBar?.ShowTabButtonNotification(index, page.Unseen, XUINotifyIcon.Badge.Red);
            page.Populate();
        }
        uiTabBar?.SelectTab(first, force: true);
        if (!known)
            remembered.Remove(tab); // he may look at another tab
    }

    /// <summary>What the player presses next to reach a page, and to go on from there.</summary>
    public UIElement? GetWayTo(int tabID) =>
        activePage == subPages[tabID] ? activePage.NextStep : uiTabBar?.GetTabButtonUI(tabID);

    public void OnGainFocus()
    {
        remembered[tab] = Array.IndexOf(subPages, activePage);
        activePage?.OnGainFocus();
    }

    public void OnLoseFocus() => Array.ForEach(subPages, static page => page.OnLoseFocus());

    public void CleanUp() => Array.ForEach(subPages, static page => page.CleanUp());

    void OnClickTab(int tabID)
    {
        remembered[tab] = tabID;
        if (activePage != subPages[tabID])
            activePage?.OnLoseFocus();
        activePage = subPages[tabID];
        Array.ForEach(subPages, page => page.SceneObject.Active = page == activePage);
        activePage.OnGainFocus();
        uiTabBar?.RemoveTabButtonNotification(tabID);
    }
}
