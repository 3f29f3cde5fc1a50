using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>Only their lasers show where marksmen wait: four alone, two pairs, and their teacher.</summary>
static class RedThread
{
    const float Lull = 3; // seconds between one turn and the next
    const float Opening = 4; // seconds until the first takes aim
    const float Shining = 1.9f + 6; // seconds from when a marksman appears until his laser has shone for six seconds

    public static Scenario Make()
    {
        var first = Marksman(1, Perches.BridgeWing(20), seconds: 11).InStory();
        // In a pair, the slower one leaves time to find both.
        Figure[][] turns =
        [
            [first],
            [Hidden(2, Perches.OnCrane(Port.NorthCrane, 12, 0), seconds: 10)],
            [Hidden(3, Apron.At(33, 122), seconds: 10)],
            [Hidden(4, Apron.At(11, 84), seconds: 10)],
            [
                Hidden(5, Lanes.OnStack(40.6f, 141, 3), seconds: 11),
                Hidden(6, Perches.OnCrane(Port.NorthCrane, 4, 0), seconds: 17),
            ],
            [Hidden(7, Lanes.OnStack(61.1f, 141, 3), seconds: 11), Hidden(8, Apron.At(30, 74), seconds: 17)],
            [Hidden(9, Perches.SiloEast.Ahead(-1), seconds: 12).Called("TX_Name_Teacher")],
        ];
        return new("sc_sr5", Perches.IcePlant)
        {
            turns.SelectMany(turn => turn),
            turns[1..]
                .Select(
                    (turn, before) =>
                        WhenDown(turns[before])
                            .After(Lull)
                            .Then([.. turn.Select(man => Enter(man, "ambush")), Radio($"TX_Radio_Thread_{before + 2}")])
                ),
            Civilian("docker", "Docker")
                .Walks(Apron.At(18, 172, 0).Pausing(4), Apron.At(22, 160).LookingRound())
                .FleesTo(Apron.HutDoor),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Thread_Quiet")),
            When(Start).After(Opening).Then(Alert(first)),
            When(Start).After(Opening + Shining).Unless(first.Dies).Then(Count("shone")),
            turns[1..]
                .SelectMany(turn => turn)
                .Select(man => When(man.Appears).After(Shining).Unless(man.Dies).Then(Count("shone"))),
            When(Start).After(Opening + 2).Unless(first.Dies).Then(Radio("TX_Radio_Thread_1")),
        };
    }

    static Figure Hidden(int number, Place place, float seconds) =>
        Marksman(number, place.LookingAt(Perches.IcePlant.Position) with { Pitch = 0 }, seconds).Later();

    /// <param name="seconds">How long after seeing the player he fires.</param>
    internal static Figure Marksman(int number, Place place, float seconds) =>
        new Figure($"marksman{number}", "marksman", "Army", "Marksman")
            .At(place)
            .Behaving(FormattableString.Invariant($"vaskelfire:times=1,{seconds - 7},4,2"));
}
