/*
 * Checks which boot tweak is in force after a refresh: the server's, the one kept from before, or
 * the built-in one, and what a closed game tells the player. Tamper swaps the server's answer for
 * another on its way to the game. TimeoutAfterRefresh then tells the tweaks apart by their time
 * limit, 2 for the server's and 10 for the built-in one.
 */
using System.Text;
using Vaskel.Tests.Server;

namespace Vaskel.Tests.Platforms;

public sealed class BootTweakTests : IDisposable
{
    const int ServersTimeout = 2;
    const int BuiltInTimeout = 10;

    readonly ConnectedGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("")]
    [InlineData("<html>{ Welcome { to the hotel } }</html>")]
    [InlineData("old")]
    public void What_is_no_boot_tweak_gives_way_to_the_kept_one_and_failing_that_to_the_built_in_one(string answer)
    {
        // Well formed but with version 0, so it is turned down for its content; its limit of 99
        // must not appear.
        if (answer == "old")
            answer = BootTweakFormat.Write("""{ "version": 0, "requestTimeout": 99 }""", Protocol.Installed);

        // The order is the test: nothing is kept at first, so a bad answer leaves 10. The real
        // answer gives 2 and is kept, and from then on bad answers leave 2.
        Assert.Equal(BuiltInTimeout, TimeoutAfterRefresh(answer));
        Assert.Equal(ServersTimeout, TimeoutAfterRefresh(null));
        Assert.Equal(ServersTimeout, TimeoutAfterRefresh(answer));
        Assert.Equal(ServersTimeout, TimeoutAfterRefresh(""));

        // After this call the kept tweak no longer counts, and the built-in one is back.
        BootTweaks.ValidateBootTweak(2);
        Assert.Equal(BuiltInTimeout, TimeoutAfterRefresh(""));
    }

    [Theory]
    [InlineData("https://example.org/news", "https://example.org/news")]
    [InlineData("file:///bin/sh", null)]
    public void A_closed_game_says_so_and_opens_only_a_web_page(string address, string? opened)
    {
        // In the JSON this is an escaped backslash and an n, which the game itself has to turn
        // into a line break.
        game.Server.Write(
            "files/BootTweak.JSON",
            $$"""{ "version": 1, "errMsgAnd": "Back\\nsoon", "errUrlAnd": "{{address}}" }"""
        );

        game.Run(BootTweaks.RefreshBootTweak());

        Assert.Equal("Back\nsoon", SystemAlert.Open!.Text);
        SystemAlert.Open.Press("Go");
        Assert.Equal((opened, true), (Browser.LastOpened, Engine.Current.QuitRequested));
    }

    [Fact]
    public void A_game_that_was_closed_once_is_not_closed_for_lack_of_news()
    {
        game.Server.Write("files/BootTweak.JSON", """{ "version": 1, "errMsgAnd": "Closed until nine" }""");
        game.Run(BootTweaks.RefreshBootTweak());
        SystemAlert.Open!.Dismiss();

        // An empty answer brings no news, and the closing message of the last one must not be
        // shown again.
        game.Tamper = static (_, _) => [];
        game.Run(BootTweaks.RefreshBootTweak());

        Assert.Null(SystemAlert.Open);
    }

    [Fact]
    public void A_server_that_names_no_time_limit_leaves_the_built_in_one()
    {
        game.Server.Write("files/BootTweak.JSON", """{ "version": 1 }""");

        Assert.Equal(BuiltInTimeout, TimeoutAfterRefresh(null));
    }

    /// <summary>
    /// Null lets the server's real answer through; other texts replace it.
    /// </summary>
    int TimeoutAfterRefresh(string? answer)
    {
        game.Tamper = (_, real) => answer == null ? real : Encoding.UTF8.GetBytes(answer);
        game.Run(BootTweaks.RefreshBootTweak());
        return BootTweaks.BootTweakData.requestTimeout;
    }
}
