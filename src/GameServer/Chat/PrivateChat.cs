/*
 * Keeps the rooms in which players write privately, and decides who may write, who is heard and
 * which rooms a game sees. Rooms live in the store and are found by their kind and first two
 * members, so a request needs no room number. Each member has a status: Enabled, WaitApproval
 * until he approves or answers, or Disabled once he has left. PutDirect and the public Put both
 * end in the private Put, which checks the line and both sides before storing it. Approve and
 * Leave change the caller's own status and send him his list of rooms again.
 */
using System.Collections.Immutable;
using static PrivateChatRoomStatus;
using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>What two players, or a group of them, write to each other.</summary>
static class PrivateChat
{
    const string GroupBegun = "TX_CHATMESSAGE_GroupBegun";
    /// <summary>
    /// Counts the founder too, so he can name at most 19 others.
    /// </summary>
    const int MostInGroup = 20;
    const int MostGroupsADay = 5; // begun by one player, since those whom he puts there aren't asked

    /// <summary>Writes to somebody with whom there may be no room yet.</summary>
    public static void PutDirect(Player player, Request request)
    {
        var (store, me, other) = (request.Store, player.Record.PublicId, request.Id(0));
        if (other == me || store.PlayerWithPublicId(other) is not { } recipient)
            throw Refusal.Graceful("UnknownPlayer");
        var room = store.FindPrivateRoom(PrivateChatRoomType.Private, me, other);
        // Asked before a room is made. For a room that exists, RefuseUnlessHeard asks the same.
        if (room == null && recipient.Profile.PMStatus == PrivateChatStatus.OptOut)
            throw Refusal.Graceful("ChatOptedOut");
        Put(
            player,
            request,
            room ?? store.AddPrivateRoom(PrivateChatRoomType.Private, "", [new(me, Enabled), Invited(recipient)])
        );
        // Still null if the room was made just now, so lines in a known room don't count as a new
        // approach. A line that Put refuses never gets here.
        if (room == null)
            request.Server.FairShares.Approach(Contact.Chat, player, [recipient], request);
    }

    public static void Put(Player player, Request request)
    {
        var line = request.Arguments<PrivateChatPutMsg>();
        // One who has left still counts as a member here, so he can come back by writing.
        Put(player, request, RoomOf(player, line.RoomType, line.Members, request) ?? throw NotAMember());
    }

    public static void SendLatest(Player player, Request request)
    {
        var asked = request.Arguments<PrivateChatGetAllMsg>();
        var room = RoomOf(player, asked.RoomType, asked.Members, request);
        // Somebody who has left, or was never there, gets an empty answer instead of a refusal.
        // One who has yet to approve can read.
        if (room?.MemberWithId(player.Record.PublicId)!.Status is Enabled or WaitApproval)
            ChatLines.Send(request, room.Room, Refusal.UnlessWithin(asked.Count), Refusal.UnlessGiven(asked.Hash));
        else
            request.Reply.Result(new MetaChatMessageAll());
    }

    /// <summary>
    /// The text is the number of a line, as sent in TimeStamp. If it can't be read as a number, 0
    /// stands in and rooms are listed from the beginning.
    /// </summary>
    public static void ListRooms(Player player, Request request) =>
        ListRooms(
            player,
            request,
            since: long.TryParse(request.Text(0), out var line) ? line : 0,
            Math.Min(request.Number(0, least: 0), request.Consts.chatPMMaxRoomCount)
        );

    /// <summary>
    /// OptOut is looked up with each line, so it also silences old rooms of two. ApproveFirst
    /// matters only when somebody is invited, and leaves rooms that he is already in as they are.
    /// </summary>
    public static void SetStatus(Player player, Request request) =>
        player.Profile.PMStatus = (PrivateChatStatus)
            request.Number(0, least: (int)PrivateChatStatus.OptIn, most: (int)PrivateChatStatus.ApproveFirst);

    /// <summary>Leaves out those who want no private messages, or none from this player.</summary>
    public static void CreateGroup(Player player, Request request)
    {
        var (store, me) = (request.Store, player.Record.PublicId);
        var name = request.TypedText(0).Trim();
        ChatLines.RefuseUnlessPlain(name, request.Consts.cartelMaxNameLength);
        if (!Names.CanBeRead(name))
            throw Refusal.Graceful("UnreadableText");
        ChatLines.TakeTurn(player, request);
        // The founder and duplicates don't count: from me, A, A, B remain A and B.
        var ids = request.Ids.Select(static id => id.ID).Where(id => id != me).Distinct().ToList();
        Refusal.Unless(ids.Count is > 0 and < MostInGroup, "Too few or too many members");
        // One unknown player stops the whole group, while those who don't want it are merely left
        // out below.
        var others = ids.ConvertAll(id => store.PlayerWithPublicId(id) ?? throw Refusal.Graceful("UnknownPlayer"));
        others.RemoveAll(other =>
            other.Profile.PMStatus == PrivateChatStatus.OptOut || MuteRequests.HasMuted(other, me)
        );
        if (others.Count == 0 || player.Profile.PMStatus == PrivateChatStatus.OptOut)
            throw Refusal.Graceful("ChatOptedOut");
        var guest =
            others.Find(other => store.FindPrivateRoom(PrivateChatRoomType.Group, me, other.PublicId) == null)
            ?? throw Refusal.Graceful("ChatGroupExists"); // games couldn't tell the two groups apart
        var notes = player.Record.Notes;
        if (DailyCount.On(request.Now, notes.GroupsBegun) >= MostGroupsADay)
            throw Refusal.Graceful("TooManyInvitations");
        notes.GroupsBegun = DailyCount.OneMore(request.Now, notes.GroupsBegun);
        // The order matters: the first member is the owner, and the second is the guest by whom
        // the room is found.
        var room = store.AddPrivateRoom(
            PrivateChatRoomType.Group,
            name,
            [new(me, Enabled), Invited(guest), .. others.Where(other => other != guest).Select(Invited)]
        );
        // Without a first line the group would keep 0 as its last line, and a list since 0 would
        // leave it out.
        store.AddLine(room, ChatLines.From(player.Record, store, MetaChatType.NewGlobal, GroupBegun, ""));
        request.Server.FairShares.Approach(Contact.Chat, player, others, request);
    }

    /// <summary>For a player who wants to be asked before others may go on writing to him.</summary>
    public static void Approve(Player player, Request request)
    {
        var (room, member) = OwnPlace(player, request);
        // A player who has left stays away; approving doesn't bring him back.
        if (member.Status == WaitApproval)
            request.Store.SaveMembers(room.With(member with { Status = Enabled }));
        ListRooms(player, request, since: 0, request.Consts.chatPMMaxRoomCount);
    }

    /// <summary>Nobody reaches the player there any more, unless he writes again.</summary>
    public static void Leave(Player player, Request request)
    {
        var (room, member) = OwnPlace(player, request);
        var left = room.With(member with { Status = Disabled });
        request.Store.SaveMembers(left);
        // Saving took the room off his list, and deleted it if he was the last. It is passed along
        // from memory so that his game learns of the Disabled status.
        ListRooms(player, request, since: 0, request.Consts.chatPMMaxRoomCount, left);
    }

    /// <param name="left">A room that the player's game still shows.</param>
    static void ListRooms(Player player, Request request, long since, int count, PrivateRoom? left = null)
    {
        var me = player.Record.PublicId;
        var rooms = request.Store.PrivateRoomsOf(me, since, count);
        var shown = rooms.ConvertAll(room => AsSeenBy(me, room, request.Store));
        // Only an outline, since the lines may be gone along with the room.
        if (left != null)
            shown.Add(Outline(me, left, request.Store));
        request.Reply.Result(
            new MetaPrivateChatRoomResp { TimeStamp = $"{rooms.FirstOrDefault()?.LastLine ?? since}", Rooms = shown }
        );
    }

    static void Put(Player player, Request request, PrivateRoom room)
    {
        var (store, me) = (request.Store, player.Record.PublicId);
        var line = ChatLines.Typed(player, request, MetaChatType.NewGlobal, request.Consts.chatPMMaxMessageLength);
        // Nobody could answer him in a room of two, so he can't write either.
        if (player.Profile.PMStatus == PrivateChatStatus.OptOut)
            throw Refusal.Graceful("ChatOptedOut");
        // In a group the line is stored whatever the others' statuses are.
        if (room.Kind == PrivateChatRoomType.Private)
            RefuseUnlessHeard(room.OtherThan(me), hasWritten: room.LastLine > 0, store);
        var member = room.MemberWithId(me)!;
        // Writing approves a room that waited, or rejoins one that was left, and puts it back on
        // the player's list.
        if (member.Status != Enabled)
            store.SaveMembers(room.With(member with { Status = Enabled }));
        store.AddLine(room, line);
    }

    static void RefuseUnlessHeard(RoomMember other, bool hasWritten, Store store)
    {
        if (
            other.Status == Disabled
            || store.PlayerWithPublicId(other.Player)!.Profile.PMStatus == PrivateChatStatus.OptOut
        )
            throw Refusal.Graceful("ChatOptedOut");
        // The first line gets through, as the last line is still 0, so that there is something to
        // approve. The next is refused until the other approves or answers.
        if (other.Status == WaitApproval && hasWritten)
            throw Refusal.Graceful("ChatNotApproved");
    }

    /// <summary>
    /// Callers have already turned away those who opted out, so the rest start as Enabled.
    /// </summary>
    static RoomMember Invited(PlayerRecord player) =>
        new(player.PublicId, player.Profile.PMStatus == PrivateChatStatus.ApproveFirst ? WaitApproval : Enabled);

    static (PrivateRoom Room, RoomMember Member) OwnPlace(Player player, Request request) =>
        RoomOf(player, request.Number(0), [.. request.Ids], request) is { } room
            ? (room, room.MemberWithId(player.Record.PublicId)!)
            : throw NotAMember();

    /// <summary>The room that the request names, if the player is in it or has been.</summary>
    static PrivateRoom? RoomOf(Player player, int type, MetaID[] members, Request request) =>
        members is [var one, var other, ..]
        && request.Store.FindPrivateRoom((PrivateChatRoomType)type, one, other) is { } room
        && room.MemberWithId(player.Record.PublicId) != null
            ? room
            : null;

    static Refusal NotAMember() => Refusal.Graceful("NotAMember");

    static MetaPrivateChatRoom AsSeenBy(string player, PrivateRoom room, Store store)
    {
        var last = store.FindLine(room.Room, room.LastLine.ToString())!;
        // A typed line holds a key and then its value, so the last text is what was written.
        var shown = Outline(player, room, store);
        (shown.TimeStamp, shown.LastMessage, shown.LastSender) = (last.TimeStamp, last.Strs[^1], last.ProfileID);
        return shown;
    }

    /// <summary>The room without its latest line.</summary>
    static MetaPrivateChatRoom Outline(string player, PrivateRoom room, Store store) =>
        new()
        {
            RoomType = room.Kind,
            RoomStatus = room.MemberWithId(player)!.Status,
            Name =
                room.Kind == PrivateChatRoomType.Group
                    ? new(room.Name)
                    : store.PlayerWithPublicId(room.OtherThan(player).Player)!.Profile.Name,
            UIDs = [.. room.Members.Select(static member => new MetaID(member.Player))],
            Owner = room.Members[0].Player == player,
        };
}
