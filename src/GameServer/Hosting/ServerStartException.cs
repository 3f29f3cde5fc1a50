namespace Vaskel.GameServer;

/// <summary>The server can't start. The message tells the person who tried why.</summary>
public sealed class ServerStartException(string message, Exception? cause = null) : Exception(message, cause)
{
    /// <summary>The saves themselves are at fault, so only replacing them helps.</summary>
    public bool IsDamage { get; init; }

    /// <summary>Another server holds the saves, as when somebody starts the game twice.</summary>
    public bool IsRunning { get; init; }
}
