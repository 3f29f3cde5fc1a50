namespace Vaskel.Content.Screens;

/// <summary>Gives each sprite its place on one sheet, and paints the sheet at any density.</summary>
public sealed class SpriteSheet
{
    public const int Width = 1024;

    // How far a sprite's edge is repeated outwards, so that neither filtering nor smaller copies show its neighbours.
    const int Bleed = 4;

    public SpriteSheet(IEnumerable<AtlasSprite> sprites)
    {
        AtlasSprite[] all = [.. sprites];
        var (places, height) = Shelves.Fill(
            Width,
            Array.ConvertAll(all, sprite => ((int)sprite.Size.X + 2 * Bleed, (int)sprite.Size.Y + 2 * Bleed))
        );
        Places = [.. all.Zip(places, (sprite, place) => (sprite, place.X + Bleed, place.Y + Bleed))];
        Height = (int)BitOperations.RoundUpToPowerOf2((uint)height);
    }

    public int Height { get; }

    /// <summary>The upper left corner of each sprite, measured from that of the sheet.</summary>
    public IReadOnlyList<(AtlasSprite Sprite, int X, int Y)> Places { get; }

    /// <param name="density">Pixels for each reference unit.</param>
    public Texture2D Paint(int density)
    {
        var sheet = new Texture2D(Width * density, Height * density, mipMaps: true);
        foreach (var (sprite, left, top) in Places)
        {
            var half = new Vector2(0.5f / density);
            for (var y = -Bleed * density; y < (sprite.Size.Y + Bleed) * density; y++)
            {
                var row = (sheet.Height - 1 - top * density - y) * sheet.Width;
                for (var x = -Bleed * density; x < (sprite.Size.X + Bleed) * density; x++)
                {
                    var at = Vector2.Clamp(new Vector2(x, y) / density + half, half, sprite.Size - half);
                    sheet.Write(row + left * density + x, sprite.Paint(at, 1f / density));
                }
            }
        }
        return sheet;
    }
}
