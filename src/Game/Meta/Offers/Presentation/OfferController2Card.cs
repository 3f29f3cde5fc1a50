/// <summary>Shows the first two rewards side by side, as large cards.</summary>
public sealed class OfferController2Card : OfferController
{
    /// <summary>
    /// Stays true once the pair has been dealt, so a repeated DisplayReward adds no further cards.
    /// </summary>
    bool dealt;

    protected override void PopulateFullscreen(ItemData data)
    {
        base.PopulateFullscreen(data);
        DisplayReward();
    }

    protected override void DisplayReward()
    {
        // With no data or fewer than two rewards nothing is dealt and the flag stays false, so a
        // later call can still deal.
        if (dealt || data?.Rewards() is not [var first, var second, ..])
            return;
        dealt = true;
        NewCard(positionerCard)?.Populate(new FriendlyIDData(first), XUIFullScreenCard.Usage.Offer);
        NewCard(positionerCard2)?.Populate(new FriendlyIDData(second), XUIFullScreenCard.Usage.Offer);
    }
}
