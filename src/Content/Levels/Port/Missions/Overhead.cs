using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>Three tallymen count what the crane brings. Its load of fuel passes over the dockers first, and then over them.</summary>
static class Overhead
{
    public static Scenario Make()
    {
        Figure[] tallymen =
        [
            Tallyman(1).At(Apron.At(15.2f, 98.2f, 20)).Doing(Activity.Explain).FleesTo(Apron.Gangway).InStory(),
            Tallyman(2).At(Apron.At(16.8f, 99.8f, 235)).Doing(Activity.Listen).FleesTo(Apron.Gangway),
            Tallyman(3).At(Apron.At(14, 100.2f, 130)).Doing(Activity.Listen).FleesTo(Apron.HutDoor),
        ];
        var load = new Figure("load", "drum", "Things", "HangingLoad").HangingFrom(PortTerminal.Hook);
        return new("sc_sr1", Perches.Silo, secondsUntilAlarm: 120)
        {
            tallymen,
            load,
            new Fixture(PortTerminal.Hoist, PortTerminal.HoistRound),
            Civilian("docker1", "Docker").At(Apron.At(5.6f, 99, 60)).Doing(Activity.Explain),
            Civilian("docker2", "Docker").At(Apron.At(6.8f, 100.6f, 220)).Doing(Activity.Listen),
            Civilian("docker3", "Docker").At(Deck.At(2.6f, 99, -70)),
            Guard("round", "Deckhand").Walks(Apron.At(24, 88, 200).Pausing(5), Apron.At(8, 84).LookingRound()),
            Guard("road", "Deckhand").At(Apron.At(33, 109, 200)),
            Apron.CoverPoints(),
            Spotter(),
            When(Start).Then([.. tallymen.Select(Tag)]),
            When(Start).After(1).Then(Radio("TX_Radio_Overhead_Who")),
            When(Start).After(6.5f).Unless(Alarm).Then(Radio("TX_Radio_Overhead_Load")),
            When(Start).After(11.5f).Unless(Alarm).Then(Radio("TX_Radio_Overhead_Dockers")),
            When(Alarm).After(1.5f).Then(Radio("TX_Radio_Overhead_Run")),
        };
    }

    static Figure Tallyman(int number) => Target($"tallyman{number}", "Tallyman");
}
