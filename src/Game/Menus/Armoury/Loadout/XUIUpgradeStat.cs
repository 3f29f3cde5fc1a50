/// <summary>One line of what a card's next rank brings: a picture, a name, a value and its change.</summary>
public sealed class XUIUpgradeStat : XUIWidget
{
    public UIImage uiImageIcon = null!;
    public UITextBlock uiTextBlockName = null!;
    public UITextBlock uiTextBlockStat = null!;
    public UITextBlock uiTextBlockStatDelta = null!;

    /// <param name="item">Null removes the line.</param>
    public void Show(PerkManager.UpgradeStatItem? item)
    {
        GetUI().SetPresent(item != null);
        if (item == null)
            return;
        (uiImageIcon.AtlasSprite, uiImageIcon.VertexColour) = (item.spriteName, item.spriteColour);
        uiTextBlockName.Text = item.name;
        uiTextBlockStat.Text = PerkCardDefinition.FormatValue(item.value, item.displayType);
        uiTextBlockStatDelta.SetPresent(item.deltaValue != 0);
        uiTextBlockStatDelta.Text =
            (item.deltaValue > 0 ? "+" : "") + PerkCardDefinition.FormatValue(item.deltaValue, item.displayType);
    }

    /// <summary>Whether the gear counts as armour, which no rank changes.</summary>
    public void Show(bool isArmoured)
    {
        GetUI().SetPresent(true);
        (uiImageIcon.AtlasSprite, uiImageIcon.VertexColour) = ("MET_Buff_Armour", Colour.White);
        uiTextBlockName.Text = TextManager.Msg("TX_LOADOUT_Gear_Armour");
        uiTextBlockStat.Text = TextManager.Msg($"TX_LOADOUT_Gear_Armour_{(isArmoured ? "On" : "Off")}");
        uiTextBlockStatDelta.SetPresent(false);
    }
}
