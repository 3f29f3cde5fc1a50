namespace Vaskel;

/// <summary>A service through which the game's makers send messages to its players.</summary>
public interface IPushService
{
    /// <param name="opened">Gets the data of a message that the player has opened.</param>
    void Start(string appId, string sender, Action<IReadOnlyDictionary<string, string>?> opened);

    /// <summary>Answers once, with the empty text if the service knows no such player.</summary>
    void GetPlayerId(Action<string> answer);

    /// <summary>By these the senders choose who gets a message.</summary>
    void SendTags(IReadOnlyDictionary<string, string> tags);

    void SetLanguage(string playerId, string code);
}
