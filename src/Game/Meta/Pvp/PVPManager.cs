/// <summary>
/// Runs matches between two players: knows which duel is on offer, and holds the current match from the search for an
/// opponent until its result has been seen.
/// </summary>
public sealed partial class PVPManager : MonoSingletonAuto<PVPManager>, IGameFlow, IGameSession
{
    /// <summary>The lowest stake of a duel, in energy.</summary>
    public const int costStaminaMin = 1;

    const string msContextPVP1v1 = "PVP1v1";

    readonly SortedDictionary<int, string> debugStrings = [];
    string selectedMatch1v1 = "";
    PVPMatch? sessionMatch;
    GameSession? gamePlayGameSession;

    public static bool LoggingEnabled => MetaConstsManager.metaConsts.pvpLoggingEnabled;

    /// <summary>Whether developers can watch a duel's data and change its course. No server can grant that.</summary>
    public static bool IsForDevelopers => BootSettings.Instance is { pvpLobbyDebug: true };

    /// <summary>What other parts of the game tell developers about a duel, by number.</summary>
    public IReadOnlyDictionary<int, string> DebugStrings => debugStrings;

    /// <summary>The number of files that duels come in.</summary>
    public int EnumerateData() => 2;

    public void LoadData()
    {
        var schedules = MatchScheduleManager.Instance;
        DataTable.Request<PVPMatchDefinition>(
            DataFiles.Duels,
            rows => schedules.AddMatchDefinitions(msContextPVP1v1, rows)
        );
        DataTable.Request<MatchScheduleItem>(
            DataFiles.DuelSchedule,
            rows => schedules.AddMatchScheduleItems(msContextPVP1v1, rows)
        );
    }

    public IEnumerable<PVPMatchDefinition> AllMatches1v1() =>
        MatchScheduleManager.Instance.AllMatches(msContextPVP1v1)?.OfType<PVPMatchDefinition>() ?? [];

    public PVPMatchDefinition? GetPVPMatchDefinition(string friendlyID) =>
        MatchScheduleManager.Instance.GetMatchDefinition(msContextPVP1v1, friendlyID) as PVPMatchDefinition;

    /// <summary>
    /// The duel on offer, or null while the server has duels switched off. A tutorial that is still to come has its own, if
    /// that duel exists.
    /// </summary>
    public PVPMatchDefinition? ScheduledMatch1v1()
    {
        if (!MetaConstsManager.metaConsts.pvpEnabled)
            return null;
        if (
            TutorialManager.Instance.GetPendingTutorialKey("pvpMatch") is not { Length: > 0 } match
            || GetPVPMatchDefinition(match) is not { } lesson
        )
            return MatchScheduleManager.Instance.ScheduledMatch(msContextPVP1v1) as PVPMatchDefinition;
        MenuMode_PvP_1v1_Lobby.inTutorialPVP = true;
        return lesson;
    }

    /// <summary>For developers: keeps the match open for an hour and a half, whatever the schedule says.</summary>
    public void SetScheduledMatchOverride1v1(string friendlyID) =>
        MatchScheduleManager
            .Instance.SetScheduledMatchOverride(msContextPVP1v1, friendlyID)
            ?.PutOnOffer(fromNow: false);

    public void SelectMatch1v1(string friendlyID) => selectedMatch1v1 = friendlyID;

    /// <summary>The match that the player has chosen to play.</summary>
    public PVPMatchDefinition? SelectedMatch1v1() => GetPVPMatchDefinition(selectedMatch1v1);

    /// <summary>The match that is being searched for or played, or whose result is shown.</summary>
    public PVPMatch? SessionMatch() => sessionMatch;

    public void EndPVPSession() => sessionMatch = null;

    /// <summary>Tells developers something, replacing the previous text with the same number.</summary>
    public void AddDebugString(int id, string text) => debugStrings[id] = text;

    /// <summary>Keeps the session that the lobby has prepared.</summary>
    public void RegisterGamePlaySession(GameSession? session) => gamePlayGameSession = session;

    public GameSession? GamePlayGameSession() => gamePlayGameSession;

    /// <returns>Whether a match has given the scenario its players.</returns>
    public bool OnScenarioDataLoaded(ScenarioInstance scenario)
    {
        sessionMatch?.OnScenarioDataLoaded(scenario);
        return sessionMatch != null;
    }

    /// <summary>Lets a match change what the player's bullet has hit.</summary>
    public RCHit ConditionRaycastHit(RCHit hit) => sessionMatch?.ConditionRaycastHit(hit) ?? hit;

    /// <summary>Whether the player owns a rifle that is good enough for duels.</summary>
    public bool TestEntrySpecs(out MissionWeaponSpec requiredStats)
    {
        var required = requiredStats = new(MetaConstsManager.metaConsts.pvpEntryWeaponSpecs) { Region = -1 };
        return ProfileManager
            .Instance.GetCards("weapon")
            .Select(static card => CardDefinitionManager.Instance.CardDefinition<WeaponCardDefinition>(card.FID))
            .Any(weapon =>
                weapon is { weaponType: MissionManager.rifleMissionType }
                && WeaponManager.Instance.TestWeaponSpec(weapon.friendlyID, required)
            );
    }

    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        sessionMatch = null;
        return null;
    }

    public void OnNetworkErrorRestart() => sessionMatch?.OnNetworkErrorRestart();

    public void OnMissionStart(MissionInstance mi) => sessionMatch?.OnMissionStart();

    public void OnMissionEnd(MissionInstance mi)
    {
        if (sessionMatch == null)
            return;
        sessionMatch.OnMissionEnd();
        DeleteSessionFile();
    }

    public void OnSessionStart(GameSession session) => sessionMatch?.OnSessionStart();

    protected override void OnEnabled() => Overlay.Drawing += DrawDebugOverlay;

    protected override void OnDisabled() => Overlay.Drawing -= DrawDebugOverlay;

    protected override void OnFrame()
    {
        if (sessionMatch is not { } match)
            return;
        match.UpdateMatch();
        if (IsForDevelopers)
            match.DoTestActions();
    }

    void DrawDebugOverlay()
    {
        if (!IsForDevelopers)
            return;
        if (sessionMatch != null)
            sessionMatch.DrawDebugOverlay(debugStrings);
        else
            MenuMode_PvP_1v1_Lobby.DrawChoice();
    }
}
