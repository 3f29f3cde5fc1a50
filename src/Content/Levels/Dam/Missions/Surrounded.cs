/*
 * Builds the scenario as a chain of four waves. Make first creates the waves, then lists them in
 * the scenario and links them by rules: the alarm sends the first, and the end of one sends the
 * next. Cover points are named by their index, and a rule refers to barrier0 by that name, so the
 * order of the places counts.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>The garrison attacks the player's sandbags from one side after another, and finally from all.</summary>
static class Surrounded
{
    static readonly Place[] left = [Station.At(94, 30), Station.At(97, 36)];
    static readonly Place[] ahead = [Station.At(122, 45.5f), Station.At(126, 45.5f)];
    static readonly Place[] right = [Station.At(153, 28), Station.At(151.5f, 12)];

    public static Scenario Make()
    {
        // The order is the order of attack, since the rules below pick the waves by index. The
        // last wave takes the first door of each side, so three doors serve six men, four at a
        // time.
        Wave[] waves =
        [
            Side("left", left),
            Side("right", right),
            Side("ahead", ahead),
            Side("all", [left[0], right[0], ahead[0]], atATime: 4, inAll: 6),
        ];
        return new("sc_mg2", Vantages.Nest, secondsUntilAlarm: 3)
        {
            waves,
            Station.Barriers.Select((place, i) => KneelOrStandAt($"barrier{i}", place)),
            Station.Hides.Select((place, i) => StandAt($"stores{i}", place)),
            Station.Cabinets.Select(
                (place, i) => new Figure($"cabinet{i + 1}", "cabinet", "Things", "Cabinet").At(place)
            ),
            SpotterBeside(Vantages.Nest, left: 1.1f, ahead: -1.2f),
            Guard("portrait", "Ranger").Later().InStory(),
            Spotter(),
            When(Alarm).Then(Send(waves[0]), Radio("TX_Radio_Surrounded_Left"), Glance($"{CoverPrefix}barrier0")),
            When(waves[0].IsOver).Then(Send(waves[1]), Radio("TX_Radio_Surrounded_Right")),
            When(waves[1].IsOver).Then(Send(waves[2]), Radio("TX_Radio_Surrounded_Ahead")),
            When(waves[2].IsOver).After(2).Then(Send(waves[3]), Radio("TX_Radio_Surrounded_All")),
        };
    }

    /// <summary>
    /// Names each guard after the wave and its door, such as left1 and left2, so the names of the
    /// waves must differ.
    /// </summary>
    static Wave Side(string name, Place[] doors, int atATime = 3, int inAll = 3) =>
        new(
            name,
            atATime,
            inAll,
            [.. doors.Select((door, i) => Guard($"{name}{i + 1}", "Ranger").At(door).HitsOneIn(5))]
        )
        {
            Interval = 1.2f,
        };
}
