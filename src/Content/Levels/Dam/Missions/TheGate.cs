/*
 * Chains four rushes of bombers by rules that wait for cues. Make keeps the cues for the next rush
 * in a local array: at first the alarm, then the deaths of the bombers just added. The cover point
 * at the gate has to be called gate, because the bombers' behaviour string refers to it by that
 * name.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Bombers run up the road through the snow towards the gate, which two engineers hold shut.</summary>
static class TheGate
{
    const float Apart = 0.8f; // seconds between the men of one rush

    /// <summary>Each rush begins when the last one is down.</summary>
    static readonly (int Men, string Radio)[] rushes =
    [
        (1, "TX_Radio_Gate_Who"),
        (2, "TX_Radio_Gate_Charge"),
        (2, "TX_Radio_Gate_Escort"),
        (4, "TX_Radio_Gate_Last"),
    ];

    public static Scenario Make()
    {
        var scenario = new Scenario("sc_sr2", Vantages.Roof, secondsUntilAlarm: 3)
        {
            Civilian("keeper1", "Engineer").At(Approach.LeftLeaf),
            Civilian("keeper2", "Engineer").At(Approach.RightLeaf),
            new CoverPoint("gate", Approach.Gate, SMk_Cover.SMk_CoverType.Exit_Multiple),
            Approach.Barriers.Select((place, i) => CoverAt($"barrier{i}", place)),
            Guard("portrait", "Bomber").Later().InStory(),
            Spotter(),
            SpotterBeside(Vantages.Roof, left: 2, ahead: 0.6f),
        };
        Cue[] before = [Alarm];
        foreach (var (rush, (men, radio)) in rushes.Index())
        {
            // The start shifts by one place with each rush and wraps round the three places of the
            // road block. In the last rush the four men start from 0, 1, 2 and 0 again.
            Figure[] bombers =
            [
                .. Enumerable
                    .Range(0, men)
                    .Select(man =>
                        Bomber($"bomber{rush}{man}", Approach.RoadBlock[(rush + man) % Approach.RoadBlock.Length])
                    ),
            ];
            scenario.Add([.. bombers, WhenAll(before).After(0.5f).Then(Radio(radio))]);
            // The first man comes after 2 seconds, a fourth after 2 + 3 * 0.8 = 4.4. The lambda
            // reads the variable before when it runs, so Add has to go through this sequence
            // before the loop replaces the array.
            scenario.Add(
                bombers.Select((bomber, man) => WhenAll(before).After(2 + man * Apart).Then(Spawn(bomber), Tag(bomber)))
            );
            if (rush >= 2)
            {
                Figure[] escort =
                [
                    .. Enumerable
                        .Range(1, 2)
                        .Select(man =>
                            Guard($"escort{rush}{man}", "Ranger").At(Approach.RoadBlock[man]).HitsOneIn(4).Later()
                        ),
                ];
                scenario.Add([.. escort, WhenAll(before).After(1).Then([.. escort.Select(Spawn)])]);
            }
            // The escort's deaths are left out, so guards who are still alive don't hold up the
            // next rush.
            before = [.. bombers.Select(bomber => bomber.Dies)];
        }
        return scenario;
    }

    static Figure Bomber(string name, Place from) =>
        new Figure(name, "bomber", "Army", "Bomber").At(from).Behaving("enemysuicidebomber:coverWildcard=gate").Later();
}
