/*
 * Builds the scenario in which four helicopters in turn rope squads of three onto a ship, with
 * four climbers in between. Make creates the figures and rides first, then lists them with the
 * rules that refer to them. Deaths drive the sequence: squad 0 down sends flight 1, squad 1 down
 * brings the climbers in two pairs, all four climbers down send flight 2, and squad 2 down sends
 * flight 3. A squad and its flight share one index.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>Helicopters put soldiers on the freighter's hatches, and the player holds its bow.</summary>
/// <remarks>While he watches the sky for the third, others come over the rails.</remarks>
static class Boarders
{
    /// <summary>
    /// Index of the waiting stop in a flight's route, counted from 0: the third Aloft. If a stop is
    /// added before it, this must move too, since unloading, leaving and tagging depend on it.
    /// </summary>
    const int Hover = 2;

    public static Scenario Make()
    {
        Figure[][] squads = [.. Enumerable.Range(1, 4).Select(Squad)];
        Ride[] flights =
        [
            Flight(0, north: 114),
            Flight(1, north: 122).Later(),
            Flight(2, north: 112).Later(),
            Flight(3, north: 120).Later(),
        ];
        // Order matters: climbers[..2] come first and climbers[2..] second, and each pair has one
        // man at -7.2 and one at 7.2.
        Figure[] climbers =
        [
            .. new[]
            {
                Deck.At(-7.2f, 108, 165),
                Deck.At(7.2f, 112, 195),
                Deck.At(-7.2f, 118, 170),
                Deck.At(7.2f, 104, 200),
            }.Select((rail, i) => Boarder($"climber{i}", "Gunner").At(rail).Later()),
        ];
        // A helicopter is let go 1 second after it is empty, and its squad is tagged at stop 1,
        // before it hovers.
        return new("sc_mg2", Perches.Forecastle, secondsUntilAlarm: 8)
        {
            flights,
            climbers,
            flights.SelectMany(flight => flight.UnloadsAt(Hover)),
            flights.Select(flight => When(flight.IsEmpty).After(1).Then(flight.LetGo(Hover))),
            flights.Select((flight, i) => When(flight.Reaches(Hover - 1)).Then([.. squads[i].Select(Tag)])),
            Deck.Cover.Select((place, i) => CoverAt($"hatch{i}", place)),
            Spotter(),
            SpotterBeside(Perches.Forecastle, left: 1.2f, ahead: -1.4f),
            When(Start).After(1).Then(Radio("TX_Radio_Boarders_Who")),
            When(flights[0].Reaches(Hover)).Then(Radio("TX_Radio_Boarders_Ropes")),
            WhenDown(squads[0]).Then([.. flights[1].SetsOff, Radio("TX_Radio_Boarders_Pilot")]),
            WhenDown(squads[1]).After(3).Then([.. Climb(climbers[..2]), Radio("TX_Radio_Boarders_Rails")]),
            WhenDown(climbers[..2]).After(1.5f).Then(Climb(climbers[2..])),
            WhenDown(climbers).Then([.. flights[2].SetsOff, Radio("TX_Radio_Boarders_Sky")]),
            WhenDown(squads[2]).Then([.. flights[3].SetsOff, Radio("TX_Radio_Boarders_Last")]),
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
    }

    static Place Aloft(float x, float height, float z) => new(new(x, height, z));

    static Effect[] Climb(Figure[] men) => [.. men.Select(man => Enter(man, "ambush")), .. men.Select(Tag)];

    /// <summary>
    /// Squad 1 is boarder11, boarder12 and boarder13, and only the third is a Mercenary. Names
    /// start at 1, although the squads array starts at 0.
    /// </summary>
    static Figure[] Squad(int number) =>
        [.. Enumerable.Range(1, 3).Select(i => Boarder($"boarder{number}{i}", i == 3 ? "Mercenary" : "Deckhand"))];

    // He disappears when dead: this close, the bodies would soon be too many to draw.
    static Figure Boarder(string name, string deck) =>
        new Figure(name, "boarder", "Army", deck).HitsOneIn(5).Behaving("arenadeathremoval:removalTime=4");
}
