// UNFINISHED: no leagues are loaded yet, and so no trophies in one.
/// <summary>The league that the player is in.</summary>
public sealed class LeagueManager : MonoSingletonAuto<LeagueManager>
{
    public int EnumerateData() => 0;

    public void LoadData() { }

    /// <summary>The plain shield, for a league that is unknown or has no rewards.</summary>
    public string GetLeagueIcon(int index) => "League_Shield_0";

    public long GetPlayerLeagueTrophyCount() => 0;

    public LeagueItem? GetPlayerLeague() => null;

    public LeagueItem? GetAt(int index) => null;

    public LeagueItem? GetFromTrophyCount(long leagueTrophyCount) => null;

    /// <param name="uacEvent">Reported when a player first gets there.</param>
    public sealed record LeagueItem(int index, string uacEvent, bool hasRewards)
    {
        public bool GetIsVisible() => hasRewards;

        public string GetIconAtlasSprite() => $"League_Shield_{index}";
    }
}
