using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>The pilot steers the player round the basin, and stops wherever somebody shoots at them.</summary>
static class HarbourTour
{
    public static Scenario Make()
    {
        var launch = new Ride(
            "launch",
            "Boat",
            Basin.At(-122, 190),
            Basin.At(-104, 198),
            Basin.At(-88, 199).Waiting(),
            Basin.At(-60, 199),
            Basin.At(-28, 197).Waiting(),
            Basin.At(-22, 186),
            Basin.At(-36, 166),
            Basin.At(-42, 134).Waiting(),
            Basin.At(-44, 100),
            Basin.At(-60, 40)
        )
            .AtSpeed(5)
            .CarryingPlayer()
            .DrivenBy(Civilian("pilot", "SteeringPilot").InStory());
        (int Halt, Figure[] Men)[] ambushes =
        [
            (2, Men("quay", Wharf.At(-92, 217), Wharf.At(-84, 218.5f), Wharf.At(-76, 217))),
            (4, Men("corner", Wharf.At(-22, 217), Wharf.At(-12, 217), Apron.At(2, 204, -90), Apron.At(2, 194, -90))),
            (
                7,
                Men(
                    "rail",
                    Deck.At(-7.6f, 128, -90),
                    Deck.At(-7.6f, 120, -80),
                    Deck.At(-7.6f, 111, -70),
                    Deck.At(-7.6f, 140, -100)
                )
            ),
        ];
        return new("sc_ve1", Basin.At(-122, 190) with { Facing = 60 }, secondsUntilAlarm: 6)
        {
            launch,
            ambushes.SelectMany(ambush => ambush.Men),
            ambushes.Select(
                (ambush, i) =>
                    When(launch.Reaches(ambush.Halt - 1))
                        .Then([
                            .. ambush.Men.Select(man => Enter(man, "ambush")),
                            .. ambush.Men.Select(Tag),
                            Radio($"TX_Radio_Tour_{i + 1}"),
                        ])
            ),
            // He may have cleared a place before he gets there.
            ambushes.Select(ambush =>
                WhenAll([launch.Reaches(ambush.Halt), .. ambush.Men.Select(man => man.Dies)])
                    .After(0.5f)
                    .Then(launch.LetGo(ambush.Halt))
            ),
            Drum("drum1").At(Wharf.At(-80, 216.4f)),
            Drum("drum2").At(Wharf.At(-16, 216.4f)),
            Drum("drum3").At(Deck.At(-7.9f, 124)),
            Spotter(),
        };
    }

    static Figure[] Men(string name, params Place[] places) =>
        [.. places.Select((place, i) => Guard($"{name}{i}", "Gunner").At(place).Later())];
}
