namespace Vaskel.GameServer;

/// <summary>Makes offers, remembers to whom, and sells them.</summary>
static class OfferRequests
{
    /// <summary>For a player who is still deciding when the countdown ends.</summary>
    public static readonly TimeSpan Grace = TimeSpan.FromMinutes(10);

    /// <summary>The first of the kind that suits the player, and that his game doesn't ask to skip.</summary>
    public static void Make(Player player, Request request)
    {
        var texts = Enumerable.Range(0, request.TextCount).Select(index => request.Text(index)).ToList();
        var offer =
            request.Tables.Offers.Find(offer =>
                offer.kinds.Contains(request.Text(0))
                && !texts.Skip(1).Contains(offer.id)
                && Suits(offer, player, request)
            ) ?? throw Refusal.Graceful("NoOffer");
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

    public static void Buy(Player player, Request request)
    {
        var offer = OnOffer(player, request, request.Text(0));
        Refusal.Unless(!offer.IsForRealMoney, "That is sold only in the shop");
        player.Pay([offer.cost]);
        Sold(player, offer.id);
        player.GrantAndShow(offer.rewards);
    }

    /// <summary>Refuses one that the player can't have now.</summary>
    public static Offer OnOffer(Player player, Request request, string id) =>
        request.Tables.Offers.Find(offer => offer.id == id) is { } offer
        && (
            offer.IsStanding(request.Consts)
            || player.Record.Notes.OffersMade.TryGetValue(id, out var made)
                && request.Now < made + offer.Lifetime(request.Consts) + Grace
        )
            ? offer
            : throw new Refusal("That is not on offer");

    /// <summary>All but the standing ones sell once.</summary>
    public static void Sold(Player player, string id)
    {
        if (player.Record.Notes.OffersMade.Remove(id))
            player.Profile.ConsumedOffers = [.. player.Profile.ConsumedOffers ?? [], id];
    }

    static bool Suits(Offer offer, Player player, Request request) =>
        player.Profile.ConsumedOffers?.Contains(offer.id) != true
        && !offer.rewards.Any(name => request.Tables.Card(name) is WeaponCardDefinition && player.Owns(name))
        && (!offer.IsForRealMoney || PurchaseRequests.MayBuyToday(player, request))
        && player.Meets(offer.criteria);
}
