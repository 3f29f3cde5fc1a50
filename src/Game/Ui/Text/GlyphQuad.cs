/// <summary>A glyph in its place, in screen units from the upper left corner of its text as it would stand upright.</summary>
public record struct GlyphQuad(UIFont.CharInformation Glyph, TextFormat Format, Vector2 Origin, float Scale, Rect Line)
{
    public Rect Place { get; set; } = PlaceOf(Glyph, Origin, Scale);

    public Rect UV { get; set; } = Glyph.UV;

    public float Alpha { get; set; } = 1;

    /// <summary>Shows another glyph from the same pen.</summary>
    public void Show(UIFont.CharInformation other) => (Place, UV) = (PlaceOf(other, Origin, Scale), other.UV);

    static Rect PlaceOf(UIFont.CharInformation glyph, Vector2 origin, float scale) =>
        new(
            origin.X + glyph.Quad.X * scale,
            origin.Y + glyph.Quad.Y * scale,
            glyph.Quad.Width * scale,
            glyph.Quad.Height * scale
        );
}

/// <summary>A component beside a text that changes its glyphs on their way into the mesh.</summary>
public interface IGlyphEffect
{
    /// <param name="quads">One for each glyph that isn't a space, line by line and from left to right.</param>
    void Apply(Span<GlyphQuad> quads);
}
