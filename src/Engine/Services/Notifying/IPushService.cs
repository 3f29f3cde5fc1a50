namespace Vaskel;

/// <summary>A service through which the game's makers send messages to its players.</summary>
public interface IPushService
{
    /// <param name="opened">Receives the data of a message that the player has opened.</param>
    void Start(string appId, string sender, Action<IReadOnlyDictionary<string, string>?> opened);

    /// <summary>Answers once, with an empty string if the service doesn't know the player.</summary>
    void GetPlayerId(Action<string> answer);

    /// <summary>The senders use these tags to choose who gets a message.</summary>
    void SendTags(IReadOnlyDictionary<string, string> tags);

    void SetLanguage(string playerId, string code);
}
