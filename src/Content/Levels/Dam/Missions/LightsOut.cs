/*
 * Builds the scenario sc_sg1 from two waves of knifemen who charge the player's place. The alarm
 * sends the first wave, and its end sends the second. Knives makes the men from a list of
 * hideouts, and CountsNear pairs them with the same list to count those still alive after their
 * walking time.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>The player has only his torch in the dark hall. Men with knives come from between the machines.</summary>
static class LightsOut
{
    const string Groping = "enemypatrol:maxDepth=0.1 enemyseekcover:maxDepth=0.1"; // they can't see much either

    /// <summary>
    /// The men charge at this place and the times below are measured to it, so moving it means
    /// measuring them again.
    /// </summary>
    static readonly Place player = Hall.At(2.8f, 1, facing: -6);

    /// <summary>How many seconds a man takes from there until he is within five metres of the player.</summary>
    static readonly (Place Place, float Seconds)[] hideouts =
    [
        (Hall.BehindGenerators[0], 9.8f),
        (Hall.BehindGenerators[1], 10.8f),
        (Hall.BehindGenerators[2], 15.5f),
        (Hall.BehindGenerators[3], 17.5f),
        (Hall.FarDoor, 18.6f),
    ];

    public static Scenario Make()
    {
        // The first wave leaves out the two nearest hideouts, so its quickest man needs 15.5
        // seconds, against 9.8 in the second.
        var (brave, others) = (Knives("brave", hideouts[2..]), Knives("other", hideouts));
        var first = new Wave("first", atATime: 1, inAll: 3, brave) { Interval = 1.5f };
        var rest = new Wave("rest", atATime: 2, inAll: 6, others) { Interval = 13 };
        return new("sc_sg1", player, secondsUntilAlarm: 4)
        {
            first,
            rest,
            CountsNear(brave, hideouts[2..]),
            CountsNear(others, hideouts),
            Guard("portrait", "Knifeman").Later().InStory(),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Dark_Torch")),
            When(Alarm).Then(Send(first)),
            When(first.IsOver).Then(Radio("TX_Radio_Dark_More"), Send(rest)),
        };
    }

    /// <summary>
    /// The men come out in the order of the hideouts, which CountsNear relies on.
    /// </summary>
    static Figure[] Knives(string name, (Place Place, float)[] from) =>
        [
            .. from.Select(
                (hideout, i) =>
                    Guard($"{name}{i + 1}", "Knifeman")
                        .Called("TX_Name_Knifeman")
                        .At(hideout.Place)
                        .Charging(player)
                        .Behaving(Groping)
            ),
        ];

    /// <summary>
    /// Zip pairs by position, so this needs the same slice that made the men: brave1 belongs to
    /// 15.5 seconds, not 9.8. The time runs from his appearance, and his death before it is up
    /// cancels the count.
    /// </summary>
    static IEnumerable<ScenarioPart> CountsNear(Figure[] knives, (Place, float Seconds)[] from) =>
        knives.Zip(
            from,
            (man, hideout) => When(man.Appears).After(hideout.Seconds).Unless(man.Dies).Then(Count("near"))
        );
}
