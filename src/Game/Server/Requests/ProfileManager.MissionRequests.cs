/*
 * Builds the requests that start and end missions, and those for arena scores and leader boards.
 * The two fetches keep their answers in ArenaScores and LeaderBoard, which are shared by all
 * callers, so a second fetch overwrites the first one's result.
 */
using static RequestArguments;
using Done = System.Action<RequestHandle>;

public partial class ProfileManager
{
    /// <param name="energy">The stake in an arena match; the costs of other missions are in their tables.</param>
    public RequestHandle RequestStartMission(
        string missionHash,
        string stageHash,
        string JSONData,
        int energy,
        Done? del = null
    ) =>
        Send(
            RequestNames.StartMission,
            Named(new StartMission(Data: JSONData, Mission: missionHash, Stage: stageHash, energy)),
            del
        );

    /// <summary>
    /// The order matters: the result is turned into JSON here and goes first, and the caller's own
    /// JSON follows as it is.
    /// </summary>
    public RequestHandle RequestEndMission(MetaEndMissionData data, string JSONData, Done? del = null) =>
        Send(RequestNames.EndMission, With([AsJson(data), JSONData]), del);

    public RequestHandle RequestArenaGetScores(string missionHash, string stageHash, Done? del = null)
    {
        // Cleared before sending, so that nobody takes the scores of an earlier stage for the
        // answer while waiting.
        ArenaScores = null;
        return Send(
            RequestNames.ArenaGetScoresQ,
            With([missionHash, stageHash]),
            del,
            reply => ArenaScores = reply.PayloadOrNone<List<MetaArenaScores>>()
        );
    }

    public RequestHandle RequestArenaSetScore(
        string missionHash,
        string stageHash,
        int score,
        int kills,
        int deaths,
        Done? del = null
    ) =>
        Send(
            RequestNames.ArenaSetScoreQ,
            Named(
                new ArenaSetScore(Mission: missionHash, Stage: stageHash, Score: score, Kills: kills, Deaths: deaths)
            ),
            del
        );

    /// <param name="date">The start of the period, in seconds since 1970; 0 for a board without periods.</param>
    public RequestHandle RequestLB(string lbCode, long date, bool ourRank, int topCount, int aroundUs, Done? del = null)
    {
        // Cleared first, so that an earlier board isn't shown for this one. The date goes as text
        // because the number list holds only int, which a long may not fit; 0 is sent as "0".
        LeaderBoard = null;
        return Send(
            RequestNames.LBsQ,
            Named(new LB(Board: lbCode, Start: $"{date}", ourRank, TopCount: topCount, AroundUs: aroundUs)),
            del,
            reply => LeaderBoard = reply.Payload<MetaLB>()
        );
    }
}
