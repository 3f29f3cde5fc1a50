using Vaskel.Content.Scenarios;

namespace Vaskel.Content;

/// <summary>The positions of the player and of the enemy's marksmen in the port.</summary>
public static class Perches
{
    public const float SiloRoof = 24;
    public const float Gallery = 17;
    public const float IcePlantRoof = 18;

    public static readonly Vector3 SiloFoot = new(40, 0, 14);
    public static readonly Vector3 IcePlantFoot = new(14, 0, 226);

    /// <summary>At the roof's north-west corner, looking along the quay.</summary>
    public static readonly Place Silo = new(SiloFoot + new Vector3(-6.2f, SiloRoof, 6.6f), -12, Pitch: 10);

    /// <summary>At the roof's north-east corner, looking at the road from the gate.</summary>
    public static readonly Place SiloEast = new(SiloFoot + new Vector3(6.4f, SiloRoof, 6.4f), 47, Pitch: 11);

    /// <summary>On the gallery, looking across the basin at the fish quay.</summary>
    public static readonly Place Lighthouse = new Place(Port.Mole[^1] + Vector3.UnitY * Gallery, 6, Pitch: 6).Ahead(
        2.2f
    );

    /// <summary>On the gallery, looking at the freighter's side.</summary>
    public static readonly Place LighthouseEast = new Place(
        Port.Mole[^1] + Vector3.UnitY * Gallery,
        53,
        Pitch: 7
    ).Ahead(2.2f);

    /// <summary>Down on the head of the breakwater, a man's height above the water.</summary>
    public static readonly Place MoleHead = new Place(Port.Mole[^1], 52, Pitch: -4).Ahead(8);

    /// <summary>Looking south, under the cranes.</summary>
    public static readonly Place IcePlant = new(IcePlantFoot + new Vector3(2, IcePlantRoof, -3.7f), 181, Pitch: 3);

    /// <summary>On the freighter's bow, looking aft over its hatches.</summary>
    public static readonly Place Forecastle = new(
        Port.Berth + new Vector3(0, Freighter.Forecastle, -35.8f),
        0,
        Pitch: -2
    );

    public static IEnumerable<Place> All =>
        [Silo, SiloEast, Lighthouse, LighthouseEast, MoleHead, IcePlant, Forecastle];

    /// <summary>The end of the bridge's wing on the side of the quay.</summary>
    public static Place BridgeWing(float facing) =>
        new(Port.Berth + new Vector3(7.8f, Freighter.BridgeDeck, 0.9f - Freighter.HouseFront), facing);

    public static Place SeawardWing => new(BridgeWing(0).Position - Vector3.UnitX * 15.8f, -100);

    /// <summary>On one of a crane's galleries, which look north and south.</summary>
    /// <param name="across">Metres from the legs at the water's side.</param>
    public static Place OnCrane(Vector3 crane, float across, float facing) =>
        new(
            crane + new Vector3(across, Cranes.Portal, MathF.CopySign(Cranes.Stride + 1.4f, 90 - MathF.Abs(facing))),
            facing
        );
}
