/*
 * Gives boats places on the water, 1.8 metres below the quays.
 */
using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The port's water.</summary>
public static class Basin
{
    public static Place At(float x, float z) => new(new(x, Port.WaterLevel, z));
}
