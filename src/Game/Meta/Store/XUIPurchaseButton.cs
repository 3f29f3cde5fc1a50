// UNFINISHED: shows a price in a commodity. It has no heading, former price or real money, and doesn't check the funds.
/// <summary>A button with a price on it.</summary>
public sealed class XUIPurchaseButton : XUIWidget
{
    public XUIButtonHelper? button;

    /// <param name="commodity">Such as "commodityHard:50".</param>
    public bool PopulateForCommodity(string commodity, string heading, string originalCost)
    {
        if (commodity.Split(':') is not [var type, var text] || !long.TryParse(text, out var amount))
            return false;
        button?.SetImageAtlasSprite(MenuMode_Helpers.GetCommodityAtlasSprite(type, ensureGreyscale: false));
        button?.SetText(MenuMode_Helpers.FormatNumber(amount));
        return true;
    }

    public void SetClickHandler(Action<UIControl>? onClick) => button?.SetEventHandler(onClick);

    public void EnableButton(bool enabled, bool force) => button?.EnableButton(enabled);
}
