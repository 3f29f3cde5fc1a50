namespace Vaskel.GameServer;

/// <summary>What needs a role from the operator, or a server that was started for developers.</summary>
static class StaffRequests
{
    const int LongestBanInDays = 36500;

    /// <summary>A ban of no days lifts one.</summary>
    public static void Ban(Player player, Request request)
    {
        var isFromChat = request.Number(0, least: 0, most: 1) == 1;
        var end = new ServerTime(request.Now.AddDays(Math.Min(request.Number(1, least: 0), LongestBanInDays)));
        var other = OtherPlayer(
            player,
            request,
            isFromChat ? MetaUserPermitIndex.ChatBan : MetaUserPermitIndex.ProfileBan
        );
        if (isFromChat)
            other.Profile.ChatBanUntil = end;
        else
            other.Notes.BlockedUntil = end;
        request.Store.SaveForLater(other);
    }

    public static void Gift(Player player, Request request)
    {
        var other = OtherPlayer(player, request, MetaUserPermitIndex.Gift);
        new Player(other, request).Grant(NamedRewards(request));
        request.Store.SaveForLater(other);
    }

    /// <summary>Puts news into every player's inbox: a title, a text, the caption of a button, and the web page that it opens.</summary>
    public static void Shout(Player player, Request request)
    {
        Refusal.Unless(player.Profile.Permits(MetaUserPermitIndex.Shout, request.Consts), "Not permitted");
        var texts = Enumerable.Range(0, 4).Select(request.TypedText).ToArray();
        Refusal.Unless(
            texts[3] == ""
                || (Uri.TryCreate(texts[3], UriKind.Absolute, out var page) && page.Scheme == Uri.UriSchemeHttps),
            "Not the address of a web page"
        );
        Posts.SendToEverybody(
            request.Store,
            new MetaMessage
            {
                MsgType = MetaMessageType.MsgTypeNewText,
                Flags = (int)MetaMessage.InBoxGroup.News,
                Strs = Array.ConvertAll(texts, static text => new MetaUTF8String(text)),
            }
        );
    }

    public static void AddReward(Player player, Request request) => player.GrantAndShow(NamedRewards(request));

    static List<string> NamedRewards(Request request)
    {
        var rewards = Enumerable.Range(0, request.TextCount).Select(index => request.Text(index)).ToList();
        Refusal.Unless(rewards.TrueForAll(request.Tables.IsReward), "There is no such card");
        return rewards;
    }

    static PlayerRecord OtherPlayer(Player player, Request request, MetaUserPermitIndex permit)
    {
        Refusal.Unless(player.Profile.Permits(permit, request.Consts), "Not permitted");
        return request.Store.PlayerWithPublicId(request.Id(0)) is { } other && other.Id != player.Record.Id
            ? other
            : throw Refusal.Graceful("UnknownPlayer");
    }
}
