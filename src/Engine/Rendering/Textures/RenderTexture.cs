namespace Vaskel;

/// <summary>A picture that cameras and full-screen passes draw into.</summary>
public sealed class RenderTexture : Texture
{
    internal GpuTarget? buffers;

    /// <summary>The frame in which it was last returned to the pool.</summary>
    internal int lastFrame;

    public RenderTexture(int width, int height, int depthBits = 24, int samples = 1)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(width, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(height, 1);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(width, Texture2D.LargestSide);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(height, Texture2D.LargestSide);
        (Width, Height) = (width, height);
        DepthBits = depthBits;
        Samples = Math.Max(1, samples);
        Wrap = TextureWrap.Clamp;
    }

    /// <summary>0 for a picture without depth, in which nothing hides anything else.</summary>
    public int DepthBits { get; }

    /// <summary>Samples per pixel, for smooth edges.</summary>
    public int Samples { get; }

    protected override void OnReleased()
    {
        base.OnReleased();
        buffers?.Dispose();
        buffers = null;
    }
}
