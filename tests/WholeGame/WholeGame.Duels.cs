namespace Vaskel.Tests;

// Into a duel against the server's practice bot, past the lobby's screen.
sealed partial class WholeGame
{
    const int FramesBetweenPushes = 6;

    // Without a rating for gear, one perk is all that a player can wear.
    static readonly string[] gearForThreePerks = ["gearVest02_3_1", "gearSuit02_3_1", "gearPads02_3_1"];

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
    /// <param name="perks">That he has put on.</param>
    public Duellist MeetRival(string friendlyID = "lake", params string[] perks)
    {
        var match = PVPManager.Instance.GetPVPMatchDefinition(friendlyID)!;
        rival = new Duellist(new RawClient(() => ServerDataManager.ServerUrl));
        var client = rival.Client;
        Do(client.CreateProfile());
        if (perks.Length > 0)
        {
            Do(client.Ask("DebugAddReward", [.. gearForThreePerks, .. perks]));
            string[] loadout = ["miscEquipPVPPerks", .. perks];
            Do(client.Ask("AssignIIDs", u: Array.ConvertAll(loadout, card => $"{client.Card(card).IID}")));
        }
        // The server takes away what his perks can't give.
        var claims = new PVPClientData { b = new PVPSessionBuffs(99, 99, 99, 99, 99) };
        Do(rival.Find(match.MatchMap, match.MatchModes, data: claims.ToJson()));
        return rival;
    }

    /// <summary>Gives the player perks, and has him put them on for duels.</summary>
    public void WearInDuels(params string[] perks)
    {
        GrantTogether([.. gearForThreePerks, .. perks]);
        var profile = ProfileManager.Instance;
        MetaID[] cards = Array.ConvertAll(perks, perk => profile.FindCard(perk)!.IID!);
        Await(profile.RequestAttachIIDs(profile.FindCard("miscEquipPVPPerks")!.IID!, cards));
    }

    /// <summary>Gives the player a weapon, and has him take it to duels.</summary>
    public void ArmForDuels(string weapon)
    {
        Grant(weapon);
        var profile = ProfileManager.Instance;
        var loadout = WeaponManager.Instance.GetEquipWeaponCard(MissionManager.pvpMissionType)!;
        Await(profile.RequestAttachIIDs(loadout.IID!, [profile.FindCard(weapon)!.IID!]));
        WeaponManager.GetCraftingEditor().RestoreEquippedCards(MissionManager.pvpMissionType);
    }

    /// <summary>His game ends, and nobody hears of him any more.</summary>
    public void LoseRival() => rival = null;

    /// <summary>The player logs in on another machine, so the server sends this one through its boot again.</summary>
    /// <param name="meanwhile">Happens before the player agrees to that.</param>
    public void BeginAnew(Action? meanwhile = null)
    {
        Tolerate("MultipleActiveLogIns");
        var boots = GameFlow.ShellCycleCount();
        ServerDataManager.LoadUID(out var id, out var secret);
        Do(new RawClient(static () => ServerDataManager.ServerUrl) { ProfileId = id, Secret = secret }.LogIn());
        meanwhile?.Invoke();
        Answer("Restart");
        WaitUntil(() => GameFlow.ShellCycleCount() > boots);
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
        var id = $"{profile.GetAnalID()}";
        PerkManager.Instance.InitialiseMissionPerks(MissionManager.pvpMissionType);
        var alone = duels.TutorialBotMatch();
        Await(
            duels.CreateJoinLobby(
                match,
                "Nadia",
                id,
                "",
                clothes,
                "weaponRifleR1",
                BuffManager.Instance.GetPVPSessionBuffs(),
                create: alone,
                cost: 1
            )
        );
    }

    public void EnterDuel()
    {
        WaitUntil(() => Duel.EmptySlots == 0 || PVPManager.Instance.TutorialBotMatch(), 300, "somebody has joined");
        if (Duel.LobbyOwner)
            Await(PVPManager.Instance.FinalizeLobby());
        else
            WaitUntil(() => Duel.LobbyMatchStarted);
        WaitUntil(() => Duel.pvpSearch.StartTime is { } start && !start.IsInTheFuture());
        var sessions = GameSessionController.Instance;
        var place = GameSession.ToPlay(Duel.PVPMatchDefinition);
        if (place.ContentUpdateRequired())
        {
            var updated = false;
            GameAssetManager.Instance.UpdateSessionContent(place, null, _ => updated = true);
            WaitUntil(() => updated);
        }
        sessions.SetNextSession(place.Again());
        MenuController.TransitionToMode(MenuController.MenuModes.inGame);
        WaitUntil(() => Duel.MatchPlayModeActive, 120);
        rival?.Yaw = DuelOpponent!.Transform.EulerAngles.Y; // looks across, and not past his own shoulder
    }

    /// <summary>Hits in every round, without aiming, and waits for the results.</summary>
    public void WinDuel()
    {
        while (CurrentScreen == MenuController.MenuModes.inGame)
        {
            Wait(Frame);
            HitInDuel();
        }
        WaitFor(MenuController.MenuModes.pvp1v1Lobby);
    }

    /// <returns>Whether the round could be won at this moment.</returns>
    public static bool HitInDuel()
    {
        if (
            PVPManager.Instance.SessionMatch()
            is not { CanReplicateShots: true, MyProfile: { } own, OpponentProfile1v1: { } opponent }
        )
            return false;
        ReplicaManager.Instance.ReplicateShot(
            own.ReplicaKey(),
            opponent.ReplicaKey(),
            MetaPvPShotType.Kill,
            hitBoneID: 0,
            hitRegion: 0
        );
        return true;
    }
}
