using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>Bombers run up the road through the snow, at the gate that two engineers hold shut.</summary>
static class TheGate
{
    public static Scenario Make()
    {
        Figure[] bombers =
        [
            Bomber(1, Approach.FarMiddle),
            Bomber(2, Approach.FarLeft),
            Bomber(3, Approach.FarRight),
            Bomber(4, Approach.FarRight),
            Bomber(5, Approach.FarLeft),
            Bomber(6, Approach.FarMiddle),
        ];
        Figure[] escorts = [Escort(1, Approach.FarRight), Escort(2, Approach.FarLeft)];
        return new("sc_sr2", Vantages.Roof, secondsUntilAlarm: 4)
        {
            bombers,
            escorts,
            Civilian("keeper1", "Engineer").At(Approach.LeftLeaf),
            Civilian("keeper2", "Engineer").At(Approach.RightLeaf),
            new CoverPoint("gate", Approach.Gate, SMk_Cover.SMk_CoverType.Exit_Multiple),
            Approach.Barriers.Select((place, i) => CoverAt($"barrier{i}", place)),
            Guard("portrait", "Bomber").Later().InStory(),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Gate_Who")),
            When(Alarm).Then(Send(bombers[0])),
            When(bombers[0].Dies)
                .After(1)
                .Then([Radio("TX_Radio_Gate_Charge"), .. Send(bombers[1]), Spawn(escorts[0])]),
            When(bombers[0].Dies).After(3).Then(Send(bombers[2])),
            WhenAll(bombers[1].Dies, bombers[2].Dies)
                .After(2)
                .Then([Radio("TX_Radio_Gate_Three"), .. Send(bombers[3]), .. Send(bombers[4])]),
            WhenAll(bombers[1].Dies, bombers[2].Dies).After(4.5f).Then([.. Send(bombers[5]), Spawn(escorts[1])]),
        };

        static Figure Bomber(int number, Place from) =>
            new Figure($"bomber{number}", "bomber", "Army", "Bomber")
                .At(from)
                .Behaving("enemysuicidebomber:coverWildcard=gate")
                .Later();

        static Figure Escort(int number, Place from) => Guard($"escort{number}", "Ranger").At(from).Later();

        static Effect[] Send(Figure bomber) => [Spawn(bomber), Tag(bomber)];
    }
}
