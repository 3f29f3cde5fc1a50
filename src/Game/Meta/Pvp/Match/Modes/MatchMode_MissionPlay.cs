public sealed partial class PVPMatch
{
    /// <summary>The players hunt each other, until one is hit or the time is up.</summary>
    public sealed class MatchMode_MissionPlay : MatchLogicMode
    {
        public override void Begin(int prevMode) => pvpMatch.canReplicateShots = true;

        public override void Update()
        {
            pvpMatch.UpdateMatchTimes();
            pvpMatch.AnalyticsUpdateOnScreenTicks();
        }

        public override void End(int nextMode) => pvpMatch.canReplicateShots = false;
    }
}
