// UNFINISHED: disabled rooms and muted players are not left out.
/// <summary>The player's private chats.</summary>
public sealed class MetaPrivateChatAll
{
    /// <summary>Up to where the server has told of changes.</summary>
    public string TimeStamp { get; private set; } = "0";

    public List<MetaPrivateChatRoom> Rooms { get; } = [];

    public Dictionary<string, MetaChatCache> ChatCache { get; } = [];

    public MetaChatCache EmptyChatCache { get; } = new(ignoreHistoric: false);

    public void UpdateChatrooms(MetaPrivateChatRoomResp resp)
    {
        TimeStamp = resp.TimeStamp;
        foreach (var room in resp.Rooms)
        {
            var index = Rooms.FindIndex(known => known.InternalID == room.InternalID);
            if (index >= 0)
                Rooms[index] = room;
            else
                Rooms.Add(room);
        }
    }

    public void UpdateMessages(string roomID, MetaChatMessageAll msgs)
    {
        ChatCache.TryAdd(roomID, new MetaChatCache(ignoreHistoric: false));
        ChatCache[roomID].DeltaChatMessages(msgs);
    }
}
