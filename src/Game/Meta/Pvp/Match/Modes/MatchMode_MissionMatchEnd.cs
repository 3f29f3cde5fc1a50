public sealed partial class PVPMatch
{
    /// <summary>The match is decided: the last shot is seen, and then the mission ends.</summary>
    public sealed class MatchMode_MissionMatchEnd : MatchLogicMode
    {
        DateTime modeStartTime;

        public override void Begin(int prevMode) => modeStartTime = WallClock.UtcNow;

        public override void Update()
        {
            if (pvpMatch.matchMissionEnded)
                return;
            if (pvpMatch.matchReplicaCompletionShot)
                Hud.HideSnipedHUD();
            else if (WallClock.UtcNow - modeStartTime > 2 * PushPeriod)
                pvpMatch.EndMission();
        }
    }
}
