/*
 * Gathers the dam's scenarios for the pack: each mission's Make is called, and In groups the
 * results under the dam level or the turbine hall.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

sealed class DamScenarios() : ScenariosPack(DamLevel.Region)
{
    /// <summary>
    /// The duel goes in with null for its level, and is converted by ToData here because it doesn't
    /// pass through In.
    /// </summary>
    public override IEnumerable<(string? Level, ScenarioData Data)> Scenarios() =>
        [
            .. In(
                DamLevel.Name,
                LongWalk.Make(),
                TheGate.Make(),
                BlindSpot.Make(),
                ColdComfort.Make(),
                Sappers.Make(),
                ThinIce.Make(),
                Surrounded.Make(),
                BrekksBet.Make(),
                Commander.Make(),
                HighWatch.Make()
            ),
            .. In(TurbineHall.Name, FriendOrFoe.Make(), LightsOut.Make()),
            (null, OnWallAndIce().ToData()),
        ];

    static Duel OnWallAndIce() => new("sc_pvp1", WallAndIce.Wall, WallAndIce.Ice) { Shows = [DamLevel.Hides] };
}
