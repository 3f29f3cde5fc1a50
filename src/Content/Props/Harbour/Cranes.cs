namespace Vaskel.Content;

/// <summary>What loads ships.</summary>
public static class Cranes
{
    /// <summary>Metres from the rail beside the water to the other one, which lies to its right.</summary>
    public const float Gauge = 17;
    public const float Portal = 14;
    public const float Boom = 29;

    /// <summary>Metres from the middle to the legs in front of it and behind it.</summary>
    public const float Stride = 7;

    const float Leg = 1.2f;
    const float Outreach = 25;
    const float Backreach = Gauge + 10;

    /// <summary>A gantry on rails that run along z. Its boom reaches out over the water, to the left.</summary>
    public static SceneObject Gantry(Colour paint) =>
        Build.Object(
            "Gantry crane",
            Frame(paint).At(z: Stride),
            Frame(paint).Scaled(1, 1, -1).At(z: -Stride),
            Carriage(paint),
            Carriage(paint).At(Gauge),
            Top(paint).At(y: Boom),
            Build.SmallParts(0.15f),
            Build.Solid(),
            Build.MadeOf("Metal")
        );

    /// <summary>The trolley under a gantry's boom. It hangs from its origin.</summary>
    public static SceneObject Trolley() =>
        Build.Object(
            "Trolley",
            Build.Box(3, 0.7f, 3.6f, Enamel.Yellow).At(y: -0.7f),
            Build.Box(2.2f, 2.3f, 2, Enamel.White, bevel: 0.1f).At(2.6f, -2.9f),
            Build.Box(2.26f, 0.9f, 2.06f, Glass.Dark).At(2.6f, -1.9f)
        );

    /// <summary>Two ropes of one metre that hang from its origin, to be stretched.</summary>
    public static SceneObject Ropes() =>
        Build.Object(
            "Ropes",
            Build.Several(
                2,
                i => Build.Wire(0.06f, Steel.Black, new(i * 0.4f - 0.2f, 0, 0), new(i * 0.4f - 0.2f, -1, 0))
            ),
            Build.Shadowless()
        );

    /// <summary>The hook's point is at its origin.</summary>
    public static Group Hook() =>
        Build.Group(
            Build.Box(0.7f, 0.8f, 0.35f, Enamel.Yellow, bevel: 0.1f).At(y: 0.4f),
            Build.Box(0.14f, 0.45f, 0.14f, Steel.Black)
        );

    // Two legs with the beams between them, and a gallery on the outer side.
    static Group Frame(Colour paint) =>
        Build.Group(
            Build.Several(2, i => Build.Box(Leg, Boom - 1, Leg, paint).Grounded(12, 0.15f).At(i * Gauge, 1.4f)),
            Build.Box(Gauge, 1.3f, 1, paint).At(Gauge / 2, Portal - 1.3f),
            Build.Beam(new(0, Boom - 1, 0), new(Gauge, Portal, 0), 0.6f, paint),
            Build.Box(Gauge, 0.9f, 0.9f, paint).At(Gauge / 2, Boom - 0.6f),
            Steelwork.Catwalk(Gauge + 4, 1.6f, Enamel.White).Turned(90).At(Gauge / 2, Portal, 1.4f),
            Build.Beam(new(0, Boom, 0), new(1, Boom + 14, 1 - Stride), 0.7f, paint),
            Build.Detail(
                Steelwork.Ladder(Portal, Enamel.White).At(Gauge, 1, 0.75f),
                Build.Several(
                    2,
                    i => Steelwork.WarningStripes(1.6f, Leg).Turned(roll: 90).At(i * Gauge + Leg / 2, 2.4f, 0.62f)
                )
            )
        );

    // The wheels and beams on one rail.
    static Group Carriage(Colour paint) =>
        Build.Group(
            Build.Box(1, 1.1f, 2 * Stride, paint.Lit(0.9f)).At(y: 4.5f),
            Build.Box(1, 1, 2 * Stride, paint).At(y: Boom - 0.7f),
            Build.Several(2, i => Build.Box(1.1f, 1.3f, 4.4f, Steel.Gun, bevel: 0.2f).At(0, 0.1f, (i * 2 - 1) * Stride))
        );

    static Group Top(Colour paint)
    {
        var apex = new Vector3(1, 14, 0);
        var girder = Build.Group(
            Build.Box(Outreach + Backreach, 1.4f, 0.7f, paint).At((Backreach - Outreach) / 2, 0.3f),
            Build.Several(3, i => Build.Box(2.6f, 1.44f, 0.74f, Enamel.White).At(1.25f - Outreach + i * 5.2f, 0.28f)),
            Build.Wire(0.1f, paint, new(3 - Outreach, 1.7f, 0), apex, new(Backreach - 1, 1.7f, 0)),
            Build.Wire(0.1f, paint, new(-Outreach / 2, 1.7f, 0), apex)
        );
        return Build.Group(
            girder.At(z: 1.3f),
            girder.At(z: -1.3f),
            Build.Box(1.2f, 0.9f, 3, paint).At(apex - Vector3.UnitY * 0.4f),
            Build.Box(9, 3.6f, 6, Enamel.White).Of(Surfaces.Sheeting).At(Gauge + 2, 1.7f),
            Build.Box(9.4f, 0.25f, 6.4f, Enamel.Navy).At(Gauge + 2, 5.3f)
        );
    }
}
