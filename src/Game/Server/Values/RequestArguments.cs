/// <summary>
/// The arguments of requests that have several: the game writes these records, and the server reads them. Texts,
/// numbers and identifiers are each sent in the order of their declaration here. Optional arguments are nullable.
/// </summary>
public static class RequestArguments
{
    public sealed record Connect(string Version, string? DeviceModel, string? Country);

    /// <summary>For logging in, and for creating a profile.</summary>
    /// <param name="Account">The account that the player is signed in to; empty if there is none.</param>
    /// <param name="Secret">Null if the player has no profile yet.</param>
    public sealed record Introduction(
        string Version,
        string? Unused,
        string? DeviceModel,
        string? Country,
        string Account,
        string? Provider,
        int TweakVersion,
        int HotTweakVersion,
        MetaID? Secret
    );

    public sealed record QueryGameCentre(string Account, string? Provider);

    /// <summary>For finding out whose code it is, and for moving that profile to the account.</summary>
    public sealed record TransferProfile(string Code, string? Account, string? Provider);

    /// <param name="From">0 bans from the game, 1 from the chat.</param>
    public sealed record BanProfile(int From, int Days, MetaID Player);

    public sealed record ShoutEveryone(
        MetaUTF8String Title,
        MetaUTF8String Text,
        MetaUTF8String Button,
        MetaUTF8String Page
    );

    /// <param name="Immediate">1 to pay premium currency instead of waiting.</param>
    public sealed record LevelUp(int? Immediate, int? Levels, MetaID Card);

    public sealed record PurchaseRecord(string Product, string Transaction, string? Receipt);

    /// <param name="Energy">The stake in an arena match; the costs of other missions are in their tables.</param>
    public sealed record StartMission(string? Data, string Mission, string Stage, int? Energy);

    public sealed record ArenaSetScore(string Mission, string Stage, int Score, int Kills, int Deaths);

    /// <param name="Start">The start of the period, in seconds since 1970; 0 for a board without periods.</param>
    public sealed record LB(string Board, string Start, bool OurRank, int TopCount, int AroundUs);

    public sealed record CreateCartel(
        MetaUTF8String Name,
        MetaUTF8String Motto,
        int Icon,
        int Access,
        int MinTrophies,
        int? Location
    )
    {
        public ChangeCartelDetails Details => new(Motto, Icon, Access, MinTrophies, Location);
    }

    public sealed record ChangeCartelDetails(
        MetaUTF8String Motto,
        int Icon,
        int Access,
        int MinTrophies,
        int? Location
    );

    /// <param name="Hash">The hash of the lines that the game has; the same below.</param>
    public sealed record ChatGetAll(string Hash, int Count, MetaID? Room);

    /// <param name="Added">The first players, up to this number, are muted, and the others unmuted.</param>
    public sealed record ChatUpdateMutes(string[] Names, int Added, MetaID[] Players);

    public sealed record PrivateChatGetAllMsg(string? Hash, int RoomType, int? Count, MetaID[] Members);

    public sealed record PrivateChatPutMsg(string[] Line, int RoomType, MetaID[] Members);

    /// <param name="Create">Whether to open a new lobby instead of looking for one.</param>
    /// <param name="Energy">The stake.</param>
    public sealed record PvPFind(
        string ClientData,
        string? ClientData2,
        string? ClientData3,
        int Type,
        int Map,
        int Teams,
        int Members,
        bool Create,
        int Mode,
        int Energy,
        bool? Locked
    );

    public sealed record PvPJoin(
        string Match,
        string ClientData,
        string? ClientData2,
        string? ClientData3,
        bool Bot,
        int? Energy
    );

    public sealed record PvPUpdate(
        string Match,
        string? ClientData,
        string? ClientData2,
        string? ClientData3,
        bool Start,
        int? KickIndex,
        int? Team,
        int? CoverPoint
    );

    /// <param name="Shots">A JSON list of <see cref="MetaPvPShotRequest"/>.</param>
    public sealed record PvPMatchUpdate(
        string Match,
        string? ClientData,
        string ClientData2,
        string Yaw,
        string Pitch,
        string Shots,
        string? ClientData3
    );

    public sealed record PvPMatchRespawn(
        string Match,
        string? ClientData,
        string? ClientData2,
        string? Yaw,
        string? Pitch,
        string? ClientData3
    );
}
