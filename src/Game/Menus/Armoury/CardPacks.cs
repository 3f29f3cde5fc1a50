/// <summary>The way to a card that is not sold by itself.</summary>
static class CardPacks
{
    /// <param name="gachaID">Of a card event, or of what that sells. Nothing happens while there is none.</param>
    public static void Offer(string gachaID)
    {
        var events = CardEventManager.Instance;
        if ((events.GetEventItem(gachaID) ?? events.GetEventItemFromPurchaseID(gachaID)) is { } pack)
            ModalDialog_DynamicOffer.Show(null, new OfferController.ItemData(pack), false);
    }
}
