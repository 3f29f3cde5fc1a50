/*
 * Leads the player along a route of four stops and sets a group of hidden men on him at each stop
 * after the first. Reaching a stop starts the delays after which its men enter, and the death of
 * the whole group lets the route go on to the next. The groups are tied to the stops by number, so
 * adding or removing a stop means renumbering AtHalt and LetGo.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Across the inn's yard with a shotgun. At each halt men appear from behind things and corners.</summary>
static class ClosingTime
{
    public static Scenario Make()
    {
        var route = new Route(
            InnYard.At(0, 0.5f, 0).Waiting(),
            InnYard.At(0, 4, 0).Waiting(),
            InnYard.At(-0.6f, 14, 5).Waiting(),
            InnYard.At(0.2f, 23.5f, -5)
        );
        // Each delay counts from reaching the stop, not from the man before: here 0.4 and 2.6
        // seconds. The positions lie just behind props of InnYard, such as the cart at 11.5
        // forward with its man at 14.2.
        Ambush[] first =
        [
            new(Hidden("barrels", "Private", 1.9f, 13.6f), "ambush", 0.4f),
            new(Hidden("cart", "Scout", -4.2f, 14.2f), "l_stepout", 2.6f),
        ];
        Ambush[] second =
        [
            new(Hidden("crates1", "Corporal", 2.8f, 22.3f), "ambush", 0.4f),
            new(Hidden("crates2", "Private", 3.3f, 23.2f), "ambush", 0.5f),
            new(Hidden("well", "Scout", -3.5f, 23.7f), "ambush", 4),
        ];
        Ambush[] third =
        [
            new(Hidden("casks", "Private", -6, 31.6f), "l_stepout", 0.4f),
            new(Hidden("box", "Corporal", -1.6f, 31.5f), "ambush", 2),
            new(Hidden("landlord", "Officer", 3.6f, 32).InStory(), "ambush", 5),
        ];
        return new("sc_sg1", route.Start, secondsUntilAlarm: Scenario.UntilAShot)
        {
            Shows = [InnYard.Section],
            Parts =
            [
                route,
                .. AtHalt(1, first),
                .. AtHalt(2, second),
                .. AtHalt(3, third),
                Spotter(),
                When(Start).After(1).Then(Radio("TX_Radio_ClosingTime_Two")),
                When(Start).After(3).Then(Route.LetGo(0)),
                AllDead(first).After(1).Then(Route.LetGo(1), Radio("TX_Radio_ClosingTime_Pair")),
                AllDead(second).After(1).Then(Route.LetGo(2), Radio("TX_Radio_ClosingTime_Door")),
            ],
        };
    }

    /// <summary>
    /// Later keeps him out of the scene until Enter brings him in. He faces the gate by
    /// InnYard.At's default.
    /// </summary>
    static Figure Hidden(string name, string deck, float right, float forward) =>
        Guard(name, deck).At(InnYard.At(right, forward)).HoldsHisGround().HitsOneIn(5).Later();

    /// <summary>
    /// Gives each man's figure together with the rule that brings him in, so two men make four
    /// parts and needn't be listed separately.
    /// </summary>
    static IEnumerable<ScenarioPart> AtHalt(int stop, Ambush[] men) =>
        men.SelectMany(man =>
            new ScenarioPart[]
            {
                man.Who,
                When(Route.Reaches(stop)).After(man.Delay).Then(Enter(man.Who, man.Entrance)),
            }
        );

    static Rule AllDead(Ambush[] men) => WhenAll([.. men.Select(man => man.Who.Dies)]);

    sealed record Ambush(Figure Who, string Entrance, float Delay);
}
