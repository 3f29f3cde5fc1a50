namespace Vaskel.GameServer;

/// <summary>What a player gets in place of something promised that the tables have lost since.</summary>
static class StandIns
{
    /// <summary>The reward itself, as long as the tables have it; null if they have nothing like it.</summary>
    public static string? ForReward(string reward, Tables tables)
    {
        if (reward.Length == 0 || tables.IsReward(reward))
            return reward;
        var (name, copies) = reward.IndexOf(':') is > 0 and var colon
            ? (reward[..colon], reward[colon..])
            : (reward, "");
        return tables.Levels.PlaceOf(new MetaCard { FID = name }, reached: 0) is { } place
            ? place.Row + copies
            : Nearest(name, tables.Gachas.Keys.Where(other => FirstWord(other) == FirstWord(name)));
    }

    /// <summary>For use before a payment is taken. A later table may bring back what is missing.</summary>
    public static void DeclineUnlessThere(IEnumerable<string> rewards, Tables tables)
    {
        if (rewards.Any(reward => ForReward(reward, tables) == null))
            throw Refusal.Graceful("PresentGone");
    }

    /// <summary>The same for a card that is a chest. The stand-in is as locked or as open as the chest was.</summary>
    public static string? ForChest(string chest, Tables tables) =>
        tables.Card(chest) != null
            ? chest
            : Nearest(
                chest,
                tables
                    .Cards.Select(static card => card.friendlyID)
                    .Where(other => CardRequests.IsChest(other) && other[^1] == chest[^1])
            );

    /// <summary>The name with the longest beginning in common, such as "duelChest1" for "duelChest0".</summary>
    static string? Nearest(string name, IEnumerable<string> others) =>
        others.MinBy(other =>
        {
            var same = name.AsSpan().CommonPrefixLength(other);
            return (-same, Math.Abs(name.ElementAtOrDefault(same) - other.ElementAtOrDefault(same)));
        });

    static string FirstWord(string name) => string.Concat(name.TakeWhile(char.IsAsciiLetterLower));
}
