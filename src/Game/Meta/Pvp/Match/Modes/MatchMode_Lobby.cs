public sealed partial class PVPMatch
{
    /// <summary>Waits until both seats are filled, and then loads the level.</summary>
    public sealed class MatchMode_Lobby : MatchLogicMode
    {
        public override void Begin(int prevMode) => pvpMatch.traffic = Traffic.Watch;

        public override void End(int nextMode)
        {
            PVPManager.WriteSessionFile(pvpMatch);
            pvpMatch.traffic = Traffic.Push;
        }
    }
}
