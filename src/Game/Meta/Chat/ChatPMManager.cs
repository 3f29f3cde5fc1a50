using System.Buffers.Text;
using System.Text;

/// <summary>Keeps the list of private rooms up to date, and knows which of them hold something unseen.</summary>
public sealed class ChatPMManager : MonoSingletonAuto<ChatPMManager>, IGameFlow
{
    const string CountKey = "UI_CUSM_RoomCount";

    readonly ChatPoll poll;
    Dictionary<string, RoomData>? roomData;

    public ChatPMManager() => poll = new ChatPoll(() => ChatPoll.SpansFor(IsViewing));

    /// <summary>Whether the side window is open, so that nothing counts as unseen.</summary>
    public bool IsViewing { get; set; }

    /// <summary>Grows with each check, so that the page knows when to look again.</summary>
    public int UpdateCounter => poll.Count;

    /// <summary>By room. Read only once the profile is there, since they belong to it.</summary>
    Dictionary<string, RoomData> Known => roomData ??= ReadRoomData();

    public static bool GetIsOptedOut() => ProfileManager.Instance.GetProfile().PMStatus == PrivateChatStatus.OptOut;

    public UlvarYieldInstruction? OnBootStart(int bootCount)
    {
        poll.Reset();
        roomData = null;
        return null;
    }

    /// <summary>Asks the server if it is time to.</summary>
    public void DoUpdate()
    {
        if (!GetIsOptedOut() && poll.TryBegin())
            Check(poll.End);
    }

    public void RequestUpdate() => poll.Hurry();

    /// <summary>
    /// Asks the server for news, as also has to be done before the player writes to somebody from elsewhere: his own line
    /// would hide what came before it.
    /// </summary>
    /// <param name="onEnd">Told whether there was any.</param>
    public void Check(Action<bool>? onEnd = null) =>
        ProfileManager.Instance.RequestPrivateChatGetRooms(
            MetaConstsManager.metaConsts.chatPMMaxRoomCount,
            handle =>
            {
                var hasNews = !handle.AckResponse() && MarkNews();
                onEnd?.Invoke(hasNews);
            }
        );

    /// <summary>The number of rooms with something new.</summary>
    public int GetUnseenCount()
    {
        if (GetIsOptedOut() || IsViewing)
            return 0;
        var count = 0;
        foreach (var room in Known.Values)
            count += room.HasNews ? 1 : 0;
        return count;
    }

    public bool HasNews(MetaPrivateChatRoom chatRoom) =>
        Known.TryGetValue(chatRoom.InternalID, out var room) && room.HasNews;

    /// <summary>Marks the room's lines up to that time as seen.</summary>
    public void Sync(MetaPrivateChatRoom chatRoom, DateTime time)
    {
        var seenTill = Known.GetValueOrDefault(chatRoom.InternalID).SeenTill;
        if (Mark(chatRoom, new RoomData(time > seenTill ? time : seenTill, HasNews: false)))
            WriteRoomData();
    }

    /// <summary>Forgets the rooms that are no longer listed.</summary>
    public void PurgeInvalidRooms(List<MetaPrivateChatRoom> rooms)
    {
        var gone = Known.Keys.Except(rooms.Select(static room => room.InternalID)).ToList();
        gone.ForEach(id => Known.Remove(id));
        if (gone.Count > 0)
            WriteRoomData();
    }

    static string IdKey(int index) => $"UI_CUSM_Room_{index}_Key";

    static string TimeKey(int index) => $"UI_CUSM_Room_{index}_Time";

    static string NewsKey(int index) => $"UI_CUSM_Room_{index}_News";

    /// <summary>
    /// Neither the player's own lines nor those of muted players are news. What he writes from elsewhere doesn't show that
    /// he has seen what came before it.
    /// </summary>
    bool MarkNews()
    {
        var (hasNews, hasChanged) = (false, false);
        foreach (var room in ProfileManager.Instance.privateChat.Rooms)
        {
            var known = Known.GetValueOrDefault(room.InternalID);
            var isUnseen =
                room.TimeStamp?.Time > known.SeenTill
                && !room.LastMessageMuted
                && (known.HasNews || room.LastSender != ProfileManager.Instance.GetAnalID());
            hasNews |= isUnseen;
            hasChanged |= Mark(room, known with { HasNews = isUnseen });
        }
        if (hasChanged)
            WriteRoomData();
        return hasNews;
    }

    /// <summary>Returns whether that is new.</summary>
    bool Mark(MetaPrivateChatRoom room, RoomData data)
    {
        var isNew = !Known.TryGetValue(room.InternalID, out var known) || known != data;
        Known[room.InternalID] = data;
        return isNew;
    }

    static Dictionary<string, RoomData> ReadRoomData()
    {
        var rooms = new Dictionary<string, RoomData>();
        for (var i = PlayerPrefsHelper.ReadInt(CountKey, 0) - 1; i >= 0; i--)
        {
            var packed = PlayerPrefsHelper.ReadString(IdKey(i), "");
            if (!Base64.IsValid(packed))
            {
                Log.Warning("[CHAT] The list of rooms that the player has seen is damaged, and begins anew");
                return [];
            }
            var id = Encoding.UTF8.GetString(Convert.FromBase64String(packed));
            if (id.Length > 0 && PlayerPrefsHelper.ReadTime(TimeKey(i)) is { } time)
                rooms[id] = new RoomData(time, PlayerPrefsHelper.ReadBool(NewsKey(i), fallback: false));
        }
        return rooms;
    }

    void WriteRoomData()
    {
        PlayerPrefsHelper.WriteInt(CountKey, Known.Count);
        foreach (var (index, (id, room)) in Known.Index())
        {
            PlayerPrefsHelper.WriteString(IdKey(index), Convert.ToBase64String(Encoding.UTF8.GetBytes(id)));
            PlayerPrefsHelper.WriteTime(TimeKey(index), room.SeenTill);
            PlayerPrefsHelper.WriteBool(NewsKey(index), room.HasNews);
        }
    }

    readonly record struct RoomData(DateTime SeenTill, bool HasNews);
}
