/*
 * Builds a walk past five groups of men to a foreman at the end. Make lays a route without waiting
 * stops, so the player's progress drives the rules: each group enters at one stop and, except for
 * the last, is removed after another. No rule waits for a death, so men left alive stay behind him
 * until their group is removed. The foreman enters 1 second after the last stop.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>The player walks through the stacks to the foreman without a halt. Men he passes shoot his back.</summary>
static class NoStopping
{
    public static Scenario Make()
    {
        // Stops count from 0: 0 to 4 lie in the west lane, 5 and 6 in the cross lane, 7 and 8 in
        // the east one. The lots and the radio rules use these numbers bare, so a new stop means
        // changing them.
        var route = new Route(
            Apron.At(Lanes.West, 102, 0),
            Apron.At(Lanes.West, 107, 0),
            Apron.At(Lanes.West, 116, 0),
            Apron.At(Lanes.West, 131, 0),
            Apron.At(Lanes.West, 146, 0),
            Apron.At(Lanes.West + 4, Lanes.Cross, 90),
            Apron.At(Lanes.East - 5, Lanes.Cross, 90),
            Apron.At(Lanes.East, Lanes.Cross + 5, 0),
            Apron.At(Lanes.East, 163, 0)
        )
        {
            Speed = 1.8f,
        };
        // Each group appears as he passes one stop, and disappears when he has turned the corner at another.
        (int Shows, int Gone, Figure[] Men)[] lots =
        [
            (1, 5, [Man("west1", Lanes.Cover[0]), Man("west2", Lanes.OnStack(58.2f, 123, 1, 200))]),
            (2, 5, [Man("west3", Lanes.Cover[1]), Man("west4", Lanes.OnStack(46.2f, 142, 2, 160))]),
            (
                3,
                5,
                [Man("end1", Apron.At(Lanes.West + 1.5f, 159, 180)), Man("end2", Lanes.OnStack(46.2f, 158, 1, 165))]
            ),
            (
                5,
                7,
                [
                    Man("cross1", Lanes.Cover[2]),
                    Man("cross2", Lanes.Cover[3]),
                    Man("cross3", Apron.At(86, Lanes.Cross, -90)),
                ]
            ),
            (7, 0, [Man("east1", Lanes.Cover[4]), Man("east2", Lanes.OnStack(81.8f, 175, 2, 195))]),
        ];
        var foreman = Guard("foreman", "Heavy")
            .Called("TX_Name_Foreman")
            .At(Apron.At(Lanes.East, 182, 180))
            .Tough(3)
            .Later()
            .InStory();
        // The slice lots[..^1] leaves out the last group, whose Gone of 0 would otherwise mean the
        // first stop of the route. The first three groups are removed together, 1.5 seconds after
        // stop 5, where the fourth enters.
        return new("sc_pt1", route.Start, secondsUntilAlarm: 3)
        {
            route,
            foreman,
            lots.SelectMany(lot => lot.Men),
            lots.Select(lot =>
                When(Route.Reaches(lot.Shows))
                    .Then([.. lot.Men.Select(man => Enter(man, "ambush")), .. lot.Men.Select(Tag)])
            ),
            lots[..^1].Select(lot => When(Route.Reaches(lot.Gone)).After(1.5f).Then([.. lot.Men.Select(Remove)])),
            Civilian("docker1", "Docker").At(Apron.At(Lanes.West + 3, 127, 250)),
            Civilian("docker2", "Docker").At(Apron.At(79, Lanes.Cross + 3, -90)),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Stacks_Who")),
            When(Route.Reaches(4)).Then(Radio("TX_Radio_Stacks_Right")),
            When(Route.Reaches(6)).Then(Radio("TX_Radio_Stacks_Left")),
            When(Route.Reaches(8))
                .After(1)
                .Then(Enter(foreman, "l_stepout"), Tag(foreman), Radio("TX_Radio_Stacks_Foreman")),
        };
    }

    static Figure Man(string name, Place place) => Guard(name, "Gunner").At(place).HitsOneIn(5).Later();
}
