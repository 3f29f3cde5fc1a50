namespace Vaskel.GameServer;

/// <summary>Makes offers, remembers who got them, and sells them.</summary>
static class OfferRequests
{
    /// <summary>For a player who is still deciding when the countdown ends.</summary>
    public static readonly TimeSpan Grace = TimeSpan.FromMinutes(10);

    static Refusal None => Refusal.Graceful("NoOffer");

    /// <summary>Makes the first offer of a kind that suits the player and that his game doesn't ask to skip.</summary>
    public static void Make(Player player, Request request)
    {
        var toSkip = TextsFrom(1, request);
        var offer =
            request.Tables.Offers.Find(offer =>
                offer.kinds.Contains(request.Text(0)) && !toSkip.Contains(offer.id) && Suits(offer, player, request)
            ) ?? throw None;
        if (!offer.IsStanding(request.Consts))
            player.Record.Notes.OffersMade[offer.id] = request.Now;
        request.Reply.Result(
            new MetaOffer
            {
                ID = offer.id,
                Cost = offer.cost,
                Meta = offer.meta ?? "",
                Rewards = offer.rewards,
            }
        );
    }

    public static void MakeNone(Player player, Request request) => throw None;

    /// <summary>Takes only the price, and gives only the goods, that the player was shown.</summary>
    public static void Buy(Player player, Request request)
    {
        var offer = OnOffer(player, request, request.Text(0), request.TextCount > 1 ? request.Text(1) : null);
        Refusal.Unless(!offer.IsForRealMoney, "That is sold only in the shop");
        player.Pay([offer.cost]);
        Sold(player, offer.id);
        player.GrantAndShow(offer.rewards);
    }

    /// <summary>Declines an offer that the player can't have now, such as one that the table has changed.</summary>
    /// <param name="request">Its texts from the third on are the goods that the player was shown.</param>
    /// <param name="shownCost">Null if any cost may have been shown.</param>
    public static Offer OnOffer(Player player, Request request, string id, string? shownCost) =>
        request.Tables.Offers.Find(offer => offer.id == id && offer.cost == (shownCost ?? offer.cost)) is { } offer
        && (request.TextCount < 3 || TextsFrom(2, request).SequenceEqual(offer.rewards))
        && offer.rewards.All(request.Tables.IsReward)
        && (
            offer.IsStanding(request.Consts)
            || player.Record.Notes.OffersMade.TryGetValue(id, out var made)
                && request.Now < made + offer.Lifetime(request.Consts) + Grace
        )
            ? offer
            : throw Refusal.Graceful("OfferChanged");

    /// <summary>Every offer but the standing ones sells only once.</summary>
    public static void Sold(Player player, string id)
    {
        if (player.Record.Notes.OffersMade.Remove(id))
            player.Profile.ConsumedOffers = [.. player.Profile.ConsumedOffers ?? [], id];
    }

    static List<string> TextsFrom(int first, Request request) =>
        [.. Enumerable.Range(first, Math.Max(0, request.TextCount - first)).Select(index => request.Text(index))];

    static bool Suits(Offer offer, Player player, Request request) =>
        player.Profile.ConsumedOffers?.Contains(offer.id) != true
        && offer.rewards.All(request.Tables.IsReward)
        && !offer.rewards.Any(name => request.Tables.Card(name) is WeaponCardDefinition && player.Owns(name))
        && (!offer.IsForRealMoney || IsInTheShop(offer, player, request))
        && player.Meets(offer.criteria);

    /// <summary>Standing offers stay visible after the day's last purchase: a click explains the wait.</summary>
    static bool IsInTheShop(Offer offer, Player player, Request request) =>
        offer.IsStanding(request.Consts)
            ? request.Server.Limits.PurchasesADay > 0
            : PurchaseRequests.MayBuyToday(player, request);
}
