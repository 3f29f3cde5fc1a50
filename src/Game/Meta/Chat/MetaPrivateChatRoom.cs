public enum PrivateChatRoomType
{
    Private = 0,
    Group = 1,
}

// UNFINISHED: a room's name, status and last message are not read.
/// <summary>A chat between a few players.</summary>
public sealed class MetaPrivateChatRoom
{
    public PrivateChatRoomType RoomType;
    public MetaID[] UIDs = []; // its members; the first two name it

    public string InternalID => $"{RoomType}-{string.Join('-', UIDs.Take(2))}";

    public MetaChatCache GetChatCache()
    {
        var all = ProfileManager.Instance.privateChat;
        return all.ChatCache.GetValueOrDefault(InternalID, all.EmptyChatCache);
    }
}

/// <summary>The rooms that have changed since the game last asked.</summary>
public sealed class MetaPrivateChatRoomResp
{
    public string TimeStamp = "";
    public List<MetaPrivateChatRoom> Rooms = [];
}
