/// <summary>The side window: inbox, chat and options, each a page with three pages of its own. It opens where it was left.</summary>
public sealed class RightStripWindow : ScriptComponent
{
    const ActiveTab FirstTab = ActiveTab.Chat;

    const int CartelChat = 0; // among the chats
    const int Settings = 0; // among the options

    static ActiveTab activeTab = FirstTab;

    public XUITabBar? uiTabBar;
    public RightStripPage[] pages = []; // in the order of the tabs

    RightStripPage? activePage;
    Action? onBackKey;

    static RightStripWindow() => Engine.Ended += static () => activeTab = FirstTab;

    public enum ActiveTab
    {
        Inbox,
        Chat,
        Options,
    }

    public int Unseen => PageOf(ActiveTab.Inbox).Unseen + PageOf(ActiveTab.Chat).Unseen;

    public XUINotifyIcon.Badge UnseenBadge =>
        PageOf(ActiveTab.Inbox).Unseen > 0 ? XUINotifyIcon.Badge.Green : XUINotifyIcon.Badge.Red;

    static bool ChatIsLocked => TutorialManager.Instance.HasKey("hideChat");

    public static ActiveTab GetTab() => activeTab;

    public static void SetDefaultTab(ActiveTab tab) => activeTab = tab;

    /// <summary>Shows the cartel's chat when the chats are next opened.</summary>
    public static void ChooseCartelChat() => RightStripPage.Choose(ActiveTab.Chat, CartelChat);

    /// <summary>Shows the settings when the options are next opened.</summary>
    public static void ChooseSettings() => RightStripPage.Choose(ActiveTab.Options, Settings);

    public bool GetIsActive() => onBackKey != null && SceneObject.Active;

    public void Bind(Action close)
    {
        SceneObject.Active = false;
        onBackKey = close;
        uiTabBar?.Setup([0, 1, 2], XUITabButton.Style.Primary, OnClickTab);
        foreach (var (index, page) in pages.Index())
            page.Bind((ActiveTab)index);
    }

    public void Watch() => Array.ForEach(pages, static page => page.Watch());

    public void Show()
    {
        SceneObject.Active = true;
        MenuController.Current?.PushBackButtonDelegate(onBackKey!);
        uiTabBar?.ShowTabButtonNotification(
            (int)ActiveTab.Inbox,
            PageOf(ActiveTab.Inbox).Unseen,
            XUINotifyIcon.Badge.Green
        );
        uiTabBar?.ShowTabButtonNotification(
            (int)ActiveTab.Chat,
            PageOf(ActiveTab.Chat).Unseen,
            XUINotifyIcon.Badge.Red
        );
        if (activeTab == ActiveTab.Chat && ChatIsLocked)
            activeTab = ActiveTab.Options;
        Array.ForEach(pages, static page => page.Populate());
        uiTabBar?.SelectTab((int)activeTab, force: true);
        UIFontManager.ResetFontAtlasRefreshing();
    }

    public void Hide()
    {
        if (!GetIsActive())
            return;
        SceneObject.Active = false;
        activePage = null;
        MenuController.Current?.PopBackButtonDelegate(onBackKey!);
        if (Ulvar.OSKHelper.Instance.GetIsActive())
            Ulvar.OSKHelper.Instance.Finish(accept: false);
        Array.ForEach(pages, static page => page.CleanUp());
        Preferences.Save(); // the options may have changed
        UIFontManager.ResetFontAtlasRefreshing();
    }

    public UIElement? GetWayToCartelChat() =>
        activeTab == ActiveTab.Chat
            ? PageOf(ActiveTab.Chat).GetWayTo(CartelChat)
            : uiTabBar?.GetTabButtonUI((int)ActiveTab.Chat);

    RightStripPage PageOf(ActiveTab tab) => pages[(int)tab];

    void OnClickTab(int tabID)
    {
        if ((ActiveTab)tabID == ActiveTab.Chat && ChatIsLocked)
        {
            ModalDialog_GenericConfirmation.ShowOneButtonPositive(
                "TX_CHAT_LockedMessage_Title",
                "TX_CHAT_LockedMessage_Prompt",
                "TX_CHAT_LockedMessage_ButtonText",
                () => uiTabBar?.SelectTab((int)activeTab, force: false)
            );
            return;
        }
        activeTab = (ActiveTab)tabID;
        if (activePage != pages[tabID])
            activePage?.OnLoseFocus();
        activePage = pages[tabID];
        Array.ForEach(pages, page => page.SceneObject.Active = page == activePage);
        activePage.OnGainFocus();
        uiTabBar?.RemoveTabButtonNotification(tabID);
    }
}
