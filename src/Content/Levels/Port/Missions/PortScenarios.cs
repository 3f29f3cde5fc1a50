/*
 * Gathers the port's scenarios into one pack and ties them to the level they are played in, the
 * port or the hold. Make builds each scenario anew when the list is evaluated. The duel is added
 * as a pair of its own, because it has no level name.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content.PortMissions;

sealed class PortScenarios() : ScenariosPack(Port.Region)
{
    public override IEnumerable<(string? Level, ScenarioData Data)> Scenarios() =>
        [
            .. In(
                PortLevel.Name,
                Overhead.Make(),
                Bookkeeper.Make(),
                Plate.Make(),
                SafePassage.Make(),
                RedThread.Make()
            ),
            .. In(
                PortLevel.Name,
                Breakwater.Make(),
                Boarders.Make(),
                HarbourTour.Make(),
                NoStopping.Make(),
                HarbourMaster.Make(),
                NightShift.Make()
            ),
            .. In(HoldLevel.Name, Hostage.Make(), Stowaways.Make()),
            (null, MoleAndQuay().ToData()),
        ];

    static Duel MoleAndQuay() => new("sc_pvp1", AcrossTheWater.Mole, AcrossTheWater.Quay) { Shows = [PortLevel.Hides] };
}
