/*
 * Makes the openings that are set into house walls, mostly in two forms: close parts under
 * Build.Detail and a flat Patch under Build.FromAfar. The public methods choose sizes and colours,
 * and the private ones build the pieces from flat sides or from a Slab. In these, x is centred on
 * the opening, y starts at the floor and z is the distance from the wall. The corners of a side
 * run anticlockwise as seen from the side that is to be visible, and new sides must keep to that.
 */
namespace Vaskel.Content;

/// <summary>
/// Windows, doors and their parts. They stand on the storey's floor and stick out of the wall, which faces forward.
/// </summary>
static class Openings
{
    /// <summary>
    /// Shutters and sills are placed by these three, so a window changed here keeps its parts
    /// together. Shutter and SillOf add the sill's height themselves.
    /// </summary>
    const float Sill = 0.95f;
    const float Width = 0.95f;
    const float Height = 1.35f;

    public static Part Window() =>
        Build.Group(
            Build.Detail(Pane(Width, Height).At(y: Sill), SillOf(Width + 0.3f)),
            Patch(Width + 0.2f, Height, Glass.Dark).At(y: Sill)
        );

    /// <summary>
    /// A shutter is half as wide as the window. At 0.78 of the width from the middle its inner edge
    /// is at about 0.50, just clear of the pane, which ends at 0.475.
    /// </summary>
    public static Part ShutteredWindow(Paint paint) =>
        Build.Group(Window(), Build.Detail(Shutter(paint).At(x: -Width * 0.78f), Shutter(paint).At(x: Width * 0.78f)));

    /// <summary>Shutters closed against the heat.</summary>
    public static Part ClosedWindow(Paint paint) =>
        Build.Group(
            Build.Detail(Panel(Width, Height, 0.1f, paint.Trim.Lit(0.9f)).At(y: Sill), SillOf(Width + 0.3f)),
            Patch(Width, Height, paint.Trim).At(y: Sill)
        );

    /// <summary>
    /// The door leaf is deeper than its stone frame, so it shows in front. The two lowest panels
    /// are steps: the upper one's top is level with the floor at 0, the lower one's at -0.2.
    /// </summary>
    public static Part Door(Paint paint) =>
        Build.Group(
            Build.Detail(
                Panel(1.5f, 2.45f, 0.1f, Stone.Light),
                Panel(1.1f, 2.2f, 0.16f, paint.Trim),
                Panel(1.7f, 0.2f, 1, Stone.Plain).At(y: -0.2f),
                Panel(2, 0.6f, 1.4f, Stone.Plain).At(y: -0.8f)
            ),
            Patch(1.3f, 2.3f, paint.Trim)
        );

    /// <summary>A gate for carts, or the front of a shop.</summary>
    public static Part Gate(Paint paint) =>
        Build.Group(
            Build.Detail(Panel(2.9f, 2.7f, 0.12f, Stone.Light), Panel(2.4f, 2.4f, 0.18f, paint.Trim.Lit(0.8f))),
            Patch(2.6f, 2.5f, paint.Trim.Lit(0.8f))
        );

    public static Part Balcony(Paint paint)
    {
        // Shutter has already raised its boards to a window's sill, so the -0.9 brings them back
        // down towards the balcony's floor.
        var parts = new List<Part>
        {
            Pane(1.1f, 2.1f).At(y: 0.05f),
            Shutter(paint).Scaled(1, 1.6f, 1).At(-0.85f, -0.9f),
            Shutter(paint).Scaled(1, 1.6f, 1).At(0.85f, -0.9f),
            Panel(2.8f, 0.14f, 1.1f, Stone.Light).At(y: -0.14f),
            Panel(2.8f, 0.07f, 0.07f, Steel.Gun).At(0, 0.95f, 1),
        };
        // Places seven bars from -1.35 to 1.35. The limit lies a little beyond the last bar, so
        // that rounding in the repeated sum can't drop it.
        for (var x = -1.35f; x < 1.4f; x += 0.45f)
            parts.Add(Panel(0.05f, 0.95f, 0.05f, Steel.Gun).At(x, 0, 1.01f));
        foreach (var x in (ReadOnlySpan<float>)[-1.37f, 1.37f])
            parts.Add(Panel(0.06f, 0.07f, 1, Steel.Gun).At(x, 0.95f));
        return Build.Group(Build.Detail([.. parts]), Patch(1.3f, 2, Glass.Dark));
    }

    /// <summary>Striped cloth over the front of a shop.</summary>
    public static Part Awning(Paint paint)
    {
        const int stripes = 6;
        const float stripe = 0.5f;
        var cloth = new Shape[stripes];
        // Six stripes of 0.5 start at -1.5, -1 and so on up to 1, which centres the cloth. The
        // halving is in whole numbers, so an odd count would shift it by half a stripe.
        for (var i = 0; i < stripes; i++)
            cloth[i] = Stripe(i % 2 == 0 ? Cloth.White : paint.Trim, (i - stripes / 2) * stripe, stripe);
        // From afar one piece in the mixed colour takes the place of the stripes. Its -1.5 and 3
        // are the left edge and full width of the six, and must follow them.
        return Build.Group(
            Gate(paint),
            Build.Detail(cloth),
            Build.FromAfar(Stripe(Blend.Linear(Cloth.White, paint.Trim, 0.5f), -1.5f, 3))
        );
    }

    /// <summary>Cloth that hangs forward from the wall, seen from above and below.</summary>
    static Shape Stripe(Colour colour, float left, float width)
    {
        Vector3 At(float right, float outwards) => new(left + right, 2.9f - outwards * 0.38f, outwards);
        // The same four corners are used twice in opposite order, once for each face. The darker
        // one looks down.
        return Build.Merge(
            Build.Side(colour, At(0, 0.05f), At(0, 1.5f), At(width, 1.5f), At(width, 0.05f)),
            Build.Side(colour.Lit(0.8f), At(width, 0.05f), At(width, 1.5f), At(0, 1.5f), At(0, 0.05f))
        );
    }

    public static Part ChurchWindow() =>
        Build.Group(
            Build.Detail(Arch(1.2f, 4.2f).At(0, 1, 0.07f), Panel(1.7f, 0.14f, 0.2f, Stone.Light).At(y: 0.9f)),
            Patch(1.2f, 4, Glass.Dark).At(y: 1)
        );

    /// <summary>A dark opening with a round top.</summary>
    public static Shape Arch(float width, float height)
    {
        // Goes from the right foot over the curve to the left foot, seven points in all. The
        // height includes the round top, so it must be at least half the width.
        var points = new List<Vector3> { new(width / 2, 0, 0) };
        for (var i = 0; i <= 4; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.PI * i / 4);
            // For 1.2 by 4.2 the curve starts at 3.6, has its top at 4.2 in the middle and comes
            // down to 3.6 again.
            points.Add(new Vector3(cosine * width / 2, height - width / 2 + sine * width / 2, 0));
        }
        points.Add(new Vector3(-width / 2, 0, 0));
        return Build.Side(Glass.Dark, [.. points]);
    }

    /// <summary>What an opening looks like from afar.</summary>
    static Part Patch(float width, float height, Colour colour)
    {
        const float outwards = 0.15f;
        var (left, right, up) = (
            new Vector3(-width / 2, 0, outwards),
            new Vector3(width / 2, 0, outwards),
            new Vector3(0, height, 0)
        );
        return Build.FromAfar(Build.Side(colour, right, right + up, left + up, left));
    }

    /// <summary>
    /// Leaves out the top of the board, which the other boards built with Panel have.
    /// </summary>
    static Shape Shutter(Paint paint)
    {
        var slab = new Slab(Width * 0.5f, Height, 0.09f, paint.Trim);
        return Build.Merge(slab.Front, slab.Ends).At(y: Sill);
    }

    static Shape SillOf(float width)
    {
        var slab = new Slab(width, 0.1f, 0.2f, Stone.Light);
        // Lowered by its own height of 0.1, so that its top meets the lower edge of the window.
        return Build.Merge(slab.Front, slab.Top).At(y: Sill - 0.1f);
    }

    /// <summary>Glass with a streak of sky in it.</summary>
    static Shape Pane(float width, float height)
    {
        const float outwards = 0.07f;
        // Shares count from the +x edge, at 0, to the -x edge, at 1. This gives the corners below
        // their anticlockwise order.
        Vector3 At(float right, float up) => new(width * (0.5f - right), height * up, outwards);
        // Three pieces fill the rectangle without overlapping. The bright one is 0.4 of the width
        // at both ends and leans, from 0 to 0.4 at the bottom and 0.45 to 0.85 at the top.
        return Build.Merge(
            Build.Side(Glass.Dark, At(0, 0), At(0, 1), At(0.45f, 1)),
            Build.Side(Glass.Bright, At(0, 0), At(0.45f, 1), At(0.85f, 1), At(0.4f, 0)),
            Build.Side(Glass.Dark, At(0.4f, 0), At(0.85f, 1), At(1, 1), At(1, 0))
        );
    }

    static Shape Panel(float width, float height, float depth, Colour colour) =>
        new Slab(width, height, depth, colour).Whole;
}

/// <summary>A board against a wall. Use only the sides that can be seen.</summary>
readonly record struct Slab(float Width, float Height, float Depth, Colour Colour)
{
    Vector3 Left => new(-Width / 2, 0, 0);

    Vector3 Right => new(Width / 2, 0, 0);

    Vector3 Up => new(0, Height, 0);

    Vector3 Out => new(0, 0, Depth);

    /// <summary>
    /// Has no back and no underside.
    /// </summary>
    public Shape Whole => Build.Merge(Front, Top, Ends);

    public Shape Front => Build.Side(Colour, Right + Out, Right + Up + Out, Left + Up + Out, Left + Out);

    public Shape Top => Build.Side(Colour, Left + Up, Left + Up + Out, Right + Up + Out, Right + Up);

    public Shape Ends =>
        Build.Merge(
            Build.Side(Colour, Left, Left + Out, Left + Up + Out, Left + Up),
            Build.Side(Colour, Right + Out, Right, Right + Up, Right + Up + Out)
        );
}
