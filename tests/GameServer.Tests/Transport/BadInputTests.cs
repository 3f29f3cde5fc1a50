/*
 * Sends the server damaged, unknown and absurd requests and checks that they are refused without a
 * trace. Some inputs are bad before there is a request to read, such as noise, cut fields or odd
 * queries; others are proper requests with a bad name or bad arguments. The player's state is
 * taken before and after, so a refusal that had changed something shows as a difference. The
 * remaining tests check which addresses count as one sender and which paths can be fetched.
 */
using System.Net;

namespace Vaskel.GameServer.Tests;

public class BadInputTests : ServerTest
{
    /// <summary>
    /// These names are drawn upon by the test with random arguments; a request that isn't listed
    /// here gets none of them.
    /// </summary>
    static readonly string[] requestsWithArguments =
    [
        "Connect",
        "CreateProfile",
        "LogIn",
        "DataFileRequest",
        "HotTweak",
        "SetClientData2",
        "ProfileRename",
        "ProfileLocationChange",
        "RegisterNotifications",
        "RegisterFB",
        "RedeemInvite",
        "ProfilePeek",
        "QueryGameCentre",
        "VerifyCode",
        "TransferProfile",
        "BanProfile",
        "GiftOtherUser",
        "StartMission",
        "EndMission",
        "StarBarReward",
        "Consume",
        "LevelUp",
        "CollectRewards",
        "PurchaseItem",
        "AssignIIDs",
        "PrivateChatCreateGroup",
        "PrivateChatApprove",
        "PrivateChatLeave",
        "DebugStoreProfileCloneData",
        "DebugApplyProfileCloneData",
        "DebugSpamChatRoom",
        "DebugAddReward",
        "DebugRemoveCard",
    ];

    [Fact]
    public async Task What_is_not_sealed_or_not_a_request_is_refused_and_the_next_one_is_served()
    {
        var player = await NewPlayer();
        var before = await StateOf(player);
        // Good as it stands: the broken fields below are cut from it, so they fail for their
        // damage and not for what they say.
        var sealedWell = Protocol.Installed.SealRequest(
            $$"""{ "n": {{player.Next}}, "p": "{{player.Identity}}", "k": "7" }"""
        );
        var noise = new byte[500];
        new Random(1).NextBytes(noise);
        byte[][] fields =
        [
            [],
            noise,
            sealedWell[..^1],
            [.. noise[..16], .. sealedWell[16..]],
            new byte[100_000],
        ];
        // These are sealed properly, so the fault is in the text: nothing, JSON that is no object,
        // JSON that breaks off, a number of the wrong type or beyond an integer's range, half of a
        // surrogate pair, and 5000 open brackets against a parser that recurses.
        string[] texts =
        [
            "",
            "null",
            "[]",
            "7",
            "{",
            """{ "n": "x" }""",
            """{ "i": [1e99] }""",
            """{ "s": ["\ud800"] }""",
            new('[', 5000),
        ];

        foreach (var field in fields)
            Assert.StartsWith(Refused, (await player.Post("RegisterFBLike", field)).Error);
        foreach (var text in texts)
            Assert.StartsWith(Refused, (await player.Send("RegisterFBLike", text)).Error);
        // No fields at all, characters that aren't Base64, and a field given twice.
        foreach (var query in (string[])["", "?Q=%00&H=!", "?Q=AAAA&H=AAAA&Q=BBBB"])
            Assert.StartsWith(
                Refused,
                new RawClient.Answer(
                    await RawClient.Http.GetByteArrayAsync($"{Server.Address}Time/{query}", Cancelled)
                ).Error
            );
        foreach (
            var kind in (string[])
                [
                    "text/plain",
                    "multipart/form-data",
                    "multipart/form-data; boundary=x",
                    $"multipart/form-data; boundary={new string('x', 5000)}",
                ]
        )
        {
            // Only the third kind names the boundary that this body begins with, and even there
            // the part has no header and no end.
            using var body = new StringContent(
                "--x\r\nno header",
                System.Net.Http.Headers.MediaTypeHeaderValue.Parse(kind)
            );
            using var response = await RawClient.Http.PostAsync($"{Server.Address}Time/", body, Cancelled);
            Assert.StartsWith(
                Refused,
                new RawClient.Answer(await response.Content.ReadAsByteArrayAsync(Cancelled)).Error
            );
        }
        // The sealed text is whole here, which leaves the name as the reason for the refusal.
        Assert.StartsWith(Refused, (await player.Post("NoSuchThing", sealedWell)).Error);

        Assert.Equal(before, await StateOf(player));
    }

    [Fact]
    public async Task A_request_without_a_handler_is_named_to_both_sides_unless_its_name_is_no_word()
    {
        // Must be made before the request, as it hears only what is logged from now on.
        using var log = new HeardLog();
        var player = await NewPlayer();

        Assert.Contains("FeedHerons", (await player.Ask("FeedHerons")).Error);
        Assert.Contains(log, static line => line.Contains("FeedHerons"));
        Assert.DoesNotContain("<b>", (await player.Ask("<b>Herons")).Error);
    }

    [Fact]
    public async Task No_arguments_make_a_handler_fail_and_a_refusal_changes_nothing()
    {
        // CreateProfile is among the requests and comes 40 times; the limit would otherwise answer
        // in place of the handler.
        Server.Options.Limits.NewProfiles = int.MaxValue;
        var player = await NewPlayer();
        // The fixed seed repeats the same arguments, as long as the lists and the order of the
        // draws stay as they are.
        var random = new Random(2);
        // The order matters: the first five are also used on their own, as the third list of
        // arguments. Put new texts after them.
        string?[] texts =
        [
            null,
            "",
            "0",
            "1",
            "3",
            "A",
            "G",
            "Rifle",
            "Drill",
            "null",
            "{}",
            Won,
            """{ "o": [], "w": true, "a": -1 }""",
            ProfileManager.ClientVersion,
            "commodityCash:-5",
            "commodityCash:2147483647",
            "perkAim_1_1:99999999999",
            ":",
            ">>>>>",
            "é\0'; DROP TABLE players; --",
            "../x",
            new('x', 17000),
        ];
        int[] numbers = [int.MinValue, -1, 0, 1, 2, 3, 32, int.MaxValue];
        var before = await StateOf(player);

        // 33 names, 40 times each, make 1320 requests to one player, so later ones also meet
        // whatever state the earlier ones left.
        foreach (var type in requestsWithArguments.SelectMany(static type => Enumerable.Repeat(type, 40)))
        {
            var answer = await player.Ask(type, Some(texts, 6), Some(numbers, 3), Some(texts[..5], 3));
            var after = await StateOf(player);
            // Only a refusal has to leave the state alone. A request that succeeds may change it,
            // so the comparison moves on to the new state each time.
            Assert.True(answer.Error == null || after == before, $"{type} was refused, and has changed the player");
            before = after;
        }

        // Null once in eight times, otherwise 0 to most items, as Next leaves out its upper bound:
        // 6 gives a length from 0 to 6. Items may repeat.
        T[]? Some<T>(T[] choices, int most) =>
            random.Next(8) == 0 ? null : random.GetItems(choices, random.Next(most + 1));
    }

    /// <summary>
    /// An IPv4 address counts the same when written as IPv6. IPv6 addresses count together when
    /// their first four groups agree, so 1:2 and 1:3 are two senders.
    /// </summary>
    [Theory]
    [InlineData("192.0.2.1", "192.0.2.2", false)]
    [InlineData("192.0.2.1", "::ffff:192.0.2.1", true)]
    [InlineData("2001:db8:1:2::1", "2001:db8:1:2:3:4:5:6", true)] // a home has all of these
    [InlineData("2001:db8:1:2::1", "2001:db8:1:3::1", false)]
    public void Limits_count_for_whoever_has_the_address(string one, string other, bool isSame) =>
        Assert.Equal(isSame, Endpoint.SenderAt(IPAddress.Parse(one)) == Endpoint.SenderAt(IPAddress.Parse(other)));

    [Theory]
    [InlineData("cdn/sets/common.bin", HttpStatusCode.OK)]
    [InlineData("cdn/sets/COMMON.bin", HttpStatusCode.NotFound)]
    [InlineData("cdn/..%2Fconstants.json", HttpStatusCode.NotFound)]
    [InlineData("cdn/..%2F..%2FData%2Fplayers.db", HttpStatusCode.NotFound)]
    [InlineData("", HttpStatusCode.NotFound)]
    public async Task Only_what_is_meant_for_everybody_can_be_fetched(string path, HttpStatusCode expected)
    {
        using var response = await RawClient.Http.GetAsync(Server.Address + path, Cancelled);

        Assert.Equal(expected, response.StatusCode);
        // The same path must not be reachable through a request either, not even the one that
        // anybody may fetch directly.
        Assert.StartsWith(Refused, (await NewClient().Ask("DataFileRequest", [$"../{path}"])).Error);
    }
}
