namespace Vaskel.GameServer;

/// <summary>Fills a player's two slots with free chests as time passes, and opens them.</summary>
static class SupplyDropRequests
{
    const int DropsToAnEpicOne = 5;

    /// <summary>Opens a slot; -1 only brings the card up to date.</summary>
    public static void Update(Player player, Request request)
    {
        var card = player.FindCard(LootDropManager.CardID) ?? FirstCard(player, request.Now);
        var slots = card.GenericIntA!;
        var index = request.Number(0, least: -1, most: slots.Length - 1);
        Deliver(card, request);
        if (index < 0)
            return;
        var chest = slots[index];
        Refusal.Unless(chest != LootDropManager.EmptySlot, "The slot is empty");
        if (!slots.Contains(LootDropManager.EmptySlot))
            card.LastCollectTime = new ServerTime(request.Now); // time doesn't count while there is no room
        slots[index] = LootDropManager.EmptySlot;
        player.Add(Commodities.OpenedDrops, 1);
        player.GrantAndShow([chest == LootDropManager.EpicChest ? "supplyDropEpic" : "supplyDrop"]);
    }

    /// <summary>The card comes with a chest, so that the player has one to learn on.</summary>
    static MetaCard FirstCard(Player player, DateTime now)
    {
        var card = player.CardNamed(LootDropManager.CardID);
        (card.GenericIntA, card.Value, card.LastCollectTime) = (
            [LootDropManager.NormalChest, LootDropManager.EmptySlot],
            DropsToAnEpicOne - 1,
            new ServerTime(now)
        );
        return card;
    }

    static void Deliver(MetaCard card, Request request)
    {
        var slots = card.GenericIntA!;
        while (Array.IndexOf(slots, LootDropManager.EmptySlot) is >= 0 and var free)
        {
            var due = card.LastCollectTime!.Time.AddSeconds(request.Consts.lootDropTime);
            if (due > request.Now + Player.ClockAllowance)
                return;
            (slots[free], card.Value) =
                card.Value > 1
                    ? (LootDropManager.NormalChest, card.Value - 1)
                    : (LootDropManager.EpicChest, DropsToAnEpicOne);
            card.LastCollectTime = new ServerTime(due < request.Now ? due : request.Now);
        }
    }
}
