namespace Vaskel;

/// <summary>Tells the player things while he is away from the game.</summary>
public interface INotifier
{
    /// <summary>Whether he gets to see them, as far as is known.</summary>
    bool ReachesPlayer { get; }

    void Schedule(Notice notice);

    /// <summary>Whether it is still to come or shows already.</summary>
    void Cancel(int number);

    void CancelAll();

    /// <summary>The payload of the notice by which the player has come back, if he has.</summary>
    string? Opened { get; }
}

/// <param name="Replaces">The number of a notice that goes when this one shows.</param>
public sealed record Notice(
    int Number,
    long Seconds,
    string Title,
    string Text,
    string Payload,
    string? Group = null,
    int? Replaces = null
);
