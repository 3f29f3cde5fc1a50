/*
 * Builds the scenario sc_sr5 from a timed plan, in which each step becomes one sapper with his own
 * rules. He spawns some seconds after the alarm and walks to his hatch, and reaching it opens the
 * hatch and counts it as opened. A planted charge is counted separately, when the hatch hears
 * PLANTED.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Sappers come onto the crest at night from all its doors, each with a charge for one shaft.</summary>
static class Sappers
{
    /// <summary>When each sapper comes in seconds after the alarm, where from, and to which shaft.</summary>
    static readonly (float After, Place From, int Hatch)[] plan =
    [
        (0.1f, Crest.Tunnel, 0),
        (6, Crest.RightGateHouse, 1),
        (11, Crest.RightEnd, 2),
        (15, Crest.LeftGateHouse, 0),
        (20, Crest.RightGateHouse, 2),
        (21, Crest.LeftGateHouse, 1),
    ];

    public static Scenario Make()
    {
        // The position in this array is the shaft number used in the plan, so the order must
        // follow Crest.Hatches. Two sappers share each fixture, 9 to 15 seconds apart.
        Fixture[] hatches = [.. Crest.Hatches.Select((_, i) => new Fixture(DamWall.HatchName(i), atFirst: "Shut"))];
        return new("sc_sr5", Vantages.Mast, secondsUntilAlarm: 5)
        {
            hatches,
            hatches.Select(hatch => When(hatch.Hears("PLANTED")).Then(Count("planted"))),
            plan.SelectMany(
                (step, i) => Sapper($"sapper{i + 1}", step.After, step.From, step.Hatch, hatches[step.Hatch])
            ),
            Guard("portrait", "Sapper").At(Crest.Hatches[1]).Later().InStory(),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Sappers_Who")),
            When(Alarm).After(10).Then(Radio("TX_Radio_Sappers_Right")),
            When(Alarm).After(18).Then(UrgentRadio("TX_Radio_Sappers_Both")),
        };
    }

    /// <summary>
    /// Returns the figure together with his rules, so that SelectMany can add a whole step at once.
    /// Shaft and hatch must mean the same one: the first sets where he walks and which call is
    /// heard, the second what opens.
    /// </summary>
    static IEnumerable<ScenarioPart> Sapper(string name, float after, Place from, int shaft, Fixture hatch)
    {
        // His route has a single stop, so Reaches(0) below means that he is at the hatch.
        var sapper = new Figure(name, "sapper", "Army", "Sapper")
            .At(from)
            .Walks(Crest.Hatches[shaft].Working())
            .Later();
        // The radio key ends in the shaft number, so a further shaft in the plan needs a further
        // text, such as Kneels3.
        return
        [
            sapper,
            When(Alarm).After(after).Then(Spawn(sapper), Tag(sapper)),
            When(sapper.Reaches(0))
                .Then(
                    Animate(sapper, "trPlant"),
                    hatch.Plays("Open"),
                    Count("opened"),
                    UrgentRadio($"TX_Radio_Sappers_Kneels{shaft}")
                ),
        ];
    }
}
