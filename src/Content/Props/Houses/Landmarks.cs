/*
 * Puts together large buildings and ruins as single scene objects. Each public method hands
 * Build.Object a name and its parts: walls and roofs from House, doors and arches from Openings,
 * and shapes from the private helpers here. The helpers build around their own origin with y up
 * and z forward, and their callers then move the result into place. Nothing is kept between calls,
 * so the sizes passed to parts that touch, such as the legs and braces of the water tower, have to
 * agree.
 */
using Ulvar;

namespace Vaskel.Content;

/// <summary>Buildings by which people find their way.</summary>
public static class Landmarks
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

    /// <summary>One room and a bell, for those who come up the hill.</summary>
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

    /// <summary>A tank on legs, higher than the roofs.</summary>
    public static SceneObject WaterTower() =>
        Build.Object(
            "Water tower",
            Legs(4, height: 13, spread: 3, Steel.Plain),
            Build.Detail(Braces(height: 13, spread: 3)),
            Build.Cylinder(3.1f, 0.3f, Steel.Gun, 10).At(y: 13),
            Build.Cylinder(2.8f, 4, Tin.Rusty, 10).At(y: 13.3f),
            Build.Cylinder(2.86f, 0.25f, Tin.Dull, 10).At(y: 15.2f),
            Build.Cone(3.1f, 1.6f, Tin.Dull, 10).At(y: 17.3f),
            Build.Cylinder(0.25f, 13, Tin.Dull, 6),
            Build.Solid()
        );

    /// <summary>Its sails are a child of their own, which turns about its forward side.</summary>
    public static SceneObject Windmill(Paint paint) =>
        Build.Object(
            "Windmill",
            Build.Lathe(paint.Walls, 8, new(3.4f, -2), new(3.2f, 0), new(2.3f, 9)).Grounded(3),
            Build.Cone(2.8f, 2.4f, paint.Roof).At(y: 9),
            Build.Beam(new(0, 8.8f, 0), new(0, 9, 3.4f), 0.3f, Wood.Dark),
            Openings.Door(paint).At(0, 0, 3),
            Openings.Window().At(0, 3.4f, 2.65f),
            Build.Solid(),
            Sails().At(0, 9, 3.5f),
            Build.Timeline(
                40,
                plays: "Turn",
                Timeline
                    .Track("Sails")
                    .Angles(
                        (0, default),
                        (10, new(0, 0, 120)),
                        (20, new(0, 0, 240)),
                        (30, new(0, 0, 360)),
                        (40, new(0, 0, 480))
                    ),
                Timeline.Range("Turn", 10, 40, TimelineRange.EndAction.Loop)
            )
        );

    /// <summary>A castle that nobody has lived in for long: a keep without its roof, a broken tower, a gate.</summary>
    public static SceneObject CastleRuin()
    {
        // The second and third ramparts start where the one before ends, at (11, 4) and then (9,
        // -12) on the ground, so a corner that moves must be changed in both. The small tower
        // stands on the first of these corners and hides the joint.
        var parts = new List<Part>
        {
            Crown(5.5f, 17, 8, missing: 3).At(-9, 0, 0),
            Crown(3.6f, 11, 6, missing: 2).At(11, 0, 4),
            Rampart(new(-4, 0, 1), new(8, 0, 4), 7),
            Rampart(new(11, 0, 4), new(9, 0, -12), 5.5f),
            Rampart(new(9, 0, -12), new(-9, 0, -9), 4),
            Openings.Arch(3, 4.6f).At(2.4f, 0, 3.72f).Turned(14),
            Build.Solid(),
        };
        return Build.Object("Castle ruin", [.. parts]);

        // The count of sides also sets how many places there are for battlements. A missing of 1
        // would leave none standing, and 0 would throw on the remainder.
        static Part Crown(float radius, float height, int sides, int missing)
        {
            // The wall starts 6 below the ground, wider at its foot. The dark floor lies 0.8 under
            // the rim, and its 0.94 of the radius keeps it within the wall, which is 0.95 at the
            // top.
            var tower = new List<Part>
            {
                Build.Lathe(Stone.Light, sides, new(radius * 1.12f, -6), new(radius, 3), new(radius * 0.95f, height)),
                Build.Cylinder(radius * 0.94f, 0.1f, Stone.Dark, sides).At(y: height - 0.8f),
            };
            for (var i = 0; i < sides; i++)
            {
                // Leaves a gap at each multiple of missing: with 8 sides and 3, blocks stand at 1,
                // 2, 4, 5 and 7. The block is moved out to the rim inside a group, so that turning
                // the group carries it around the tower.
                if (i % missing != 0)
                    tower.Add(
                        Build
                            .Group(
                                Build
                                    .Box(radius * 0.45f, 1.5f, 0.8f, Stone.Light.Lit(0.95f))
                                    .At(0, height, radius * 0.86f)
                            )
                            .Turned(i * 360f / sides)
                    );
                // Openings come at 1, 4 and 7, whatever is missing above. The added half turns
                // them by half a side more than the blocks: with 8 sides, number 1 is at 67.5
                // degrees and its block at 45.
                if (i % 3 == 1)
                    tower.Add(
                        Build
                            .Group(Openings.Arch(0.9f, 2.2f).At(0, height * 0.6f, radius * 0.97f))
                            .Turned((i + 0.5f) * 360f / sides)
                    );
            }
            return Build.Group([.. tower]);
        }

        // Builds a straight wall out of four boxes end to end, each with its own height. Both ends
        // are given at ground level.
        static Part Rampart(Vector3 from, Vector3 to, float height)
        {
            const int steps = 4;
            var wall = new Shape[steps];
            for (var i = 0; i < steps; i++)
            {
                // The float in each division matters, as whole numbers would give 0 for the first
                // three quarters. Each piece ends at the share where the next begins, so no gap
                // opens.
                var (start, end) = (Blend.Linear(from, to, i / (float)steps), Blend.Linear(from, to, (i + 1f) / steps));
                // The remainder is taken first, so a wall of 7 has pieces 7, 6.1, 5.2 and 7 high.
                var crumbled = height - i % 3 * 0.9f;
                // The box's length runs along z, so the angle is measured from z towards x. The 6
                // added to its height is taken off again by lowering it, which sinks the foot and
                // leaves the top at the crumbled height.
                wall[i] = Build
                    .Box(1.2f, crumbled + 6, Vector3.Distance(start, end), Stone.Light.Lit(0.92f + i % 2 * 0.06f))
                    .Turned(float.RadiansToDegrees(MathF.Atan2(to.X - from.X, to.Z - from.Z)))
                    .At((start + end) / 2 - new Vector3(0, 6, 0));
            }
            return Build.Merge(wall);
        }
    }

    /// <summary>
    /// The timeline in Windmill finds this object by its name. Its looped range runs from 120
    /// degrees at 10 seconds to 480 at 40, a full turn, so the sails don't jump when it starts
    /// again.
    /// </summary>
    static SceneObject Sails()
    {
        var parts = new List<Part> { Build.Cylinder(0.35f, 0.3f, Wood.Dark, 6).Turned(0, 90) };
        for (var i = 0; i < 4; i++)
        {
            // Spar and cloth share a group, so they turn together about the hub, to 20, 110, 200
            // and 290 degrees.
            parts.Add(
                Build
                    .Group(
                        Build.Box(0.2f, 6.6f, 0.14f, Wood.Plain),
                        Build.Box(1.5f, 5, 0.06f, Cloth.White).At(0.86f, 1.4f, 0)
                    )
                    .Turned(0, 0, i * 90 + 20)
            );
        }
        return Build.Object("Sails", [.. parts]);
    }

    /// <summary>
    /// Stacks a shaft, an open belfry and a pointed roof from the ground up. Church puts its middle
    /// at x -7.2; half of the side is 2.2, so the shaft meets the nave's wall at -5.
    /// </summary>
    static Part BellTower(Paint paint)
    {
        const float side = 4.4f;
        const float height = 17;
        const float pillar = 1;
        var corners = new List<Part>();
        for (var i = 0; i < 4; i++)
        {
            // Makes one pillar and the low wall of one side, and repeats them by quarter turns.
            // Both offsets take off the part's own thickness, so their outer faces lie at 2.2,
            // flush with the shaft.
            corners.Add(
                Build
                    .Group(
                        Build.Box(pillar, 3.2f, pillar, paint.Walls).At((side - pillar) / 2, 0, (side - pillar) / 2),
                        Build.Box(side, 0.9f, 0.3f, paint.Walls).At(0, 0, (side - 0.3f) / 2)
                    )
                    .Turned(i * 90)
            );
        }
        // Each height follows from the part below. The pillars start at 17.4 and are 3.2 high, so
        // the box above them starts at 20.6, which is height + 3.6. A change to one part moves all
        // those above it.
        return Build.Group(
            Build.Box(side, height + 3, side, paint.Walls).Grounded(4, 0.2f).At(y: -3),
            Build.Box(side + 0.5f, 0.4f, side + 0.5f, Stone.Light).At(y: height),
            Build.Group([.. corners]).At(y: height + 0.4f),
            Build.Detail(
                Build
                    .Lathe(Tin.Rusty, 8, new(0.6f, 0), new(0.35f, 0.5f), new(0.25f, 0.9f), new(0, 1))
                    .At(y: height + 2.5f)
            ),
            Build.Box(side, 0.9f, side, paint.Walls).At(y: height + 3.6f),
            Build.Box(side + 0.3f, 0.3f, side + 0.3f, Stone.Light).At(y: height + 4.5f),
            Build.Lathe(paint.Roof, 4, new(side * 0.68f, 0), new(0, 5.5f)).At(y: height + 4.8f),
            Build.Detail(
                Build.Box(0.12f, 1.5f, 0.12f, Steel.Gun).At(y: height + 10.1f),
                Build.Box(0.7f, 0.12f, 0.12f, Steel.Gun).At(y: height + 11)
            ),
            Markup.Spot("bell tower", new(-0.4f, height + 0.4f, 1.1f), facing: 0)
        );
    }

    /// <summary>
    /// The glass is thicker than the stone, 0.16 against 0.1, so it shows in front of it and the
    /// wider stone is left as a ring.
    /// </summary>
    static Shape RoseWindow(float radius) =>
        Build.Merge(
            Build.Cylinder(radius + 0.2f, 0.1f, Stone.Light, 8).Turned(0, 90),
            Build.Cylinder(radius, 0.16f, Glass.Dark, 8).Turned(0, 90)
        );

    /// <summary>
    /// Legs lean inwards, from the full spread at 1 below the ground to three quarters of it at the
    /// top.
    /// </summary>
    static Shape Legs(int count, float height, float spread, Colour colour)
    {
        var legs = new Shape[count];
        for (var i = 0; i < count; i++)
        {
            // The half puts four legs at 45, 135, 225 and 315 degrees, on the corners of a square
            // whose sides face along the axes.
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / count);
            legs[i] = Build.Beam(
                new Vector3(cosine * spread, -1, sine * spread),
                new Vector3(cosine * spread * 0.75f, height, sine * spread * 0.75f),
                0.3f,
                colour
            );
        }
        return Build.Merge(legs);
    }

    /// <summary>
    /// Crosses two beams on each side of a square, in two levels, which makes 16 beams. It fits
    /// four legs only, as the count is fixed here.
    /// </summary>
    static Shape Braces(float height, float spread)
    {
        var braces = new List<Shape>();
        for (var i = 0; i < 4; i++)
        {
            // Corner 4 is a full turn past corner 0 and falls on the same place, so the last side
            // closes the square.
            var (from, to) = (Corner(i), Corner(i + 1));
            for (var level = 0; level < 2; level++)
            {
                // For a height of 13 the levels run from 0 to 6.5 and from 6.5 to 13.
                var (low, high) = (new Vector3(0, height * level / 2, 0), new Vector3(0, height * (level + 1) / 2, 0));
                braces.Add(Build.Beam(from + low, to + high, 0.1f, Steel.Gun));
                braces.Add(Build.Beam(to + low, from + high, 0.1f, Steel.Gun));
            }
        }
        return Build.Merge(braces);

        Vector3 Corner(int i)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 4);
            // The braces stand upright while the legs lean, so 0.87 takes about the middle between
            // the legs' 1 and 0.75 of the spread.
            return new Vector3(cosine, 0, sine) * (spread * 0.87f);
        }
    }
}
