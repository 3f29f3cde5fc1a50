/*
 * Plays a player's visits to the armoury: buying and equipping weapons, answering the offer that
 * comes before a purchase, ordering and hurrying upgrades, turning the weapon about, and meeting a
 * mission's demands. Shopping opens it from the main menu with plenty of money, PreparingFor from
 * the mission selection with demands set. The tests read cash, gold or part levels before they act
 * and compare them with the profile afterwards. Several change shared tables, such as prices or
 * mission data, and do so before the step that reads them.
 */
using static MenuController;
using static Vaskel.Tests.WholeGame;
using Stat = WeaponManager.WeaponStatID;

namespace Vaskel.Tests.Menus;

public class ArmouryTests
{
    const string First = "weaponRifleR1";
    const string Second = "weaponRifleR2";

    static WeaponManager Weapons => WeaponManager.Instance;
    static ProfileManager Profile => ProfileManager.Instance;

    /// <summary>A player with money, who has come from the main menu.</summary>
    internal static WholeGame Shopping(params string[] cards)
    {
        var game = InMainMenu(guided: false);
        foreach (var card in (string[])["commodityCash:50000", "commodityHard:500", .. cards])
            game.Grant(card);
        game.OpenArmoury();
        return game;
    }

    /// <summary>A player who has come from a mission that asks this of his rifle, and looks at its damage.</summary>
    static WholeGame PreparingFor(params string[] demands)
    {
        var game = InMainMenu(guided: false);
        game.Grant("commodityCash:5000");
        TutorialManager.Instance.Consume("equipGear");
        TransitionToMode(MenuModes.missionSelect);
        game.WaitFor(MenuModes.missionSelect);
        (MenuMode_Armory.selectedRegionID, MenuMode_Armory.selectedSetID, MenuMode_Armory.selectedMissionID) = (
            "RegionSHP",
            GameFlow.FirstMission,
            GameFlow.FirstStage
        );
        // The instance itself is dropped. The demands reach the armoury because missionData is
        // shared by whoever looks up the same mission, so they must be written before the armoury
        // opens.
        new MissionInstance("RegionSHP", GameFlow.FirstMission, GameFlow.FirstStage).missionData!.MinimumWeaponSpec =
            new(["Type:rifle", .. demands]);
        (MenuMode_Armory.focusOnType, MenuMode_Armory.focusOnStat) = ("rifle", Stat.Damage);
        game.OpenArmoury();
        return game;
    }

    /// <summary>That the gold may be spent.</summary>
    static void TellStarterOfferAsStory(WholeGame game) =>
        StarterOffer(game).Meta = "t:Regent,pt4:Regent,ot:Regent,sk:skSpotter,ol:OfferStory,os:Armoury";

    /// <summary>As it will come before the next weapon that is bought.</summary>
    static MetaOffer StarterOffer(WholeGame game)
    {
        for (var occasion = 0; occasion < 5; occasion++) // after so many it comes again
        {
            // A new variable for each request, so that a late answer to one can't end the wait for
            // the next.
            var answered = false;
            DynamicOfferManager.Instance.RequestStarterOffer((_, _) => answered = true, askedFor: false);
            game.WaitUntil(() => answered);
        }
        // Hands out the manager's own offer rather than a description of it: callers set its Meta
        // or Cost to change what the player will see.
        return DynamicOfferManager.Instance.Of("StarterWeaponPack4").Offer!;
    }

    /// <summary>
    /// Goes from the equipment card of a mission type over the first item attached to it to that
    /// item's name. It thus tells what the profile holds, not what the editor shows.
    /// </summary>
    static string? SavedRifle(string missionType) =>
        Profile.FindCard(Weapons.GetEquipWeaponCard(missionType)?.AssignedIIDs?[0])?.FID;

    static int PriceOf(string weapon) =>
        MetaPurchaseManager.Instance.GetPurchaseItem(WeaponManager.WeaponDefinition(weapon)!.purchaseID)!.CashCost;

    static int LevelOf(Stat stat) => Weapons.GetPartLevel(Weapons.GetPartDefForStat(First, stat, out _)!);

    [Fact]
    public void A_bought_weapon_is_carried_after_a_restart_and_the_duels_keep_their_own()
    {
        using var game = Shopping();
        game.LeaveArmoury();
        game.OpenArmoury();
        var cash = Profile.Cash;

        game.BuyAndEquip(Second);
        game.LeaveArmoury();
        // The weapon must come back from what was saved, not from what was still in memory.
        game.Restart();

        Assert.Equal(cash - PriceOf(Second), Profile.Cash);
        Assert.Equal([Second], Weapons.GetPlayerWeaponList());
        // Buying and equipping changed the campaign's rifle; the one for duels must still be the
        // first.
        Assert.Equal(First, SavedRifle(MissionManager.pvpMissionType));
    }

    [Fact]
    public void Back_from_a_weapon_leads_to_the_place_where_it_hangs()
    {
        using var game = Shopping(Second);
        var wall = Armoury.weaponWall;
        // A panel that is still sliding could be gone from the spot by the time the click arrives.
        game.WaitUntil(() => wall.PanelOf(Second) != null && !Tween.IsAnyRunning(wall.SceneObject));
        game.ClickOn(wall.PanelOf(Second)!.uiTextBlockTitle);
        game.WaitUntil(Armoury.uiWeaponDetails.GetIsActive);
        game.Press("Equip");
        game.Wait(0.5f);

        game.Press(Key.Escape);
        game.Wait(0.5f);

        // A distance near 0 means that the wall has been scrolled so that this weapon hangs in the
        // middle.
        Assert.Equal(0, wall.PanelOf(Second)!.DistanceToCenter, 2f);
    }

    [Fact]
    public void A_weapon_whose_price_cannot_be_read_is_not_for_sale()
    {
        using var game = Shopping();
        // The comma makes the amount unreadable as a number. Such a price must block the sale and
        // not count as nothing to pay.
        MetaPurchaseManager.Instance.GetPurchaseItem(WeaponManager.WeaponDefinition(Second)!.purchaseID)!.costs =
        [
            "commodityCash:7,000",
        ];
        game.ShowWeapon("weaponPistolR1"); // whose price must not stay on the button
        game.ShowWeapon(Second);

        game.WaitForText("Unavailable");
        game.ClickOn(Armoury.uiWeaponDetails.buttonWeaponOptionsPurchase.GetUI()!);
        game.Wait(1);

        Assert.False(Profile.HasCard(Second) || ModalDialog_DynamicOffer.IsOpen);
    }

    [Fact]
    public void Before_a_weapon_is_bought_comes_an_offer_and_who_takes_it_doesnt_pay_for_the_weapon_too()
    {
        using var game = Shopping();
        var (cash, gold) = (Profile.Cash, Profile.Hard);
        game.ShowWeapon("weaponPistolR1");

        game.Press("Buy");
        game.WaitForText("The full rack");
        game.Press("100");
        game.ConfirmPrice();
        game.TakeRewards();

        if (!Armoury.uiWeaponDetails.GetIsActive())
            game.Press(Key.Escape); // the last click went past the rewards
        game.WaitForText("Equip");
        // The weapon came with the offer: 100 gold is gone and the cash untouched. Had the
        // purchase gone on after the offer, the cash would be lower.
        Assert.Equal((cash, gold - 100), (Profile.Cash, Profile.Hard));
        game.ShowWeapon(Second);
        game.Press("Buy"); // there is no offer any more for him
        game.WaitUntil(() => Profile.HasCard(Second));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_goes_back_from_the_offer_before_a_weapon_has_bought_neither(bool isStory)
    {
        using var game = Shopping();
        var cash = Profile.Cash;
        if (isStory)
            TellStarterOfferAsStory(game);
        game.ShowWeapon(Second);

        game.Press("Buy");
        // This text marks the way to buy the weapon alone, so its appearance shows that the offer
        // is open and can be left with Escape.
        game.WaitForText("Only the Merrow Sparrow");
        game.Wait(1);
        game.Press(Key.Escape);
        game.WaitUntil(() => !ModalDialog_DynamicOffer.IsOpen);
        game.WaitFor(MenuModes.armory);
        // A purchase that went on in the background would have reached the profile by now.
        game.Wait(2);

        Assert.Equal((cash, false), (Profile.Cash, Profile.HasCard(Second)));
        Assert.Equal(Second, Armoury.uiWeaponDetails.Weapon.friendlyID);
        game.WaitForText("Buy");
    }

    [Fact]
    public void Who_is_refused_the_offer_before_a_weapon_has_not_bought_the_weapon_instead()
    {
        using var game = Shopping();
        var (cash, gold) = (Profile.Cash, Profile.Hard);
        // The offer on display says 4, while the price in force is 100. Accepting the old one has
        // to be refused, without taking either price.
        StarterOffer(game).Cost = "commodityHard:4"; // as it was before the tables changed
        game.ShowWeapon(Second);

        game.Press("Buy", "4");
        game.WaitForText("The offer has changed");
        game.Press("Look again");
        game.WaitUntil(() => !ModalDialog_DynamicOffer.IsOpen);
        game.Wait(2);

        Assert.Equal((cash, gold, false), (Profile.Cash, Profile.Hard, Profile.HasCard(Second)));
        game.Press("Buy", "100"); // he looks again, and sees the new price
    }

    [Fact]
    public void Who_cannot_pay_for_the_offer_before_a_weapon_is_not_shown_it_and_need_not_wait_for_others()
    {
        using var game = InMainMenu(guided: false);
        game.Grant("commodityCash:50000"); // and 20 gold, which is no 100
        game.OpenArmoury();
        game.ShowWeapon(Second);

        game.Press("Buy");

        game.WaitUntil(() => Profile.HasCard(Second));
        Assert.False(ModalDialog_DynamicOffer.IsOpen);
        var offers = DynamicOfferManager.Instance;
        // The offer that was skipped must not keep the manager occupied. A different one is asked
        // for here and has to be answered within 5 seconds.
        OfferController.ItemData? other = null;
        offers.StartCoroutine(offers.RequestOffer("DieAmmo", (offer, _) => other = offer));
        game.WaitUntil(() => other != null, seconds: 5);
    }

    [Fact]
    public void Who_needs_a_weapon_for_a_mission_and_gets_it_with_the_offer_goes_back_there_with_it()
    {
        const string premium = "weaponPremiumRifleR1";
        using var game = InMainMenu(guided: false);
        game.Grant("commodityHard:500");
        TransitionToMode(MenuModes.missionSelect);
        game.WaitFor(MenuModes.missionSelect);
        // Has to be set before the armoury opens, which then shows this weapon. Coming from the
        // mission selection also decides where the player returns to afterwards.
        MenuMode_Armory.focusOnWeapon = premium;
        game.OpenArmoury();

        game.Press("Buy");
        game.ConfirmPrice();
        game.Press("100");
        game.ConfirmPrice();
        game.TakeRewards();
        game.WaitFor(MenuModes.missionSelect);

        Assert.Equal(premium, SavedRifle(MissionManager.rifleMissionType));
    }

    [Fact]
    public void An_offer_that_is_told_as_a_story_leads_back_to_the_weapon_which_is_bought_once()
    {
        using var game = Shopping();
        var cash = Profile.Cash;
        TellStarterOfferAsStory(game);

        game.ShowWeapon(Second);
        // The button carries the weapon's own price, so the text is put together from the same
        // table that the shop uses.
        game.Press("Buy", $"Only the Merrow Sparrow, {MenuMode_Helpers.FormatNumber(PriceOf(Second))}");
        game.WaitUntil(() => Find.Active<ModalDialog_NewItem>() != null);
        game.CloseDialogs();

        // The price must be gone exactly once, although the story led away from the armoury and
        // back in the middle of the purchase.
        Assert.Equal(cash - PriceOf(Second), Profile.Cash);
        Assert.Equal(Second, Armoury.uiWeaponDetails.Weapon.friendlyID);
    }

    [Fact]
    public void A_refused_purchase_equips_and_presents_nothing()
    {
        using var game = Shopping();
        // Names the errors that this test provokes on purpose.
        game.Tolerate("RequestPurchaseItem", "Server Error", "PurchaseItem");
        game.ShowWeapon(Second);
        // Changed after the weapon is on display, so that the button still offers it and the
        // refusal comes when the purchase is requested.
        WeaponManager.WeaponDefinition(Second)!.purchaseID = "nothing that is sold";

        game.Press("Buy", "Decline");
        game.WaitUntil(() => SystemAlert.Open != null);

        // After a refusal the waiting screen must be taken away too, or the player could not go
        // on.
        Assert.False(WaitUIManager.Instance.GetIsWaiting());
        Assert.Empty(Find.AllActive<ModalDialog_NewItem>());
        Assert.Equal(First, WeaponManager.GetCraftingEditor().GetEquippedWeapon("rifle"));
    }

    [Fact]
    public void A_delivery_counts_down_across_a_restart_and_changes_the_model_when_it_ends()
    {
        using var game = Shopping();
        // The first three levels are completed here; the fourth, ordered below, takes time to be
        // delivered and gives the test its countdown.
        for (var level = 0; level < 3; level++)
            game.Upgrade(First, Stat.Zoom);
        var zoom = Weapons.GetWeaponStat(First, Stat.Zoom);
        game.Press("Order");
        game.WaitUntil(Armoury.partOptions.uiElementTimer.IsShown);

        game.Restart();
        game.WaitFor(MenuModes.mainMenu);
        game.OpenArmoury();
        game.ShowPart(First, Stat.Zoom);
        Assert.True(Armoury.partOptions.uiElementTimer.IsShown());
        // While the delivery is under way the old sight must still be on the rifle. Its successor,
        // ending in 1, is expected once the sequence has played.
        Assert.NotNull(Weapons.GetCrewWeaponRoot()!.Transform.FindBelow("WPN_RifleR1_Optic_0"));
        game.WaitUntil(() => Armoury.upgradeSequence.IsPlaying, seconds: 200);
        game.WaitUntil(Armoury.partOptions.GetIsActive);

        Assert.True(Weapons.GetWeaponStat(First, Stat.Zoom) > zoom);
        Assert.Equal(
            PartTypes.Format(Stat.Zoom, Weapons.GetWeaponStat(First, Stat.Zoom)),
            Armoury.partOptions.uiTextBlockValueCurrent.Text
        );
        Assert.NotNull(Weapons.GetCrewWeaponRoot()!.Transform.FindBelow("WPN_RifleR1_Optic_1"));
    }

    [Fact]
    public void Finishing_early_costs_what_the_button_says()
    {
        using var game = Shopping();
        game.Upgrade(First, Stat.Damage);
        game.Upgrade(First, Stat.Damage);
        game.Press("Order");
        game.WaitUntil(Armoury.partOptions.uiElementTimer.IsShown);
        // Both are read before the click, as the button goes once the part is there.
        var (gold, price) = (Profile.Hard, Armoury.partOptions.buttonPurchaseB.GetValue());

        game.Press("Hurry");
        game.WaitUntil(() => Armoury.upgradeSequence.IsPlaying, seconds: 5);

        Assert.True(price > 0);
        // Two levels were bought in the ordinary way and the hurried one makes three.
        Assert.Equal((gold - price, 3), (Profile.Hard, LevelOf(Stat.Damage)));
    }

    [Fact]
    public void Who_clicks_on_after_finishing_a_level_doesnt_buy_the_next()
    {
        using var game = Shopping();
        game.ShowPart(First, Stat.Mag);
        var panel = Armoury.partOptions;
        var place = MiddleOf(panel.buttonPurchaseA.GetUI()!);
        game.Upgrade(First, Stat.Mag);
        // The button must not move when a level is finished, so that the player's next click lands
        // where he expects it.
        Assert.InRange(Vector2.Distance(place, MiddleOf(panel.buttonPurchaseA.GetUI()!)), 0, 1);
        game.Press("Order");
        game.WaitUntil(panel.uiElementTimer.IsShown); // in the same place
        var (gold, price, hurry) = (
            Profile.Hard,
            panel.buttonPurchaseB.GetValue(),
            MiddleOf(panel.buttonPurchaseB.GetUI()!)
        );

        // Clicks on for about 4 seconds at the spot where Hurry was. The first click finishes the
        // level; the others fall where the next order would be placed and must buy nothing, so the
        // level stays at 2.
        for (var clicks = 0; clicks < 20; clicks++)
        {
            game.ClickAt(hurry);
            game.Wait(0.2f);
        }

        Assert.Equal((gold - price, 2), (Profile.Hard, LevelOf(Stat.Mag)));
    }

    [Fact]
    public void Who_has_looked_at_a_finished_level_can_choose_and_buy_as_quickly_as_he_likes()
    {
        using var game = Shopping();
        game.Upgrade(First, Stat.Mag);
        var panel = Armoury.partOptions;
        // Hasty clicks after a finished level are ignored for a while. After 3 seconds that must
        // be over, and two clicks 0.2 seconds apart must both count.
        game.Wait(3);

        game.ClickOn(panel.uiTextBlockName);
        game.Wait(0.2f);
        game.ClickOn(panel.buttonPurchaseA.GetUI()!);

        game.WaitUntil(panel.uiElementTimer.IsShown);
    }

    [Fact]
    public void Who_confirms_the_price_of_hurry_when_the_part_has_come_pays_nothing()
    {
        using var game = Shopping();
        game.Upgrade(First, Stat.Damage);
        game.Upgrade(First, Stat.Damage);
        // Makes a spending of gold ask for confirmation, so that the dialog stays open while the
        // delivery ends behind it.
        MetaConstsManager.metaConsts.confirmationCommoditySpend = ["commodityHard:1"];
        game.Press("Order");
        game.WaitUntil(Armoury.partOptions.uiElementTimer.IsShown);
        var gold = Profile.Hard;

        game.Press("Hurry");
        // The hour carries the clock past the end of the delivery. The confirmation below then
        // comes too late to have anything to hurry, and must cost nothing.
        game.MoveClock(TimeSpan.FromHours(1));
        game.WaitUntil(() => Armoury.upgradeSequence.IsPlaying);
        game.WaitUntil(Armoury.partOptions.GetIsActive);
        game.ConfirmPrice();
        game.WaitUntil(() => !UIRoot.IsModalActive());
        game.Wait(1);

        Assert.Equal((gold, 3), (Profile.Hard, LevelOf(Stat.Damage)));
    }

    [Fact]
    public void A_new_weapon_is_equipped_beside_those_of_the_campaign_whatever_the_duels_have_and_the_next_click_goes_on()
    {
        using var game = InMainMenu(guided: false);
        game.GrantTogether(Second, "weaponPistolR1");
        var duels = Weapons.GetEquipWeaponCard(MissionManager.pvpMissionType)!;
        game.Await(Profile.RequestAttachIIDs(duels.IID!, [Profile.FindCard(Second)!.IID!]));
        // The editor now holds the duels' equipment, with the second rifle in it. Equipping from
        // the dialog has to work on the campaign's set all the same.
        WeaponManager.GetCraftingEditor().RestoreEquippedCards(MissionManager.pvpMissionType); // as the lobby does

        ModalDialog_NewItem.Show(
            [Profile.FindCard("weaponPistolR1")!, Profile.FindCard(Second)!],
            showEquipButton: true,
            onVisible: null,
            onComplete: null
        );
        game.WaitForText("Equip");
        game.Wait(1); // it comes in from the side
        game.Press("Equip");
        game.WaitForText("Equipped");

        Assert.Equal(First, SavedRifle(MissionManager.rifleMissionType));
        // The dialog shows the pistol first, so this click equips it and leaves the campaign's
        // rifle as it was.
        Assert.Equal("weaponPistolR1", Weapons.GetEquippedWeaponByType("pistol", fallback: false));

        game.ClickAt(Input.Pointer); // the second of a double click
        game.Wait(1);
        // The second click of a double click must not carry the player past the card that he has
        // just equipped.
        Assert.True(Shows("Equipped"));
        game.DoubleClickAt(Input.Pointer); // goes on, and equips nothing
        game.Wait(1);
        Assert.Equal(First, SavedRifle(MissionManager.rifleMissionType));
        game.Press("Equip");
        // After the double click the rifle's card is on display, and a deliberate click on its
        // button equips it.
        game.WaitUntil(() => SavedRifle(MissionManager.rifleMissionType) == Second);
    }

    [Fact]
    public void The_mouse_orbits_and_zooms_the_weapon_and_a_marker_has_the_camera_fly_to_its_part()
    {
        using var game = Shopping();
        game.ShowWeapon(First);
        var camera = Armoury.gunRoom.gunRoomCamera;
        var (place, middle) = (camera.Transform.Position, new Vector2(Screen.Width, Screen.Height) / 2);

        // Starts beside the middle and drags 100 pixels sideways. The waits in between let the
        // game see the button down at both places, without which there would be no movement to
        // follow.
        game.Hands.MovePointer(middle + new Vector2(250, 120));
        game.Hands.PressButton();
        game.Wait(0.1f);
        game.Hands.MovePointer(middle + new Vector2(350, 120));
        game.Wait(0.1f);
        game.Hands.ReleaseButton();
        game.Hands.Scroll(1);
        game.Wait(2);
        Assert.InRange(Vector3.Distance(place, camera.Transform.Position), 0.3f, 2);
        // One step of the wheel must narrow the field of view, but not below 20.
        Assert.InRange(camera.FieldOfView, 20, GunRoomView.UsualFieldOfView - 1);
        Assert.True(Armoury.uiWeaponDetails.GetIsActive()); // a drag is no click

        game.Press("Recoil");
        game.ClickAt(Input.Pointer); // a double click
        game.Wait(3);
        var muzzle = WeaponManager.GetCraftingEditor().EditingWeapon()!.GetPivotPos("muzzle");
        // The recoil's marker belongs to the muzzle, which must have come within 5 pixels of the
        // middle of the picture. The second click must not have broken off the flight.
        Assert.InRange(Vector2.Distance(middle, camera.WorldToScreen(muzzle).AsVector2()), 0, 5);
    }

    [Fact]
    public void A_click_beside_the_weapon_clears_the_view_where_a_pinch_zooms_and_back_brings_the_labels_again()
    {
        using var game = Shopping();
        game.ShowWeapon(First);
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;

        game.ClickAt(middle + new Vector2(250, 120));
        game.Wait(0.2f);
        Assert.False(Armoury.uiWeaponDetails.GetIsActive());
        // With Alt held, a drag stands for two fingers placed about the middle. Going from 100 to
        // 200 pixels doubles their distance, which halves the field of view.
        game.Hands.MovePointer(middle + new Vector2(100, 0));
        game.Hands.PressKey(Key.LeftAlt);
        game.Hands.PressButton();
        game.Wait(0.2f);
        game.Hands.MovePointer(middle + new Vector2(200, 0));
        game.Wait(0.2f);
        game.Hands.ReleaseButton();
        game.Hands.ReleaseKey(Key.LeftAlt);
        game.Wait(2);
        Assert.Equal(GunRoomView.UsualFieldOfView / 2, Armoury.gunRoom.gunRoomCamera.FieldOfView, tolerance: 0.5);

        game.Press(Key.Escape);
        game.WaitUntil(Armoury.uiWeaponDetails.GetIsActive, seconds: 1);
    }

    [Fact]
    public void A_weapon_without_a_part_that_the_mission_asks_for_is_not_let_into_it()
    {
        using var game = PreparingFor("Thermal:4");

        Assert.True(Armoury.partOptions.GetIsActive());
        Assert.False(Shows("Start mission"));
    }

    [Fact]
    public void Who_would_upgrade_a_weapon_that_never_suffices_is_told_so()
    {
        using var game = PreparingFor("Damage:500");

        Assert.True(Shows("Required: 500\nThis weapon never gets there."));
    }

    [Fact]
    public void The_level_that_a_mission_needs_is_each_weapons_own_whichever_is_on_display()
    {
        using var game = Shopping();
        game.ShowWeapon(First);
        // The demand is written as a part of one rifle and its level, 2. Judged for that rifle it
        // must give 2 again, although a different one is on display.
        var demands = new WeaponDemands(new(["Type:rifle", "Damage:wpartRifleR4Ammo_0:2"]), null);

        Assert.Equal(2, demands.Judge(WeaponManager.WeaponDefinition("weaponRifleR4")!, Stat.Damage).Level);
    }

    [Fact]
    public void Who_goes_on_to_the_next_upgrade_sees_its_price_before_he_can_order_it_without_moving_his_hand()
    {
        using var game = PreparingFor("Damage:wpartRifleR1Ammo_0:1", "Zoom:wpartRifleR1Sights_0:1");
        game.Upgrade(First, Stat.Damage);
        var cash = Profile.Cash;

        game.Press("Next upgrade");
        game.Wait(0.5f);
        game.ClickAt(Input.Pointer);
        game.Wait(0.6f);
        // The first click comes half a second after the panel changed, too soon to have read the
        // price, and must not order. The one below comes after a further 0.6 seconds and must.
        Assert.Equal(cash, Profile.Cash);
        game.ClickAt(Input.Pointer);
        game.Wait(1);

        Assert.InRange(Profile.Cash, 0, cash - 1);
    }

    [Fact]
    public void What_a_mission_misses_is_marked_until_it_is_met_and_then_the_mission_starts_from_here()
    {
        using var game = PreparingFor("Damage:wpartRifleR1Ammo_0:1", "Zoom:wpartRifleR1Sights_0:1");

        Assert.True(Shows("Required"));
        game.Upgrade(First, Stat.Damage);
        Assert.True(Shows("Requirement met"));
        // One of two demands is still open, so the way into the mission must stay shut until the
        // sights are upgraded as well.
        Assert.False(Shows("Start mission"));
        game.Press("Next upgrade");
        game.Upgrade(First, Stat.Zoom);
        game.Press("Start mission");

        game.WaitUntil(() => GetMode() is MenuModes.storyBoard or MenuModes.missionSelect);
        var mission = Current!.GamePlayGameSession()!.MissionInstance!;
        Assert.Equal(GameFlow.FirstMission, mission.missionData?.UID);
        mission.missionData!.RecommendedWeaponSpec = new(["Type:rifle", "Thermal:4"]);
        // The minimum is met by now, but the recommendation just written asks for a thermal part
        // that the rifle lacks. The test gives 1 for this state.
        Assert.Equal(1, MenuMode_Armory.TestMissionRequirements(First));
    }
}
