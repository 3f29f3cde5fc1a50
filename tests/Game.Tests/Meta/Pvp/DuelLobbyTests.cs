/*
 * Drives the duel lobby through its buttons: staking and searching, lobbies that break up,
 * results, chests, the schedule and a newcomer's lessons. Each test starts a WholeGame of its own
 * and disposes of it at the end; InLobby and BeforeFirstDuel bring it as far as the lobby, for a
 * practised player or a newcomer. The small properties at the top and bottom read the managers and
 * the screen anew at each use, so the waits can poll them while the game goes on. Tests that need
 * a special state change profile, clock or definitions first and open the screen that shows it
 * afterwards.
 */
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests.Meta.Pvp;

public class DuelLobbyTests
{
    static ProfileManager Profile => ProfileManager.Instance;

    /// <summary>
    /// Null while there is no session, which is how a test sees that a search has been called off.
    /// </summary>
    static PVPMatch? Match => PVPManager.Instance.SessionMatch();

    /// <summary>
    /// The promise of +30 for the second stake is followed to the end: the result reads 30 (+30),
    /// the profile holds 30 trophies, and the streak is 1.
    /// </summary>
    [Fact]
    public void A_won_duel_brings_what_was_promised_and_a_chest_that_opens_for_gold_before_its_time()
    {
        using var game = InLobby();
        game.Press("To the duel", "Stake 2");
        Assert.True(WholeGame.Shows("+30"));
        game.Press("Find an opponent");
        game.WaitUntil(static () => WholeGame.Texts().Contains("Practice bot"));
        game.WaitFor(MenuModes.inGame);
        game.WinDuel();

        Assert.True(WholeGame.Shows("Victory") && WholeGame.Shows("30 (+30)"));
        Assert.Equal((30, 1), (Profile.Commodity("commodityTrophy"), Profile.PvPWinStreak));

        game.Press("Continue");
        game.ClickAt(Input.Pointer); // the second of a double click doesn't press "Duel again"
        game.WaitUntil(static () => Standing == "1");
        game.Press("Chest 1", "Start unlocking");
        // The unlocking has to be under way before the restart, since the test goes on with the
        // same chest afterwards and prices what is left of its time.
        game.WaitUntil(static () => Chest.ValidTimeTillUpgrade());
        game.Restart(after: TimeSpan.FromSeconds(30));
        game.WaitFor(MenuModes.mainMenu);
        game.Press("Duel");
        game.WaitFor(MenuModes.pvp1v1Lobby);
        var price = MetaConstsManager.TimeToHard(Chest.TimeTillUpgrade());
        game.Grant("commodityHard:500");
        // Read after the grant and before the purchase, so that the difference is the price alone.
        var gold = Profile.Hard;
        game.Press("Chest 1", "Open now");
        // The reward dialog shows that the purchase has gone through; only then are gold and cards
        // compared.
        game.WaitUntil(static () => Find.AllActive<ModalDialog_CardReward>().Any());
        Assert.Equal(gold - price, Profile.Hard);
        Assert.DoesNotContain(Profile.GetCards("misc"), PVPManager.GetIsChestCard);
    }

    [Fact]
    public void What_the_tutor_says_after_a_duel_hides_neither_its_result_nor_what_is_in_the_chest()
    {
        using var game = InLobby();
        game.Press("To the duel", "Find an opponent");
        game.WaitFor(MenuModes.inGame);
        game.WinDuel();
        // Lessons stay off during the duel and are switched on here, so that the one under test is
        // started by hand over the finished result.
        TutorialManager.Instance.enableTutorial = true;
        TutorialManager.Instance.StartTutorial("pvpPostMatch1");

        game.WaitForText("So that is settled");
        var results = Find.Active<MenuMode_ElementCollection_PvP_1v1_Lobby>()!.elements;
        AssertReadable(results.uiElementStandingOpponent, results.uiTextBlockResultTrophies, results.uiTextBlockResult);
        game.FollowPointer();
        game.Press("Chest 1");
        game.WaitForText("It takes a while");
        var chest = Find.Active<ModalDialog_PvPChestUnlock>()!;
        AssertReadable(chest.uiTextBlockCommodity, chest.uiElementCardRarities, chest.uiTextBlockFooterLine2);

        // Fails if the tutor's message covers one of the elements. Two rectangles overlap only if
        // they do so on both axes, and touching edges don't count: a message from 0 to 100 and an
        // element from 100 to 200 pass, because 100 < 100 is false.
        static void AssertReadable(params UIElement?[] elements)
        {
            var message = RectOf(MenuOverlay_Tutorial.GetInstance()!.uiGridMessage);
            Assert.DoesNotContain(
                elements.Select(RectOf),
                rect =>
                    rect.XMin < message.XMax
                    && message.XMin < rect.XMax
                    && rect.YMin < message.YMax
                    && message.YMin < rect.YMax
            );
        }

        static Rect RectOf(UIElement? element) => UIUtility.CalculateRenderRect2(element!, false);
    }

    /// <summary>
    /// The search begins twelve seconds before the month turns, so the season changes between the
    /// start of the duel and its result.
    /// </summary>
    [Fact]
    public void A_duel_that_is_won_as_a_season_ends_shows_what_it_has_won()
    {
        using var game = InLobby();
        game.GrantTogether("commodityTrophy:1030", "commodityWinPvP:1");
        var today = WallClock.UtcNow.Date;
        // Goes back to the first of the month before adding a month, because AddMonths shortens
        // late days. From 31 January this gives 1 January and then 1 February; adding the month
        // first would give 28 or 29 February and end up in January again.
        var nextMonth = today.AddDays(1 - today.Day).AddMonths(1);
        var offered = Offered!.friendlyID;
        game.MoveClock(nextMonth - WallClock.UtcNow - TimeSpan.FromMinutes(5));
        PVPManager.Instance.SetScheduledMatchOverride1v1(offered); // another would have to be downloaded
        game.Press("To the duel");
        game.WaitForText("Find an opponent");
        // The distance is worked out again from the present clock, since the first move and the
        // time spent in the menus have changed it.
        game.MoveClock(nextMonth - WallClock.UtcNow - TimeSpan.FromSeconds(12));

        game.Press("Find an opponent");
        game.WaitFor(MenuModes.inGame);
        game.WinDuel();

        // The 20 trophies of the win have to be added to what the reset leaves, not to the 1030
        // from before.
        var kept = LeagueManager.GetTrophyResetValue();
        Assert.True(WholeGame.Shows($"{kept + 20} (+20)"));
    }

    [Fact]
    public void The_places_of_chests_can_be_clicked_on_a_large_screen_too()
    {
        // The size is set while the game is being started, so the lobby is laid out for it from
        // the beginning.
        using var game = WholeGame.InMainMenu(guided: false, static _ => Screen.SetSize(1920, 1080));
        game.Press("Duel");
        game.WaitFor(MenuModes.pvp1v1Lobby);
        game.Wait(1);

        Assert.Equal(2, UIManager.DefinitionScalar);
        var picture = UIManager.AspectCorrecUIReferenceSize;
        var places = Find.AllActive<XUIPvPChest>().Select(static chest => chest.GetUI()!.Transform.Position).ToList();
        Assert.Equal(4, places.Count);
        Assert.All(places, place => Assert.InRange(place.X, 0, picture.Width));
        // Y runs downwards into negative numbers here, so it is turned round before it is compared
        // with the height.
        Assert.All(places, place => Assert.InRange(-place.Y, 0, picture.Height));
    }

    [Fact]
    public void While_one_chest_unlocks_another_opens_only_for_gold()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.GrantTogether("miscChest_0_0", "miscChest_3_0");
        var chests = Profile.GetCards("misc").Where(PVPManager.GetIsChestCard).ToList();
        // The first chest starts unlocking before the lobby opens; immediate: false lets its time
        // run instead of opening it at once.
        game.Await(Profile.RequestLevelUp(chests[0].IID!, 1, immediate: false));
        chests[1].Value = 1; // its place on the shelf
        game.Press("Duel");
        game.WaitFor(MenuModes.pvp1v1Lobby);
        // The right side is evaluated before anything is assigned: before receives the old amount,
        // and the card is then set to 0. The purchase must first fail for want of gold.
        var gold = Profile.FindCard("commodityHard")!;
        (var before, gold.Value) = (gold.Value, 0);

        game.Press("Chest 2", "Open now");
        game.WaitForText("You need more gold");
        game.Wait(1);
        game.Press(Key.Escape);
        game.WaitUntil(static () => !UIRoot.IsModalActive());
        // Being refused must not start the second chest's time either.
        Assert.False(Profile.FindCard(chests[1].IID)!.ValidTimeTillUpgrade());

        gold.Value = before;
        // The second chest hasn't begun to unlock, so its full twenty minutes are charged.
        var price = MetaConstsManager.TimeToHard(TimeSpan.FromMinutes(20));
        game.Press("Chest 2", "Open now");
        game.ConfirmPrice();
        game.WaitUntil(() => Profile.FindCard(chests[1].IID) == null);
        Assert.Equal(before - price, Profile.Hard);
        // Chest accepts exactly one chest, so this also shows that the second is gone while the
        // first goes on unlocking.
        Assert.True(Chest.ValidTimeTillUpgrade());
    }

    [Fact]
    public void A_full_shelf_says_that_no_chest_can_be_won_until_one_is_opened()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.GrantTogether("miscChest_0_0", "miscChest_1_0", "miscChest_2_0", "miscChest_3_0", "commodityHard:50");
        // Places count from 0 and buttons from 1: the chest with Value 0 is "Chest 1", the one
        // with Value 3 is "Chest 4".
        foreach (var (place, chest) in Profile.GetCards("misc").Where(PVPManager.GetIsChestCard).Index())
            chest.Value = place;
        game.Press("Duel");
        game.WaitFor(MenuModes.pvp1v1Lobby);
        game.WaitForText("All places are taken");

        game.Press("Chest 1", "Start unlocking");
        game.Wait(1);
        game.Press("Chest 1", "Open now");
        game.WaitForText("Win duels to fill the places");
    }

    [Fact]
    public void A_player_may_leave_while_he_pays_for_a_chest()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.GrantTogether("miscChest_0_0", "commodityHard:50");
        game.Press("Duel");
        game.WaitFor(MenuModes.pvp1v1Lobby);
        game.Press("Chest 1", "Start unlocking");
        game.WaitUntil(static () => Chest.ValidTimeTillUpgrade());

        game.Press("Chest 1", "Open now");
        game.PutAwayDialogs(); // and leaves the shelf before the server has answered

        // Looks through the cards instead of using Chest, which would throw once the chest has
        // been opened and is gone.
        Assert.DoesNotContain(Profile.GetCards("misc"), static card => card.ValidTimeTillUpgrade());
    }

    [Fact]
    public void A_chest_that_needs_no_time_opens_while_another_unlocks()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.GrantTogether("miscChest_0_0", "miscChest_3_0", "commodityHard:50");
        var chests = Profile.GetCards("misc").Where(PVPManager.GetIsChestCard).ToList();
        game.Await(Profile.RequestLevelUp(chests[0].IID!, 1, immediate: false));
        chests[1].Value = 1; // its place on the shelf
        // The time belongs to the definition and not to the card, so it is changed there, before
        // the lobby opens.
        CardDefinitionManager.Instance.CardDefinition<MiscCardDefinition>(chests[1].FID)!.levelUpTime = 0;
        game.Press("Duel");
        game.WaitFor(MenuModes.pvp1v1Lobby);

        game.Press("Chest 2", "Open now");

        game.WaitUntil(() => Profile.FindCard(chests[1].IID) == null);
    }

    /// <summary>
    /// With saysSo the host leaves properly; without it only his connection is lost. Either way the
    /// player has to own a lobby of his own within ten seconds.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_whose_host_leaves_or_vanishes_before_the_duel_searches_on(bool saysSo)
    {
        using var game = InLobby();
        var host = game.MeetRival(Offered!.friendlyID);
        game.Press("To the duel", "Find an opponent");
        // Not being the owner proves that he has joined the host's lobby, which is the one that
        // has to break.
        game.WaitUntil(static () => Match is { LobbyOwner: false });
        game.LoseRival();

        if (saysSo)
            WholeGame.Do(host.Leave());

        game.WaitUntil(static () => Match is { LobbyOwner: true }, seconds: 10);
        game.Press("Cancel");
        game.WaitFor(MenuModes.mainMenu);
    }

    [Fact]
    public void A_player_whose_guest_leaves_before_the_duel_searches_on_and_meets_the_next()
    {
        using var game = InLobby();
        game.Press("To the duel", "Find an opponent");
        // Here the player searches before there is a rival, so the lobby is his and the rival
        // comes as a guest.
        game.WaitUntil(static () => Match is { LobbyOwner: true });
        var left = Match;
        var guest = game.MeetRival(Offered!.friendlyID);
        game.LoseRival();
        WholeGame.Do(guest.Leave());
        // Finding some match isn't enough, as the abandoned one may still be there; it has to be
        // another than left.
        game.WaitUntil(() => Match is { } next && next != left, seconds: 10);

        var other = game.MeetRival(Offered.friendlyID);
        game.WaitUntil(static () => Match is { LobbyMatchStarted: true }, seconds: 10);

        Assert.Equal(other.Client.PublicId, Match!.OpponentProfile1v1!.PID!.ID);
    }

    [Fact]
    public void A_search_that_leads_from_one_broken_lobby_to_the_next_can_be_called_off()
    {
        using var game = InLobby();
        var match = Offered!;
        var host = game.MeetRival(match.friendlyID);
        game.Press("To the duel", "Find an opponent");
        game.WaitUntil(static () => Match is { LobbyOwner: false });
        game.LoseRival();
        // Twice the lost host opens a new lobby and the player is led into it. Comparing with
        // broken makes sure that he has moved on and isn't still in the last one.
        for (var times = 0; times < 2; times++)
        {
            game.Wait(2);
            var broken = Match;
            WholeGame.Do(host.Find(match.MatchMap, match.MatchModes));
            game.WaitUntil(() => Match is { LobbyOwner: false } next && next != broken);
        }

        game.Press("Cancel");

        game.WaitFor(MenuModes.mainMenu);
    }

    [Fact]
    public void A_developer_chooses_a_duel_starts_it_at_once_and_has_whom_he_likes_shoot()
    {
        using var game = InLobby();
        BootSettings.Instance!.pvpLobbyDebug = true;
        var all = PVPManager.Instance.AllMatches1v1().Select(static match => match.friendlyID).ToList();
        // The array is built once, before the first key press, so its second entry still means the
        // match that was on offer at the start. Index 1 presses Digit2, and the last press brings
        // the first offer back.
        foreach (var index in (int[])[1, all.IndexOf(Offered!.friendlyID)])
        {
            game.Press(Key.Digit1 + index);
            game.WaitUntil(() => PVPManager.Instance.SelectedMatch1v1()!.friendlyID == all[index]);
            Assert.Equal(all[index], Offered!.friendlyID);
            game.Wait(1);
        }
        game.Press("To the duel", "Find an opponent");
        game.WaitUntil(static () => Match != null);

        game.Press(Key.F6);
        game.WaitUntil(static () => Match!.MatchPlayModeActive, 60);
        Assert.Equal("BOT : 1", Match!.OpponentProfile1v1!.ClientName());
        Assert.StartsWith("SIDE : ", PVPManager.Instance.DebugStrings[0]);
        // Respawning has to be over before the shooter is chosen and told to fire.
        var respawning = Match.Respawn(Match.MyProfile!.ReplicaKey());
        game.WaitUntil(() => !respawning.keepWaiting, 5);
        game.Press(Key.F10);
        // Exactly one of the active brains may be tagged; none or two would fail.
        Assert.Single(Find.AllActive<AIBrain>(), EnemyTagManager.Instance.IsTagged);
        game.Press(Key.F7);

        game.WaitUntil(static () => !Match!.MatchPlayModeActive, 5);
        Assert.True(Match.RoundWinner(1)!.IsMe());
    }

    [Fact]
    public void A_search_can_be_called_off_and_one_that_the_server_refuses_leads_back_to_the_stake()
    {
        using var game = InLobby();
        game.Press("To the duel");
        game.WaitForText("Find an opponent");
        // The deconstruction below keeps the old modes and puts in the unknown ones in one step.
        // They have to be put back before the second search, or that would be refused as well.
        var match = GameSessionController.Instance.ActiveSession!.PVPMatchDefinition!;
        (var modes, match.matchModes) = (match.matchModes, "Armour+Thermal"); // nobody offers that here
        game.Press("Find an opponent");
        game.WaitForText("No duel");
        match.matchModes = modes;
        game.Press("Close");
        game.WaitUntil(static () => !UIRoot.IsModalActive());

        game.Press("Find an opponent");
        game.WaitForText("Practice bot in 0:0");
        game.Press("Cancel");
        game.WaitFor(MenuModes.mainMenu);
        // Neither the refused search nor the cancelled one may leave a match behind, and the
        // energy has to read 8 after both.
        Assert.Null(Match);
        Assert.Equal(8, Profile.PvPEnergy);
    }

    [Fact]
    public void The_schedule_changes_the_match_on_offer_but_leaves_a_newcomer_his_first()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        var tutorials = TutorialManager.Instance;
        tutorials.enableTutorial = true;
        tutorials.StartTutorial("playRifle1"); // one of the campaign's is always going on
        game.Press("Duel", "To the duel");
        game.WaitForText("Find an opponent");
        Assert.Equal("pvpFirstMatch", tutorials.GetActiveTutorialID());
        // While the first-match lesson is active, four hours must neither take away the offer nor
        // leave the player waiting for another.
        game.MoveClock(TimeSpan.FromHours(4));
        game.Wait(1);
        Assert.True(WholeGame.Shows("Find an opponent") && !WaitUIManager.Instance.GetIsWaiting());

        // With the lesson consumed and the lobby entered anew, the schedule applies again, and
        // three hours are enough to change the offer.
        tutorials.Consume("pvpFirstMatch");
        game.Press("Back", "Back");
        game.WaitFor(MenuModes.mainMenu);
        tutorials.enableTutorial = false;
        game.Press("Duel");
        game.WaitFor(MenuModes.pvp1v1Lobby);
        var offered = Offered;
        game.MoveClock(TimeSpan.FromHours(3));
        game.WaitUntil(() => Offered != offered);
        game.WaitUntil(static () => !WaitUIManager.Instance.GetIsWaiting());
        Assert.True(WholeGame.Shows("Duel chests"));
    }

    [Fact]
    public void A_newcomer_learns_to_duel_against_a_bot_that_stays_when_his_game_begins_anew()
    {
        using var game = BeforeFirstDuel();
        var lessons = TutorialManager.Instance;
        Assert.Equal("pvpFirstMatch", lessons.GetActiveTutorialID());
        game.Press("To the duel", "Find an opponent");
        game.WaitFor(MenuModes.inGame);
        game.WaitUntil(static () => Match!.MatchPlayModeActive);
        game.BeginAnew();
        game.WaitFor(MenuModes.inGame);
        Assert.True(Match!.OpponentProfile1v1!.IsBot());
        // Kept because the selection changes on the next line. The result has to show the place
        // that was played, and only "Duel again" the place now on offer.
        var played = Match!.PVPMatchDefinition;
        PVPManager.Instance.SelectMatch1v1("harbour"); // as the schedule may do
        game.WinDuel();

        Assert.True(Match!.MatchWinner!.IsMe());
        Assert.True(lessons.IsComplete("pvpFirstMatch"));
        game.WaitUntil(() => PlaceInPicture == PictureOf(played));

        game.Press("Continue", "Duel again");
        game.WaitForText("Find an opponent");
        Assert.Equal(PictureOf(Offered!), PlaceInPicture);
    }

    [Fact]
    public void Of_the_bots_that_teach_him_to_duel_one_wears_plates_and_the_last_one_shoots_back()
    {
        using var game = BeforeFirstDuel();
        var lessons = TutorialManager.Instance;

        // The order of the calls is the order of the lessons, as each won duel leads to the next
        // bot. The last call waits 25 seconds in round 2, time enough for the bot to hit the
        // player once.
        Assert.Equal(("Bot Wren", "lake", 0), Learn());
        Assert.Equal(("Bot Shrike", "lakeArmour", 0), Learn());
        Assert.Equal(("Bot Kestrel", "lake", 1), Learn(secondsToWait: 25));

        game.Press("Continue", "Duel again");
        game.WaitForText("Find an opponent");
        Assert.Null(lessons.GetActiveTutorialKey("pvpBot"));

        (string Bot, string Match, int Deaths) Learn(float secondsToWait = 0)
        {
            // The first duel starts from the lobby, the later ones from the result of the one
            // before.
            string[] way = WholeGame.Shows("To the duel") ? ["To the duel"] : ["Continue", "Duel again"];
            game.Press([.. way, "Find an opponent"]);
            game.WaitFor(MenuModes.inGame);
            var duel = WholeGame.Duel;
            // The condition acts as well as asks: it shoots until a hit is reported, and && holds
            // the shot back until play has begun.
            game.WaitUntil(() => duel.MatchPlayModeActive && WholeGame.HitInDuel());
            game.WaitUntil(() => duel is { MatchRound: 2, MatchPlayModeActive: true }, 90);
            game.Wait(secondsToWait);
            game.WinDuel();
            return (
                duel.OpponentProfile1v1!.ClientName()!,
                duel.PVPMatchDefinition!.friendlyID,
                duel.MyProfile!.Deaths
            );
        }
    }

    /// <summary>
    /// Needs the lobby on screen, because without its active collection there is nothing to read
    /// the picture from.
    /// </summary>
    static Texture? PlaceInPicture =>
        Find.Active<MenuMode_ElementCollection_PvP_1v1_Lobby>()!.elements.locationBkgndMeshRenderer.Material!.MainTexture;

    static Texture? PictureOf(PVPMatchDefinition match) =>
        AssetManager.FindAsset(match.iconPath)?.GetAsset<Material>()?.MainTexture;

    static PVPMatchDefinition? Offered => PVPManager.Instance.SelectedMatch1v1();

    /// <summary>
    /// Finds the button by its "Standing" label and returns the first text in it, which is the
    /// number. Null if no such button is shown; two of them would throw.
    /// </summary>
    static string? Standing =>
        WholeGame
            .Shown<UIButton>()
            .Select(static button => button.SceneObject.GetAllBelow<UITextBlock>())
            .SingleOrDefault(static texts => texts.Exists(static text => text.RichTextStrippedText == "Standing"))
            ?.First()
            .Text;

    /// <summary>
    /// Single throws if there is no chest or more than one, so this suits only tests that hold
    /// exactly one at that point.
    /// </summary>
    static MetaCard Chest => Profile.GetCards("misc").Single(PVPManager.GetIsChestCard);

    /// <summary>A player who has learnt all that comes before duels.</summary>
    static WholeGame BeforeFirstDuel()
    {
        var game = WholeGame.InFirstMission();
        var lessons = TutorialManager.Instance;
        // Consumes the lessons in the order of the data and stops short of "pvpFirstMatch", which
        // is thus the next to become active.
        foreach (var lesson in lessons.tutorialData.TakeWhile(static lesson => lesson.friendlyID != "pvpFirstMatch"))
            lessons.Consume(lesson.friendlyID);
        game.QuitToMainMenu();
        game.Press("Duel");
        game.WaitFor(MenuModes.pvp1v1Lobby);
        return game;
    }

    /// <summary>
    /// Lessons are off here, so none gets in the way of the buttons. The caller owns the game and
    /// has to dispose of it.
    /// </summary>
    static WholeGame InLobby()
    {
        var game = WholeGame.InMainMenu(guided: false);
        game.Press("Duel");
        game.WaitFor(MenuModes.pvp1v1Lobby);
        return game;
    }

    [Fact]
    public void Chests_can_be_opened_while_there_are_no_duels()
    {
        using var game = WholeGame.InMainMenu(guided: false);
        game.Grant("miscChest_0_0");
        // Switched off before the lobby is opened, so that it is built without duels. The chest
        // must still start unlocking, and Escape must still lead out.
        MetaConstsManager.metaConsts.pvpEnabled = false;

        game.Press("Duel");
        game.WaitFor(MenuModes.pvp1v1Lobby);
        game.Wait(1);
        Assert.False(WholeGame.Shows("To the duel"));
        game.Press("Chest 1", "Start unlocking");
        game.WaitUntil(static () => Chest.ValidTimeTillUpgrade());
        game.Press(Key.Escape);

        game.WaitFor(MenuModes.mainMenu);
    }
}
