using System.Text.Json.Serialization;

public enum PrivateChatRoomType
{
    Private = 0,
    Group = 1,
}

public enum PrivateChatRoomStatus
{
    Enabled = 0,
    Disabled = 1,
    WaitApproval = 2,
}

/// <summary>A chat between a few players.</summary>
public sealed class MetaPrivateChatRoom
{
    public ServerTime? TimeStamp; // of its latest line
    public PrivateChatRoomType RoomType;
    public PrivateChatRoomStatus RoomStatus;
    public MetaUTF8String? Name;
    public MetaUTF8String? LastMessage;
    public MetaID? LastSender;
    public MetaID[] UIDs = []; // its members; the first two name it
    public bool Owner; // the player started it

    /// <summary>Whether its latest line is from somebody whom the player has muted.</summary>
    [JsonIgnore]
    public bool LastMessageMuted { get; set; }

    [JsonIgnore]
    public string InternalID => $"{(int)RoomType}-{string.Join('-', UIDs.Take(2))}";

    public MetaChatCache GetChatCache()
    {
        var all = ProfileManager.Instance.privateChat;
        return all.ChatCache.GetValueOrDefault(InternalID, all.EmptyChatCache);
    }

    public string GetLastMessage() => LastMessageMuted ? "" : LastMessage;

    /// <summary>For the log. Leaves out what players have written.</summary>
    public override string ToString() => $"{Name}\n{TimeStamp}\n{RoomStatus}\n{(Owner ? "(Owner)" : "")}";
}

/// <summary>The rooms that have changed since the game last asked.</summary>
public sealed class MetaPrivateChatRoomResp
{
    public string TimeStamp = "";
    public List<MetaPrivateChatRoom> Rooms = [];
}
