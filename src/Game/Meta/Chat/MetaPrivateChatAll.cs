/// <summary>The player's private chats.</summary>
public sealed class MetaPrivateChatAll
{
    const string Start = "0";

    /// <summary>The time up to which the server has reported changes.</summary>
    public string TimeStamp { get; private set; } = Start;

    /// <summary>Whether the server has listed them yet.</summary>
    public bool IsFetched { get; private set; }

    public List<MetaPrivateChatRoom> Rooms { get; } = [];

    public Dictionary<string, MetaChatCache> ChatCache { get; } = [];

    /// <summary>For rooms whose lines nobody has asked for.</summary>
    public MetaChatCache EmptyChatCache { get; } = new(ignoreHistoric: false);

    public void UpdateChatrooms(MetaPrivateChatRoomResp resp)
    {
        (TimeStamp, IsFetched) = (resp.TimeStamp, true);
        foreach (var room in resp.Rooms)
        {
            var index = Rooms.FindIndex(known => known.InternalID == room.InternalID);
            if (index >= 0)
                Rooms[index] = room;
            else if (room.RoomStatus != PrivateChatRoomStatus.Disabled)
                Rooms.Add(room);
        }
        foreach (var room in Rooms)
            room.LastMessageMuted = ChatMuteManager.IsMuted(room.LastSender);
    }

    public void UpdateMessages(string roomID, MetaChatMessageAll msgs)
    {
        ChatCache.TryAdd(roomID, new MetaChatCache(ignoreHistoric: false));
        ChatCache[roomID].DeltaChatMessages(msgs);
    }

    /// <summary>Makes the server send everything again.</summary>
    public void ResetCacheHashes()
    {
        TimeStamp = Start;
        foreach (var cache in ChatCache.Values)
            cache.chatHash = "";
    }
}
