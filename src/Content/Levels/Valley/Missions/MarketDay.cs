/*
 * Sets up the market with its target on his round, three guards and a crowd of civilians, and
 * rules for what a shot does. The alarm after the first shot is called off, but a guard's death
 * raises it again. The parts are added straight to the scenario, single ones and whole sequences
 * alike. Radio hints run by the clock and are dropped once the player has zoomed or the alarm has
 * come.
 */
using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>
/// The first mission: the collector does his round of the market. One miss is forgiven; after the next he runs for the inn.
/// </summary>
static class MarketDay
{
    public static Scenario Make()
    {
        // He stops only at the places with Pausing and passes East and NorthWest without a halt.
        // The inn door is where he flees to.
        var collector = Target("collector", "Collector")
            .Called("TX_Name_Collector")
            .Doing(Activity.Explain)
            .Walks(
                Market.Fountain.Pausing(14),
                Market.BesideHayCart.Pausing(9),
                Market.East,
                Market.North.Pausing(7),
                Market.NorthWest,
                Market.West.Pausing(7)
            )
            .FleesTo(Market.InnDoor)
            .InStory();
        Figure[] guards =
        [
            Guard("porch", "Corporal").At(Market.Porch),
            Guard("edge", "Private").At(Market.EastEdge),
            Guard("round", "Private").Walks(Market.SouthWest.Pausing(5), Market.SouthEast.LookingRound()),
        ];
        // The sight begins on the wall above the square: whoever only tries the trigger hits nobody.
        return new("sc_sr1", Lookout.Platform with { Pitch = 8 }, secondsUntilAlarm: Scenario.UntilAShot)
        {
            // The delays of the shot rules depend on each other. If the first shot kills a guard
            // at once, the alarm is called off at 0, raised by his death at 0.5, and so already on
            // at 1, when Unless keeps back the message that nobody heard. A death rule without
            // delay could be undone by the calling off, and one slower than a second would let the
            // wrong message through.
            collector,
            guards,
            CoverAt("hay", Market.BehindHayCart),
            CoverAt("cart", Market.BehindOtherCart),
            CoverAt("crates", Market.BehindCrates),
            CoverAt("fountain", Market.BehindFountain),
            CoverAt("planter", Market.BehindPlanter),
            Civilian("fruitSeller", "Trader").At(Market.FruitStall).Doing(Activity.Explain),
            Civilian("customer", "Teacher").At(Market.BeforeFruitStall).Doing(Activity.Listen).FleesTo(Market.WestDoor),
            Civilian("clothSeller", "Grandmother").At(Market.ClothStall).FleesTo(Market.TallHouseDoor),
            Civilian("baker", "Baker").At(Market.BreadStall).Doing(Activity.Listen),
            Civilian("student", "Student").At(Market.BeforeBreadStall).Doing(Activity.Explain).FleesTo(Market.ShopDoor),
            Civilian("carter", "Farmer").At(Market.HayCart).Doing(Activity.Listen).FleesTo(Market.ShopDoor),
            Civilian("pensioner", "Pensioner").At(Market.Bench).Doing(Activity.Sit).FleesTo(Market.TallHouseDoor),
            Spotter(),
            When(Start).Then(Tag(collector), WatchTheScope),
            When(FirstShot).Then(CallOffAlarm),
            When(FirstShot).After(1).Unless(Alarm).Then(Radio("TX_Radio_Collector_Unheard")),
            guards.Select(guard => When(guard.Dies).After(0.5f).Then(RaiseAlarm)),
            When(Start).After(1).Then(Radio("TX_Radio_Collector_Who")),
            When(Start).After(6.5f).Unless(Zoomed).Then(Radio("TX_Radio_Collector_Scope")),
            When(Start).After(12).Unless(Alarm).Then(Radio("TX_Radio_Collector_Patience")),
            When(Start).After(20).Unless(Zoomed).Then(Radio("TX_Radio_Collector_Scope")),
            When(Alarm).Then(Radio("TX_Radio_Collector_Runs")),
        };
    }
}
