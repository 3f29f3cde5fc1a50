namespace Vaskel;

/// <summary>Stands in for a product analytics service: whatever it is told goes into a file on this machine.</summary>
public sealed class LocalAnalytics : IProductAnalytics
{
    string user = "";

    public static Journal Journal { get; } = new("analytics");

    public long SessionId { get; private set; }

    public void Start(string apiKey) =>
        (user, SessionId) = ("", WallClock.Provider.GetUtcNow().ToUnixTimeMilliseconds());

    public void SetUserId(string id) => user = id;

    public void SetUserProperties(IReadOnlyDictionary<string, object?> properties) => Write("user", properties);

    public void SetUserPropertyOnce(string name, object? value) =>
        Write("user once", new Dictionary<string, object?> { [name] = value });

    public void LogEvent(string name, IReadOnlyDictionary<string, object?> properties) => Write(name, properties);

    // A receipt proves a purchase, so it is left out of the file.
    public void LogRevenue(Revenue revenue, IReadOnlyDictionary<string, object?> properties) =>
        Write(
            "revenue",
            new
            {
                revenue.ProductId,
                revenue.Quantity,
                revenue.Price,
                revenue.Type,
                properties,
            }
        );

    void Write(string name, object properties) =>
        Journal.Write(
            new
            {
                time = WallClock.UtcNow,
                user,
                name,
                properties,
            }
        );
}
