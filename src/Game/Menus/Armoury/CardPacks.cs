/// <summary>The way to a card that is not sold by itself.</summary>
static class CardPacks
{
    /// <param name="gachaID">Of a card event, or of what that sells; may be empty.</param>
    public static bool AreOnOffer(string? gachaID) => Running(gachaID) != null;

    /// <summary>Does nothing while there are none.</summary>
    public static void Offer(string? gachaID)
    {
        if (Running(gachaID) is { } pack)
            ModalDialog_DynamicOffer.Show(null, new OfferController.ItemData(pack), false);
    }

    static CardEventManager.EventDetails? Running(string? gachaID) =>
        string.IsNullOrEmpty(gachaID)
            ? null
            : CardEventManager.Instance.GetEventItem(gachaID)
                ?? CardEventManager.Instance.GetEventItemFromPurchaseID(gachaID);
}
