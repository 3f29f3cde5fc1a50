/*
 * Plays from the start through pause, aim and shot to the story board, and waits for the game's
 * reported lines before it acts on them. Photographs confirm what the screen shows, and the log is
 * searched at the end.
 */
using System.Text.RegularExpressions;

namespace Vaskel.Tests;

/// <summary>The program in a window, played with the real mouse and keys.</summary>
public class FirstMissionTests
{
    [Fact]
    public void A_new_player_gets_from_a_cold_start_to_the_results_of_a_won_mission()
    {
        using var game = new PlayedGame();
        game.Expect("Screen inGame");
        game.Expect("Aims");
        // Bright here and dark at the same pixel later, which shows that the scope has come up.
        Assert.False(IsDark(game.Photograph()[400, 150]));

        game.Expect("Offers Esc");
        game.PressKey("Escape");
        game.Press("Resume");
        game.Expect("Aims");
        game.AimAt("collector", within: 10);
        game.Click(3);
        game.Expect(@"Looks at \d\.");
        // Aimed again, and closer, now that the view is through the scope.
        game.AimAt("collector", within: 2);
        Assert.True(IsDark(game.Photograph()[400, 150])); // the scope's tube
        game.Click();

        game.Expect("Rides the bullet");
        game.Expect("Screen missionComplete");
        game.Press("Continue");
        game.Expect("Screen storyBoard");
        Assert.Equal(0, game.Quit());
        // A missing sound device is the one complaint let through, as a test machine may have
        // none.
        Assert.DoesNotContain(
            game.Lines,
            line => Regex.IsMatch(line, @"^(Warning|Error|Exception): (?!\[SOUND\] No sound device)")
        );
    }

    static bool IsDark((byte R, byte G, byte B) colour) => colour.R + colour.G + colour.B < 60;
}
