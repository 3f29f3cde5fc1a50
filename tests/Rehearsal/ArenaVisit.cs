/*
 * Drives a whole game through one arena match, from the main menu to the full results, and prints
 * the texts on screen at each stop. Each step waits for a mode, a text or a state before the next
 * press, so the order of the calls is the order of the screens. Look serves all stops and takes
 * pictures only if a folder was given.
 */
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests;

/// <summary>Goes from the main menu into the arena that is open, plays it, and sees the results.</summary>
static class ArenaVisit
{
    /// <param name="later">Arenas take turns.</param>
    public static void Make(string? pictures, TimeSpan later)
    {
        var photographer = pictures == null ? null : new Photographer(Path.Combine(pictures, "arena"));
        using var game = WholeGame.InMainMenu(guided: false, engine => photographer?.Equip(engine));
        game.Wait(3);
        game.Grant("weaponAutomaticR1"); // one of the arenas asks for it
        game.PutAwayDialogs();
        // Has to happen before the arena's panel is pressed, as the time decides which arena is
        // open.
        game.MoveClock(later);
        Look("the main menu");
        game.Press(TextManager.Msg("TX_MAINMENU_Panel_Arena_Title"));
        game.WaitFor(MenuModes.arenaMission);
        Look("what it pays");
        game.Press("Button: Cost 3", "Bonuses");
        game.Wait(0.5f);
        Look("what it pays for more energy");
        // The download is only offered at times; both ways meet again at "Find opponents".
        if (WholeGame.Shows("Download"))
        {
            game.Press("Download");
            game.Wait(0.3f);
            Look("the download");
            game.WaitForText("Find opponents");
        }
        game.Press("Find opponents");
        game.WaitForText("Bot ");
        game.Wait(1);
        Look("the opponents");
        game.Press("Start");
        game.WaitForControl();
        game.Wait(30);
        Look("the match");
        game.Press(Key.Escape);
        Look("the way out");
        game.Press("Play on");
        var brain = WholeGame.Player!.GetAIBrain()!;
        // Damage of the full health kills at one blow, whatever health is left.
        brain.HitBrain(new HitInfo { damage = brain.maxHealth });
        Look("the wait after a death");
        game.WaitUntil(() => !brain.IsDead());
        var marksman = new Marksman(game) { Reaction = 1.5f };
        Console.WriteLine(marksman.Win());
        Look("the final scores");
        game.WaitFor(MenuModes.arenaMission);
        game.Wait(4);
        Look("the results");
        game.Press("Bonuses");
        game.Wait(0.5f);
        Look("the results in full");

        void Look(string what)
        {
            game.Wait(1);
            Console.WriteLine($"{what}: {string.Join(" | ", WholeGame.Texts())} {photographer?.TakeNext()}");
            game.Wait(0.2f);
        }
    }
}
