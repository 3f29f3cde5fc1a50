/*
 * Follows the story board in a running game: a new player gives his name, takes a face, answers
 * the question about blood and is flown to the valley, while other tests turn the pages of a story
 * or answer the question about the game. Tests of a new player start at AtFirstResults, and those
 * that open a story directly call SetStory before they change to the storyBoard mode. Half a
 * second or more is often left between a page's text and the next input, and three tests send a
 * second click or a letter at a moment or place where it could go wrong.
 */
using static Vaskel.Tests.WholeGame;
using MenuModes = MenuController.MenuModes;

namespace Vaskel.Tests.Menus;

public class StoryTests
{
    /// <summary>
    /// A page is written as name|spawn|text, and pages are joined by a blank. In the second case
    /// the name and spawn stay with the first page, a small &lt;br&gt; cuts as well as a large one,
    /// and the breaks at the end add no empty page. An empty story still has one page. A second
    /// name and a directive that is not closed stay in the text.
    /// </summary>
    [Theory]
    [InlineData("", "||")]
    [InlineData("<NAME:a><SPAWN:2>One<BR>Two<br><BR>", "a|2|One ||Two")]
    [InlineData("Be<SPAWN:1>tween <NAME:a>words", "a|1|Between words")]
    [InlineData("<NAME:a><NAME:b>Twice", "a||<NAME:b>Twice")]
    [InlineData("Open <NAME:a", "||Open <NAME:a")]
    public void A_story_is_cut_into_pages_and_each_loses_its_directives(string story, string pages) =>
        Assert.Equal(
            pages,
            string.Join(' ', StoryPage.AllOf(story).Select(static page => $"{page.Name}|{page.Spawn}|{page.Text}"))
        );

    [Fact]
    public void A_new_player_keeps_his_name_his_face_and_his_wish_for_no_blood_and_is_flown_to_the_valley()
    {
        using var game = AtFirstResults();
        game.Press("Continue");

        ChooseFace(0);
        game.WaitForText("blood");
        // The game ends before the question about blood is answered, so the first face must not
        // count.
        game.Restart(); // he is asked everything again
        var head = ChooseFace(1);
        game.Press("No blood");
        game.WaitFor(MenuModes.cutsceneNewRegion);
        game.WaitForText("One town, one bridge, and a toll on both.");
        // Escape cuts the flight short, and the globe has to follow.
        game.Press(Key.Escape);
        game.WaitForGlobe();
        // After another start the checks see what was saved and not what the last game still had
        // in memory.
        game.Restart();

        Assert.Equal(("Wren", false), (ProfileManager.Instance.GetName(), SettingsManager.Instance.ShowBlood));
        // The head has to be worn in the gear of both loadouts, for missions and for duels.
        foreach (var loadout in (string[])[MissionManager.rifleMissionType, MissionManager.pvpMissionType])
            Assert.Contains(PerkManager.Instance.GetMissionPerks(loadout, "gear"), worn => worn.FID == head);

        // Goes from the name to "That's me" and returns the FID of the chosen card. The index
        // counts only cards that offer "Choose".
        string? ChooseFace(int index)
        {
            game.WaitFor(MenuModes.storyBoard);
            game.Press(Key.Return);
            game.Type("Wren");
            game.Press(Key.Return);
            game.WaitForText("Your papers");
            game.Wait(1);
            var card = Find.AllActive<XUIMiniCard>().Where(static card => Says(card, "Choose")).ElementAt(index);
            game.ClickOn(card.Get<UIElement>()!);
            game.Press("That's me");
            return card.GetMetaCard()!.FID;
        }

        static bool Says(XUIMiniCard card, string text) =>
            card.SceneObject.GetAllBelow<UITextBlock>().Exists(block => block.Text == text);
    }

    [Fact]
    public void Escape_goes_back_from_the_faces_to_the_name_and_says_no_to_blood()
    {
        using var game = AtFirstResults();
        game.Press("Continue");
        game.WaitFor(MenuModes.storyBoard);
        game.Type("Wren");
        game.Press(Key.Return);
        game.WaitForText("Your papers");
        game.Wait(1);

        game.Press(Key.Escape);
        game.WaitForText("What name");
        // The name typed before has to be there still, so "Done" can go on without typing.
        Assert.True(Shows("Wren"));
        game.Wait(1);
        game.Press("Done");
        game.Wait(1);
        game.Press("That's me");
        game.WaitForText("blood");
        game.Wait(1);
        // Escape counts as an answer here: the story goes on and blood is off.
        game.Press(Key.Escape);
        game.WaitFor(MenuModes.cutsceneNewRegion);

        Assert.False(SettingsManager.Instance.ShowBlood);
    }

    [Fact]
    public void A_double_click_on_the_name_leaves_the_choice_of_a_face_to_the_player()
    {
        using var game = AtFirstResults();
        game.Press("Continue");
        game.WaitFor(MenuModes.storyBoard);
        game.Type("Wren");
        game.Wait(0.5f);
        // The point is fixed before the click, so the second click lands there even though the
        // page has changed by then.
        var done = MiddleOf(MenuMode_StoryBoard.GetContinueButton()!);

        game.DoubleClickAt(done);
        game.Wait(2);

        Assert.True(Shows("Your papers"));
        // The choice is still open and can be made as usual.
        game.Press("That's me");
        game.WaitForText("blood");
    }

    [Fact]
    public void A_double_click_turns_one_page_of_a_story()
    {
        using var game = InMainMenu(guided: false);
        // The story has to be set first, as the mode shows what it finds set when it opens.
        MenuMode_StoryBoard.SetStory("TX_STORY_TwoBirds_Intro", MenuMode_StoryBoard.StoryType.Intro);
        MenuController.TransitionToMode(MenuModes.storyBoard);
        game.WaitForText("That collector");
        game.Wait(1);
        var next = MiddleOf(MenuMode_StoryBoard.GetContinueButton()!);

        game.DoubleClickAt(next);
        game.Wait(1);

        // The second page is up. Had both clicks counted, the story would have gone on past it.
        Assert.True(Shows("He never leaves the inn"));
    }

    [Fact]
    public void The_flight_can_also_come_before_the_mission_that_the_game_begins_with()
    {
        using var game = Started();
        // The constants have to be loaded before one can be replaced, and the change has to come
        // before the game decides about the flight.
        game.WaitUntil(() => MetaConstsManager.metaConsts is { uiMissionGridVisibleTypes.Length: > 0 });
        MetaConstsManager.metaConsts.showIntroHashes = ["rifle:1"];

        game.WaitFor(MenuModes.cutsceneNewRegion);
        game.WaitForText("One town, one bridge, and a toll on both.");

        // No key is pressed: the flight ends by itself and the mission follows.
        game.WaitForControl();
        Assert.Equal("sc_sr1", Mission.MissionScenario);
    }

    [Fact]
    public void A_refused_name_leaves_no_wait_behind_and_is_asked_for_again()
    {
        using var game = AtFirstResults();
        game.Tolerate("ProfileRename", "Server Error");
        var consts = MetaConstsManager.metaConsts;
        // With both limits at 100, the 60 letters pass the checks of the game and are refused by
        // the server.
        consts.playerMaxNameLength = consts.languageTextEntryMaxWordLength = 100; // more than the server takes
        game.Press("Continue");
        game.WaitFor(MenuModes.storyBoard);
        game.Press(Key.Return);

        game.Type(new string('w', 60));
        game.Press(Key.Return);
        game.WaitUntil(() => SystemAlert.Open != null);
        // A wait that was left open would keep blocking clicks and keys under the alert.
        Assert.False(WaitUIManager.Instance.GetIsWaiting());

        SystemAlert.Open!.Dismiss();
        // The button can be null while the page is set up again, so it is asked for until it
        // exists and everything rests.
        game.WaitUntil(() => MenuMode_StoryBoard.GetEnterNameButton() != null && IsAtRest);
        game.Enlist("Wren");
        Assert.Equal("Wren", ProfileManager.Instance.GetName());
    }

    [Theory]
    [InlineData("I am", "Rate the game", "Nothing is sent")]
    [InlineData("Not really", "Tell her", "Too windy")]
    public void The_question_about_the_game_ends_in_a_local_dialog(string answer, string then, string shown)
    {
        using var game = InMainMenu(guided: false);
        MenuMode_StoryBoard.SetStory("TX_STORY_RateGame", MenuMode_StoryBoard.StoryType.RateGame);
        MenuController.TransitionToMode(MenuModes.storyBoard);

        game.Press(answer, then);
        game.Wait(1);
        // Both answers get the typing, but only "Tell her" leads to a field that takes it. So the
        // log has the feedback line in that case alone.
        game.Type("Too windy");
        game.WaitForText(shown);
        game.Press("OK");

        game.WaitUntil(() => CurrentScreen is MenuModes.missionSelect or MenuModes.mainMenu);
        Assert.Equal(shown == "Too windy", game.Lines.Contains("[FEEDBACK] Too windy"));
    }

    [Fact]
    public void What_a_player_tells_her_can_be_mended_where_he_clicks()
    {
        using var game = InMainMenu(guided: false);
        MenuMode_StoryBoard.SetStory("TX_STORY_RateGame", MenuMode_StoryBoard.StoryType.RateGame);
        MenuController.TransitionToMode(MenuModes.storyBoard);
        game.Press("Not really", "Tell her");
        game.Wait(1);
        game.Type("To wndy, and the man on the far roof never comes out from behind his chimney");
        // A click outside must neither close the dialog nor lose the text.
        game.ClickAt(new Vector2(5, 5)); // beside the dialog
        var text = Shown<UITextBlock>()
            .Single(static text => text.Text.StartsWith("To wndy", StringComparison.Ordinal));

        // Quads leave out the spaces, so in "To wndy" number 3 is the n and number 1 the o. The
        // later letter comes first: "i" before the n gives "To windy", and number 1 is still the
        // o, before which another "o" gives "Too windy".
        foreach (var (letter, missing) in ((int, string)[])[(3, "i"), (1, "o")]) // the spaces have no picture
        {
            var place = text.Quads[letter].Place;
            // One unit in from the corner of the letter lies on its near side, which puts the
            // caret before it. The point goes from the control to the world and then to the
            // screen, where the click is made.
            var world = UIRoot.ConvertControlPointToWorldPoint(text, new(place.X + 1, place.Y + 1));
            game.ClickAt(text.Root!.ActiveCamera()!.WorldToScreen(world).AsVector2());
            game.Wait(0.1f);
            game.Type(missing);
        }
        game.Press("OK");

        game.WaitUntil(() => game.Lines.Exists(static line => line.StartsWith("[FEEDBACK] Too windy, and")));
    }
}
