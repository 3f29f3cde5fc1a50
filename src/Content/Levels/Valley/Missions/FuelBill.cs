/*
 * Sets six guards among fuel drums and brings a truck with three more men once all six are dead.
 * The guards, their cover and the drums are tied together only by names, and the truck's halt by
 * its number in the route. Radio messages follow the start and the alarm, and the last rule joins
 * the two halves of the mission.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>
/// Six guards and five rounds, but the yard is full of fuel, and all its cover is beside a drum. Then a truck comes to
/// fill up.
/// </summary>
static class FuelBill
{
    public static Scenario Make()
    {
        var yard = Farm.Site;
        Figure[] drums = [Drum("pump").At(Farm.Pump), Drum("trailer").At(Farm.Trailer), Drum("tank").At(Farm.Tank)];
        // The word given to TakesCover is the stem of the CoverAt names below: "pump" goes with
        // pump1 and pump2. Two guards share each stem and each stem has two places, so a new name
        // must be changed at both ends.
        Figure[] guards =
        [
            Watchman("smoker", "Corporal").At(yard.At(-8.6f, -2.6f, -110)).TakesCover("pump").InStory(),
            Watchman("listener", "Private").At(yard.At(-11.2f, -3.2f, 70)).TakesCover("pump"),
            Watchman("loader", "Private").At(yard.At(11.6f, -2.4f, 40)).TakesCover("trailer"),
            Watchman("sentry", "Scout")
                .Walks(yard.At(3, -8).Pausing(4), yard.At(8, -2.6f, 70).Pausing(7), yard.At(14, -9, 150).Pausing(3))
                .TakesCover("trailer"),
            Watchman("officer", "Officer").At(yard.At(-1.6f, 4.6f, 150)).TakesCover("tank"),
            Watchman("runner", "Private")
                .Walks(yard.At(-4, -7).Pausing(5), yard.At(0.4f, 3.6f, -60).Pausing(6), yard.At(-6, 9).LookingRound())
                .TakesCover("tank"),
        ];
        // These men and the driver aren't listed in Parts; they come into the scenario through the
        // truck that carries them.
        Figure[] customers =
        [
            .. Enumerable
                .Range(1, 3)
                .Select(i => Watchman($"customer{i}", i == 2 ? "Scout" : "Private").HoldsHisGround()),
        ];
        // Stops count from 0, so the waiting one at Track(6) is number 3, the one UnloadsAt names
        // below. The drum "gate" stands near it at Track(8). Later holds the truck back until
        // SetsOff, two seconds after the last guard's death.
        var truck = new Ride(
            "truck",
            "Truck",
            Farm.Track(66),
            Farm.Track(44),
            Farm.Track(24),
            Farm.Track(6).Waiting(),
            Farm.Track(2)
        )
            .DrivenBy(new Figure("trucker", "driver", "Army", "Driver"))
            .Carrying(customers)
            .Later();
        return new("sc_sr3", Farm.Fold, secondsUntilAlarm: 150)
        {
            Shows = [ValleySites.Farmyard, ValleySites.FuelDump],
            Parts =
            [
                .. drums,
                Drum("gate").At(Farm.Track(8, -2.4f)),
                .. guards,
                truck,
                .. truck.UnloadsAt(3),
                CoverAt("pump1", yard.At(-12.4f, 1.6f)),
                CoverAt("pump2", yard.At(-7.4f, 0)),
                CoverAt("trailer1", yard.At(7.6f, 1.4f)),
                CoverAt("trailer2", yard.At(12, 0.7f)),
                CoverAt("tank1", yard.At(-3, 7.4f)),
                CoverAt("tank2", yard.At(2.8f, 8)),
                Spotter(),
                When(Start).After(1).Then(Radio("TX_Radio_FuelBill_Count")),
                When(Start).After(6).Unless(Alarm).Then(Radio("TX_Radio_FuelBill_Drums")),
                When(Alarm).After(3).Then(Radio("TX_Radio_FuelBill_Cover")),
                WhenAll([.. guards.Select(guard => guard.Dies)])
                    .After(2)
                    .Then([Radio("TX_Radio_FuelBill_Truck"), .. truck.SetsOff]),
            ],
        };
    }

    /// <summary>
    /// Serves the guards and the truck's men alike, so a change of aim here alters both halves of
    /// the mission.
    /// </summary>
    static Figure Watchman(string name, string deck) => Guard(name, deck).HitsOneIn(9);
}
