/*
 * Draws triangles on the processor. Expose moves their corners into the camera's space and lights
 * them, cuts away what is nearer than Near, and splits the rest into a fan of triangles. Fill
 * finds the samples that each one covers, Keep lets the nearest surface win, and Develop averages
 * the samples into pixels. The depths start at zero and Expose doesn't reset them, so every
 * picture needs a Film of its own.
 */
namespace Vaskel.Content.Screens;

/// <summary>Takes one picture: lights triangles as a studio would, and keeps the nearest one for each sample.</summary>
sealed class Film(int width, int height, Vector3 eye, Quaternion facing, float fieldOfView)
{
    const int Samples = 3; // along each side of a pixel
    const float Near = 0.05f;
    const float HazeDistance = 1400; // the distance in metres over which about two thirds of a colour are lost

    // A warm lamp above the camera's left shoulder, the cool sky, and a light from behind for dark outlines.
    static readonly (Vector3 From, Vector3 Colour) Key = (
        new Vector3(-0.5f, 0.7f, -0.55f).Normalised(),
        new(0.85f, 0.77f, 0.65f)
    );
    static readonly (Vector3 From, Vector3 Colour) Rim = (
        new Vector3(0.6f, 0.65f, 0.45f).Normalised(),
        new(0.16f, 0.2f, 0.25f)
    );
    static readonly Vector3 Sky = new(0.5f, 0.54f, 0.62f);

    readonly Vector4[] colours = new Vector4[width * height * Samples * Samples];
    readonly float[] nearness = new float[width * height * Samples * Samples]; // one divided by the depth
    readonly Quaternion toView = Quaternion.Conjugate(facing);
    /// <summary>
    /// Converts sideways offset over depth into samples. The field of view is the vertical one: a
    /// point on its upper edge lands half the picture's height above the middle.
    /// </summary>
    readonly float focus = height * Samples / 2f / MathF.Tan(float.DegreesToRadians(fieldOfView / 2));

    /// <summary>Fills the background, which is transparent if this is null.</summary>
    public Colour? Haze { get; init; }

    public Texture2D Expose(IEnumerable<Facet> facets)
    {
        Array.Fill(colours, Haze ?? Vector4.Zero);
        var inFront = new List<Lit>();
        foreach (var facet in facets)
        {
            CutAtNear([Light(facet.A), Light(facet.B), Light(facet.C)], inFront);
            for (var i = 2; i < inFront.Count; i++)
                Fill(inFront[0], inFront[i - 1], inFront[i]);
        }
        return Develop();
    }

    /// <summary>
    /// The normal is turned into the camera's space first, so the lamps move with the camera. Sky
    /// light runs from 0.7 for a surface facing down to 1 for one facing up. The rim light is left
    /// out when there is haze.
    /// </summary>
    Lit Light(Facet.Point point)
    {
        var normal = Vector3.Transform(point.Normal, toView);
        var light = Sky * (0.85f + 0.15f * normal.Y) + Key.Colour * MathF.Max(0, Vector3.Dot(normal, Key.From));
        var rim = Haze == null ? Rim.Colour * MathF.Pow(MathF.Max(0, Vector3.Dot(normal, Rim.From)), 2) : default;
        return new Lit(Vector3.Transform(point.Place - eye, toView), point.Colour * light + rim);
    }

    /// <summary>
    /// Leaves no corners, three or four, in their old order, so the fan in Expose keeps the
    /// winding. Project divides by depth, which must therefore be positive.
    /// </summary>
    static void CutAtNear(ReadOnlySpan<Lit> corners, List<Lit> inFront)
    {
        inFront.Clear();
        for (var i = 0; i < corners.Length; i++)
        {
            var (from, to) = (corners[i], corners[(i + 1) % corners.Length]);
            if (from.Place.Z >= Near)
                inFront.Add(from);
            if (from.Place.Z >= Near == to.Place.Z >= Near)
                continue;
            // The corners lie on different sides here, so the divisor isn't zero. From depth 0.03
            // to 0.13, the cut is at a share of 0.2.
            var share = (Near - from.Place.Z) / (to.Place.Z - from.Place.Z);
            inFront.Add(
                new Lit(Blend.Linear(from.Place, to.Place, share), Blend.Linear(from.Colour, to.Colour, share))
            );
        }
    }

    void Fill(Lit a, Lit b, Lit c)
    {
        var (atA, atB, atC) = (Project(a), Project(b), Project(c));
        var area = Cross(atB - atA, atC - atA);
        // Triangles without any area stop here too, which keeps the division below from failing.
        if (area >= 0)
            return; // seen from behind
        var last = new Vector2(width, height) * Samples - Vector2.One;
        var low = Vector2.Max(Vector2.Min(atA, Vector2.Min(atB, atC)), Vector2.Zero);
        var high = Vector2.Min(Vector2.Max(atA, Vector2.Max(atB, atC)), last);
        for (var y = MathF.Ceiling(low.Y); y <= high.Y; y++)
        {
            for (var x = MathF.Ceiling(low.X); x <= high.X; x++)
            {
                var at = new Vector2(x, y);
                var shares =
                    new Vector3(Cross(atB - at, atC - at), Cross(atC - at, atA - at), Cross(atA - at, atB - at)) / area;
                if (shares.X < 0 || shares.Y < 0 || shares.Z < 0)
                    continue;
                // Shares on the screen aren't shares in space; dividing by depth corrects that.
                // Halfway between depths 1 and 3 the sum is 0.5 + 0.167 = 0.667, so the depth is
                // 1.5, and Keep divides the colour by the same sum.
                shares /= new Vector3(a.Place.Z, b.Place.Z, c.Place.Z);
                Keep(
                    (int)y * width * Samples + (int)x,
                    Vector3.Sum(shares),
                    a.Colour * shares.X + b.Colour * shares.Y + c.Colour * shares.Z
                );
            }
        }
    }

    void Keep(int sample, float near, Vector3 colourOverDepth)
    {
        // At equal depth, the triangle that was drawn first stays.
        if (near <= nearness[sample])
            return;
        nearness[sample] = near;
        var colour = new Vector4(colourOverDepth / near, 1);
        colours[sample] = Haze is { } haze ? haze + (colour - haze) * MathF.Exp(-1 / (near * HazeDistance)) : colour;
    }

    Texture2D Develop()
    {
        var picture = new Texture2D(width, height, mipMaps: true);
        for (var pixel = 0; pixel < width * height; pixel++)
        {
            // The pixel's lower left sample. With a width of 4, pixel 6 is in row 1 and column 2:
            // (4 * 3 + 2) * 3 = 42, which is row 3, column 6 of the samples.
            var first = (pixel / width * width * Samples + pixel % width) * Samples;
            // W counts the covered samples if the background is transparent. With 3 of 9 covered,
            // the pixel gets the mean colour of those 3 and an alpha of a third, so the background
            // doesn't darken outlines.
            var sum = Vector4.Zero;
            for (var sample = 0; sample < Samples * Samples; sample++)
                sum += colours[first + sample / Samples * width * Samples + sample % Samples];
            // The transparent background has a panel's colour, so that filtering the picture shows no dark seam.
            picture.Write(
                pixel,
                sum.W == 0 ? Ink.Raised with { A = 0 } : (sum / sum.W) with { W = sum.W / (Samples * Samples) }
            );
        }
        return picture;
    }

    Vector2 Project(Lit corner) =>
        corner.Place.AsVector2() * (focus / corner.Place.Z) + new Vector2(width, height) * (Samples / 2f);

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>A corner as the camera sees it.</summary>
    readonly record struct Lit(Vector3 Place, Vector3 Colour);
}
