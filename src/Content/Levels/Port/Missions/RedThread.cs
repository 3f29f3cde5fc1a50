using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>Four marksmen wait for the player, one after the other and each farther off. Only their lasers show where.</summary>
static class RedThread
{
    public static Scenario Make()
    {
        Figure[] marksmen =
        [
            Marksman(1, Perches.BridgeWing(20), seconds: 15).InStory(),
            Marksman(2, Perches.OnCrane(Port.NorthCrane, 12, 0), seconds: 14).Later(),
            Marksman(3, Apron.At(33, 122, -8), seconds: 13).Later(),
            Marksman(4, Apron.At(11, 84, 2), seconds: 13).Later(),
        ];
        return new("sc_sr5", Perches.IcePlant)
        {
            marksmen,
            marksmen
                .Zip(marksmen[1..])
                .Select(
                    (pair, i) =>
                        When(pair.First.Dies)
                            .After(2.5f)
                            .Then(Enter(pair.Second, "ambush"), Radio($"TX_Radio_Thread_{i + 2}"))
                ),
            Civilian("docker", "Docker")
                .Walks(Apron.At(18, 172, 0).Pausing(4), Apron.At(22, 160).LookingRound())
                .FleesTo(Apron.HutDoor),
            Spotter(),
            When(Start).After(1).Then(Radio("TX_Radio_Thread_Quiet")),
            When(Start).After(4).Then(Alert(marksmen[0])),
            When(Start).After(6).Unless(marksmen[0].Dies).Then(Radio("TX_Radio_Thread_1")),
        };
    }

    /// <param name="seconds">From when he sees the player until he fires.</param>
    internal static Figure Marksman(int number, Place place, float seconds) =>
        new Figure($"marksman{number}", "marksman", "Army", "Marksman")
            .At(place)
            .Behaving(FormattableString.Invariant($"vaskelfire:times=1,{seconds - 7},4,2"));
}
