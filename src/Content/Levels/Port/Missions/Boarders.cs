using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>Three helicopters put soldiers on the freighter's hatches, and the player holds its bow.</summary>
static class Boarders
{
    const int Hover = 2;

    public static Scenario Make()
    {
        Figure[][] squads = [Squad(1), Squad(2), Squad(3)];
        Ride[] flights = [Flight(0, north: 114), Flight(1, north: 122).Later(), Flight(2, north: 112).Later()];
        return new("sc_mg2", Perches.Forecastle, secondsUntilAlarm: 8)
        {
            flights,
            flights.SelectMany(flight => flight.UnloadsAt(Hover)),
            flights.Select(flight => When(flight.IsEmpty).After(1).Then(flight.LetGo(Hover))),
            Deck.Cover.Select((place, i) => CoverAt($"hatch{i}", place)),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Boarders_Who")),
            When(flights[0].Reaches(Hover)).Then(Radio("TX_Radio_Boarders_Ropes")),
            WhenDown(0).Then([.. flights[1].SetsOff, Radio("TX_Radio_Boarders_Pilot")]),
            WhenDown(1).Then([.. flights[2].SetsOff, Radio("TX_Radio_Boarders_Last")]),
        };

        // In from the fjord between the cranes' booms, and out again past the bow.
        Ride Flight(int index, float north) =>
            new Ride(
                $"flight{index}",
                "Helicopter",
                Aloft(-80, 26, north + 55),
                Aloft(-34, 17, north + 20),
                Aloft(-10, 13.4f, north).Waiting(),
                Aloft(-22, 17, north - 18),
                Aloft(-70, 34, 50),
                Aloft(-220, 60, 0).Vanishing()
            )
                .CrashesAt(Basin.At(-40, north + 14))
                .DrivenBy(Driver($"pilot{index}").Behaving("driver:deathKillsVehicle=true"))
                .Roping(squads[index]);

        Rule WhenDown(int index) => WhenAll([.. squads[index].Select(man => man.Dies)]);
    }

    static Place Aloft(float x, float height, float z) => new(new(x, height, z));

    static Figure[] Squad(int number) =>
        [
            .. Enumerable
                .Range(1, 4)
                .Select(i => new Figure($"boarder{number}{i}", "boarder", "Army", i == 4 ? "Mercenary" : "Deckhand")),
        ];
}
