using static DynamicOfferManager.PresentOfferResultType;
using static Vaskel.Tests.WholeGame;
using Result = DynamicOfferManager.PresentOfferResultType;

namespace Vaskel.Tests.Meta;

public class OfferTests
{
    static readonly TimeSpan Cooldown = TimeSpan.FromMinutes(61);

    static DynamicOfferManager Offers => DynamicOfferManager.Instance;

    static ProfileManager Profile => ProfileManager.Instance;

    [Fact]
    public void A_lost_mission_brings_an_offer_whose_button_buys_it_once()
    {
        using var game = InFirstMission();
        TutorialManager.Instance.enableTutorial = false;
        Mission.OnMissionTimeout();
        game.WaitForText("No, thanks");
        game.Wait(1);
        var (kind, offer) = Assert.Single(Offers.ActiveOffers);
        var (gold, slowMotions) = (Profile.Hard, Profile.Commodity("commoditySlowMo"));
        Assert.True(Shows("23h"), string.Join('|', Texts()));

        game.Press("Buy");
        game.WaitUntil(() => Find.Active<ModalDialog_CardReward>() != null);

        Assert.Equal(
            (offer.Cost, 5),
            ($"commodityHard:{gold - Profile.Hard}", Profile.Commodity("commoditySlowMo") - slowMotions)
        );
        Restart(game, Cooldown);
        Assert.Equal(DeclinedDueToNotActiveYet, Ask(game, kind));
    }

    [Fact]
    public void An_offer_waits_for_its_turn_outlasts_a_restart_and_runs_out()
    {
        using var game = InMainMenu();
        TutorialManager.Instance.enableTutorial = false;
        Assert.Equal(DeclinedDueToNotActiveYet, Ask(game, "Nothing for this"));
        Assert.Equal(Successful, Ask(game, "DieAmmo"));
        Assert.Equal(DeclinedDueToNotActiveYet, Ask(game, "DieRifle"));

        Restart(game, Cooldown);
        Assert.True(Offers.IsAvailable("dieammo", out var until));
        Assert.Equal(23, (until - Profile.GetServerTime()).TotalHours, 0.1);
        Assert.Equal(
            [.. Enumerable.Repeat(DeclinedDueToExistingActiveOffer, 4), Successful],
            Enumerable.Range(0, 5).Select(_ => Ask(game, "DieAmmo")).ToList()
        );

        Restart(game, TimeSpan.FromHours(24));
        Assert.False(Offers.IsAvailable("DieAmmo", out _));
        Assert.Equal(DeclinedDueToNotActiveYet, Ask(game, "DieAmmo"));
        Assert.Equal(Successful, Ask(game, "DieRifle"));
    }

    [Fact]
    public void Damaged_and_repeated_records_are_skipped_and_an_owned_weapon_withdraws_its_offer()
    {
        using var game = InMainMenu();
        game.Tolerate("A stored offer");
        Result? result = null;
        Offers.RequestStarterOffer((_, answer) => result = answer);
        game.WaitUntil(() => result == Successful);
        var stored = PlayerPrefsHelper.ReadString("ActiveOffers", "");
        PlayerPrefsHelper.WriteString("ActiveOffers", $"k:A,v:?;k:B,v:e30=;v:e30=;{stored};{stored}");
        PlayerPrefsHelper.WriteString("LastOfferTime", "-1");

        Offers.LoadOfferData();

        Assert.Equal(["B", "StarterWeaponPack4"], Offers.ActiveOffers.Keys);
        Assert.False(Offers.IsAvailable("B", out _));
        game.Grant("weaponPistolR1");
        Offers.ExpireInvalidOffers();
        Assert.False(Offers.IsAvailable("StarterWeaponPack4", out _));
    }

    [Fact]
    public void A_card_pack_gives_what_its_preview_promises()
    {
        using var game = InMainMenu();
        game.Grant("commodityCash:1000");
        var pack = new OfferController.ItemData(CardEventManager.Instance.GetEventItemFromPurchaseID("buyPackField")!);
        var promised = GachaManager.Instance.Get("packField")!.totalCards;
        ModalDialog_DynamicOffer.Show(null, pack, forcedPopup: false);
        game.WaitForText("Field pack");
        Assert.Contains($"{promised}", Texts());

        game.Press("Buy");
        game.WaitUntil(() => pack.purchased);

        var given = MenuMode_Helpers.GetVeryRawRewardsTable(flattenToSingleChest: true)!.Values.Single();
        Assert.Equal(promised, given.Sum(reward => Math.Max(0, new FriendlyIDData(reward).cardCount)));
    }

    [Fact]
    public void A_pack_on_show_runs_out_at_its_hour_and_the_next_takes_its_place()
    {
        using var game = InMainMenu();
        var first = CardEventManager.Instance.ScheduledEventItem("Changing")!;
        ModalDialog_DynamicOffer.Show(null, new(first), forcedPopup: false);
        game.WaitForText("Card pack");

        game.MoveClock(first.endTime - Profile.GetServerTime() + TimeSpan.FromSeconds(1));

        game.WaitForText("Unavailable");
        Assert.NotEqual(first.eventItem, CardEventManager.Instance.ScheduledEventItem("Changing")!.eventItem);
    }

    [Fact]
    public void Supply_drops_arrive_while_the_game_is_closed_and_stop_at_two()
    {
        using var game = InMainMenu();
        BeginDrops(game);

        game.Restart(after: TimeSpan.FromDays(1));
        game.WaitFor(MenuController.MenuModes.mainMenu);
        game.WaitUntil(() => LootDropManager.Instance.GetChestCount() == 2);
        var version = LootDropManager.Instance.GetDataVersion();
        game.Wait(1);
        Assert.Equal(version, LootDropManager.Instance.GetDataVersion());

        var cash = Profile.Cash;
        LootDropManager.Instance.Collect(null);
        game.WaitUntil(() => Find.Active<ModalDialog_CardReward>() != null);
        game.Wait(1);
        Assert.Equal((1, true), (LootDropManager.Instance.GetChestCount(), Profile.Cash > cash));
    }

    [Fact]
    public void Leaving_schedules_the_reminders()
    {
        using var game = InMainMenu();
        BeginDrops(game);
        var asked = false;
        UlvarNotificationManager.Instance!.ShowAskPermissionNativeDialog(1, (_, _) => asked = true);
        game.WaitUntil(() => asked);

        game.SetFocus(false);

        var notices = ((LocalNotifier)UlvarNotificationManager.Instance.Notifier).Scheduled;
        Assert.Equal(
            LootDropManager.Instance.GetTimeUntilNextDrop().TotalSeconds,
            SecondsTo("TX_NOTIF_LootDrop_Body"),
            2.0
        );
        Assert.Equal(3 * TimeSpan.SecondsPerDay, SecondsTo("TX_NOTIF_Comeback_Days"), 2.0);

        double SecondsTo(string key) => notices.Single(notice => notice.Text == TextManager.Msg(key)).Seconds;
    }

    static void BeginDrops(WholeGame game)
    {
        Profile.RequestUpdateLootDrop(-1);
        game.WaitUntil(() => LootDropManager.Instance.GetIsActive());
    }

    static void Restart(WholeGame game, TimeSpan after)
    {
        game.Restart(after);
        TutorialManager.Instance.enableTutorial = false;
    }

    static Result Ask(WholeGame game, string kind)
    {
        Result? result = null;
        Offers.StartCoroutine(Offers.RequestOffer(kind, (_, answer) => result = answer));
        game.WaitUntil(() => result != null);
        return result!.Value;
    }
}
