/*
 * Builds the arena sc_ar1 round one Onslaught, which is given three places at the edges of the
 * yard, the first three station cabinets, and four lists of guard kinds that grow more varied.
 * Barriers and stores are added as named places to stand or kneel at.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>The dam's arena: rangers attack the nest in the radar station's yard from three sides.</summary>
static class HighWatch
{
    public static Scenario Make() =>
        new("sc_ar1", Vantages.Nest, secondsUntilAlarm: 3)
        {
            new Onslaught(
                [Station.At(94, 30), Station.At(122, 45.5f), Station.At(153, 28)],
                [Station.Cabinets[0], Station.Cabinets[1], Station.Cabinets[2]],
                ["Ranger"],
                ["Ranger", "Mercenary"],
                ["Ranger", "Mercenary"],
                ["Ranger", "Mercenary", "Officer"]
            )
            {
                // Four radio keys, as many as there are lists of guard kinds above; keep the two
                // in step.
                Calls =
                [
                    "TX_Radio_HighWatch_1",
                    "TX_Radio_HighWatch_2",
                    "TX_Radio_HighWatch_3",
                    "TX_Radio_HighWatch_4",
                ],
            },
            Station.Barriers.Select((place, i) => KneelOrStandAt($"barrier{i}", place)),
            Station.Hides.Select((place, i) => StandAt($"stores{i}", place)),
            Spotter(),
        };
}
