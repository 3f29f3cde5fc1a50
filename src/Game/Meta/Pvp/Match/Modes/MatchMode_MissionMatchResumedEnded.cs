public sealed partial class PVPMatch
{
    /// <summary>The player has come back to a match that was decided without him.</summary>
    public sealed class MatchMode_MissionMatchResumedEnded : MatchLogicMode
    {
        public override void Update()
        {
            if (GameSessionController.Instance.ActiveSession != null && pvpMatch.matchMissionStarted)
                pvpMatch.EndMission();
        }
    }
}
