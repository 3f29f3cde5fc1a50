/*
 * Holds the size, sampling settings and graphics resource that textures have in common. Setting
 * Filter or Wrap raises SamplingVersion, even if the value stays the same, so that a change can be
 * noticed by comparing numbers.
 */
namespace Vaskel;

public enum TextureFilter
{
    Nearest = 0,
    Linear = 1,

    /// <summary>Also linear between mip levels.</summary>
    Trilinear = 2,
}

public enum TextureWrap
{
    Repeat = 0,
    Clamp = 1,
}

/// <summary>A picture that materials can use.</summary>
public abstract class Texture : Asset
{
    TextureFilter filter = TextureFilter.Linear;
    TextureWrap wrap;

    internal GpuTexture? gpu;

    public int Width { get; private protected set; }

    public int Height { get; private protected set; }

    public TextureFilter Filter
    {
        get => filter;
        set
        {
            filter = value;
            SamplingVersion++;
        }
    }

    public TextureWrap Wrap
    {
        get => wrap;
        set
        {
            wrap = value;
            SamplingVersion++;
        }
    }

    internal int SamplingVersion { get; private set; }

    /// <summary>
    /// Clearing the field keeps a repeated release from disposing of the resource twice.
    /// </summary>
    protected override void OnReleased()
    {
        gpu?.Dispose();
        gpu = null;
    }
}
