namespace Vaskel.GameServer;

/// <summary>Sells the catalogue's items and energy for the game's own money.</summary>
static class CatalogueRequests
{
    const int MostAtOnce = 10;

    public static void Buy(Player player, Request request) => Buy(player, request, times: 1);

    public static void BuySeveral(Player player, Request request) =>
        Buy(player, request, request.Number(0, least: 1, most: MostAtOnce));

    public static void BuyEnergy(Player player, Request request)
    {
        var energy = request.Text(0);
        var prices = energy switch
        {
            Commodities.Energy => request.Consts.energyCost,
            Commodities.EventEnergy => request.Consts.eventEnergyCost,
            Commodities.DuelEnergy => request.Consts.pvpEnergyCost,
            _ => [],
        };
        Refusal.Unless(prices.Length > 0, "That is not for sale");
        var amount = request.Number(0, least: 1, most: request.Tables.Card(energy)?.produceCap ?? 0);
        player.Pay(Enumerable.Repeat(prices[0], amount));
        player.Add(energy, amount);
    }

    static void Buy(Player player, Request request, int times)
    {
        var item = request.Tables.Catalogue.FindLast(item => item.id == request.Text(0));
        Refusal.Unless(item != null && item.items.All(name => IsOnSale(name, player, request)), "That is not for sale");
        var price = item.costs.FirstOrDefault("");
        if (Amounts.Price(price).Count == 0)
        {
            // Asking again brings no second copy.
            player.GrantAndShow([.. item.items.Where(name => !player.Owns(name))]);
            return;
        }
        Refusal.Unless(
            !item.items.Any(name =>
                request.Tables.Card(name) is WeaponCardDefinition && (times > 1 || player.Owns(name))
            ),
            "One of each weapon is enough"
        );
        player.Pay(Enumerable.Repeat(price, times));
        player.GrantAndShow(Enumerable.Repeat(item.items, times).SelectMany(static names => names));
    }

    /// <summary>Weapons of later regions are on sale, since the armoury offers them to whoever can pay.</summary>
    static bool IsOnSale(string name, Player player, Request request) =>
        request.Tables.IsReward(name)
        && !(request.Tables.FamilyOf(Amounts.Parse(name).Name)?.minRegion > player.Region)
        && !request.Tables.CardEvents.IsOutOfSeason(name, request.Now);
}
