namespace Vaskel;

/// <summary>Notifies the player while he is away from the game.</summary>
public interface INotifier
{
    /// <summary>Whether he gets to see the notices, as far as is known.</summary>
    bool ReachesPlayer { get; }

    /// <summary>Whether he gets to see notices after the game has ended, as far as is known.</summary>
    bool OutlivesProgram { get; }

    void Schedule(Notice notice);

    /// <summary>Works both before the notice appears and while it is showing.</summary>
    void Cancel(int number);

    void CancelAll();

    /// <summary>Leaves the notices that are still to come to the system, because the game ends.</summary>
    void LeaveBehind();

    /// <summary>The payload of the notice that the player clicked to come back, if any.</summary>
    string? Opened { get; }
}

/// <param name="Icon">The file of a picture, or the name of an icon of the desktop. Empty for none.</param>
/// <param name="Replaces">The number of a notice that disappears when this one appears.</param>
public sealed record Notice(
    int Number,
    long Seconds,
    string Title,
    string Text,
    string Payload,
    string Icon = "",
    string? Group = null,
    int? Replaces = null
);
