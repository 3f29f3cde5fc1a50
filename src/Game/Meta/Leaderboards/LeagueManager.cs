/// <summary>The leagues that players climb by their trophies, and where the player stands.</summary>
public sealed partial class LeagueManager : MonoSingletonAuto<LeagueManager>
{
    public const string LeagueCard = "miscLeagueLevel";

    readonly List<LeagueItem> leagues = [];

    public int EnumerateData() => 1;

    public void LoadData() => DataTable.Request<SSLeagueInfo>(DataFiles.Leagues, Load);

    /// <summary>Holds the player's league as its value, his trophies as first number, and rewards to collect.</summary>
    public static MetaCard? GetLeagueCard() => ProfileManager.Instance.FindCard(LeagueCard);

    public static bool GetHasLeagueRewardsToCollect() => GetLeagueCard()?.Rewards is { Length: > 0 };

    public static long GetPlayerLeagueTrophyCount() => GetLeagueCard()?.GenericI ?? 0;

    /// <summary>Higher counts drop to this when a season ends.</summary>
    public static long GetTrophyResetValue() => MetaConstsManager.metaConsts.leagueTrophyResetValue;

    public LeagueItem? GetPlayerLeague() => GetLeagueCard() is { } card ? GetAt(card.Value) : null;

    public LeagueItem? GetAt(long index) => index >= 0 && index < GetCount() ? leagues[(int)index] : null;

    public int GetCount() => leagues.Count;

    public LeagueItem? GetFirstRewardedLeague() => leagues.Find(static league => league.GetIsVisible());

    public LeagueItem? GetFromTrophyCount(long leagueTrophyCount) => Find(leagues, leagueTrophyCount);

    /// <summary>The first league that includes this count; null if there is none.</summary>
    public static LeagueItem? Find(List<LeagueItem> leagues, long leagueTrophyCount) =>
        leagues.Find(league =>
            league.min <= leagueTrophyCount && (league.max == -1 || league.max >= leagueTrophyCount)
        );

    public void Load(List<SSLeagueInfo> rows)
    {
        leagues.Clear();
        leagues.AddRange(rows.Select(static (row, index) => new LeagueItem(index, row)));
    }

    /// <summary>A row of the file.</summary>
    public sealed class SSLeagueInfo
    {
        public int demotion; // the fewest trophies
        public int promotion; // the most; -1 for no limit
        public string[]? Rewards; // a league without any is hidden from the players
        public string? colour; // in hexadecimal
        public int chestIndex;
        public string? uacEvent; // reported while the player is in it
    }
}
