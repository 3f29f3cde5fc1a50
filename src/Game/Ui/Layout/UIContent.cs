/// <summary>How content of one size is stretched to fill room of another.</summary>
public static class UIContent
{
    public enum Stretch
    {
        None,
        Fill,
        Uniform,
        UniformToFill,

        /// <summary>Fills the width; the height shrinks accordingly, but doesn't grow.</summary>
        FillHorizontal,
        FillVertical,
    }

    public enum StretchDirection
    {
        UpOnly,
        DownOnly,
        Both,
    }

    /// <returns>The factors for the width and the height.</returns>
    public static Size ComputeScaleFactor(
        Size availableSize,
        Size contentSize,
        Stretch stretch,
        StretchDirection stretchDirection
    )
    {
        // Exact equality: only room that is unlimited on both sides leaves the content at its own
        // size.
        if (stretch == Stretch.None || availableSize == Size.Unbounded)
            return new Size(1, 1);
        // An empty side gets the factor 0 instead of a division by zero; UpOnly still raises it to
        // 1 below.
        var x = contentSize.Width == 0 ? 0 : availableSize.Width / contentSize.Width;
        var y = contentSize.Height == 0 ? 0 : availableSize.Height / contentSize.Height;
        // An unlimited side takes the other's factor, which keeps the proportions even for Fill:
        // content of 200 by 100 in unlimited width and a height of 50 gets 0.5 for both.
        if (float.IsInfinity(availableSize.Width))
            x = y;
        else if (float.IsInfinity(availableSize.Height))
            y = x;
        // Room of 200 by 50 for content of 100 by 100 gives x = 2 and y = 0.5: Uniform takes 0.5
        // twice, UniformToFill 2 twice, FillHorizontal 2 and 1.
        var factors = stretch switch
        {
            Stretch.Uniform => new Vector2(MathF.Min(x, y)),
            Stretch.UniformToFill => new Vector2(MathF.Max(x, y)),
            Stretch.FillHorizontal => new Vector2(x, MathF.Min(1, x)),
            Stretch.FillVertical => new Vector2(MathF.Min(1, y), y),
            _ => new Vector2(x, y),
        };
        // Each factor is limited on its own, so proportions may change: 2 and 0.5 become 2 and 1
        // with UpOnly.
        factors = stretchDirection switch
        {
            StretchDirection.UpOnly => Vector2.Max(factors, Vector2.One),
            StretchDirection.DownOnly => Vector2.Min(factors, Vector2.One),
            _ => factors,
        };
        return new Size(factors.X, factors.Y);
    }
}
