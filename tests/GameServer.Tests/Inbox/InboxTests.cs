/*
 * Checks the post box: gifts are paid once, posts wait or end at their time, and nobody can act on
 * a post that isn't his. The constructor writes the welcome posts before a server starts, so that
 * a new player finds a gift at index 0 and news at index 1. Tests fetch the box through Posts, act
 * on a post by its InternalID, and then compare the player's amounts or fetch the box again.
 */
using static MetaMessageResponseID;

namespace Vaskel.GameServer.Tests;

public class InboxTests : ServerTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so the table is in place before the first
    /// NewPlayer starts a server. The 7 of the gift is the amount that the tests look for.
    /// </summary>
    public InboxTests() =>
        Server.Write(
            "files/WelcomePosts.JSON",
            """[{ "name": "Gift", "rewards": ["commodityHard:7", "pack"] }, { "name": "News" }]"""
        );

    [Fact]
    public async Task A_gift_is_paid_once_and_news_stay_until_they_are_removed()
    {
        var player = await NewPlayer();
        var posts = await Posts(player);
        Assert.Equal(
            [MetaMessageType.MsgTypeNewCard, MetaMessageType.MsgTypeNewText],
            posts.Select(static p => p.MsgType)
        );

        var shown = (await Granted(player.Ask("ActionPost", u: [posts[0].InternalID!]))).Rewards;
        await Granted(player.Ask("ReadPost", u: [posts[1].InternalID!]));

        Assert.Equal(7, player.Amount("commodityHard"));
        Assert.Equal(["0", "1"], shown.Keys.Order()); // what lies open, and the pack
        // The gift went when it was paid, while the news still count after they have been read;
        // only DismissPost removes them.
        Assert.Equal(1, (await player.Ask("PostBoxNumQ")).Result.I[0]);
        Assert.True((await Posts(player)).Single().IsOpened);
        await Granted(player.Ask("DismissPost", u: [posts[1].InternalID!]));
        Assert.Empty(await Posts(player));
    }

    [Fact]
    public async Task A_developer_sends_himself_a_gift_that_waits_and_one_that_ends()
    {
        var player = await NewPlayer();
        foreach (var date in (string[])["ClaimDate:90", "ExpireDate:90"])
            await Granted(player.Ask("DebugAddPost", ["title", "text", "commodityHard:5", "value", date], [1, 0]));
        // The welcome posts are in the same box, so the two new ones are picked out by title:
        // index 0 can be claimed after 90 minutes, index 1 ends then.
        var posts = (await Posts(player)).Where(static post => post.Text(0) == "title").ToList();

        Assert.All(posts, static post => Assert.Equal("value", post.Text(4)));
        await IsRefused(player.Ask("ActionPost", u: [posts[0].InternalID!]));
        // One minute past both limits: the waiting gift can now be taken and the other has ended.
        // The total is therefore 5 and not 10.
        Clock.Advance(TimeSpan.FromMinutes(91));
        await Granted(player.Ask("ActionPost", u: [posts[0].InternalID!]));
        await IsDeclined(player.Ask("ActionPost", u: [posts[1].InternalID!])); // it may end while he looks at it
        Assert.Equal(5, player.Amount("commodityHard"));
        await IsRefused(player.Ask("DebugAddPost", ["title", "text", "no card", "ClaimDate:soon"], [1, 0]));
    }

    [Fact]
    public async Task A_gift_named_in_many_ways_is_still_one_gift()
    {
        var player = await NewPlayer();
        string gift = (await Posts(player))[0].InternalID!;

        // For a gift 12 these are 012, +12, 12 after a space, 12.0 and 12e0, which a lenient
        // parser would read as the same number.
        foreach (var other in (string[])[$"0{gift}", $"+{gift}", $" {gift}", $"{gift}.0", $"{gift}e0"])
        {
            await IsDeclined(player.Ask("ActionPost", u: [other]));
            // One bad id spoils the whole request: had the good one been paid here, the claim
            // after the loop couldn't succeed.
            await IsDeclined(player.Ask("ActionPost", u: [gift, other]));
        }
        // The same id twice in one request is granted but pays once, 7 and not 14.
        await Granted(player.Ask("ActionPost", u: [gift, gift]));

        Assert.Equal(7, player.Amount("commodityHard"));
    }

    /// <summary>Whatever is refused must not change anybody, so one world serves for all.</summary>
    [Fact]
    public async Task Nobody_reaches_what_is_not_his_or_no_longer()
    {
        var (owner, other) = (await NewPlayer(), await NewPlayer());
        string gift = (await Posts(owner))[0].InternalID!;
        string used = (await Posts(other))[0].InternalID!;
        // The other player opens his own gift first, so that its id stands for a post that no
        // longer exists.
        await Granted(other.Ask("ActionPost", u: [used]));
        var before = (await StateOf(owner), await StateOf(other));

        (string Type, string[] Texts, int[] Numbers, string[] Ids)[] requests =
        [
            ("ActionPost", [], [], [gift]),
            ("ActionPost", [], [], [used]),
            ("ActionPost", [], [], ["no number"]),
            ("DismissPost", [], [], [gift]),
            ("ReadPost", [], [], [gift]),
            ("LBsQ", ["Trophies", "yesterday"], [1, 1, 1], []),
            ("LBsQ", ["Trophies", "0"], [1, -1, 1], []),
            ("LBsQ", ["Trophies"], [1, 1, 1], []),
        ];
        foreach (var (type, texts, numbers, ids) in requests)
        {
            var request = other.Ask(type, texts, numbers, ids);
            await (ids.Length > 0 ? IsDeclined(request) : IsRefused(request)); // an honest game may not know yet that a post has gone
        }

        Assert.Equal(before, (await StateOf(owner), await StateOf(other)));
        // The owner still has his gift and his news; the other has only his news, since he used
        // his gift before the requests.
        Assert.Equal((2, 1), ((await Posts(owner)).Length, (await Posts(other)).Length));
    }

    /// <summary>
    /// Asks the server anew at each call, so the result shows the box as it is now. The tests rely
    /// on the order in which the posts arrive.
    /// </summary>
    static async Task<MetaMessage[]> Posts(RawClient player) =>
        (await Granted(player.Ask("PostBox"))).Only(ResponseMessages).Payload<MetaMessage[]>();
}
