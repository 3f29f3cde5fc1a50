// What developers see of a match.
public sealed partial class PVPMatch
{
    const int Chest = 5; // the bone that a test's shot hits

    bool debugStartMatch;

    bool TakesPlayers => !MatchClosed && !LobbyMatchStarted;

    /// <summary>A developer doesn't want to wait for somebody to play against.</summary>
    public bool DebugStartMatch() => debugStartMatch;

    /// <summary>What developers can do to a match whose state they see.</summary>
    public void DoTestActions()
    {
        if (Input.KeyPressed(Key.F6) && TakesPlayers)
            debugStartMatch = true;
        else if (Input.KeyPressed(Key.F6))
            TagOpponents();
        if (Input.KeyPressed(Key.F7))
            FireFor(0);
        if (Input.KeyPressed(Key.F8))
            FireFor(1);
    }

    /// <summary>Writes the standing and a note into the log, if the server wants duels to be logged.</summary>
    public void PVPLog(string text)
    {
        if (!PVPManager.LoggingEnabled)
            return;
        var (me, opponent) = (MyProfile, OpponentProfile1v1);
        var owner = LobbyOwner ? "[O] " : "";
        Log.Info(
            $"[PVP][M] : {ServerNow} : {MatchKey} : R:{MatchRound} : {me?.ClientName()} {owner} {Standing(me)} -> "
                + $"{opponent?.ClientName() ?? " ? "} {Standing(opponent)} ... {text}"
        );

        static string Standing(MetaPvPProfile? player) => player == null ? "" : $"K:{player.Kills} D:{player.Deaths}";
    }

    /// <summary>Writes over the picture who takes part, what the server knows of him, and some notes.</summary>
    public void DrawDebugOverlay(IReadOnlyDictionary<int, string> notes)
    {
        const int Line = 16;
        var place = new Rect(10, 170, 480, (3 + pvpSearch.Profiles.Count + notes.Count) * Line);
        Overlay.Fill(place, new Colour(0, 0, 0, 0.6f));
        Overlay.Write(place, $"Lobby : {MatchKey} {(LobbyOwner ? "[O]" : "")} R:{MatchRound} / {pvpSearch.Round}");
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
        foreach (var (id, note) in notes)
        {
            place.Y += Line;
            Overlay.Write(place, $"{id} : {note}");
        }
        place.Y += Line;
        Overlay.Write(place, $"F6 {(TakesPlayers ? "Bot Join" : "Tag Opponents")}   F7 0 FIRE!   F8 1 FIRE!");
    }

    void TagOpponents()
    {
        foreach (var opponent in pvpSearch.Profiles.Where(profile => profile.Team != MyProfile?.Team))
        {
            if (ReplicaOf(opponent)?.AIBrain() is { } brain)
                EnemyTagManager.Instance.TagEnemy(brain);
        }
    }

    /// <summary>Kills the other one.</summary>
    void FireFor(int index)
    {
        if (pvpSearch.Profiles.Count != PVPMatchDefinition.NumPlayers)
            return;
        var (shooter, target) = (Profile(index).ReplicaKey(), Profile(index ^ 1).ReplicaKey());
        ReplicaManager.Instance.ReplicateShot(shooter, target, MetaPvPShotType.Kill, Chest, hitRegion: 0);
    }
}
