namespace Vaskel.GameServer;

/// <summary>The server can't start. The message says why, for whoever has tried.</summary>
public sealed class ServerStartException(string message, Exception? cause = null) : Exception(message, cause)
{
    /// <summary>The saves themselves are at fault, so only others in their place help.</summary>
    public bool IsDamage { get; init; }
}
