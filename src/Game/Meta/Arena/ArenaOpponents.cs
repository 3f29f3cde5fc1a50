using Ulvar;

/// <summary>Makes up results for an arena that too few others have played.</summary>
public static class ArenaOpponents
{
    /// <param name="scores">Other players' scores; filled up to what a scorecard needs.</param>
    /// <param name="fakes">Each gets the same result in the same arena every time.</param>
    /// <param name="weapon">The weapon that they all have.</param>
    /// <param name="scoreStep">Their scores are multiples of this.</param>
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
        const int apart = 123456; // so that his results differ from stage to stage
        var stage = int.TryParse(match.missionStage, out var number) ? number : 0;
        var fate = new Rand.RandClass(unchecked((ulong)(fake.seed + stage * apart)));
        return new()
        {
            Name = new(TextManager.Msg(fake.name)),
            HeadPack = fake.headpack,
            Score = fate.RandomInt(match.fakeScoreMin, match.fakeScoreMax) / step * step,
            Kills = fate.RandomInt(match.fakeKillsMin, match.fakeKillsMax),
            Deaths = fate.RandomInt(match.fakeDeathsMin, match.fakeDeathsMax),
            Weapon = weapon,
        };
    }
}
