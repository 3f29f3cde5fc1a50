/*
 * Builds a boat ride with three halts, each held by an ambush. The launch carries the player along
 * ten stops; one stop before each halt the men there enter and are tagged, and the launch is let
 * go half a second after it has arrived and they are all dead. Make pairs each halt's index with
 * its men, and both sets of rules are made from that one table.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>The pilot steers the player round the basin, and stops wherever somebody shoots at them.</summary>
static class HarbourTour
{
    public static Scenario Make()
    {
        // Stops count from 0, so the three with Waiting are 2, 4 and 7. The ambushes repeat these
        // numbers: when a stop is added or removed they must follow, or LetGo would name a stop
        // where the launch isn't waiting.
        var launch = new Ride(
            "launch",
            "Boat",
            Basin.At(-130, 176),
            Basin.At(-114, 184),
            Basin.At(-100, 196).Waiting(),
            Basin.At(-74, 201),
            Basin.At(-38, 200).Waiting(),
            Basin.At(-24, 194),
            Basin.At(-36, 174),
            Basin.At(-38, 152).Waiting(),
            Basin.At(-40, 100),
            Basin.At(-60, 40)
        )
            .AtSpeed(5)
            .CarryingPlayer()
            .DrivenBy(Civilian("pilot", "SteeringPilot").InStory());
        // The player can't look further back than abeam, so each group stands ahead of its halt.
        (int Halt, Figure[] Men)[] ambushes =
        [
            (2, Men("quay", Wharf.At(-93, 217), Wharf.At(-83, 217.5f), Wharf.At(-77, 217))),
            (
                4,
                Men(
                    "corner",
                    Wharf.At(-19.5f, 217),
                    Wharf.At(-12.5f, 217),
                    Apron.At(2, 204, -90),
                    Apron.At(2, 194, -90)
                )
            ),
            (
                7,
                Men(
                    "rail",
                    Deck.At(-7.6f, 127, -40),
                    Deck.At(-7.6f, 121, -35),
                    Deck.At(-7.6f, 112, -30),
                    Deck.At(-7.6f, 136, -50)
                )
            ),
        ];
        // The player starts on the launch's first stop, so the two positions must stay equal.
        return new("sc_ve1", Basin.At(-130, 176) with { Facing = 60 }, secondsUntilAlarm: 6)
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
            // The player may have cleared a place before he gets there.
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

    /// <summary>
    /// Names are numbered from 0, as in quay0 to quay2. Later keeps the men out until the launch
    /// reaches the stop before their halt.
    /// </summary>
    static Figure[] Men(string name, params Place[] places) =>
        [.. places.Select((place, i) => Guard($"{name}{i}", "Gunner").At(place).HitsOneIn(7).Later())];
}
