public partial class ServerDataManager
{
    const string SvrUrlFilename = "SuInd.JSON";

    static ServerSettings? settings;
    static int address; // the index of the one in use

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

    /// <summary>The program sets it before the game boots.</summary>
    public static ServerSettings Settings
    {
        get => settings ?? throw new InvalidOperationException("Nobody has said which server the game plays with");
        set => settings = value;
    }

    public static MetaServers SelectedServer { get; set; } = MetaServers.GAEExternalProduction;

    /// <summary>The selected server's name in file names and log lines.</summary>
    public static string ServerShortName { get; set; } = "prd";

    /// <summary>Ends in a slash; empty until a server is selected.</summary>
    public static string ServerUrl { get; private set; } = "";

    /// <summary>Where files are that anybody may fetch.</summary>
    public static string ServerCdnUrl => $"{ServerUrl}cdn/{ServerShortName}/";

    public static string uIDFileExt => Settings.IdentityTag;

    static string IndexPath => Path.Combine(Folders.Persistent, SvrUrlFilename);

    /// <summary>An address without a host names one of the server's files that anybody may fetch.</summary>
    public static string WholeAddress(string address) => address.Contains(':') ? address : ServerCdnUrl + address;

    /// <summary>Chooses the address that this run tries first. Unless the boot succeeds, the next run begins with the one after it.</summary>
    public static void SelectServer()
    {
        if (ServerUrl.Length > 0)
            return;
        Select(StoredIndex());
        SetSvrUrlInd(address + 1);
    }

    /// <summary>The next run begins with this one's address, unless the operator names another.</summary>
    /// <param name="named">Its index; negative if he names none.</param>
    public static void KeepServer(int named) => SetSvrUrlInd(named >= 0 ? named : address);

    /// <summary>Says which address the next run begins with.</summary>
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
