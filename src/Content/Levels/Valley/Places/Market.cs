using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The places on and around the town's market. A person who faces 170 degrees faces the lookout.</summary>
public static class Market
{
    // Where people stand.
    public static readonly Place Fountain = At(1.2f, -4.4f, 190);
    public static readonly Place Bench = At(-4.15f, 1.35f, 90);
    public static readonly Place FruitStall = At(-12.9f, 7.9f, 150);
    public static readonly Place BeforeFruitStall = At(-9.6f, 7.2f, -30);
    public static readonly Place ClothStall = At(-2.3f, 12.2f, 165);
    public static readonly Place BreadStall = At(6.9f, 12.6f, 200);
    public static readonly Place BeforeBreadStall = At(6.2f, 10.2f, 15);
    public static readonly Place HayCart = At(10.4f, -6.2f, 120);
    public static readonly Place BesideHayCart = At(9.6f, -4.4f, 150);
    public static readonly Place Porch = At(-18.5f, 23.5f, 172);

    // The open ground round the fountain.
    public static readonly Place West = At(-9, -3, 200);
    public static readonly Place NorthWest = At(-6.5f, 6, 170);
    public static readonly Place North = At(0, 8.5f, 170);
    public static readonly Place East = At(8.5f, 2, 170);
    public static readonly Place SouthEast = At(6, -9, 170);
    public static readonly Place SouthWest = At(-5, -9, 190);
    public static readonly Place EastEdge = At(20, -8, 140);

    // Places behind things that stop a bullet from the lookout, or look as if they might.
    public static readonly Place BehindHayCart = At(12.6f, -5.2f, 170);
    public static readonly Place BehindOtherCart = At(-13.4f, -6.6f, 165);
    public static readonly Place BehindCrates = At(17.8f, -1.4f, 175);
    public static readonly Place BehindFountain = At(-0.6f, 4.4f, 170);
    public static readonly Place BehindPlanter = At(-13.6f, 24.8f, 165);

    // The ways out.
    public static readonly Place InnDoor = At(-19.3f, 25.2f, 0);
    public static readonly Place TallHouseDoor = At(-7, 28.6f, 0);
    public static readonly Place ShopDoor = At(24.6f, 6, 90);
    public static readonly Place WestDoor = At(-25, -12, -90);

    /// <summary>Metres from the market's middle, as seen from the ledge.</summary>
    public static Place At(float right, float forward, float facing) =>
        new(ValleyGround.Land.At(Valley.Market + new Vector2(right, forward)), facing);
}
