/*
 * Builds a scenario with three targets on the quay and a load that hangs from the crane's hook.
 * When the first load is destroyed, a second is spawned after a delay. When the three tallymen are
 * down, by whatever means, a lorry brings a squad of four to places round the spot where they
 * stood. Make creates the figures, loads and lorry, and its rules join them by deaths and by the
 * lorry's stops.
 */
using Vaskel.Content.Characters;
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content.PortMissions;

/// <summary>The crane's load of fuel passes first over the dockers, then over the three tallymen.</summary>
/// <remarks>The crane goes on working, and the squad that comes to look stands in the same place.</remarks>
static class Overhead
{
    /// <summary>
    /// The lorry's waiting stop, counted from 0, is the one at 33. Halt - 1 is the stop at 66,
    /// where the dead are cleared before the squad gets out.
    /// </summary>
    const int Halt = 3;
    const float BackToShip = 15; // seconds that the empty hook takes

    public static Scenario Make()
    {
        Figure[] tallymen =
        [
            Tallyman(1).At(Apron.At(15.2f, 98.2f, 20)).Doing(Activity.Explain).FleesTo(Apron.Gangway).InStory(),
            Tallyman(2).At(Apron.At(16.8f, 99.8f, 235)).Doing(Activity.Listen).FleesTo(Apron.Gangway),
            Tallyman(3).At(Apron.At(14, 100.2f, 130)).Doing(Activity.Listen).FleesTo(Apron.HutDoor),
        ];
        // Both hang from the same hook, so the second is held back with Later until BackToShip
        // seconds after the first is gone.
        var (load, nextLoad) = (Load("load"), Load("nextLoad").Later());
        // Each of these four places makes one man of the squad and one StandAt, scene0 to scene3.
        Place[] scene = [Apron.At(13.6f, 98.6f), Apron.At(15.6f, 97.6f), Apron.At(17.6f, 99), Apron.At(15.4f, 100.4f)];
        Figure[] squad =
        [
            .. scene.Select(
                (_, i) => new Figure($"squad{i}", "squad", "Army", "Deckhand").TakesCover("scene").HitsOneIn(12)
            ),
        ];
        var lorry = new Ride("lorry", "Truck", Road(142), Road(Port.Gate), Road(66), Road(33).Waiting(), Road(18))
            .AtSpeed(11)
            .Later()
            .DrivenBy(Driver("driver"))
            .Carrying(squad);
        // The radio lines at 6.5 and 11.5 seconds are left out once the alarm has gone, and the
        // one that follows the alarm is sent only if the load was still there.
        return new("sc_sr1", Perches.Silo, secondsUntilAlarm: 120)
        {
            tallymen,
            load,
            nextLoad,
            lorry,
            lorry.UnloadsAt(Halt),
            scene.Select((place, i) => StandAt($"scene{i}", place)),
            new Fixture(PortTerminal.Hoist, PortTerminal.HoistRound),
            Civilian("docker1", "Docker").At(Apron.At(5.6f, 99, 60)).Doing(Activity.Explain),
            Civilian("docker2", "Docker").At(Apron.At(6.8f, 100.6f, 220)).Doing(Activity.Listen),
            Civilian("docker3", "SmokingDocker").At(Deck.At(2.6f, 99, -70)).Smoking(),
            Guard("round", "Deckhand")
                .TakesCover("apron")
                .Walks(Apron.At(24, 88, 200).Pausing(5), Apron.At(8, 84).LookingRound()),
            Guard("road", "Deckhand").TakesCover("apron").At(Apron.At(33, 109, 200)),
            Apron.CoverPoints(),
            Spotter(),
            When(Start).Then([.. tallymen.Select(Tag)]),
            When(Start).After(1).Then(Radio("TX_Radio_Overhead_Who")),
            When(Start).After(6.5f).Unless(Alarm).Then(Radio("TX_Radio_Overhead_Load")),
            When(Start).After(11.5f).Unless(Alarm).Then(Radio("TX_Radio_Overhead_Dockers")),
            When(Alarm).OnlyBefore(load.Dies).After(1.5f).Then(Radio("TX_Radio_Overhead_Run")),
            When(load.Dies).After(BackToShip).Then(Spawn(nextLoad), Radio("TX_Radio_Overhead_Next")),
            WhenDown(tallymen)
                .After(1.5f)
                .Then([.. lorry.SetsOff, .. squad.Select(Tag), Radio("TX_Radio_Overhead_Lorry")]),
            When(lorry.Reaches(Halt - 1)).Then(ClearTheDead),
            When(lorry.IsEmpty).After(2).Then(Radio("TX_Radio_Overhead_Again")),
        };
    }

    static Figure Tallyman(int number) => Target($"tallyman{number}", "Tallyman");

    static Figure Load(string name) => new Figure(name, "drum", "Things", "HangingLoad").HangingFrom(PortTerminal.Hook);

    static Place Road(float east) => Apron.At(east, Port.GateRoad - 2);
}
