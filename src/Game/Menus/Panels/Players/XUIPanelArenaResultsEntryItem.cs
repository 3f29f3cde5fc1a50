/// <summary>A row of an arena's table of rewards: a label with points, or with one or two commodities.</summary>
public sealed class XUIPanelArenaResultsEntryItem : XUIWidget
{
    public UITextBlock? uiTextBlockLabel;
    public UIImage? uiImageIcon1;
    public UITextBlock? uiTextBlockAmount1;
    public UITextBlock? uiTextBlockPlus;
    public UIImage? uiImageIcon2;
    public UITextBlock? uiTextBlockAmount2;

    /// <summary>
    /// Gives null for a null template, so the caller has to check before it populates the row.
    /// </summary>
    public static XUIPanelArenaResultsEntryItem? Create(SceneObject? template) =>
        template?.Copy().Get<XUIPanelArenaResultsEntryItem>();

    public void PopulatePoints(string labelMsg, int amount) => PopulateReward(labelMsg, null, amount);

    /// <param name="commodityType">Null for plain points.</param>
    public void PopulateReward(string labelMsg, string? commodityType, int commodityValue)
    {
        uiTextBlockLabel?.Text = TextManager.Msg(labelMsg);
        RewardDisplay.ShowAmount(
            uiImageIcon1,
            uiTextBlockAmount1,
            commodityType,
            MenuMode_Helpers.FormatNumber(commodityValue)
        );
        // The row may have shown two commodities before, so the second half is taken away each
        // time.
        uiTextBlockPlus.SetPresent(false);
        uiImageIcon2.SetPresent(false);
        uiTextBlockAmount2.SetPresent(false);
    }

    public void PopulateReward2(string labelMsg, string type1, int value1, string type2, int value2)
    {
        // This call has to come first, since it removes the plus sign and the second amount. In
        // the reverse order the row would end up with the first commodity alone.
        PopulateReward(labelMsg, type1, value1);
        uiTextBlockPlus.SetPresent(true);
        // ShowAmount also makes the second icon present again.
        RewardDisplay.ShowAmount(uiImageIcon2, uiTextBlockAmount2, type2, MenuMode_Helpers.FormatNumber(value2));
    }
}
