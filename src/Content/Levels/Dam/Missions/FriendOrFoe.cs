/*
 * Builds the scenario sc_hg1 in two parts. Make first sets up the route, film, door and the people
 * behind it, with rules that let the player go from stop to stop. A loop then adds one group of
 * figures for each entry in turns and chains the groups through before, which holds the cues that
 * the next turn waits for. Flight builds the film that Make plays by the same name.
 */
using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>
/// Behind the door stand two rangers and an engineer. Then rangers step out from behind the switchgear, and engineers bolt
/// from the same places.
/// </summary>
static class FriendOrFoe
{
    /// <summary>
    /// Shared by Make, which plays the film, and Flight, which builds it, so both must use this
    /// name.
    /// </summary>
    const string Film = "BehindTheDoor";
    /// <summary>
    /// Indexes of stops in the route that Make builds, counted from 0. Adding or moving a stop
    /// there means changing these too.
    /// </summary>
    const int BeforeDoor = 1,
        InDoorway = 2;

    /// <summary>Each turn begins when the rangers of the last one are down.</summary>
    static readonly ((Place Place, string Entrance)[] Rangers, Place? Engineer)[] turns =
    [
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
        // The first three stops wait to be let go: stop 0 goes 1.7 seconds after the film, stop 1
        // is handed to the door, and stop 2 goes half a second after the door is over.
        var route = new Route(
            Hall.Passage.Waiting(),
            Hall.Passage.Ahead(3.3f).Waiting(),
            Hall.Passage.Ahead(4.9f).Waiting(),
            Hall.Desk
        );
        Figure[] watch =
        [
            Guard("ranger_left", "Ranger").At(Hall.At(-2.9f, 3.4f, 150)).HoldsHisGround().HitsOneIn(5),
            Guard("ranger_right", "Ranger").At(Hall.At(2.6f, 5.2f, -120)).HoldsHisGround().HitsOneIn(5),
        ];
        var door = new Breach(TurbineHall.PassageDoor, BeforeDoor, watch);
        var shiftLeader = Civilian("engineer", "Engineer")
            .At(Hall.At(0.4f, 4.2f, facing: -105))
            .Doing(Activity.Explain)
            .FleesTo(Hall.RightOfDesk);
        var film = new Cutscene(Film);
        var scenario = new Scenario("sc_hg1", route.Start, secondsUntilAlarm: Scenario.UntilAShot)
        {
            route,
            film,
            door,
            shiftLeader,
            Guard("portrait", "Ranger").Later().InStory(),
            Spotter(),
            When(Start).Then(film.Play),
            When(film.IsOver).After(0.2f).Then(Radio("TX_Radio_Foe_Door")),
            When(film.IsOver).After(1.7f).Then(Route.LetGo(0)),
            door.WhenOpen().Then(RaiseAlarm, Radio("TX_Radio_Foe_Orange")),
            When(door.IsOver).After(0.5f).Then(Route.LetGo(InDoorway)),
        };
        // The first turn has no rangers before it, so it waits for the door instead.
        Cue[] before = [door.IsOver];
        // The turn's index goes into the names, as in ranger20 for the first ranger of the third
        // turn, which keeps them distinct between turns.
        foreach (var (turn, (entrances, hideout)) in turns.Index())
        {
            Figure[] rangers =
            [
                .. entrances.Select(
                    (entrance, i) => Guard($"ranger{turn}{i}", "Ranger").At(entrance.Place).HitsOneIn(3).Later()
                ),
            ];
            scenario.Add(rangers);
            // Rangers enter 0.9 seconds apart, at 1.6, 2.5 and 3.4 seconds in a turn of three. The
            // lambda reads before when the sequence is enumerated, so Add has to walk it before
            // the end of the loop replaces the array.
            scenario.Add(
                rangers.Select(
                    (ranger, i) => WhenAll(before).After(1.6f + i * 0.9f).Then(Enter(ranger, entrances[i].Entrance))
                )
            );
            // The first turn has no hideout and so no engineer. In the others he spawns at 0.6
            // seconds, a second ahead of the first ranger.
            if (hideout is { } place)
            {
                // The sides alternate: turns 1 and 3 run to the right of the desk, turn 2 to the
                // left.
                var engineer = Civilian($"engineer{turn}", "Engineer")
                    .At(place)
                    .FleesTo(turn % 2 == 0 ? Hall.LeftOfDesk : Hall.RightOfDesk)
                    .Later();
                scenario.Add([engineer, WhenAll(before).After(0.6f).Then(Spawn(engineer))]);
            }
            // The next turn waits for the whole of this group to die; the engineer isn't among the
            // cues, so his fate doesn't hold it up.
            before = [.. rangers.Select(ranger => ranger.Dies)];
        }
        return scenario;
    }

    /// <summary>The hall as it looks from above the door.</summary>
    public static SceneObject Flight() =>
        Cutscene.Flight(
            Film,
            (0, new(3.6f, 3.6f, -3), new(-0.8f, 1.3f, 8)),
            (2.8f, new(0.8f, 3, -5.3f), new(-0.2f, 1.4f, 8))
        );
}
