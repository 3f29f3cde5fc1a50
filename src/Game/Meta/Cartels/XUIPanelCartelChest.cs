/// <summary>
/// An event in which a cartel earns a chest: before, during and after it, with the player's reward or the cartel's
/// total. The owner fills it in.
/// </summary>
public sealed class XUIPanelCartelChest : XUIWidget
{
    public UIElement? uiElementPre; // before the event
    public UITextBlock? uiTextBlockPreTime;
    public UIElement? uiElementActive; // while it runs
    public UITextBlock? uiTextBlockActiveTime;
    public XUIProgressBar? activeProgress;
    public UIElement? uiElementPost; // after it
    public UIElement? uiElementChest;
    public UITextBlock? uiTextBlockChest;
    public UIElement? uiElementReward;
    public UIImage? uiImageRewardCommodity1;
    public UITextBlock? uiTextBlockRewardCommodity1;
    public UIImage? uiImageRewardCommodity2;
    public UITextBlock? uiTextBlockRewardCommodity2;
    public UIElement? uiElementTotal;
    public UITextBlock? uiTextBlockTotalValue;

    public void Hide() => GetUI().SetPresent(false);

    /// <param name="showTotal">Shows the panel of a running event, since only that has a total.</param>
    public void ShowForPreEvent(bool showTotal)
    {
        if (showTotal)
            ShowForActiveEvent(showTotal);
        else
            Show(uiElementPre);
    }

    /// <param name="showTotal">Shows the total in place of the reward.</param>
    public void ShowForActiveEvent(bool showTotal) =>
        Show(uiElementActive, uiElementChest, showTotal ? uiElementTotal : uiElementReward);

    /// <param name="showTotal">Shows the total in place of the reward.</param>
    public void ShowForEventEnded(bool showTotal) =>
        Show(uiElementPost, uiElementChest, showTotal ? uiElementTotal : uiElementReward);

    void Show(params UIElement?[] present)
    {
        GetUI().SetPresent(true);
        UIElement?[] all =
        [
            uiElementPre,
            uiElementActive,
            uiElementPost,
            uiElementChest,
            uiElementReward,
            uiElementTotal,
        ];
        foreach (var section in all)
            section.SetPresent(present.Contains(section));
    }
}
