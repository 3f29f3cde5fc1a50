// What developers see of a match.
public sealed partial class PVPMatch
{
    /// <summary>Writes the standing and a note into the log, if the server wants duels to be logged.</summary>
    public void PVPLog(string text)
    {
        if (!PVPManager.LoggingEnabled)
            return;
        var (me, opponent) = (MyProfile, OpponentProfile1v1);
        var owner = matchOwner ? "[O] " : "";
        Log.Info(
            $"[PVP][M] : {ServerNow} : {MatchKey} : R:{MatchRound} : {me?.ClientName()} {owner} {Standing(me)} -> "
                + $"{opponent?.ClientName() ?? " ? "} {Standing(opponent)} ... {text}"
        );

        static string Standing(MetaPvPProfile? player) => player == null ? "" : $"K:{player.Kills} D:{player.Deaths}";
    }
}
