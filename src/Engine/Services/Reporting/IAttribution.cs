namespace Vaskel;

/// <summary>A service that reports where players heard of a game, and how far they got.</summary>
public interface IAttribution
{
    /// <param name="attributed">Called in a later frame, and again whenever the service learns more.</param>
    void Start(string appToken, Action<Attribution> attributed);

    void Track(string eventToken, Payment? payment = null);
}

public sealed record Attribution(
    string Network,
    string TrackerToken = "",
    string TrackerName = "",
    string Campaign = "",
    string AdGroup = "",
    string Creative = ""
);

public sealed record Payment(double Price, string Currency, string TransactionId);
