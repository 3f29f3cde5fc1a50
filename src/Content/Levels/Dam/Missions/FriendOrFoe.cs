using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Rangers step out from behind the switchgear, and engineers bolt from the same places.</summary>
static class FriendOrFoe
{
    /// <summary>Each turn begins when the rangers of the last one are down.</summary>
    static readonly ((Place Place, string Entrance)[] Rangers, Place? Engineer)[] turns =
    [
        ([(Hall.Cabinets[0], "l_stepout")], null),
        ([(Hall.Crates[1], "ambush")], Hall.Cabinets[1]),
        ([(Hall.Cabinets[2], "l_stepout"), (Hall.Cabinets[1], "r_stepout")], null),
        ([(Hall.Cabinets[3], "r_stepout")], Hall.BehindGenerators[0]),
        ([(Hall.GalleryLeft, "ambush"), (Hall.Crates[0], "ambush")], Hall.BehindGenerators[1]),
        (
            [(Hall.Crates[2], "ambush"), (Hall.GalleryRight, "ambush"), (Hall.Cabinets[0], "l_stepout")],
            Hall.Cabinets[2]
        ),
    ];

    public static Scenario Make()
    {
        var scenario = new Scenario("sc_hg1", Hall.Desk, secondsUntilAlarm: 3)
        {
            Guard("portrait", "Ranger").Later().InStory(),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Foe_Orange")),
        };
        Cue[] before = [Alarm];
        foreach (var (turn, (entrances, hideout)) in turns.Index())
        {
            Figure[] rangers =
            [
                .. entrances.Select(
                    (entrance, i) => Guard($"ranger{turn}{i}", "Ranger").At(entrance.Place).HitsOneIn(2).Later()
                ),
            ];
            scenario.Add(rangers);
            scenario.Add(
                rangers.Select(
                    (ranger, i) => WhenAll(before).After(1.6f + i * 0.9f).Then(Enter(ranger, entrances[i].Entrance))
                )
            );
            if (hideout is { } place)
            {
                var engineer = Civilian($"engineer{turn}", "Engineer")
                    .At(place)
                    .FleesTo(turn % 2 == 0 ? Hall.LeftOfDesk : Hall.RightOfDesk)
                    .Later();
                scenario.Add([engineer, WhenAll(before).After(0.6f).Then(Spawn(engineer))]);
            }
            before = [.. rangers.Select(ranger => ranger.Dies)];
        }
        return scenario;
    }
}
