namespace Vaskel.Content;

static class Pixels
{
    /// <param name="pixel">Counted row by row, from the lower left corner.</param>
    public static void Write(this Texture2D picture, int pixel, Vector4 colour)
    {
        for (var channel = 0; channel < 4; channel++)
            picture.Pixels[pixel * 4 + channel] = (byte)MathF.Round(float.Clamp(colour[channel], 0, 1) * 255);
    }
}
