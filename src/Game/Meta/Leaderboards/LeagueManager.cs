// UNFINISHED: no leagues are loaded yet, and so no trophies in one.
/// <summary>The league that the player is in.</summary>
public sealed class LeagueManager : MonoSingletonAuto<LeagueManager>
{
    public int EnumerateData() => 0;

    public void LoadData() { }

    public long GetPlayerLeagueTrophyCount() => 0;

    public League? GetPlayerLeague() => null;

    /// <param name="uacEvent">Reported when a player first gets there.</param>
    public sealed record League(string uacEvent);
}
