namespace Vaskel;

/// <summary>A named part of a texture.</summary>
public sealed class Sprite : Asset
{
    [Authored("texture")]
    public Texture2D? Texture { get; set; }

    /// <summary>In pixels from the lower left corner.</summary>
    [Authored("rect")]
    public Rect Area { get; set; }
}
