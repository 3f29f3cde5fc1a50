// UNFINISHED: shows a commodity with its amount, and nothing else: no perks or gear, no marks, no clicks.
/// <summary>A card at the size of a list.</summary>
public sealed class XUIMiniCard : XUIWidget
{
    public UIImage? uiImageIcon;
    public UITextBlock? uiTextBlockCount;

    public void Populate(FriendlyIDData card)
    {
        var isCommodity = card.GetCommodityValue(out var type, out var amount);
        uiImageIcon?.AtlasSprite = isCommodity
            ? MenuMode_Helpers.GetCommodityAtlasSprite(type, false)
            : "MET_Icon_Cards";
        uiTextBlockCount?.Text = isCommodity ? MenuMode_Helpers.FormatNumber(amount) : "";
    }
}
