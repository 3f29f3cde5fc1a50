using System.Diagnostics;
using Vaskel.Tests;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Bench;

/// <summary>The menus without a window, at thirty frames a second.</summary>
public static class Screens
{
    /// <summary>The frames that it takes, and on top of them all the work, as if none of that fitted into a frame.</summary>
    public static Result From_a_click_to_the_next_screen()
    {
        using var game = WholeGame.InMainMenu();
        game.Press("Missions"); // loads its scenes
        game.WaitForGlobe();
        game.Press("Back");
        game.WaitFor(MenuModes.mainMenu);

        game.Press("Missions");
        var (clicked, work) = (Time.UnscaledNow, Stopwatch.StartNew());
        game.WaitUntil(static () => WholeGame.CurrentScreen == MenuModes.missionSelect && WholeGame.IsAtRest);
        return new Result(Time.UnscaledNow - clicked + work.Elapsed.TotalSeconds, 0.6, 1);
    }

    public static Result A_screen_with_the_tutorials_popup_allocates_nothing()
    {
        using var game = WholeGame.InMainMenu();
        game.Wait(3);
        var inMenu = AllocatedAtRest(game);
        game.Press("Missions");
        game.WaitForGlobe();
        game.Wait(3);
        return Result.NoBytes(inMenu + AllocatedAtRest(game));
    }

    /// <summary>The least of several times: eyes that blink and answers of the server cost something now and then.</summary>
    static long AllocatedAtRest(WholeGame game) =>
        Enumerable.Range(0, 5).Min(_ => Measures.Allocated(() => game.Wait(0.2f)));
}
