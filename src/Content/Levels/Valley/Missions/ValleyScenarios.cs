using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

sealed class ValleyScenarios() : ScenariosPack("RegionSHP")
{
    public override IEnumerable<(string? Level, ScenarioData Data)> Scenarios() =>
        [
            .. In(
                ValleyLevel.Name,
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

    static Duel AcrossTheLake() =>
        new("sc_pvp1", Lakeside.TownShore, Lakeside.MountainShore)
        {
            Shows = [ValleySites.QuaySide, ValleySites.Hides, "!Cruise"],
        };
}
