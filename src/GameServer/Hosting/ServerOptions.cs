namespace Vaskel.GameServer;

/// <summary>How a server is set up.</summary>
/// <param name="ServedFolder">What the content build has written for the server.</param>
/// <param name="DataFolder">Where the server keeps its players.</param>
public sealed record ServerOptions(string ServedFolder, string DataFolder)
{
    /// <summary>Lets every player give himself whatever he likes.</summary>
    public bool Developer { get; init; }

    /// <summary>Backs the saves up beside them every day, since nobody else will.</summary>
    public bool KeepsBackup { get; init; }

    /// <summary>Where the server inside the game listens; 0 for any free one.</summary>
    public int Port { get; init; }

    public Protocol Protocol { get; init; } = Protocol.Installed;

    public ServerLimits Limits { get; init; } = new();

    /// <summary>Draws what chests hold, and the like. Requests use it one at a time.</summary>
    public Random Chance { get; init; } = Random.Shared;

    /// <summary>For the server inside the game.</summary>
    public static ServerOptions Embedded(string servedFolder, string saveFolder) =>
        new(servedFolder, Path.Combine(saveFolder, "Server"))
        {
            KeepsBackup = true,
            Limits =
            {
                PurchasesADay = 50,
                CartelsJoinedADay = 50,
                SecondsAlone = 2,
            },
        };
}

/// <summary>How often things may be done.</summary>
public sealed class ServerLimits
{
    /// <summary>In an hour, from one network address.</summary>
    public int NewProfiles { get; set; } = 30;

    /// <summary>By one player.</summary>
    public int CartelsJoinedADay { get; set; } = 10;

    /// <summary>For play money, by one player.</summary>
    public int PurchasesADay { get; set; } = 1;

    /// <summary>After how long the practice bot takes up a duel that nobody else has joined.</summary>
    public int SecondsAlone { get; set; } = 60;
}
