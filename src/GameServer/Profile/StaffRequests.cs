/*
 * Carries out staff and developer requests: bans, gifts, news to everybody, test posts, limits on
 * new profiles and chat filling. Ban, Gift and Shout first check a permit in the sender's profile,
 * the first two through OtherPlayer, which also finds the target. A target's record is changed
 * directly and must be stored with SaveForLater, while changes to the sender stay on his Player,
 * whose SaveAndTell stores them. NamedRewards and NamedSender turn the request's texts into
 * checked values for several handlers.
 */
using System.Globalization;
using System.Net;
using static RequestArguments;

namespace Vaskel.GameServer;

/// <summary>Requests that need a role from the operator, or a server that was started for developers.</summary>
static class StaffRequests
{
    /// <summary>
    /// Keeps the end of a ban within the range of DateTime; AddDays would throw for the largest
    /// int.
    /// </summary>
    const int LongestBanInDays = 36500;
    /// <summary>
    /// Comes to 525600 minutes, or 365 days, as the longest delay for a post's dates.
    /// </summary>
    const int MostMinutes = 60 * 24 * 365;

    /// <summary>A ban of no days lifts an earlier one.</summary>
    public static void Ban(Player player, Request request)
    {
        var ban = request.Arguments<BanProfile>();
        // 1 means the chat and 0 the whole profile. The choice decides both the permit that is
        // needed and the field that is changed.
        var isFromChat = Refusal.UnlessWithin(ban.From, 0, 1) == 1;
        // A negative number is refused, but one that is too large is only cut to the longest ban.
        var days = Math.Min(Refusal.UnlessWithin(ban.Days, least: 0), LongestBanInDays);
        var permit = isFromChat ? MetaUserPermitIndex.ChatBan : MetaUserPermitIndex.ProfileBan;
        var other = OtherPlayer(player, ban.Player, permit, request);
        // With 0 days the end is the present moment, so the new date replaces a later one and
        // Block doesn't count it as lasting.
        var end = new ServerTime(request.Now.AddDays(days));
        if (isFromChat)
            other.Profile.ChatBanUntil = end;
        else
            Block(other, end, request);
        request.Store.SaveForLater(other);
    }

    /// <summary>Whoever plays fair shouldn't see a cheat above himself, and no season's end should pay him.</summary>
    static void Block(PlayerRecord player, ServerTime end, Request request)
    {
        player.Notes.BlockedUntil = end;
        // Only a ban that still lasts removes scores. Lifting one doesn't bring them back.
        if (end.Time > request.Now)
            request.Store.RemoveScores(player.Id);
    }

    /// <summary>
    /// Gives another player the rewards that the request's texts name. The target and the permit
    /// are checked before the rewards, and nothing is granted if either check fails.
    /// </summary>
    public static void Gift(Player player, Request request)
    {
        var other = OtherPlayer(player, request.Id(0), MetaUserPermitIndex.Gift, request);
        // The temporary Player makes the grant work on the recipient's cards. Grant is used
        // instead of GrantAndShow because the reply goes to the sender, who should see no reward
        // screen.
        new Player(other, request).Grant(NamedRewards(request));
        request.Store.SaveForLater(other);
    }

    /// <summary>
    /// Puts news into every player's inbox: a title, a text, the caption of a button, and the web page that it opens.
    /// </summary>
    public static void Shout(Player player, Request request)
    {
        Refusal.Unless(player.Profile.Permits(MetaUserPermitIndex.Shout, request.Consts), "Not permitted");
        var news = request.Arguments<ShoutEveryone>();
        // An empty page is allowed. Anything else must be an absolute https address, so plain http
        // and relative paths are refused.
        Refusal.Unless(
            news.Page == ""
                || (Uri.TryCreate(news.Page, UriKind.Absolute, out var page) && page.Scheme == Uri.UriSchemeHttps),
            "Not the address of a web page"
        );
        Posts.SendToEverybody(
            request.Store,
            new MetaMessage
            {
                MsgType = MetaMessageType.MsgTypeNewText,
                Flags = (int)MetaMessage.InBoxGroup.News,
                Strs = [news.Title, news.Text, news.Button, news.Page],
            }
        );
    }

    /// <summary>
    /// Grants to the sender himself. One unknown name refuses the whole list before anything is
    /// given.
    /// </summary>
    public static void AddReward(Player player, Request request) => player.GrantAndShow(NamedRewards(request));

    /// <summary>Sends the developer a post: a present, or news with a web page.</summary>
    public static void AddPost(Player player, Request request)
    {
        // The third text depends on the kind of post: a reward's name for a present, a page for
        // news. Only the name is checked against the tables.
        var (title, text, content) = (request.Text(0), request.Text(1), request.Text(2));
        var isPresent = request.Number(0, least: 0, most: 1) == 1;
        Refusal.Unless(!isPresent || request.Tables.IsReward(content), "There is no such card");
        var post = isPresent
            ? Posts.Gift(title, text, [content])
            : new MetaMessage
            {
                MsgType = MetaMessageType.MsgTypeNewText,
                Flags = (int)MetaMessage.InBoxGroup.News,
                Strs = [new(title), new(text), new("TX_DIALOG_Continue"), new(content)],
            };
        // Multiplying by 0 or 1 adds the whole mask or nothing, and the flags set above stay.
        post.Flags |= request.Number(1, least: 0, most: 1) * MetaMessage.AutoActionMask;
        // The first three texts are used up above. Of the rest, "ClaimDate:90" makes the post
        // claimable 90 minutes from now, "ExpireDate:90" ends it then, and any other text is
        // appended to Strs.
        for (var i = 3; i < request.TextCount; i++)
        {
            var extra = request.Text(i);
            if (MinutesOf(nameof(MetaMessage.ClaimDate), extra) is { } wait)
                post.ClaimDate = new ServerTime(request.Now.AddMinutes(wait));
            else if (MinutesOf(nameof(MetaMessage.ExpireDate), extra) is { } life)
                post.ExpireDate = new ServerTime(request.Now.AddMinutes(life));
            else
                post.Strs = [.. post.Strs!, new(extra)];
        }
        Posts.Send(request.Store, player.Record.Id, post);

        // Null means that the text lacks this prefix, so the caller tries the next meaning. A text
        // with the prefix but no readable number goes to the range check as null, and isn't taken
        // for an ordinary text.
        static int? MinutesOf(string date, string extra) =>
            extra.StartsWith($"{date}:", StringComparison.Ordinal)
                ? Refusal.UnlessWithin(
                    int.TryParse(extra[(date.Length + 1)..], CultureInfo.InvariantCulture, out var minutes)
                        ? minutes
                        : null,
                    least: 0,
                    most: MostMinutes
                )
                : null;
    }

    /// <summary>Writes to the log whether an address may make more profiles in this hour.</summary>
    public static void ShowLimit(Player _, Request request)
    {
        var sender = NamedSender(request);
        var isUsedUp = request.Server.NewProfiles.IsUsedUp(sender, request.Now);
        Log.Info($"[SERVER] {sender} {(isUsedUp ? "has made all the profiles it may" : "may make more profiles")}");
    }

    /// <summary>Lets an address make new profiles again, for whoever tries the first start over and over.</summary>
    public static void LiftLimit(Player _, Request request) => request.Server.NewProfiles.Forget(NamedSender(request));

    /// <summary>Does one of the functions that have no request of their own.</summary>
    public static void Try(Player player, Request request)
    {
        var (first, second) = (request.Text(0), request.Text(1));
        switch ((MetaDebugFunction)request.Number(0))
        {
            case MetaDebugFunction.Refuse:
                // Fails on purpose, with the second text as the message and the error type found
                // from the first.
                throw new Refusal(second, ServerErrorTexts.TypeOf(first));
            // The guard sends names that aren't commodities to the default case, which refuses
            // them.
            case MetaDebugFunction.SetAmount when request.Tables.Card(first) is CommodityCardDefinition:
                var amount = Refusal.UnlessWithin(int.TryParse(second, out var number) ? number : null, least: 0);
                // Add takes a change, not a total: going from 300 to 50 adds -250. This way the
                // clamping and counting in Add apply here too.
                player.Add(first, amount - player.Amount(first));
                break;
            default:
                throw new Refusal("There is no such function, or not with these texts");
        }
    }

    /// <summary>Fills the chats that the developer can write in, with each of his texts in turn.</summary>
    public static void FillChats(Player player, Request request)
    {
        var texts = Enumerable.Range(0, request.TextCount).Select(request.TypedText).ToList();
        var (global, cartel) = (request.Number(0, 0, Store.LinesKept), request.Number(1, 0, Store.LinesKept));
        // Without texts, the remainder below would divide by zero, so an empty list passes only if
        // no lines are wanted.
        Refusal.Unless(texts.Count > 0 || global + cartel == 0, "There is nothing to write");
        // All texts are checked before the first line is written, so one bad text leaves both
        // chats untouched.
        texts.ForEach(text => ChatLines.RefuseUnlessPlain(text, request.Consts.chatMaxMessageLength));
        // The remainder starts the texts over: five lines from two texts use 0, 1, 0, 1, 0. The
        // cartel's chat begins with the first text again.
        for (var i = 0; i < global; i++)
            GlobalChat.Add(player, request, texts[i % texts.Count]);
        for (var i = 0; i < cartel; i++)
            CartelChat.Add(player, request, texts[i % texts.Count]);
    }

    /// <summary>
    /// Both limit requests name the sender through SenderAt, so showing and lifting look under the
    /// same key.
    /// </summary>
    static string NamedSender(Request request) =>
        IPAddress.TryParse(request.Text(0), out var address)
            ? Endpoint.SenderAt(address)
            : throw new Refusal("Not a network address");

    /// <summary>
    /// Takes all texts of the request as rewards. A request without texts passes and yields an
    /// empty list.
    /// </summary>
    static List<string> NamedRewards(Request request)
    {
        var rewards = Enumerable.Range(0, request.TextCount).Select(index => request.Text(index)).ToList();
        Refusal.Unless(rewards.TrueForAll(request.Tables.IsReward), "There is no such card");
        return rewards;
    }

    /// <summary>
    /// The permit is checked before the lookup, so a player without it can't learn which
    /// identifiers exist. The sender's own identifier gets the same answer as an unknown one.
    /// </summary>
    static PlayerRecord OtherPlayer(Player player, MetaID id, MetaUserPermitIndex permit, Request request)
    {
        Refusal.Unless(player.Profile.Permits(permit, request.Consts), "Not permitted");
        return request.Store.PlayerWithPublicId(id) is { } other && other.Id != player.Record.Id
            ? other
            : throw Refusal.Graceful("UnknownPlayer");
    }
}
