namespace Vaskel.Tests;

// Into a duel against the server's practice bot, past the lobby's screen.
sealed partial class WholeGame
{
    const int FramesBetweenPushes = 6;

    Duellist? rival;

    public static PVPMatch Duel => PVPManager.Instance.SessionMatch()!;

    /// <summary>The figure of the opponent that the player sees.</summary>
    public static AIBrain? DuelOpponent =>
        Duel.OpponentProfile1v1 is { } profile
            ? ReplicaManager.Instance.ReplicaInterface(profile.ReplicaKey())?.AIBrain()
            : null;

    /// <summary>
    /// A second player on the game's server, who looks for an opponent. He has no game: he does by himself what any game does,
    /// and shoots when the test says so.
    /// </summary>
    public Duellist MeetRival(string friendlyID = "lake")
    {
        var match = PVPManager.Instance.GetPVPMatchDefinition(friendlyID)!;
        rival = new Duellist(new RawClient(() => ServerDataManager.ServerUrl));
        Do(rival.Client.CreateProfile());
        Do(rival.Find(match.MatchMap, match.MatchModes));
        return rival;
    }

    /// <summary>His game ends, and nobody hears of him any more.</summary>
    public void LoseRival() => rival = null;

    static void Do(Task<RawClient.Answer> request)
    {
        if (request.GetAwaiter().GetResult().Error is { } error)
            throw new InvalidOperationException($"The rival gets this answer: {error}");
    }

    /// <summary>From the main menu into the level, up to the first round's play.</summary>
    /// <param name="friendlyID">Of the match.</param>
    public void StartDuel(string friendlyID)
    {
        SearchForDuel(friendlyID);
        EnterDuel();
    }

    /// <summary>Joins whoever waits for an opponent, or waits for one.</summary>
    public void SearchForDuel(string friendlyID)
    {
        var duels = PVPManager.Instance;
        duels.SelectMatch1v1(friendlyID);
        var match = duels.SelectedMatch1v1()!;
        var profile = ProfileManager.Instance;
        var clothes = PerkManager.Instance.GetGearSkinPartsList(
            profile.GetCards(),
            MissionManager.pvpMissionType,
            false
        );
        Await(MissionManager.Instance.LoadRegionData(match.missionRegion));
        var buffs = BuffManager.Instance.GetPVPSessionBuffs();
        var id = $"{profile.GetAnalID()}";
        Await(duels.CreateJoinLobby(match, "Nadia", id, "", clothes, "weaponRifleR1", buffs, create: false, cost: 1));
    }

    public void EnterDuel()
    {
        WaitUntil(() => Duel.EmptySlots == 0, 300, "somebody has joined");
        if (Duel.LobbyOwner)
            Await(PVPManager.Instance.FinalizeLobby());
        else
            WaitUntil(() => Duel.LobbyMatchStarted);
        WaitUntil(() => Duel.pvpSearch.StartTime is { } start && !start.IsInTheFuture());
        var sessions = GameSessionController.Instance;
        var place = new GameSession(Duel.PVPMatchDefinition, sessions);
        if (place.ContentUpdateRequired())
        {
            var updated = false;
            GameAssetManager.Instance.UpdateSessionContent(place, null, _ => updated = true);
            WaitUntil(() => updated);
        }
        sessions.SetNextSession(new GameSession(place, useMissionInstance: true, startScenario: true, sessions));
        MenuController.TransitionToMode(MenuController.MenuModes.inGame);
        WaitUntil(() => Duel.MatchPlayModeActive, 120);
    }
}
