namespace Vaskel.GameServer;

/// <summary>The server can't start. The message says why, for whoever has tried.</summary>
public sealed class ServerStartException(string message, Exception? cause = null) : Exception(message, cause);
