/// <summary>The tables that game and server both read.</summary>
public static class DataFiles
{
    public const string Cards = "AllTheCards2.JSON";
    public const string Buffs = "BuffDefinitions.JSON";
    public const string Purchases = "Purchase.JSON";
    public const string Gacha = "Gacha.JSON";
    public const string StarBar = "StarBar.JSON";
    public const string Leagues = "Leagues.JSON";
    public const string Leaderboards = "LeaderBoards.JSON";
    public const string SeasonRewards = "LBRewards.JSON";
    public const string Duels = "PVPMatchDefs1v1.JSON";
    public const string Arenas = "ArenaMatchDefs.JSON";
    public const string ArenaSchedule = "ArenaMatchSchedule.JSON";
    public const string CardEvents = "CardEventDefinitions.JSON";
    public const string CardEventSchedule = "CardEventSchedule.JSON";
}
