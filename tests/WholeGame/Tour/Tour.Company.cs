/*
 * Lists the stops of the tour that show other players' doings, and the steps that lead to them. A
 * stop's way is a chain of delegates joined with +, built when the list is read and run only when
 * Walk calls Enter in the main menu. Walk then calls Leave, or Escape if there is none, and waits
 * for the main menu again, so a stop that changes something lasting mostly undoes it in Leave. The
 * names pressed here, such as Crow, gg and Night shift, exist because SettleNeighbours has run
 * before.
 */
using MenuModes = MenuController.MenuModes;
using Step = System.Action<Vaskel.Tests.WholeGame>;

namespace Vaskel.Tests;

// What has to do with other players: duels, the arena, cartels, chat, the inbox and the boards.
static partial class Tour
{
    static TourStop[] Company => [.. Boards, .. Inbox, .. Chats, .. Cartels, .. Arena, .. Duels];

    /// <summary>
    /// Press takes its names in order, so the last stop goes through the cartels' page to their
    /// points. Both cartel stops press Players on leaving, or the next visit would begin on the
    /// wrong kind of board.
    /// </summary>
    static TourStop[] Boards =>
        [
            Stop("Leagues", Press("Your league")),
            Stop("League's chest", ClickOn<XUIPanelLeague>(static tile => tile.buttonLeagueCrate)),
            Stop("Duellists", ToBoards),
            Stop("Duellist", ToBoards, Press("Old Fisherman")),
            Stop("Marksmen", ToBoards, Press("Marksmen")),
            Stop("Cartels by trophies", ToBoards, Press("Cartels")) with
            {
                Leave = LeaveCartelBoards,
            },
            Stop("Cartels by points", ToBoards, Press("Cartels", "Cartel points")) with
            {
                Leave = LeaveCartelBoards,
            },
        ];

    /// <summary>
    /// Each makes one stop for a page, named for example "Inbox Rewards". The last stop signs out
    /// again, so that later stops meet the player as he was before.
    /// </summary>
    static TourStop[] Inbox =>
        [
            .. Each("Inbox", ["Messages", "Rewards", "News"], page => [OpenSideWindow, Press("Inbox", page)]),
            Stop("Account signed in", SignIn) with
            {
                Leave = Press("Sign out") + Escape,
            },
        ];

    /// <summary>
    /// A stop that enters a room, turns private messages off or mutes somebody takes that back in
    /// Leave, since the following stops need the plain list of rooms and the line gg still in
    /// sight. The first Mute opens the question, at which one stop ends; the second Mute answers
    /// it.
    /// </summary>
    static TourStop[] Chats =>
        [
            .. Each("Chat", ["Cartel", "Everybody", "Private"], page => [ToChat(page)]),
            Stop("Private room", ToChat("Private", "Crow")) with
            {
                Leave = ClickOn<ChatHelpers.PagePrivate>(static page => page.buttonLeaveRoom) + Escape,
            },
            Stop("Private group", ToChat("Private", "Night shift")) with
            {
                Leave = ClickOn<ChatHelpers.PagePrivate>(static page => page.buttonLeaveRoom) + Escape,
            },
            Stop("Private messages are off", ToChat("Private", "Stop private messages", "Stop them")) with
            {
                Leave = Press("Allow them again", "Allow") + Escape,
            },
            Stop("What to do about a line", ToChat("Everybody", "gg")),
            Stop("Private message", ToChat("Everybody", "gg", "Private message")),
            Stop("Mute", ToChat("Everybody", "gg", "Mute")),
            Stop(
                "Somebody is muted",
                ToChat("Everybody", "gg", "Mute", "Mute", "Options", "Settings", "Muted players")
            ) with
            {
                Leave =
                    ClickOn<ModalDialog_ChatMutes>(static list =>
                        list.SceneObject.GetBelow<XUIOptionPanelToggle>()!.buttonToggle
                    )
                    + Press("Save")
                    + Escape,
            },
        ];

    /// <summary>
    /// The earlier stops need a player without a cartel, who gets the button to find one. Whatever
    /// makes him a member therefore ends with LeaveCartel, and AsDeputy has him join and rise anew
    /// at each stop.
    /// </summary>
    static TourStop[] Cartels =>
        [
            Stop("Cartels", ToCartels),
            Stop("No such cartel", ToCartels, SearchFor("Nobody")),
            Stop("Cartel", ToCartel(FullCartel)),
            Stop("Closed cartel", ToCartel(ClosedCartel)),
            Stop("Too few trophies", ToCartel(ClosedCartel), Press("Ask to join")),
            Stop("New cartel", ToCartels, Press("Create")),
            Stop("Nameless cartel", ToCartels, Press("Create", "Found it for")),
            Stop("Joined cartel", ToCartel(FullCartel), Press("Join")) with
            {
                Leave = LeaveCartel,
            },
            AsDeputy("Chat of the own cartel", ToChat("Cartel")),
            AsDeputy("Own cartel", ToOwnCartel),
            AsDeputy("Member", ToOwnCartel, ClickOn<XUICartelPanel_Member>(static row => row.buttonMenu)),
            AsDeputy("Changed cartel", ToOwnCartel, Press("Edit")),
            AsDeputy("Leave the cartel", ToOwnCartel, Press("Leave")),
        ];

    /// <summary>
    /// InArena brings a Leave that lets the match run out. The last stop replaces it, because its
    /// way has already ended the match and waits on the arena's screen, where Escape is enough.
    /// </summary>
    static TourStop[] Arena =>
        [
            Stop("Arena", ToArena),
            Stop("Arena's bonuses", ToArena, Press("Button: Cost 3", "Bonuses")),
            Stop(
                "Arena's winning streak",
                ToArena,
                ClickOn<MenuMode_ElementCollection_ArenaMission>(static screen => screen.elements.buttonWinningStreak)
            ),
            Stop("Arena's opponents", ToArena, MeetOpponents),
            InArena("Match in the arena"),
            InArena(
                "Death in the arena",
                static _ => WholeGame.Player!.GetAIBrain()!.HitBrain(new() { damage = 10_000 })
            ),
            InArena("Final scores", EndTime, Wait(1)),
            InArena("Results in the arena", EndTime, Reach(MenuModes.arenaMission), Wait(3)) with
            {
                Leave = Escape,
            },
        ];

    /// <summary>
    /// A duel that has begun must be won before it can be left, so Leave depends on how far the way
    /// went: Cancel during the search, both steps from a running duel, LeaveDuel alone after a win.
    /// The order of the chest stops matters too: the locked chest comes before Unlock first runs,
    /// the second chest waits while the first unlocks, and the last stop uses the first one up.
    /// </summary>
    static TourStop[] Duels =>
        [
            Stop("Duel chests", ToLobby),
            Stop("Standing", ToLobby, Press("Standing")),
            Stop("Stakes", ToStakes),
            Stop("Search for an opponent", ToStakes, Press("Find an opponent")) with
            {
                Leave = Press("Cancel"),
            },
            Stop("Opponent", ToStakes, Press("Find an opponent"), MeetPracticeBot) with
            {
                Leave = WinDuel + LeaveDuel,
            },
            Stop("Duel", ToDuel) with
            {
                Leave = WinDuel + LeaveDuel,
            },
            Stop("Next round", ToDuel, static game => game.WaitUntil(WholeGame.HitInDuel), Wait(2)) with
            {
                Leave = WinDuel + LeaveDuel,
            },
            Stop("Result of a duel", ToDuel, WinDuel) with
            {
                Leave = LeaveDuel,
            },
            Stop("Locked chest", ToShelf, Press("Chest 1")),
            Stop("Chest that unlocks", ToShelf, Unlock, Press("Chest 1")),
            Stop("Chest that has to wait", ToShelf, Unlock, Press("Chest 2")),
            Stop("Opened chest", ToShelf, Unlock, Press("Chest 1", "Open now"), Confirm) with
            {
                Leave = TakeRewards + Escape,
            },
        ];

    /// <summary>
    /// Press pauses for a fixed time only, so Reach follows wherever a button leads to another
    /// screen.
    /// </summary>
    static Step ToBoards => Press("Leaderboards") + Reach(MenuModes.leaderboard);

    /// <summary>The screen remembers which kind of boards it has shown.</summary>
    static Step LeaveCartelBoards => Press("Players") + Escape;

    /// <summary>
    /// Clicks the tab that opens the right strip. IsBack counts an open strip as not yet back, so
    /// Escape also closes it.
    /// </summary>
    static Step OpenSideWindow => static game => game.ClickOn(MenuOverlay_RightStrip.GetOpenTab(out _)!);

    static Step SignIn =>
        Press("Options", "Settings", "Account and sign-in", "Sign in")
        + (static game => game.Answer("Sign in"))
        + Wait(2)
        + Press("Account and sign-in");

    /// <summary>
    /// The first name is the page and the rest are pressed on it in turn: "Everybody", "gg", "Mute"
    /// picks the line gg and then Mute from its menu.
    /// </summary>
    static Step ToChat(params string[] buttons) => OpenSideWindow + Press("Chat") + Press(buttons);

    static Step ToCartels => ToChat("Cartel", "Find a cartel") + Reach(MenuModes.cartel);

    /// <summary>The field shows the name too, and is a button.</summary>
    static Step ToCartel(string name) =>
        ToCartels + SearchFor(name) + ClickOn<XUICartelPanel_Cartel>(static row => row.buttonAction);

    /// <summary>
    /// Only for a player who has joined, as after BecomeDeputy; ToCartels is the way for one who
    /// hasn't.
    /// </summary>
    static Step ToOwnCartel =>
        ToChat("Cartel")
        + ClickOn<ChatHelpers.PageCartel>(static page => page.buttonClanInfo)
        + Reach(MenuModes.cartel)
        + Wait(1);

    /// <summary>Always to the same one, and it stays open; one of the others asks for a weapon that the player may lack.</summary>
    static Step ToArena =>
        Give("commodityEnergy:3")
        + (static _ => ArenaManager.Instance.SetScheduledMatchOverride("curfew"))
        + Press("Arena")
        + Reach(MenuModes.arenaMission);

    /// <summary>
    /// Waits for the opponents' names to show, since InArena presses Start right after this.
    /// </summary>
    static Step MeetOpponents => Press("Find opponents") + Text("Bot ");

    /// <summary>
    /// Puts the match's timer at 1, so that it ends by time and nobody has to win it.
    /// </summary>
    static Step EndTime => static _ => GameHUDManager.Instance.SetShowMissionTimer(1);

    // The countdown to his coming names him too.
    static Step MeetPracticeBot =>
        static game => game.WaitUntil(static () => WholeGame.Texts().Contains(TextManager.Msg("TX_PVP_Lobby_BotName")));

    static Step ToLobby => Press("Duel") + Reach(MenuModes.pvp1v1Lobby) + Wait(1);

    /// <summary>
    /// Grants the energy on every visit, so that the way doesn't depend on how many duels went
    /// before. The text awaited at the end is the button that the next steps press.
    /// </summary>
    static Step ToStakes =>
        Give("commodityPvPEnergy:1")
        + ToLobby
        + (static game => game.ClickOn(MenuMode_PvP_1v1_Lobby.GetContinueButton()!))
        + Text("Find an opponent");

    /// <summary>
    /// The screen alone doesn't tell that the round is being played, so this also waits for the
    /// play mode, on which hitting and winning rely.
    /// </summary>
    static Step ToDuel =>
        ToStakes
        + Press("Find an opponent")
        + Reach(MenuModes.inGame)
        + (static game => game.WaitUntil(static () => WholeGame.Duel.MatchPlayModeActive));

    /// <summary>
    /// Evaluated anew at each reading, so the loops in ToShelf see chests come and go.
    /// </summary>
    static IEnumerable<MetaCard> Chests => ProfileManager.Instance.GetCards("misc").Where(PVPManager.GetIsChestCard);

    /// <summary>Whose lock has opened since an earlier visit.</summary>
    static MetaCard? ReadyChest =>
        Chests.FirstOrDefault(static chest =>
            PVPManager.GetChestRankAndLevel(chest, out _, out var level) && level > 0
        );

    /// <summary>With locked chests in its first two places, for which the player may have to win some duels.</summary>
    static Step ToShelf =>
        static game =>
        {
            // Opens what is ready first, or such a chest would pass for a locked one in the count
            // below. Places count from zero and buttons from one: the chest with Value 0 is "Chest
            // 1". Each round starts and ends in the main menu.
            while (ReadyChest is { } chest)
                (ToLobby + Press($"Chest {chest.Value + 1}") + TakeRewards + Escape)(game);
            // Counts the chests in places 0 and 1, and fights one more duel until both are taken.
            while (Chests.Count(static chest => chest.Value < 2) < 2)
                (ToDuel + WinDuel + LeaveDuel + Reach(MenuModes.mainMenu))(game);
            ToLobby(game);
        };

    static Step Unlock =>
        static game =>
        {
            // Does nothing while a chest is already unlocking. The stop before may have started
            // the first chest, which then goes on, and the second has to wait for it.
            if (!Chests.Any(static chest => chest.ValidTimeTillUpgrade()))
                Press("Chest 1", "Start unlocking")(game);
        };

    /// <summary>The game asks only about great sums.</summary>
    static Step Confirm =>
        static game =>
        {
            // Gives the question time to come in; looking at once could miss it and leave it
            // unanswered.
            game.Wait(1);
            if (Find.Active<ModalDialog_PurchaseConfirmation>() is { } question)
                game.ClickOn(question.buttonPurchase!.GetUI()!);
            // With or without a question, the step ends at the rewards, where TakeRewards begins.
            game.WaitUntil(static () => WholeGame.RewardsAreShown);
        };

    static Step TakeRewards => static game => game.TakeRewards();

    static Step WinDuel =>
        static game =>
        {
            // The stop "Opponent" leaves while the duel is still being prepared, so this first
            // waits for it to start.
            game.WaitFor(MenuModes.inGame);
            game.WinDuel();
        };

    static Step LeaveDuel => Press("Continue") + Escape;

    static Step LeaveCartel =>
        static game =>
        {
            // Goes to the main menu first, which closes the cartel's pages and dialogs, and then
            // leaves by a request instead of a button. Awaiting the reply means that the next stop
            // finds the player without a cartel.
            Escape(game);
            game.Await(ProfileManager.Instance.RequestLeaveCartel());
        };

    /// <summary>
    /// The given way begins once the player has control in the match, and Leave expects to find him
    /// still in it. A way that ends the match itself needs a Leave of its own.
    /// </summary>
    static TourStop InArena(string name, params Step[] way) =>
        Stop(name, [ToArena, MeetOpponents, Press("Start"), static game => game.WaitForControl(), .. way]) with
        {
            Leave = EndTime + Reach(MenuModes.arenaMission) + Escape,
        };

    /// <summary>
    /// Joining is a request and needs no screen, so the given way still begins in the main menu.
    /// </summary>
    static TourStop AsDeputy(string name, params Step[] way) =>
        Stop(name, [BecomeDeputy, .. way]) with
        {
            Leave = LeaveCartel,
        };

    /// <summary>
    /// Waits a fixed second after Return, since a search for "Nobody" brings no row that could be
    /// waited for.
    /// </summary>
    static Step SearchFor(string name) =>
        Press("Name of a cartel") + (game => game.Type(name)) + Press(Key.Return) + Wait(1);

    /// <summary>
    /// Makes a step of the call, to be joined with + and run later.
    /// </summary>
    static Step Reach(MenuModes screen) => game => game.WaitFor(screen);

    static Step Wait(float seconds) => game => game.Wait(seconds);

    /// <summary>The first of that kind that has one.</summary>
    static Step ClickOn<T>(Func<T, XUIButtonHelper?> button)
        where T : Component =>
        game =>
            game.ClickOn(
                Find.AllActive<T>().Select(button).First(static found => found?.GetIsActive() == true)!.GetUI()!
            );
}
