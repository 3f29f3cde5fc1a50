/*
 * Puts up a church and a chapel on walls and roofs from `House`, adding the parts that a house
 * lacks. The church combines its nave with `BellTower`, which hangs a `Bell` in its open top, and
 * with `RoseWindow` on the front wall at half the nave's depth. The tower stands at -7.2, the
 * nave's half width of 5 plus its own 2.2, so the two just touch.
 */
namespace Vaskel.Content;

/// <summary>Buildings by which people find their way.</summary>
public static partial class Landmarks
{
    /// <summary>A nave with a bell tower beside its front.</summary>
    public static SceneObject Church(Paint paint) =>
        Build.Object(
            "Church",
            House.Walls(10, 20, paint, front: "-\ndoor", sides: "- - - -\nchurch church church church", back: "-\n-"),
            House.Roof(10, 20, storeys: 2, rise: 4, paint),
            RoseWindow(1.1f).At(0, 8, 10),
            BellTower(paint).At(-7.2f, 0, 7),
            Build.Solid()
        );

    /// <summary>One room and a bell, for people who come up the hill.</summary>
    public static SceneObject Chapel(Paint paint) =>
        Build.Object(
            "Chapel",
            House.Walls(5.5f, 8, paint, front: "door", sides: "church -", back: "-"),
            House.Roof(5.5f, 8, storeys: 1, rise: 2.4f, paint),
            Build.Box(1.8f, 3.4f, 0.6f, paint.Walls).At(0, 5, 3.7f),
            Build.Lathe(paint.Roof, 4, new(1.5f, 0), new(0, 1)).Scaled(1, 1, 0.5f).At(0, 8.4f, 3.7f),
            Build.Detail(Openings.Arch(0.9f, 1.5f).At(0, 6.4f, 4.02f)),
            Build.Solid()
        );

    static Part BellTower(Paint paint)
    {
        const float side = 4.4f;
        const float height = 17;
        const float pillar = 1;
        var corners = new List<Part>();
        for (var i = 0; i < 4; i++)
        {
            corners.Add(
                Build
                    .Group(
                        Build.Box(pillar, 3.2f, pillar, paint.Walls).At((side - pillar) / 2, 0, (side - pillar) / 2),
                        Build.Box(side, 0.9f, 0.3f, paint.Walls).At(0, 0, (side - 0.3f) / 2)
                    )
                    .Turned(i * 90)
            );
        }
        // Each level starts where the last one ends, so a new thickness shifts all above it. The
        // pillars rise 3.2 from `height` + 0.4 and meet the upper walls at + 3.6; the bell, 1 high
        // from + 2.5, ends just below them. The roof's tip is at + 10.3, and the cross starts at +
        // 10.1 to sink into it.
        return Build.Group(
            Build.Box(side, height + 3, side, Stone.Light).Of(Surfaces.Masonry).Grounded(4, 0.2f).At(y: -3),
            Build.Box(side + 0.5f, 0.4f, side + 0.5f, Stone.Light).At(y: height),
            Build.Group([.. corners]).At(y: height + 0.4f),
            Bell().At(y: height + 2.5f),
            Build.Box(side, 0.9f, side, paint.Walls).At(y: height + 3.6f),
            Build.Box(side + 0.3f, 0.3f, side + 0.3f, Stone.Light).At(y: height + 4.5f),
            Build.Lathe(paint.Roof, 4, new(side * 0.68f, 0), new(0, 5.5f)).At(y: height + 4.8f),
            Build.Detail(
                Build.Box(0.12f, 1.5f, 0.12f, Steel.Gun).At(y: height + 10.1f),
                Build.Box(0.7f, 0.12f, 0.12f, Steel.Gun).At(y: height + 11)
            )
        );
    }

    /// <summary>An object of its own that rings when a bullet hits it.</summary>
    static SceneObject Bell() =>
        Build.SmallObject(
            "Bell",
            Build.Lathe(Tin.Rusty, 8, new(0.6f, 0), new(0.35f, 0.5f), new(0.25f, 0.9f), new(0, 1)),
            Build.Solid(),
            Build.MadeOf("Bell")
        );

    /// <summary>
    /// Both discs are tipped upright and start at the same plane. The glass is thicker, 0.16
    /// against 0.1, so it shows in front of the stone, which remains visible as a rim 0.2 wide.
    /// </summary>
    static Shape RoseWindow(float radius) =>
        Build.Merge(
            Build.Cylinder(radius + 0.2f, 0.1f, Stone.Light, 8).Turned(0, 90),
            Build.Cylinder(radius, 0.16f, Glass.Dark, 8).Turned(0, 90)
        );
}
