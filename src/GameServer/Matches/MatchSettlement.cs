namespace Vaskel.GameServer;

/// <summary>What a duel costs and pays. The lobby has promised the same sums beforehand.</summary>
static class MatchSettlement
{
    const int Lessons = 3;
    const int ChestSlots = 4;
    const int OpponentsNoted = 100;

    /// <summary>How many of a hundred chests have each rank.</summary>
    static readonly int[] ChestsOfRank = [70, 20, 8, 2];

    /// <summary>Takes the stake, once. The player's present loadout limits what his game says of his buffs.</summary>
    public static void Charge(Player player, Seat seat, Request request, int changeOfLoss = 0)
    {
        if (seat.HasPaid)
            return;
        seat.HasPaid = true;
        player.Add(Commodities.DuelEnergy, -seat.Energy);
        var (buffs, consts) = (new DuelBuffs(player, request.Tables), request.Consts);
        seat.LossChange = buffs.Bounded(changeOfLoss, consts.pvpBaseLoseTrophies, BuffManager.PVPTrophyLossHash);
        seat.MostExtra = buffs.Bounded(int.MaxValue, consts.pvpBaseWinTrophies, BuffManager.PVPTrophyHash);
        seat.CanKeepStreak = buffs.Most(0, BuffManager.PVPKeepWinStreakHash) >= 1;
    }

    /// <summary>Runs once for each player.</summary>
    /// <param name="outcome">The server's own result, never what the player's game says.</param>
    public static void Settle(
        Player player,
        Match match,
        int index,
        Outcome outcome,
        MetaEndMissionData report,
        Request request
    )
    {
        var seat = match.Seats[index];
        if (seat.IsSettled)
            return;
        if (match.IsPrivate && player.Amount(Commodities.DuelsWon) >= Lessons)
            outcome = Outcome.Drawn; // his own bot is there for practice, not for income
        seat.IsSettled = true;
        Charge(player, seat, request);
        if (match.Seats.TrueForAll(static seat => seat is { Player: not null, HasLeft: false }))
            NoteOpponent(player.Record.Notes, match.Seats[1 - index].Profile.PID!);
        player.Add(
            outcome switch
            {
                Outcome.Won => Commodities.DuelsWon,
                Outcome.Lost => Commodities.DuelsLost,
                _ => Commodities.DuelsDrawn,
            },
            1
        );
        if (outcome == Outcome.Won)
            Win(player, seat, report.tw, request);
        else if (outcome == Outcome.Lost)
            Lose(player, seat, keepsStreak: report.s == 1 && seat.CanKeepStreak, request.Consts);
        Admission.Renew(player, request); // his cartel sees the trophies
    }

    /// <summary>For a match that the server cut off: it has neither a winner nor a loser, and costs nothing.</summary>
    public static void CallOff(Player player, Seat seat)
    {
        if (seat.HasPaid && !seat.IsSettled)
            player.Add(Commodities.DuelEnergy, seat.Energy);
        seat.IsSettled = true;
    }

    static void Win(Player player, Seat seat, int extra, Request request)
    {
        var consts = request.Consts;
        var trophies =
            DuelStakes.Trophies(consts.pvpBaseWinTrophies, consts.pvpStaminaWinMultipliers, seat.Energy)
            + Math.Clamp(extra, 0, Math.Max(0, seat.MostExtra))
            + consts.pvpWinStreakTrophies2.ElementAtOrDefault((int)player.Amount(Commodities.DuelStreak));
        player.Add(Commodities.Trophies, trophies);
        Streaks.Prolong(player, Commodities.DuelStreak);
        GiveChest(player, request.Tables);
    }

    static void Lose(Player player, Seat seat, bool keepsStreak, MetaConsts consts)
    {
        var trophies =
            DuelStakes.Trophies(consts.pvpBaseLoseTrophies, consts.pvpStaminaLoseMultipliers, seat.Energy)
            + seat.LossChange;
        player.Add(Commodities.Trophies, -trophies);
        if (!keepsStreak)
            Streaks.End(player, Commodities.DuelStreak);
    }

    static void NoteOpponent(PlayerNotes notes, string opponent)
    {
        notes.Opponents.Remove(opponent);
        notes.Opponents.Insert(0, opponent);
        notes.Opponents = [.. notes.Opponents.Take(OpponentsNoted)];
    }

    /// <summary>Gives nothing to a player who has no room for another chest.</summary>
    static void GiveChest(Player player, Tables tables)
    {
        var taken = player
            .Cards.Where(static card => CardRequests.IsChest(card.FID))
            .Select(static chest => (int)chest.Value);
        if (Enumerable.Range(0, ChestSlots).Except(taken).ToList() is not [var free, ..])
            return;
        var roll = player.Chance.Next(ChestsOfRank.Sum());
        var rank = Array.FindIndex(ChestsOfRank, chests => (roll -= chests) < 0);
        if (StandIns.ForChest($"miscChest_{rank}_0", tables) is not { } kind)
            return;
        var chest = player.NewCard(kind);
        (chest.Value, chest.GenericI, chest.Rewards) = (free, player.Region, [$"duelChest{rank}"]);
    }
}

enum Outcome
{
    Lost = -1,
    Drawn,
    Won,
}
