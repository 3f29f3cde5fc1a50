namespace Vaskel;

/// <summary>A service where a player has one account for all games. It answers on the main thread, once.</summary>
public interface IGamesService
{
    /// <summary>Null while nobody is signed in.</summary>
    string? UserId { get; }

    /// <summary>Whether the service has a program on this machine. Without one, players expect no question.</summary>
    bool HasApp { get; }

    /// <param name="silently">If true, signs in only if the player needn't be asked.</param>
    void Authenticate(bool silently, Action<bool> answer);

    void SignOut();

    /// <param name="id">Empty for all leaderboards.</param>
    void ShowLeaderboard(string id);

    void ReportScore(long score, string leaderboard, Action<bool> answer);

    void ShowAchievements();

    void ReportProgress(string achievement, double percent, Action<bool> answer);

    void Increment(string achievement, int steps, Action<bool> answer);

    void LoadAchievements(Action<Achievement[]> answer);
}

public sealed record Achievement(string Id, bool Completed);
