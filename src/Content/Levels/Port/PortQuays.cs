/*
 * Lays the port's ground with its surface at height 0, from the rectangles and points that Port
 * holds. Make joins the slabs and mole, the flat paint, the tunnel at the gate road's end, the
 * fittings along both quay edges, and the boulders. Flat layers lie a few centimetres above one
 * another, since surfaces at the same height would flicker. The slabs, mole and tunnel are marked
 * solid here, but the markings are not.
 */
namespace Vaskel.Content;

/// <summary>The port's floors: quays, breakwater and roads, with their paint and the fittings on their edges.</summary>
static class PortQuays
{
    const float Depth = 4;
    const float RoadWidth = 8;
    const float Asphalt = 0.03f; // metres above the concrete; paint lies the same distance above that

    public static Part Make()
    {
        // One length of fittings is repeated every 10 metres: 21 times along x = 0, from z = 6 to
        // 206, and 14 times along the fish quay's edge, from x = -8 to -138.
        var berth = Quayside.Berth();
        return Build.Group(
            Build.Object("Quays", Slab(Port.Terminal), Slab(Port.FishQuay), Mole(), Build.Solid(), Build.Shadowless()),
            Build.Object("Markings", Roads(), Edges(), Rails(), Bays(), Build.Shadowless()),
            Build.Object("Tunnel", Tunnel().Turned(-90).At(Port.Terminal.XMax, 0, Port.GateRoad), Build.Solid()),
            Build.Several(21, i => berth.Turned(-90).At(0, 0, 6 + i * 10)),
            Build.Several(14, i => berth.Turned(180).At(-8 - i * 10, 0, Port.FishQuay.Y)),
            Boulders()
        );
    }

    /// <summary>
    /// A Rect starts at its corner but a block is centred, hence the halves. The Rect's Y is the
    /// level's Z.
    /// </summary>
    static Group Slab(Rect area) =>
        Block(area.Width, area.Height).At(area.X + area.Width / 2, 0, area.Y + area.Height / 2);

    // Seaweed grows up to the high-water line.
    static Group Block(float width, float depth) =>
        Build.Group(
            Build.Box(width, Depth, depth, Concrete.Plain).Of(Surfaces.Concrete).At(y: -Depth),
            Build.Box(width + 0.1f, 1, depth + 0.1f, Foliage.Pine.Lit(0.7f)).At(y: Port.WaterLevel - 0.45f)
        );

    /// <summary>
    /// Pairs each point with the next to get the legs. The 2 metres of extra length make legs
    /// overlap where they meet, and each lies 0.04 lower than the one before, so their tops don't
    /// coincide: the first drops by 0.04, the second by 0.08. The round head isn't lowered.
    /// </summary>
    static Group Mole() =>
        Build.Group([
            .. Port
                .Mole.Zip(Port.Mole[1..])
                .Select(
                    (leg, i) =>
                        Block(6, Vector3.Distance(leg.First, leg.Second) + 2)
                            .Turned(Bearing.Yaw(leg.Second - leg.First))
                            .At((leg.First + leg.Second) / 2 - Vector3.UnitY * (0.04f + 0.04f * i))
                ),
            Build
                .Cylinder(10, Depth, Concrete.Plain, 12)
                .Of(Surfaces.Concrete)
                .At(Port.Mole[^1] - Vector3.UnitY * Depth),
        ]);

    // Boulders that break the waves on the mole's outer side.
    static Group Boulders()
    {
        // Turns of 77 degrees and sizes of 1.8, 2.15 and 2.5 hide that it is one boulder. The legs
        // are joined before counting, so the pattern runs on past a corner. The offset is along
        // the level's axes and doesn't turn with a leg, so a mole with another course needs
        // another offset.
        var rock = Rocks.Boulder(3);
        return Build.Group([
            .. Port
                .Mole.Zip(Port.Mole[1..], (from, to) => Steelwork.Spaced(from, to, 4))
                .SelectMany(places => places)
                .Select(
                    (place, i) =>
                        rock.At(place + new Vector3(-4.4f, -2.4f, -2))
                            .Turned(i * 77)
                            .Scaled(1.8f + i % 3 * 0.35f)
                            .Shadowless()
                ),
        ]);
    }

    static Group Roads()
    {
        // The middle of the corner where both roads meet. Its height carries over to both strips
        // of asphalt.
        var bend = new Vector3(Port.QuayRoad, Asphalt, Port.GateRoad);
        // The eastern strip starts half a road's width before the bend and fills the corner; the
        // northern one starts half a width after it, so the two meet without overlapping.
        var (east, north) = (bend with { X = Port.Terminal.XMax + 1 }, bend with { Z = 212 });
        return Build.Group(
            Strip(bend - Vector3.UnitX * (RoadWidth / 2), east, RoadWidth, Concrete.Asphalt).Of(Surfaces.Land),
            Strip(bend + Vector3.UnitZ * (RoadWidth / 2), north, RoadWidth, Concrete.Asphalt).Of(Surfaces.Land),
            Dashes(bend + Vector3.UnitX * 5, east),
            Dashes(bend + Vector3.UnitZ * 5, north),
            Build.Several(
                6,
                i => Build.Patch(3, 0.6f, Enamel.White).At(62, 2 * Asphalt, Port.GateRoad + (i - 2.5f) * 1.25f)
            )
        );

        // Steps of 6 metres with dashes of 2.5 leave gaps of about 3.5. The ends already lie at
        // the asphalt's height, and the last shift lifts the paint above it.
        static Group Dashes(Vector3 from, Vector3 to) =>
            Build.Group([
                .. Steelwork
                    .Spaced(from, to, 6)
                    .Select(place =>
                        Strip(place, place + (to - from).Normalised() * 2.5f, 0.2f, Enamel.White).At(y: Asphalt)
                    ),
            ]);
    }

    static Group Edges()
    {
        // Half the strips' width in from both edges, so that their outer sides are flush with the
        // quay.
        var corner = new Vector3(0.25f, Asphalt, Port.FishQuay.Y + 0.25f);
        return Build.Group(
            Strip(corner with { Z = Port.Terminal.Y }, corner, 0.5f, Enamel.Yellow),
            Strip(corner with { X = Port.FishQuay.X }, corner, 0.5f, Enamel.White)
        );
    }

    /// <summary>
    /// The rails follow the south crane's X and the gauge, but their stretch from z = 40 to 200 is
    /// fixed.
    /// </summary>
    static Group Rails() =>
        Build.Several(
            2,
            i =>
                Build
                    .Group(
                        Build.Patch(0.5f, 160, Tin.Rusty.Lit(0.7f)),
                        Build.Patch(0.12f, 160, Steel.Bright).At(y: Asphalt)
                    )
                    .At(Port.SouthCrane.X + i * Cranes.Gauge, Asphalt, 120)
        );

    // Where lorries wait, south of the road.
    static Group Bays() =>
        Build.Several(13, i => Build.Patch(0.2f, 13, Enamel.Yellow).Turned(20).At(40 + i * 4.5f, Asphalt, 80));

    /// <summary>
    /// A patch's length runs along Z, so the yaw from one end to the other lines it up. It stays
    /// level at the mean height of both ends, which should therefore be equally high.
    /// </summary>
    static Shape Strip(Vector3 from, Vector3 to, float width, Colour colour) =>
        Build.Patch(width, Vector3.Distance(from, to), colour).Turned(Bearing.Yaw(to - from)).At((from + to) / 2);

    // The tunnel's mouth is deep enough for a lorry to come out of it.
    static Group Tunnel() =>
        Build.Group(
            Build.Several(2, i => Build.Box(2, 5.5f, 14, Concrete.Light).Of(Surfaces.Concrete).At(i * 11 - 5.5f, 0, 5)),
            Build.Box(13.6f, 2, 44, Concrete.Light).Of(Surfaces.Concrete).At(0, 5.5f, -9.8f),
            Build.Box(13, 5.5f, 29, Steel.Black.Lit(0.4f)).At(z: -14.5f),
            Steelwork.WarningStripes(9, 0.5f).At(0, 5.5f, 12.25f)
        );
}
