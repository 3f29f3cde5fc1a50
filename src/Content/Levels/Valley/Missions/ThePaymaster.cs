/*
 * Runs a fight in stages that ends with the target's car crossing the bridge. An opening film
 * hands over to the vanguard; two deaths there bring the reserve, and two in the reserve bring the
 * truck with the escort. A signal then sends the car, given either by the clock or by the death of
 * all the guards. Flight builds the path for the same film, so it shares the film's name and the
 * car's waiting place with Make.
 */
using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>The boss leaves town: guards take the bridge, a truck brings more, and then he comes himself.</summary>
static class ThePaymaster
{
    const string Film = "BehindTheHouses";

    /// <summary>
    /// Both the car's first stop and the start of the film's flight, so moving it moves the two
    /// together.
    /// </summary>
    static readonly Place waiting = Market.At(50, -5, -95);

    public static Scenario Make()
    {
        var (bridge, street) = (TollBridge.Site, TollBridge.Street);
        Figure[] vanguard =
        [
            Bodyguard("van1", "Corporal")
                .At(street.At(-0.8f, 33))
                .Walks(bridge.At(-1.6f, 14).Waiting(), bridge.At(-1.6f, 10)),
            Bodyguard("van2", "Private").At(street.At(1, 38)).Walks(bridge.At(1.6f, 19).Waiting(), bridge.At(1.6f, 15)),
            Bodyguard("van3", "Officer").At(street.At(-5, 20.5f)),
        ];
        // i % 2 puts them at corners 0, 1 and 0. The first and third share a corner but come 8
        // seconds apart, at 5 and 13 seconds after the vanguard's second death.
        Figure[] reserve =
        [
            .. Enumerable
                .Range(0, 3)
                .Select(i => Bodyguard($"reserve{i}", "Private").At(TollBridge.Corners[i % 2]).Later()),
        ];
        Figure[] escort =
        [
            Bodyguard("escort1", "Private"),
            Bodyguard("escort2", "Scout"),
            Bodyguard("escort3", "Corporal").HitsOneIn(4),
        ];
        // The waiting stop at street.At(14, 27) is number 5, the one UnloadsAt names; a stop added
        // before it shifts that number.
        var truck = new Ride(
            "truck",
            "Truck",
            // Over the meadow, so that the street stays clear wherever the truck stops.
            Market.At(40, -6.5f, -90),
            Market.At(28, -8, -130),
            Market.At(22, -19, -165),
            street.At(17, 52),
            street.At(16.5f, 38),
            street.At(14, 27, -150).Waiting(),
            street.At(12, 24, -140)
        ).DrivenBy(new Figure("trucker", "driver", "Army", "Driver")).Carrying(escort).Later();
        var voss = Target("voss", "Voss").Called("TX_Name_Voss").InStory(Stance.JoinsFingertips);
        // Number 0 holds the car until the signal. Number 9 is bridge.At(0, -20), where the radio
        // gives its last call, and number 12 is the one marked Escaping.
        Stop[] flight =
        [
            waiting.Waiting(),
            Market.At(42, -6, -90),
            Market.At(27, -7, -110),
            Market.At(13, -16.5f, -115),
            Market.At(0, -21, -150),
            TollBridge.Road(52),
            TollBridge.Road(36),
            bridge.At(0, 20),
            bridge.At(0, 0),
            bridge.At(0, -20),
            TollBridge.RoadNear(-18, 140, -130),
            TollBridge.RoadNear(-50, 121, -115),
            TollBridge.RoadNear(-90, 102, -115).Escaping(),
            TollBridge.RoadNear(-130, 85, -115),
        ];
        var car = new Ride("car", "Car", flight).DrivenBy(voss);
        var film = new Cutscene(Film) { EndsOn = vanguard[0] };
        // Two rules can give this signal, and the earlier one sends the car. If the reserve's
        // second man dies at 0, the clock gives it at 36; if all nine guards are dead by 20, it
        // comes at 24 instead.
        var go = new Signal("vossGoes");
        return new("sc_bb1", TollBridge.HighSeat, secondsUntilAlarm: 30)
        {
            Shows = [ValleySites.StreetCover],
            Parts =
            [
                .. vanguard,
                truck,
                car,
                .. truck.UnloadsAt(5),
                .. TollBridge.Cover.Concat(TollBridge.OutOfTheStreet).Select((place, i) => CoverAt($"{i}", place)),
                Spotter(),
                film,
                When(Start).Then(film.Play),
                When(film.IsOver).After(0.6f).Then(Radio("TX_Radio_ThePaymaster_Guards")),
                go,
                .. reserve,
                WhenAny(2, Deaths(vanguard)).After(1).Then(Radio("TX_Radio_ThePaymaster_Reserve")),
                .. reserve.Select((man, i) => WhenAny(2, Deaths(vanguard)).After(5 + 4 * i).Then(Spawn(man), Tag(man))),
                WhenAny(2, Deaths(reserve)).After(4).Then([Radio("TX_Radio_ThePaymaster_Truck"), .. truck.SetsOff]),
                WhenAny(2, Deaths(reserve)).After(36).Then(go.Give),
                WhenAll(Deaths([.. vanguard, .. reserve, .. escort])).After(4).Then(go.Give),
                WhenAny(1, go.IsGiven).Then(Radio("TX_Radio_ThePaymaster_Car"), car.LetGo(0), Tag(voss)),
                When(car.Reaches(9)).Then(Radio("TX_Radio_ThePaymaster_Now")),
            ],
        };
    }

    /// <summary>To the car in which he waits, and over the roofs to the high seat.</summary>
    public static SceneObject Flight() =>
        Cutscene.Flight(
            Film,
            waiting.Position + Vector3.UnitY * 1.2f,
            TollBridge.HighSeat,
            (0, new(-9, 1.6f, -4)),
            (2.2f, new(-6, 0.8f, -3)),
            (3.2f, new(-7, 2.5f, -4)),
            (4.4f, new(-9, 14, -8))
        );

    /// <summary>
    /// Turns guards into the cues that WhenAny and WhenAll count, so that one rule can watch a
    /// group or several joined together.
    /// </summary>
    static Cue[] Deaths(Figure[] guards) => [.. guards.Select(guard => guard.Dies)];

    /// <summary>
    /// The escort's third man calls HitsOneIn again with 4 after this, so a change here isn't meant
    /// to reach him.
    /// </summary>
    static Figure Bodyguard(string name, string deck) => Guard(name, deck).HitsOneIn(5);
}
