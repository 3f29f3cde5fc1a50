namespace Vaskel.GameServer;

/// <summary>One purchase for real money, from the intent to the grant.</summary>
/// <param name="Transaction">Empty until the shop has sold it.</param>
sealed record Purchase(
    DateTime Time,
    metaPurchaseState State,
    string Product,
    string Offer,
    string Transaction,
    string[] Rewards
);

/// <summary>A player's purchases, as his card holds them: four lists side by side.</summary>
static class Purchases
{
    public const string CardName = "miscPurchase";
    public const char Separator = '&';

    const string Platform = "And";

    public static List<Purchase> Of(Player player) =>
        player.FindCard(CardName) is { TimeStamps: { } times } card
            ?
            [
                .. from i in Enumerable.Range(0, times.Length)
                let names = card.GenericStringA![i].Split(Separator)
                select new Purchase(
                    times[i].Time,
                    (metaPurchaseState)card.GenericIntA![i],
                    names[1],
                    names[2],
                    names[3],
                    card.Rewards![i].Split(Separator, StringSplitOptions.RemoveEmptyEntries)
                ),
            ]
            : [];

    public static void Keep(Player player, IEnumerable<Purchase> purchases)
    {
        var card = player.CardNamed(CardName);
        var all = purchases.ToArray();
        card.TimeStamps = Array.ConvertAll(all, static one => new ServerTime(one.Time));
        card.GenericIntA = Array.ConvertAll(all, static one => (long)one.State);
        card.Rewards = Array.ConvertAll(all, static one => string.Join(Separator, one.Rewards));
        card.GenericStringA = Array.ConvertAll(
            all,
            static one => string.Join(Separator, Platform, one.Product, one.Offer, one.Transaction)
        );
    }
}
