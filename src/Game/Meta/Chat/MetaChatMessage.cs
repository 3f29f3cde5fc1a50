using System.Text.Json.Serialization;

/// <summary>The kind of a line, which decides what each of its texts means.</summary>
public enum MetaChatType
{
    Free1 = 0,
    DEPRECATED_CartelChat = 1,
    Free2 = 2,
    Free3 = 3,
    AdminChat = 4, // from the game's makers
    CartelJoinRequest = 5,
    CartelRequestCards = 6,
    NewGlobal = 7, // typed by a player, in the global room or a private one
    NewCartel = 8, // typed by a member, or news of the cartel
}

public enum MetaChatUserRole
{
    Player = 0,
    UlvarMember = 1,
    CustomerSupport = 2,
    ChatModerator = 3,
    GameAdmin = 4,
    SupportBot = 5,
}

/// <summary>
/// One line of a chat. What players type comes as a text key and the values for that text; a request to join a cartel
/// comes as the player's name, his words, his public identifier, an empty text, and his experience.
/// </summary>
public sealed class MetaChatMessage
{
    const int RankBit = 2;
    const int LeagueBit = 6;
    const int RoleBit = 14;

    public MetaID? InternalID;
    public ServerTime? TimeStamp;
    public MetaChatType MsgType;
    public MetaUTF8String[] Strs = [];
    public MetaID[]? Recip; // the only members who may see it; if empty, everybody may
    public MetaUTF8String? Name; // of the sender, as is all that follows
    public MetaID? ProfileID;
    public int XP;
    public int MemberFlags;
    public MetaID? CartelID;
    public MetaUTF8String? CartelName;
    public int CartelIcon;
    public int VIPPoints;

    [JsonIgnore]
    public MetaCartelRank Rank => (MetaCartelRank)Bits(RankBit, 4);

    [JsonIgnore]
    public int League => Bits(LeagueBit, 8);

    [JsonIgnore]
    public MetaChatUserRole UserRole => (MetaChatUserRole)Bits(RoleBit, 4);

    [JsonIgnore]
    public bool IsUlvarMember => UserRole is MetaChatUserRole.UlvarMember or MetaChatUserRole.CustomerSupport;

    public static int FlagsOf(MetaCartelRank rank, int league, MetaChatUserRole role) =>
        ((int)rank << RankBit) | (league << LeagueBit) | ((int)role << RoleBit);

    public static bool CheckFields(MetaChatMessage a, MetaChatMessage b) => AsText(a) == AsText(b);

    /// <summary>The sender's identifier; the game's makers have none.</summary>
    public MetaID FetchProfileID() => IsRequest ? new MetaID(Slot(2)) : ProfileID ?? new MetaID();

    public string FetchName() => IsRequest ? Slot(0) : Name;

    public int FetchXP() => IsRequest && int.TryParse(Slot(4), out var points) ? points : XP;

    public string Slot(int index) => Strs.ElementAtOrDefault(index);

    /// <summary>For the log. Leaves out what players have typed.</summary>
    public override string ToString() =>
        MsgType switch
        {
            MetaChatType.NewGlobal or MetaChatType.NewCartel =>
                $"Msg from ({Name})\nXP({XP}) League({League})\nRank({Rank})\n{UserRole}\n VIPPoints({VIPPoints})\n"
                    + (CartelID == null ? "" : $"Cartel({CartelName}) Icon({CartelIcon})\n"),
            MetaChatType.CartelRequestCards => $"Card request from\n{FetchName()} XP({FetchXP()})\n",
            MetaChatType.CartelJoinRequest => $"Join request from\n{FetchName()}\nXP({FetchXP()}) League({League})\n",
            _ => $"{MsgType} at {TimeStamp}\n",
        };

    bool IsRequest => MsgType is MetaChatType.CartelJoinRequest or MetaChatType.CartelRequestCards;

    static string AsText(MetaChatMessage message) => UlvarJson.ToJson(message, UlvarJson.JsonLib.MapperJson);

    int Bits(int first, int count) => (MemberFlags >> first) & ((1 << count) - 1);
}

/// <summary>The latest lines of a chat, as the server sends them.</summary>
public sealed class MetaChatMessageAll
{
    public string Hash = ""; // empty when nothing has changed
    public List<MetaChatMessage> Messages = []; // the newest first
}
