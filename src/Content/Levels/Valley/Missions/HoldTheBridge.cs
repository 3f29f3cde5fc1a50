/*
 * Runs a defence of the bridge in three waves, each started by the end of the one before. The
 * alarm, due after 4 seconds, sends the first; when a wave is over the radio speaks at once and
 * the next is sent 3 seconds later. Beside that chain, arrivals at the places out of the street
 * are counted.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Three waves come down the street at the sandbags on the bridge.</summary>
static class HoldTheBridge
{
    public static Scenario Make()
    {
        // The numbers are how many attack at a time and how many in all, so the waves bring 4, 5
        // and 6 men, 15 together.
        var (first, second, third) = (Attack("first", 3, 4), Attack("second", 3, 5), Attack("third", 4, 6));
        return new("sc_mg1", TollBridge.Barricade, secondsUntilAlarm: 4)
        {
            Shows = [ValleySites.StreetCover, ValleySites.Barricade],
            Parts =
            [
                first,
                second,
                third,
                .. TollBridge.Cover.Select((place, i) => StandAt($"{i}", place)),
                .. TollBridge.OutOfTheStreet.Select((place, i) => StandAt($"out{i}", place)),
                .. TollBridge.OutOfTheStreet.Select(
                    (_, i) =>
                        When(new($"{CoverPrefix}out{i}", Messager_Constants.msgAI_ArriveAt)).Then(Count("outOfStreet"))
                ),
                Spotter(),
                SpotterBeside(TollBridge.Barricade, left: 1.7f, ahead: 0.8f),
                Guard("speaker", "Officer").Later().InStory(),
                When(Start).Then(LimitAim(60)),
                When(Start).After(1).Then(Radio("TX_Radio_HoldTheBridge_Here")),
                When(Alarm).Then(Send(first)),
                When(first.IsOver).Then(Radio("TX_Radio_HoldTheBridge_Reload")),
                When(first.IsOver).After(3).Then(Send(second)),
                When(second.IsOver).Then(Radio("TX_Radio_HoldTheBridge_Last")),
                When(second.IsOver).After(3).Then(Send(third)),
            ],
        };
    }

    /// <summary>
    /// A wave gets three figures whatever its size, so with up to 6 men in all it has to use them
    /// more than once.
    /// </summary>
    static Wave Attack(string name, int atATime, int inAll) =>
        new(
            name,
            atATime,
            inAll,
            Attacker($"{name}A", "Private"),
            Attacker($"{name}B", "Corporal"),
            Attacker($"{name}C", "Scout")
        )
        {
            Doors = TollBridge.Corners,
            Interval = 1.2f,
        };

    /// <summary>
    /// The behaviour is passed as plain text, so the compiler won't notice a misspelling in it.
    /// </summary>
    static Figure Attacker(string name, string deck) =>
        Guard(name, deck).HitsOneIn(4).Behaving("arenadeathremoval:removalTime=6");
}
