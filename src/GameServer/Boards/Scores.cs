using static LeaderboardManager.LeaderboardItem;

namespace Vaskel.GameServer;

/// <summary>Enters what players earn and spend on the leaderboards, as soon as their cards change.</summary>
static class Scores
{
    /// <param name="change">The change in the player's amount; it has been made already.</param>
    public static void Count(Player player, Request request, string commodity, long change)
    {
        if (player.Record.Notes.BlockedUntil?.Time > request.Now)
            return; // his last duel may be settled after he was taken off the boards
        foreach (var board in request.Tables.Boards.Tracking(commodity))
        {
            if (change == 0 || (board.Source != From.Any && board.Source != player.Source))
                continue;
            var (store, owner) = (request.Store, player.Record.Id);
            var season = store.SeasonFrom(board.GetCode(), Boards.SeasonStart(board, request.Now));
            if (board.GetCategory() == Category.Personal)
            {
                var before = store.PlaceOf(season, owner)?.Score ?? 0;
                store.SetScore(season, owner, Score(board, player, before, change), request.Now);
                continue;
            }
            var shareBefore = store.ShareOf(season, owner);
            var share = Score(board, player, shareBefore, change);
            store.SetShare(season, owner, share);
            if (store.CartelOf(owner) is { } membership)
                store.AddToScore(season, membership.Cartel, share - shareBefore, request.Now);
        }
    }

    static long Score(LeaderboardManager.LeaderboardItem board, Player player, long before, long change) =>
        board.Counts switch
        {
            Tracking.Value => player.Amount(board.GetTrackedCommodity()),
            Tracking.Used => before + Math.Max(0, -change),
            _ => before + Math.Max(0, change),
        };
}
