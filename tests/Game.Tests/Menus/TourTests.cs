/*
 * Walks all stops of the tour in one game, where none may show a raw TX_ key or leave a text
 * undrawn for five seconds, and then compares the static fields with those read before.
 */
namespace Vaskel.Tests.Menus;

public class TourTests
{
    [Fact]
    public void Every_screen_is_reached_by_mouse_and_left_again_and_the_next_game_finds_no_trace_of_it()
    {
        // Read before the game starts and compared after it is disposed.
        var fields = new StaticFields();
        using (var game = WholeGame.InMainMenu(guided: false))
        {
            Tour.Prepare(game);

            Tour.Walk(
                game,
                [.. Tour.All, .. Tour.Firsts],
                stop =>
                {
                    Assert.False(WholeGame.Shows("TX_"), stop.Name);
                    game.WaitUntil(static () => WholeGame.UndrawnTexts().Count == 0, 5, $"{stop.Name} shows each text");
                }
            );
        }
        Assert.Empty(fields.Changes());
    }
}
