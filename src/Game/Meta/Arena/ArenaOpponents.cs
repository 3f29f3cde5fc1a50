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
        List<ArenaMatchFakeOpponent> order = [];
        foreach (var fake in fakes)
            order.Insert(Rand.RandomInt(order.Count + 1), fake);
        for (var i = 0; order.Count > 0 && scores.Count < MissionInstance.maxScorecardEntries - 1; i++)
            scores.Add(ResultOf(order[i % order.Count], match, weapon, Math.Max(scoreStep, 1)));
    }

    static MetaArenaScores ResultOf(ArenaMatchFakeOpponent fake, ArenaMatchDefinition match, string weapon, int step)
    {
        const int apart = 123456; // so that he does differently at each stage
        var stage = int.TryParse(match.missionStage, out var number) ? number : 0;
        Rand.SetRandomSeed(unchecked((ulong)(fake.seed + stage * apart)));
        return new()
        {
            Name = new(fake.name),
            HeadPack = fake.headpack,
            Score = Rand.RandomInt(match.fakeScoreMin, match.fakeScoreMax) / step * step,
            Kills = Rand.RandomInt(match.fakeKillsMin, match.fakeKillsMax),
            Deaths = Rand.RandomInt(match.fakeDeathsMin, match.fakeDeathsMax),
            Weapon = weapon,
        };
    }
}
