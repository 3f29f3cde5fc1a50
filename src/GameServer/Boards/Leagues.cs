namespace Vaskel.GameServer;

/// <summary>
/// Keeps each player's league card in step with his trophies. A season is a month; it ends for a player with his first
/// request after it, since nobody needs it sooner.
/// </summary>
static class Leagues
{
    static readonly string[] duelCounts = [Commodities.DuelsWon, Commodities.DuelsLost, Commodities.DuelsDrawn];

    /// <summary>Notes that an amount has changed.</summary>
    public static void Count(Player player, Request request, string commodity)
    {
        if (commodity == Commodities.Trophies)
            ShowOnCard(player, request);
        if (Array.IndexOf(duelCounts, commodity) >= 0)
            player.Record.Notes.LastDuel = request.IsClockTrusted
                ? request.Now
                : player.Record.Notes.LastDuel ?? request.Now;
    }

    /// <summary>Puts the rewards of a month with duels on the card, and takes trophies above the limit.</summary>
    public static void EndSeason(Player player, Request request)
    {
        var notes = player.Record.Notes;
        if (notes.LastDuel > request.Now) // if the clock was ahead
            notes.LastDuel = request.Now;
        if (notes.LastDuel is not { } last || MonthOf(last) >= MonthOf(request.Now))
            return;
        notes.LastDuel = null;
        var card = player.CardNamed(LeagueManager.LeagueCard);
        // By the trophies, since the card has the league's number in the tables of his last visit.
        if (LeagueManager.Find(request.Tables.Boards.Leagues, card.GenericI) is { rewards: [_, ..] rewards })
            card.Rewards = [.. card.Rewards ?? [], .. rewards];
        // Not a loss that counts: he is on the new month's boards once he fights again.
        var trophies = player.CardNamed(Commodities.Trophies);
        trophies.Value = Math.Min(trophies.Value, request.Consts.leagueTrophyResetValue);
        ShowOnCard(player, request);
    }

    public static void ShowOnCard(Player player, Request request)
    {
        var card = player.CardNamed(LeagueManager.LeagueCard);
        card.GenericI = player.Amount(Commodities.Trophies);
        card.Value = LeagueManager.Find(request.Tables.Boards.Leagues, card.GenericI)?.index ?? 0;
    }

    static DateTime MonthOf(DateTime time) => new(time.Year, time.Month, 1);
}
