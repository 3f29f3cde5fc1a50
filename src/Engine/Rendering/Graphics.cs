namespace Vaskel;

/// <summary>Full-screen copies and passes, and their targets. Without a graphics device, nothing happens.</summary>
public static class Graphics
{
    const int FramesToKeep = 120;
    const string Temporary = "Temporary";

    static readonly List<RenderTexture> spare = [];
    static readonly List<RenderTexture> returned = [];

    static Graphics() => Engine.Ended += Reset;

    internal static GraphicsDevice? Device { get; set; }

    /// <summary>
    /// The screen's picture in the pixels that are drawn. The game measures in those of <see cref="Screen"/> instead.
    /// </summary>
    public static (int Width, int Height) PictureSize => Device?.PictureSize ?? (Screen.Width, Screen.Height);

    /// <summary>Samples per pixel of the screen's picture; a texture that replaces it should have as many.</summary>
    public static int PictureSamples => Device?.PictureSamples ?? 1;

    /// <summary>The target of passes and immediate drawing; null for the screen.</summary>
    public static RenderTexture? ActiveTarget { get; set; }

    /// <summary>
    /// Copies a texture over an entire target, or the screen. If a material is given, one of its passes draws the copy,
    /// with the texture as its main texture.
    /// </summary>
    public static void Blit(Texture source, RenderTexture? destination, Material? material = null, int pass = 0) =>
        Device?.Blit(source, destination, material, pass);

    /// <summary>Uploads a texture now, so that its first use doesn't hold up a frame.</summary>
    public static void Prepare(Texture texture) => Device?.Use(texture, 0);

    /// <summary>Compiles what the material needs now, by drawing with it: devices only finish compiling then.</summary>
    public static void Prepare(Material material)
    {
        for (var pass = 0; pass < material.Shader?.PassCount; pass++)
        {
            using var nothing = new ImmediateDrawing(material, pass);
            nothing.Quad(default, default, default, default);
        }
    }

    /// <summary>Takes a texture from a pool. It still contains whatever its last user drew.</summary>
    public static RenderTexture TakeTarget(int width, int height, int depthBits = 0, int samples = 1)
    {
        for (var i = spare.Count - 1; i >= 0; i--)
        {
            var texture = spare[i];
            if (
                texture.Width != width
                || texture.Height != height
                || texture.DepthBits != depthBits
                || texture.Samples != samples
            )
                continue;
            spare.RemoveAt(i);
            (texture.Name, texture.Filter, texture.Wrap) = (Temporary, TextureFilter.Linear, TextureWrap.Clamp);
            return texture;
        }
        return new RenderTexture(width, height, depthBits, samples) { Name = Temporary };
    }

    /// <summary>Returns a texture to the pool. It stays readable until the end of the frame.</summary>
    public static void ReturnTarget(RenderTexture? texture)
    {
        if (!texture.Alive() || returned.Contains(texture) || spare.Contains(texture))
            return;
        texture.lastFrame = Time.FrameCount;
        returned.Add(texture);
    }

    /// <summary>Reads a rectangle of the active target into a place in a texture of four bytes a pixel.</summary>
    public static void ReadPixels(Texture2D into, int x, int y, int width, int height, int toX = 0, int toY = 0) =>
        Device?.ReadPixels(into, x, y, width, height, toX, toY);

    internal static void FrameBegins()
    {
        spare.AddRange(returned);
        returned.Clear();
        for (var i = spare.Count - 1; i >= 0; i--)
        {
            if (Time.FrameCount - spare[i].lastFrame < FramesToKeep)
                continue;
            spare[i].DestroyNow();
            spare.RemoveAt(i);
        }
    }

    static void Reset()
    {
        spare.Clear();
        returned.Clear();
        ActiveTarget = null;
    }
}
