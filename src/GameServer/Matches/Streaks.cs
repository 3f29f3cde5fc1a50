using static ProfileManager;

namespace Vaskel.GameServer;

/// <summary>How many duels or arenas a player has won in a row.</summary>
static class Streaks
{
    /// <param name="streak">The commodity that counts it; the same below.</param>
    public static void Prolong(Player player, string streak)
    {
        player.Add(streak, 1);
        player.Record.Notes.LostStreaks.Remove(streak);
    }

    public static void End(Player player, string streak)
    {
        var length = player.Amount(streak);
        player.Add(streak, -length);
        if (length > 0)
            player.Record.Notes.LostStreaks[streak] = length;
        else
            player.Record.Notes.LostStreaks.Remove(streak);
    }

    /// <summary>Gives back the streak that the player's last match has ended, if the tables have a price for that.</summary>
    public static void BuyBack(Player player, Request request)
    {
        var (streak, prices) = (MetaStreakType)request.Number(0) switch
        {
            MetaStreakType.PvP => (Commodities.DuelStreak, request.Consts.pvpStreakBuyBack),
            MetaStreakType.Arena => (Commodities.ArenaStreak, request.Consts.arenaStreakBuyBack),
            _ => throw new Refusal("There is no such streak"),
        };
        Refusal.Unless(prices.Length > 0, "Streaks aren't for sale");
        Refusal.Unless(player.Record.Notes.LostStreaks.Remove(streak, out var length), "No streak has been lost");
        player.Pay([prices[Math.Min(length, prices.Length) - 1]]);
        player.Add(streak, length);
    }
}
