namespace Vaskel.GameServer;

/// <summary>What a duel costs and pays. The lobby has promised the same sums before it.</summary>
static class MatchSettlement
{
    public const string Energy = "commodityPvPEnergy";
    public const string Trophies = "commodityTrophy";
    public const string Streak = "commodityPvPStreak";

    const int ChestSlots = 4;

    /// <summary>So many of a hundred chests have each rank.</summary>
    static readonly int[] ChestsOfRank = [70, 20, 8, 2];

    /// <summary>Takes the stake, once.</summary>
    public static void Charge(Player player, Seat seat)
    {
        if (!seat.HasPaid)
            player.Add(Energy, -seat.Energy);
        seat.HasPaid = true;
    }

    /// <summary>Once for each player.</summary>
    /// <param name="outcome">The server's own, and never what the player's game says.</param>
    public static void Settle(Player player, Seat seat, Outcome outcome, MetaEndMissionData report, Request request)
    {
        if (seat.IsSettled)
            return;
        seat.IsSettled = true;
        Charge(player, seat);
        player.Add(
            outcome switch
            {
                Outcome.Won => "commodityWinPvP",
                Outcome.Lost => "commodityLosePvP",
                _ => "commodityDrawPvP",
            },
            1
        );
        var buffs = new DuelBuffs(player, request.Tables);
        if (outcome == Outcome.Won)
            Win(player, seat, report.tw, buffs, request.Consts);
        else if (outcome == Outcome.Lost)
            Lose(player, seat, keepsStreak: report.s == 1, buffs, request.Consts);
    }

    static void Win(Player player, Seat seat, int extra, DuelBuffs buffs, MetaConsts consts)
    {
        var trophies =
            Staked(consts.pvpBaseWinTrophies, consts.pvpStaminaWinMultipliers, seat)
            + buffs.Bounded(extra, consts.pvpBaseWinTrophies, BuffManager.PVPTrophyHash)
            + consts.pvpWinStreakTrophies2.ElementAtOrDefault((int)player.Amount(Streak));
        player.Add(Trophies, trophies);
        player.Add(Streak, 1);
        GiveChest(player);
    }

    static void Lose(Player player, Seat seat, bool keepsStreak, DuelBuffs buffs, MetaConsts consts)
    {
        var trophies =
            Staked(consts.pvpBaseLoseTrophies, consts.pvpStaminaLoseMultipliers, seat)
            + buffs.Bounded(seat.LossChange, consts.pvpBaseLoseTrophies, BuffManager.PVPTrophyLossHash);
        player.Add(Trophies, -trophies);
        if (!keepsStreak || buffs.Most(0, BuffManager.PVPKeepWinStreakHash) < 1)
            player.Add(Streak, -player.Amount(Streak));
    }

    static int Staked(int trophies, float[] multipliers, Seat seat) =>
        (int)MathF.Round(trophies * multipliers.ElementAtOrDefault(seat.Energy - 1));

    /// <summary>None for a player who has no room for another.</summary>
    static void GiveChest(Player player)
    {
        var taken = player.Cards.Where(CardRequests.IsChest).Select(static chest => (int)chest.Value);
        if (Enumerable.Range(0, ChestSlots).Except(taken).ToList() is not [var free, ..])
            return;
        var roll = Random.Shared.Next(ChestsOfRank.Sum());
        var rank = Array.FindIndex(ChestsOfRank, chests => (roll -= chests) < 0);
        var chest = player.NewCard($"miscChest_{rank}_0");
        (chest.Value, chest.GenericI, chest.Rewards) = (free, player.Region, [$"duelChest{rank}"]);
    }
}

enum Outcome
{
    Lost = -1,
    Drawn,
    Won,
}
