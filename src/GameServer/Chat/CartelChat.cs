namespace Vaskel.GameServer;

/// <summary>What the members of a cartel write to each other, and what the server tells them.</summary>
static class CartelChat
{
    /// <summary>News of a member. The text of each key follows his name.</summary>
    public const string Joined = "TX_CARTELMESSAGE_JoinCartel";
    public const string Left = "TX_CARTELMESSAGE_LeaveCartel";
    public const string Kicked = "TX_CARTELMESSAGE_PlayerKicked";

    /// <summary>Needs the key of the new rank's name.</summary>
    public const string Promoted = "TX_CARTELMESSAGE_Promoted";
    public const string Demoted = "TX_CARTELMESSAGE_Demoted";

    /// <summary>Tells a cartel something about a player.</summary>
    /// <param name="values">What the key's text shows at its tokens.</param>
    public static void Post(Store store, string cartel, PlayerRecord about, string key, params string[] values) =>
        store.AddLine(
            RoomOf(cartel),
            ChatLines.From(about, store, MetaChatType.NewCartel, [key, .. values]),
            isNews: true
        );

    /// <summary>Only members who can answer the request see it.</summary>
    /// <returns>The identifier with which the request can be withdrawn.</returns>
    public static MetaID PostJoinRequest(Store store, string cartel, PlayerRecord from, string words)
    {
        var line = ChatLines.From(from, store, MetaChatType.CartelJoinRequest);
        line.Strs = [from.Profile.Name, new(words), new(from.PublicId), new(""), new($"{line.XP}")];
        return $"{store.AddLine(RoomOf(cartel), line)}";
    }

    /// <summary>
    /// Removes a request to join and returns it, with the player's public identifier as its sender; null if somebody
    /// has answered it already.
    /// </summary>
    public static MetaChatMessage? TakeJoinRequest(Store store, string cartel, MetaID id)
    {
        if (store.FindLine(RoomOf(cartel), id) is not { MsgType: MetaChatType.CartelJoinRequest } line)
            return null;
        store.RemoveLine(id);
        return line;
    }

    /// <summary>For a cartel that no longer exists.</summary>
    public static void Clear(Store store, string cartel) => store.RemoveLines(RoomOf(cartel));

    public static void Put(Player player, Request request)
    {
        var place = Membership.Of(player, request);
        var line = ChatLines.Typed(
            player,
            request,
            MetaChatType.NewCartel,
            request.Consts.chatMaxMessageLength,
            mayBrag: true
        );
        request.Store.AddLine(RoomOf(place.Cartel), line);
    }

    /// <summary>Writes a plain text in the player's name.</summary>
    public static void Add(Player player, Request request, string text) =>
        request.Store.AddLine(
            RoomOf(Membership.Of(player, request).Cartel),
            ChatLines.Said(player.Record, request.Store, MetaChatType.NewCartel, text)
        );

    public static void SendLatest(Player player, Request request)
    {
        if (request.Store.CartelOf(player.Record.Id) is { } place)
            ChatLines.Send(
                request,
                RoomOf(place.Cartel),
                request.Number(0),
                request.Text(0),
                hidden: place.AnswersRequests ? null : MetaChatType.CartelJoinRequest
            );
        else
        {
            MemberRequests.TellOutsider(player, request);
            request.Reply.Result(new MetaChatMessageAll());
        }
    }

    /// <summary>Sends single lines, without those that are gone or that the member can't read.</summary>
    public static void SendLines(Player player, Request request)
    {
        var place = Membership.Of(player, request);
        request.Reply.Add(
            MetaMessageResponseID.ResponseChatMessage,
            request
                .Ids.Distinct()
                .Take(Store.LinesKept)
                .Select(id => request.Store.FindLine(RoomOf(place.Cartel), id))
                .OfType<MetaChatMessage>()
                .Where(line => place.AnswersRequests || line.MsgType != MetaChatType.CartelJoinRequest)
                .ToList()
        );
    }

    static string RoomOf(string cartel) => $"cartel/{cartel}";
}
