/*
 * Builds the static geometry of a house's rooms from plain boxes and panes. Room joins Floor, a
 * ceiling, cross beams and four calls of Wall, which draws a wall that faces +z at z 0; Room then
 * turns each wall to face inwards and moves it to its edge. The front wall is turned by 180
 * degrees, which mirrors its x, so frontDoor is negated to keep both doors in the room's own x.
 * Room leaves a door's opening bare: Doorway, Fanlight and the other furnishings are separate
 * parts for the caller to place. Nothing is kept between calls.
 */
namespace Vaskel.Content;

/// <summary>The rooms of an old house: boards, panelling, plaster between timbers, and what hangs there.</summary>
public static class Interior
{
    /// <summary>
    /// Wall sets its slab back by half of this, so the plaster's face stays at z 0 whatever the
    /// value. Room adds it twice to the floor's depth, so that the boards run on under the front
    /// and back walls and fill the door openings.
    /// </summary>
    const float Thickness = 0.1f; // of a room's own half of a wall
    /// <summary>
    /// The height of the dark boarding and of the rail that lies on it. The panels in Stretch reach
    /// from 0.18 to 0.86, so a value below that would leave them sticking out over the rail.
    /// </summary>
    const float Panelling = 1;
    /// <summary>
    /// A wish, not the exact width: Floor stretches or squeezes its boards to fill the room.
    /// </summary>
    const float Board = 0.28f;

    /// <param name="backDoor">Where the back wall is open, in metres right of the middle; null for no door.</param>
    public static Part Room(
        float width,
        float depth,
        float height,
        Colour plaster,
        float? backDoor = null,
        float? frontDoor = null
    ) =>
        Build.Group(
            Floor(width, depth + 2 * Thickness),
            Build.Box(width, 0.1f, depth, Plaster.Cream).At(y: height),
            Build.Several(
                (int)(depth / 1.4f),
                i => Build.Box(width, 0.22f, 0.2f, Wood.Dark).At(0, height - 0.22f, 1 + i * 1.4f - depth / 2)
            ),
            Wall(width, height, plaster, backDoor).At(z: -depth / 2),
            Wall(width, height, plaster, -frontDoor).Turned(180).At(z: depth / 2),
            Wall(depth, height, plaster, door: null).Turned(90).At(-width / 2),
            Wall(depth, height, plaster, door: null).Turned(-90).At(width / 2)
        );

    /// <summary>The frame in a wall's opening.</summary>
    public static Part Doorway() =>
        Build.Group(
            Build.Box(0.14f, Doors.Height, 0.34f, Wood.Dark).At(-Doors.Width / 2 - 0.06f),
            Build.Box(0.14f, Doors.Height, 0.34f, Wood.Dark).At(Doors.Width / 2 + 0.06f),
            Build.Box(Doors.Width + 0.4f, 0.18f, 0.36f, Wood.Dark).At(y: Doors.Height - 0.01f)
        );

    /// <summary>The lit window over a door, seen from the front.</summary>
    public static Part Fanlight() =>
        Build.Group(
            Glows.Pane(Doors.Width - 0.1f, 0.5f, Glows.Warm),
            Build.Several(4, i => Build.Box(0.05f, 0.5f, 0.06f, Wood.Dark).At((i - 1.5f) * (Doors.Width - 0.1f) / 3)),
            Build.Box(Doors.Width, 0.08f, 0.1f, Wood.Dark).At(y: 0.5f)
        );

    /// <summary>Shows the evening outside, and has curtains.</summary>
    public static Part Window() =>
        Build.Group(
            Glows.Pane(1.1f, 1.3f, new(1, 0.66f, 0.42f)).At(z: 0.03f),
            Build.Box(0.05f, 1.3f, 0.1f, Wood.Dark),
            Build.Box(1.1f, 0.05f, 0.1f, Wood.Dark).At(y: 0.8f),
            Build.Box(1.4f, 0.07f, 0.3f, Wood.Plain).At(y: -0.07f),
            Build.Box(1.7f, 0.06f, 0.2f, Wood.Dark).At(y: 1.36f),
            Build.Box(0.28f, 1.4f, 0.14f, Cloth.Red).At(-0.66f, -0.04f),
            Build.Box(0.28f, 1.4f, 0.14f, Cloth.Red).At(0.66f, -0.04f)
        );

    /// <summary>A picture of hills under a sky.</summary>
    public static Part Picture(Colour hills) =>
        Build.Group(
            Build.Box(0.9f, 0.7f, 0.08f, Grass.Wheat.Lit(0.7f)),
            Build.Pane(0.76f, 0.56f, Glass.Bright).At(0, 0.07f, 0.045f),
            Build.Side(
                hills,
                new(0.38f, 0.07f, 0.05f),
                new(0.38f, 0.25f, 0.05f),
                new(0.05f, 0.45f, 0.05f),
                new(-0.38f, 0.2f, 0.05f),
                new(-0.38f, 0.07f, 0.05f)
            )
        );

    /// <summary>A burning lantern, on a chain that is as long as it needs to be.</summary>
    public static Part Lantern() =>
        Build.Group(
            Build.Cone(0.09f, 0.24f, Glows.Warm, sides: 6, top: 0.13f).Of(Surfaces.Lamp),
            Build.Cone(0.19f, 0.14f, Steel.Black, sides: 6).At(y: 0.24f),
            Build.Cylinder(0.1f, 0.03f, Steel.Black, sides: 6).At(y: -0.03f),
            Build.Wire(0.02f, Steel.Black, new(0, 0.3f, 0), new(0, 1.3f, 0))
        );

    /// <summary>
    /// The boards lie side by side along x and run the whole depth, centred on the origin.
    /// </summary>
    static Group Floor(float width, float depth)
    {
        // Rounding to a whole number avoids a cut board at the edge. A width of 5 gives 17.86, so
        // 18 boards of 0.278 each.
        var boards = (int)MathF.Round(width / Board);
        // The shade comes from i * 7 % 5, which runs 0, 2, 4, 1, 3 and starts again, so the light
        // factors are 0.9, 1, 1.1, 0.95 and 1.05. Neighbours differ, and the same room looks the
        // same each time.
        return Build.Several(
            boards,
            i =>
                Build
                    .Patch(width / boards, depth, Wood.Plain.Lit(0.9f + i * 7 % 5 * 0.05f))
                    .At((i + 0.5f) * width / boards - width / 2)
        );
    }

    /// <summary>Seen from the front; its thickness lies behind it.</summary>
    static Group Wall(float width, float height, Colour plaster, float? door)
    {
        // Null means an unbroken wall, while 0 is a door in the very middle.
        if (door is not { } middle)
            return Build.Group(Stretch(-width / 2, width / 2));
        // Two stretches leave a gap of Doors.Width round the middle, and a plain box closes it
        // from Doors.Height up to the ceiling. The door has to lie more than half its width from
        // both ends, or a stretch gets no length or a negative one; the wall has to be higher than
        // the door.
        return Build.Group(
            Stretch(-width / 2, middle - Doors.Width / 2),
            Stretch(middle + Doors.Width / 2, width / 2),
            Build.Box(Doors.Width, height - Doors.Height, Thickness, plaster).At(middle, Doors.Height, -Thickness / 2)
        );

        // Builds its piece from x 0 to its length and shifts it to the left end last, so the sums
        // inside need no offset.
        Group Stretch(float left, float right)
        {
            // Cutting off the fraction keeps panels at least 0.7 apart, unless the stretch itself
            // is shorter. A length of 2.9 gives 4 panels, 0.725 apart and 0.585 wide.
            var (length, panels) = (right - left, Math.Max(1, (int)((right - left) / 0.7f)));
            // At least one bay, because the posts' spacing is divided by this number.
            var bays = Math.Max(1, (int)MathF.Round(length / 2.9f));
            // The panels lie at 0.025, just before the boarding's face at 0.02; at the same depth
            // the two would flicker. There is one post more than there are bays, and the 0.08 and
            // 0.16 keep the outer posts flush with the ends: a length of 6 gives 2 bays and posts
            // at 0.08, 3 and 5.92.
            return Build
                .Group(
                    Build.Box(length, height, Thickness, plaster).At(length / 2, 0, -Thickness / 2),
                    Build.Box(length, Panelling, 0.04f, Wood.Dark).At(length / 2),
                    Build.Box(length, 0.07f, 0.1f, Wood.Plain).At(length / 2, Panelling),
                    Build.Several(
                        panels,
                        i =>
                            Build
                                .Pane(length / panels - 0.14f, 0.68f, Wood.Dark.Lit(1.22f))
                                .At((i + 0.5f) * length / panels, 0.18f, 0.025f)
                    ),
                    Build.Several(
                        bays + 1,
                        i => Build.Box(0.16f, height, 0.06f, Wood.Dark).At(0.08f + i * (length - 0.16f) / bays)
                    )
                )
                .At(left);
        }
    }
}
