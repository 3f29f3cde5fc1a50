/*
 * Plays the campaign map in the running program: choosing regions, types and missions, the
 * briefing, the results, and the roads to the armoury, the stories and the next region. Tests
 * usually begin with OnTheGlobe, which credits missions and opens the map, or with InMainMenu when
 * something must be set up first. Helpers then bend the live mission rows through RowOf, so such a
 * change must come before the step that reads the row. Progress is judged by Chosen, the static
 * selection of the map screen, and by the texts on show. WaitForGlobe stands between an action and
 * its check, because the map needs time to turn and load.
 */
using static Vaskel.Tests.WholeGame;
using MenuModes = MenuController.MenuModes;
using Selection = MenuMode_MissionSelect.MissionSelection;

namespace Vaskel.Tests.Menus;

public class GlobeTests
{
    const string Take = "Take the job";

    /// <summary>
    /// Read from the map's static selection at each call, so take it only after WaitForGlobe. The
    /// stage is the mission's ID within its type, as text, and it is empty in a region where no
    /// mission can be chosen.
    /// </summary>
    static (string Region, string Type, string Stage) Chosen =>
        (Selection.RegionID, Selection.MissionType, Selection.MissionID);

    static IEnumerable<CampaignMission> ValleyMissions =>
        CampaignMission.All.Where(static mission => mission.Region.regionID == "RegionSHP");

    /// <summary>
    /// Takes short names parted by single spaces, so "sr1 sn1" becomes SHP/sr1 and SHP/sn1. An
    /// empty string would still split into one empty name, so callers without missions to credit
    /// start from InMainMenu instead.
    /// </summary>
    static IEnumerable<CampaignMission> Valley(string names) =>
        names.Split(' ').Select(static name => CampaignMission.Named($"SHP/{name}"));

    static CampaignMission One(string name) => Valley(name).Single();

    /// <summary>The running game's own, which a test may change.</summary>
    static MetaMissionData RowOf(string name) =>
        MissionManager.Instance.MissionData("RegionSHP", One(name).Row.UID!, One(name).Row.missionID)!;

    /// <summary>A player whom no tutorial leads, and who has won these missions of the valley with all their stars.</summary>
    static WholeGame OnTheGlobe(string won)
    {
        var game = InMainMenu(guided: false);
        TutorialManager.Instance.ConsumeAndClear("enterName");
        // Credited before the map opens, so that the map already finds these wins when it picks
        // its first mission.
        game.Credit(3, Valley(won));
        ToTheGlobe(game);
        return game;
    }

    /// <summary>
    /// Turning tutorials off is not enough when a lesson is already active, so that lesson is
    /// consumed too. A null or empty ID means that none is running.
    /// </summary>
    static void DropTutorials()
    {
        TutorialManager.Instance.enableTutorial = false;
        if (TutorialManager.Instance.GetActiveTutorialID() is { Length: > 0 } lesson)
            TutorialManager.Instance.ConsumeAndClear(lesson);
    }

    /// <summary>
    /// Can be called again from the main menu or after a restart. Dialogs are put away before the
    /// transition, since they would cover the menu, and again on arrival, since the map can bring
    /// up its own.
    /// </summary>
    static void ToTheGlobe(WholeGame game)
    {
        DropTutorials();
        game.PutAwayDialogs();
        MenuController.TransitionToMode(MenuModes.missionSelect);
        game.WaitForGlobe();
        game.PutAwayDialogs();
        game.WaitForGlobe(); // the offer to sign in waits for the last dialog
    }

    /// <summary>What a mission of the valley asks of the rifle, as multiples of the damage that the player's does.</summary>
    static void Ask(string name, float required = 0, float recommended = 0)
    {
        // The products are cut to whole numbers: 1.05 asks for 73 against the 70 the player has,
        // which is just too much. The default of 0 asks for no damage at all, so the weapon check
        // lets the mission start.
        const float damage = 70;
        var row = RowOf(name);
        row.MinimumWeaponSpec = new(["Type:rifle", $"Damage:{(int)(damage * required)}"]);
        row.RecommendedWeaponSpec = new(["Type:rifle", $"Damage:{(int)(damage * recommended)}"]);
    }

    /// <summary>Starts a mission, declares it won, and goes on from its results.</summary>
    static void Win(WholeGame game, string name)
    {
        Ask(name);
        // Set before the start, so that the mission runs with an objective which the test can meet
        // by a declaration instead of by shooting.
        RowOf(name).objective1 = "declared>=1";
        game.StartMission(One(name));
        game.WaitForControl();
        Mission.AddToCriteria(["declared", "", ""], changed: true);
        // A mission may have a story after its win or go straight to its results, so either screen
        // ends the wait, and ReadStory comes before the wait for the results.
        game.WaitUntil(() => CurrentScreen is MenuModes.storyBoard or MenuModes.missionComplete);
        game.ReadStory();
        game.WaitFor(MenuModes.missionComplete);
        // Lets the results play out, so that the dialogs they bring are open by the time they are
        // put away and cannot cover the Continue button.
        game.Wait(6);
        game.PutAwayDialogs();
        game.Press("Continue");
    }

    /// <summary>
    /// Takes the key of a text, not the text itself. Waiting for the words of the first page makes
    /// sure that this very story is told before it is read through to its end.
    /// </summary>
    static void Hear(WholeGame game, string story)
    {
        game.WaitFor(MenuModes.storyBoard);
        game.WaitForText(StoryPage.AllOf(TextManager.Msg(story))[0].Text);
        game.ReadStory();
    }

    [Fact]
    public void Who_wins_a_mission_comes_back_to_the_next_and_sees_his_stars()
    {
        using var game = OnTheGlobe(won: "sr1");
        // Each mission has a fixed number of objectives and each objective is worth a star. One
        // mission credited with three stars therefore reads as 3 out of that total.
        var all = ValleyMissions.Count() * MissionManager.objectivesPerMission;
        Assert.True(Shows($"3 / {all}"));

        Win(game, "sr2");
        game.WaitForGlobe();

        Assert.Equal(("RegionSHP", "rifle", "3"), Chosen);
        // The stars of sr2 are read from its row, because the declared win need not meet its other
        // objectives. The old count must also be gone, or a map that was never refreshed could
        // pass.
        Assert.True(Shows($"{3 + RegionProgress.StarsOf(RowOf("sr2"))} / {all}") && !Shows($"3 / {all}"));
    }

    [Fact]
    public void After_the_last_mission_of_a_type_the_map_opens_at_the_next_job_once()
    {
        // The prefix is cut off because Valley puts it back on. The last of these names is left
        // unwon, so that winning it finishes the type.
        List<string> rifleMissions =
        [
            .. from mission in ValleyMissions
            where mission.Row.MissionType == MissionManager.rifleMissionType
            select mission.Name["SHP/".Length..],
        ];
        using var game = OnTheGlobe(won: string.Join(' ', rifleMissions.SkipLast(1)));

        Win(game, rifleMissions[^1]);
        game.WaitForGlobe();
        Assert.Equal(("RegionSHP", "story", "1"), Chosen);

        // The player goes back to the finished type by hand. That choice must outlast a visit to
        // the armoury and one to the main menu, so the jump to the next job may not happen again.
        game.Press(TextManager.Msg("TX_MISSION_Mode_rifle"));
        game.WaitForGlobe();
        game.Press("Armoury");
        game.WaitFor(MenuModes.armory);
        game.LeaveArmoury();
        game.WaitForGlobe();
        Assert.Equal(("RegionSHP", "rifle", One(rifleMissions[^1]).Row.missionID), Chosen);

        game.Press(Key.Escape);
        game.WaitFor(MenuModes.mainMenu);
        Tour.ToGlobe(game);
        game.WaitForGlobe();
        Assert.Equal(("RegionSHP", "rifle", One(rifleMissions[^1]).Row.missionID), Chosen);
    }

    [Fact]
    public void In_a_wide_picture_the_marksman_still_stands_beside_the_missions()
    {
        // The size is passed into the start of the game, so the map is laid out for this wide
        // picture from the beginning.
        using var game = InMainMenu(guided: false, static _ => Screen.SetSize(2560, 1080));
        ToTheGlobe(game);
        var screen = Find.Active<MenuMode_ElementCollection_MissionSelect>()!.elements;
        game.WaitUntil(() => screen.spawnViewer.Brain() != null);

        var mission = screen.uiStackPanelMissions.Children[0];
        var corner = UIRoot.ConvertControlPointToWorldPoint(mission, new(mission.RenderSize.Width, 0));
        // The figure's position is at its feet, so 1.65 is added to reach the head. Panel and
        // figure are seen by different cameras, and only as fractions of the picture can their
        // places be compared.
        var head = screen.spawnViewer.Brain()!.Transform.Position + new Vector3(0, 1.65f, 0);
        var edge = mission.Root!.ActiveCamera()!.WorldToViewport(corner).X;
        Assert.InRange(screen.cameraMarksman.WorldToViewport(head).X, edge, 0.95f);
    }

    [Fact]
    public void Keys_and_the_wheel_go_through_the_open_missions_types_and_regions()
    {
        using var game = OnTheGlobe(won: "sr1 sr2 sr3 sr4 sr5 sn1");
        (Action Hand, string Region, string Type, string Stage)[] steps =
        [
            (() => game.Press(Key.Up), "SHP", "rifle", "5"),
            (() => game.Press(Key.Right), "SHP", "rifle", "5"),
            (() => game.Press(Key.Left), "SHP", "rifle", "4"),
            (() => Wheel(1), "SHP", "rifle", "3"),
            (() => Wheel(-1), "SHP", "rifle", "4"),
            (() => game.Press(Key.Down), "SHP", "automatic", "1"),
            (() => game.Press(Key.Right), "SHP", "automatic", "1"),
            (() => game.Press(Key.Down), "SHP", "story", "1"),
            (() => game.Press(Key.PageUp), "DAM", "story", ""),
            (() => game.Press(Key.Return), "DAM", "story", ""),
            (() => game.Press(Key.PageDown), "SHP", "story", "1"),
        ];

        foreach (var (hand, region, type, stage) in steps)
        {
            hand();
            game.WaitForGlobe();
            Assert.Equal(($"Region{region}", type, stage), Chosen);
        }

        // The pointer is first put over the map, right of the middle, since the wheel acts on what
        // lies under it. A positive notch goes back by one mission, from 4 to 3 in the table.
        void Wheel(float notches)
        {
            game.Hands.MovePointer(new Vector2(Screen.Width * 0.62f, Screen.Height * 0.5f));
            game.Hands.Scroll(notches);
        }
    }

    [Fact]
    public void A_locked_type_counts_what_is_missing_and_opens_when_that_is_won()
    {
        using var game = OnTheGlobe(won: "sr1 sr2 sr3");
        var story = TextManager.Msg("TX_MISSION_Mode_story");

        // Three wins leave two to go, and crediting sr4 leaves one. After sr5 nothing is missing,
        // and the press after the loop must open the type.
        foreach (var (missing, next) in ((string, string)[])[("2 more", "sr4"), ("one more", "sr5")])
        {
            game.Press(story);
            game.WaitForText($"when you have won {missing}");
            Assert.Equal("rifle", Selection.MissionType);
            game.Press("OK");
            game.Credit(1, Valley(next));
            game.PutAwayDialogs();
            // Credit changes the profile while the map is open. Leaving the region and coming back
            // makes the map judge the lock by the new wins.
            game.Press("Next region");
            game.WaitForGlobe();
            game.Press("Previous region");
            game.WaitForGlobe();
        }

        game.Press(story);
        game.WaitForGlobe();
        Assert.Equal(("RegionSHP", "story", "1"), Chosen);
    }

    /// <summary>
    /// Even the second row leaves the boss locked, as hg1 is still to be won. What it adds is the
    /// open type that leads to him, and from then on the map names what is left to do.
    /// </summary>
    [Theory]
    [InlineData("sr1 sr2 sr3 sr4 sr5 sn1", false)] // the pistol, which leads to him, is locked
    [InlineData("sr1 sr2 sr3 sr4 sr5 sn1 mg1 mg2 sg1", true)]
    public void The_way_to_the_boss_shows_once_it_can_be_gone(string won, bool shows)
    {
        using var game = OnTheGlobe(won);

        Assert.Equal(shows, Texts().Any(static text => text.Contains("to draw the boss out")));
    }

    [Fact]
    public void The_orders_of_the_newest_region_can_be_given_from_any_screen_and_are_given_once()
    {
        using var game = InMainMenu(guided: false);
        TutorialManager.Instance.ConsumeAndClear("enterName");
        MenuController.Instance!.StartCoroutine(MenuMode_CutsceneNewRegion.CheckNewOrders_Async());
        Hear(game, One("bb1").Row.orders!);
        game.WaitForGlobe();
        MenuController.TransitionToHome();
        game.WaitFor(MenuModes.mainMenu);

        // The second check must find the orders already given and go on to the globe. A story told
        // again would hold up the wait below.
        MenuController.Instance.StartCoroutine(MenuMode_CutsceneNewRegion.CheckNewOrders_Async());

        game.WaitForGlobe();
    }

    [Fact]
    public void A_new_player_can_read_what_opens_each_type()
    {
        using var game = InMainMenu();

        // Text keys begin with TX_, so finding that in a prompt would mean that a message is
        // missing and its bare key is shown to the player.
        foreach (var type in RegionProgress.ListedTypes)
            Assert.DoesNotContain("TX_", MenuMode_MissionSelect.LockedTypePrompt("RegionSHP", type));
    }

    [Fact]
    public void At_the_first_visit_the_cards_count_what_the_player_wears()
    {
        using var game = InMainMenu(guided: false);
        string[] gear = ["gearVest03_3_1", "gearSuit03_3_1", "gearPads03_3_1", "gearHelmet03_3_1", "gearFace03_3_1"];
        game.GrantTogether(gear);
        var loadout = PerkManager.Instance.GetMissionPerkCard(MissionManager.rifleMissionType, "gear")!;
        // The gear only counts once it is attached to the loadout card for rifle missions. Owning
        // it is not enough, and the cards of the map are read with that loadout.
        game.Await(
            ProfileManager.Instance.RequestAttachIIDs(
                loadout.IID!,
                Array.ConvertAll(gear, card => ProfileManager.Instance.FindCard(card)!.IID!)
            )
        );

        ToTheGlobe(game);
        var first = Rewards();
        MenuController.TransitionToMode(MenuModes.mainMenu);
        game.WaitFor(MenuModes.mainMenu);
        ToTheGlobe(game);

        // Compares the rewards of the first visit with those of the second. The check after it
        // asks for a visible mark of a bonus, since two visits that both forgot the gear would
        // also be equal.
        Assert.Equal(Rewards(), first);
        Assert.Contains(Find.AllActive<XUIBuffedIcon>(), static mark => mark.GetUI()!.GetIsVisibleInHierarchy());

        static List<string> Rewards() =>
            Find.AllActive<XUIPanelMissionObjective>().ConvertAll(static row => row.uiTextBlockCommodity.Text);
    }

    /// <summary>
    /// An empty list hides nothing. In the first row the last region is hidden, so the map falls
    /// back to the valley. In the second the valley is hidden, yet the lock on the next region must
    /// still call it Region 01.
    /// </summary>
    [Theory]
    [InlineData("RegionSHP", "RegionPRT", "RegionSHP", "Region 01")] // he was last in one that is hidden now
    [InlineData("RegionPRT RegionDAM", "RegionSHP", "RegionPRT", "Beat the boss of Region 01 to open this region.")]
    [InlineData("", "RegionSHP", "RegionSHP", "Region 01")]
    public void A_region_keeps_its_number_and_its_lock_when_others_are_hidden(
        string shown,
        string last,
        string region,
        string text
    )
    {
        using var game = InMainMenu(guided: false);
        // Without the option to drop empty entries, the empty string would give a list with one
        // nameless region instead of an empty list.
        MetaConstsManager.metaConsts.uiMissionSelectVisibleCampaignRegionsForDisplayONLY = shown.Split(
            ' ',
            StringSplitOptions.RemoveEmptyEntries
        );
        MissionManager.Instance.WriteProfileMission(MissionManager.rifleMissionType, last);

        ToTheGlobe(game);

        Assert.Equal(region, Selection.RegionID);
        game.WaitForText(text);
    }

    [Fact]
    public void What_the_player_wears_and_has_learnt_counts_in_each_mission_or_its_card_says_that_it_doesnt()
    {
        using var game = InMainMenu(guided: false);
        game.GrantTogether("perkArmour_1_1", "gearVest02_1_1");
        foreach (var (kind, worn) in ((string, string)[])[("perk", "perkArmour_1_1"), ("gear", "gearVest02_1_1")])
            game.Await(
                ProfileManager.Instance.RequestAttachIIDs(
                    PerkManager.Instance.GetMissionPerkCard(MissionManager.rifleMissionType, kind)!.IID!,
                    [ProfileManager.Instance.FindCard(worn)!.IID!]
                )
            );
        ToTheGlobe(game);
        // The loop below goes through the missions of all regions, so the data of each has to be
        // loaded first.
        foreach (var region in MissionManager.Instance.RegionIDs())
            game.Await(MissionManager.Instance.LoadRegionData(region));
        var card = Find.AllActive<XUIPanelMissionSelectMission>().First();

        foreach (var mission in CampaignMission.All)
        {
            // One card is filled again for each mission, so its mark about the gear must be set
            // both ways. The perks are then set up for the same type, and the buffs read next
            // belong to this mission.
            card.Populate(0, 1, mission.Region.regionID, mission.Row);
            PerkManager.Instance.InitialiseMissionPerks(mission.Row.MissionType);
            var buffs = BuffManager.Instance.GetBuffList().Select(static buff => buff.def.friendlyID).ToList();

            Assert.Contains("buffPerkArmour", buffs);
            // Exactly one of the two must hold: either the gear's buff is active or the card says
            // that it isn't. Both together, or neither, would mislead the player.
            Assert.True(buffs.Contains("buffGear1") != card.uiElementWithoutGear.IsShown(), mission.Name);
        }
    }

    [Fact]
    public void From_the_briefing_there_is_a_way_back_and_the_mission_can_still_be_played()
    {
        using var game = OnTheGlobe(won: "sr1");
        Ask("sr2");
        Action[] ways = [() => game.Press("Back"), () => game.Press(Key.Escape)];
        foreach (var goBack in ways)
        {
            game.Choose(One("sr2"));
            game.Press(Take);
            // The intro is told in the first round, but it need not come again in the second, so
            // the wait accepts either the story or the briefing.
            game.WaitUntil(() => CurrentScreen == MenuModes.storyBoard || Shows("Start"));
            game.ReadStory();
            game.WaitForText("Start");
            game.Wait(1);
            goBack();
            game.WaitForGlobe();
            Assert.False(Shows("Start"));
        }

        // After two retreats the mission must still start and hand over control, which would fail
        // if the abandoned briefings had left something behind.
        game.StartMission(One("sr2"));
        game.WaitForControl();
    }

    [Fact]
    public void A_mission_that_was_won_before_looks_neither_won_in_its_pause_nor_after_a_loss()
    {
        using var game = OnTheGlobe(won: "sr1");
        Ask("sr1");
        game.StartMission(One("sr1"));
        game.WaitForControl();
        game.Press(Key.Escape);
        game.WaitForText("Paid");
        // The objective was paid when the mission was credited, so the pause may say so in words,
        // but no row may still show the picture of a reward.
        Assert.DoesNotContain(
            Find.AllActive<XUIPanelMissionObjective>(),
            static row => row.uiImageCommodity.GetIsVisibleInHierarchy()
        );
        game.Press("Resume");

        Mission.OnMissionTimeout();
        game.WaitFor(MenuModes.missionComplete);
        game.Wait(6);

        // The stars' animation must have run its range Stars_0_0 to the end after this loss,
        // although the player holds three stars from the earlier win.
        Assert.True(
            Find.Active<MenuMode_ElementCollection_MissionComplete>()!.elements.starsTimeline.RangeComplete("Stars_0_0")
        );
    }

    [Fact]
    public void An_authors_own_words_on_a_lock_stand_as_far_as_the_game_can_fill_them()
    {
        using var game = InMainMenu(guided: false);
        (string Condition, string Words, string Shown)[] cases =
        [
            ("commodityXP>=5000", "Reach level 10 first.", "Reach level 10 first."),
            ("commodityXP>=5000", "Earn <CRITERIA:0,commodityXP*0> more.", "Earn 1 more."),
            ("commodityXP>=5000", "Win <VALUE> more.", "Not yet. Carry on with the missions that are open."),
            (One("sn1").Row.showCriteria!, "Win <VALUE> more <TYPE> missions.", "Win 5 more Rifle missions."),
        ];

        foreach (var (condition, words, shown) in cases)
        {
            RowOf("sn1").showCriteria = condition;
            TextManager.LocalisedMessages!["TX_MISSION_LockedType_story_Prompt"] = words;
            Assert.Equal(shown, MenuMode_MissionSelect.LockedTypePrompt("RegionSHP", "story"));
        }
    }

    [Theory]
    [InlineData("sr1 sr2 sr3 sr4 sr5", true)]
    [InlineData("sr1 sr2 sr3 sr4 sr5 sn1", false)]
    public void An_intro_is_told_until_its_mission_is_won(string won, bool isTold)
    {
        using var game = OnTheGlobe(won);
        Ask("sn1");
        game.Choose(One("sn1"));

        game.Press(Take);

        // Without a story the briefing comes at once, so pressing Start is what both rows have in
        // common. If the intro were told again after the win, that button would not be there to
        // press.
        if (isTold)
            Hear(game, One("sn1").Row.storyIntro!);
        game.Press("Start");
        game.WaitUntil(() => CurrentScreen == MenuModes.inGame);
        Assert.Equal("sc_sn1", Mission.MissionScenario);
    }

    [Fact]
    public void Who_turns_back_at_the_briefing_is_not_told_the_intro_again()
    {
        using var game = OnTheGlobe(won: "sr1");
        game.Press(Take);
        Hear(game, One("sr2").Row.storyIntro!);
        game.WaitForText("Start");
        game.Press("Back");
        game.WaitForGlobe();

        // The story has been heard but the mission not won, so this differs from the case of a
        // mission already won: here a mere hearing must be remembered.
        game.Press(Take);

        game.WaitForText("Briefing");
        Assert.NotEqual(MenuModes.storyBoard, CurrentScreen);
    }

    [Fact]
    public void Speakers_take_turns_on_the_stage()
    {
        using var game = OnTheGlobe(won: "sr1");
        // BR parts the pages and SPAWN:1 brings on the other speaker, so three pages make the
        // stage change twice, there and back.
        RowOf("sr2").storyIntro = "Handler<BR><SPAWN:1>Spotter<BR>Handler again";
        game.Press(Take);

        foreach (var words in (string[])["Handler", "Spotter", "Handler again"])
        {
            game.WaitFor(MenuModes.storyBoard);
            game.WaitForText(words);
            // Gives the change of speakers time to finish. After that exactly one figure may have
            // a visible skin, as two would mean that the last speaker is still standing there.
            game.Wait(2);
            Assert.Single(
                Find.AllActive<AIBrain>(),
                static one => one.SceneObject.GetAllBelow<SkinnedRenderer>().Exists(static skin => skin.Enabled)
            );
            game.ClickOn(MenuMode_StoryBoard.GetContinueButton()!);
        }
    }

    [Fact]
    public void A_weak_rifle_leads_to_its_part_and_back_and_mere_advice_can_be_declined()
    {
        using var game = OnTheGlobe(won: "sr1");
        // The rifle does 70. The required 73 blocks the way, so there is no "Go anyway". After one
        // upgrade the requirement is met but the advice is not, and then the same button may be
        // used to decline it.
        Ask("sr2", required: 1.05f, recommended: 1.3f);
        game.Grant("commodityCash:20000");

        game.Press(Take);
        game.WaitForText("Upgrade needed");
        Assert.False(Shows("Go anyway"));
        game.Press("Upgrade");
        game.WaitFor(MenuModes.armory);
        // The armoury must open at the very part that raises damage, the value in which the rifle
        // falls short, and not just at the weapon.
        game.WaitUntil(Armoury.partOptions.GetIsActive);
        Assert.Equal(PartTypes.NameOf(WeaponManager.WeaponStatID.Damage), Armoury.partOptions.uiTextBlockName.Text);
        game.Upgrade("weaponRifleR1", WeaponManager.WeaponStatID.Damage);
        game.LeaveArmoury();
        game.WaitForGlobe();
        game.PutAwayDialogs();
        Assert.Equal(("RegionSHP", "rifle", "2"), Chosen);

        game.Press(Take, "Go anyway");
        game.PressStart();
        Assert.Equal("sc_sr2", Mission.MissionScenario);
    }

    /// <summary>
    /// The second rifle meets what is required in both rows. With the advice out of reach in the
    /// second row, the game must still offer the better rifle and must not go on asking once it has
    /// been taken.
    /// </summary>
    [Theory]
    [InlineData(1.05f)]
    [InlineData(100)] // no rifle will ever have that
    public void The_better_rifle_of_two_is_taken_at_a_click_and_the_job_begins(float recommended)
    {
        using var game = OnTheGlobe(won: "sr1");
        game.Grant("weaponRifleR2");
        Ask("sr2", required: 1.05f, recommended);
        RowOf("sr2").storyIntro = null;

        game.Press(Take);
        game.WaitForText("Change your weapon");
        game.Press("Equip", "Back");
        game.WaitForGlobe();
        game.Press(Take);
        game.PressStart();

        Assert.Equal("weaponRifleR2", WeaponManager.Instance.GetEquippedWeaponByType("rifle", fallback: false));
    }

    [Fact]
    public void A_kind_of_weapon_that_the_player_lacks_leads_to_its_wall()
    {
        using var game = OnTheGlobe(won: "sr1");
        var row = RowOf("sr2");
        row.MinimumWeaponSpec = row.RecommendedWeaponSpec = new(["Type:pistol"]);
        // The row was changed while its card was already on show. Choosing another mission and
        // then this one again fills the card from the new row.
        game.Choose(One("sr1"));
        game.Choose(One("sr2"));

        game.ClickOn(Shown<UIElement>().First(static element => element.SceneObject.Get<XUIPanelWeapon>() != null));

        game.WaitFor(MenuModes.armory);
        Assert.Equal("pistol", WeaponManager.GetCraftingEditor().editingWeaponType);
    }

    [Fact]
    public void The_boss_is_announced_once_and_his_end_leads_by_the_flight_to_the_next_orders()
    {
        using var game = OnTheGlobe(won: "sr1 sr2 sr3 sr4 sr5 sn1 mg1 mg2 sg1");
        // This check does more than answer: when it returns true it also sends the player to the
        // story of the unlocking. With hg1 still unwon it must do nothing.
        Assert.False(MenuMode_MissionSelect.CheckBossUnlock());
        game.Credit(3, Valley("hg1"));
        game.PutAwayDialogs();
        Assert.True(MenuMode_MissionSelect.CheckBossUnlock());
        Hear(game, One("bb1").Row.storyUnlock!);
        game.WaitForGlobe();
        Assert.Equal(("RegionSHP", "boss", "1"), Chosen);
        // The boss is still open to play, but he has been announced, so the same check now returns
        // false.
        Assert.False(MenuMode_MissionSelect.CheckBossUnlock());

        Win(game, "bb1");
        game.WaitFor(MenuModes.cutsceneNewRegion);
        game.WaitForText("Region 2 is open");
        game.Wait(3);
        game.Press("Continue");
        Hear(game, CampaignMission.Named("PRT/bb1").Row.orders!);
        game.WaitForGlobe();
        game.PutAwayDialogs();
        game.Choose(CampaignMission.Named("PRT/sr1"));

        Assert.Equal(("RegionPRT", "rifle", "1"), Chosen);
    }

    [Fact]
    public void A_region_is_downloaded_once_when_it_is_reached_and_can_be_played_after_a_restart()
    {
        var first = CampaignMission.Named("PRT/sr1");
        // Starts inside the first mission and not in the menu, so control has to be awaited and
        // the tutorial dropped before the test can quit to the menu.
        using var game = Started(); // with none of the packs that other tests have left
        game.WaitForControl();
        TutorialManager.Instance.ConsumeAndClear("enterName");
        DropTutorials();
        game.QuitToMainMenu();
        game.Credit(3, Valley("sr1 sr2 sr3 sr4 sr5 sn1 mg1 mg2 sg1 hg1 bb1"));
        ToTheGlobe(game);
        Assert.Equal(0, Fetched());

        game.Choose(first);
        // Counted after the first choice of the region. It must not be zero, or the equality at
        // the end would hold without a single download.
        var files = Fetched();
        game.Restart();
        ToTheGlobe(game);
        game.Choose(first);
        var row = MissionManager.Instance.MissionData("RegionPRT", first.Row.UID!, first.Row.missionID)!;
        row.MinimumWeaponSpec = row.RecommendedWeaponSpec = new(["Type:rifle"]);
        game.StartMission(first);
        game.WaitForControl();

        Assert.True(Marksman.Sees("tallyman"));
        Assert.NotEqual(0, files);
        Assert.Equal(files, Fetched());

        // Counts the lines logged so far, those from before the restart included, so an unchanged
        // number after the restart means that nothing was fetched twice.
        int Fetched() =>
            game.Lines.Count(static line => line.Contains("Download start") && line.Contains("/RegionPRT/"));
    }

    [Fact]
    public void Who_quits_right_after_a_boss_finds_the_next_region_when_he_comes_back()
    {
        using var game = InMainMenu(guided: false);
        TutorialManager.Instance.ConsumeAndClear("enterName");
        game.Credit(3, Valley("sr1 sr2 sr3 sr4 sr5 sn1 mg1 mg2 sg1 hg1 bb1"));

        game.Restart();
        game.WaitFor(MenuModes.mainMenu);
        Assert.True(Shows("Tveldsund Harbour"), string.Join(" | ", Texts()));
        // The news of the region has not been seen yet, so it must outlast this second restart too
        // and come up when the campaign is opened.
        game.Restart(); // before he has seen the map
        game.WaitFor(MenuModes.mainMenu);
        game.PutAwayDialogs();
        game.ClickOn(MenuMode_MainMenu.GetCampaignElement()!);
        game.WaitForText("Region 2 is open");

        game.Restart(); // he has been told
        game.WaitFor(MenuModes.mainMenu);
        game.PutAwayDialogs();
        game.ClickOn(MenuMode_MainMenu.GetCampaignElement()!);
        game.WaitForGlobe();
        Assert.Equal("RegionPRT", MenuMode_MissionSelect.MissionSelection.RegionID);
        Assert.False(Shows("Region 2 is open"));
    }

    [Fact]
    public void Missions_that_are_not_open_yet_say_so_in_the_players_language()
    {
        using var game = InMainMenu(guided: false);
        LanguageManager.Instance.SetLanguageAndStore("German");
        // The language is stored first and the game begun again, so the map builds its texts in
        // German from the start.
        game.Restart();
        ToTheGlobe(game);
        Assert.True(Shows("Gesperrt"), string.Join(" | ", Texts()));
    }

    [Fact]
    public void After_the_last_boss_every_region_can_still_be_visited()
    {
        using var game = InMainMenu(guided: false);
        game.Credit(3, CampaignMission.All);
        ToTheGlobe(game);

        foreach (var boss in CampaignMission.All.Where(static mission => mission.Row.MissionType == "boss"))
        {
            game.Choose(boss);
            // The bare name of a text key counts as a failure too, as that is what a region
            // without its own words would show.
            Assert.True(Shows("Eliminated") && !Shows("Locked") && !Shows("TX_"), string.Join(" | ", Texts()));
        }
    }

    [Fact]
    public void A_reward_for_stars_is_paid_once_and_stays_ticked()
    {
        using var game = OnTheGlobe(won: "sr1 sr2");
        var cash = ProfileManager.Instance.Cash;
        // A reward is written as a name and an amount with a colon between them. Single makes the
        // test fail if the first step of the bar should ever pay more than one thing.
        var pay = long.Parse(StarBarManager.Instance.GetForRegion(0)![0].rewards.Single().Split(':')[1]);

        game.ClickOn(FirstReward());
        game.Wait(1);
        game.Press("Click to collect");
        game.TakeRewards();
        Assert.Equal("Icon_Tick", FirstReward().AtlasSprite);
        game.Restart();
        ToTheGlobe(game);
        // The second click on the ticked reward must neither open a dialog nor pay, so the cash is
        // compared with one payment added to the sum from the beginning.
        game.ClickOn(FirstReward());
        game.Wait(1);

        Assert.Equal(("Icon_Tick", cash + pay), (FirstReward().AtlasSprite, ProfileManager.Instance.Cash));
        Assert.False(UIRoot.IsModalActive());

        // Looked up anew at each call, because the restart builds the scene again and an image
        // kept from before would belong to the old one.
        static UIImage FirstReward() =>
            Helper.FindInChildren<UIImage>(
                MenuController.GetSceneRootNode(MenuMode_MissionSelect.modeScene)!,
                "Image: Reward"
            )!;
    }

    [Fact]
    public void A_mission_that_cannot_be_loaded_leads_back_to_the_globe()
    {
        using var game = OnTheGlobe(won: "sr1");
        game.Tolerate("sc_nowhere", "MalformedData");
        (RowOf("sr2").scenarioAsset, RowOf("sr2").storyIntro) = ("sc_nowhere", null);

        game.Press(Take);
        game.WaitUntil(() => SystemAlert.Open != null && Shows("Aldra Valley"));

        // Being back at the map is not enough: a session left over from the failed mission could
        // get in the way of the next one.
        Assert.Null(MenuController.Instance!.GamePlayGameSession());
    }

    [Fact]
    public void A_mission_without_its_level_is_not_offered_and_the_next_try_starts_afresh()
    {
        using var game = OnTheGlobe(won: "sr1");
        game.Tolerate("There is no level");
        var level = RowOf("sr2").missionScene;
        (RowOf("sr2").missionScene, RowOf("sr2").storyIntro) = ("nowhere", "Handler");

        game.Press(Take);
        Hear(game, "Handler");
        game.WaitForText("Briefing");
        var card = Find.Active<XUIPanelMissionGlobeMission>()!;
        Assert.Equal((RowOf("sr2").UID, RowOf("sr2").missionID), (card.GetSetID(), card.GetMissionID()));
        var words = card.uiTextBlockTitle.Root!.CameraUI!;
        game.WaitUntil(static () => PeoplesCameras().Any());
        Assert.True(Assert.Single(PeoplesCameras()).Depth < words.Depth); // or letters would be smoothed like people
        game.WaitForText(Take);
        // With no level to play, the screen must go back from the briefing to the offer of the
        // job, without a Start button to press.
        Assert.False(Shows("Start"));
        game.WaitForGlobe();
        game.Press("Back");
        game.WaitFor(MenuModes.mainMenu);
        ToTheGlobe(game);

        // The name is put back, so the same mission must now start normally. A failure remembered
        // from the first try would show up here.
        RowOf("sr2").missionScene = level;
        game.StartMission(One("sr2"));
        game.WaitForControl();
        Assert.Equal("sc_sr2", Mission.MissionScenario);

        static IEnumerable<Camera> PeoplesCameras() =>
            Find.AllActive<Camera>()
                .Where(static eye => eye is { Running: true, CullingMask: 1 << MenuLayers.Character });
    }

    [Fact]
    public void Who_loses_to_the_boss_can_buy_the_rifle_that_his_spotter_offers_and_then_sees_the_results()
    {
        using var game = OnTheGlobe(won: "sr1 sr2 sr3 sr4 sr5 sn1 mg1 mg2 sg1 hg1");
        game.Grant("commodityHard:100");
        foreach (var lesson in (string[])["slowMo", "armour"]) // no offer comes before these
            TutorialManager.Instance.ConsumeAndClear(lesson);
        Ask("bb1");
        game.StartMission(One("bb1"));
        // No shot is fired, so the loss comes only when the boss has got away, which takes far
        // longer than an ordinary wait.
        game.WaitUntil(() => CurrentScreen == MenuModes.storyBoard, seconds: 400); // he drives off
        // The pages are turned one by one, with the words of each awaited, so the test stops
        // exactly where the offer follows the last page.
        foreach (var page in StoryPage.AllOf(TextManager.Msg(One("bb1").Row.storyFail!)))
        {
            game.WaitForText(page.Text);
            game.Press("Continue");
        }

        game.WaitForText("Not yet");
        // The price is pressed twice, first on the offer and then on the question whether to spend
        // it. The 100 granted above cover the 90.
        game.Press("90");
        game.WaitForText("Spend it?");
        game.Press("90");
        game.PutAwayDialogs();

        game.WaitFor(MenuModes.missionComplete);
        Assert.NotNull(ProfileManager.Instance.FindCard("weaponPremiumRifleR1"));
    }

    [Fact]
    public void Who_loses_to_a_boss_whom_he_beat_before_hears_the_offer_at_once_and_then_sees_the_results()
    {
        using var game = InMainMenu(guided: false);
        Tour.Prepare(game);
        Tour.ToGlobe(game);
        Ask("bb1");
        game.StartMission(One("bb1"));
        game.WaitForControl();
        Mission.OnMissionTimeout();

        // The offer is awaited directly after the loss, with no pages to turn before it, unlike
        // after a first defeat.
        game.WaitForText("Tarnholt Regent");
        Tour.LeaveResults(game);

        game.WaitFor(MenuModes.mainMenu);
    }

    /// <summary>
    /// Direction 1 lets the angle fall, -1 lets it rise and 0 takes the shorter way. From -100 to
    /// -10 with 1 the globe therefore turns on to -370, the same place as -10, and half way is
    /// -235. From 350 to 10 with 0 it goes by way of 360.
    /// </summary>
    [Theory]
    [InlineData(-10, -46, 1, -28)]
    [InlineData(-46, -10, -1, -28)]
    [InlineData(-100, -10, 1, -235)] // on from the last region, round the back to the first
    [InlineData(350, 10, 0, 360)]
    [InlineData(10, 350, 0, 0)]
    public void The_globe_turns_the_way_that_was_asked_for(float from, float to, int direction, float halfWay) =>
        Assert.Equal(halfWay, GlobeOrbit.YawBetween(from, to, direction, 0.5f), 0.001f);

    [Fact]
    public void Before_a_lost_mission_starts_again_the_weapon_is_held_against_it_and_the_armoury_leads_on_to_the_globe()
    {
        using var game = OnTheGlobe(won: "sr1 sr2");
        Ask("sr1");
        game.StartMission(One("sr1"));
        Lose();
        // Raised only after the first loss: 77 is now advised against the 70 of the rifle, so the
        // restart has to ask, though the first start did not.
        Ask("sr1", recommended: 1.1f);
        game.Press("Restart", "Go anyway");
        Lose();

        game.Press("Restart", "Upgrade");
        game.WaitFor(MenuModes.armory);
        game.LeaveArmoury();
        game.WaitForGlobe();
        // The mission that was lost must be selected again, although sr2 has been won as well and
        // the map could have gone on to a later one.
        Assert.Equal("1", Selection.MissionID);
        game.Press(Key.Escape);
        game.WaitFor(MenuModes.mainMenu);

        void Lose()
        {
            game.WaitForControl();
            Mission.OnMissionTimeout();
            game.WaitFor(MenuModes.missionComplete);
            game.Wait(6);
            game.PutAwayDialogs();
        }
    }
}
