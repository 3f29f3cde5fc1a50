/*
 * Plays through the armoury as a player would and checks what comes of it. Most tests begin with
 * Shopping, which opens it with the named cards at hand, then press, click and drag, and dispose
 * the game when they end. The outcome is read in three places: the UI under Loadout, the parts on
 * the figure through Wears, and the loadout kept for missions through Saved. The screen follows
 * input with a delay, so waits stand between an action and its check. Tests of what is kept call
 * Restart before they ask Saved, so that the answer comes from a new run.
 */
using static Vaskel.Tests.Menus.ArmouryTests;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Menus;

public class LoadoutTests
{
    /// <summary>
    /// Evaluated at each use, so it gives the UI that Armoury holds at that moment.
    /// </summary>
    static XUILoadoutMode_Global Loadout => Armoury.globalUI;

    /// <summary>
    /// Cuts card ids down to their families, so gearVest02_1_1 is compared as gearVest02 and a
    /// change of rank or level doesn't disturb a check.
    /// </summary>
    static List<string> Saved(string cardType) =>
        PerkManager.Instance.GetMissionPerks("rifle", cardType).ConvertAll(card => CardFamily.Of(card.FID));

    /// <summary>
    /// Matches a piece of the part's name, with case, among the parts now below the figure. A skin
    /// that is still being exchanged gives the old answer, so callers mostly poll this with
    /// WaitUntil.
    /// </summary>
    static bool Wears(string skin) =>
        Loadout
            .spawnViewer.objectRoot!.GetAllBelow<SkinMaterialIndexer>()
            .Exists(part => part.Name.Contains(skin, StringComparison.Ordinal));

    [Fact]
    public void Gear_that_is_dragged_onto_the_figure_shows_there_and_in_the_buffs_and_is_kept()
    {
        using var game = Shopping("gearVest02_1_1");
        game.Press("Tab gear");
        var protection = Loadout.gearBuffsUI.buttonGearBuffSlots[0].GetUITextBlock()!;
        var before = protection.Text;

        game.PutOn("gearVest02");
        // The figure changes some time after the drop, and the buff text is compared only once the
        // new vest is seen.
        game.WaitUntil(() => Wears("Vest 2"), seconds: 5);
        Assert.NotEqual(before, protection.Text);
        game.LeaveArmoury();
        game.Restart();

        // A vest replaces the one worn before it, so the old one must be gone as well as the new
        // one present.
        Assert.Contains("gearVest02", Saved("gear"));
        Assert.DoesNotContain("gearVest01", Saved("gear"));
    }

    [Fact]
    public void The_large_card_is_smaller_from_afar_and_flies_home_when_it_is_let_go()
    {
        using var game = Shopping("perkArmour_1_1");
        game.Press("Tab perks");
        game.Wait(1);
        var card = Loadout.GetFullScreenCard()!.GetUI()!;
        // Measures the card when called, so the same function serves for home, near, far and
        // mid-flight.
        Rect Area() => UIUtility.CalculateRenderRect2(card, uiSpace: false);
        var home = Area();

        Loadout.PositionFullScreenCard(0.5f, 0.5f, 1);
        game.Wait(0.1f);
        var near = Area();
        // The same spot with half the last argument. The expected ratio is about 0.516, so the
        // width doesn't shrink in strict proportion to it.
        Loadout.PositionFullScreenCard(0.5f, 0.5f, 0.5f);
        game.Wait(0.1f);
        Assert.Equal(1.81f / 3.51f, Area().Width / near.Width, tolerance: 0.001f);
        Assert.Equal(MiddleOf(card).X, Screen.Width / 2f, tolerance: 1);

        // The title is no slot, so the card is let go over nothing. Right after that it must still
        // be more than 5 away from home, and a second later within 0.5 of it.
        game.Drag(game.CardInStrip(Loadout.perksUI, "perkArmour"), Loadout.perksUI.uiTextBlockTitle);
        Assert.NotEqual(home.X, Area().X, tolerance: 5f);
        game.Wait(1);
        Assert.Equal(home.X, Area().X, tolerance: 0.5f);
        Assert.Equal(home.Width, Area().Width, tolerance: 0.5f);
        game.ClickAt(MiddleOf(card));
        game.Wait(1);
        Assert.NotNull(Find.Active<ModalDialog_FullScreenCard>());
    }

    [Fact]
    public void The_large_card_of_a_perk_that_the_player_lacks_is_no_button()
    {
        using var game = Shopping();
        game.Press("Tab perks");
        game.Wait(1);
        // Secures the premise: if the player had this card, the missing dialog below would prove
        // nothing about cards he lacks.
        Assert.False(ProfileManager.Instance.HasCard(Loadout.perksUI.selectedCard.Card!.FID!));

        game.ClickAt(MiddleOf(Loadout.GetFullScreenCard()!.GetUI()!));
        game.Wait(1);

        Assert.Null(Find.Active<ModalDialog_FullScreenCard>());
    }

    [Fact]
    public void A_perk_slot_that_no_rating_opens_is_not_there()
    {
        using var game = Shopping();
        // Slots and ratings go together by index. With two ratings, slots 0 and 1 are there and
        // slots 2 and 3 are hidden. This is set before the tab opens, so that the tab is laid out
        // by it.
        MetaConstsManager.metaConsts.perkSlotUnlockGearRatings = [0, 70];

        game.Press("Tab perks");
        game.Wait(1);

        Assert.Equal(
            [true, true, false, false],
            Loadout.perksUI.slots.Select(static slot => slot.GetUI()!.GetIsVisibleInHierarchy())
        );
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Gear_that_is_only_tried_on_is_offered_on_leaving_and_stays_if_it_is_bought(bool buys)
    {
        using var game = Shopping("commodityVaskelRgn:1");
        // The helmet isn't among the granted cards, so this only tries it on.
        game.PutOn("gearHelmet02");
        game.WaitUntil(() => Wears("Helmet 2"), seconds: 5);

        // Escape doesn't leave at once here: the offer to buy what is missing comes first.
        game.Press(Key.Escape);
        game.WaitUntil(ModalDialog_BuyMissingGear.GetIsDialogActive, seconds: 5);
        game.Wait(1);
        if (buys)
            game.ClickOn(
                Find.AllActive<ModalDialogPrefabBase>().Single().SceneObject.GetBelow<XUIPurchaseButton>()!.GetUI()!
            );
        game.CloseDialogs();
        // Without the purchase the figure goes back to the helmet it had, so both cases have
        // something definite to wait for.
        game.WaitUntil(() => Wears(buys ? "Helmet 2" : "Helmet 1"), seconds: 5);
        game.LeaveArmoury();

        Assert.Equal(buys, Saved("gear").Contains("gearHelmet02"));
    }

    [Fact]
    public void Perks_go_into_open_slots_change_places_and_come_out_and_those_that_stay_work_as_promised_in_a_mission()
    {
        using var game = Shopping("perkArmour_1_1", "perkReload_1_1", "gearVest02_1_1", "gearSuit02_1_1");
        // The boost is raised for index 1, the slot where perkArmour ends up, so the promise
        // compared at the end is that of a boosted perk.
        var boost = PerkManager.Instance.GetPerkBoostCard(1)!;
        game.Await(ProfileManager.Instance.RequestLevelUp(boost.IID!, 10, immediate: true));
        var (editor, armour) = (Loadout.perksUI, ProfileManager.Instance.FindCard("perkArmour_1_1")!);
        // Gives null for an empty slot, which lets two slots be compared as one pair.
        string? In(int slot) => editor.ActivePerks.CardIn(slot) is { } card ? CardFamily.Of(card.FID) : null;

        // Slot 3 is still closed: the card must not go in, so SlotOf gives -1, and the rating that
        // the slot asks for is shown instead.
        game.PutIntoSlot("perkArmour", 3);
        Assert.Equal(-1, editor.ActivePerks.SlotOf(armour));
        Assert.True(Shows($"{MetaConstsManager.metaConsts.perkSlotUnlockGearRatings[3]}"));
        game.PutIntoSlot("perkArmour", 0);
        game.PutIntoSlot("perkReload", 1);
        // Dropping a perk on a taken slot swaps the two, so neither is lost.
        game.Drag(editor.slots[0].card.GetUIElement(), editor.slots[1].GetUI()!);
        Assert.Equal(("perkReload", "perkArmour"), (In(0), In(1)));
        // Dropped outside the slots, perkReload comes out. Slot 0 stays empty and perkArmour
        // doesn't move up into it.
        game.Drag(editor.slots[0].card.GetUIElement(), editor.uiTextBlockTitle);
        // Read while the armoury is open, to be held against the buff that works in the mission.
        var promise = editor.slots[1].uiTextBlockInfo.Text;
        game.LeaveArmoury();
        game.Restart();
        game.WaitFor(MenuController.MenuModes.mainMenu);
        game.OpenArmoury();
        game.Press("Tab perks");
        Assert.Equal((null, "perkArmour"), (In(0), In(1)));
        game.LeaveArmoury();
        game.WaitFor(MenuController.MenuModes.mainMenu);
        game.ClickOn(MenuMode_MainMenu.GetCampaignElement()!);
        game.StartMission(CampaignMission.All[0]);
        game.WaitForControl();

        // Single also fails if the perk was applied twice.
        var buff = BuffManager.Instance.GetBuffList().Single(static buff => buff.def.friendlyID == "buffPerkArmour");
        // The sign is dropped and at most one decimal is written, so -12.5 is looked for as 12.5
        // and 12 as 12.
        Assert.Contains($"{MathF.Abs(buff.variables[0]):0.#}", promise);
    }

    [Fact]
    public void A_click_on_an_empty_slot_takes_the_perk_that_is_picked()
    {
        using var game = Shopping("perkArmour_1_1");
        game.Press("Tab perks");
        var editor = Loadout.perksUI;

        // The first click picks the card and the second names its slot, without a drag.
        game.ClickOn(game.CardInStrip(editor, "perkArmour"));
        game.ClickOn(editor.slots[0].buttonEmpty.GetUI()!);

        Assert.Equal("perkArmour_1_1", editor.ActivePerks.CardIn(0)?.FID);
    }

    [Fact]
    public void The_scarf_waits_in_the_locker_and_what_is_taken_off_stays_off()
    {
        using var game = Shopping();
        Assert.DoesNotContain("gearFace01", Saved("gear"));
        game.Press("Tab gear");
        game.WaitUntil(() => Wears("Vest 1"));

        game.Press("Slot vest", "Take off");
        game.WaitUntil(() => !Wears("Vest 1"), seconds: 5);
        game.LeaveArmoury();
        game.Restart();

        // The starting vest must not be put back on by the restart, while the suit, which wasn't
        // touched, stays.
        Assert.DoesNotContain("gearVest01", Saved("gear"));
        Assert.Contains("gearSuit01", Saved("gear"));
    }

    [Fact]
    public void A_double_click_takes_gear_off_and_leaves_it_off()
    {
        using var game = Shopping();
        game.Press("Tab gear", "Slot vest");
        var panel = (UISelectedGear)Loadout.gearUI.selectedCard;
        game.Wait(1);

        // Two clicks with no wait between them count as one. If the second counted too, it would
        // put the vest on again and IsEquipped would be true.
        game.ClickOn(panel.buttonEquip.GetUI()!);
        game.ClickOn(panel.buttonEquip.GetUI()!);
        Assert.False(Loadout.gearUI.IsEquipped(panel.Card!));

        // After a second the button listens again, so the third click puts the vest back on.
        game.Wait(1);
        game.ClickOn(panel.buttonEquip.GetUI()!);
        Assert.True(Loadout.gearUI.IsEquipped(panel.Card!));
    }

    [Fact]
    public void Quick_clicks_on_the_order_of_the_cards_each_choose_the_next()
    {
        using var game = Shopping();
        game.Press("Tab gear", "Slot vest");
        game.Wait(1);
        var order = Loadout.gearUI.buttonSort;
        List<string> seen = [order.GetUITextBlock()!.RichTextStrippedText];

        // Unlike the button that equips, this one must heed clicks 0.2 seconds apart. A swallowed
        // click would repeat a label among the three seen, and Distinct would fail.
        for (var i = 0; i < 2; i++)
        {
            game.ClickOn(order.GetUI()!);
            game.Wait(0.2f);
            seen.Add(order.GetUITextBlock()!.RichTextStrippedText);
        }

        Assert.Distinct(seen);
    }

    /// <summary>
    /// A second click after 0.2 seconds is ignored and one level is paid for; after 0.7 seconds it
    /// counts and two are.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 1)]
    [InlineData(0.7f, 2)]
    public void A_double_click_on_a_level_pays_for_one(float secondsBetween, int levels)
    {
        using var game = Shopping("gearVest02_1_1");
        game.Press("Tab gear", "Slot vest");
        var price = ((UISelectedGear)Loadout.gearUI.selectedCard).buttonBuy;
        game.Wait(1);
        // Both are taken before the first click, since buying changes them. The sum at the end
        // uses this one price for both levels, so it holds only while the second costs as much as
        // the first.
        var (cash, cost) = (ProfileManager.Instance.Cash, price.GetValue());

        game.ClickOn(price.GetUI()!);
        game.Wait(secondsBetween);
        game.ClickOn(price.GetUI()!);
        game.Wait(1);

        Assert.Equal(cash - levels * cost, ProfileManager.Instance.Cash);
    }

    [Fact]
    public void What_the_player_has_put_on_stays_on_when_the_game_ends_in_the_armoury()
    {
        using var game = Shopping("weaponRifleR2", "perkArmour_1_1", "gearVest02_1_1", "gearSuit02_1_1");

        game.Equip("weaponRifleR2");
        game.Press(Key.Escape);
        game.PutIntoSlot("perkArmour", 0);
        game.PutOn("gearVest02");
        // The armoury is never left in this test, so what was put on has to be kept as it changes.
        // This lets running work finish before the restart cuts in.
        game.WaitUntil(static () => !Engine.Current.IsUnfinished!());
        game.Restart();

        Assert.Equal(["weaponRifleR2"], WeaponManager.Instance.GetPlayerWeaponList());
        Assert.Equal(["perkArmour"], Saved("perk"));
        Assert.Contains("gearVest02", Saved("gear"));
    }

    [Fact]
    public void The_strip_of_boosts_goes_by_their_names_and_a_pack_is_offered_only_while_it_is_on_sale()
    {
        using var game = Shopping();
        game.Press("Tab gear");
        var cards = CardDefinitionManager.Instance;
        // The family's definition names the buff and the ranked card gives its value. It is the
        // vest's only buff, yet its 7% must stand in the third place: the name decides the place,
        // not the position in the list.
        var vest = cards.CardDefinition<GearCardDefinition>("gearVest01")!;
        (vest.buffs, cards.CardDefinition<GearCardDefinition>("gearVest01_1_1")!.buffValues) = (["buffGear3"], [7]);
        Loadout.gearBuffsUI.Populate([ProfileManager.Instance.FindCard("gearVest01_1_1")!]);
        Assert.Equal(
            ["0%", "0%", "7%", "0%"],
            Loadout.gearBuffsUI.buttonGearBuffSlots.Select(static slot => slot.GetUITextBlock()!.Text.Replace(" ", ""))
        );

        game.Press("Tab perks");
        var panel = Loadout.perksUI.selectedCard;
        // The pack is set on the base definition of the perk's family, and the panel takes notice
        // only on Refresh.
        CardFamily.BaseOf(panel.Card)!.gachaID = "packVeteran";
        panel.Refresh();
        var before = panel.buttonGacha.GetUI()!.IsShown();
        game.MoveClock(TimeSpan.FromHours(12)); // it takes turns with another
        panel.Refresh();
        // Only the change is checked, so the test holds whether or not the pack is on sale at the
        // start.
        Assert.NotEqual(before, panel.buttonGacha.GetUI()!.IsShown());
    }

    [Fact]
    public void Gear_of_a_region_that_lies_ahead_isnt_offered()
    {
        using var game = Shopping("gearVest02_1_1");
        game.Press("Tab gear", "Slot vest");
        var panel = (UISelectedGear)Loadout.gearUI.selectedCard;

        game.ClickOn(game.CardInStrip(Loadout.gearUI, "gearVest02"));
        // The player has this vest, yet no purchase is offered for it, while the vest of the next
        // check can be paid for.
        Assert.False(panel.buttonBuy.GetUI()!.IsShown());
        game.ClickOn(game.CardInStrip(Loadout.gearUI, "gearVest01"));
        Assert.True(panel.buttonBuy.GetUI()!.IsShown());
    }

    [Fact]
    public void A_boost_that_is_bought_for_a_slot_shows_there_and_in_the_words_of_its_perk()
    {
        using var game = Shopping("perkArmour_1_1");
        game.PutIntoSlot("perkArmour", 0);
        var slot = Loadout.perksUI.slots[0];
        var plain = slot.uiTextBlockInfo.Text;

        // The purchase passes through two dialogs, the offer and then its confirmation, and each
        // must be open before its button can be found.
        game.ClickOn(slot.buttonBoost.GetUI()!);
        game.Wait(1);
        game.ClickOn(Find.Active<ModalDialog_PurchaseGoldSquare>()!.buttonPurchase!.GetUI()!);
        game.Wait(1);
        game.ClickOn(Find.Active<ModalDialog_PurchaseConfirmation>()!.buttonPurchase!.GetUI()!);
        game.WaitForText("Level 1");
        game.CloseDialogs();

        game.WaitUntil(slot.uiBorderHeaderGoldOverlay.IsShown, seconds: 2);
        Assert.NotEqual(plain, slot.uiTextBlockInfo.Text);
    }

    [Fact]
    public void A_badge_is_red_for_a_new_card_until_it_is_seen_and_green_for_one_that_can_be_promoted()
    {
        using var game = Shopping("perkArmour_1_1:3");
        // Gives the sprite's name, or null if the tab has no icon or the icon is inactive.
        static string? Badge() =>
            Armoury.uiRadioButtonPerks.GetNotifyIcon() is { uiElementContent.ActiveInHierarchy: true } badge
                ? badge.uiImageMain!.AtlasSprite
                : null;
        // Marked before the restart, so the mark has to outlast it. The three copies also make the
        // card ready for promotion, and red must win over green until the tab is opened.
        CardUIStateManager.Instance.AddNewCard(ProfileManager.Instance.PerkCards().Single());

        game.Restart();
        game.WaitFor(MenuController.MenuModes.mainMenu);
        game.OpenArmoury();
        game.WaitUntil(() => Badge() == "HUD_Notify", seconds: 2);
        game.Press("Tab perks");
        game.WaitUntil(() => Badge() == "HUD_Notify_Green", seconds: 2);
        game.Press("Promote");
        game.CloseDialogs();
        // Promoting uses up what the green badge stood for, so no badge is left.
        game.WaitUntil(() => Badge() == null, seconds: 5);

        Assert.Equal(2, CardFamily.DefinitionOf(ProfileManager.Instance.PerkCards().Single())!.rank);
        Assert.Equal("perkArmour_2_1", Loadout.perksUI.selectedCard.Card?.FID);
    }

    [Fact]
    public void A_reward_is_new_if_the_player_had_nothing_of_its_family()
    {
        using var game = InFirstMission();

        CardUIStateManager.Instance.PrepareForCardRewards();

        // The cards are only asked about and not granted, so no row affects another. What counts
        // is the family: the second rank of gearVest01 isn't new to one who has the first.
        Assert.All(
            [
                ("weaponRifleR1", false),
                ("weaponRifleR2", true),
                ("gearVest01_2_1", false), // another rank of what he has
                ("gearVest02_1_1", true),
                ("commodityGem", false),
            ],
            ((string Card, bool IsNew) reward) =>
                Assert.Equal(
                    reward.IsNew,
                    CardUIStateManager.Instance.GetIsNewlyRewardedCard(new MetaCard { FID = reward.Card })
                )
        );
    }

    [Fact]
    public void Escape_takes_the_card_out_of_the_players_hand_and_leaves_him_in_the_armoury()
    {
        using var game = Shopping("gearVest02_1_1");
        var editor = Loadout.gearUI;
        game.Press("Tab gear", "Slot vest");
        game.Hands.MovePointer(MiddleOf(game.CardInStrip(editor, "gearVest02")));
        game.Wait(0.1f);
        // The button stays down until ReleaseButton, and the half second gives the drag time to
        // begin.
        game.Hands.PressButton();
        game.Wait(0.5f);
        Assert.True(editor.cardDragAndDrop.GetIsActive());

        game.Press(Key.Escape);
        Assert.False(editor.cardDragAndDrop.GetIsActive());
        // The button is still held after Escape. Letting go over the drop target must do nothing
        // now, or the vest would be put on after all.
        game.Hands.MovePointer(MiddleOf(editor.uiElementActiveDropTarget));
        game.Wait(0.2f);
        game.Hands.ReleaseButton();
        game.Wait(1);

        Assert.Equal(MenuController.MenuModes.armory, CurrentScreen);
        Assert.True(editor.GetIsVisible());
        Assert.False(Wears("Vest 2"));
    }
}
