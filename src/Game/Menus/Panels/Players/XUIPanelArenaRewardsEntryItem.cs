/// <summary>A cell in one of the two columns that list what an arena pays.</summary>
public sealed class XUIPanelArenaRewardsEntryItem : XUIWidget
{
    public UITextBlock? uiTextBlockLabel;
    public UIImage? uiImageIcon;
    public UITextBlock? uiTextBlockAmount;

    /// <summary>
    /// The side only selects the template; both kinds are filled by the same methods. The result is
    /// null while the prefabs or the wanted template are missing.
    /// </summary>
    public static XUIPanelArenaRewardsEntryItem? Create(bool useLeft)
    {
        var templates = MenuController.uiPrefabs;
        var template = useLeft
            ? templates?.prefabPanelArenaRewardsEntryItemLeft
            : templates?.prefabPanelArenaRewardsEntryItemRight;
        return template?.Copy().Get<XUIPanelArenaRewardsEntryItem>();
    }

    /// <summary>
    /// The null commodity makes ShowAmount drop the icon and colour the figure as points.
    /// </summary>
    public void PopulatePoints(string labelMsg, int amount) => PopulateReward(labelMsg, null, amount);

    /// <summary>
    /// Formats the number and leaves the drawing to the overload below, which takes an amount that
    /// is already text.
    /// </summary>
    public void PopulateReward(string labelMsg, string? commodityType, int commodityValue) =>
        PopulateReward(labelMsg, commodityType, MenuMode_Helpers.FormatNumber(commodityValue));

    /// <param name="commodityType">Null for plain points.</param>
    public void PopulateReward(string labelMsg, string? commodityType, string commodityValueStr)
    {
        uiTextBlockLabel?.Text = TextManager.Msg(labelMsg);
        // Needed when a cell is filled again after PopulateEmpty, which hides the label.
        uiTextBlockLabel.SetShown(true);
        RewardDisplay.ShowAmount(uiImageIcon, uiTextBlockAmount, commodityType, commodityValueStr);
    }

    /// <summary>An empty cell keeps its room.</summary>
    public void PopulateEmpty()
    {
        uiTextBlockLabel.SetShown(false);
        uiImageIcon.SetShown(false);
        uiTextBlockAmount.SetShown(false);
    }
}
