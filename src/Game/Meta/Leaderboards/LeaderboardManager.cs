// UNFINISHED: its boards, events and rewards are not loaded.
/// <summary>Knows the leaderboards and what they pay.</summary>
public sealed class LeaderboardManager : MonoSingletonAuto<LeaderboardManager>
{
    public int EnumerateData() => 0;

    public void LoadData() { }

    public MetaLBSlot? GetArenaTopEntry(ArenaMatchDefinition match) => null;

    /// <summary>Who leads a board, what is counted on it, and whether it ranks cartels.</summary>
    public (MetaLBSlot Leader, string Commodity, bool IsCartel)? GetTopEntry(string code) => null;
}
