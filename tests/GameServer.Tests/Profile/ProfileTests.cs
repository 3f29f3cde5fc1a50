/*
 * Exercises what players may change about themselves or each other by request: names, gifts that
 * come once, data kept for the game, and roles. Each test makes its players, sends requests and
 * then mostly reads the client's copy of profile and cards, so the verdict often rests on the
 * state reached and not on the answer. Settings are put in place before the first request, or
 * after a stop.
 */
namespace Vaskel.GameServer.Tests;

public class ProfileTests : ServerTest
{
    [Theory]
    [InlineData("Ånna 李", true)]
    [InlineData("   ", false)]
    [InlineData("Annabellas", false)]
    [InlineData("<b>", false)]
    [InlineData("a\nb", false)]
    [InlineData("\u3164\u3164", false)] // nothing to be seen
    [InlineData("a\u2060", false)]
    [InlineData("\u200D", false)]
    [InlineData("\u202Ebnna", false)] // reads as another name
    [InlineData("\U0001F3F4\U000E0067\U000E0062\U000E0073\U000E0063\U000E0074\U000E007F", true)] // the flag of Scotland
    [InlineData("\U0001F3F4\U000E0061\U000E007F", false)] // of nowhere, so it looks like another
    [InlineData("می\u200Cخواهم", true)]
    public async Task A_name_is_checked_again(string name, bool accepted)
    {
        // 3C and 3E are the hexadecimal codes of < and >, the signs in the "<b>" case. The broken
        // entry comes first, so the good one has to work in spite of it.
        Server.Write("constants.json", """{ "nameBlackListCodes": ["zz,yy", "3C,3E"] }"""); // a slip of the pen harms nobody
        var player = await NewPlayer();

        await player.Ask("ProfileRename", [MetaUTF8String.Encode(name)]);

        // The answer isn't looked at: a refused name simply leaves the new profile's empty one in
        // place.
        Assert.Equal(accepted ? name : "", player.Profile.Name.text);
    }

    [Fact]
    public async Task Gifts_for_a_like_and_an_invitation_come_once_and_not_for_inviting_oneself()
    {
        var (player, friend) = (await NewPlayer(), await NewPlayer());
        Assert.NotNull((await player.Ask("RedeemInvite", [player.Profile.InviteID])).Error);

        // The second round repeats both requests. Their answers may be errors; only the sum below
        // counts, with each gift paid once.
        for (var i = 0; i < 2; i++)
        {
            await player.Ask("RegisterFBLike");
            await player.Ask("RedeemInvite", [friend.Profile.InviteID]);
        }

        Assert.Equal(5 + 7, player.Amount("commodityHard"));
    }

    [Fact]
    public async Task A_gift_for_signing_in_that_comes_later_is_for_those_who_had_signed_in_before()
    {
        var player = await NewPlayer();
        await Granted(player.Ask("RegisterFB", ["me"]));
        // He signs in before any reward is set. The restart brings the reward in, the first repeat
        // pays 9 and the second nothing.
        Server.Stop();
        Server.Write("constants.json", """{ "facebookLoginReward": ["commodityHard:9"] }""");
        await player.LogIn();

        for (var i = 0; i < 2; i++)
            await Granted(player.Ask("RegisterFB", ["me"]));

        Assert.Equal(9, player.Amount("commodityHard"));
    }

    [Fact]
    public async Task What_a_game_keeps_for_itself_stays_in_its_slot_and_from_other_players()
    {
        var (player, other) = (await NewPlayer(), await NewPlayer());
        await player.Ask("SetClientData", ["tutorial"]);
        await player.Ask("SetClientData2", ["milestones"], [2]);

        var peek = await other.Ask("ProfilePeek", u: [player.PublicId]);

        // The first request fills slot 0, the second the slot it names, 2. The gap between them is
        // filled with an empty text, so positions hold.
        Assert.Equal(["tutorial", "", "milestones"], player.Card("miscClientData").GenericStringA!);
        // Shows that the peek has real content; otherwise the search for hidden texts would pass
        // on an empty answer.
        Assert.Contains("weaponRifle", peek.Text);
        Assert.All(["tutorial", player.ProfileId], hidden => Assert.DoesNotContain(hidden, peek.Text));
    }

    [Fact]
    public async Task Only_a_role_from_the_operator_lets_one_player_gift_or_ban_another()
    {
        var (staff, player) = (await NewPlayer(), await NewPlayer());
        Assert.StartsWith(Refused, (await Gift()).Error);
        Assert.StartsWith(Refused, (await Ban()).Error);

        await Operator.Run(["role", staff.Profile.AdminID!, "5082"], Server.Options.DataFolder);
        await Gift();
        // Lets the player's client take in the gift before the ban, after which his requests only
        // bring errors.
        await player.Ask("Time");
        await Ban();

        // 3 and not 6, since the gift tried before the role was refused.
        Assert.Equal((5082, 3), (staff.Profile.NGC4826, player.Amount("commodityCash")));
        Assert.StartsWith($"Profile blocked:{player.Profile.AdminID}:", (await player.Ask("Time")).Error);
        Assert.StartsWith("Profile blocked:", (await player.LogIn()).Error);
        // The ban was asked for with a 2 and has run out once two days have passed.
        Clock.Advance(TimeSpan.FromDays(2));
        Assert.Null((await player.LogIn()).Error);

        Task<RawClient.Answer> Gift() => staff.Ask("GiftOtherUser", ["commodityCash:3"], u: [player.PublicId]);

        Task<RawClient.Answer> Ban() => staff.Ask("BanProfile", [], [0, 2], [player.PublicId]);
    }

    [Fact]
    public async Task An_ordinary_server_refuses_what_is_for_developers()
    {
        // Set before the first request, so the server starts with it.
        Server.Options = Server.Options with { Developer = false };
        var player = await NewPlayer();

        // Runs over the server's own table of developer requests, so one that is added there is
        // covered without a change here.
        foreach (var type in Handlers.ForDevelopers.Keys)
            await IsRefused(player.Ask(type, ["commodityCash:1", ""], [0, 0], [player.Cards.First().IID!]));
    }
}
