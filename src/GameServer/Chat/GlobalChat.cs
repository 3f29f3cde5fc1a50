using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>The one room in which everybody can write.</summary>
static class GlobalChat
{
    const string Room = "global";

    public static void Find(Player player, Request request) => request.Reply.Result([Room]);

    public static void Put(Player player, Request request)
    {
        Refusal.Unless(request.Id(0) == Room, "There is no such room");
        request.Store.AddLine(
            Room,
            ChatLines.Typed(player, request, MetaChatType.NewGlobal, request.Consts.chatMaxMessageLength)
        );
    }

    public static void SendLatest(Player player, Request request)
    {
        var asked = request.Arguments<ChatGetAll>();
        ChatLines.Send(request, Room, asked.Count, asked.Hash);
    }
}
