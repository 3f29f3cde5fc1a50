using From = LeaderboardManager.LeaderboardItem.From;

namespace Vaskel.GameServer;

/// <summary>Ends matches whose players have long gone, and settles with those who never asked for the result.</summary>
static class AbandonedMatches
{
    /// <summary>Two players who fall silent within this time were both cut off by the server.</summary>
    static readonly TimeSpan SameMoment = 2 * Seat.SilenceNoted;

    /// <summary>Returns how many there were.</summary>
    public static int Settle(Request request)
    {
        var settled = 0;
        while (request.Store.AbandonedMatch(request.Now) is { } match)
        {
            for (var seat = 0; seat < match.Seats.Count && match.State != MetaPvPState.Waiting; seat++)
            {
                if (match.Seats[seat].Player is { } id)
                    Settle(
                        new Player(request.Store.PlayerWithId(id)!, request) { Source = From.PvP },
                        match,
                        seat,
                        request
                    );
            }
            request.Store.RemoveMatch(match);
            request.Server.Poses.Forget(match.Id);
            settled++;
        }
        return settled;
    }

    /// <summary>For a player who has closed his game between the last shot and the results.</summary>
    public static void SettleDecided(PlayerRecord record, Request request)
    {
        if (record.Notes.Match is not { } id || request.Store.FindMatch(id) is not { IsDecided: true } match)
            return;
        var seat = match.Seats.FindIndex(seat => seat.Player == record.Id);
        Settle(new Player(record, request) { Source = From.PvP }, match, seat, request);
        request.Store.SaveMatch(match);
    }

    static void Settle(Player player, Match match, int seat, Request request)
    {
        var own = match.Seats[seat];
        if (own.IsSettled)
            return;
        if (OutcomeOf(match, seat) is { } outcome)
            MatchSettlement.Settle(player, match, seat, outcome, new MetaEndMissionData(), request);
        else
            MatchSettlement.CallOff(player, own);
        request.Store.SaveForLater(player.Record);
    }

    /// <summary>Of two who left an undecided match, the first has lost. Null if the server cut them off.</summary>
    public static Outcome? OutcomeOf(Match match, int seat)
    {
        if (match.IsDecided)
            return match.OutcomeOf(seat);
        var (own, other) = (match.Seats[seat], match.Seats[1 - seat]);
        return other.Player == null ? Outcome.Lost // bots stay to the end
            : (own.Heard - other.Heard).Duration() < SameMoment ? null
            : own.Heard > other.Heard ? Outcome.Won
            : Outcome.Lost;
    }
}
