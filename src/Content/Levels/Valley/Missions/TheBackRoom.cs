/*
 * Leads the player through two rooms of the inn as two breaches along one route, then turns him
 * round to meet three men from behind. The end of each breach moves the route on and prepares what
 * follows: the first brings in the people of the back room, the second opens the way to the last
 * stop. Stops, breaches and rules refer to each other by the stops' numbers, from 0 to 7.
 */
using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>With a pistol through two doors of the inn to the cashier; then the night watch comes home.</summary>
static class TheBackRoom
{
    public static Scenario Make()
    {
        // The rules below let go stops 0, 2 and 5. Stops 1 and 4 also wait, but those are given to
        // the two breaches, and no rule here releases them. The last stop faces 185, back the way
        // the player came, where the watch will appear.
        var route = new Route(
            InnRooms.At(0, -6.5f, 0).Waiting(),
            InnRooms.At(0, -1.2f, 0).Waiting(),
            InnRooms.At(0, 0.9f, 0).Waiting(),
            InnRooms.At(1.6f, 4.6f, 10),
            InnRooms.At(2.6f, 7.9f, 0).Waiting(),
            InnRooms.At(2.6f, 9.8f, 0).Waiting(),
            InnRooms.At(3.8f, 11.8f, 110),
            InnRooms.At(2.6f, 10.2f, 185)
        );
        var taproom = new Breach(
            InnRooms.TaproomDoor,
            stop: 1,
            Inside("drinker", "Private", -2.4f, 5.2f, -110),
            Inside("dealer", "Corporal", 0.2f, 7, -150),
            Inside("stoker", "Scout", 3.4f, 6.2f, 120)
        )
        {
            Survivors = "leftInRoom",
        };
        // As a civilian he is kept out of the array of guards for the second breach, so he is
        // listed in Parts and spawned along with them.
        var clerk = Civilian("clerk", "Clerk").At(InnRooms.At(1.3f, 15, 150));
        Figure[] counters =
        [
            Inside("counter", "Private", 0.2f, 13.2f, 100),
            Inside("cashier", "Officer", 2.7f, 14.9f, 180).Called("TX_Name_Cashier").InStory(),
            Inside("porter", "Corporal", 5, 13.8f, 40),
        ];
        // Both breaches use the same name for survivors, so those left in either room go under one
        // name.
        var countingRoom = new Breach(InnRooms.BackDoor, stop: 4, counters) { Survivors = "leftInRoom" };
        // All three have the same place. Their rules bring them in 2, 6 and 10 seconds after the
        // route reaches stop 7, which keeps them from appearing on top of each other.
        Figure[] watch =
        [
            .. Enumerable
                .Range(1, 3)
                .Select(i => Guard($"watch{i}", "Private").At(InnRooms.At(0.6f, -4.6f, 0)).HitsOneIn(5).Later()),
        ];
        return new("sc_hg1", route.Start, secondsUntilAlarm: Scenario.UntilAShot)
        {
            Shows = [InnRooms.Section],
            Parts =
            [
                route,
                taproom,
                countingRoom,
                Civilian("innkeeper", "Baker").At(InnRooms.At(-4.4f, 6.6f, 110)).Doing(Activity.Listen),
                clerk,
                .. watch,
                StandAt("hearth", InnRooms.At(3.2f, 5.4f, 0)),
                StandAt("floor", InnRooms.At(1.4f, 4.4f, 0)),
                StandAt("door", InnRooms.At(2.2f, 1.6f, 0)),
                Spotter(),
                When(Start).After(1).Then(Radio("TX_Radio_TheBackRoom_Taproom")),
                When(Start).After(2.5f).Then(Route.LetGo(0)),
                When(taproom.IsOver).Then([.. counters.Append(clerk).Select(figure => Spawn(figure.Later()))]),
                When(countingRoom.IsOver).After(1).Then(Radio("TX_Radio_TheBackRoom_Watch")),
                When(countingRoom.IsOver).After(3.5f).Then(Route.LetGo(5)),
                .. watch.Select((man, i) => When(Route.Reaches(7)).After(2 + 4 * i).Then(Spawn(man))),
                When(Route.Reaches(4)).Then(ClearTheDead),
                When(taproom.IsOver).After(0.5f).Then(Radio("TX_Radio_TheBackRoom_Reload"), Route.LetGo(2)),
            ],
        };
    }

    static Figure Inside(string name, string deck, float right, float forward, float facing) =>
        Guard(name, deck).At(InnRooms.At(right, forward, facing)).HoldsHisGround();
}
