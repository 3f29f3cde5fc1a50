using Ulvar;

/// <summary>Makes up results for an arena that too few others have played.</summary>
public static class ArenaOpponents
{
    /// <param name="scores">Those of others; afterwards there are enough for a scorecard.</param>
    /// <param name="fakes">Each does equally well in an arena every time.</param>
    /// <param name="weapon">What they all have.</param>
    /// <param name="scoreStep">Of which their scores are multiples.</param>
    public static void FillUp(
        List<MetaArenaScores> scores,
        ArenaMatchDefinition match,
        IReadOnlyList<ArenaMatchFakeOpponent> fakes,
        string weapon,
        int scoreStep
    )
    {
        var order = new ShuffledOrder<ArenaMatchFakeOpponent>([.. fakes]);
        while (fakes.Count > 0 && scores.Count < MissionInstance.maxScorecardEntries - 1)
            scores.Add(ResultOf(order.Draw(), match, weapon, Math.Max(scoreStep, 1)));
    }

    static MetaArenaScores ResultOf(ArenaMatchFakeOpponent fake, ArenaMatchDefinition match, string weapon, int step)
    {
        const int apart = 123456; // so that he does differently at each stage
        var stage = int.TryParse(match.missionStage, out var number) ? number : 0;
        var fate = new Rand.RandClass(unchecked((ulong)(fake.seed + stage * apart)));
        return new()
        {
            Name = new(fake.name),
            HeadPack = fake.headpack,
            Score = fate.RandomInt(match.fakeScoreMin, match.fakeScoreMax) / step * step,
            Kills = fate.RandomInt(match.fakeKillsMin, match.fakeKillsMax),
            Deaths = fate.RandomInt(match.fakeDeathsMin, match.fakeDeathsMax),
            Weapon = weapon,
        };
    }
}
