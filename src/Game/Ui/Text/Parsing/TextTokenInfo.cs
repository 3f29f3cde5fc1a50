using System.Globalization;

/// <summary>A picture among the letters of a text, from a tag such as "&lt;?Icon_Star:0.5&gt;".</summary>
public sealed class TextTokenInfo
{
    public TextTokenInfo(string token)
    {
        Token = token;
        var parts = token.Split(':');
        Sprite = parts[0];
        Atlas = UIManager.FindAltlasContainingSprite(Sprite, out var index);
        if (Atlas?.GetSpriteUVs(index) is { } uvs)
            Size = Atlas.GetSizeInPixels(uvs) * (parts is [_, not "" and var scale, ..] ? ScaleOf(scale) : 1);
    }

    /// <summary>Everything between the tag's question mark and its end.</summary>
    public string Token { get; }

    public string Sprite { get; }

    /// <summary>Null, with no size, if no loaded atlas has the sprite.</summary>
    public UIAtlas? Atlas { get; }

    /// <summary>In screen units.</summary>
    public Size Size { get; set; }

    /// <summary>The element that shows the picture.</summary>
    public UIElement? Element { get; set; }

    static float ScaleOf(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var scale) && scale is > 0 and < 1000 ? scale : 0;
}
