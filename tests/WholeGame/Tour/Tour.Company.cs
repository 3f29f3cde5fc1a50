using static Vaskel.Tests.WholeGame;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests;

// What has to do with other players: duels, the arena, cartels, chat, the inbox and the boards.
static partial class Tour
{
    static TourStop[] Company => [.. Arena, .. Duels, .. Boards, .. SideWindow, .. Talk, .. Cartels];

    static TourStop[] Boards =>
        [
            new("Leagues", static game => game.Press("Your league")),
            new(
                "League's season",
                PressIn(
                    "Your league",
                    game => game.ClickOn(Find.AllActive<XUIPanelLeagueResetItem>()[0].buttonInfo!.GetUI()!)
                )
            ),
            new("Duellists", static game => OpenBoards(game)),
            new("Duellist", static game => OpenBoards(game, "Old Fisherman")),
            new("Marksmen", static game => OpenBoards(game, "Marksmen")),
            new("Cartels by trophies", static game => OpenBoards(game, "Cartels"), LeaveCartelBoards),
            new("Cartels by points", static game => OpenBoards(game, "Cartels", "Cartel points"), LeaveCartelBoards),
        ];

    static TourStop[] SideWindow =>
        [
            InSideWindow("Messages", "Inbox", "Messages"),
            InSideWindow("Rewards", "Inbox", "Rewards"),
            InSideWindow("News", "Inbox", "News"),
            InSideWindow("Reminders", "Options", "Settings", "Reminders"),
            InSideWindow("Muted players", "Options", "Settings", "Muted players"),
            InSideWindow("Account", "Options", "Settings", "Account and sign-in"),
        ];

    static TourStop[] Talk =>
        [
            InSideWindow("Chat of everybody", "Chat", "Everybody"),
            InSideWindow("Chat without a cartel", "Chat", "Cartel"),
            InSideWindow("Private rooms", "Chat", "Private"),
            InSideWindow("Private room", "Chat", "Private", "Crow") with
            {
                Leave = LeaveRoom,
            },
            InSideWindow("No more private messages", "Chat", "Private", "Stop private messages"),
            InSideWindow("What to do about a line", "Chat", "Everybody", "gg"),
            InSideWindow("Private message", "Chat", "Everybody", "gg", "Private message"),
            InSideWindow("Mute", "Chat", "Everybody", "gg", "Mute"),
        ];

    static TourStop[] Cartels =>
        [
            InCartels("Search for a cartel"),
            InCartels("Found cartels", "Search"),
            InCartels("No such cartel", "Name of a cartel"),
            InCartels("Cartel", FullCartel),
            InCartels("Closed cartel", ClosedCartel),
            InCartels("New cartel", "Create"),
            InCartels("Nameless cartel", "Create", "Found it for"),
        ];

    static TourStop[] Arena =>
        [
            new("Arena", OpenArena),
            new(
                "Arena's bonuses",
                static game =>
                {
                    OpenArena(game);
                    game.Press("Button: Cost 3", "Bonuses");
                }
            ),
            new("Arena's opponents", MeetInArena),
            new(
                "Arena's match",
                static game =>
                {
                    MeetInArena(game);
                    game.Press("Start");
                    game.WaitForControl();
                },
                LeaveArena
            ),
            new(
                "Arena's results",
                static game =>
                {
                    MeetInArena(game);
                    game.Press("Start");
                    game.WaitForControl();
                    GameHUDManager.Instance.SetShowMissionTimer(1);
                    game.WaitFor(MenuModes.arenaMission);
                }
            ),
        ];

    static TourStop[] Duels =>
        [
            new("Duel chests", OpenLobby),
            new("Stakes", OpenStakes),
            new(
                "Search for an opponent",
                static game =>
                {
                    OpenStakes(game);
                    game.Press("Find an opponent");
                },
                static game => game.Press("Cancel")
            ),
            new(
                "Opponent",
                static game =>
                {
                    OpenStakes(game);
                    game.Press("Find an opponent");
                    game.WaitForText("Practice bot");
                },
                static game =>
                {
                    game.WaitFor(MenuModes.inGame);
                    game.WinDuel();
                    game.Press("Continue");
                    Escape(game);
                }
            ),
            new(
                "Duel",
                static game =>
                {
                    OpenStakes(game);
                    game.Press("Find an opponent");
                    game.WaitFor(MenuModes.inGame);
                    game.WaitUntil(() => Duel.MatchPlayModeActive);
                },
                static game =>
                {
                    game.WinDuel();
                    game.Press("Continue");
                    Escape(game);
                }
            ),
            new(
                "Result of a duel",
                static game =>
                {
                    OpenStakes(game);
                    game.Press("Find an opponent");
                    game.WaitFor(MenuModes.inGame);
                    game.WinDuel();
                },
                static game =>
                {
                    game.Press("Continue");
                    Escape(game);
                }
            ),
            new(
                "Locked chest",
                static game =>
                {
                    OpenLobby(game);
                    game.Press("Chest 1");
                }
            ),
        ];

    static Action<WholeGame> PressIn(string button, Action<WholeGame> then) =>
        game =>
        {
            game.Press(button);
            game.Wait(1);
            then(game);
        };

    static void OpenLobby(WholeGame game)
    {
        game.Press("Duel");
        game.WaitFor(MenuModes.pvp1v1Lobby);
    }

    static void OpenStakes(WholeGame game)
    {
        OpenLobby(game);
        game.ClickOn(MenuMode_PvP_1v1_Lobby.GetContinueButton()!);
        game.WaitForText("Find an opponent");
    }

    static void OpenArena(WholeGame game)
    {
        game.Press("Arena");
        game.WaitFor(MenuModes.arenaMission);
    }

    static void MeetInArena(WholeGame game)
    {
        OpenArena(game);
        game.Press("Find opponents");
        game.WaitForText("Bot ");
    }

    static void LeaveArena(WholeGame game)
    {
        GameHUDManager.Instance.SetShowMissionTimer(1);
        game.WaitFor(MenuModes.arenaMission);
        Escape(game);
    }

    static void LeaveRoom(WholeGame game)
    {
        game.ClickOn(Find.AllActive<ChatHelpers.PagePrivate>()[0].buttonLeaveRoom!.GetUI()!);
        Escape(game);
    }

    static void OpenBoards(WholeGame game, params string[] buttons)
    {
        game.Press("Leaderboards");
        game.WaitFor(MenuModes.leaderboard);
        game.Press(buttons);
        game.WaitUntil(static () => IsAtRest);
    }

    /// <summary>The screen remembers which kind of boards it has shown.</summary>
    static void LeaveCartelBoards(WholeGame game)
    {
        game.Press("Players");
        Escape(game);
    }

    static TourStop InSideWindow(string name, params string[] tabs) =>
        new(
            name,
            game =>
            {
                game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
                game.Press(tabs);
                game.WaitUntil(static () => IsAtRest);
            }
        );

    static TourStop InCartels(string name, params string[] buttons) =>
        new(
            name,
            game =>
            {
                game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);
                game.Press("Chat", "Cartel", "Find a cartel");
                game.WaitFor(MenuModes.cartel);
                game.Press(buttons);
                game.WaitUntil(static () => IsAtRest);
            }
        );
}
