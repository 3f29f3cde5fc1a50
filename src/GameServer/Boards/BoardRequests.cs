/*
 * Answers a request for one season of a leaderboard, of players or of cartels. Show picks a
 * describing method by the board's category, finds the season by code and start, and turns the
 * stored entries into slots through that method. A slot is null where the owner can't be found,
 * and such entries are left out of the reply.
 */
using System.Globalization;
using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>Shows players the leaderboards.</summary>
static class BoardRequests
{
    const int MostEntries = 100;

    /// <summary>Answers with a season's best and the player's or his cartel's place; empty if there is none.</summary>
    public static void Show(Player player, Request request)
    {
        var asked = request.Arguments<LB>();
        // The start comes as text and must be a whole number; a leading minus is allowed, but
        // spaces and separators are refused.
        Refusal.Unless(
            long.TryParse(asked.Start, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var start),
            "That is no date"
        );
        var (store, code) = (request.Store, asked.Board);
        // Asking for 250 entries gives at most 100, while a negative count is refused.
        var count = Math.Min(Refusal.UnlessWithin(asked.TopCount, least: 0), MostEntries);
        var around = Refusal.UnlessWithin(asked.AroundUs, least: 0);
        // A board that the tables don't name counts as one of players, since null equals no
        // category.
        var isOfCartels =
            request.Tables.Boards.Named(code)?.GetCategory() == LeaderboardManager.LeaderboardItem.Category.Cartel;
        Func<string, long, MetaLBSlot?> describe = isOfCartels
            ? (cartel, score) => CartelSlot(cartel, score, request)
            : (id, score) => PlayerSlot(id, score, request);
        var us = isOfCartels ? store.CartelOf(player.Record.Id)?.Cartel ?? "" : player.Record.Id;
        var board = new MetaLB
        {
            Rank = -1,
            TopN = [],
            AroundUs = [],
        };
        if (store.FindSeason(code, start) is { } season)
        {
            // A rank of -1 also tells that none was asked for.
            board.Rank = asked.OurRank ? store.RankOf(season, us) : -1;
            var best = store.BestOf(season, count);
            // Dropped entries are not replaced: if two of 100 owners are gone, 98 are shown.
            board.TopN = [.. best.Select(entry => describe(entry.Owner, entry.Score)).OfType<MetaLBSlot>()];
            // Any count above 0 gives the same list, the asker's own place alone.
            if (around > 0 && store.PlaceOf(season, us) is { Score: var score })
                board.AroundUs = [.. new[] { describe(us, score) }.OfType<MetaLBSlot>()];
        }
        request.Reply.Result(board);
    }

    static MetaLBSlot? PlayerSlot(string id, long score, Request request)
    {
        if (request.Store.FaceOf(id, request.Tables) is not { } player)
            return null;
        // Without a cartel, the slot has no cartel name and icon 0.
        var cartel = request.Store.CartelOf(id) is { } membership
            ? request.Store.CartelWithId(membership.Cartel)
            : null;
        return new()
        {
            Name = player.Name,
            ProfileID = player.PublicId,
            League = player.League,
            HeadPack = player.HeadPack,
            CartelName = cartel?.Name,
            CartelIcon = cartel?.Icon ?? 0,
            Weapon = player.Weapon,
            Value = score,
        };
    }

    /// <summary>Null if the cartel has been dissolved since.</summary>
    static MetaLBSlot? CartelSlot(string id, long score, Request request) =>
        request.Store.CartelWithId(id) is { } cartel
            ? new()
            {
                ProfileID = id,
                CartelName = cartel.Name,
                CartelIcon = cartel.Icon,
                NumMembers = cartel.NumMembers,
                Value = score,
            }
            : null;
}
