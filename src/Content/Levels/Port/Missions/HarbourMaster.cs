using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>Ingrid Skarn stays aboard behind two marksmen, until a convoy has cleared the quay for her run to a launch.</summary>
static class HarbourMaster
{
    const int Halt = 3;

    public static Scenario Make()
    {
        Figure[] marksmen =
        [
            RedThread.Marksman(1, Perches.OnCrane(Port.SouthCrane, 7, 165), seconds: 16),
            RedThread.Marksman(2, Perches.OnCrane(Port.NorthCrane, 18.4f, 175), seconds: 14).Later(),
        ];
        Figure[] troops =
        [
            .. Enumerable.Range(1, 6).Select(i => Guard($"trooper{i}", i % 3 == 0 ? "Shieldman" : "Deckhand")),
        ];
        Ride[] convoy =
        [
            Truck(1, lane: 2, from: 142, to: 29, troops[..3]),
            Truck(2, lane: -2, from: 150, to: 41, troops[3..]),
        ];
        var skarn = Target("skarn", "Skarn")
            .Called("TX_Name_Skarn")
            .Tough(2)
            .At(Apron.At(8, 147))
            .FleesTo(Apron.At(1.2f, 62))
            .Later()
            .InStory();
        var bodyguard = Guard("bodyguard", "Heavy").Tough(2).At(Apron.At(11, 147)).Later();
        return new("sc_bb1", Perches.Silo)
        {
            marksmen,
            convoy,
            convoy.SelectMany(truck => truck.UnloadsAt(Halt)),
            skarn,
            bodyguard,
            new Ride("launch", "Boat", Basin.At(-40, 20), Basin.At(-12, 42), Basin.At(-3, 56), Basin.At(-2.4f, 62)),
            Drum("drum").At(Apron.At(35, 102)),
            Apron.CoverPoints(),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Skarn_Who")),
            When(Start).After(4).Then(Alert(marksmen[0])),
            When(marksmen[0].Dies).After(2).Then(Enter(marksmen[1], "ambush"), Radio("TX_Radio_Skarn_Second")),
            When(marksmen[1].Dies)
                .After(1)
                .Then([
                    .. convoy.SelectMany(truck => truck.SetsOff),
                    Radio("TX_Radio_Skarn_Convoy"),
                    .. troops.Select(Tag),
                ]),
            WhenAny(5, [.. troops.Select(trooper => trooper.Dies)])
                .After(2)
                .Then(Spawn(skarn), Spawn(bodyguard), Tag(skarn), Radio("TX_Radio_Skarn_Runs")),
        };
    }

    /// <param name="lane">Metres north of the road's middle.</param>
    static Ride Truck(int number, float lane, float from, float to, Figure[] troops)
    {
        return new Ride($"truck{number}", "Truck", On(from), On(Port.Gate), On(70), On(to).Waiting(), On(to - 3))
            .AtSpeed(10)
            .Later()
            .DrivenBy(Driver($"driver{number}"))
            .Carrying(troops);

        Place On(float east) => Apron.At(east, Port.GateRoad + lane);
    }
}
