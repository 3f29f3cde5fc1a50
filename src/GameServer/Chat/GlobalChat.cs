using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>The one room in which everybody can write.</summary>
static class GlobalChat
{
    public const string Room = "global";

    // Each line uses up some of a player's time to talk, or one who never stops would push out what others say.
    static readonly TimeSpan timeForALine = TimeSpan.FromSeconds(15);
    static readonly TimeSpan mostAtOnce = 20 * timeForALine;

    public static void Find(Player player, Request request) => request.Reply.Result([Room]);

    public static void Put(Player player, Request request)
    {
        RefuseUnlessKnown(request);
        var line = ChatLines.Typed(player, request, MetaChatType.NewGlobal, request.Consts.chatMaxMessageLength);
        TakeTime(player.Record.Notes, request.Now);
        var number = request.Store.AddLine(Room, line);
        if (request.Server.FairShares.MakeRoom(number, request) is { } older)
            request.Store.RemoveLine($"{older}");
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
        ChatLines.Send(request, Room, asked.Count, asked.Hash, muted: MuteRequests.MutedBy(player.Record));
    }

    static void TakeTime(PlayerNotes notes, DateTime now)
    {
        var used = notes.TalkedUntil - now;
        if (used < TimeSpan.Zero || used > mostAtOnce) // more is possible only if the clock was ahead
            used = TimeSpan.Zero;
        if (used + timeForALine > mostAtOnce)
            throw Refusal.Graceful("ChatTooFast");
        notes.TalkedUntil = now + used + timeForALine;
    }

    static void RefuseUnlessKnown(Request request) => Refusal.Unless(request.Id(0) == Room, "There is no such room");
}
