/*
 * Plays the lessons of a new player in a running game and checks which tutorial is active, where
 * its pointer leads and when it leaves the player alone. Some tests use the game's own lessons:
 * they bring the player to a point with Credit, Grant and Consume and then restart, so the lesson
 * is picked anew. Others put a small table of Records in place with Use and let CheckStartTutorial
 * choose. FollowPointer is step and check in one, since the way goes on only if the pointer is at
 * the right thing.
 */
using static MenuController.MenuModes;
using static Vaskel.Tests.WholeGame;
using TutorialData = TutorialManager.TutorialData;

namespace Vaskel.Tests.Menus;

public class TutorialTests
{
    /// <summary>
    /// Asked for at each use, so no test holds on to an instance from before a restart.
    /// </summary>
    static TutorialManager Tutorials => TutorialManager.Instance;

    static MenuOverlay_Tutorial Overlay => MenuOverlay_Tutorial.GetInstance()!;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_pointer_leads_from_the_results_through_the_name_to_mission_select(bool quitsOnTheWay)
    {
        using var game = AtFirstResults();

        // Both ways have to end at the story board: by the pointer, or by a new start that leaves
        // the results behind.
        if (quitsOnTheWay)
            game.Restart();
        else
            game.FollowPointer();
        game.WaitFor(storyBoard);
        game.Wait(0.5f);
        game.Type("Wrong");
        game.Press(Key.Escape); // gives up the text, and nothing else
        game.FollowPointer();
        game.Type("Ilka");
        // The three answers close the name, the face and the question about blood.
        foreach (var answer in (string[])["Done", "That's me", "Show it"])
        {
            game.Press(answer);
            game.Wait(1);
        }
        game.WaitFor(missionSelect);
        game.Wait(1);
        // The name and the next lesson have to survive a new start, so they are checked after one.
        game.Restart();
        game.Wait(2);

        Assert.Equal((mainMenu, "Ilka"), (CurrentScreen, ProfileManager.Instance.GetName()));
        Assert.Equal("playRifle2", Tutorials.GetActiveTutorialID());
    }

    [Fact]
    public void The_options_offer_to_connect_during_the_first_lessons_as_the_strip_above_does()
    {
        using var game = InMainMenu();

        // The options have to open although a lesson is active, and the social page has to offer
        // the connection.
        game.Press("Options", "Social");

        game.WaitForText("not connected");
    }

    [Fact]
    public void Who_quits_the_first_mission_is_pointed_back_to_it_and_can_read_what_it_pays_for()
    {
        using var game = InMainMenu();

        game.WaitForText("still doing his rounds");
        // While the first lessons last, the main menu does not offer these three. Whole texts are
        // compared, so a longer one with such a word in it does no harm.
        Assert.DoesNotContain(Texts(), static text => text is "Duel" or "Arena" or "Store");
        // The bubble has to be fully open before the pointer is followed.
        game.WaitUntil(() => MenuOverlay_Tutorial.GetInstance()!.uiGridTransitionScale!.Scale.Equals(Vector2.One), 3);
        game.FollowPointer();
        game.WaitForText("still at the market");
        game.Wait(1);
        // The places are taken now, while message, card and button are on the screen together.
        // They are compared after the mission has begun.
        var message = RectOf(Overlay.uiGridMessage!);
        var card = RectOf(Find.AllActive<XUIPanelMissionSelectMission>().Single().GetUI());
        var button = RectOf(MenuMode_MissionSelect.GetContinueButton()!);
        game.FollowPointer();
        game.WaitForText("Start");
        game.FollowPointer();
        game.WaitForControl();

        Assert.False(Shows("still at the market"));
        // Y grows downwards. The message has to lie to the right of the card, above the button and
        // inside the right edge of the screen, so that it covers neither what the mission pays nor
        // the way on.
        Assert.True(message.X >= card.XMax && message.YMax <= button.Y && message.XMax <= Screen.Width, $"{message}");

        static Rect RectOf(UIElement element) => UIUtility.CalculateRenderRect2(element, false);
    }

    [Fact]
    public void Who_has_learnt_to_upgrade_is_sent_back_once_and_may_then_go_on_by_himself()
    {
        const string goodbye = "Every part can be raised like that";
        using var game = InMainMenu();
        // Three missions won, enough cash and the name lesson used up make upgrading the lesson
        // that comes after the restart.
        game.Credit(1, "sr1 sr2 sr3".Split(' ').Select(static name => CampaignMission.Named($"SHP/{name}")));
        game.Grant("commodityCash:5000");
        Tutorials.Consume("enterName");
        game.Restart();
        game.WaitFor(mainMenu);
        game.PutAwayDialogs();
        game.OpenArmoury();
        game.Upgrade("weaponRifleR1", WeaponManager.WeaponStatID.Damage);
        game.WaitForText(goodbye);
        game.FollowPointer();
        game.Wait(1);

        game.OpenArmoury();
        game.ShowWeapon("weaponRifleR1");
        game.Wait(3);
        // The next lesson is active by now, and a second visit to the armoury must not bring the
        // goodbye back.
        Assert.Equal(("playRifle4", false), (Tutorials.GetActiveTutorialID(), Shows(goodbye)));
        // Another part is raised, to see that an upgrade no longer sets off the lesson that is
        // over.
        game.Upgrade("weaponRifleR1", WeaponManager.WeaponStatID.Zoom);
        game.WaitUntil(Armoury.partOptions.GetIsActive);
        game.Wait(3);
        Assert.False(Shows(goodbye));
    }

    [Fact]
    public void Who_never_does_what_a_lesson_wants_finds_every_way_open_and_is_past_it_after_the_next_job()
    {
        using var game = InMainMenu();
        game.Credit(1, Won("sr1 sr2 sr3 sr4 sr5 sn1"));
        game.Grant("commodityCash:1000");

        // The list is in the order in which the lessons come up, each after the one before it is
        // used up.
        foreach (var lesson in (string[])["supplyDrop", "equipGear", "buyWeapon"])
        {
            game.Restart();
            game.WaitFor(mainMenu);
            game.PutAwayDialogs();
            Assert.Equal(lesson, Tutorials.GetActiveTutorialID());
            // The armoury is opened from the main menu and, after a restart, from the map. Both
            // ways have to be open, though the lesson is not done on either.
            game.Press("Armoury");
            game.WaitFor(armory);
            game.Restart();
            game.PutAwayDialogs();
            game.Press("Campaign");
            game.WaitForGlobe();
            game.Press("Armoury");
            game.WaitFor(armory);
            // The last lesson is left undone on purpose, as the end of the test needs one that was
            // never followed.
            if (lesson != "buyWeapon")
                Tutorials.ConsumeAndClear(lesson);
            game.Wait(1);
        }
        // Now supplyDrop is open again beside buyWeapon. After the win of mg1 and a restart, both
        // have to be passed over.
        Tutorials.Reset("supplyDrop");
        game.Credit(1, Won("mg1"));
        game.Wait(1);
        game.Restart();

        Assert.Equal("playAutomatic2", Tutorials.GetActiveTutorialID());

        static IEnumerable<CampaignMission> Won(string names) =>
            names.Split(' ').Select(static name => CampaignMission.Named($"SHP/{name}"));
    }

    [Fact]
    public void Who_is_to_buy_a_weapon_is_led_to_it_also_from_a_map_that_shows_jobs_for_another()
    {
        // Puts a mission 6 for the rifle before the first one of another group. The new text
        // closes one JSON object and opens the next, so the table stays valid. A raw string on one
        // line cannot begin or end with a quote next to its delimiters, which is why the blanks
        // are there and Trim takes them off.
        using var game = StartedWith(
            "RegionSHP.JSON",
            """ "UID": "7E83A516", "missionID": "1", """.Trim(),
            """ "UID": "2C726305", "missionID": "6" }, { "UID": "7E83A516", "missionID": "1", """.Trim()
        );
        game.WaitForControl();
        game.Credit(
            1,
            "sr1 sr2 sr3 sr4 sr5 sn1".Split(' ').Select(static name => CampaignMission.Named($"SHP/{name}"))
        );
        game.Grant("commodityCash:1000");
        // With these two used up, buying the weapon is the lesson that is left.
        Tutorials.Consume("supplyDrop");
        Tutorials.Consume("equipGear");
        game.Wait(1);
        game.Restart();
        game.WaitFor(mainMenu);
        game.PutAwayDialogs();

        game.Press("Campaign");
        game.WaitForGlobe();
        // The map opens on a job for the rifle while the lesson is about the automatic. The
        // pointer has to lead away from there.
        Assert.Equal(
            ("buyWeapon", MissionManager.rifleMissionType, "6"),
            (
                Tutorials.GetActiveTutorialID(),
                MenuMode_MissionSelect.MissionSelection.MissionType,
                MenuMode_MissionSelect.MissionSelection.MissionID
            )
        );
        // Five clicks are the limit, and the loop ends as soon as the card is owned. If they do
        // not suffice, the last assert fails.
        for (var clicks = 0; clicks < 5 && !ProfileManager.Instance.HasCard("weaponAutomaticR1"); clicks++)
        {
            game.FollowPointer();
            game.Wait(2);
        }

        Assert.True(ProfileManager.Instance.HasCard("weaponAutomaticR1"));
    }

    [Fact]
    public void The_lowest_priority_that_fits_begins_and_is_kept_until_it_is_done_or_cancelled()
    {
        using var game = InMainMenu();
        // Four records with priority 0 are out at first: one is for another onboarding set, one
        // for another mode, one wants more cash, and one is skipped because its condition is met.
        // Of the two with priority 2 the earlier in the table wins.
        Use(
            Record("late", 5),
            Record("other players", 0, record => record.onBoardingSet = [7]),
            Record("elsewhere", 0, record => record.activateModes = ["armory"]),
            Record("rich", 0, record => record.criteria = ["commodityCash:1000000"]),
            Record("needless", 0, record => record.skipCriteria = ["1"]),
            Record("first", 2, record => record.cancelModes = ["cartel"]),
            Record("second", 2, record => record.data = ["a=1", "b=", "c=1=2", "d"]),
            Record("twin", 3, record => record.profileID = "second")
        );

        Assert.Equal("first", Tutorials.CheckStartTutorial()?.friendlyID);
        Assert.True(Tutorials.IsComplete("needless"));
        // Only "second" has this key, so it can be read while that record is still waiting.
        Assert.Equal("1", Tutorials.GetPendingTutorialKey("a"));
        game.Grant("commodityCash:1000000");
        // "rich" fits now and has the lowest priority, but nothing takes the place of a tutorial
        // that is running.
        Assert.Null(Tutorials.CheckStartTutorial());
        // Used up here, or it would begin before "second" when "first" is cancelled.
        Tutorials.Consume("rich");

        // The cartel is among the modes that cancel "first". It ends there without counting as
        // complete.
        MenuController.TransitionToMode(cartel);
        game.WaitFor(cartel);
        Assert.Equal("second", Tutorials.CheckStartTutorial()?.friendlyID);
        Assert.False(Tutorials.IsComplete("first"));
        // "a=1" gives "1" and "b=" an empty text. "c=1=2" has one equals sign too many and "d" has
        // none, so both give null.
        Assert.Equal(["1", "", null, null], "abcd".Select(key => Tutorials.GetActiveTutorialKey($"{key}")));
        // "twin" has the same profileID as "second" and is complete along with it. So priority 5
        // follows, not 3.
        Tutorials.Advance();
        Assert.Equal("late", Tutorials.GetActiveTutorialID());

        game.Wait(1);
        Tutorials.ReadStatus(); // from what the server has been told
        // The names come in the order of the table. The cancelled "first" and the running "late"
        // are not among them.
        Assert.Equal(
            ["rich", "needless", "second", "twin"],
            Tutorials.tutorialData.Select(record => record.friendlyID).Where(Tutorials.IsComplete)
        );
    }

    /// <summary>As an operator may leave the first missions: with another before them, or without the one that a lesson names.</summary>
    [Theory]
    [InlineData(
        "RegionSHP.JSON",
        """ "UID": "2C726305", "missionID": "1", """,
        """ "UID": "2C726305", "missionID": "0", "missionScene": "Valley" }, { "UID": "2C726305", "missionID": "1", """
    )]
    [InlineData("TutorialData.JSON", "mission=2C726305:1", "mission=2C726305:99")]
    public void A_new_player_whose_first_lesson_leads_nowhere_is_free_to_go(string table, string before, string after)
    {
        using var game = StartedWith(table, before.Trim(), after.Trim());
        game.Tolerate("[TUTORIAL] playRifle1 counts as done");

        game.WaitFor(mainMenu);

        // The duel is hidden during the first lessons, so its button shows that the player is
        // free.
        game.WaitForText("Duel");
        game.Press("Campaign");
        game.WaitForGlobe();
    }

    [Fact]
    public void Lessons_about_missions_and_duels_that_are_missing_or_locked_hold_nobody_up()
    {
        using var game = InMainMenu();
        game.Tolerate("[TUTORIAL]");
        Use(
            Record("missing", 0, record => record.data = ["mission=2C726305:33"]),
            Record("locked", 1, record => record.data = ["mission=2C726305:3"]),
            Record("duel", 2, record => record.data = ["pvpMatch=gone"])
        );

        // The two missions are passed over and count as done. The duel begins although no match
        // has that name, because another is scheduled for it.
        Assert.Equal("duel", Tutorials.CheckStartTutorial()?.friendlyID);
        Assert.True(Tutorials.IsComplete("missing") && Tutorials.IsComplete("locked"));
        Assert.NotNull(PVPManager.Instance.ScheduledMatch1v1());
    }

    [Fact]
    public void Another_player_of_the_same_program_begins_with_the_first_tutorial()
    {
        using var game = InMainMenu();
        // Leaves an active tutorial and a set pause behind, which the next player must not
        // inherit.
        Tutorials.StartTutorial("equipGear");
        Tutorials.SetInGamePause(true);

        // Without the file of the UID the restarted game takes the player for a new one.
        Assert.True(ServerDataManager.DeleteUIDFile());
        MenuController.ForceRestart();
        // The count shows that the shell has been through its restart, so the wait for control is
        // not met by the old game.
        game.WaitUntil(() => GameFlow.ShellCycleCount() == 1);
        game.WaitForControl();

        Assert.Equal(("playRifle1", false), (Tutorials.GetActiveTutorialID(), Tutorials.InGamePauseActive()));
    }

    [Fact]
    public void A_tutorial_can_equip_the_best_weapon_for_the_mission()
    {
        using var game = InMainMenu();
        game.Grant("weaponRifleR2");
        // The key is carried out on the way to mission select, which is why the test goes there
        // after the start.
        Use(Record("arm", 0, record => record.data = ["equipBestWeapon=1"]));
        Tutorials.CheckStartTutorial();

        MenuController.TransitionToMode(missionSelect);
        game.WaitForGlobe();
        game.Wait(1);
        // The cards are fetched once more, and the better rifle has to stay equipped after the
        // answer.
        ProfileManager.Instance.RequestGetCards(static handle => handle.AckResponse());
        game.Wait(1);

        // With the fallback off, only a weapon that is really equipped is returned.
        Assert.Equal("weaponRifleR2", WeaponManager.Instance.GetEquippedWeaponByType("rifle", fallback: false));
    }

    [Fact]
    public void A_conversation_has_to_be_read_and_then_only_what_is_pointed_at_takes_clicks()
    {
        using var game = InMainMenu();
        // The key ends in the friendlyID of the record below. The text has to be there before the
        // tutorial starts.
        TextManager.LocalisedMessages!["TX_TUTORIAL_CONV_talk"] = "One<BR>Two<BR>Three";
        Use(Record("talk", 0, record => record.data = ["mission=2C726305:1"]));
        Tutorials.CheckStartTutorial();

        game.WaitUntil(ModalDialog_Tutorial.IsActive);
        var next = Find.Active<ModalDialog_Tutorial>()!.xuiButtonOK!.GetUI()!;
        // Escape must not skip the conversation, so the clicks below still find the first page.
        game.Press(Key.Escape);
        game.ClickOn(next);
        game.ClickOn(next); // the second of a double click turns no page
        game.WaitForText("Two");
        game.Wait(1);
        game.Press(Key.Return);
        game.WaitForText("Three");
        game.Press("Continue");
        game.WaitUntil(() => MenuOverlay_Tutorial.TrackingElement() != null);
        game.Wait(1);
        // Something else is pointed at, so the click on "Quit" must come to nothing.
        game.Press("Quit");
        game.Wait(1);

        Assert.False(Shows("Leave the game"));
        game.FollowPointer();
        game.WaitFor(missionSelect);
    }

    [Fact]
    public void A_conversation_that_fades_takes_no_more_keys()
    {
        using var game = InMainMenu();
        // Counts how often the conversation reports its end.
        var ends = 0;
        ModalDialog_Tutorial.StartTutorialConversation("One", () => ends++);
        game.WaitUntil(ModalDialog_Tutorial.IsActive);
        game.Wait(0.5f);

        game.Press(Key.Return);
        // The second key falls into the fade and must not end the conversation again.
        game.Press(Key.Return);
        game.Wait(1);

        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_message_appears_in_a_paused_mission_and_its_button_lets_the_mission_go_on()
    {
        using var game = InFirstMission();
        // The mission stands still before the message comes, so the message cannot rely on game
        // time to appear.
        PauseManager.Instance.PauseGame(true, false);

        // With rawText the string is shown itself and not looked up as a key. Its tags name the
        // element to point at and the caption of the button.
        MenuOverlay_Tutorial.DoInGameTutorial("<Element:bottomStrip><Btn:TX_DIALOG_Continue>Breathe", rawText: true);
        game.WaitForText("Breathe");
        game.Wait(1);
        // The bubble has reached full size at a time scale of 0.
        Assert.Equal((0, Vector2.One), (Time.Scale, Overlay.uiGridTransitionScale!.Scale));
        game.FollowPointer();
        game.Wait(0.2f);

        Assert.Equal((1, false), (Time.Scale, Shows("Breathe")));
    }

    /// <summary>
    /// The bubble is absent for two reasons: a key hides it, or no text is left after the
    /// directive. The pointer has to work in both cases.
    /// </summary>
    [Theory]
    [InlineData("<Element:campaign>Here", "hidePopupMessage=1")]
    [InlineData("<Element:campaign>", "")]
    public void A_popup_without_its_bubble_still_points_at_the_one_thing_that_takes_clicks(string text, string key)
    {
        using var game = InMainMenu();
        TextManager.LocalisedMessages!["TX_TUTORIAL_POPUP_mute"] = text;
        Use(Record("mute", 0, record => record.data = [key]));
        Tutorials.CheckStartTutorial();

        game.Wait(2);
        Assert.False(Overlay.uiGridMessage!.GetIsVisibleInHierarchy());
        game.FollowPointer();
        game.WaitFor(missionSelect);
    }

    /// <summary>
    /// Makes a record that fits the test player, with the id as its profileID too. The change runs
    /// last and can overrule any of these values.
    /// </summary>
    static TutorialData Record(string id, float priority, Action<TutorialData>? change = null)
    {
        var record = new TutorialData
        {
            friendlyID = id,
            profileID = id,
            priority = priority,
            onBoardingSet = [1],
        };
        change?.Invoke(record);
        return record;
    }

    static void Use(params TutorialData[] records)
    {
        // The running tutorial and its overlay are ended before the table is replaced, so nothing
        // of them reaches into the new one. The status is read last, because it has to be found
        // for the new records.
        Tutorials.StartTutorial(tutData: null);
        MenuOverlay_Tutorial.Dismiss();
        Tutorials.SetData([.. records]);
        Tutorials.ReadStatus();
    }
}
