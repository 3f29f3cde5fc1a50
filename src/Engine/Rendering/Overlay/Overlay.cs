using System.Text;

namespace Vaskel;

/// <summary>How the text of a label looks.</summary>
/// <param name="Size">The height of a line in pixels.</param>
/// <param name="Centred">Whether lines are centred in their place, or begin at its left.</param>
/// <param name="Shadowed">Keeps the text readable on any background.</param>
/// <param name="Fitted">Wraps lines at the edge of their place, and shrinks text that doesn't fit.</param>
public readonly record struct LabelStyle(int Size, bool Centred = false, bool Shadowed = false, bool Fitted = false);

/// <summary>
/// Text over the finished picture, for developers. Text has to be written again in each frame, when
/// <see cref="Drawing"/> is raised. Places are in the picture's pixels from its upper left corner, y down.
/// </summary>
public static class Overlay
{
    const string UsualStyle = "label";
    const int SmallestFitted = 9;
    const float InFront = 0.99f; // of everything that the cameras have drawn

    static readonly List<Label> labels = [];
    static readonly List<Label> boxes = [];
    static Material? boxMaterial;
    static GlyphAtlas? atlas;
    static Material? material;

    static Overlay()
    {
        Reset();
        Engine.Ended += Reset;
    }

    /// <summary>Raised once a frame, when all cameras have drawn.</summary>
    public static event Action? Drawing;

    /// <summary>Raised after the routines at the end of the frame, to draw over their fades too.</summary>
    public static event Action? DrawingOnTop;

    public static Dictionary<string, LabelStyle> Styles { get; } = [];

    /// <summary>Gives the font for a code point that the engine's own lacks; null if there is none.</summary>
    public static Func<int, FontFace?>? FindFont { get; set; }

    /// <summary>Gives the code of the language that texts are in.</summary>
    public static Func<string>? FindLanguage { get; set; }

    /// <summary>Moves, turns and scales everything written after this, in pixels.</summary>
    public static Matrix4x4 Matrix { get; set; }

    public static Colour Colour { get; set; }

    /// <summary>Text at a lower depth comes on top; at the same depth, text written later does.</summary>
    public static int Depth { get; set; }

    /// <param name="style">One of <see cref="Styles"/>; an unknown one looks like any label.</param>
    public static void Write(Rect place, string text, string style = UsualStyle)
    {
        var look = Styles.TryGetValue(style, out var known) ? known : Styles[UsualStyle];
        var at = labels.Count;
        while (at > 0 && labels[at - 1].Depth < Depth)
            at--;
        labels.Insert(at, new Label(place, text, look, Matrix, Colour, Depth));
    }

    /// <summary>A plain box, behind all text.</summary>
    public static void Fill(Rect place, Colour colour) =>
        boxes.Add(new Label(place, "", default, Matrix, colour, Depth));

    internal static void Draw()
    {
        DebugLines.Draw();
        Draw(Drawing);
    }

    internal static void DrawOnTop() => Draw(DrawingOnTop);

    static void Draw(Action? writers)
    {
        foreach (var draw in Delegate.EnumerateInvocationList(writers))
        {
            (Matrix, Colour, Depth) = (Matrix4x4.Identity, Colour.White, 0);
            try
            {
                draw();
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
        if (boxes.Count > 0 && Graphics.Device != null)
            DrawBoxes();
        if (labels.Count > 0 && Graphics.Device != null)
            DrawLabels();
        boxes.Clear();
        labels.Clear();
    }

    static void DrawBoxes()
    {
        boxMaterial ??= new Material(Shader.Find("Ulvar/Unlit/VertexColourAlpha"));
        using var drawing = new ImmediateDrawing(boxMaterial, space: DrawingSpace.Picture);
        foreach (var box in boxes)
            DrawQuad(drawing, box, box.Place, default);
    }

    static void DrawLabels()
    {
        atlas ??= new GlyphAtlas(
            FontFace.Read(InterFont.Read("Regular"))!,
            static codePoint => FindFont?.Invoke(codePoint),
            static () => FindLanguage?.Invoke() ?? "en"
        );
        material ??= new Material(Shader.Find("Ulvar/GUI/Text/Basic")) { MainTexture = atlas.Texture };
        atlas.MakeRoom();
        using var drawing = new ImmediateDrawing(material, space: DrawingSpace.Picture);
        foreach (var written in labels)
        {
            var label = written.Style.Fitted ? Fit(written) : written;
            var baseLine = label.Place.Y + atlas.Ascent(label.Style.Size);
            foreach (var line in label.Text.AsSpan().EnumerateLines())
            {
                var indent = label.Style.Centred ? (label.Place.Width - Width(line, label.Style.Size)) / 2 : 0;
                var pen = new Vector2(label.Place.X + indent, baseLine);
                if (label.Style.Shadowed)
                    DrawLine(
                        drawing,
                        label with
                        {
                            Colour = new(0, 0, 0, label.Colour.A * 0.7f),
                        },
                        line,
                        pen + Vector2.One
                    );
                DrawLine(drawing, label, line, pen);
                baseLine += label.Style.Size;
            }
        }
    }

    static Label Fit(in Label label)
    {
        for (var size = label.Style.Size; ; size = size * 7 / 8)
        {
            var text = BreakLines(label.Text, label.Place.Width, size);
            if (size <= SmallestFitted || (text.AsSpan().Count('\n') + 1) * size <= label.Place.Height)
                return label with { Text = text, Style = label.Style with { Size = size } };
        }
    }

    static string BreakLines(string text, float width, int size)
    {
        var lines = new StringBuilder(text.Length);
        var (used, sinceSpace, space) = (0f, 0f, -1); // pixels of the line, of its last word, and that word's start
        foreach (var letter in text.EnumerateRunes())
        {
            var advance = letter.Value == '\n' ? 0 : atlas!.AdvanceOf(letter, size);
            if (letter.Value is not ('\n' or ' ') && used > 0 && used + advance > width)
            {
                if (space >= 0)
                    lines[space] = '\n';
                else
                    lines.Append('\n'); // a single endless word
                (used, space) = (space >= 0 ? sinceSpace : 0, -1);
            }
            if (letter.Value == '\n')
                (used, space) = (0, -1);
            else if (letter.Value == ' ')
                (sinceSpace, space) = (-advance, lines.Length);
            lines.Append(letter);
            used += advance;
            sinceSpace += advance;
        }
        return lines.ToString();
    }

    static float Width(ReadOnlySpan<char> line, int size)
    {
        var width = 0f;
        foreach (var (glyph, _) in atlas!.Read(line, size))
            width += glyph.Advance;
        return width;
    }

    static void DrawLine(in ImmediateDrawing drawing, in Label label, ReadOnlySpan<char> line, Vector2 pen)
    {
        foreach (var (glyph, _) in atlas!.Read(line, label.Style.Size))
        {
            var place = glyph.Place with { X = pen.X + glyph.Place.X, Y = pen.Y + glyph.Place.Y };
            DrawQuad(drawing, label, place, glyph.Area);
            pen.X += glyph.Advance;
        }
    }

    static void DrawQuad(in ImmediateDrawing drawing, in Label label, Rect place, Rect area) =>
        drawing.Quad(
            Corner(label, place.X, place.Y, area.X, area.Y),
            Corner(label, place.XMax, place.Y, area.XMax, area.Y),
            Corner(label, place.XMax, place.YMax, area.XMax, area.YMax),
            Corner(label, place.X, place.YMax, area.X, area.YMax)
        );

    static Corner Corner(in Label label, float x, float y, float u, float v)
    {
        var place = Vector2.Transform(new Vector2(x, y), label.Matrix);
        var share = new Vector3(place.X / Screen.Width, 1 - place.Y / Screen.Height, InFront);
        return new Corner(share, new Vector2(u, v), label.Colour);
    }

    static void Reset()
    {
        Drawing = DrawingOnTop = null;
        labels.Clear();
        Styles.Clear();
        Styles[UsualStyle] = new LabelStyle(14);
        atlas = null;
        boxes.Clear();
        material = boxMaterial = null;
    }

    readonly record struct Label(Rect Place, string Text, LabelStyle Style, Matrix4x4 Matrix, Colour Colour, int Depth);
}
