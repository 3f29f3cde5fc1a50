/*
 * Checks how players get in: linking accounts to profiles, logging in with a secret, moving a
 * profile by transfer code, and the limits on guessing and on new profiles. NewPlayer with an
 * account yields a new profile linked to it or, if the account has one already, that same profile
 * on another device. Tests tell the outcomes apart by the text in Error, which is null on success,
 * and by the link state in the second number of a login's result.
 */
using System.Text;

namespace Vaskel.GameServer.Tests;

public class LoginTests : ServerTest
{
    /// <summary>
    /// These three accounts have a form that the server accepts, unlike the short "anna" in the
    /// table below, which is refused as too easy to guess.
    /// </summary>
    const string Anna = "0123456789abcdef0123456789abcdef";
    const string Bert = "fedcba9876543210fedcba9876543210";
    const string Free = "00112233445566778899aabbccddeeff";

    [Theory]
    [InlineData("", "", "1")] // the profile's account, the one that logs in, and the state of their link or the error
    [InlineData(Anna, "", "2")]
    [InlineData("", Free, "3")]
    [InlineData(Anna, Free, "ProfileError4:")]
    [InlineData("", Bert, "ProfileError5:")]
    [InlineData(Anna, Anna, "6")]
    [InlineData(Anna, Bert, "ProfileError7:")]
    [InlineData("", "anna", "Server refused:The account is too easy to guess")]
    public async Task A_login_tells_how_profile_and_account_belong_together(
        string linked,
        string account,
        string expected
    )
    {
        // Bert's account is always taken by somebody else, so a login with it meets another's
        // profile: error 5 if the player has no link yet, 7 if he is linked to Anna. Nobody has
        // Free.
        await NewPlayer(Bert);
        var player = await NewPlayer(linked);

        var answer = await player.LogIn(account);

        // One string covers both outcomes: the error if there is one, otherwise the link state as
        // text.
        Assert.Equal(expected, answer.Error ?? $"{answer.Result.I[1]}");
    }

    [Fact]
    public async Task A_login_that_is_refused_half_way_leaves_no_link_behind()
    {
        var player = await NewPlayer();
        player.Identity = player.ProfileId;

        var outdated = await player.Ask(
            "LogIn",
            [ProfileManager.ClientVersion, "", "", "", Free, "G"],
            [0, 0],
            [player.Secret]
        );

        Assert.Equal("Data update:", outdated.Error);
        // State 1 is that of a profile without an account. Had the refused login linked Free, the
        // answer would be 2.
        Assert.Equal(1, (await player.LogIn()).Result.I[1]);
    }

    [Fact]
    public async Task An_account_brings_its_profile_to_another_device_and_the_first_keeps_its_key()
    {
        var first = await NewPlayer(Anna, "commodityCash:9");

        var second = await NewPlayer(Anna);

        Assert.Equal((first.ProfileId, 9), (second.ProfileId, second.Amount("commodityCash")));
        // The second device ended the first one's session but not its key, so logging in again is
        // enough.
        Assert.Equal("Already logged in:", (await first.Ask("Time")).Error);
        Assert.Null((await first.LogIn(Anna)).Error);
    }

    [Fact]
    public async Task Nobody_gets_in_without_the_secret_and_guessing_it_keeps_nobody_else_out()
    {
        var (player, thief) = (await NewPlayer(), await NewPlayer());
        // What others may know of a player, or a made-up name, is not accepted as an identity.
        foreach (var known in (string[])[player.ProfileId, player.PublicId, "NewUser"])
        {
            thief.Identity = known;
            Assert.StartsWith(Refused, (await thief.Ask("Profile")).Error);
        }

        thief.ProfileId = player.ProfileId;
        // The thief names the player's profile but still has his own secret. A hundred failures
        // must neither change the answer nor lock the player out, as the last login shows.
        for (var i = 0; i < 100; i++)
            Assert.Equal("Key changed:", (await thief.LogIn()).Error);
        thief.ProfileId = "unknown";
        Assert.Equal("ForceNewProfile:", (await thief.LogIn()).Error);

        Assert.Null((await player.LogIn()).Error);
    }

    [Fact]
    public async Task One_address_cannot_make_profiles_without_end()
    {
        Server.Options.Limits.NewProfiles = 1;
        var player = await NewPlayer(Anna);

        Assert.Equal("Server refused:The server takes no new players now", (await NewClient().CreateProfile()).Error);

        // The limit of one profile is used up, but an account that has a profile gets in on a new
        // device.
        Assert.Equal(player.ProfileId, (await NewPlayer(Anna)).ProfileId); // not a new one
    }

    [Fact]
    public async Task Whoever_adds_device_after_device_loses_the_oldest_and_then_has_to_wait()
    {
        var first = await NewPlayer(Anna);
        var second = await NewPlayer(Anna);
        // With the first two devices this makes 21. The first one's key is gone and the second
        // one's still works, so 20 are kept.
        for (var device = 2; device <= 20; device++)
            await NewPlayer(Anna);

        Assert.Equal("Key changed:", (await first.LogIn()).Error);
        await Granted(second.LogIn());

        // The device that made the profile counts as 0, so this loop ends after exactly
        // MostNewDevices additions, and the next one is refused.
        for (var device = 21; device <= LoginRequests.MostNewDevices; device++)
            await NewPlayer(Anna);
        Assert.Equal("Server refused:Too many attempts", (await NewClient().CreateProfile(Anna)).Error);
    }

    [Fact]
    public async Task Neither_the_database_nor_the_log_holds_anything_that_lets_somebody_in()
    {
        using var log = new HeardLog();
        var player = await NewPlayer(Anna);
        await player.Start("Nowhere");
        Server.Stop();

        // Latin1 turns every byte into one character, so plain text inside the binary file can be
        // found. The server is stopped before the file is read.
        var written =
            Encoding.Latin1.GetString(File.ReadAllBytes($"{Server.Options.DataFolder}/players.db"))
            + string.Concat(log);

        // Finding the public id shows that the search works, so that the absence of the secrets
        // means something.
        Assert.Contains(player.PublicId, written);
        Assert.All([player.Secret, player.Identity, Anna], secret => Assert.DoesNotContain(secret, written));
    }

    [Fact]
    public async Task A_transfer_code_works_once_and_not_for_long()
    {
        var (owner, other) = (await NewPlayer(), await NewPlayer());
        var stale = await NewCode();
        // Eleven minutes are more than a code lasts. The fresh code then works for Anna's account
        // and fails when it is used again for Bert's.
        Clock.Advance(TimeSpan.FromMinutes(11));
        Assert.NotNull((await other.Ask("VerifyCode", [stale, Anna, "G"])).Error);
        var code = await NewCode();

        Assert.Null((await other.Ask("TransferProfile", [code, Anna, "G"])).Error);

        Assert.NotNull((await other.Ask("TransferProfile", [code, Bert, "G"])).Error);
        Assert.Equal(owner.ProfileId, (await NewPlayer(Anna)).ProfileId);

        async Task<string> NewCode() => (await owner.Ask("GenerateCode")).Result.Payload<MetaTransferCode>().Code;
    }

    [Fact]
    public async Task Guessing_transfer_codes_is_stopped_for_the_hour_and_for_the_guesser_alone()
    {
        var (owner, other, guesser) = (await NewPlayer(), await NewPlayer(), await NewPlayer());
        // Thirty wrong guesses use up what the guesser may try, so even the right code is turned
        // down, while another player can still check it.
        for (var i = 0; i < 30; i++)
            await IsDeclined(guesser.Ask("VerifyCode", [$"GUESS{i}"]));
        var code = (await owner.Ask("GenerateCode")).Result.Payload<MetaTransferCode>().Code;

        Assert.Equal("GracefulFail:TooManyCodes", (await guesser.Ask("VerifyCode", [code])).Error);
        Assert.Null((await other.Ask("VerifyCode", [code])).Error);

        Clock.Advance(TimeSpan.FromHours(1));
        await IsDeclined(guesser.Ask("VerifyCode", [code])); // it has run out
    }

    [Fact]
    public async Task Games_are_turned_away_during_maintenance_and_in_another_version()
    {
        var client = NewClient();
        // An older game is sent to the update page; a newer one is told which version the server
        // is for.
        Assert.Equal("Forced update:https://example.org/update", (await client.Ask("Connect", ["0.9"])).Error);
        Assert.Equal($"Forced update:{ProfileManager.ClientVersion}", (await client.Ask("Connect", ["99.0"])).Error);

        await Operator.Run(["maintenance", "90"], Server.Options.DataFolder);
        // Worked out before the clock moves, so that it matches the end that the operator's
        // command has just set. After 91 minutes the 90 are over.
        var end = ServerTime.TextOf(WallClock.UtcNow.AddMinutes(90));
        Assert.Equal($"Server maintenance:{end}", (await client.Ask("Connect", [ProfileManager.ClientVersion])).Error);

        Clock.Advance(TimeSpan.FromMinutes(91));
        Assert.Null((await client.Ask("Connect", [ProfileManager.ClientVersion])).Error);
    }
}
