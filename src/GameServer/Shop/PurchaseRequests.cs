using static metaPurchaseState;
using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>
/// Takes a purchase for real money through its steps. The shop is a stand-in whose receipts prove nothing, so each
/// player has only a few purchases a day.
/// </summary>
static class PurchaseRequests
{
    const int LongestId = 128;
    const int FinishedKept = 20;

    public static bool MayBuyToday(Player player, Request request) =>
        DailyCount.On(request.Now, player.Record.Notes.Purchases) < request.Server.Limits.PurchasesADay;

    /// <summary>Puts the latest intent on the player's card. The game takes more than one for an error.</summary>
    public static void Intend(Player player, Request request)
    {
        var offer = OfferRequests.OnOffer(player, request, Id(request.Text(1)), shownCost: Id(request.Text(0)));
        Refusal.Unless(offer.IsForRealMoney, "That isn't sold in the shop");
        if (!MayBuyToday(player, request))
            throw Refusal.Graceful($"DailyLimit:{request.Server.Limits.PurchasesADay}");
        var intent = new Purchase(request.Now, Intent, offer.cost, offer.id, Transaction: "", offer.rewards);
        var older = player.Record.Notes.OlderIntents;
        var others = Purchases.Of(player).ToLookup(static one => one.State == Intent);
        foreach (var one in others[true])
            older[one.Product] = one;
        older.Remove(intent.Product);
        Purchases.Keep(player, [.. others[false], intent]);
    }

    public static void Cancel(Player player, Request request)
    {
        var all = Purchases.Of(player);
        var index = request.Number(0, least: 0, most: all.Count - 1);
        Refusal.Unless(all[index].State == Intent, "It is too late to cancel that");
        all.RemoveAt(index);
        Purchases.Keep(player, all);
    }

    /// <summary>Cancels what can't be accepted: after an error, the game would report it at every start.</summary>
    public static void Record(Player player, Request request)
    {
        var purchase = request.Arguments<PurchaseRecord>();
        var (product, transaction) = (Id(purchase.Product), Id(purchase.Transaction));
        var all = Purchases.Of(player);
        if (all.Exists(one => one.Transaction == transaction))
            return;
        var intent = all.Find(one => one.State == Intent && one.Product == product);
        all.RemoveAll(one => ReferenceEquals(one, intent));
        if (!MayBuyToday(player, request)) // or he could buy one of each product on the same day
            intent = null;
        else if (intent == null)
            player.Record.Notes.OlderIntents.Remove(product, out intent);
        if (intent != null && request.Store.AddTransaction(transaction))
        {
            player.Record.Notes.Purchases = DailyCount.OneMore(request.Now, player.Record.Notes.Purchases);
            OfferRequests.Sold(player, intent.Offer);
            all.Add(intent with { Time = request.Now, State = Success, Transaction = transaction });
        }
        else
        {
            all.Add(new Purchase(request.Now, Cancelled, product, Offer: "", transaction, Rewards: []));
        }
        var old = all.Where(static one => one.State is Complete or Cancelled).SkipLast(FinishedKept);
        Purchases.Keep(player, all.Except(old));
    }

    /// <summary>Asking again grants nothing more.</summary>
    public static void Apply(Player player, Request request)
    {
        var all = Purchases.Of(player);
        var index = all.FindIndex(one => one.State == Success && one.Transaction == request.Text(0));
        var rewards = index < 0 ? [] : all[index].Rewards;
        StandIns.DeclineUnlessThere(rewards, request.Tables); // his game asks again at its next start
        player.GrantAndShow(rewards);
        if (index < 0)
            return;
        all[index] = all[index] with { State = Complete };
        Purchases.Keep(player, all);
        player.Add(Commodities.PurchasesMade, 1);
    }

    static string Id(string text)
    {
        Refusal.Unless(text.Length is > 0 and <= LongestId && !text.Contains(Purchases.Separator), "Not an identifier");
        return text;
    }
}
