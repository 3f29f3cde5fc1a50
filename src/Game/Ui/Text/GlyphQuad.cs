/// <summary>A glyph in its place, in screen units from the upper left corner of its text when upright.</summary>
public struct GlyphQuad
{
    readonly UIFont.CharInformation glyph;
    readonly float scale;

    public GlyphQuad(UIFont.CharInformation glyph, TextFormat format, Vector2 origin, float scale, Rect line) =>
        (this.glyph, Format, Origin, this.scale, Line) = (glyph, format, origin, scale, line);

    public TextFormat Format { get; }

    /// <summary>Where the pen was.</summary>
    public Vector2 Origin { get; }

    public Rect Line { get; }

    public Rect Place { get; set; }

    public Rect UV { get; set; }

    public float Alpha { get; set; } = 1;

    /// <param name="other">Takes the glyph's place.</param>
    public void Show(UIFont.CharInformation? other = null)
    {
        (var quad, UV) = Format.Font.PictureOf(other ?? glyph, scale);
        Place = new Rect(Origin.X + quad.X * scale, Origin.Y + quad.Y * scale, quad.Width * scale, quad.Height * scale);
    }
}

/// <summary>A component beside a text that changes its glyphs before they go into the mesh.</summary>
public interface IGlyphEffect
{
    /// <param name="quads">One for each glyph that isn't a space, line by line and in the order in which they are read.</param>
    void Apply(Span<GlyphQuad> quads);
}
