namespace Vaskel.Content.Screens;

/// <summary>The <see cref="World"/> as a satellite sees it, with north at the top and a grid.</summary>
static class Maps
{
    static readonly Vector2 size = MenuMode_CutsceneNewRegion.MapSize;

    public static Texture2D OfTheWorld() => Map(latitude: 0, longitude: 0, degreesHigh: 180, stretch: 1, grid: 15);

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
    static Texture2D Map(float latitude, float longitude, float degreesHigh, float stretch, float grid)
    {
        var step = new Vector2(stretch, 1) * degreesHigh / size.Y;
        return Picture.Painted(
            (int)size.X,
            (int)size.Y,
            pixel =>
            {
                var at = new Vector2(longitude, latitude) + (pixel - size / 2) * step;
                var place = World.At(at.Y, at.X);
                var height = Rough(place);
                var slope = (height - Rough(World.At(at.Y + 0.4f, at.X - 0.4f))) * 4;
                var ground =
                    height < 0
                        ? World.SeaColour(height).Lit(0.8f)
                        : World.LandColour(place, height).Lit(0.8f + float.Clamp(slope, -0.3f, 0.3f));
                var fromLine = Vector2.Abs(at / grid - Vector2.Round(at / grid)) * grid / step;
                return Blend.Linear(ground, Ink.Paper, MathF.Min(fromLine.X, fromLine.Y) < 0.55f ? 0.16f : 0);
            }
        );

        static float Rough(Vector3 place) =>
            World.Height(place) + 0.022f * World.Uneven(place, 0.02f) + 0.01f * World.Uneven(place, 0.007f);
    }
}
