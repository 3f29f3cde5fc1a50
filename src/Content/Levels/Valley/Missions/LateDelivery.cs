/*
 * Brings two trucks with four men each to the farm, the second only when the first squad is nearly
 * beaten. The lead truck is let go a second after the start, and its arrival at the gate raises
 * the alarm. Both routes start with a waiting stop and have their unloading stop at number 3,
 * which the rules use by number.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Two trucks come up the track to the burnt fuel dump in turn, and unload their men at the gate.</summary>
static class LateDelivery
{
    /// <summary>
    /// One man for each entry, in both squads: the length of this list is the number each truck
    /// carries.
    /// </summary>
    static readonly string[] decks = ["Corporal", "Private", "Scout", "Private"];

    public static Scenario Make()
    {
        var (first, second) = (Squad("first"), Squad("second"));
        // Let go from stop 0, it runs to the waiting stop 3 at Track(9), where it unloads; 2.5
        // seconds after it gets there the alarm is raised.
        var lead = Truck(
                "lead",
                first,
                Farm.OnTheRoad.Waiting(),
                Farm.TurnOff,
                Farm.Track(22),
                Farm.Track(9, -1.5f).Waiting(),
                Farm.Track(5, -1.5f)
            )
            .AtSpeed(8.5f);
        // It halts at Track(17), behind the lead truck's Track(9) and on the other side of the
        // track's middle, so that the two don't meet. The third death among the four men of the
        // first squad lets it go, so one of them may still be fighting when it comes.
        var rear = Truck(
            "rear",
            second,
            Farm.Track(74).Waiting(),
            Farm.Track(48),
            Farm.Track(30),
            Farm.Track(17, 2).Waiting(),
            Farm.Track(13, 2)
        );
        return new("sc_mg2", Farm.BarnDoor, secondsUntilAlarm: Scenario.UntilAShot)
        {
            Shows = [ValleySites.Farmyard, ValleySites.BarnDefence],
            Parts =
            [
                lead,
                rear,
                .. lead.UnloadsAt(3),
                .. rear.UnloadsAt(3),
                .. Farm.ByTheGate.Select((place, i) => CoverAt($"{i}", place)),
                Spotter(),
                SpotterBeside(Farm.BarnDoor, left: 1.7f, ahead: 0.8f),
                Guard("speaker", "Officer").Later().InStory(),
                When(Start).Then(LimitAim(70)),
                When(Start).After(1).Then(Radio("TX_Radio_LateDelivery_Wait"), lead.LetGo(0)),
                When(lead.Reaches(3)).After(2.5f).Then(RaiseAlarm),
                WhenAny(3, [.. first.Select(soldier => soldier.Dies)])
                    .Then(Radio("TX_Radio_LateDelivery_Second"), rear.LetGo(0)),
            ],
        };
    }

    /// <summary>
    /// The index makes the names unique, first0 to first3 and second0 to second3.
    /// </summary>
    static Figure[] Squad(string name) => [.. decks.Select((deck, i) => Guard($"{name}{i}", deck).HitsOneIn(12))];

    static Ride Truck(string name, Figure[] squad, params Stop[] route) =>
        new Ride(name, "Truck", route)
            .DrivenBy(new Figure($"{name}Driver", "driver", "Army", "Driver"))
            .Carrying(squad);
}
