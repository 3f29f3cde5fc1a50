/// <summary>A width and a height.</summary>
public record struct Size(float Width, float Height)
{
    public static readonly Size Zero = new(0, 0);

    /// <summary>Unlimited room.</summary>
    public static readonly Size Unbounded = new(float.PositiveInfinity, float.PositiveInfinity);

    /// <summary>
    /// An unbounded side stays infinite under a positive factor, but times 0 it becomes NaN.
    /// </summary>
    public static Size operator *(Size size, float by) => new(size.Width * by, size.Height * by);

    public static bool IsCloseTo(Size a, Size b) => a.Width.IsNear(b.Width) && a.Height.IsNear(b.Height);

    /// <summary>What remains after taking something off; never negative.</summary>
    public readonly Size Less(Size taken) =>
        new(MathF.Max(0, Width - taken.Width), MathF.Max(0, Height - taken.Height));

    /// <summary>
    /// Nothing is clamped here, unlike in Less: a negative addend shrinks the size, even below
    /// zero, and an unbounded side stays unbounded under any finite addend.
    /// </summary>
    public readonly Size Plus(Size added) => new(Width + added.Width, Height + added.Height);

    public readonly Vector2 ToVector() => new(Width, Height);
}
