/*
 * Draws emblem icons and patterns as formulas instead of image files. A Figure gives each point a
 * distance to its edge, negative inside and positive outside, in a square centred on (12, 12) with
 * y growing downwards. Plus joins figures, minus cuts and & keeps the overlap, so the order of
 * terms matters: a hole must follow what it cuts. All pairs the figures, and Emblems.Picture
 * paints a pair by its index. The figures are computed properties, so All can use them although it
 * is initialised first; static fields declared below it would still be null then.
 */
using static Vaskel.Content.Screens.Figure;

namespace Vaskel.Content.Screens;

/// <summary>The pictures for emblems, in their order on the screen. Emblems are stored by it: add at the end.</summary>
static class EmblemPictures
{
    /// <summary>Each has an icon and a pattern, which are unrelated.</summary>
    public static IReadOnlyList<(Figure Icon, Figure Pattern)> All { get; } =
    [
        (Sight, Nothing),
        (Skull, Box(-1, 12, 26, 13, 0)),
        (Star(12, 12.8f, 11, 4.6f).Grown(0.4f), Box(12, -1, 13, 26, 0)),
        (Wolf, Box(12, -1, 13, 13, 0) + Box(-1, 12, 13, 13, 0)),
        (Raven, Polygon(-1, -1, 25, 25, -1, 25)),
        (Crown, Box(-1, 8.5f, 26, 7, 0)),
        (Anchor, Box(8.5f, -1, 7, 26, 0)),
        (Bolt, Box(9, -6, 6, 36, 0).Turned(45)),
        (Flame, Stripes(2)),
        (Spade, Stripes(2).Turned(45)),
        (Eye, Stripes(1.25f).Turned(90)),
        (Rounds, Line(4.2f, -2, 17, 12, 6, 26, 17)),
        (Compass, Line(3, -2, 13, 12, 2, 26, 13) + Line(3, -2, 23, 12, 12, 26, 23)),
        (Peaks, Box(9.5f, -1, 5, 26, 0) + Box(-1, 9.5f, 26, 5, 0)),
        (Pine, (Box(9.5f, -6, 5, 36, 0) + Box(-6, 9.5f, 36, 5, 0)).Turned(45)),
        (Claws, Rays(8)),
        (Blades, Rays(16)),
        (Horseshoe, Checks(4)),
        (Paw, Checks(4).Turned(45)),
        (Key, Ring(12, 12, 7.3f, 2.6f) + Disc(12, 12, 2.6f)),
        (Snake, Waves),
        (Moon, Dots),
        (Hourglass, Polygon(12, 0, 20, 12, 12, 24, 4, 12)),
        (Wings, Camouflage),
    ];

    /// <summary>
    /// Each point is as far outside as a float allows, so the first pattern leaves the cloth plain.
    /// </summary>
    static Figure Nothing => new(static _ => float.MaxValue);

    /// <summary>
    /// The ring's band runs from 6.5 to 8.5 around the centre. The four lines end at its middle,
    /// 4.5 from the centre, and so cross it without a gap.
    /// </summary>
    static Figure Sight => Ring(12, 12, 7.5f, 2) + Line(2.2f, 12, 1.6f, 12, 7.5f).Around(4) + Disc(12, 12, 1.8f);

    /// <summary>
    /// The cuts for eyes, nose and teeth come last, or the jaw would fill them again. The tooth
    /// gaps run to 23.8, past the jaw's end at 22, and so stay open below.
    /// </summary>
    static Figure Skull =>
        Disc(12, 10, 8.7f)
        + Box(7, 13, 10, 9, 1.8f)
        - Disc(8.2f, 10.8f, 2.5f).Mirrored()
        - Polygon(12, 13.3f, 13.5f, 16.2f, 10.5f, 16.2f)
        - Box(9.8f, 18.8f, 1.1f, 5, 0).Mirrored();

    /// <summary>
    /// Only the left half is drawn, up to x = 12, and mirroring adds the right: the ear at (3, 1.5)
    /// appears again at (21, 1.5). The muzzle cut is already symmetrical.
    /// </summary>
    static Figure Wolf =>
        Polygon(3, 1.5f, 8.5f, 6.3f, 12, 5.6f, 12, 22.5f, 9, 19.5f, 7.5f, 16, 2, 13).Mirrored().Grown(0.3f)
        - Polygon(5.8f, 10, 10, 12.3f, 7.4f, 12.8f).Mirrored()
        - Polygon(10.6f, 18.6f, 13.4f, 18.6f, 12, 20.4f);

    /// <summary>
    /// The numbers are x and y in turn, twelve corners starting at (1, 7.5). Adding or removing a
    /// single number would pair all later ones wrongly.
    /// </summary>
    static Figure Raven =>
        Polygon(
                1,
                7.5f,
                6,
                5,
                9.5f,
                4.5f,
                12,
                7,
                13.5f,
                11,
                22.5f,
                18.5f,
                19,
                18.7f,
                20,
                21.5f,
                13.5f,
                17.5f,
                9,
                17,
                6,
                13.5f,
                5.5f,
                8.7f
            )
            .Grown(0.3f)
        + Line(1.2f, 10, 16.5f, 9.5f, 22)
        + Line(1.2f, 12.5f, 17, 12.5f, 22)
        - Disc(8, 7.2f, 0.8f)
        - Line(0.9f, 10, 11.5f, 18, 17);

    static Figure Crown =>
        Polygon(2.5f, 6.5f, 7.5f, 11.5f, 12, 3.5f, 16.5f, 11.5f, 21.5f, 6.5f, 19.7f, 17, 4.3f, 17).Grown(0.4f)
        + Box(4, 18.7f, 16, 2.6f)
        + Disc(12, 2.6f, 1.5f)
        + Disc(2.4f, 5.3f, 1.3f).Mirrored();

    /// <summary>
    /// Angles start at the top, so 100 to 260 passes through 180 and gives the curve at the bottom.
    /// </summary>
    static Figure Anchor =>
        Ring(12, 4, 2.4f, 1.8f)
        + Line(2.6f, 12, 6.5f, 12, 21)
        + Line(2.2f, 7.5f, 9, 16.5f, 9)
        + Arc(12, 12.8f, 8.6f, 100, 260, 2.6f)
        + Polygon(1, 14.5f, 6.8f, 14.5f, 3.2f, 9.7f).Mirrored();

    static Figure Bolt => Polygon(14.5f, 1, 4.5f, 13.5f, 10.7f, 13.5f, 8.5f, 23, 19.5f, 9.7f, 13, 9.7f).Grown(0.3f);

    /// <summary>
    /// The brackets join disc and triangle into one cut. Without them the triangle would be added
    /// to the flame.
    /// </summary>
    static Figure Flame =>
        Disc(12, 15.5f, 7)
        + Polygon(13, 0.8f, 17.5f, 8, 19, 15.5f, 5, 15.5f, 5.6f, 8.5f, 8.3f, 10.5f)
        - (Disc(12, 18.4f, 3.2f) + Polygon(12.4f, 11, 15.2f, 18.4f, 8.8f, 18.4f));

    static Figure Spade =>
        Polygon(12, 1.3f, 20.4f, 11.5f, 3.6f, 11.5f).Grown(0.2f)
        + Disc(7.7f, 13.6f, 4.7f).Mirrored()
        + Polygon(11, 13, 13, 13, 16, 22.5f, 8, 22.5f);

    /// <summary>
    /// Two discs of radius 13.5, each 7.5 off the centre, overlap in a lens from y = 6 to 18.
    /// Cutting a ring from it leaves the pupil standing. The inner brackets are needed because
    /// &amp; binds more weakly than minus in C#.
    /// </summary>
    static Figure Eye =>
        ((Disc(12, 19.5f, 13.5f) & Disc(12, 4.5f, 13.5f)) - Ring(12, 12, 3.8f, 1.7f))
        + Line(1.5f, 12, 1, 12, 3.2f)
        + Line(1.5f, 5.5f, 2.6f, 6.6f, 4.7f).Mirrored();

    static Figure Rounds =>
        (
            Polygon(12, 1, 14, 5.5f, 14, 9, 10, 9, 10, 5.5f).Grown(0.2f)
            + Box(9.8f, 10.2f, 4.4f, 10)
            + Box(9.3f, 21, 5.4f, 1.8f)
        )
        + (
            Polygon(5, 4, 7, 8, 7, 11, 3, 11, 3, 8).Grown(0.2f) + Box(2.8f, 12.2f, 4.4f, 8) + Box(2.3f, 21, 5.4f, 1.8f)
        ).Mirrored();

    static Figure Compass => Star(12, 12, 11.3f, 3, 4) + Star(12, 12, 7, 2.6f, 4).Turned(45) - Disc(12, 12, 1.3f);

    static Figure Peaks =>
        Polygon(0.8f, 20.5f, 8.8f, 5, 12.8f, 12.3f, 15.3f, 8.5f, 23.2f, 20.5f).Grown(0.2f)
        - Polygon(6.2f, 11, 8.8f, 6.5f, 11.2f, 11, 9.8f, 12.8f, 8.6f, 11.2f, 7.4f, 12.8f);

    static Figure Pine =>
        Polygon(12, 0.8f, 17, 8, 7, 8)
        + Polygon(12, 4.5f, 19, 13.7f, 5, 13.7f)
        + Polygon(12, 9, 21, 19.5f, 3, 19.5f)
        + Box(10.5f, 19, 3, 4.3f);

    static Figure Claws =>
        Several(3, i => Polygon(6.5f, 1, 8.3f, 3, 6.7f, 13, 2, 23, 3.3f, 12).Moved(6.4f * i, 0.3f * i));

    /// <summary>
    /// Drawn upright, then turned, then mirrored into a crossed pair. Mirroring first would change
    /// nothing, since the upright sword is symmetrical.
    /// </summary>
    static Figure Blades =>
        (
            Polygon(10.7f, 2.5f, 12, -1.5f, 13.3f, 2.5f, 13.3f, 16.5f, 10.7f, 16.5f)
            + Box(7.7f, 16.5f, 8.6f, 2)
            + Box(11, 18, 2, 5)
            + Disc(12, 24, 1.5f)
        )
            .Turned(45)
            .Mirrored();

    /// <summary>
    /// The arc ends 115 degrees from the top, near (5.3, 13.6) on the left, where the line down the
    /// leg begins. The five discs turn about (12, 12) in steps of 45 degrees, then move up 1.5 to
    /// centre on the arc's (12, 10.5).
    /// </summary>
    static Figure Horseshoe =>
        Arc(12, 10.5f, 7.4f, -115, 115, 4)
        + Box(3.4f, 17, 4.6f, 4.4f).Mirrored()
        + Line(4, 5.3f, 13.5f, 6, 18.5f).Mirrored()
        - Several(5, i => Disc(12, 3.1f, 0.8f).Turned(-90 + 45 * i).Moved(0, -1.5f));

    static Figure Paw =>
        Polygon(12, 11.5f, 17.5f, 18, 15.5f, 20.5f, 12, 19.5f, 8.5f, 20.5f, 6.5f, 18).Grown(1.3f)
        + Disc(8.6f, 5, 2.7f).Mirrored()
        + Disc(3.7f, 10.7f, 2.5f).Mirrored();

    static Figure Key =>
        (
            Ring(12, 5.5f, 3.9f, 2.6f)
            + Line(2.5f, 12, 9.5f, 12, 22)
            + Line(2.3f, 12, 21, 16.5f, 21)
            + Line(2.3f, 12, 16.7f, 15.5f, 16.7f)
        ).Turned(35);

    static Figure Snake =>
        Line(3, 17.5f, 5, 13, 3.5f, 8, 5, 7.5f, 9, 12, 11.5f, 17, 14, 16.5f, 18.5f, 11.5f, 20.5f, 5, 19)
        + Polygon(16, 2.8f, 21, 3.5f, 22.3f, 6.5f, 16.5f, 7)
        - Disc(18.8f, 4.7f, 0.7f);

    /// <summary>
    /// The star comes after the cut because it lies inside the disc that is cut away.
    /// </summary>
    static Figure Moon => Disc(11, 12, 10) - Disc(15.5f, 9.5f, 8.3f) + Star(17, 9.5f, 4, 1.7f);

    static Figure Hourglass =>
        Box(4, 1.5f, 16, 2.8f)
        + Box(4, 19.7f, 16, 2.8f)
        + Polygon(6, 5.3f, 18, 5.3f, 13, 12, 18, 18.7f, 6, 18.7f, 11, 12)
        - Polygon(8.3f, 6.7f, 15.7f, 6.7f, 14.3f, 8.5f, 9.7f, 8.5f);

    /// <summary>
    /// The feather lines are cut before mirroring, so both wings get them; the body follows, so
    /// they don't cut it.
    /// </summary>
    static Figure Wings =>
        (
            Polygon(12, 8, 1, 3, 2, 7, 3.6f, 8.7f, 3, 10.5f, 5.5f, 12.3f, 5.3f, 14, 9, 15, 12, 18).Grown(0.2f)
            - Line(0.8f, 3.3f, 8, 10, 11)
            - Line(0.8f, 5, 12, 10, 13.3f)
        ).Mirrored() + Polygon(12, 4, 14, 7, 14, 18, 12, 22.5f, 10, 18, 10, 7);

    /// <summary>
    /// The remainder lies between -3 and 3, which gives bands 3 thick, repeated every 6. At x = 0,
    /// y = 0 is inside with -1.5 and y = 3 outside with 1.5.
    /// </summary>
    static Figure Waves =>
        new(static at => MathF.Abs(MathF.IEEERemainder(at.Y + 1.3f * MathF.Sin(at.X * 0.9f), 6)) - 1.5f);

    static Figure Dots =>
        new(static at =>
        {
            var row = MathF.Round(at.Y / 4);
            // Odd rows shift by half the spacing of 4.8. The point (2.4, 4) is in row 1, so x
            // becomes 0 and it is the middle of a dot. Testing for 0 also works for negative odd
            // rows, whose remainder is -1.
            var x = MathF.IEEERemainder(at.X - (row % 2 == 0 ? 0 : 2.4f), 4.8f);
            return new Vector2(x, at.Y - 4 * row).Length() - 1.2f;
        });

    /// <summary>
    /// Blotches lie where the product of the waves exceeds 0.15. The factor 3 doesn't move their
    /// edges; it only makes the value change faster across them.
    /// </summary>
    static Figure Camouflage =>
        new(static at =>
            3
            * (
                0.15f
                - MathF.Sin(at.X * 0.62f + 1.7f * MathF.Sin(at.Y * 0.37f))
                    * MathF.Cos(at.Y * 0.55f + 1.4f * MathF.Sin(at.X * 0.31f + 1))
            )
        );

    /// <param name="halfWidth">Half the width of a stripe, and of the gap beside it.</param>
    static Figure Stripes(float halfWidth) =>
        new(at => MathF.Abs(MathF.IEEERemainder(at.X - 12, 4 * halfWidth)) - halfWidth);

    static Figure Checks(float side) =>
        new(at =>
        {
            // Both values run from -side to side, with a corner of the board at (12, 12). For side
            // 4, the point (14, 15) gives (2, 3): same signs, so inside, and 1 from the nearest
            // line, hence -1. The point (10, 15) gives (-2, 3), hence 1.
            var (x, y) = (MathF.IEEERemainder(at.X - 12, 2 * side), MathF.IEEERemainder(at.Y - 12, 2 * side));
            var edge = MathF.Min(
                MathF.Min(MathF.Abs(x), side - MathF.Abs(x)),
                MathF.Min(MathF.Abs(y), side - MathF.Abs(y))
            );
            return x * y > 0 ? -edge : edge;
        });

    static Figure Rays(int count) =>
        new(at =>
        {
            var place = at - new Vector2(12);
            // The angle to the middle of the nearest ray. A full turn holds a whole number of
            // rays, so the jump in Atan2 at the left leaves no seam.
            var away = MathF.IEEERemainder(MathF.Atan2(place.Y, place.X), MathF.Tau / count);
            // The sine turns the angle past the ray's edge into a distance. With 8 rays the edge
            // is at 11.25 degrees, so a point 10 to the right of the centre gives about -1.95.
            // Rays and gaps are equally wide.
            return place.Length() * MathF.Sin(MathF.Abs(away) - MathF.PI / (2 * count));
        });

    /// <summary>
    /// Numbers the copies from 0 and joins them. The count must be at least 1, because Aggregate
    /// without a seed throws on an empty sequence.
    /// </summary>
    static Figure Several(int count, Func<int, Figure> make) =>
        Enumerable.Range(0, count).Select(make).Aggregate(static (all, next) => all + next);
}
