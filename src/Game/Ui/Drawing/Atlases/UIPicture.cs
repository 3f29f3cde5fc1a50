/// <summary>A picture as an element draws it, whether it comes from an atlas, a material or a skin.</summary>
/// <param name="Area">Where it lies in the texture, as shares of the texture's sides from the upper left.</param>
public readonly record struct UIPicture(Material Material, Texture? Texture, Rect Area)
{
    /// <summary>In pixels, mirrored halves included.</summary>
    public Vector2 Size { get; init; }

    public bool MirrorsHorizontally { get; init; }

    public bool MirrorsVertically { get; init; }

    /// <summary>The edges that a frame doesn't stretch, as shares: left, right, top, bottom.</summary>
    public Vector4 Border { get; init; }

    public UIAtlas.SpriteUVs? TightMesh { get; init; }

    /// <summary>All of a texture, drawn with a material.</summary>
    public static UIPicture Whole(Material material, Texture? texture) =>
        new(material, texture, new Rect(0, 0, 1, 1))
        {
            Size = texture.Alive() ? new Vector2(texture.Width, texture.Height) : Vector2.Zero,
        };

    /// <summary>The same picture with a border that is given in its pixels.</summary>
    public UIPicture WithBorder(RectOffset pixels) =>
        Size.X > 0 && Size.Y > 0
            ? this with
            {
                Border = new(pixels.left / Size.X, pixels.right / Size.X, pixels.top / Size.Y, pixels.bottom / Size.Y),
            }
            : this;

    /// <param name="share">A point of the whole picture, from (0, 0) at the upper left to (1, 1).</param>
    public Vector2 UVAt(Vector2 share) =>
        new(
            Area.X + Area.Width * Folded(share.X, MirrorsHorizontally),
            Area.Y + Area.Height * Folded(share.Y, MirrorsVertically)
        );

    static float Folded(float share, bool mirrors) => mirrors ? 1 - MathF.Abs(2 * share - 1) : share;
}
