public sealed partial class PVPMatch
{
    /// <summary>The match is decided: shows the last shot, and then ends the mission.</summary>
    public sealed class MatchMode_MissionMatchEnd : MatchLogicMode
    {
        DateTime modeStartTime;

        public override void Begin(int prevMode) => modeStartTime = WallClock.UtcNow;

        public override void Update()
        {
            if (pvpMatch.matchReplicaCompletionShot)
                Hud.HideSnipedHUD();
            else if (WallClock.UtcNow - modeStartTime > 2 * PushPeriod)
                pvpMatch.EndMission();
        }
    }
}
