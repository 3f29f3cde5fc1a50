namespace Vaskel.Content;

/// <summary>Places things over the plane as nature does: evenly, but in no order. Always the same result.</summary>
public static class Scatter
{
    const float Finer = 1.4142135f;

    /// <summary>Places about a spacing apart from each other.</summary>
    /// <param name="finest">The smallest spacing that is used anywhere.</param>
    /// <param name="spacing">The spacing at a place; 0 if nothing should be there.</param>
    public static IEnumerable<Vector2> Over(Rect area, float finest, Func<Vector2, float> spacing, int seed = 1)
    {
        var random = new Random(seed);
        var coarsest = MathF.Max(area.Width, area.Height);
        for (var step = finest; step <= coarsest; step *= Finer)
        {
            var rowHeight = step * 0.866f;
            for (var row = 0; row * rowHeight < area.Height; row++)
            {
                for (var column = row % 2 * 0.5f; column * step < area.Width; column++)
                {
                    var moved = new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * (step * 0.6f);
                    var place = new Vector2(area.X + column * step, area.Y + row * rowHeight) + moved;
                    var wanted = spacing(place);
                    if (wanted >= step && wanted < step * Finer)
                        yield return place;
                }
            }
        }
    }
}
