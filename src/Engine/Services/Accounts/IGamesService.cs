namespace Vaskel;

/// <summary>A service at which a player has one account for all his games. Every answer comes once, on the main thread.</summary>
public interface IGamesService
{
    /// <summary>None while nobody is signed in.</summary>
    string? UserId { get; }

    /// <summary>Whether the service has a program of its own on this machine. Without one, players don't expect to be asked.</summary>
    bool HasApp { get; }

    /// <param name="silently">Succeeds only if the player need not be asked.</param>
    void Authenticate(bool silently, Action<bool> answer);

    void SignOut();

    /// <param name="id">Empty for all of them.</param>
    void ShowLeaderboard(string id);

    void ReportScore(long score, string leaderboard, Action<bool> answer);

    void ShowAchievements();

    void ReportProgress(string achievement, double percent, Action<bool> answer);

    void Increment(string achievement, int steps, Action<bool> answer);

    void LoadAchievements(Action<Achievement[]> answer);
}

public sealed record Achievement(string Id, bool Completed);
