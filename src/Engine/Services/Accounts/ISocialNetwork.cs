namespace Vaskel;

/// <summary>A network in which the player has friends. Each call is answered once, on the main thread.</summary>
public interface ISocialNetwork
{
    /// <summary>Null while nobody is logged in.</summary>
    SocialLogin? Login { get; }

    /// <summary>Whether the network has its own program on this machine.</summary>
    bool HasApp { get; }

    void ReportActivation();

    /// <summary>Answers whether the login of an earlier run is still valid.</summary>
    void Refresh(Action<bool> answer);

    /// <summary>Logs in, or asks for more permissions. <see cref="Login"/> holds the result.</summary>
    void LogIn(IReadOnlyList<string> permissions, Action<SocialOutcome> answer);

    void LogOut();

    void GetProfile(Action<SocialProfile?> answer);

    void GetPicture(string user, int width, int height, Action<Texture?> answer);

    void Share(SocialPost post, Action<SocialOutcome> answer);

    /// <param name="png">The picture as a PNG file.</param>
    void PostPhoto(byte[] png, Action<SocialOutcome> answer);

    void AskFriends(string title, string message, Action<SocialOutcome> answer);

    void Invite(string link, string? picture, Action<SocialOutcome> answer);

    void PostScore(int score, Action<SocialOutcome> answer);

    /// <summary>The scores of the player and his friends; null if they aren't available.</summary>
    void GetScores(int limit, Action<SocialScore[]?> answer);
}

public sealed record SocialLogin(string UserId, IReadOnlyList<string> Permissions);

public sealed record SocialOutcome(bool Cancelled = false, string? Error = null)
{
    public bool Succeeded => !Cancelled && Error == null;
}

/// <summary>Anything that the player hasn't shared is null.</summary>
public sealed record SocialProfile(
    string? Name = null,
    string? Locale = null,
    string? Gender = null,
    string? Email = null,
    int? YoungestAge = null,
    int? OldestAge = null,
    int? Friends = null
);

public sealed record SocialPost(string Message, string Link, string Caption, string Picture);

public sealed record SocialScore(string Name, long User, int Score);
