using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The road up to the gate of the works. A person who faces 0 degrees faces the power house.</summary>
public static class Approach
{
    public static readonly Place Gate = At(-8, DamWorks.GateLine - 2);

    /// <summary>Behind the blocks that stand on and beside the road, from the gate outwards.</summary>
    public static readonly Place[] Barriers = [At(-13.5f, -107), At(-7, -118), At(-16, -133), At(-5.5f, -146)];

    /// <summary>Out of sight behind the containers of the Tollkeepers' road block.</summary>
    public static readonly Place[] RoadBlock = [At(-7, -184), At(1.5f, -174), At(-14.5f, -176)];

    // Inside the gate.
    public static readonly Place LeftLeaf = At(-6.4f, DamWorks.GateLine + 1, 180);
    public static readonly Place RightLeaf = At(-9.8f, DamWorks.GateLine + 1, 170);

    static Place At(float x, float z, float facing = 0) => new(new(x, 0, z), facing);
}
