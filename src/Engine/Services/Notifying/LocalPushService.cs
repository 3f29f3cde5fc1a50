namespace Vaskel;

/// <summary>Stands in for a push service: nobody sends anything, and whatever it is told goes into a file.</summary>
public sealed class LocalPushService : IPushService
{
    const string IdKey = "LocalPushId";

    public static Journal Journal { get; } = new("push");

    public void Start(string appId, string sender, Action<IReadOnlyDictionary<string, string>?> opened)
    {
        if (Preferences.Has(IdKey))
            return;
        Preferences.SetText(IdKey, Guid.NewGuid().ToString());
        Preferences.Save();
    }

    public void GetPlayerId(Action<string> answer) => answer(Preferences.GetText(IdKey, ""));

    public void SendTags(IReadOnlyDictionary<string, string> tags) =>
        Journal.Write(new { time = WallClock.UtcNow, tags });

    public void SetLanguage(string playerId, string code) =>
        Journal.Write(new { time = WallClock.UtcNow, language = code });
}
