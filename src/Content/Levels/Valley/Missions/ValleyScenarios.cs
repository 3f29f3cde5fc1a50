/*
 * Collects the missions of the valley and the inn and the duel across the lake, each paired with a
 * level name or, for the duel, null. The valley's missions pass through WithTheBoat, which extends
 * their data on the way.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

sealed class ValleyScenarios() : ScenariosPack("RegionSHP")
{
    public override IEnumerable<(string? Level, ScenarioData Data)> Scenarios() =>
        [
            .. WithTheBoat(
                MarketDay.Make(),
                TwoBirds.Make(),
                FuelBill.Make(),
                TheBell.Make(),
                TheWitness.Make(),
                TheSergeant.Make(),
                HoldTheBridge.Make(),
                LateDelivery.Make(),
                ThePaymaster.Make(),
                Curfew.Make()
            ),
            .. In(InnLevel.Name, ClosingTime.Make(), TheBackRoom.Make()),
            (null, AcrossTheLake().ToData()),
        ];

    /// <summary>A duel sends the boat away, and the level may stay loaded after that.</summary>
    static IEnumerable<(string? Level, ScenarioData Data)> WithTheBoat(params Scenario[] missions)
    {
        foreach (var mission in In(ValleyLevel.Name, missions))
        {
            // This changes the mission's own data, so passing the same data through twice would
            // list the set twice.
            mission.Data.enableSets += $",{ValleyCountryside.Cruise}";
            yield return mission;
        }
    }

    /// <summary>
    /// The set marked with an exclamation mark must stay the one that WithTheBoat adds.
    /// </summary>
    static Duel AcrossTheLake() =>
        new("sc_pvp1", Lakeside.TownShore, Lakeside.MountainShore)
        {
            FirstSight = Lakeside.BelowTheCastle,
            Shows = [ValleySites.QuaySide, ValleySites.Hides, $"!{ValleyCountryside.Cruise}"],
        };
}
