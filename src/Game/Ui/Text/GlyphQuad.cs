/// <summary>A glyph in its place, in screen units from the upper left corner of its text when upright.</summary>
public struct GlyphQuad
{
    readonly float scale;

    public GlyphQuad(UIFont.CharInformation glyph, TextFormat format, Vector2 origin, float scale, Rect line)
    {
        (Format, Origin, this.scale, Line) = (format, origin, scale, line);
        Show(glyph);
    }

    public TextFormat Format { get; }

    /// <summary>Where the pen was.</summary>
    public Vector2 Origin { get; }

    public Rect Line { get; }

    public Rect Place { get; set; }

    public Rect UV { get; set; }

    public float Alpha { get; set; } = 1;

    public void Show(UIFont.CharInformation glyph)
    {
        (var quad, UV) = Format.Font.PictureOf(glyph, scale);
        Place = new Rect(Origin.X + quad.X * scale, Origin.Y + quad.Y * scale, quad.Width * scale, quad.Height * scale);
    }
}

/// <summary>A component beside a text that changes its glyphs before they go into the mesh.</summary>
public interface IGlyphEffect
{
    /// <param name="quads">One for each glyph that isn't a space, line by line and in the order in which they are read.</param>
    void Apply(Span<GlyphQuad> quads);
}
