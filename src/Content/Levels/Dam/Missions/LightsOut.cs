using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>The hall is dark but for the player's torch, and men with knives come at him from between the machines.</summary>
static class LightsOut
{
    const string Groping = "enemypatrol:maxDepth=0.3 enemyseekcover:maxDepth=0.3"; // they can't see much either

    static readonly Place player = Hall.At(2.8f, 1, facing: -6);

    public static Scenario Make()
    {
        Place[] hideouts = [.. Hall.BehindGenerators, Hall.FarDoor];
        var first = Knives("first", atATime: 1, inAll: 3, hideouts[2..], interval: 1.5f);
        var rest = Knives("rest", atATime: 2, inAll: 6, hideouts, interval: 13);
        return new("sc_sg1", player, secondsUntilAlarm: 4)
        {
            first,
            rest,
            Guard("portrait", "Knifeman").Later().InStory(),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Dark_Torch")),
            When(Alarm).Then(Send(first)),
            When(first.IsOver).Then(Radio("TX_Radio_Dark_More"), Send(rest)),
        };
    }

    static Wave Knives(string name, int atATime, int inAll, Place[] doors, float interval) =>
        new(
            name,
            atATime,
            inAll,
            [
                .. doors.Select(
                    (door, i) => Guard($"{name}{i + 1}", "Knifeman").At(door).Charging(player).Behaving(Groping)
                ),
            ]
        )
        {
            Interval = interval,
        };
}
