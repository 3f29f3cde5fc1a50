/*
 * Builds a scenario that opens with a cutscene and goes on through marksmen, trucks with troops, a
 * lifeguard and the target's flight. Make creates the figures and the rules, and deaths in one
 * stage bring on the next. Flight gives the camera path of the cutscene and is joined to Make by
 * the name in Film. The figures seen in the film are removed when it ends, and a separate figure,
 * skarn, is sent in near the end.
 */
using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>Ingrid Skarn sends marksmen, a convoy and her own guard, and then runs for a launch.</summary>
static class HarbourMaster
{
    const string Film = "OnTheQuay";
    /// <summary>
    /// The waiting stop in Truck's route, counted from 0: On(from), the gate, 70, then On(to).
    /// </summary>
    const int Halt = 3;

    /// <summary>
    /// Shared by the film's figures, its camera and the later skarn, so moving it moves all of
    /// them.
    /// </summary>
    static readonly Place gangway = Apron.At(8, 128, 175);

    // The lighthouse and the evening sun on the left, the first marksman on the right.
    static readonly Place start = Perches.Silo.LookingAt(Basin.At(-81, 178).Position);

    public static Scenario Make()
    {
        // Only the first is present from the start and gets an Alert; the others carry Later and
        // are brought in by Enter.
        Figure[] marksmen =
        [
            RedThread.Marksman(1, Perches.OnCrane(Port.SouthCrane, 7, 165), seconds: 11),
            RedThread.Marksman(2, Perches.OnCrane(Port.NorthCrane, 18.4f, 175), seconds: 10).Later(),
            RedThread.Marksman(3, Lanes.OnStack(40.6f, 134, 3, 185), seconds: 13).Later(),
            RedThread.Marksman(4, Perches.OnCrane(Port.SouthCrane, 15, 170), seconds: 11).Later(),
        ];
        // The test i % 3 == 0 makes numbers 3 and 6 Shieldmen, and the convoy cuts the six after
        // the third, so each truck carries one.
        Figure[] troops =
        [
            .. Enumerable
                .Range(1, 6)
                .Select(i =>
                    Guard($"trooper{i}", i % 3 == 0 ? "Shieldman" : "Deckhand").TakesCover("apron").HitsOneIn(5)
                ),
        ];
        Ride[] convoy =
        [
            Truck(1, lane: 2, from: 142, to: 29, troops[..3]),
            Truck(2, lane: -2, from: 150, to: 41, troops[3..]),
        ];
        // FleesTo ends at north 62, as the launch's route does; change one with the other.
        var skarn = Target("skarn", "Skarn")
            .Called("TX_Name_Skarn")
            .Tough(2)
            .At(gangway)
            .FleesTo(Apron.At(1.2f, 62))
            .Later()
            .InStory(Stance.FoldsArms);
        // One lifeguard is made for each place here, and StandAt names the places line0 to line2
        // to go with TakesCover("line").
        Place[] line = [Apron.At(24, 104), Apron.At(27, 112), Apron.At(21, 92)];
        Figure[] lifeguard =
        [
            .. line.Select(
                (_, i) =>
                    Guard($"lifeguard{i}", "Shieldman")
                        .At(Apron.At(14 + 2 * i, 150 + 3 * i))
                        .TakesCover("line")
                        .HitsOneIn(3)
                        .Later()
            ),
        ];
        // She goes aboard before anybody could shoot.
        Figure[] seen =
        [
            Target("ingrid", "Skarn").At(gangway),
            Guard("aide1", "Shieldman").At(gangway.ToTheLeft(1.9f).Ahead(-0.8f)),
            Guard("aide2", "Heavy").At(gangway.ToTheLeft(-1.8f).Ahead(-1.1f)),
        ];
        var film = new Cutscene(Film);
        // The 4 in WhenAny brings the lifeguard when four of the six troopers are dead, so two may
        // still be fighting. Marksman 3 enters 5 seconds after lifeguard 0 appears. Skarn and
        // marksman 4 wait until all three lifeguards and marksman 3 are down, and 5 seconds more.
        return new("sc_bb1", start)
        {
            film,
            seen,
            When(Start).Then(film.Play),
            When(film.IsOver).Then([.. seen.Select(Remove)]),
            marksmen,
            convoy,
            convoy.SelectMany(truck => truck.UnloadsAt(Halt)),
            skarn,
            lifeguard,
            line.Select((place, i) => StandAt($"line{i}", place)),
            new Ride("launch", "Boat", Basin.At(-40, 20), Basin.At(-12, 42), Basin.At(-3, 56), Basin.At(-2.4f, 62)),
            Drum("drum").At(Apron.At(35, 102)),
            Apron.CoverPoints(),
            Spotter(),
            When(film.IsOver).After(1).Then(Radio("TX_Radio_Skarn_Who")),
            When(film.IsOver).After(4).Then(Alert(marksmen[0])),
            When(marksmen[0].Dies).After(2).Then(Enter(marksmen[1], "ambush"), Radio("TX_Radio_Skarn_Second")),
            When(marksmen[1].Dies)
                .After(1)
                .Then([
                    .. convoy.SelectMany(truck => truck.SetsOff),
                    Radio("TX_Radio_Skarn_Convoy"),
                    .. troops.Select(Tag),
                ]),
            WhenAny(4, [.. troops.Select(trooper => trooper.Dies)])
                .After(2)
                .Then([.. Sent(lifeguard), Radio("TX_Radio_Skarn_Taunt")]),
            When(lifeguard[0].Appears).After(5).Then(Enter(marksmen[2], "ambush"), Radio("TX_Radio_Skarn_Stacks")),
            WhenDown([.. lifeguard, marksmen[2]]).After(1).Then(Radio("TX_Radio_Skarn_Closed")),
            WhenDown([.. lifeguard, marksmen[2]])
                .After(5)
                .Then([ClearTheDead, .. Sent(skarn), Enter(marksmen[3], "ambush"), UrgentRadio("TX_Radio_Skarn_Runs")]),
            When(skarn.Appears).After(5).Unless(marksmen[3].Dies).Then(Radio("TX_Radio_Skarn_Last")),
        };
    }

    /// <summary>Round her on the quay, and up to the silo.</summary>
    public static SceneObject Flight() =>
        Cutscene.Flight(
            Film,
            gangway.Position + Vector3.UnitY * 1.5f,
            Perches.Silo,
            (0, new(-5.5f, 0.2f, -4)),
            (2, new(-1, 0, -4.2f)),
            (3.6f, new(2.2f, 0.6f, -5))
        );

    /// <param name="lane">Metres north of the road's middle.</param>
    static Ride Truck(int number, float lane, float from, float to, Figure[] troops)
    {
        // Truck 1 waits at 29 and its route ends at 14; truck 2 waits at 41, 12 metres behind, and
        // ends at 26.
        return new Ride($"truck{number}", "Truck", On(from), On(Port.Gate), On(70), On(to).Waiting(), On(to - 15))
            .AtSpeed(10)
            .Later()
            .DrivenBy(Driver($"driver{number}"))
            .Carrying(troops);

        Place On(float east) => Apron.At(east, Port.GateRoad + lane);
    }
}
