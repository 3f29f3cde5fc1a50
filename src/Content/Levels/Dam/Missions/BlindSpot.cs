using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Three cabinets feed the radar. Each blows up when it is shot, and two engineers go from one to the next.</summary>
static class BlindSpot
{
    public static Scenario Make()
    {
        Figure[] cabinets =
        [
            .. Station.Cabinets.Select(
                (place, i) =>
                    new Figure($"cabinet{i + 1}", "cabinet", "Things", "Cabinet")
                        .At(place)
                        .Behaving("brain:canTag=true:hud=true")
            ),
        ];
        var dish = new Fixture(RadarStation.Dish, atFirst: "Turn");
        return new("sc_sr3", Vantages.Crag, secondsUntilAlarm: 120)
        {
            cabinets,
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
            WhenAny(2, [.. cabinets.Select(cabinet => cabinet.Dies)])
                .Then(dish.Plays("Limp"), Radio("TX_Radio_Blind_Limps")),
        };

        static Figure Engineer(string name, int first) =>
            Civilian(name, "Engineer")
                .Unheeding()
                .Walks([
                    .. Enumerable
                        .Range(first, Station.Cabinets.Length)
                        .Select(i => Station.Cabinets[i % Station.Cabinets.Length].Position)
                        .Select(cabinet =>
                            Station
                                .At(cabinet.X - 1.5f - first * 0.3f, cabinet.Z - 0.6f - first, facing: 70)
                                .Pausing(11)
                        ),
                ]);
    }
}
