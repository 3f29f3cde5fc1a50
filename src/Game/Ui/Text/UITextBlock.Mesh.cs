/*
 * Places the units of the laid-out lines and builds a mesh from their glyphs. PlaceUnits runs when
 * the element is arranged and stores the quads in upright coordinates. BuildMesh later gives them
 * their pictures, chooses the material, applies the effects and turns each quad into the element's
 * space. The quads outlast a build, so a redraw without a new layout starts from the same places.
 */
using System.Runtime.InteropServices;

public partial class UITextBlock
{
    /// <summary>
    /// Shared by all texts and overwritten by the next one that has an effect, so meshes must be
    /// built one at a time.
    /// </summary>
    static readonly List<GlyphQuad> shownQuads = [];

    readonly List<GlyphQuad> quads = [];
    /// <summary>
    /// Reset by PlaceUnits, because new quads have had no call to Show.
    /// </summary>
    bool hasPictures;

    /// <summary>
    /// The glyphs from the last layout, in the order in which they are read, before any effect. They have no pictures before
    /// somebody can see them.
    /// </summary>
    public IReadOnlyList<GlyphQuad> Quads => quads;

    /// <summary>Packs two shares into one number, nine bits each, for shaders with the property "_UV2s".</summary>
    public static float PackUV(float x, float y) => (int)(x * 511.0) * 4096f + (int)(y * 511.0);

    protected override void BuildMesh(UIClipper.ClipStatus clipStatus)
    {
        if (!UISurface.IsSeen(this, clipStatus) || !fontStyle.Alive())
        {
            surface.Clear();
            return;
        }
        // Comes before QuadsWithEffects, which may copy the quads: a copy made earlier would lack
        // the pictures.
        ShowGlyphs();
        UseMaterial();
        var shape = UIMeshBuilder.Begin(this, clipStatus);
        // Must follow UseMaterial, because GenerateUV2s looks at the surface's current material.
        shape.HasSecondUVs = GenerateUV2s;
        // The box is upright like the quads: an element 50 wide and 200 high that reads downwards
        // has a box 200 wide and 50 high.
        var (turn, box) = (TurnInto(shape.Area), Turned(RenderSize));
        foreach (ref readonly var quad in QuadsWithEffects())
            AddGlyph(shape, quad, turn, shape.HasSecondUVs ? MappingOf(quad, box) : default);
        if (shape.HasSecondUVs)
        {
            // AddGlyph stored plain shares from 0 to 1. Shares of 1 and 0.5 become 511 * 4096 +
            // 255 = 2093311, which a float holds exactly.
            foreach (ref var uv in shape.SecondUVs)
                uv = new Vector2(PackUV(uv.X, uv.Y), 1);
        }
        shape.Skew();
        surface.Show(shape);
    }

    void PlaceUnits(Size box)
    {
        quads.Clear();
        hasPictures = false;
        // Negative if the text is higher than the box: centred, 120 in a box of 100 starts at -10
        // and sticks out equally at both ends.
        var top = Top(box.Height - Lines.Size.Height);
        for (var i = 0; i < Lines.Lines.Count; i++)
        {
            PlaceLine(Lines.Lines[i], top, box.Width);
            top += Lines.Lines[i].Height;
        }
    }

    void PlaceLine(in TextLineInfo line, float top, float boxWidth)
    {
        var spare = boxWidth - line.Width;
        var justifies = textHorizontalAlignment == TextHorizontalAlignmentType.Justify;
        var area = new Rect(Indent(spare), top, justifies ? boxWidth : line.Width, line.Height);
        var pen = new TextLines.Pen { X = area.X };
        var inLine = Lines.Units[line.Start..line.End];
        var first = quads.Count;
        for (var i = 0; i < inLine.Length; i++)
        {
            ref readonly var unit = ref inLine[i];
            // The pen advances before the unit's kind is looked at, so a picture without an
            // element still leaves its gap.
            var origin = new Vector2(Lines.Advance(ref pen, unit), top + line.BaseLine);
            if (!pen.HasMoved && unit.Glyph != null)
                origin.X = OriginOfFirstLetter(pen, inLine[(i + 1)..]);
            // Only the first white space after something else is widened, so a run of spaces
            // counts as one gap. With 30 to spare and 3 gaps, each grows by 10.
            if (unit.IsWhiteSpace)
                pen.X += justifies && i > 0 && !inLine[i - 1].IsWhiteSpace ? spare / line.Gaps : 0;
            else if (unit.Glyph is { } glyph)
                quads.Add(new GlyphQuad(glyph, unit.Format, origin, Lines.ScaleOf(unit), area));
            else if (unit.Token is { Element: { } element } token && token.Size * Lines.FitScale is var size)
                PlaceToken(element, new Rect(origin.X, top + (line.Height - size.Height) / 2, size.Width, size.Height));
        }
        // The places are already fixed. Only this line's part of the list is reversed, to put its
        // quads in reading order.
        if (line.RunsLeft)
            quads.Reverse(first, quads.Count - first);
    }

    /// <summary>Marks come before their letter where text runs to the left, and move with it to the line's edge.</summary>
    float OriginOfFirstLetter(TextLines.Pen pen, ReadOnlySpan<TextCodepoint> rest)
    {
        // The pen is a copy, so looking ahead doesn't move the caller's. The loop ends at the
        // first unit that moves it and returns that unit's origin.
        var origin = pen.X;
        for (var i = 0; i < rest.Length && !pen.HasMoved; i++)
            origin = Lines.Advance(ref pen, rest[i]);
        return origin;
    }

    /// <summary>A long list's hidden rows would fill the atlas, and other texts lose their letters.</summary>
    void ShowGlyphs()
    {
        if (hasPictures)
            return;
        hasPictures = true;
        // Works by reference on the list's own storage, so that what Show changes is kept.
        foreach (ref var quad in CollectionsMarshal.AsSpan(quads))
            quad.Show();
    }

    float Top(float spare) =>
        textVerticalAlignment switch
        {
            TextVerticalAlignmentType.Center => spare / 2,
            TextVerticalAlignmentType.Bottom => spare,
            _ => 0,
        };

    /// <summary>
    /// The two cases with a condition fall through to 0 when it fails, as do Left and Justify.
    /// </summary>
    float Indent(float spare) =>
        textHorizontalAlignment switch
        {
            TextHorizontalAlignmentType.Center => spare / 2,
            TextHorizontalAlignmentType.CenterAsianLeft when !LanguageManager.Instance.GameIsAsianLanguage() => spare
                / 2,
            TextHorizontalAlignmentType.Right => spare,
            TextHorizontalAlignmentType.Start when LanguageManager.Instance.GameLanguageRunsLeft => spare,
            _ => 0,
        };

    /// <summary>
    /// Without a running effect this is the layout's own list. Otherwise effects change a copy, in
    /// component order, each seeing the result of the one before; working on the originals would
    /// add their changes up with every build.
    /// </summary>
    ReadOnlySpan<GlyphQuad> QuadsWithEffects()
    {
        var shown = CollectionsMarshal.AsSpan(quads);
        var isCopy = false;
        foreach (var component in SceneObject.Components)
        {
            if (component is not IGlyphEffect effect || !component.Running)
                continue;
            if (!isCopy)
            {
                shownQuads.Clear();
                shownQuads.AddRange(quads);
                // Taken after the list is filled, since growing may replace its storage.
                shown = CollectionsMarshal.AsSpan(shownQuads);
                isCopy = true;
            }
            effect.Apply(shown);
        }
        return shown;
    }

    /// <summary>Converts from the upright text to the element's own space.</summary>
    Matrix3x2 TurnInto(in Rect area) =>
        textOrientation switch
        {
            TextOrientationType.Right => new Matrix3x2(0, 1, -1, 0, area.XMax, area.Y),
            TextOrientationType.Left => new Matrix3x2(0, -1, 1, 0, area.X, area.YMax),
            TextOrientationType.UpsideDown => new Matrix3x2(-1, 0, 0, -1, area.XMax, area.YMax),
            _ => Matrix3x2.CreateTranslation(area.X, area.Y),
        };

    static void AddGlyph(UIMeshBuilder shape, in GlyphQuad quad, in Matrix3x2 turn, in Rect mapping)
    {
        var (place, uv, slant) = (quad.Place, quad.UV, quad.Format.Slant);
        if (place.Width <= 0 || place.Height <= 0)
            return;
        // Slants before turning, around the baseline, which stays in place: with a slant of 0.2, a
        // point 10 above it moves 2 to the right.
        var toElement = slant == 0 ? turn : new Matrix3x2(1, 0, -slant, 1, slant * quad.Origin.Y, 0) * turn;
        shape.Add(
            [
                new(Vector2.Transform(new(place.X, place.Y), toElement), new(uv.X, uv.Y), new(mapping.X, mapping.Y)),
                new(
                    Vector2.Transform(new(place.XMax, place.Y), toElement),
                    new(uv.XMax, uv.Y),
                    new(mapping.XMax, mapping.Y)
                ),
                new(
                    Vector2.Transform(new(place.XMax, place.YMax), toElement),
                    new(uv.XMax, uv.YMax),
                    new(mapping.XMax, mapping.YMax)
                ),
                new(
                    Vector2.Transform(new(place.X, place.YMax), toElement),
                    new(uv.X, uv.YMax),
                    new(mapping.X, mapping.YMax)
                ),
            ],
            quad.Format.Colour with
            {
                A = quad.Format.Colour.A * quad.Alpha,
            }
        );
    }

    /// <summary>A glyph's position in the area that the second texture coordinates span.</summary>
    Rect MappingOf(GlyphQuad quad, Size box)
    {
        var (across, down) = (Span(horizontalMapping), Span(verticalMapping));
        return Rect.FromMinMax(
            Share(quad.Place.X, across.X, across.Width),
            Share(quad.Place.Y, down.Y, down.Height),
            Share(quad.Place.XMax, across.X, across.Width),
            Share(quad.Place.YMax, down.Y, down.Height)
        );

        Rect Span(TextureMappingType mapping) =>
            mapping switch
            {
                TextureMappingType.Line => quad.Line,
                TextureMappingType.Paragraph => new Rect(0, 0, box.Width, box.Height),
                _ => quad.Place,
            };

        // With a line from 10 and 200 long, an edge at 60 gives 0.25. An empty span gives 0
        // instead of a division by zero.
        static float Share(float at, float start, float length) =>
            length > 0 ? Math.Clamp((at - start) / length, 0, 1) : 0;
    }
}
