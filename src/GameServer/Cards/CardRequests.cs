namespace Vaskel.GameServer;

/// <summary>Spends, collects and raises what a player has.</summary>
static class CardRequests
{
    /// <summary>The power-up is at work already, so having too few is no error.</summary>
    public static void Consume(Player player, Request request)
    {
        var card = player.OwnedCard(request.Id(0));
        Refusal.Unless(card.FID is "commoditySlowMo" or "commodityArmorPierce", "That can't be used up");
        player.Add(card.FID, -request.Number(0, least: 1));
    }

    // UNFINISHED: parts, perks, gear, boosts and chests can't be raised.
    /// <summary>Takes as many of the hero's levels as are asked for and his experience pays for.</summary>
    public static void LevelUp(Player player, Request request)
    {
        var hero = player.OwnedCard(request.Id(0));
        var level =
            request.Tables.Card(hero.FID) as HeroCardDefinition ?? throw new Refusal("That card can't be raised");
        List<string> rewards = [];
        for (var left = request.Number(1, least: 1); left > 0; left--)
        {
            if (
                !(HeroManager.ExperienceCost(level) <= player.Amount("commodityXP"))
                || request.Tables.Card(level.levelUpID) is not HeroCardDefinition next
            )
                break;
            player.Pay(level.levelUpCost);
            rewards.AddRange(level.levelUpReward);
            level = next;
        }
        hero.FID = level.friendlyID;
        player.GrantAndShow(rewards);
    }

    public static void CollectRewards(Player player, Request request)
    {
        List<string> rewards = [];
        foreach (var card in request.Ids.Select(player.OwnedCard))
        {
            rewards.AddRange(card.Rewards ?? []);
            card.Rewards = null;
        }
        player.GrantAndShow(rewards);
    }

    // UNFINISHED: only what is free can be had; nothing is charged, drawn or checked for being on sale.
    /// <summary>Asking again changes nothing. Of the free heads a player may pick one.</summary>
    public static void PurchaseItem(Player player, Request request)
    {
        var tables = request.Tables;
        var item = tables.Catalogue.Find(item => item.id == request.Text(0));
        Refusal.Unless(item is { IsFree: true }, "That is not for sale");
        var missing = item.items.Where(name => !player.Owns(name)).ToList();
        var freeHeads = tables
            .Catalogue.Where(static item => item.IsFree)
            .SelectMany(static item => item.items)
            .Where(IsHead);
        Refusal.Unless(!missing.Exists(IsHead) || !freeHeads.Any(player.Owns), "The player has picked a head already");
        player.GrantAndShow(missing);

        bool IsHead(string name) => tables.FamilyOf(name) is GearCardDefinition { gearSlot: "head" };
    }

    // UNFINISHED: there are no offers to make.
    public static void Offer(Player player, Request request) => throw Refusal.Graceful("NoOffer");
}
