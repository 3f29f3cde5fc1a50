public partial class ServerDataManager
{
    const string SvrUrlFilename = "SuInd.JSON";

    static ServerSettings? settings;
    static int address; // the index of the current address

    static ServerDataManager() => Engine.Ended += static () => ServerUrl = "";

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

    /// <summary>Has to be set before the game boots.</summary>
    public static ServerSettings Settings
    {
        get => settings ?? throw new InvalidOperationException("Nobody has said which server the game plays with");
        set => settings = value;
    }

    public static MetaServers SelectedServer { get; set; } = MetaServers.GAEExternalProduction;

    /// <summary>The selected server's name, for file names and log lines.</summary>
    public static string ServerShortName { get; set; } = "prd";

    /// <summary>Ends in a slash; empty until a server is selected.</summary>
    public static string ServerUrl { get; private set; } = "";

    /// <summary>The address of files that anybody may fetch.</summary>
    public static string ServerCdnUrl => $"{ServerUrl}cdn/{ServerShortName}/";

    public static string uIDFileExt => Settings.IdentityTag;

    static string IndexPath => Path.Combine(Folders.Persistent, SvrUrlFilename);

    /// <summary>An address without a host refers to one of the server's public files.</summary>
    public static string WholeAddress(string address) => address.Contains(':') ? address : ServerCdnUrl + address;

    /// <summary>An address without a host is relative to the server's present address, which can change.</summary>
    public static string FromServer(string address) =>
        address.Contains("://") ? address : new Uri(new Uri(ServerUrl), address).AbsoluteUri;

    /// <summary>Selects this run's first address. Unless the boot succeeds, the next run starts one later.</summary>
    public static void SelectServer()
    {
        if (ServerUrl.Length > 0)
            return;
        Select(StoredIndex());
        SetSvrUrlInd(address + 1);
    }

    /// <summary>Makes the next run start with the current address, unless the operator specifies another.</summary>
    /// <param name="named">The index of the operator's choice; negative if there is none.</param>
    public static void KeepServer(int named) => SetSvrUrlInd(named >= 0 ? named : address);

    /// <summary>Sets which address the next run starts with.</summary>
    public static void SetSvrUrlInd(int i)
    {
        if (i >= 0 && Settings.Addresses.Length > 1)
            SavedFiles.Try(() => File.WriteAllText(IndexPath, $"{i % Settings.Addresses.Length}"));
    }

    static void SelectNextServer() => Select(address + 1);

    static void Select(int index)
    {
        address = index % Settings.Addresses.Length;
        ServerUrl = Settings.Addresses[address];
    }

    static int StoredIndex() => int.TryParse(SavedFiles.ReadText(IndexPath), out var index) ? Math.Max(0, index) : 0;
}
