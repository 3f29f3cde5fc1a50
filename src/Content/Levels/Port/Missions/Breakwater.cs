/*
 * Builds a scenario of six boats that come in waves, each with a helmsman and two gunners. Make
 * creates the crews, then the boats that carry them, then the rules. Boat 0 is there from the
 * start and boat 1 follows at 11 seconds; when both crews are down come boats 2 and 3, and when
 * those are down, boats 4 and 5 together. The array index joins a boat to its crew, so both arrays
 * must keep the same order.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>Six launches make for the lighthouse. If a helmsman falls, his boat blows up with its crew.</summary>
static class Breakwater
{
    public static Scenario Make()
    {
        // Numbered from 1 in the names but from 0 in the array: crews[0] holds helm1, bow1 and
        // stern1, who ride in boat0.
        Figure[][] crews = [.. Enumerable.Range(1, 6).Select(Crew)];
        Ride[] boats =
        [
            Boat(0, Basin.At(-26, 182), Basin.At(-44, 164), Basin.At(-68, 146), Basin.At(-72, 128), Basin.At(-66, 118)),
            Boat(
                    1,
                    Basin.At(-3, 69),
                    Basin.At(-16, 62),
                    Basin.At(-34, 76),
                    Basin.At(-50, 102),
                    Basin.At(-56, 116),
                    Basin.At(-58, 126)
                )
                .Later(),
            Boat(2, Basin.At(-5, 174), Basin.At(-36, 176), Basin.At(-44, 142), Basin.At(-52, 116), Basin.At(-66, 107))
                .Later(),
            Boat(
                    3,
                    Basin.At(-5, 174),
                    Basin.At(-28, 192),
                    Basin.At(-58, 200),
                    Basin.At(-76, 180),
                    Basin.At(-78, 150),
                    Basin.At(-82, 134),
                    Basin.At(-76, 122)
                )
                .Later(),
            Boat(
                    4,
                    Basin.At(-3, 69),
                    Basin.At(-12, 58),
                    Basin.At(-30, 66),
                    Basin.At(-42, 92),
                    Basin.At(-46, 112),
                    Basin.At(-50, 134)
                )
                .Later(),
            Boat(5, Basin.At(-4, 175), Basin.At(-40, 186), Basin.At(-64, 168), Basin.At(-68, 152), Basin.At(-63, 134))
                .Later(),
        ];
        // Boat 0 has no Later, so its crew is tagged by the first Start rule and not through
        // Launched. Boats 2 and 3 wait for the same deaths but leave 2 and 5 seconds after them.
        return new("sc_mg1", Perches.MoleHead, secondsUntilAlarm: 9)
        {
            boats,
            Spotter(),
            SpotterBeside(Perches.MoleHead, left: 1.2f, ahead: -1.4f),
            When(Start).After(1).Then([Radio("TX_Radio_Breakwater_Who"), .. crews[0].Select(Tag)]),
            When(Start).After(6).Then(Radio("TX_Radio_Breakwater_Helm")),
            When(Start).After(11).Then([.. Launched(1), Radio("TX_Radio_Breakwater_Right")]),
            WhenSunk(0, 1).After(2).Then([.. Launched(2), Radio("TX_Radio_Breakwater_Two")]),
            WhenSunk(0, 1).After(5).Then(Launched(3)),
            WhenSunk(2, 3).After(3).Then([.. Launched(4), .. Launched(5), Radio("TX_Radio_Breakwater_Last")]),
        };

        // The first of the crew drives and the rest are carried, so Crew must keep the helmsman in
        // front.
        Ride Boat(int index, params Stop[] route) =>
            new Ride($"boat{index}", "Boat", route).AtSpeed(8).DrivenBy(crews[index][0]).Carrying(crews[index][1..]);

        // Waits for all six men of the two crews, not for the boats themselves.
        Rule WhenSunk(int one, int other) => WhenDown([.. crews[one], .. crews[other]]);

        Effect[] Launched(int index) => [.. boats[index].SetsOff, .. crews[index].Select(Tag)];
    }

    /// <summary>His boat blows up when he falls.</summary>
    internal static Figure Helmsman(string name) => Guard(name, "Helmsman").Behaving("driver:deathKillsVehicle=true");

    static Figure[] Crew(int boat) =>
        [
            Helmsman($"helm{boat}"),
            Guard($"bow{boat}", "Gunner").HitsOneIn(7),
            Guard($"stern{boat}", "Gunner").HitsOneIn(7),
        ];
}
