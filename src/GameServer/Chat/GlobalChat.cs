using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>The one room in which everybody can write.</summary>
static class GlobalChat
{
    const string Room = "global";

    public static void Find(Player player, Request request) => request.Reply.Result([Room]);

    public static void Put(Player player, Request request)
    {
        RefuseUnlessKnown(request);
        request.Store.AddLine(
            Room,
            ChatLines.Typed(player, request, MetaChatType.NewGlobal, request.Consts.chatMaxMessageLength)
        );
    }

    /// <summary>Writes a plain text in the player's name.</summary>
    public static void Add(Player player, Request request, string text)
    {
        RefuseUnlessKnown(request);
        request.Store.AddLine(Room, ChatLines.Said(player.Record, request.Store, MetaChatType.NewGlobal, text));
    }

    public static void SendLatest(Player player, Request request)
    {
        var asked = request.Arguments<ChatGetAll>();
        ChatLines.Send(request, Room, asked.Count, asked.Hash);
    }

    static void RefuseUnlessKnown(Request request) => Refusal.Unless(request.Id(0) == Room, "There is no such room");
}
