namespace Vaskel.Content;

// Simple bodies with flat sides.
public static partial class Build
{
    // How the twelve corners of a lump form triangles, clockwise from outside.
    static readonly (int A, int B, int C)[] lumpSides =
    [
        (0, 1, 2),
        (0, 7, 1),
        (0, 2, 6),
        (0, 6, 5),
        (0, 5, 7),
        (1, 8, 2),
        (1, 7, 3),
        (1, 3, 8),
        (2, 4, 6),
        (2, 8, 4),
        (3, 7, 11),
        (3, 9, 8),
        (3, 11, 9),
        (4, 10, 6),
        (4, 8, 9),
        (4, 9, 10),
        (5, 6, 10),
        (5, 11, 7),
        (5, 10, 11),
        (9, 11, 10),
    ];

    /// <summary>A flat side with its corners clockwise as seen. Its middle must be in sight of all edges.</summary>
    public static Shape Side(Colour colour, params ReadOnlySpan<Vector3> corners)
    {
        var triangles = new List<Corner>();
        AddSide(triangles, colour, corners);
        return new Shape(triangles);
    }

    /// <summary>An upright rectangle that is seen only from the front: a window, a sign, a stripe of paint.</summary>
    public static Shape Pane(float width, float height, Colour colour) =>
        Side(
            colour,
            new(width / 2, 0, 0),
            new(width / 2, height, 0),
            new(-width / 2, height, 0),
            new(-width / 2, 0, 0)
        );

    /// <summary>A rectangle that lies flat and is seen only from above.</summary>
    public static Shape Patch(float width, float depth, Colour colour)
    {
        var (x, z) = (width / 2, depth / 2);
        return Side(colour, new(-x, 0, -z), new(-x, 0, z), new(x, 0, z), new(x, 0, -z));
    }

    /// <summary>Several parts, each made from its number.</summary>
    public static Group Several(int count, Func<int, Part> make) => new([.. Enumerable.Range(0, count).Select(make)]);

    /// <param name="bevel">How far the edges are cut back.</param>
    public static Shape Box(float width, float height, float depth, Colour colour, float bevel = 0)
    {
        var (x, z) = (width / 2, depth / 2);
        return Extrusion([new(-x, -z), new(-x, z), new(x, z), new(x, -z)], height, colour, bevel);
    }

    /// <summary>A column with a regular outline; round when it has many sides and is smoothed.</summary>
    public static Shape Cylinder(float radius, float height, Colour colour, int sides = 8, float bevel = 0) =>
        Extrusion(Circle(radius, sides), height, colour, bevel);

    /// <param name="top">The radius at its upper end.</param>
    public static Shape Cone(float radius, float height, Colour colour, int sides = 8, float top = 0) =>
        Lathe(colour, sides, new(0, 0), new(radius, 0), new(top, height), new(0, height));

    public static Shape Ball(float radius, Colour colour, int sides = 8)
    {
        var rows = Math.Max(3, sides / 2);
        var profile = new Vector2[rows + 1];
        for (var i = 0; i <= rows; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.PI * i / rows);
            profile[i] = new Vector2(i == rows ? 0 : sine, 1 - cosine) * radius; // rounding would leave slivers
        }
        return Lathe(colour, sides, profile);
    }

    /// <summary>An uneven ball of twenty sides: a rock, or the crown of a tree.</summary>
    /// <param name="unevenness">How much farther in or out the corners lie, as a share of the radius.</param>
    public static Shape Lump(float radius, Colour colour, float unevenness = 0.2f, int seed = 1)
    {
        var random = new Random(seed);
        var golden = (1 + MathF.Sqrt(5)) / 2;
        ReadOnlySpan<(float, float)> signs = [(-1, -1), (-1, 1), (1, -1), (1, 1)];
        var points = new List<Vector3>();
        foreach (var (one, other) in signs)
            points.AddRange([new(0, one, other * golden), new(one, other * golden, 0), new(other * golden, 0, one)]);
        for (var i = 0; i < points.Count; i++)
            points[i] = points[i].Normalised() * radius * (1 + unevenness * (random.NextSingle() * 2 - 1));
        var triangles = new List<Corner>();
        foreach (var (a, b, c) in lumpSides)
            AddSide(triangles, colour, points[a], points[b], points[c]);
        return new Shape(triangles).At(y: radius);
    }

    /// <summary>Turns an outline round the upright axis.</summary>
    /// <param name="profile">Distance from the axis and height, from the foot up.</param>
    public static Shape Lathe(Colour colour, int sides, params ReadOnlySpan<Vector2> profile)
    {
        var triangles = new List<Corner>();
        for (var row = 0; row + 1 < profile.Length; row++)
        {
            for (var i = 0; i < sides; i++)
            {
                AddSide(
                    triangles,
                    colour,
                    Around(profile[row], i + 1, sides),
                    Around(profile[row], i, sides),
                    Around(profile[row + 1], i, sides),
                    Around(profile[row + 1], i + 1, sides)
                );
            }
        }
        return new Shape(triangles);
    }

    /// <summary>Raises a flat outline to a body.</summary>
    /// <param name="outline">Right and forward, clockwise as seen from above; it may have notches.</param>
    /// <param name="bevel">How far the upper and lower edges, and sharp upright ones, are cut back.</param>
    public static Shape Extrusion(ReadOnlySpan<Vector2> outline, float height, Colour colour, float bevel = 0)
    {
        var triangles = new List<Corner>();
        var wide = bevel > 0 ? Outline.CutCorners(outline, bevel) : outline.ToArray();
        var narrow = bevel > 0 ? Outline.Shrink(wide, bevel) : wide;
        AddRing(triangles, colour, wide, bevel, wide, height - bevel);
        if (bevel > 0)
        {
            AddRing(triangles, colour, narrow, 0, wide, bevel);
            AddRing(triangles, colour, wide, height - bevel, narrow, height);
        }
        foreach (var (a, b, c) in Outline.Triangles(narrow))
        {
            AddSide(triangles, colour, At(narrow[a], height), At(narrow[b], height), At(narrow[c], height));
            AddSide(triangles, colour, At(narrow[a], 0), At(narrow[c], 0), At(narrow[b], 0));
        }
        return new Shape(triangles);
    }

    /// <summary>A body with an upright triangle at each end, as under a roof.</summary>
    public static Shape Gable(float width, float height, float depth, Colour colour)
    {
        var (x, z) = (width / 2, depth / 2);
        var triangles = new List<Corner>();
        AddSide(triangles, colour, new(-x, 0, -z), new(0, height, -z), new(x, 0, -z));
        AddSide(triangles, colour, new(x, 0, z), new(0, height, z), new(-x, 0, z));
        AddSide(triangles, colour, new(-x, 0, z), new(0, height, z), new(0, height, -z), new(-x, 0, -z));
        AddSide(triangles, colour, new(x, 0, -z), new(0, height, -z), new(0, height, z), new(x, 0, z));
        AddSide(triangles, colour, new(-x, 0, -z), new(x, 0, -z), new(x, 0, z), new(-x, 0, z));
        return new Shape(triangles);
    }

    /// <summary>A straight bar with square ends between two points.</summary>
    public static Shape Beam(Vector3 from, Vector3 to, float thickness, Colour colour, float? width = null) =>
        Box(width ?? thickness, Vector3.Distance(from, to), thickness, colour).Turned(Upwards(to - from)).At(from);

    /// <summary>A round bar that follows points.</summary>
    public static Shape Pipe(float radius, Colour colour, int sides, params ReadOnlySpan<Vector3> path)
    {
        var triangles = new List<Corner>();
        var rings = new Vector3[path.Length][];
        for (var i = 0; i < path.Length; i++)
        {
            var along = path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)];
            var turn = Upwards(along);
            rings[i] = new Vector3[sides];
            for (var side = 0; side < sides; side++)
                rings[i][side] = path[i] + Vector3.Transform(Around(new Vector2(radius, 0), side, sides), turn);
        }
        for (var i = 0; i + 1 < path.Length; i++)
        {
            for (var (side, next) = (0, 1 % sides); side < sides; side++, next = (side + 1) % sides)
                AddSide(triangles, colour, rings[i][next], rings[i][side], rings[i + 1][side], rings[i + 1][next]);
        }
        AddSide(triangles, colour, rings[0]);
        Array.Reverse(rings[^1]);
        AddSide(triangles, colour, rings[^1]);
        return new Shape(triangles);
    }

    /// <summary>Something so thin that its sides are never seen. Nothing collides with it.</summary>
    public static Shape Wire(float thickness, Colour colour, params ReadOnlySpan<Vector3> path)
    {
        var triangles = new List<Corner>();
        var ink = colour with { A = thickness * 10 };
        for (var i = 0; i + 1 < path.Length; i++)
        {
            var along = (path[i + 1] - path[i]).Normalised();
            var across = MathF.Abs(along.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY;
            var hair = Vector3.Cross(across, along) * 0.0005f; // without any width it would count as nothing
            Corner left = new(path[i] - hair, along, ink),
                right = new(path[i] + hair, -along, ink),
                farLeft = left with { Position = path[i + 1] - hair },
                farRight = right with { Position = path[i + 1] + hair };
            triangles.AddRange([left, farLeft, farRight, left, farRight, right]);
        }
        return new Shape(triangles, Surfaces.Wires);
    }

    /// <summary>Turns something upright to face a direction, without a twist.</summary>
    static Quaternion Upwards(Vector3 direction) =>
        Rotation.Looking(direction, MathF.Abs(direction.Normalised().Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY)
        * Rotation.About(Vector3.UnitX, 90);

    static void AddRing(
        List<Corner> triangles,
        Colour colour,
        Vector2[] low,
        float lowHeight,
        Vector2[] high,
        float highHeight
    )
    {
        for (var i = 0; i < low.Length; i++)
        {
            var next = (i + 1) % low.Length;
            AddSide(
                triangles,
                colour,
                At(low[i], lowHeight),
                At(low[next], lowHeight),
                At(high[next], highHeight),
                At(high[i], highHeight)
            );
        }
    }

    static void AddSide(List<Corner> triangles, Colour colour, params ReadOnlySpan<Vector3> corners)
    {
        // The sum over all edges faces the right way even if some of the side's corners coincide.
        var normal = Vector3.Zero;
        for (var i = 1; i + 1 < corners.Length; i++)
            normal += Vector3.Cross(corners[i] - corners[0], corners[i + 1] - corners[0]);
        normal = normal.Normalised();
        for (var i = 1; i + 1 < corners.Length; i++)
        {
            triangles.Add(new Corner(corners[0], normal, colour));
            triangles.Add(new Corner(corners[i], normal, colour));
            triangles.Add(new Corner(corners[i + 1], normal, colour));
        }
    }

    static Vector2[] Circle(float radius, int sides)
    {
        var circle = new Vector2[sides];
        for (var i = 0; i < sides; i++)
            circle[i] = Flat(Around(new Vector2(radius, 0), -i, sides));
        return circle;
    }

    static Vector3 Around(Vector2 place, int side, int sides)
    {
        var (sine, cosine) = MathF.SinCos(MathF.Tau * (side + 0.5f) / sides);
        return new Vector3(cosine * place.X, place.Y, sine * place.X);
    }

    static Vector3 At(Vector2 place, float height) => new(place.X, height, place.Y);

    static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
}
