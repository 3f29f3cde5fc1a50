using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests;

// What a player sees alone: the globe, the armoury, cards, options, offers and the store.
static partial class Tour
{
    static TourStop[] Campaign =>
        [
            new(
                "Globe",
                static game =>
                {
                    game.Press("Campaign");
                    game.WaitFor(MenuModes.missionSelect);
                    game.WaitForGlobe();
                }
            ),
        ];
}
