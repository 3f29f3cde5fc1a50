namespace Vaskel.Content.Screens;

/// <summary>The <see cref="World"/> as a satellite sees it, with north at the top and a grid.</summary>
static class Maps
{
    static readonly Vector2 size = MenuMode_CutsceneNewRegion.MapSize;

    public static Texture2D OfTheWorld() =>
        Map(latitude: 0, longitude: 0, degreesHigh: 180, stretch: 1, grid: 15, density: 2);

    public static Texture2D Around(World.Site site) =>
        Map(
            site.Latitude,
            site.Longitude,
            degreesHigh: 36,
            1 / MathF.Cos(float.DegreesToRadians(site.Latitude)),
            grid: 3
        );

    /// <summary>An icon in a ring.</summary>
    public static Texture2D Emblem(AtlasSprite icon)
    {
        const int side = 192;
        var ring = Figure.Ring(side / 2, side / 2, 90, 6) + Figure.Ring(side / 2, side / 2, 78, 2);
        return Picture.Painted(
            side,
            side,
            at =>
            {
                var onIcon = new Vector2(at.X - side / 2, side / 2 - at.Y) / 2 + icon.Size / 2;
                return Ink.Accent with { A = MathF.Max(ring.Cover(at, 1), icon.Paint(onIcon, 0.5f).A) };
            }
        );
    }

    /// <param name="stretch">Degrees east for each degree north, so that round things in the middle look round.</param>
    /// <param name="grid">Degrees between the grid's lines.</param>
    /// <param name="density">Pixels for each unit of the map's size, for a map that is seen from close by.</param>
    static Texture2D Map(float latitude, float longitude, float degreesHigh, float stretch, float grid, int density = 1)
    {
        var (width, height) = ((int)size.X * density, (int)size.Y * density);
        var step = new Vector2(stretch, 1) * degreesHigh / height;
        var heights = new float[(width + 1) * (height + 1)]; // at the pixels' corners
        Parallel.For(
            0,
            height + 1,
            y =>
            {
                for (var x = 0; x <= width; x++)
                    heights[y * (width + 1) + x] = Craggy(PlaceOf(new Vector2(x, y)));
            }
        );
        return Picture.Painted(width, height, Paint);

        Vector3 PlaceOf(Vector2 pixel)
        {
            var at = DegreesOf(pixel);
            return World.At(at.Y, at.X);
        }

        Vector2 DegreesOf(Vector2 pixel) =>
            new Vector2(longitude, latitude) + (pixel - new Vector2(width, height) / 2) * step;

        Vector4 Paint(Vector2 pixel)
        {
            var corner = (int)pixel.Y * (width + 1) + (int)pixel.X;
            var (southWest, southEast) = (heights[corner], heights[corner + 1]);
            var (northWest, northEast) = (heights[corner + width + 1], heights[corner + width + 2]);
            var light = 0.84f + 0.3f * MathF.Tanh((southEast - northWest) / step.Y * 0.9f);
            var sum = Vector4.Zero;
            for (var i = 0; i < 4; i++)
            {
                var within = new Vector2(0.25f + i % 2 * 0.5f, 0.25f + i / 2 * 0.5f);
                var level = Blend.Linear(
                    Blend.Linear(southWest, southEast, within.X),
                    Blend.Linear(northWest, northEast, within.X),
                    within.Y
                );
                sum +=
                    level < 0
                        ? World.SeaColour(level).Lit(0.8f)
                        : World.LandColour(PlaceOf(pixel + within - new Vector2(0.5f)), level).Lit(light);
            }
            var at = DegreesOf(pixel) / grid;
            var fromLine = Vector2.Abs(at - Vector2.Round(at)) * grid / step / density;
            var line = MathF.Min(fromLine.X, fromLine.Y) < 0.55f ? 0.16f : 0;
            return sum / 4 * (1 - line) + (Vector4)Ink.Paper * line;
        }
    }

    /// <summary>Adds to the world's height what a satellite sees: ragged coasts, and ridges where the land is high.</summary>
    static float Craggy(Vector3 place)
    {
        var height = World.Height(place) + 0.022f * World.Uneven(place, 0.02f) + 0.01f * World.Uneven(place, 0.007f);
        var ridges = 0f;
        foreach (var size in (ReadOnlySpan<float>)[0.034f, 0.016f, 0.008f])
            ridges += size * (0.6f - MathF.Abs(World.Uneven(place, size)));
        return height + 18 * ridges * float.Clamp(height - 0.05f, 0, 0.35f);
    }
}
