using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>The boss leaves town: guards on foot take the bridge, a truck brings more, and then he comes himself, at the wheel.</summary>
static class ThePaymaster
{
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
        Figure[] escort =
        [
            Bodyguard("escort1", "Private"),
            Bodyguard("escort2", "Scout"),
            Bodyguard("escort3", "Corporal"),
        ];
        var truck = new Ride(
            "truck",
            "Truck",
            Market.At(27, -7, -110).Waiting(),
            Market.At(13, -16.5f, -115),
            Market.At(0, -21, -150),
            TollBridge.Road(52),
            TollBridge.Road(22),
            TollBridge.Road(-18),
            bridge.At(4, -29, 150),
            bridge.At(11, -34, 110).Waiting(),
            bridge.At(15, -35, 100)
        )
            .DrivenBy(new Figure("trucker", "driver", "Army", "Driver"))
            .Carrying(escort);
        var voss = Target("voss", "Voss").Called("TX_Name_Voss").InStory();
        Stop[] flight =
        [
            Market.At(42, -6, -90).Waiting(),
            Market.At(27, -7, -110),
            Market.At(13, -16.5f, -115),
            Market.At(0, -21, -150),
            TollBridge.Road(52),
            TollBridge.Road(22),
            TollBridge.Road(-18),
            TollBridge.RoadNear(-18, 140, -130),
            TollBridge.RoadNear(-50, 121, -115),
            TollBridge.RoadNear(-90, 102, -115).Escaping(),
            TollBridge.RoadNear(-130, 85, -115),
        ];
        var car = new Ride("car", "Car", flight).DrivenBy(voss);
        return new("sc_bb1", TollBridge.HighSeat, secondsUntilAlarm: 25)
        {
            Shows = [ValleySites.StreetCover],
            Parts =
            [
                .. vanguard,
                truck,
                car,
                .. truck.UnloadsAt(7),
                .. TollBridge.Cover.Select((place, i) => CoverAt($"{i}", place)),
                Spotter(),
                When(Start).After(1).Then(Radio("TX_Radio_ThePaymaster_Guards")),
                WhenAny(2, [.. vanguard.Select(guard => guard.Dies)])
                    .Then(Radio("TX_Radio_ThePaymaster_Truck"), truck.LetGo(0)),
                WhenAny(2, [.. vanguard.Select(guard => guard.Dies)])
                    .After(30)
                    .Then(Radio("TX_Radio_ThePaymaster_Car"), car.LetGo(0), Tag(voss)),
                When(car.Reaches(6)).Then(Radio("TX_Radio_ThePaymaster_Now")),
            ],
        };
    }

    static Figure Bodyguard(string name, string deck) => Guard(name, deck).HitsOneIn(6);
}
