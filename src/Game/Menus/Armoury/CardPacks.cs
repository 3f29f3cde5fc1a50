/// <summary>Leads to the packs that hold a card which isn't sold by itself.</summary>
static class CardPacks
{
    /// <param name="gachaID">The id of a card event, or of something that it sells; may be empty.</param>
    public static bool AreOnOffer(string? gachaID) => Running(gachaID) != null;

    /// <summary>Does nothing if none are on offer.</summary>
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
