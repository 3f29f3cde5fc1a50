/// <summary>A post in a list of them, with buttons for what the player can do about it.</summary>
public sealed class XUIInboxItem : XUIWidget
{
    public UITextBlock? uiTextBlockTitle;
    public UITextBlock? uiTextBlockInfo;
    public UITextBlock? uiTextBlockTimeExpires;
    public UITextBlock? uiTextBlockTimeReceived;
    public UIGrid? uiElementMiniCardParent;
    public XUIButtonHelper? buttonActionPositive;
    public XUIButtonHelper? buttonActionNegative;

    InboxHelpers.MessagePanelBase? panel;
    long shownSecond;

    public MetaID? PostID { get; private set; }

    public void Populate(InboxHelpers.PageInbox page, MetaMessage post)
    {
        PostID = post.InternalID;
        uiElementMiniCardParent.SetPresent(false);
        buttonActionPositive?.GetUI().SetPresent(false);
        buttonActionNegative?.GetUI().SetPresent(false);
        panel = InboxHelpers.PanelFor(post);
        panel?.Show(this, page, post);
        Tick();
    }

    protected override void OnFrame() => Tick();

    /// <summary>Updates the times in the post every second.</summary>
    void Tick()
    {
        var second = ProfileManager.Instance.GetServerTime().Ticks / TimeSpan.TicksPerSecond;
        if (second == shownSecond)
            return;
        shownSecond = second;
        panel?.Update();
    }
}
