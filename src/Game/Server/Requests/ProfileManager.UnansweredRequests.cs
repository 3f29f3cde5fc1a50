/*
 * Builds requests whose types are written out as text here instead of being taken from
 * RequestNames. They still go through Send, so the ending of the type decides the path: of these,
 * only CartelCardsQ is quick.
 */
using static RequestArguments;
using Done = System.Action<RequestHandle>;

// Requests that are part of the protocol, but that no screen sends and no server answers.
public partial class ProfileManager
{
    public RequestHandle RequestChatSetMutes(IEnumerable<MetaID> IDs, IEnumerable<string> names, Done? del = null) =>
        Send("ChatSetMutes", With([.. names], [], IDs), del);

    public RequestHandle RequestPrivateChatApprove(MetaPrivateChatRoom room, Done? del = null) =>
        Send("PrivateChatApprove", With([], [(int)room.RoomType], room.UIDs), del, MergeRooms);

    public RequestHandle RequestPrivateChatLeave(MetaPrivateChatRoom room, Done? del = null) =>
        Send("PrivateChatLeave", With([], [(int)room.RoomType], room.UIDs), del, MergeRooms);

    public RequestHandle RequestPrivateChatCreateGroup(
        string groupName,
        IEnumerable<MetaID> members,
        Done? del = null
    ) => Send("PrivateChatCreateGroup", With(Encoded(groupName), u: members), del);

    public RequestHandle RequestCartelUpdateChat(IEnumerable<MetaID> messageInternalIDs, Done? del = null) =>
        Send("CartelChatGetItems", With(u: messageInternalIDs), del);

    public RequestHandle RequestCartelCards(MetaID internalID, Done? del = null) =>
        Send("CartelCardsQ", With(u: [internalID]), del);

    public RequestHandle RequestCartelMotdPut(string msg, Done? del = null) =>
        Send("CartelMotdPut", With(Encoded(msg)), del);

    public RequestHandle RequestCartelDonate(IEnumerable<string> fids, Done? del = null) =>
        Send("CartelDonate", With([.. fids]), del);

    /// <summary>
    /// The first id is the one to level up and the rest are consumed, so the order must stay.
    /// Levelling 7 with 8 and 9 at once sends the number 1 and the ids 7, 8, 9. With nothing to
    /// consume, the list holds just the first id.
    /// </summary>
    public RequestHandle RequestLevelUpSpecific(
        MetaID internalID,
        IEnumerable<MetaID> consumeIDs,
        bool immediate,
        Done? del = null
    ) => Send("LevelUpSpecific", With([], [Flag(immediate)], [internalID, .. consumeIDs]), del);

    /// <summary>
    /// The index is sent as given, without a check of its range.
    /// </summary>
    public RequestHandle RequestSellTree(int treeIndex, Done? del = null) =>
        Send("SellTree", With(i: [treeIndex]), del);

    /// <summary>
    /// The streak travels as its enum number, so the numbering of MetaStreakType is part of the
    /// protocol.
    /// </summary>
    public RequestHandle RequestBuyStreak(MetaStreakType streakType, Done? del = null) =>
        Send("BuyStreak", With(i: [(int)streakType]), del);

    public RequestHandle RequestQuestFinish(string questUID, Done? del = null) =>
        Send("QuestFinish", With([questUID]), del);
}
