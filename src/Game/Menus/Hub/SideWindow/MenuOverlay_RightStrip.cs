using static Ulvar.EasingFunctions;
using static XUIElementTransitionHelper;

/// <summary>The handle at the right edge of the menus, and the side window that it pulls out.</summary>
public sealed partial class MenuOverlay_RightStrip : ScriptComponent
{
    /// <summary>How far it slides out of the picture.</summary>
    public const float WindowWidth = 650;

    const float SlideSeconds = 0.15f;
    const int NoFader = -1;

    public XUIButtonHelper? buttonChat;
    public UIElement? uiElementChatButtonScaler; // the arrow on it
    public XUINotifyIcon? chatNotification;
    public XUIButtonHelper? buttonCancel; // everything beside the open window
    public UIElement? uiElementChatSection; // the handle with the window
    public RightStripWindow? contentWindow;

    readonly XUIElementTransitionHelper slide = new();
    int backgroundFaderSlot = NoFader;
    bool isOpening; // or open
    bool isBound;

    static UIRoot? Root =>
        MenuController.Current?.uiCommonElements?.uiElement_rightStrip is UIRoot root && root.Alive() ? root : null;

    static MenuOverlay_RightStrip? Strip => Root?.Get<MenuOverlay_RightStrip>();

    public static bool GetIsEnabled() => Root is { SceneObject.ActiveInHierarchy: true };

    public static bool IsOpen() => Strip?.contentWindow?.GetIsActive() == true;

    public static void Enable()
    {
        if (Root is not { SceneObject.Active: false } root)
            return;
        root.Activate(false);
        root.SceneObject.Active = true;
        root.Child?.ZIndex = RequiredZIndex;
        MenuController.PushCameraUsage_Overlay(root.SceneObject);
        Strip?.Bind();
    }

    public static void Disable()
    {
        if (Root is not { SceneObject.Active: true } root)
            return;
        Strip?.HideChatWindow(immediately: true);
        root.SceneObject.Active = false;
        MenuController.PopCameraUsage_Overlay(root.SceneObject);
    }

    public static void Show() => Root.SetShown(true);

    public static void Hide() => Root.SetShown(false);

    public static void SetLayer(int layer) => Root.MoveToLayer(layer);

    public static void ShowChatWindow(RightStripWindow.ActiveTab tab)
    {
        RightStripWindow.SetDefaultTab(tab);
        if (GetIsEnabled())
            Strip?.ShowChatWindow();
    }

    public static void ShowCartelChat()
    {
        RightStripWindow.ChooseCartelChat();
        ShowChatWindow(RightStripWindow.ActiveTab.Chat);
    }

    public static void ShowSettings()
    {
        RightStripWindow.ChooseSettings();
        ShowChatWindow(RightStripWindow.ActiveTab.Options);
    }

    public static void HideChatWindow() => Strip?.HideChatWindow(immediately: true);

    public static UIElement? GetCloseTab() => IsOpen() ? Strip?.buttonChat?.GetUI() : null;

    /// <summary>What the player has to press next on his way to his cartel's chat.</summary>
    public static UIElement? GetOpenTab(out int layer)
    {
        layer = Root?.Layer ?? MenuLayers.Overlay;
        return IsOpen() ? Strip?.contentWindow?.GetWayToCartelChat() : Strip?.buttonChat?.GetUI();
    }

    protected override void OnFrame()
    {
        if (!isBound)
            return;
        slide.Update();
        contentWindow!.Watch();
        var unseen = IsOpen() || TutorialManager.Instance.HasKey("hideNotifications") ? 0 : contentWindow!.Unseen;
        chatNotification?.Show(unseen, contentWindow!.UnseenBadge, showActualCount: true);
    }

    /// <summary>Fetches the player's rank and his cartel, and now and then reports that he is still there.</summary>
    static void RefreshMembership(Action then)
    {
        var profile = ProfileManager.Instance;
        var isRecent =
            profile.CartelMember?.LastActive?.Time.AddMinutes(MetaConstsManager.metaConsts.cartelMemberUpdateMinutes)
            >= profile.GetServerTime();
        UIHelper.ShowServerWaitDialog(WaitUIManager.UsualDelay);
        _ = isRecent ? profile.RequestCartelMember(OnReply) : profile.RequestCartelMemberUpdate(OnReply);

        void OnReply(RequestHandle handle)
        {
            if (handle.AckResponse())
                OnCartel(failed: true);
            else
                CartelDataManager.Instance.CachePlayerCartel(OnCartel, forceRefresh: false);
        }

        void OnCartel(bool failed)
        {
            UIHelper.DismissServerWaitDialog();
            if (!failed && GetIsEnabled())
                then();
        }
    }

    void Bind()
    {
        if (isBound)
            return;
        isBound = true;
        contentWindow!.Bind(() => HideChatWindow(immediately: false));
        buttonChat.OnClick(OnButtonChat);
        buttonCancel.OnClick(() => HideChatWindow(immediately: false));
        slide.Add(
            new Item(
                uiElementChatSection!,
                Orientation.Horizontal,
                SlideSeconds,
                new End(WindowWidth, EaseType.CircEaseIn, OnArrival: OnChatWindowHidden),
                new End(0, EaseType.CircEaseOut)
            )
        );
        HideChatWindow(immediately: true);
    }

    void OnButtonChat()
    {
        if (isOpening)
            HideChatWindow(immediately: false);
        else if (MenuController.InStableMode)
            ShowChatWindow();
    }

    void ShowChatWindow()
    {
        if (ProfileManager.Instance.GetProfile().CartelUID is { Valid: true })
            RefreshMembership(Open);
        else
            Open();
    }

    void Open()
    {
        if (isOpening)
            return;
        OnChatWindowHidden(); // it may still be sliding out
        ShowAsOpen(true);
        contentWindow!.Show();
        slide.TransitionOnScreen(after: 0);
        var root = Root!;
        backgroundFaderSlot = MenuController.Current!.UIHelper.ShowFader(
            root.Layer,
            root.ZIndex + RequiredZIndex - 1,
            useDarkFader: false
        );
    }

    void HideChatWindow(bool immediately)
    {
        ShowAsOpen(false);
        if (!immediately)
        {
            slide.TransitionOffScreen(after: 0);
            return;
        }
        slide.SetOffScreen();
        OnChatWindowHidden();
    }

    void ShowAsOpen(bool open)
    {
        isOpening = open;
        buttonCancel?.SetActive(open);
        uiElementChatButtonScaler?.Angle = open ? 180 : 0;
    }

    void OnChatWindowHidden()
    {
        if (isOpening)
            return;
        contentWindow!.Hide();
        MenuController.Current?.UIHelper.HideFader(backgroundFaderSlot);
        backgroundFaderSlot = NoFader;
    }
}
