namespace Vaskel.GameServer;

/// <summary>
/// How much of what all players share those at one address may take: lines in the global chat, and the attention of somebody
/// who doesn't know them. Anybody can make himself many profiles, so limits for each profile alone would hold nobody. And
/// nobody is refused for what others do elsewhere, or a few could use everything up.
/// </summary>
sealed class FairShares
{
    // In a day, of each kind of contact.
    const int MostAddressed = 20; // by one player
    const int MostFromAnAddress = 5; // to one player: from a whole family, if all of them are new

    const int LinesRead = 50; // in the global chat, as games show them
    const int MostLinesOfAnAddress = 40; // among these, when others have written too

    readonly RateLimit addressed = new(MostAddressed, TimeSpan.FromDays(1));
    readonly RateLimit fromAddresses = new(MostFromAnAddress, TimeSpan.FromDays(1));
    readonly Dictionary<string, string> homes = []; // the address from which each player was last heard
    readonly List<(long Line, string Address)> lines = []; // the latest in the global chat

    /// <summary>
    /// Counts that a player turns to others, and refuses gracefully if that is too often for people who don't know him. Call it
    /// last: what it counts stays counted if the request is refused afterwards.
    /// </summary>
    public void Approach(Contact kind, Player player, IEnumerable<PlayerRecord> others, Request request)
    {
        var strangers = others.Where(other => !Knows(other, player.Record, request.Store)).ToList();
        if (strangers.Count == 0)
            return;
        var sender = $"{kind} {player.Record.Id}";
        if (addressed.IsUsedUp(sender, request.Now))
            throw Refusal.Graceful(kind == Contact.Chat ? "ChatNewTooMany" : "TooManyInvitations");
        var ways = strangers
            .FindAll(other => homes.GetValueOrDefault(other.Id) != request.Sender) // a school or a party may share one
            .ConvertAll(other => $"{kind} {request.Sender} {other.Id}");
        if (ways.Exists(way => fromAddresses.IsUsedUp(way, request.Now)))
            throw Refusal.Graceful(kind == Contact.Chat ? "ChatNewTooOften" : "InvitedTooOften");
        addressed.Count(sender);
        ways.ForEach(fromAddresses.Count);
    }

    /// <summary>Takes in where a player is.</summary>
    public void Note(Player player, Request request) => homes[player.Record.Id] = request.Sender;

    /// <summary>Takes in a new line of the global chat.</summary>
    /// <returns>
    /// An older line from the same address that has to make room for it, as otherwise the last lines of others would. Null if
    /// that isn't necessary.
    /// </returns>
    public long? MakeRoom(long line, Request request)
    {
        var address = request.Sender;
        if (lines.Count == 0) // nobody knows any more where those from before the server's start came from
            lines.AddRange(request.Store.LinesBefore(GlobalChat.Room, line, LinesRead).Select(static old => (old, "")));
        lines.Add((line, address));
        if (lines.Count <= LinesRead)
            return null;
        var isTooMuch = lines.Count(other => other.Address == address) > MostLinesOfAnAddress;
        var oldest = isTooMuch ? lines.FindIndex(other => other.Address == address) : 0;
        var (removed, _) = lines[oldest];
        lines.RemoveAt(oldest);
        return oldest > 0 ? removed : null;
    }

    /// <summary>Whether they are in the same cartel, have played a duel to its end, or he has written to the other.</summary>
    static bool Knows(PlayerRecord player, PlayerRecord other, Store store) =>
        (player.Profile.CartelUID is { } cartel && cartel == other.Profile.CartelUID)
        || player.Notes.Opponents.Contains(other.PublicId)
        || (
            store.FindPrivateRoom(PrivateChatRoomType.Private, player.PublicId, other.PublicId) is { } room
            && store.HasWritten(player.PublicId, room.Room)
        );
}

/// <summary>A way to reach somebody who hasn't asked for it.</summary>
enum Contact
{
    /// <summary>The first line of a private chat, or a group that he finds himself in.</summary>
    Chat,

    /// <summary>From a cartel.</summary>
    Invitation,
}
