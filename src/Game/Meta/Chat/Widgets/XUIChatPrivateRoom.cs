/// <summary>A row in the list of private rooms: its kind, who is in it, the latest line, and whether that is new.</summary>
public sealed class XUIChatPrivateRoom : XUIWidget
{
    const int SecondsBetweenTimes = 10;

    public UITextBlock? uiTextBlockName;
    public UITextBlock? uiTextBlockType;
    public UITextBlock? uiTextBlockTime;
    public UITextBlock? uiTextBlockMessage;
    public XUIButtonHelper? buttonPanel;
    public XUINotifyIcon? notifyIcon;
    public UIElement? uiElementMark; // has the colour of the room's kind

    MetaPrivateChatRoom? chatRoom;
    float nextTime;

    /// <summary>Adds a room to the end of a list.</summary>
    public static void Create(UIStackPanel stackPanel, MetaPrivateChatRoom room, Action<MetaPrivateChatRoom> open)
    {
        var copy = ObjectPoolManager.Instance.Instantiate(MenuController.uiPrefabs?.prefabChatPrivateRoom, null);
        if (copy?.Get<XUIChatPrivateRoom>() is not { } row)
            return;
        stackPanel.AddChild(row.GetUI());
        row.Populate(room, open);
    }

    protected override void OnFrame()
    {
        if (chatRoom?.TimeStamp == null || Time.UnscaledNow < nextTime)
            return;
        nextTime = Time.UnscaledNow + SecondsBetweenTimes;
        uiTextBlockTime?.Text = MenuMode_Helpers.FormatTimeAgo(chatRoom.TimeStamp.AbsSpanFromServer);
    }

    void Populate(MetaPrivateChatRoom room, Action<MetaPrivateChatRoom> open)
    {
        (chatRoom, nextTime) = (room, 0);
        uiTextBlockName?.Text = ChatHelpers.NameOrNone(room.Name);
        uiTextBlockType?.Text = TextManager.Msg($"TX_CHAT_PMType_{room.RoomType}");
        // Only a group that somebody has just begun has an empty one.
        uiTextBlockMessage?.Text =
            room.LastMessage == "" ? TextManager.Msg("TX_CHAT_Room_Empty") : room.GetLastMessage();
        uiElementMark.SetColour(room.RoomType == PrivateChatRoomType.Group ? UIPalette.cG : UIPalette.cO);
        notifyIcon?.Show(ChatPMManager.Instance.HasNews(room), XUINotifyIcon.Badge.Red);
        buttonPanel.OnClick(() => open(room));
    }
}
