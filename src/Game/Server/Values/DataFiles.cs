/// <summary>The tables that game and server both read.</summary>
public static class DataFiles
{
    /// <summary>
    /// Constants are copied into the assemblies that use them, so after a renaming those have to be
    /// rebuilt as well. This table isn't listed in MayBeAbsent, so the rule that a missing one is
    /// served empty doesn't cover it.
    /// </summary>
    public const string Cards = "AllTheCards2.JSON";
    public const string Buffs = "BuffDefinitions.JSON";
    public const string Purchases = "Purchase.JSON";
    public const string Gacha = "Gacha.JSON";
    public const string StarBar = "StarBar.JSON";
    public const string Leagues = "Leagues.JSON";
    public const string Leaderboards = "LeaderBoards.JSON";
    /// <summary>
    /// The file name shares its prefix with that of LeaderboardEvents, not with that of
    /// Leaderboards.
    /// </summary>
    public const string SeasonRewards = "LBRewards.JSON";
    public const string Duels = "PVPMatchDefs1v1.JSON";
    public const string Arenas = "ArenaMatchDefs.JSON";
    public const string ArenaSchedule = "ArenaMatchSchedule.JSON";
    public const string CardEvents = "CardEventDefinitions.JSON";
    public const string CardEventSchedule = "CardEventSchedule.JSON";
    /// <summary>
    /// Separate from Duels, as the arenas and card events also have one table of definitions and
    /// another for the schedule.
    /// </summary>
    public const string DuelSchedule = "PVPMatchSchedule1v1.JSON";
    public const string ArenaOpponents = "ArenaMatchFakeOpponents.JSON";
    public const string LeaderboardEvents = "LBEvents.JSON";
    /// <summary>
    /// This and the two tables after it are left out of MayBeAbsent too.
    /// </summary>
    public const string BootTweak = "BootTweak.JSON";
    public const string Offers = "Offers.JSON";
    public const string WelcomePosts = "WelcomePosts.JSON";

    /// <summary>The game requests these, but works without any rows. A missing one is served empty.</summary>
    public static IReadOnlyList<string> MayBeAbsent { get; } =
    [
        Purchases,
        Gacha,
        StarBar,
        Leagues,
        Leaderboards,
        LeaderboardEvents,
        SeasonRewards,
        Duels,
        DuelSchedule,
        Arenas,
        ArenaSchedule,
        ArenaOpponents,
        CardEvents,
        CardEventSchedule,
        Buffs,
        TutorialManager.FileName,
        MetaExperimentsManager.FileName,
        MissionManager.EnemyScoringFile,
        MissionManager.KillingSpreeFile,
        "SystemLanguageMap.JSON",
        "Faction.JSON",
    ];
}
