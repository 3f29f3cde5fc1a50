using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests;

// What has to do with other players: duels, the arena, cartels, chat, the inbox and the boards.
static partial class Tour
{
    static TourStop[] Company =>
        [
            new(
                "Arena",
                static game =>
                {
                    game.Press("Arena");
                    game.WaitFor(MenuModes.arenaMission);
                }
            ),
        ];
}
