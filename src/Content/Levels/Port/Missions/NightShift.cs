/*
 * Sets up an arena around one Onslaught, which gets four stores, four places on the quay and four
 * lists of decks, with boxes and two open spots to stand at.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>The port's arena: men pour from the stores onto the fish quay, spread over eighty metres of it.</summary>
static class NightShift
{
    public static Scenario Make() =>
        new("sc_ar1", Perches.Lighthouse, secondsUntilAlarm: 3)
        {
            new Onslaught(
                [Wharf.Store(4), Wharf.Store(6), Wharf.Store(7), Wharf.Store(9)],
                [Wharf.At(-94, 216), Wharf.At(-84, 216), Wharf.At(-73, 216), Wharf.At(-64, 216)],
                ["Deckhand"],
                ["Deckhand", "Gunner"],
                ["Gunner", "Mercenary"],
                ["Gunner", "Mercenary", "Officer"]
            )
            {
                // One call for each of the four deck lists above, which go from Deckhand alone to
                // Gunner, Mercenary and Officer; keep both in step when adding a list.
                Calls =
                [
                    "TX_Radio_NightShift_1",
                    "TX_Radio_NightShift_2",
                    "TX_Radio_NightShift_3",
                    "TX_Radio_NightShift_4",
                ],
            },
            Wharf.Cover.Select((place, i) => StandAt($"boxes{i}", place)),
            StandAt("open0", Wharf.At(-75, 225)),
            StandAt("open1", Wharf.At(-85, 226)),
            Spotter(),
        };
}
