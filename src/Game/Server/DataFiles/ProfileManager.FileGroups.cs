public partial class ProfileManager
{
    /// <summary>
    /// These names are the keys of the group map, and the boot looks its groups up by them.
    /// </summary>
    public const string idBoot1 = "Boot1";
    public const string idBoot2 = "Boot2";
    public const string idBoot3 = "Boot3";
    public const string idBoot4 = "Boot4";
    public const string idPostBoot = "PostBoot";

    /// <summary>
    /// Keeps the order of registration, which AllServerFileGroups passes on. A group that replaces
    /// another takes over its position.
    /// </summary>
    readonly OrderedDictionary<string, ServerFileGroup> serverFileGroupMap = [];
    /// <summary>
    /// Holds names only; they are looked up during the boot. While the list is empty, the boot goes
    /// from the file hashes straight to the login.
    /// </summary>
    List<string> bootFileGroups = [];

    /// <summary>
    /// The default is the client's own version, so each version asks for its own file: "1.2" would
    /// give Tweak1.2.JSON.
    /// </summary>
    public static string CreateTweakFileName(string version = ClientVersion) => $"Tweak{version}.JSON";

    public static string CreateHotTweakFileName(string version = ClientVersion) => $"HotTweak{version}.JSON";

    /// <summary>Replaces a group of the same name.</summary>
    public void AddServerFileGroup(string id, params IEnumerable<FileRequestAction> bootActions) =>
        serverFileGroupMap[id] = new ServerFileGroup(bootActions);

    /// <summary>
    /// Throws KeyNotFoundException for an unregistered name, whereas the boot turns such a name
    /// into a group that fails.
    /// </summary>
    public ServerFileGroup GetServerFileGroup(string grp) => serverFileGroupMap[grp];

    /// <summary>
    /// A copy of the keys, so the caller may register groups while going through it.
    /// </summary>
    public List<string> AllServerFileGroups() => [.. serverFileGroupMap.Keys];

    /// <summary>Sets which groups are loaded before the player logs in.</summary>
    public void SetBootFileGroups(List<string> groups) => bootFileGroups = groups;

    /// <summary>
    /// Covers all registered groups, not just those of the boot. Data that has already been
    /// delivered stays with its managers; only the next request fetches the files again.
    /// </summary>
    public void ResetBootFileGroups()
    {
        foreach (var group in serverFileGroupMap.Values)
            group.Reset();
    }

    // Managers aren't created until their files are requested.
    void RegisterGameBootFiles()
    {
        // Actions run in the order given here, which is also the order in which their files join
        // the queue. The last three each request exactly one file, hence the fixed count of 1; if
        // one of them requests more, its number must follow or FileCount will be wrong.
        AddServerFileGroup(
            idBoot1,
            TablesOf<LanguageManager>(static m => m.EnumerateData1(), static m => m.LoadData1()),
            TablesOf<CardDefinitionManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            new(static () => 1, MetaConstsManager.LoadData),
            new(static () => 1, MetaHotConstsManager.LoadData),
            new(static () => 1, MetaExperimentsManager.LoadData)
        );
        // The language tables are split: the first part belongs to the group above, and this one
        // asks the same manager for the rest.
        AddServerFileGroup(
            idBoot2,
            TablesOf<LanguageManager>(static m => m.EnumerateData2(), static m => m.LoadData2())
        );
        AddServerFileGroup(
            idBoot3,
            TablesOf<MetaPurchaseManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            TablesOf<CharacterManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            TablesOf<LevelData>(static m => m.EnumerateData(), static m => m.LoadData())
        );
        // Only the boot part of the missions is requested here; the other part is in the last
        // group.
        AddServerFileGroup(
            idBoot4,
            TablesOf<MissionManager>(static m => m.EnumerateDataBoot(), static m => m.LoadDataBoot()),
            TablesOf<AIBrainManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            TablesOf<EnemyManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            TablesOf<WeaponManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            TablesOf<BuffManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            TablesOf<CardEventManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            TablesOf<TutorialManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            TablesOf<PVPManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            TablesOf<ArenaManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            TablesOf<GachaManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            TablesOf<LeagueManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            TablesOf<LeaderboardManager>(static m => m.EnumerateData(), static m => m.LoadData())
        );
        // Registering loads nothing. These files are fetched when RequestFiles is called on the
        // group, be it by the boot, if its list has the name, or by other code.
        AddServerFileGroup(
            idPostBoot,
            TablesOf<MissionManager>(static m => m.EnumerateDataPostBoot(), static m => m.LoadDataPostBoot()),
            TablesOf<ProjectileManager>(static m => m.EnumerateData(), static m => m.LoadData()),
            TablesOf<StarBarManager>(static m => m.EnumerateData(), static m => m.LoadData())
        );
    }

    /// <summary>
    /// The instance is looked up inside the two lambdas, not while registering. Reading FileCount
    /// runs the first one, so that reaches for the manager too, even if no file is requested.
    /// </summary>
    static FileRequestAction TablesOf<T>(Func<T, int> count, Action<T> load)
        where T : MonoSingletonAuto<T>, new() =>
        new(() => count(MonoSingletonAuto<T>.Instance), () => load(MonoSingletonAuto<T>.Instance));
}
