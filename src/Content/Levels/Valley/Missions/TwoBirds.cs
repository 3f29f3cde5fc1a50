using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Two men at the toll barrier. Whenever one joins the other, a single bullet can hit both.</summary>
static class TwoBirds
{
    public static Scenario Make()
    {
        var keeper = Tollman("keeper", "Tollman")
            .At(TollBridge.Barrier)
            .Doing(Activity.Explain)
            .FleesTo(Market.ShopDoor);
        var mate = Tollman("mate", "TollmansMate")
            .Doing(Activity.Listen)
            .Walks(
                TollBridge.Booth.Pausing(7),
                Behind(keeper: 3.2f),
                Behind(keeper: 0.9f).Pausing(7),
                TollBridge.Parapet.Pausing(4)
            )
            .FleesTo(Market.WestDoor);
        return new("sc_sr2", TollBridge.HighSeat, secondsUntilAlarm: 150)
        {
            Shows = [ValleySites.Toll],
            Parts =
            [
                keeper.InStory(),
                mate,
                Civilian("carter", "Farmer").At(TollBridge.Queue).Doing(Activity.Explain),
                Spotter(),
                When(Start).Then(Tag(keeper), Tag(mate)),
                When(Start).After(1).Then(Radio("TX_Radio_TwoBirds_Who")),
                When(Start).After(6).Unless(FirstShot).Then(Radio("TX_Radio_TwoBirds_Wait")),
                When(mate.Reaches(2)).After(0.3f).Unless(FirstShot).Then(Radio("TX_Radio_TwoBirds_Now")),
                When(Alarm).After(1).Then(Radio("TX_Radio_TwoBirds_Runs")),
            ],
        };
    }

    // Weak enough for any rifle's bullet to kill the second man too.
    static Figure Tollman(string name, string deck) => Target(name, deck).Tough(0.4f);

    /// <summary>A place this many metres further along the line of fire.</summary>
    static Place Behind(float keeper)
    {
        var line = Bearing.Flat(TollBridge.Barrier.Position - TollBridge.HighSeat.Position).Normalised();
        return new(TollBridge.Barrier.Position + line * keeper, Bearing.Yaw(-line));
    }
}
