using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>What two players write to each other. Their games name a room by its two members.</summary>
static class PrivateChat
{
    /// <summary>Writes to somebody with whom there may be no room yet.</summary>
    public static void PutDirect(Player player, Request request) => Put(player, request, request.Id(0));

    public static void Put(Player player, Request request)
    {
        var line = request.Arguments<PrivateChatPutMsg>();
        var room = RoomOf(player, line.RoomType, line.Members, request) ?? throw Refusal.Graceful("NotAMember");
        Put(player, request, room.OtherThan(player.Record.PublicId));
    }

    public static void SendLatest(Player player, Request request)
    {
        var asked = request.Arguments<PrivateChatGetAllMsg>();
        if (RoomOf(player, asked.RoomType, asked.Members, request) is { } room)
            ChatLines.Send(request, room.Room, Refusal.UnlessWithin(asked.Count), Refusal.UnlessGiven(asked.Hash));
        else
            request.Reply.Result(new MetaChatMessageAll());
    }

    public static void ListRooms(Player player, Request request)
    {
        var since = long.TryParse(request.Text(0), out var line) ? line : 0;
        var me = player.Record.PublicId;
        var rooms = request.Store.PrivateRoomsOf(me, since, request.Number(0, least: 0));
        request.Reply.Result(
            new MetaPrivateChatRoomResp
            {
                TimeStamp = $"{rooms.FirstOrDefault()?.LastLine ?? since}",
                Rooms = rooms.ConvertAll(room => AsSeenBy(me, room, request.Store)),
            }
        );
    }

    public static void SetStatus(Player player, Request request) =>
        player.Profile.PMStatus = (PrivateChatStatus)
            request.Number(0, least: (int)PrivateChatStatus.OptIn, most: (int)PrivateChatStatus.ApproveFirst);

    static void Put(Player player, Request request, string recipient)
    {
        var store = request.Store;
        var me = player.Record.PublicId;
        if (recipient == me || store.PlayerWithPublicId(recipient) is not { } other)
            throw Refusal.Graceful("UnknownPlayer");
        var line = ChatLines.Typed(player, request, MetaChatType.NewGlobal, request.Consts.chatPMMaxMessageLength);
        if (player.Profile.PMStatus != PrivateChatStatus.OptIn || other.Profile.PMStatus != PrivateChatStatus.OptIn)
            throw Refusal.Graceful("ChatOptedOut");
        store.AddLine(store.FindPrivateRoom(me, recipient) ?? store.AddPrivateRoom(me, recipient), line);
    }

    /// <summary>The room that the request names, if the player is in it.</summary>
    static PrivateRoom? RoomOf(Player player, int type, MetaID[] members, Request request) =>
        type == (int)PrivateChatRoomType.Private
        && members is [var one, var other]
        && (one == player.Record.PublicId || other == player.Record.PublicId)
            ? request.Store.FindPrivateRoom(one, other)
            : null;

    static MetaPrivateChatRoom AsSeenBy(string player, PrivateRoom room, Store store)
    {
        var last = store.FindLine(room.Room, room.LastLine.ToString())!;
        return new MetaPrivateChatRoom
        {
            TimeStamp = last.TimeStamp,
            Name = store.PlayerWithPublicId(room.OtherThan(player))!.Profile.Name,
            LastMessage = last.Strs[^1],
            LastSender = last.ProfileID,
            UIDs = [room.Owner, room.Guest],
            Owner = room.Owner == player,
        };
    }
}
