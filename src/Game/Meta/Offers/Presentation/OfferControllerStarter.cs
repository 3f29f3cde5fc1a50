/// <summary>Presents a set of weapons, with a picture of their number, and a text beside the first.</summary>
public sealed class OfferControllerStarter : OfferControllerGeneric
{
    public override void Populate(ItemData data, Action? onPurchase, bool forcedPopup)
    {
        base.Populate(data, onPurchase, forcedPopup);
        if (data.Rewards().Count(static reward => WeaponOf(reward) != null) is > 0 and var weapons)
            Bound<UIImage>("IMAGE")?.AtlasSprite = $"{weapons}Weapons";
    }

    protected override void PopulateFullscreen(ItemData data)
    {
        base.PopulateFullscreen(data);
        ShowParagraph(1, DialogText(1));
    }
}
