/*
 * Builds the requests for the global chat, for muting players and for private chats. Rooms and
 * messages that come back are merged into globalChat or privateChat, whose hashes and time stamp
 * go out again with the next fetch. The id of a found global room is kept in ChatRoomID, but the
 * methods that write to or read a global room take the id from their caller. Putting a message
 * hands no result to these stores, so fetch the messages afterwards to get it there.
 */
using static RequestArguments;
using Done = System.Action<RequestHandle>;

public partial class ProfileManager
{
    public RequestHandle RequestFindChatRoom(Done? del = null) =>
        Send(RequestNames.ChatFindChatRoom, Nothing(), del, KeepChatRoom);

    public RequestHandle RequestFindChatRoom2(string gameLang, string countryCode, Done? del = null) =>
        Send(RequestNames.ChatFindChatRoom2, With([gameLang, countryCode]), del, KeepChatRoom);

    public RequestHandle RequestGlobalChatPutNew(MetaID chatRoom, IEnumerable<string> strs, Done? del = null) =>
        Send(RequestNames.ChatPut2, With(Encoded(strs), u: [chatRoom]), del);

    /// <summary>
    /// The hash comes from globalChat and the answer is merged there, whichever room is passed, so
    /// chatRoom has to be the room that globalChat holds.
    /// </summary>
    public RequestHandle RequestChatGetAll(MetaID chatRoom, int numMessages, Done? del = null) =>
        Send(
            RequestNames.ChatGetAllQ,
            Named(new ChatGetAll(globalChat.chatHash, numMessages, chatRoom)),
            del,
            reply => globalChat.DeltaChatMessages(reply.Payload<MetaChatMessageAll>())
        );

    /// <summary>Replaces the whole list of muted players.</summary>
    public RequestHandle RequestChatSetMutes(IEnumerable<MetaID> IDs, IEnumerable<string> names, Done? del = null) =>
        Send(RequestNames.ChatSetMutes, With([.. names], [], IDs), del);

    public RequestHandle RequestChatAddMutes(IReadOnlyList<MetaID> IDs, IEnumerable<string> names, Done? del = null) =>
        RequestChatUpdateMutes(IDs, names, null, del);

    /// <summary>
    /// Players to mute and to unmute share one id list, with those to mute first, and Added tells
    /// where the first group ends. Muting A and B while unmuting C sends Added 2 and the ids A, B,
    /// C. A null list counts as empty, so either half can be left out.
    /// </summary>
    public RequestHandle RequestChatUpdateMutes(
        IReadOnlyList<MetaID>? IDsToMute,
        IEnumerable<string>? namesToMute,
        IEnumerable<MetaID>? IDsToRemove,
        Done? del = null
    ) =>
        Send(
            RequestNames.ChatUpdateMutes,
            Named(
                new ChatUpdateMutes(
                    Encoded(namesToMute ?? []),
                    Added: IDsToMute?.Count ?? 0,
                    [.. IDsToMute ?? [], .. IDsToRemove ?? []]
                )
            ),
            del
        );

    public RequestHandle RequestPrivateChatDirectPM(MetaID userID, IEnumerable<string> strs, Done? del = null) =>
        Send(RequestNames.PrivateChatDirectPM, With(Encoded(strs), u: [userID]), del);

    public RequestHandle RequestPrivateChatSetPMStatus(PrivateChatStatus newStatus, Done? del = null) =>
        Send(RequestNames.PrivateChatSetPMStatus, With(i: [(int)newStatus]), del);

    /// <summary>
    /// Sends the time stamp that privateChat has at the moment of the call, together with the limit
    /// on rooms.
    /// </summary>
    public RequestHandle RequestPrivateChatGetRooms(int maxRooms, Done? del = null) =>
        Send(RequestNames.PrivateChatGetRoomsQ, With([privateChat.TimeStamp], [maxRooms]), del, MergeRooms);

    public RequestHandle RequestPrivateChatCreateGroup(
        string groupName,
        IEnumerable<MetaID> members,
        Done? del = null
    ) => Send(RequestNames.PrivateChatCreateGroup, With(Encoded(groupName), u: members), del);

    /// <summary>Lets the others in the room go on writing to a player who wants to be asked first.</summary>
    public RequestHandle RequestPrivateChatApprove(MetaPrivateChatRoom room, Done? del = null) =>
        Send(RequestNames.PrivateChatApprove, With([], [(int)room.RoomType], room.UIDs), del, MergeRooms);

    public RequestHandle RequestPrivateChatLeave(MetaPrivateChatRoom room, Done? del = null) =>
        Send(RequestNames.PrivateChatLeave, With([], [(int)room.RoomType], room.UIDs), del, MergeRooms);

    /// <summary>
    /// The request names the room by its type and UIDs, but the reply is filed under InternalID.
    /// The handler holds on to the room object until then, and reads its InternalID only when the
    /// reply arrives.
    /// </summary>
    public RequestHandle RequestPrivateChatGetAllMsg(MetaPrivateChatRoom room, int numMessages, Done? del = null) =>
        Send(
            RequestNames.PrivateChatGetAllMsgQ,
            Named(
                new PrivateChatGetAllMsg(
                    room.GetChatCache().chatHash,
                    (int)room.RoomType,
                    Count: numMessages,
                    room.UIDs
                )
            ),
            del,
            reply => privateChat.UpdateMessages(room.InternalID, reply.Payload<MetaChatMessageAll>())
        );

    public RequestHandle RequestPrivateChatPutMsg(
        MetaPrivateChatRoom room,
        IEnumerable<string> strs,
        Done? del = null
    ) =>
        Send(
            RequestNames.PrivateChatPutMsg,
            Named(new PrivateChatPutMsg(Encoded(strs), (int)room.RoomType, room.UIDs)),
            del
        );

    /// <summary>
    /// Needs at least one text in the reply; the first is the room's id.
    /// </summary>
    void KeepChatRoom(CardMessageResponse reply) => ChatRoomID = reply.S[0];

    void MergeRooms(CardMessageResponse reply) => privateChat.UpdateChatrooms(reply.Payload<MetaPrivateChatRoomResp>());
}
