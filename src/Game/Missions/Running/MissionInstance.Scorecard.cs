using Ulvar;

// The ranking in an arena. The opponents played earlier: their rows just grow towards their final scores.
public partial class MissionInstance
{
    public const int maxScorecardEntries = 4;

    readonly List<MissionScorecardEntry> missionScorecard = [];

    static string PlayerID => ProfileManager.Instance.GetUID();

    static IEnumerable<MetaArenaScores> Opponents =>
        (ProfileManager.Instance.ArenaScores ?? []).Take(maxScorecardEntries - 1);

    /// <summary>Sorted, best first.</summary>
    public List<MissionScorecardEntry> GetMissionScorecard() => missionScorecard;

    public int GetMissionScorecardIndexByUID(string uid) => missionScorecard.FindIndex(row => row.uid == uid);

    public MissionScorecardEntry? GetMissionScorecardEntryByUID(string uid) =>
        missionScorecard.Find(row => row.uid == uid);

    /// <summary>-1 before the mission has started.</summary>
    public int GetPlayerScorecardIndex() => GetMissionScorecardIndexByUID(PlayerID);

    /// <summary>The opponent just ahead of the player; if he leads, the one in second place.</summary>
    public MissionScorecardEntry? GetNextOpponent() =>
        GetPlayerScorecardIndex() is >= 0 and var place
            ? missionScorecard.ElementAtOrDefault(place == 0 ? 1 : place - 1)
            : null;

    public List<string> GetOpponentNames() =>
        [.. Opponents.Select(static result => ValidateScorecardName(result.Name))];

    public static string ValidateScorecardName(string? name) => string.IsNullOrEmpty(name) ? "????????" : name;

    /// <summary>Fetches the opponents; null outside an arena.</summary>
    public RequestHandle? RequestMissionStartScores() =>
        IsArena ? ProfileManager.Instance.RequestArenaGetScores(missionHash, stageHash) : null;

    public void CreateMissionScorecard()
    {
        missionScorecard.Clear();
        var spread = Consts.arenaModeOpponentRandScoreTimeAdjust;
        foreach (var (i, result) in Opponents.Index())
        {
            missionScorecard.Add(
                new MissionScorecardEntry($"{i}", ValidateScorecardName(result.Name), result, charID: i + 1)
                {
                    scoringProfile = ArenaManager.Instance.GetScoringProfile(this, result.Score),
                    scoreTimeAdjust = spread == 0 ? 0 : Rand.RandomFloat(-spread / 2, spread / 2),
                }
            );
        }
        var gear = PerkManager.Instance.GetMissionPerkCard(MissionType, "gear");
        var own = new MetaArenaScores
        {
            HeadPack = ProfileIconManager.BuildCodex(gear),
            League = (int)(LeagueManager.GetLeagueCard()?.Value ?? 0),
        };
        missionScorecard.Add(new(PlayerID, ValidateScorecardName(ProfileManager.Instance.GetName()), own, charID: 0));
        UpdateMissionScorecard();
    }

    public void UpdateMissionScorecard() => UpdateMissionScorecard(GameHUDManager.Instance.GetShowMissionTimer());

    /// <param name="secondsLeft">If 0 or less, the opponents get their final results.</param>
    public void UpdateMissionScorecard(float secondsLeft)
    {
        // The opponents finish a little early, so that the player sees what he has to beat.
        var lastSeconds = Consts.arenaModeOpponentFinaliseScoresPeriod;
        var span = GetChallengeTimer() - lastSeconds;
        var toGo = MathF.Max(secondsLeft - lastSeconds, 0);
        foreach (var row in missionScorecard)
        {
            if (row.uid == PlayerID)
            {
                (row.score, row.kills, row.deaths) = (missionScore, numKills, numDeaths);
                continue;
            }
            var share = span > 0 && secondsLeft > 0 ? 1 - Math.Clamp((toGo + row.scoreTimeAdjust) / span, 0, 1) : 1;
            row.Replay(share, Math.Max(Consts.arenaModeOpponentScoreMinIncrement, 1));
        }
        missionScorecard.Sort();
        for (var i = 0; i < missionScorecard.Count; i++)
            missionScorecard[i].rank = i;
    }
}
