/*
 * Builds the scenario sc_sr3 round two sets of cabinets at the radar station. Make creates the
 * figures first, because the rules further down refer to the same objects: the start tags the
 * first cabinets, and their deaths drive the rest. Once the whole first set is dead, the dish
 * plays Limp and the spares are tagged, then the relief spawns after 4 seconds and the minders are
 * let go after 10 and 20. The small factories below give figures their names, routes and places.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>
/// Three cabinets feed the radar. Each blows up when shot, and two engineers go from one to the next. Then two spare
/// cabinets take over, whose minders leave them only to look at the damage.
/// </summary>
static class BlindSpot
{
    public static Scenario Make()
    {
        // Numbers run on from this set to the spares, which start at 4, so names stay distinct
        // only while Station.Cabinets holds at most three places.
        Figure[] cabinets = [.. Station.Cabinets.Select((place, i) => Cabinet(i + 1, place))];
        Figure[] spares = [.. Station.SpareCabinets.Select((place, i) => Cabinet(i + 4, place))];
        Figure[] minders = [.. Station.SpareCabinets.Select(Minder)];
        Figure[] relief = [Relief(1, 120.5f), Relief(2, 124), Relief(3, 127)];
        var dish = new Fixture(RadarStation.Dish, atFirst: "Turn");
        return new("sc_sr3", Vantages.Crag, secondsUntilAlarm: 120)
        {
            cabinets,
            spares,
            minders,
            relief,
            dish,
            Engineer("engineer1", first: 0),
            Engineer("engineer2", first: 1).InStory(),
            Guard("smoker", "Ranger").Walks(Station.At(142.5f, 23).Pausing(12), Station.At(136, 12).LookingRound()),
            Guard("pad", "Ranger")
                .Wanders(
                    Station.At(100, 14).Lingering(),
                    Station.At(110, 24.5f).Pausing(8),
                    Station.At(118, 20).Lingering(),
                    Station.At(125.5f, 28).Pausing(5)
                ),
            Guard("dome", "Ranger").At(Station.At(138, 40)),
            Station.Barriers.Select((place, i) => CoverAt($"barrier{i}", place)),
            Spotter(),
            When(Start).Then([.. cabinets.Select(Tag)]),
            When(Start).After(1).Then(Radio("TX_Radio_Blind_What")),
            When(Start).After(7).Then(Radio("TX_Radio_Blind_Deaf")),
            AllThreeGone().Then([dish.Plays("Limp"), Radio("TX_Radio_Blind_Limps"), .. spares.Select(Tag)]),
            AllThreeGone().After(4).Then([.. relief.Select(Spawn)]),
            AllThreeGone().After(10).Then(LetGo(minders[0], 0), Radio("TX_Radio_Blind_Minders")),
            AllThreeGone().After(20).Then(LetGo(minders[1], 0)),
        };

        // A function and not a variable, so that each of the chains above starts from a rule of
        // its own and adds its own delay.
        Rule AllThreeGone() => WhenAll([.. cabinets.Select(cabinet => cabinet.Dies)]);
    }

    static Figure Cabinet(int number, Place place) =>
        new Figure($"cabinet{number}", "cabinet", "Things", "Cabinet").At(place).Behaving("brain:canTag=true:hud=true");

    static Figure Relief(int number, float x) => Guard($"relief{number}", "Ranger").At(Station.At(x, 45)).Later();

    /// <summary>
    /// The index wraps round, so with three cabinets first: 0 walks 0, 1, 2 and first: 1 walks 1,
    /// 2, 0. The same number serves as the row, which keeps the two a metre apart in depth if they
    /// meet.
    /// </summary>
    static Figure Engineer(string name, int first) =>
        Civilian(name, "Engineer")
            .Unheeding()
            .Walks([
                .. Enumerable
                    .Range(first, Station.Cabinets.Length)
                    .Select(i => Beside(Station.Cabinets[i % Station.Cabinets.Length], first).Pausing(11)),
            ]);

    /// <summary>
    /// The number comes from Select's index: minder 0 is engineer3 and goes to cabinet 0, minder 1
    /// is engineer4 and goes to cabinet 2. He waits at stop 0 until LetGo(minder, 0). Row 2 is
    /// clear of the rows of the two walking engineers.
    /// </summary>
    static Figure Minder(Place spare, int number) =>
        Civilian($"engineer{number + 3}", "Engineer")
            .Unheeding()
            .Walks(Beside(spare, 0).Waiting(), Beside(Station.Cabinets[number * 2], 2).Pausing(12));

    /// <param name="row">Keeps people apart who may be there at the same time.</param>
    static Place Beside(Place cabinet, int row) =>
        Station.At(cabinet.Position.X - 1.5f - row * 0.3f, cabinet.Position.Z - 0.6f - row, facing: 70);
}
