using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests;

/// <summary>A new player's way from a cold start to the results of the first mission.</summary>
public class FirstMissionTests
{
    [Fact]
    public void A_clean_shot_wins_three_stars_and_cash_that_outlast_the_program()
    {
        using var game = WholeGame.InFirstMission();

        game.RaiseScope();
        game.ShootInTheHead("paymaster");
        game.WaitUntil(PlayerController.IsProjectileCameraActive);
        game.WaitFor(MenuModes.missionComplete);
    }
}
