namespace Vaskel;

/// <summary>Notifies the player while he is away from the game.</summary>
public interface INotifier
{
    /// <summary>Whether he gets to see the notices, as far as is known.</summary>
    bool ReachesPlayer { get; }

    void Schedule(Notice notice);

    /// <summary>Works both before the notice appears and while it is showing.</summary>
    void Cancel(int number);

    void CancelAll();

    /// <summary>The payload of the notice that the player clicked to come back, if any.</summary>
    string? Opened { get; }
}

/// <param name="Replaces">The number of a notice that disappears when this one appears.</param>
public sealed record Notice(
    int Number,
    long Seconds,
    string Title,
    string Text,
    string Payload,
    string? Group = null,
    int? Replaces = null
);
