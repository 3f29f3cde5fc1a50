namespace Vaskel.GameServer;

/// <summary>
/// What the end of a mission pays. The results screen shows the game's own sums, so for an honest report these are the
/// same. Only counts and extras are taken from the report, within bounds.
/// </summary>
/// <param name="achieved">A bit for each objective that was achieved before.</param>
/// <param name="mostKills">How many kills the mission has room for.</param>
/// <param name="column">Which of the rewards the player plays for.</param>
sealed class Settlement(
    MetaEndMissionData report,
    MetaMissionData stage,
    uint achieved,
    int mostKills,
    string column,
    LoadoutBuffs buffs,
    Request request
)
{
    public const int MostPercent = 100;

    /// <summary>A bit for each objective. A lost mission has none, whatever its report says.</summary>
    public uint NewObjectives { get; } =
        report.w
            ? (uint)
                RewardsOf(stage, column).Select((_, i) => report.o?.ElementAtOrDefault(i) == true ? 1 << i : 0).Sum()
                & ~achieved
            : 0;

    public List<string> Rewards()
    {
        var percent = Bounded(request, report.p, MostPercent, "percent of cartel points");
        var objectives = RewardsOf(stage, column);
        var rewards = objectives
            .Where((_, i) => (NewObjectives & 1 << i) != 0)
            .SelectMany(static list => list)
            .Select(reward => WithCartelBonus(reward, percent))
            .ToList();
        var consolation =
            (NewObjectives & 1) == 0
                ? MissionRewards.Consolation(
                    (int)Amounts.CashIn(objectives[0]),
                    request.Consts.failMissionRewardPercent
                )
                : 0;
        var extra = Bounded(request, report.c, Amounts.CashIn(rewards) + consolation, "extra cash");
        var bonuses =
            Bonus(report.a, mostKills, stage.headShotReward, BuffManager.HeadShotRewardHash, report.e, "head shots")
            + Bonus(
                report.l,
                mostKills / 2,
                stage.multiKillReward,
                BuffManager.MultiKillRewardHash,
                report.u,
                "multi-kills"
            );
        return [.. rewards, $"{Commodities.Cash}:{consolation + extra + bonuses}"];
    }

    /// <summary>What a report claims, up to the most that is possible.</summary>
    public static long Bounded(Request request, int claimed, long most, string what)
    {
        Refusal.Unless(claimed >= 0, "The report has a negative number");
        if (claimed > most)
            request.Server.Note($"A report claims {claimed} {what}, and gets {most}", request.Sender);
        return Math.Min(claimed, most);
    }

    /// <summary>The rewards of each objective.</summary>
    static string[][] RewardsOf(MetaMissionData stage, string column) =>
        [
            .. Enumerable
                .Range(0, MissionManager.objectivesPerMission)
                .Select(i => stage.GetObjectiveRewards(i, column) ?? []),
        ];

    static string WithCartelBonus(string reward, long percent) =>
        Amounts.Parse(reward) is (Commodities.CartelPoints, var points)
            ? $"{Commodities.CartelPoints}:{points + MissionRewards.ExtraClanPoints((int)points, percent)}"
            : reward;

    /// <param name="statistic">The buffs for each. Those for all rewards then raise the sum.</param>
    /// <param name="extra">What buffs have added, according to the report.</param>
    long Bonus(int count, int most, string? rewardForEach, int statistic, int extra, string what)
    {
        var (times, reward) = (Bounded(request, count, most, what), Amounts.CashIn(rewardForEach ?? ""));
        var earned = times * reward;
        var raised = MostWithBuffs(times * MostWithBuffs(reward, statistic), BuffManager.MissionRewardHash);
        return earned + Bounded(request, extra, raised - earned, $"extra cash for {what}");
    }

    long MostWithBuffs(long cash, int statistic) => (long)MathF.Ceiling(buffs.Most(cash, statistic));
}
