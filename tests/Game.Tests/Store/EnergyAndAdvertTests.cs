/*
 * Plays through the dialog for missing energy and through adverts in a whole game.
 * CheckForEnoughEnergy is asked for more than the player has, which opens the dialog; a test then
 * takes one way out and looks at the callback, the energy and the gold. The advert tests go
 * through AdManager, whose zones limit how often a day an advert pays. Gold and energy are read
 * beforehand, since the checks compare with what the player had.
 */
using System.Text.RegularExpressions;
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Store;

public class EnergyAndAdvertTests
{
    static ProfileManager Profile => ProfileManager.Instance;

    [Theory]
    [InlineData("Watch", true)]
    [InlineData("single", true)]
    [InlineData("refill", true)]
    [InlineData("time", true)]
    [InlineData("Wait", false)]
    public void Each_way_to_the_missing_energy_starts_the_mission_once(string way, bool starts)
    {
        using var game = InMainMenu();
        // The dialog sells a single unit only where it has no advert to offer, so that case needs
        // adverts switched off.
        MetaConstsManager.metaConsts.enableVideoAd = way != "single";
        MetaConstsManager.metaConsts.energyCost = [.. MetaConstsManager.metaConsts.energyCost, "commodityCash:50"]; // never taken
        // Removing the card first makes the 8 the whole stock, whatever the new profile came with.
        game.Await(Profile.DebugRequestDeleteCard(Profile.FindCard("commodityEnergy")!.IID!));
        game.Grant("commodityEnergy:8");
        var cap = CardDefinitionManager.Instance.CardDefinition<CommodityCardDefinition>("commodityEnergy")!.produceCap;
        // One more than the whole units at hand: with 8 the mission costs 9, so a single unit, an
        // advert or a short wait is enough. The cast matters because energy is a fraction while it
        // refills.
        var (gold, cost, started) = (Profile.Hard, (int)Profile.Energy + 1, new List<int>());
        Assert.InRange(cost, 1, cap);
        ModalDialog_MissingEnergy.CheckForEnoughEnergy($"commodityEnergy:{cost}", started.Add);
        game.Wait(1);
        var dialog = ModalDialog_MissingEnergy.GetInstance()!;
        // Read now, because the dialog is gone by the time the gold is compared.
        var price = (way == "single" ? dialog.buttonBuySingle : dialog.buttonBuyRefill)!.GetValue();

        if (way == "time")
        {
            // The first two numbers in the timer's text are taken as minutes and seconds. The
            // clock jumps to three seconds before the end; seconds below 3 do no harm, as TimeSpan
            // accepts a negative part.
            var shown = Regex
                .Matches(dialog.uiTextBlockWaitTimer!.Text, "[0-9]+")
                .Select(static part => int.Parse(part.Value))
                .ToList();
            game.MoveClock(new TimeSpan(0, shown[0], shown[1] - 3));
            game.Wait(1);
            // One second later about two are still missing, so the question mustn't be there yet.
            Assert.False(Shows("Go now?"));
            game.WaitForText("Go now?");
            game.Wait(0.5f);
            game.ClickOn(Find.AllActive<ModalDialog_GenericConfirmation>()[0].buttonPositiveActionParent!);
        }
        else if (way is "single" or "refill")
            game.ClickOn((way == "single" ? dialog.buttonBuySingle : dialog.buttonBuyRefill)!.GetUI()!);
        else
            game.Press(way);
        game.WaitUntil(() => !dialog.Alive());

        // The callback gets the cost exactly once, or not at all if the player prefers to wait.
        Assert.Equal(starts ? [cost] : [], started);
        // The dialog itself spends nothing. Starting from 8 with a cost of 9, a refill ends at the
        // cap, the other ways to start at 9, and Wait leaves 8.
        Assert.Equal(
            way == "refill" ? cap
                : starts ? cost
                : cost - 1,
            (int)Profile.Energy
        );
        Assert.Equal(way is "single" or "refill" ? gold - price : gold, Profile.Hard);
    }

    [Fact]
    public void After_the_days_last_advert_the_dialog_sells_a_single_unit_instead()
    {
        using var game = InMainMenu();
        game.Await(Profile.DebugRequestDeleteCard(Profile.FindCard("commodityEnergy")!.IID!));
        var cap = CardDefinitionManager.Instance.CardDefinition<CommodityCardDefinition>("commodityEnergy")!.produceCap;
        ModalDialog_MissingEnergy.CheckForEnoughEnergy($"commodityEnergy:{cap}", static _ => { });
        game.Wait(1);
        var dialog = ModalDialog_MissingEnergy.GetInstance()!;

        // Runs until the zone allows no further advert, so the daily limit isn't repeated here.
        // The cost equals the cap, which keeps the dialog open in the meantime.
        while (AdManager.Instance.GetItem(AdManager.Zone.Energy)!.GetCanView(out _))
        {
            Assert.False(IsShown(dialog.uiElementSectionBuySingle));
            var before = Profile.Energy;
            game.Press("Watch");
            // Energy also refills by itself in small fractions; a jump of more than half a unit
            // can only be the advert's.
            game.WaitUntil(() => Profile.Energy > before + 0.5f);
            game.Wait(1);
        }

        Assert.True(IsShown(dialog.uiElementSectionBuySingle));
        Assert.False(IsShown(dialog.uiElementSectionAdvert));

        static bool IsShown(UIElement? section) => section!.Visibility == UIElement.VisibilityType.Visible;
    }

    [Fact]
    public void A_duel_can_be_played_for_the_stake_that_is_left()
    {
        using var game = InMainMenu();
        game.Await(Profile.DebugRequestDeleteCard(Profile.FindCard("commodityPvPEnergy")!.IID!));
        game.Grant("commodityPvPEnergy:2");
        var stakes = new List<int>();

        // Asks for 3 with 2 at hand. The callback must get the lowered stake and not the one asked
        // for.
        ModalDialog_MissingEnergy.CheckForEnoughEnergy("commodityPvPEnergy:3", stakes.Add);
        game.Press("Lower stake");
        game.Wait(1);

        Assert.Equal([2], stakes);
    }

    [Fact]
    public void An_advert_that_cannot_be_shown_pays_nothing_and_gives_the_menus_back()
    {
        using var game = InMainMenu();
        game.Tolerate("the advert can't be shown");
        var (gold, outcome) = (Profile.Hard, "");
        UlvarAdManager.ShowVideoAd(""); // uses up the one that was loaded
        // Waits until the first advert has run to its end, so that the next call finds none.
        game.Wait(LocalAdvertNetwork.Seconds + 1);

        // Both callbacks append to one text, so a second call or a wrong one would show up as
        // well.
        AdManager.Instance.Play(AdManager.Zone.Hard, () => outcome += "paid", () => outcome += "failed");
        game.WaitForText("There is no advert");
        game.Wait(0.5f);
        game.Press("Close");
        game.Wait(1);

        Assert.Equal(("failed", gold, false), (outcome, Profile.Hard, UIRoot.IsModalActive()));
    }

    [Fact]
    public void Only_a_watched_advert_pays_and_only_so_often_a_day()
    {
        using var game = InMainMenu();
        var before = Profile.Hard;

        Start();
        game.Wait(2);
        game.Press(Key.Escape);
        game.WaitForText("Skipped");
        game.Wait(0.5f);
        game.Press("Close");
        Assert.Equal(before, Profile.Hard);

        for (var watched = 0; AdManager.Instance.GetItem(AdManager.Zone.Hard)!.GetCanView(out _); watched++)
        {
            // Ends the test if the daily limit never takes hold, instead of watching adverts
            // forever.
            Assert.InRange(watched, 0, 20);
            before = Profile.Hard;
            Start();
            game.WaitUntil(() => Profile.Hard > before);
        }
        // One click beyond the limit has to bring up the notice of when there are new adverts,
        // with its placeholder filled in.
        Start();
        game.WaitForText("There are new ones in");

        Assert.False(Shows("<VALUE>"));
        Assert.True(UIManager.ProcessControlEvents);

        void Start()
        {
            // The pause lets the previous dialog or advert go away before the button is clicked.
            game.Wait(1);
            game.ClickOn(MenuOverlay_TopStrip.GetFreeGoldButton()!);
        }
    }
}
