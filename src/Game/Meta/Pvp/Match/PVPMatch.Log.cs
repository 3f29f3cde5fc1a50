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

    /// <summary>Writes over the picture who takes part, and what the server knows of him.</summary>
    public void DrawDebugOverlay()
    {
        const int Line = 16;
        var place = new Rect(10, 170, 480, (2 + pvpSearch.Profiles.Count) * Line);
        Overlay.Fill(place, new Colour(0, 0, 0, 0.6f));
        Overlay.Write(place, $"Lobby : {MatchKey} {(matchOwner ? "[O]" : "")} R:{MatchRound} / {pvpSearch.Round}");
        foreach (var profile in pvpSearch.Profiles)
        {
            place.Y += Line;
            Overlay.Write(
                place,
                $"{profile.ReplicaKey()} : {profile.Team} R : {profile.Rot[0]:f1} , {profile.Rot[1]:f1} "
                    + $"K : {profile.Kills} D : {profile.Deaths} {profile.ClientName()} {profile.Updated}"
            );
        }
        place.Y += Line;
        Overlay.Write(place, $"RST : {pvpSearch.StartTime}");
    }
}
