namespace Vaskel.GameServer;

/// <summary>Uses up, collects and opens what a player has.</summary>
static class CardRequests
{
    /// <summary>The power-up is at work already, so it is no error if the player has too few.</summary>
    public static void Consume(Player player, Request request)
    {
        var card = player.OwnedCard(request.Id(0));
        Refusal.Unless(card.FID is Commodities.SlowMotion or Commodities.PiercingRounds, "That can't be used up");
        player.Add(card.FID, -request.Number(0, least: 1));
    }

    /// <summary>Chests and purchases keep rewards in the same place, but hand them out in their own ways.</summary>
    public static void CollectRewards(Player player, Request request)
    {
        var cards = request.Ids.Select(player.OwnedCard).ToList();
        player.GrantAndShow(
            cards
                .Where(static card => !IsChest(card.FID) && card.FID != Purchases.CardName)
                .SelectMany(card => Empty(card, request.Tables))
        );
    }

    public static void OpenChests(Player player, Request request)
    {
        List<string> rewards = [];
        foreach (var chest in request.Ids.Select(player.OwnedCard))
        {
            Refusal.Unless(
                IsChest(chest.FID) && request.Tables.Card(chest.FID) is { levelUpID: "" },
                "That is no unlocked chest"
            );
            rewards.AddRange(Empty(chest, request.Tables));
            if (chest.Rewards == null)
                player.Remove(chest);
        }
        player.GrantAndShow(rewards, chest: 1);
    }

    public static bool IsChest(string? friendlyID) =>
        friendlyID?.StartsWith("miscChest", StringComparison.Ordinal) == true;

    /// <summary>Takes the rewards that wait on a card. Rewards that the tables have lost go on waiting.</summary>
    public static string[] Empty(MetaCard card, Tables tables)
    {
        var canBeGiven = (card.Rewards ?? []).ToLookup(reward => StandIns.ForReward(reward, tables) != null);
        card.Rewards = canBeGiven.Contains(false) ? [.. canBeGiven[false]] : null;
        return [.. canBeGiven[true]];
    }
}
