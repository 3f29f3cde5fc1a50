namespace Vaskel;

/// <summary>
/// Calculates how far the points of a picture are from the edge of a glyph. It measures in a finer drawing, since
/// outlines continue inside the ink where the strokes of a letter cross.
/// </summary>
static class DistanceField
{
    /// <summary>Pixels of the drawing for each pixel of the picture, across and down.</summary>
    public const int Finer = 8;

    const byte HalfCovered = 128;

    /// <param name="inside">Pixels from the edge at which the picture has its highest value.</param>
    /// <param name="outside">Pixels from the edge at which it reaches zero.</param>
    public static GlyphImage Measure(GlyphImage drawing, float inside, float outside)
    {
        var margin = (int)MathF.Ceiling(outside);
        var (left, top) = (Below(drawing.Left) - margin, Below(drawing.Top) - margin);
        var width = margin - Below(-drawing.Left - drawing.Width) - left;
        var height = margin - Below(-drawing.Top - drawing.Height) - top;
        var (toInk, toBlank) = (new float[width * Finer, height], new float[width * Finer, height]);
        for (var column = 0; column < width * Finer; column++)
        {
            MeasureColumn(toInk, column, ink: true);
            MeasureColumn(toBlank, column, ink: false);
        }
        var field = new byte[width * height];
        for (var i = 0; i < field.Length; i++)
        {
            var (column, row) = (i % width * Finer + Finer / 2, i / width);
            var distance = HasInk(column, RowOf(row))
                ? Nearest(toBlank, column, row, inside)
                : -Nearest(toInk, column, row, outside);
            field[i] = (byte)(Math.Clamp((outside + distance) / (inside + outside), 0, 1) * byte.MaxValue);
        }
        return new GlyphImage(left, top, width, height, field);

        static int Below(int place) => (int)MathF.Floor((float)place / Finer);

        static int RowOf(int row) => row * Finer + Finer / 2;

        bool HasInk(int column, int row)
        {
            var (x, y) = (column + left * Finer - drawing.Left, row + top * Finer - drawing.Top);
            return x >= 0
                && x < drawing.Width
                && y >= 0
                && y < drawing.Height
                && drawing.Cover[y * drawing.Width + x] >= HalfCovered;
        }

        // The vertical distance from each row of the picture to the nearest pixel of this kind.
        void MeasureColumn(float[,] distances, int column, bool ink)
        {
            var last = float.NegativeInfinity;
            for (var fine = 0; fine < height * Finer; fine++)
            {
                last = HasInk(column, fine) == ink ? fine : last;
                if (fine % Finer == Finer / 2)
                    distances[column, fine / Finer] = fine - last;
            }
            last = float.PositiveInfinity;
            for (var fine = height * Finer - 1; fine >= 0; fine--)
            {
                last = HasInk(column, fine) == ink ? fine : last;
                if (fine % Finer == Finer / 2)
                    distances[column, fine / Finer] = MathF.Min(distances[column, fine / Finer], last - fine);
            }
        }

        float Nearest(float[,] distances, int column, int row, float farthest)
        {
            var reach = (int)MathF.Ceiling(farthest * Finer);
            var nearest = (float)reach * reach;
            for (var x = Math.Max(0, column - reach); x <= Math.Min(width * Finer - 1, column + reach); x++)
                nearest = MathF.Min(nearest, (x - column) * (x - column) + distances[x, row] * distances[x, row]);
            return (MathF.Sqrt(nearest) - 0.5f) / Finer;
        }
    }
}
