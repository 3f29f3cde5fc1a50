namespace Vaskel;

/// <summary>A service that shows how a game is played.</summary>
public interface IProductAnalytics
{
    void Start(string apiKey);

    /// <summary>Says whose the events from now on are.</summary>
    void SetUserId(string id);

    void SetUserProperties(IReadOnlyDictionary<string, object?> properties);

    void LogEvent(string name, IReadOnlyDictionary<string, object?> properties);

    void LogRevenue(Revenue revenue, IReadOnlyDictionary<string, object?> properties);
}

/// <summary>A purchase with real money.</summary>
public sealed record Revenue(
    string ProductId,
    int Quantity,
    double Price,
    string Type,
    string Receipt,
    string Signature
);
