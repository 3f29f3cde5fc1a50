/// <summary>A row of tabs of equal width, one of them active. Tabs go by numbers that the owner chooses.</summary>
public sealed class XUITabBar : XUIWidget
{
    const int NoTab = -1;

    public UIGrid? uiGridLayout;
    public string[] buttonNames = []; // text keys, in the order of the tabs
    public UIAtlasSprite?[] buttonImages = [];

    readonly List<XUITabButton> tabButtons = [];
    int activeTabID = NoTab;
    Action<int>? onClickDelegate;

    /// <summary>Makes the tabs; none is active yet.</summary>
    public void Setup(int[] tabIDs, XUITabButton.Style style, Action<int>? onClick)
    {
        onClickDelegate = onClick;
        if (uiGridLayout == null || MenuController.uiPrefabs?.prefabTabButton is not { } template)
            return;
        foreach (var (index, id) in tabIDs.Index())
        {
            var copy = template.Copy();
            Helper.SetParentLocal(copy, Transform);
            if (copy.Get<XUITabButton>() is not { } tab)
                continue;
            tab.Setup(this, index, id, style);
            tab.SetName(buttonNames.ElementAtOrDefault(index));
            tab.SetImage(buttonImages.ElementAtOrDefault(index));
            tabButtons.Add(tab);
        }
        uiGridLayout.ColumnDefinitions =
        [
            .. tabIDs.Select(static _ => new UIGridColumn { Width = ElementSetters.Stars(1) }),
        ];
    }

    public XUITabButton? Find(int tabID) => tabButtons.Find(tab => tab.GetID() == tabID);

    public int GetActiveTabID() => activeTabID;

    public UIButton? GetTabButtonUI(int tabID) => Find(tabID)?.uiButton;

    public UIElement.VisibilityType GetTabButtonVisibility(int tabID) =>
        GetTabButtonUI(tabID)?.Visibility ?? UIElement.VisibilityType.Hidden;

    /// <summary>The tab stops being the active one.</summary>
    public void SetTabButtonVisibility(int tabID, UIElement.VisibilityType visibility)
    {
        GetTabButtonUI(tabID)?.Visibility = visibility;
        if (tabID == activeTabID)
            activeTabID = NoTab;
    }

    public void SetTabButtonName(int tabID, string? name) => Find(tabID)?.SetName(name);

    public void ShowTabButtonNotification(int tabID, bool hasPending, XUINotifyIcon.Badge badge) =>
        Find(tabID)?.NotifyIcon?.Show(hasPending, badge);

    public void ShowTabButtonNotification(int tabID, int pendingCount, XUINotifyIcon.Badge badge) =>
        Find(tabID)?.NotifyIcon?.Show(pendingCount, badge, showActualCount: true);

    public void RemoveTabButtonNotification(int tabID) => Find(tabID)?.NotifyIcon?.Hide(immediate: false);

    /// <summary>Makes a tab the active one without telling the owner.</summary>
    public void HighlightTab(int tabID)
    {
        if (tabID == activeTabID)
            return;
        activeTabID = tabID;
        foreach (var tab in tabButtons)
            tab.Show(tab.GetID() == tabID);
    }

    /// <param name="force">Whether to tell the owner even if the tab is already active.</param>
    public void SelectTab(int tabID, bool force)
    {
        if (tabID == activeTabID && !force)
            return;
        HighlightTab(tabID);
        onClickDelegate?.Invoke(tabID);
    }
}
