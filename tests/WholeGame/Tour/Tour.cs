using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests;

/// <summary>A screen, page or dialog, and how a player gets there and back with the mouse.</summary>
/// <param name="Name">Also that of its picture.</param>
/// <param name="Enter">Begins in the main menu.</param>
/// <param name="Leave">Ends there; without it, Escape has to do.</param>
sealed record TourStop(string Name, Action<WholeGame> Enter, Action<WholeGame>? Leave = null);

/// <summary>Every screen that the game has for a player who has won the campaign.</summary>
static partial class Tour
{
    const int MostEscapes = 6;

    public static IEnumerable<TourStop> All => [.. Hub, .. Campaign, .. Company];

    static TourStop[] Hub => [new("Main menu", static game => game.Wait(1))];

    /// <summary>Has won everything, and can afford anything.</summary>
    public static void Prepare(WholeGame game)
    {
        game.Credit(3, CampaignMission.All);
        game.Grant("commodityCash:5000000");
        game.Grant("commodityHard:50000");
        game.PutAwayDialogs();
        ToGlobe(game); // so that the main menu hears of it
        Escape(game);
        SettleNeighbours(game);
    }

    /// <param name="look">Runs at each stop, once that is at rest.</param>
    public static void Walk(WholeGame game, IEnumerable<TourStop> stops, Action<TourStop>? look = null)
    {
        foreach (var stop in stops)
        {
            stop.Enter(game);
            game.Wait(1);
            look?.Invoke(stop);
            (stop.Leave ?? Escape)(game);
            game.WaitFor(MenuModes.mainMenu);
        }
    }

    static bool IsBack =>
        WholeGame.CurrentScreen == MenuModes.mainMenu && !UIRoot.IsModalActive() && !MenuOverlay_RightStrip.IsOpen();

    static void Escape(WholeGame game)
    {
        for (var presses = 0; !IsBack; presses++)
        {
            if (presses == MostEscapes)
                throw game.Failure("Escape doesn't lead back to the main menu");
            game.Press(Key.Escape);
            game.Wait(0.5f);
            game.WaitUntil(() => WholeGame.IsAtRest);
        }
    }
}
