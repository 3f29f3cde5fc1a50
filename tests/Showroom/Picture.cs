namespace Vaskel.Showroom;

/// <summary>What was drawn, to be looked at by a test. Places are shares of the picture, from its lower left corner.</summary>
public sealed class Picture(Texture2D pixels)
{
    public Texture2D Pixels => pixels;

    public Colour At(float x, float y) =>
        pixels.GetPixel((int)(x * (pixels.Width - 1)), (int)(y * (pixels.Height - 1)));

    /// <summary>The mean colour of a rectangle.</summary>
    public Colour Mean(float x, float y, float width, float height)
    {
        var sum = Vector3.Zero;
        var count = 0;
        ForEach(
            x,
            y,
            width,
            height,
            colour =>
            {
                sum += new Vector3(colour.R, colour.G, colour.B);
                count++;
            }
        );
        sum /= Math.Max(1, count);
        return new Colour(sum.X, sum.Y, sum.Z);
    }

    /// <summary>The share of the whole picture whose colour passes a test.</summary>
    public float Share(Predicate<Colour> matches)
    {
        var hits = 0;
        ForEach(0, 0, 1, 1, colour => hits += matches(colour) ? 1 : 0);
        return hits / (float)(pixels.Width * pixels.Height);
    }

    void ForEach(float x, float y, float width, float height, Action<Colour> look)
    {
        var (left, right) = ((int)(x * pixels.Width), (int)((x + width) * pixels.Width));
        var (low, high) = ((int)(y * pixels.Height), (int)((y + height) * pixels.Height));
        for (var row = low; row < high; row++)
        {
            for (var column = left; column < right; column++)
                look(pixels.GetPixel(column, row));
        }
    }
}
