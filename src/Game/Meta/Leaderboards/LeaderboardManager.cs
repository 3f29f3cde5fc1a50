// UNFINISHED: its boards, events and rewards are not loaded.
/// <summary>Knows the leaderboards and what they pay.</summary>
public sealed class LeaderboardManager : MonoSingletonAuto<LeaderboardManager>
{
    public int EnumerateData() => 0;

    public void LoadData() { }
}
