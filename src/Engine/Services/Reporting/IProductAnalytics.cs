namespace Vaskel;

/// <summary>A service that shows how a game is played.</summary>
public interface IProductAnalytics
{
    /// <summary>The time of the start, in milliseconds since 1970.</summary>
    long SessionId { get; }

    void Start(string apiKey);

    /// <summary>Sets whose events follow.</summary>
    void SetUserId(string id);

    void SetUserProperties(IReadOnlyDictionary<string, object?> properties);

    /// <summary>Sets a property unless it already has a value.</summary>
    void SetUserPropertyOnce(string name, object? value);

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
