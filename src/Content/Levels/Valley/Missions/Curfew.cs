/*
 * Sets up a defence of the market, in which an Onslaught sends attackers from four doors and the
 * player stands on the lookout's platform. The StandAt places are spots behind or before the
 * market's furniture.
 */
using Vaskel.Content.Scenarios;
using static Vaskel.Content.Scenarios.Script;

namespace Vaskel.Content;

/// <summary>The valley's arena: the garrison attacks the empty market from four doors, the player defends it.</summary>
static class Curfew
{
    public static Scenario Make() =>
        new("sc_ar1", Lookout.Platform, secondsUntilAlarm: 3)
        {
            new Onslaught(
                [Market.InnDoor, Market.TallHouseDoor, Market.ShopDoor, Market.WestDoor],
                [Market.North, Market.West, Market.SouthEast, Market.East],
                ["Private", "Corporal"],
                ["Private", "Corporal", "Scout"],
                ["Corporal", "Scout", "Officer"],
                ["Scout", "Officer", "Mercenary"]
            )
            {
                // There are as many calls as lists of decks above, four of each; keep them equal
                // when adding one.
                Calls = ["TX_Radio_Curfew_1", "TX_Radio_Curfew_2", "TX_Radio_Curfew_3", "TX_Radio_Curfew_4"],
            },
            StandAt("hay", Market.BehindHayCart),
            StandAt("cart", Market.BehindOtherCart),
            StandAt("crates", Market.BehindCrates),
            StandAt("fountain", Market.BehindFountain),
            StandAt("planter", Market.BehindPlanter),
            StandAt("bread", Market.BeforeBreadStall with { Facing = 170 }),
            StandAt("fruit", Market.BeforeFruitStall with { Facing = 170 }),
            StandAt("west", Market.SouthWest),
            Spotter(),
        };
}
