namespace Vaskel.Content;

/// <summary>Roofs with courses of tiles. They lie on walls of the given size, and hang over them.</summary>
static class Roofs
{
    const float Overhang = 0.45f;
    const float Thickness = 0.16f;

    /// <summary>Falls to the right and the left of a ridge that runs forward.</summary>
    public static Part Gabled(float width, float depth, float rise, Colour colour)
    {
        const float cap = 0.3f;
        var drop = rise * cap / width; // from the ridge to the edges of its cap, which lie on the slopes
        return Build.Group(
            Slope(width, depth, rise, colour),
            Slope(width, depth, rise, colour).Turned(180),
            Build.Detail(Build.Box(cap, drop + 0.08f, depth + Overhang * 2, colour.Lit(0.85f)).At(y: rise - drop))
        );
    }

    /// <summary>Falls to the front, from a wall behind it.</summary>
    public static Part LeanTo(float width, float depth, float rise, Colour colour) =>
        Slope(depth * 2, width, rise, colour).Turned(-90);

    /// <summary>Falls to all four sides.</summary>
    public static Shape Hipped(float width, float depth, float rise, Colour colour)
    {
        var (x, z) = (width / 2 + Overhang, depth / 2 + Overhang);
        var ridge = MathF.Max(0, z - x);
        Vector3 left = new(-x, 0, 0),
            right = new(x, 0, 0),
            back = new(0, 0, -z),
            front = new(0, 0, z);
        Vector3 far = new(0, rise, ridge),
            near = new(0, rise, -ridge);
        return Build
            .Merge(
                Build.Side(colour, left + front, far, near, left + back),
                Build.Side(colour.Lit(0.97f), right + back, near, far, right + front),
                Build.Side(colour.Lit(1.03f), right + front, far, left + front),
                Build.Side(colour, left + back, near, right + back),
                Build.Box(x * 2, Thickness, z * 2, colour.Lit(0.8f)).At(y: -Thickness)
            )
            .Of(Surfaces.Masonry);
    }

    /// <summary>The right half of a gabled roof.</summary>
    static Part Slope(float width, float depth, float rise, Colour colour)
    {
        const int courses = 4;
        var steepness = rise / (width / 2);
        var (x, z) = (width / 2 + Overhang, depth / 2 + Overhang);
        Vector3 At(float share, float forward) => new(x * share, rise - steepness * x * share, forward);
        var down = new Vector3(0, -Thickness, 0);
        var parts = new List<Shape>();
        for (var i = 0; i < courses; i++)
        {
            var (upper, lower) = (i / (float)courses, (i + 1) / (float)courses);
            var tone = colour.Lit(i % 2 == 0 ? 1 : 0.93f);
            parts.Add(Build.Side(tone, At(lower, -z), At(upper, -z), At(upper, z), At(lower, z)).Of(Surfaces.Masonry));
        }
        var edge = colour.Lit(0.8f);
        parts.Add(Build.Side(edge, At(1, -z), At(1, z), At(1, z) + down, At(1, -z) + down));
        parts.Add(Build.Side(edge, At(0, -z), At(1, -z), At(1, -z) + down, At(0, -z) + down));
        parts.Add(Build.Side(edge, At(1, z), At(0, z), At(0, z) + down, At(1, z) + down));
        parts.Add(Build.Side(Wood.Dark, At(0, -z) + down, At(1, -z) + down, At(1, z) + down, At(0, z) + down));
        return Build.Group(
            Build.Detail([.. parts]),
            Build.FromAfar(Build.Side(colour.Lit(0.97f), At(1, -z), At(0, -z), At(0, z), At(1, z)))
        );
    }
}
