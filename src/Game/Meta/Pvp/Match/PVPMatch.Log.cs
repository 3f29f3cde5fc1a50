// What developers see of a match.
public sealed partial class PVPMatch
{
    const int Chest = 5; // the bone that a test's shot hits

    bool debugStartMatch;
    bool debugLobbyShow = true;

    bool TakesPlayers => !MatchClosed && !LobbyMatchStarted;

    /// <summary>Whether a developer doesn't want to wait for an opponent.</summary>
    public bool DebugStartMatch() => debugStartMatch;

    /// <summary>Lets developers change a match by key.</summary>
    public void DoTestActions()
    {
        if (Input.KeyPressed(Key.F5))
            debugLobbyShow = !debugLobbyShow;
        if (Input.KeyPressed(Key.F6) && TakesPlayers)
            debugStartMatch = true;
        else if (Input.KeyPressed(Key.F6))
            TagOpponents();
        if (Input.KeyPressed(Key.F7))
            FireFor(0);
        if (Input.KeyPressed(Key.F8))
            FireFor(1);
        if (Input.KeyPressed(Key.F9))
            Tag(0);
        if (Input.KeyPressed(Key.F10))
            Tag(1);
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

    /// <summary>
    /// Lists the players, the server's data on them, and some notes over the picture. When folded, shows only the first
    /// line.
    /// </summary>
    public void DrawDebugOverlay(IReadOnlyDictionary<int, string> notes)
    {
        var title = $"Lobby : {MatchKey} {(LobbyOwner ? "[O]" : "")} R:{MatchRound} / {pvpSearch.Round}   F5";
        if (!debugLobbyShow)
        {
            WriteOver([title]);
            return;
        }
        WriteOver([
            title,
            .. pvpSearch.Profiles.Select(static profile =>
                $"{profile.ReplicaKey()} : {profile.Team} R : {profile.Rot[0]:f1} , {profile.Rot[1]:f1} "
                + $"K : {profile.Kills} D : {profile.Deaths} {profile.ClientName()} {profile.Updated}"
            ),
            $"RST : {pvpSearch.StartTime}",
            .. notes.Select(static note => $"{note.Key} : {note.Value}"),
            $"F6 {(TakesPlayers ? "Bot Join" : "Tag Opponents")}   F7 0 FIRE!   F8 1 FIRE!   F9 0 Tag!   F10 1 Tag!",
        ]);
    }

    /// <summary>Writes lines in the upper left of the picture, for developers.</summary>
    internal static void WriteOver(IReadOnlyCollection<string> lines)
    {
        const int Line = 16;
        var place = new Rect(10, 170, 480, lines.Count * Line);
        Overlay.Fill(place, new Colour(0, 0, 0, 0.6f));
        foreach (var line in lines)
        {
            Overlay.Write(place, line);
            place.Y += Line;
        }
    }

    void TagOpponents()
    {
        for (var i = 0; i < pvpSearch.Profiles.Count; i++)
        {
            if (Profile(i).Team != MyProfile?.Team)
                Tag(i);
        }
    }

    void Tag(int index)
    {
        if (index < pvpSearch.Profiles.Count && ReplicaOf(Profile(index))?.AIBrain() is { } brain)
            EnemyTagManager.Instance.TagEnemy(brain);
    }

    /// <summary>Makes one player kill the other.</summary>
    void FireFor(int index)
    {
        if (pvpSearch.Profiles.Count != PVPMatchDefinition.NumPlayers)
            return;
        var (shooter, target) = (Profile(index).ReplicaKey(), Profile(index ^ 1).ReplicaKey());
        ReplicaManager.Instance.ReplicateShot(shooter, target, MetaPvPShotType.Kill, Chest, hitRegion: 0);
    }
}
