namespace Vaskel.GameServer;

/// <summary>What a duel pays. The lobby has promised the same sums before it.</summary>
static class MatchSettlement
{
    public const string Energy = "commodityPvPEnergy";
    public const string Trophies = "commodityTrophy";
    public const string Streak = "commodityPvPStreak";

    const int ChestSlots = 4;

    /// <summary>So many of a hundred chests have each rank.</summary>
    static readonly int[] ChestsOfRank = [70, 20, 8, 2];

    /// <summary>Two who fall silent so close together were both cut off by the server.</summary>
    static readonly TimeSpan SameMoment = 2 * Seat.SilenceNoted;

    /// <summary>Takes the stake, once.</summary>
    public static void Charge(Player player, Seat seat)
    {
        if (!seat.HasPaid)
            player.Add(Energy, -seat.Energy);
        seat.HasPaid = true;
    }

    /// <summary>Pays for a finished match, once. The match decides who has won, and never the player's game.</summary>
    public static void Settle(Player player, Match match, int seat, MetaEndMissionData report, MetaConsts consts) =>
        Settle(player, match.Seats[seat], DeathsOf(match, 1 - seat) - DeathsOf(match, seat), report, consts);

    /// <summary>Ends matches whose players have all gone, also those that went before they were over.</summary>
    public static void SettleAbandoned(Request request)
    {
        while (request.Store.AbandonedMatch(request.Now) is { } match)
        {
            foreach (var seat in match.Seats.Where(static seat => seat.Player != null && !seat.IsSettled))
            {
                var player = new Player(request.Store.PlayerWithId(seat.Player!)!, request);
                SettleAbsent(player, match, seat, request.Consts);
                request.Store.SaveForLater(player.Record);
            }
            request.Store.RemoveMatch(match);
            request.Server.Poses.Forget(match.Id);
        }
    }

    static void SettleAbsent(Player player, Match match, Seat seat, MetaConsts consts)
    {
        var index = match.Seats.IndexOf(seat);
        if (match.State == MetaPvPState.Finished)
        {
            Settle(player, match, index, new MetaEndMissionData(), consts);
            return;
        }
        if (match.State == MetaPvPState.Waiting)
            return;
        var other = match.Seats[1 - index];
        var stayedLonger = other.Player == null ? TimeSpan.MinValue : seat.Heard - other.Heard;
        if (stayedLonger > TimeSpan.MinValue && stayedLonger.Duration() < SameMoment)
            player.Add(Energy, seat.HasPaid ? seat.Energy : 0);
        else
            Settle(player, seat, Math.Sign(stayedLonger.Ticks), new MetaEndMissionData(), consts);
    }

    static int DeathsOf(Match match, int seat) => match.Seats[seat].Profile.Deaths;

    /// <param name="lead">Above 0 for a win, below for a loss.</param>
    static void Settle(Player player, Seat seat, int lead, MetaEndMissionData report, MetaConsts consts)
    {
        if (seat.IsSettled)
            return;
        seat.IsSettled = true;
        Charge(player, seat);
        if (lead > 0)
            Win(player, seat, report, consts);
        else if (lead < 0)
            Lose(player, seat, report, consts);
        else
            player.Add("commodityDrawPvP", 1);
    }

    static void Win(Player player, Seat seat, MetaEndMissionData report, MetaConsts consts)
    {
        var streak = (int)player.Amount(Streak);
        var trophies =
            Staked(consts.pvpBaseWinTrophies, consts.pvpStaminaWinMultipliers, seat)
            + Math.Clamp(report.tw, 0, consts.pvpBaseWinTrophies)
            + consts.pvpWinStreakTrophies2.ElementAtOrDefault(streak);
        player.Add("commodityWinPvP", 1);
        player.Add(Trophies, trophies);
        player.Add(Streak, 1);
        GiveChest(player);
    }

    static void Lose(Player player, Seat seat, MetaEndMissionData report, MetaConsts consts)
    {
        var trophies =
            Staked(consts.pvpBaseLoseTrophies, consts.pvpStaminaLoseMultipliers, seat)
            + Math.Clamp(seat.LossChange, -consts.pvpBaseLoseTrophies, consts.pvpBaseLoseTrophies);
        player.Add("commodityLosePvP", 1);
        player.Add(Trophies, -Math.Max(0, trophies));
        if (report.s != 1)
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
