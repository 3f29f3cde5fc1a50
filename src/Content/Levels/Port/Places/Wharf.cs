using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The places on the fish quay. A person who faces 185 degrees faces the lighthouse.</summary>
public static class Wharf
{
    public static readonly Place[] Cover =
    [
        At(-98, 219),
        At(-90, 224),
        At(-80, 219),
        At(-68, 223),
        At(-60, 219),
        At(-28, 219),
        At(-18, 220),
    ];

    public static Place At(float x, float z, float facing = 185) => new(new(x, 0, z), facing);

    /// <summary>In front of the gate of a store, counted from the west.</summary>
    public static Place Store(int number) => new(PortFishQuay.StoreFront(number) - Vector3.UnitZ * 1.2f, 180);
}
