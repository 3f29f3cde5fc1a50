// Decides who appears at the players' spawn points, and how they look.
public sealed partial class ScenarioData
{
    // Entries in the enemy roster, which is also used to create players.
    const string PlayerArms = "playerArmsFull";
    const string PlayerWhole = "playerFull";
    const string PlayerInMenus = "playerUI";
    const string PlayerInEditor = "playerEditor";
    const string DuellistArms = "playerArmsFullPVPLocal";
    const string DuellistWhole = "playerFullPVP";
    const string Bot = "playerBot";
    const string PlainRifle = "weaponRifleR1";

    public SMk_Player? GetPlayerSpawner(int pointID) => playerMarkups.Find(player => player.markupPointID == pointID);

    public List<SMk_Player> PlayerSpawnersForTeam(int team) => playerMarkups.FindAll(player => player.teamID == team);

    /// <summary>How many spawn points each team has; -1 if there are none.</summary>
    public int CountTeamSpawners()
    {
        var counts = playerMarkups.CountBy(static player => player.teamID).Select(static team => team.Value).ToList();
        if (counts.Distinct().Count() > 1)
            Log.Error("Mismatch in team spawner counts!");
        return counts.LastOrDefault(-1);
    }

    /// <summary>Puts the player at spawn point 0, in his gear for that type of mission.</summary>
    public void ConditionForPVE(string missionType)
    {
        InvalidateAllPlayerSpawners();
        if (GetPlayerSpawner(0) is { } place)
        {
            place.Bind([PlayerArms], null, -1, "", null);
            place.Enable(true);
        }
        var enemies = EnemyManager.Instance;
        var seenByOthers = GearParts(missionType, firstPerson: false);
        enemies.SetEnemySkinParts(PlayerInEditor, "SE:", seenByOthers);
        enemies.SetEnemySkinParts(PlayerInMenus, seenByOthers);
        enemies.SetEnemySkinParts(PlayerWhole, seenByOthers);
        enemies.SetEnemySkinParts(PlayerArms, GearParts(missionType, firstPerson: true));
    }

    /// <summary>Assigns each team's spawn points to its member. The match activates them when needed.</summary>
    /// <returns>The numbers of each participant's spawn points.</returns>
    public Dictionary<ReplicaKey, List<int>> ConditionForPVP(PVPMatch lobby)
    {
        InvalidateAllPlayerSpawners();
        for (var i = 0; i < playerMarkups.Count; i++)
            playerMarkups[i].markupPointID = i;

        var placesOf = new Dictionary<ReplicaKey, List<int>>();
        var search = lobby.pvpSearch;
        for (var slot = 0; slot < search.NTeams * search.NMembers; slot++)
        {
            var (team, member) = Math.DivRem(slot, search.NMembers);
            if (lobby.Profile(team, member) is not { } profile)
                continue;
            var places = PlayerSpawnersForTeam(team);
            placesOf[profile.ReplicaKey()] = places.ConvertAll(static place => place.markupPointID);
            var isLocal = profile.PID == ProfileManager.Instance.GetAnalID();
            var enemyIDs = isLocal ? DressLocalDuellist() : DressOpponent(profile, slot, lobby.LobbyOwner);
            var behaviour = isLocal ? "" : $"+brain:weaponID={WeaponOf(profile)}";
            foreach (var place in places)
                place.Bind(enemyIDs, profile.PID, profile.ReplicaKey().botID, profile.ClientName() ?? "", behaviour);
        }
        return placesOf;
    }

    void InvalidateAllPlayerSpawners() => playerMarkups.ForEach(static player => player.Enable(false));

    static List<string> DressLocalDuellist()
    {
        EnemyManager.Instance.SetEnemySkinParts(DuellistWhole, GearParts(MissionManager.pvpMissionType, false));
        EnemyManager.Instance.SetEnemySkinParts(DuellistArms, GearParts(MissionManager.pvpMissionType, true));
        return [DuellistWhole, DuellistArms];
    }

    /// <summary>A bot is controlled on the match owner's machine; elsewhere it is a replica, like any player.</summary>
    static List<string> DressOpponent(MetaPvPProfile profile, int slot, bool ownsMatch)
    {
        var number = ownsMatch ? slot : 2 * slot + (profile.IsBot() ? 0 : 1);
        var replica = $"playerReplica{number}";
        EnemyManager.Instance.SetEnemySkinParts(replica, ClothesOf(profile));
        return ownsMatch && profile.IsBot() ? [replica, replica, Bot] : [replica, replica];
    }

    // Data from another player's machine ends up in behaviour strings and asset names, so only known values are
    // accepted.

    static string WeaponOf(MetaPvPProfile profile) =>
        profile.ClientWeaponID() is { } weapon
        && CardDefinitionManager.Instance.CardDefinition<WeaponCardDefinition>(weapon) != null
            ? weapon
            : PlainRifle;

    /// <summary>Adds plain clothes where the player names none.</summary>
    static List<string> ClothesOf(MetaPvPProfile profile)
    {
        var plain = PerkManager.Instance.GetGearSkinPartsList([], MissionManager.pvpMissionType, false);
        var own = (profile.ClientAssets() ?? []).FindAll(part => RigOf(part) == RigOf(plain[0]));
        return [.. own.Concat(plain).DistinctBy(static part => part.Split('_')[0])]; // "skPLRMVest_2"

        static string? RigOf(string part) =>
            CharacterManager.Instance.SkinDefinition(part, addCompound: false)?.archetypeID;
    }

    static List<string> GearParts(string missionType, bool firstPerson) =>
        PerkManager.Instance.GetPlayerSkinParts(missionType, firstPerson);
}
