/*
 * Buys gold in a whole game with a server, from the click on the goods to the reward. A purchase
 * runs through several stages: it is noted on the profile's purchase card, the shop asks the
 * player, its receipt stays open, and the gold is granted before the transaction closes. The tests
 * interrupt, decline, delay or repeat this path and compare the gold with what was there before.
 * InGoldSection opens the store for most of them; Answer replies to the shop's question and
 * TakeRewards goes through what follows.
 */
using static Vaskel.Tests.WholeGame;
using StoreType = ModalDialog_PurchaseCommodity.StoreType;

namespace Vaskel.Tests.Store;

public class PurchaseTests
{
    const string Pouch = "1.99 XTS";
    const int PouchGold = 20;

    static long Gold => ProfileManager.Instance.Hard;

    /// <summary>
    /// A product keeps its receipt until its transaction is closed, so this tells whether a
    /// purchase is still under way.
    /// </summary>
    static bool ShopHasOpenTransaction => IAPManager.Instance.Shop.Products.Any(static product => product.HasReceipt);

    [Fact]
    public void Play_money_buys_only_when_the_player_says_so_and_can_buy_again()
    {
        using var game = InGoldSection();
        var before = Gold;

        game.Press(Pouch);
        game.WaitUntil(() => SystemAlert.Open != null);
        Assert.Contains("Nothing is ever charged", SystemAlert.Open!.Text);
        game.Answer("Cancel");
        game.Wait(1);
        Assert.Equal(before, Gold);
        // Declining must also take away the waiting screen, or the player couldn't go on.
        Assert.False(WaitUIManager.Instance.GetIsWaiting());

        // The second round shows that the first transaction was closed, as the same product can be
        // sold again.
        for (var bought = 1; bought <= 2; bought++)
        {
            game.Press(Pouch);
            game.Answer("Buy");
            game.TakeRewards();
            Assert.Equal(before + bought * PouchGold, Gold);
            Assert.False(ShopHasOpenTransaction);
        }
        Assert.Contains("XTS", File.ReadAllText(PurchaseManager.PriceConverter.LocalFile));
    }

    /// <summary>
    /// Both cases click for more than a second on one spot, once in quick succession and once
    /// slowly, so neither a quick nor a slow series may confirm the price.
    /// </summary>
    [Theory]
    [InlineData(6, 0.25f)]
    [InlineData(2, 0.9f)]
    public void Who_clicks_on_at_goods_doesnt_say_yes_to_their_price_before_he_can_have_seen_it(int clicks, float pause)
    {
        using var game = InGoldSection();
        SystemAlert.UsesSystem = false;
        // Goods lie at this spot first, and later the alert's button for yes, so a hand that keeps
        // clicking meets both.
        var (before, yes) = (Gold, new Vector2(0.7f, 0.32f) * new Vector2(Screen.Width, Screen.Height));

        for (var click = 0; click < clicks; click++) // the dearest goods lie there
        {
            game.ClickAt(yes);
            game.Wait(pause);
        }
        game.Wait(0.5f);
        // The question is still open and unanswered, although the hand went on clicking where its
        // yes appears.
        Assert.Equal(before, Gold);
        Assert.NotNull(SystemAlert.Open);

        // After the pause the same click counts as an answer. How much gold the goods hold doesn't
        // matter here, only that some has arrived.
        game.ClickAt(yes);
        game.TakeRewards();
        Assert.InRange(Gold, before + 1, int.MaxValue);
    }

    [Fact]
    public void The_second_of_a_double_click_that_declines_a_price_asks_for_no_other()
    {
        using var game = InGoldSection();
        SystemAlert.UsesSystem = false;
        var no = new Vector2(0.3f, 0.32f) * new Vector2(Screen.Width, Screen.Height); // the cheapest goods lie there
        game.ClickAt(no);
        game.Wait(1.3f);
        Assert.NotNull(SystemAlert.Open);

        // The first click declines and closes the alert; the second falls on the goods behind it
        // and mustn't ask for their price.
        game.DoubleClickAt(no);
        game.Wait(1);

        Assert.Null(SystemAlert.Open);
    }

    [Theory]
    [InlineData(MenuController.MenuModes.cartel)]
    [InlineData(MenuController.MenuModes.leaderboard)]
    public void Gold_arrives_wherever_the_purse_leads_to_the_store(MenuController.MenuModes screen)
    {
        using var game = InMainMenu(guided: false);
        var before = Gold;
        MenuController.TransitionToMode(screen);
        game.WaitFor(screen);
        game.Wait(1);
        game.ClickOn(MenuOverlay_TopStrip.GetInstance()!.buttonCommodities!.GetUI()!);
        game.Wait(1);

        // Takes the way a player would, through the store's main page to the gold, and must end
        // with the store still on top of the screen he came from.
        game.Press("Gold", Pouch);
        game.Answer("Buy");
        game.TakeRewards();

        Assert.Equal((before + PouchGold, true), (Gold, ModalDialog_PurchaseCommodity.GetIsDialogTopmost()));
    }

    [Fact]
    public void Whoever_has_had_his_share_of_the_day_reads_so_before_the_shop_opens()
    {
        using var game = InGoldSection();
        // The limit is given when the server starts, so it has to be stopped and started again.
        // The purchase after that uses up the day.
        game.StopServer();
        game.StartServer(static limits => limits.PurchasesADay = 1);
        game.Press(Pouch);
        game.Answer("Buy");
        game.TakeRewards();

        game.Press(Pouch);
        game.WaitForText("Enough for today");

        // The refusal comes before the shop is asked, so there is no price to confirm.
        Assert.Null(SystemAlert.Open);
        game.Press("Close");
        game.Wait(1);
        // A day later the same purchase must go through again.
        game.MoveClock(TimeSpan.FromDays(1));
        game.Press(Pouch);
        game.Answer("Buy");
        game.TakeRewards();
    }

    [Theory]
    [InlineData("sold")]
    [InlineData("recorded")]
    [InlineData("granted")]
    public void A_purchase_that_is_cut_off_arrives_exactly_once(string stage)
    {
        using var game = InGoldSection();
        var before = Gold;
        game.Press(Pouch);
        game.Answer("Buy");
        // Chooses where the game is cut off: right after the answer, once the purchase is noted on
        // the profile, or once the gold is there but the transaction may still be open.
        game.WaitUntil(() =>
            stage switch
            {
                "sold" => true,
                "recorded" => PurchaseManager.GetPurchaseItemsCount() > 0,
                _ => Gold > before,
            }
        );

        // The first restart has to finish what was cut off; the second shows that a finished
        // purchase isn't granted again.
        for (var restarts = 0; restarts < 2; restarts++)
        {
            game.Restart();
            game.WaitUntil(() => Gold > before && !ShopHasOpenTransaction);
            // Gives a second delivery the time to arrive before the gold is compared.
            game.Wait(2);
            Assert.Equal(before + PouchGold, Gold);
        }
    }

    [Fact]
    public void Goods_that_the_tables_have_lost_since_arrive_once_they_are_back_and_block_nothing_until_then()
    {
        const string Cards = "AllTheCards2.JSON";
        const string Rifle = "weaponPremiumRifleR1";
        using var game = InMainMenu();
        game.Tolerate("PresentGone", "weaponGone", Rifle);
        // The pouch now holds a rifle instead of gold, so that its content can vanish from the
        // card table afterwards.
        game.ChangeTable("Offers.JSON", $"\"rewards\": [\"commodityHard:{PouchGold}\"]", $"\"rewards\": [\"{Rifle}\"]");
        game.Restart();
        game.QuitToMainMenu();
        ModalDialog_PurchaseCommodity.Show(StoreType.Hard, null, allowBackToMainStore: true);
        game.Wait(1);
        game.Press(Pouch);
        game.Answer("Buy");
        // Restarting any earlier could lose the purchase before it is noted, and there would be
        // nothing left to deliver.
        game.WaitUntil(static () => PurchaseManager.GetPurchaseItemsCount() > 0);

        // Renaming the card makes the reward unknown while the purchase is open. The game must
        // still reach the main menu and mention the lost present in a single line.
        game.ChangeTable(Cards, $"\"friendlyID\": \"{Rifle}\"", "\"friendlyID\": \"weaponGone\"");
        game.Restart();
        game.QuitToMainMenu();
        Assert.Single(game.Lines, static line => line.Contains("PresentGone"));

        game.ChangeTable(Cards, "\"friendlyID\": \"weaponGone\"", $"\"friendlyID\": \"{Rifle}\"");
        game.Restart();
        game.WaitUntil(static () => ProfileManager.Instance.FindCard(Rifle) != null);
    }

    [Fact]
    public void A_sale_that_the_server_does_not_honour_is_closed_and_blocks_no_other()
    {
        using var game = InGoldSection();
        var before = Gold;

        IAPManager.StartPurchase("IAP_GoldChest_999"); // without an intent
        game.Answer("Buy");
        game.WaitUntil(() => !ShopHasOpenTransaction);
        // A sale that stayed open would keep the shop busy, so an ordinary purchase afterwards has
        // to work and bring just its own gold.
        game.Press(Pouch);
        game.Answer("Buy");
        game.TakeRewards();

        Assert.Equal(before + PouchGold, Gold);
    }

    [Fact]
    public void Whoever_has_paid_is_not_told_that_nothing_was_charged()
    {
        using var game = InGoldSection();
        game.Press(Pouch);
        // The purchase is noted before the shop's question is answered, which leaves time to
        // withdraw it in between.
        game.WaitUntil(static () => ProfileManager.Instance.FindCard("miscPurchase") != null);
        game.Await(ProfileManager.Instance.RequestPurchaseCancel(0)); // so the server knows nothing of it

        game.Answer("Buy");

        // The shop has taken the sale while the server no longer has a record, so the message must
        // admit the sale.
        game.WaitForText("Sold, but not delivered");
    }

    [Fact]
    public void A_late_purchase_frees_the_screen_and_arrives_in_a_mission_without_interrupting_it()
    {
        using var game = Practising();
        // Two seconds without an answer from the player are enough for the wait to end.
        MetaConstsManager.metaConsts.purchaseWaitTimeout = 2;
        var before = Gold;
        bool? result = null;
        PurchaseWatcherManager.Instance.HandleIAPPurchase("IAP_GoldPouch_199", "Hard1", ok => result = ok, "");
        game.WaitUntil(() => result != null, seconds: 10);
        // The handler reports true and the screen is free, although nothing has been sold yet.
        Assert.Equal((true, false), (result, WaitUIManager.Instance.GetIsWaiting()));

        game.Answer("Buy");
        game.WaitUntil(() => !ShopHasOpenTransaction);
        game.Wait(1);

        // The gold arrives in the midst of the mission, without a reward screen in the player's
        // way.
        Assert.Equal((before + PouchGold, false), (Gold, UIRoot.IsModalActive()));
    }

    [Fact]
    public void Each_deferred_purchase_is_announced_once_and_grants_nothing()
    {
        using var game = InMainMenu();
        var before = Gold;

        // Both are deferred before the first notice is closed, so the second has to wait its turn
        // and not get lost.
        foreach (var product in IAPManager.Instance.Shop.Products.Take(2))
            IAPManager.Instance.OnPurchaseDeferred(product);
        for (var i = 0; i < 2; i++)
        {
            game.WaitForText("Waiting for approval");
            game.Press("Close");
            game.Wait(1);
        }

        // After two notices no third one follows, and approval that is still pending leaves
        // neither gold nor a noted purchase.
        Assert.Equal((before, 0, false), (Gold, PurchaseManager.GetPurchaseItemsCount(), UIRoot.IsModalActive()));
    }

    /// <summary>
    /// Opens the store at its gold. The caller owns the game and must dispose of it.
    /// </summary>
    static WholeGame InGoldSection()
    {
        var game = InMainMenu();
        ModalDialog_PurchaseCommodity.Show(StoreType.Hard, null, allowBackToMainStore: true);
        game.Wait(1);
        return game;
    }
}
