using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The places in the freighter's hold, which runs forward from its after bulkhead.</summary>
public static class Hold
{
    /// <summary>The player's place, looking at the containers' doors.</summary>
    public static readonly Place Aft = At(0, 4, 0);

    /// <summary>The player's place, looking at the containers' backs.</summary>
    public static readonly Place Forward = At(0, 46.6f, 180);

    /// <summary>Between the forward bulkhead and the boards, facing the door in them.</summary>
    public static readonly Place BehindBoards = Forward.Ahead(-1.3f);

    /// <summary>The middle of the doors of each container that can open, looking out.</summary>
    public static readonly Place[] Mouths =
    [
        At(5.2f, 16, 192),
        At(-5.4f, 17, 172),
        At(1.9f, 24.5f, 180),
        At(-1.9f, 23.5f, 180),
    ];

    public static readonly Place[] Cover =
    [
        At(2.4f, 14.4f, 190),
        At(-2.6f, 15, 165),
        At(3.6f, 36, -18),
        At(-3.4f, 35, 16),
    ];

    public static Place At(float x, float z, float facing) => new(new(x, 0, z), facing);
}
