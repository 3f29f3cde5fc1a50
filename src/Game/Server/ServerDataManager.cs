/// <summary>Sends the game's requests to its server, and brings the answers.</summary>
public static class ServerDataManager
{
    public enum MetaServers
    {
        None = 0,
        GAELocalTesting = 1,
        GAEInternalDevelopment = 2,
        GAEExternalDemo = 3,
        GAEExternalQA = 4,
        GAEExternalProduction = 5,
        GAEExternalStaging = 6,
    }

    public static MetaServers SelectedServer { get; set; } = MetaServers.GAEExternalProduction;

    /// <summary>The selected server's name in file names and log lines.</summary>
    public static string ServerShortName { get; set; } = "prd";
}
