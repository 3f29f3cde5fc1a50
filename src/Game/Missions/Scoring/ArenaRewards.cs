using static MissionManager;
using static MissionRewards;

/// <summary>What one arena match pays, for both screens and server. All except cartel points are cash.</summary>
/// <param name="includeRewards">The match's types of cash reward, joined by "+".</param>
public sealed class ArenaRewards(
    MetaConsts consts,
    string? includeRewards,
    float cashMultiplier,
    float clanPointsMultiplier
)
{
    readonly string[] included = includeRewards?.Split('+') ?? [];

    /// <summary>Applies the player's buffs for a statistic to a value.</summary>
    public Func<float, int, float> Buffed { get; init; } = static (value, _) => value;

    /// <summary>The factor by which a stake raises all rewards. Past the end of the list, the last counts.</summary>
    /// <param name="energy">At least 1.</param>
    public static float StakeMultiplier(MetaConsts consts, int energy)
    {
        var multipliers = consts.arenaStaminaWinMultipliers;
        return multipliers.Length == 0 ? 1 : multipliers[Math.Clamp(energy - 1, 0, multipliers.Length - 1)];
    }

    public bool Includes(string reward) => included.Contains(reward);

    /// <param name="rank">Counts from 0.</param>
    public int Rank(int rank, bool includePerks)
    {
        var cash = CashIn(consts.arenaRankRewards.ElementAtOrDefault(rank));
        return Paid(arenaRewardRank, rank == 0 && includePerks ? WithFirstPlaceBuffs(cash) : cash);
    }

    /// <summary>What buffs add to the reward for that rank.</summary>
    public int Perk(int rank)
    {
        var cash = CashIn(consts.arenaRankRewards.FirstOrDefault());
        return rank == 0 && cash > 0 ? Paid(arenaRewardRank, WithFirstPlaceBuffs(cash) - cash) : 0;
    }

    public int WinStreak(int winningStreak) =>
        Paid(arenaRewardWinStreak, CashIn(AtMostLast(consts.arenaWinningStreakReward, winningStreak)));

    public int KillingSpree(int killingSpree) =>
        Paid(arenaRewardKillingSpree, CashIn(AtMostLast(consts.arenaKillingSpreeReward, killingSpree - 1)));

    public int ZeroDeaths() => Paid(arenaRewardZeroDeaths, CashIn(consts.arenaNoDeathReward));

    public int Headshots(int count) => Paid(arenaRewardHeadShots, count * CashIn(consts.arenaHeadShotReward));

    public int Pickups(int count) => Paid(arenaRewardPickups, count * CashIn(consts.arenaPickupReward));

    /// <summary>All except head shots and pick-ups, which are reported to the server separately.</summary>
    public int Total(int rank, bool win, int winningStreak, int bestKillingSpree, int deaths) =>
        Rank(rank, includePerks: true)
        + (win ? WinStreak(winningStreak) : 0)
        + KillingSpree(bestKillingSpree)
        + (deaths == 0 ? ZeroDeaths() : 0);

    public int ClanPoints(int rank, int winningStreak)
    {
        var points = ClanPointsIn(AtMostLast(consts.arenaRankClanRewardBase, rank));
        if (rank == 0)
            points += ClanPointsIn(AtMostLast(consts.arenaFirstPlaceReward, winningStreak));
        var percent = MathF.Round(Buffed(0, BuffManager.ClanPointsPercentHash)); // the server only gets whole numbers
        return RoundedUp(RoundedUp(points, 1 + percent / 100), clanPointsMultiplier);
    }

    int WithFirstPlaceBuffs(int cash) => (int)MathF.Ceiling(Buffed(cash, BuffManager.ArenaFirstPlaceHash));

    int Paid(string reward, int cash) => Includes(reward) ? RoundedUp(cash, cashMultiplier) : 0;

    static string? AtMostLast(string[] rewards, int index) =>
        rewards.ElementAtOrDefault(Math.Min(index, rewards.Length - 1));
}
