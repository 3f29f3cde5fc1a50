/// <summary>Sends the game's requests to its server, and brings the answers.</summary>
public sealed class ServerDataManager : MonoSingletonAuto<ServerDataManager>
{
    /// <summary>Waiting to be sent, the next one first.</summary>
    public readonly List<MetaRequest> requestQueue = [];

    /// <summary>Asked for and not there yet, the next one first.</summary>
    public readonly List<ServerDataFile> dataFileQueue = [];

    public delegate void ServerResponseDel(bool error);

    public delegate void ServerResponseDataFile(string text);

    /// <param name="cardMessage">What is asked, as JSON.</param>
    public sealed record MetaRequest(string type, string cardMessage, ServerResponseDel handler);

    public sealed record ServerDataFile(string fileName, ServerResponseDataFile delText);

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

    public void AddMessage(string type, CardMessageMulti cm, ServerResponseDel del) =>
        requestQueue.Add(new MetaRequest(type, UlvarJson.ToJson(cm, UlvarJson.JsonLib.MapperJson), del));

    public void RequestDataFile(string fileName, ServerResponseDataFile del) =>
        dataFileQueue.Add(new ServerDataFile(fileName, del));
}
