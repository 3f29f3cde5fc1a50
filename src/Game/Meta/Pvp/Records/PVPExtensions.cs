/// <summary>What a participant's record says about him.</summary>
public static class PVPExtensions
{
    const int UnknownBot = 9999;

    /// <summary>The id of the opponent that a server plays itself. Its length differs from every player's.</summary>
    public static MetaID PracticeBot { get; } = "PRACTICEBOT";

    public static PVPClientData? DeserializeClientData(this MetaPvPProfile prof) => prof.ClientData;

    public static PVPClientData2? DeserializeClientData2(this MetaPvPProfile prof) => prof.ClientData2;

    public static bool IsBot(this MetaPvPProfile prof) => prof.PID is not { Valid: true };

    /// <summary>Whether he is the player of this game; not for use on the server.</summary>
    public static bool IsMe(this MetaPvPProfile prof) =>
        !prof.IsBot() && prof.PID == ProfileManager.Instance.GetAnalID();

    public static ReplicaKey ReplicaKey(this MetaPvPProfile prof) => prof.Key;

    public static string? ClientName(this MetaPvPProfile prof) => prof.ClientData?.ClientName();

    /// <summary>The name that other players read.</summary>
    public static string ShownName(this MetaPvPProfile prof) =>
        prof.PID == PracticeBot
            ? TextManager.Msg("TX_PVP_Lobby_BotName")
            : ChatHelpers.NameOrNone(prof.ClientName() ?? "");

    public static string? ClientAnalID(this MetaPvPProfile prof) => prof.ClientData?.y;

    public static string? ClientAnalClanID(this MetaPvPProfile prof) => prof.ClientData?.c;

    public static List<string>? ClientAssets(this MetaPvPProfile prof) => prof.ClientData?.a;

    public static string? ClientWeaponID(this MetaPvPProfile prof) => prof.ClientData?.w;

    public static int BotID(this MetaPvPProfile prof) => prof.ClientData?.BotID() ?? UnknownBot;

    public static PVPSessionBuffs Buffs(this MetaPvPProfile prof) => prof.ClientData?.b ?? new();

    public static string CartelName(this MetaPvPProfile prof) => prof.IsBot() ? "" : prof.CartelName;

    /// <summary>Spreads the teams over a level's places.</summary>
    /// <param name="lobbyPos">His place in his team.</param>
    public static int RemappedSpawnID(this MetaPvPProfile prof, int numSpawnPoints, int teamSize, int lobbyPos) =>
        (lobbyPos % teamSize + prof.Pos * teamSize) % numSpawnPoints + prof.Pos / 256 * numSpawnPoints;

    public static bool Is1v1(this MetaPvPSearch search) => search is { NTeams: 2, NMembers: 1 };

    /// <summary>When his first round's introduction began, on the server's clock.</summary>
    public static bool MatchSyncTime(this MetaPvPProfile prof, out DateTime time)
    {
        time = default;
        return prof.ClientData2?.MatchSync(out time) == true;
    }
}
