/*
 * Assembles the ship from a lofted hull and groups for the house, hatches and bow, with z forward,
 * y up and x to the sides. Make sets each group at its place; Both mirrors what exists on either
 * side. Lights is a separate group in the ship's coordinates, so its panes fit only while they
 * agree with the numbers in House, Windows and Bridge.
 */
namespace Vaskel.Content;

/// <summary>A coaster of 100 metres: raised bow, two flat hatches, bridge aft. Its origin lies on the water.</summary>
public static class Freighter
{
    public const float Deck = 6;
    public const float Forecastle = 7.6f;
    /// <summary>
    /// The top of the house's three storeys: 6 + 3 * 2.8 = 14.4. Lights hangs the glow of the
    /// wheelhouse from it.
    /// </summary>
    public const float BridgeDeck = Deck + 3 * Storey;
    public const float HalfBeam = 8.5f;

    /// <summary>Metres forward: the wall of the house that looks over the deck.</summary>
    public const float HouseFront = -33;

    const float Storey = 2.8f;
    /// <summary>
    /// Make puts the house's middle half of this behind HouseFront, at -38, so the house reaches
    /// from -43 to -33.
    /// </summary>
    const float HouseDepth = 10;

    /// <summary>
    /// Has to stay above hull: static fields are initialised in the order of the text, and the hull
    /// takes this colour.
    /// </summary>
    static readonly Colour deckPaint = new(0.36f, 0.47f, 0.41f);
    /// <summary>
    /// The sections run from stern to bow. Those at 34 and 34.01 raise the deck from 6 to 7.6
    /// within a centimetre, which makes the step up to the forecastle upright.
    /// </summary>
    static readonly Hull hull = new(
        Enamel.Red.Lit(0.85f),
        Enamel.Navy,
        deckPaint,
        Boot: 1.5f,
        new(-48, 6.8f, Deck, 4.5f, Rake: -3),
        new(-40, HalfBeam, Deck, 8),
        new(26, HalfBeam, Deck, 8.3f),
        new(34, 8, Deck, 6.6f),
        new(34.01f, 8.1f, Forecastle, 6.6f),
        new(41, 6.2f, Forecastle, 3.8f, Rake: 1),
        new(46, 3.4f, Forecastle, 1.3f, Rake: 3),
        new(49.5f, 0.3f, Forecastle, 0.15f, Rake: 5)
    );

    public static SceneObject Make() =>
        Build.Object(
            "Freighter",
            hull.Make(),
            hull.Railing(Enamel.White),
            Build.Detail(Both(Markings())),
            House().At(0, Deck, HouseFront - HouseDepth / 2),
            Hatch().At(0, Deck, 21),
            Hatch().At(0, Deck, 1),
            Bow().At(y: Forecastle),
            Build.SmallParts(0.25f),
            Build.Solid(),
            Build.MadeOf("Metal")
        );

    /// <summary>The lit windows of people who are still up.</summary>
    public static Group Lights() =>
        Build.Group(
            Glows.Pane(11.4f, 1, Glows.Warm).At(0, BridgeDeck + 1.2f, HouseFront - 0.9f),
            Build.Several(
                7,
                i =>
                    Glows
                        .Pane(0.8f, 0.8f, Glows.Warm)
                        .At((i * 2 % 5 - 2) * 2.4f, Deck + 1.2f + i % 3 * Storey, HouseFront + 0.08f)
            ),
            Glows.Under(9, Glows.Cold, 0.25f).At(0, Forecastle, 43)
        );

    /// <summary>
    /// The copy is mirrored at x = 0, so the part must already stand at its distance from the
    /// middle line: what is at 3.4 appears again at -3.4.
    /// </summary>
    static Group Both(Part right) => Build.Group(right, Build.Group(right).Scaled(-1, 1, 1));

    // On the right side: rust below the scuppers, draught marks, the owner's lozenge and the anchor.
    static Group Markings() =>
        Build.Group(
            Build.Several(
                11,
                i =>
                    Build
                        .Pane(0.25f + i % 3 * 0.12f, 1.2f + i * 7 % 5 * 0.4f, Tin.Rusty.Lit(0.7f))
                        .Turned(90, roll: 180)
                        .At(HalfBeam + 0.02f, 5.5f, i * 5.7f - 35)
            ),
            Build.Pane(1.8f, 1.8f, Enamel.White).Turned(90, roll: 45).At(HalfBeam + 0.04f, 3, 6),
            Build.Pane(9, 0.8f, Enamel.White).Turned(90).At(HalfBeam + 0.04f, 3.2f, -1.5f),
            Build.Several(
                5,
                i => Build.Pane(0.5f, 0.15f, Enamel.White).Turned(90).At(HalfBeam - 0.04f, 0.5f + i * 0.5f, 24)
            ),
            Build.Box(0.5f, 1.8f, 0.3f, Steel.Black).At(5.9f, 4.4f, 41),
            Build.Box(0.6f, 0.4f, 1.5f, Steel.Black).At(5.7f, 4.2f, 41)
        );

    /// <summary>
    /// The six covers lie 2.82 apart and are 2.72 long, which leaves gaps of 0.1. They reach 8.41
    /// from the middle and the yellow base 8.7, so a rim of about 0.3 shows round them.
    /// </summary>
    static Group Hatch() =>
        Build.Group(
            Build.Box(12.4f, 0.1f, 17.4f, Enamel.Yellow),
            Build.Several(
                6,
                i => Build.Box(11.8f, 0.16f, 2.72f, Enamel.Red.Lit(0.74f + i % 2 * 0.06f)).At(z: (i - 2.5f) * 2.82f)
            )
        );

    /// <summary>
    /// Make only lifts this group to the forecastle, so its z values are the ship's own, unlike
    /// those of the house and the hatches, which count from their own middle.
    /// </summary>
    static Group Bow() =>
        Build.Group(
            Build.Lathe(Enamel.White, 6, new(0.35f, 0), new(0.14f, 11)).At(z: 43),
            Build.Box(3, 0.14f, 0.14f, Enamel.White).At(0, 8.5f, 43),
            Build.Wire(0.04f, Steel.Gun, new(0, 11, 43), new(0, 1, 49)),
            Both(
                Build.Detail(
                    Build.Cylinder(0.6f, 1.5f, Steel.Gun).Turned(roll: 90).At(3.4f, 0.8f, 41),
                    Build.Box(1.9f, 0.5f, 1.5f, deckPaint.Lit(0.7f)).At(2.65f, 0, 41),
                    Build.Cylinder(0.22f, 0.6f, Steel.Black, 6).At(6, 0, 37)
                )
            )
        );

    static Group House()
    {
        const float width = 13;
        const float front = HouseDepth / 2;
        // One storey, used three times. The slab's top ends at 2.79, a centimetre below the next
        // floor, and the windows stand 0.04 off the walls so that they don't lie in the same
        // plane.
        var storey = Build.Group(
            Build.Box(width + 0.8f, 0.14f, HouseDepth + 0.6f, Enamel.Grey).At(y: Storey - 0.15f),
            Windows(5).At(z: front + 0.04f),
            Windows(5).Turned(180).At(z: -front - 0.04f),
            Both(Windows(3).Turned(90).At(width / 2 + 0.04f))
        );
        // The wheelhouse's middle is at z 1.5 and its walls reach from -1 to 4, a metre behind the
        // house's front. The funnel behind it starts at -1.4, so moving either needs a look at the
        // other.
        return Build.Group(
            Build.Box(width, 3 * Storey - 0.05f, HouseDepth, Enamel.White).Grounded(6, 0.15f),
            Build.Several(3, i => storey.At(y: i * Storey)),
            Bridge().At(0, 3 * Storey, front - 3.5f),
            Build.Box(3.4f, 6.5f, 3.6f, Enamel.Orange, bevel: 0.3f).At(0, 3 * Storey, -3.2f),
            Build.Box(3.5f, 1.2f, 3.7f, Enamel.Navy, bevel: 0.3f).At(0, 3 * Storey + 5.6f, -3.2f),
            Both(Lifeboat().At(width / 2 + 1.1f, Storey + 0.2f, -1.5f))
        );

        // Centred for odd and even counts, since 2f keeps the half: five windows stand at -4.8 to
        // 4.8, three at -2.4 to 2.4. Lights repeats the spacing of 2.4 and the height of 1.2 to
        // cover some of these panes; its third one lands at 4.8 on the top storey. Change both
        // together.
        static Group Windows(int count) =>
            Build.Several(count, i => Build.Pane(0.8f, 0.8f, Glass.Dark).At((i - (count - 1) / 2f) * 2.4f, 1.2f));
    }

    // The wheelhouse, and the open wings beside it.
    static Group Bridge() =>
        Build.Group(
            Build.Box(2 * HalfBeam + 1, 0.2f, 5, Enamel.White).At(0, -0.19f, 1),
            Steelwork.RailingRound(2 * HalfBeam + 1, 5, Enamel.White).At(z: 1),
            Build.Box(12, Storey, 5, Enamel.White),
            Build.Box(12.08f, 1, 5.08f, Glass.Dark).At(y: 1.2f),
            Build.Several(9, i => Build.Pane(0.16f, 1, Enamel.White).At((i - 4) * 1.48f, 1.2f, 2.66f)),
            Build.Box(12.8f, 0.25f, 5.8f, Enamel.Orange).At(y: Storey),
            Build.Lathe(Enamel.White, 5, new(0.3f, 0), new(0.1f, 6)).At(y: Storey),
            Build.Box(4, 0.12f, 0.12f, Enamel.White).At(y: Storey + 4.4f),
            Build.Detail(Build.Ball(0.7f, Enamel.White).At(3.5f, Storey + 0.2f)),
            Build
                .Object(
                    "Radar",
                    Build.Object("Aerial", Build.Box(2.6f, 0.2f, 0.25f, Enamel.White), Build.Shadowless()),
                    Build.Turning("Aerial", Vector3.UnitY, 3)
                )
                .At(0, Storey + 2.6f, 0.6f)
        );

    /// <summary>
    /// The two middle sections differ only in z, so the boat keeps its shape for three metres and
    /// changes only towards the ends.
    /// </summary>
    static Shape Lifeboat() =>
        Build.Loft(
            Enamel.Orange,
            6,
            new(-2.8f, 1, 0.6f, 1.5f),
            new(-1.6f, 2, 0, 1.9f),
            new(1.4f, 2, 0, 1.9f),
            new(2.8f, 0.6f, 0.8f, 1.4f)
        );
}
