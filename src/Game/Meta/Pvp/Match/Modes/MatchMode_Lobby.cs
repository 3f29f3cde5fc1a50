public sealed partial class PVPMatch
{
    /// <summary>Both seats are being filled, and then the level loads.</summary>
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
