using System.Runtime.InteropServices;

// Text is laid out upright; only its size and its mesh are turned.
public partial class UITextBlock
{
    static readonly List<TextCodepoint> readUnits = [];

    readonly List<TextCodepoint> units = [];
    bool isParsed;

    /// <summary>The lines from the last layout.</summary>
    public TextLines Lines { get; } = new();

    /// <summary>The width of the last line, and the height of all lines.</summary>
    public Vector2 LastCharacterExtents => Lines.Lines is [.., var last] ? new(last.Width, Lines.Size.Height) : default;

    public bool HasRTL => units.Exists(static unit => unit.EmbeddingLevel % 2 == 1);

    string ShownText => textManagerMessage.Length > 0 ? GetTextFromManager() : text;

    protected override Size MeasureOverride(Size constraint) => CalculateRequiredSize(constraint);

    protected override Size ArrangeOverride(Size arrangeSize)
    {
        var size = CalculateRequiredSize(arrangeSize);
        var taken = new Size(
            HorizontalAlignment == HorizontalAlignmentType.Stretch
                ? arrangeSize.Width
                : MathF.Min(arrangeSize.Width, size.Width),
            VerticalAlignment == VerticalAlignmentType.Stretch
                ? arrangeSize.Height
                : MathF.Min(arrangeSize.Height, size.Height)
        );
        PlaceUnits(Turned(taken));
        InvalidateMesh();
        return taken;
    }

    Size CalculateRequiredSize(Size constraint)
    {
        if (!isParsed)
            Parse();
        if (!fontStyle.Alive())
        {
            Lines.Clear();
            return default;
        }
        var (font, room) = (fontStyle.font, Turned(constraint));
        var spacing = UIUtility.AdjustForDefinition(verticalPackSpacing) / font.ScaleAdjustment;
        var setting = new TextSetting(
            font,
            fontScale * font.ScaleAdjustment,
            fontSpacing,
            !singleLine,
            verticalPack,
            spacing
        );
        Lines.LayOut(units, setting, room.Width);
        if (FitFactor(room) is var factor and not 1)
            Lines.LayOut(units, setting, room.Width, factor);
        return Turned(Lines.Size);
    }

    /// <summary>A single line is scaled to fit both width and height, a wrapping text only to fit the width.</summary>
    float FitFactor(Size room)
    {
        var factor = room.Width / Lines.Size.Width;
        if (singleLine)
            factor = MathF.Min(factor, room.Height / Lines.Size.Height);
        var allowed = (scaleToFit & (factor < 1 ? ScaleToFitType.Down : ScaleToFitType.Up)) != 0;
        return allowed && float.IsFinite(factor) ? factor : 1;
    }

    Size Turned(Size size) =>
        textOrientation is TextOrientationType.Right or TextOrientationType.Left
            ? new Size(size.Height, size.Width)
            : size;

    void Parse()
    {
        isParsed = true;
        units.Clear();
        DestroyTokenElements();
        try
        {
            fontStyle?.font.Init();
            var read = CollectionsMarshal.AsSpan(ReadUnits());
            // A text without tags is a player's own, such as a name or a line of chat.
            TextShaper.Shape(read, keepTrailingSpaces: singleLine, isPlayers: !richTextFormat, units);
            CreateTokenElements();
        }
        catch (Exception error)
        {
            // A faulty text mustn't break the layout of the whole screen.
            Log.Exception(error, this);
            units.Clear();
        }
    }

    /// <summary>Valid until any text calls this again.</summary>
    List<TextCodepoint> ReadUnits()
    {
        var shown = ShownText;
        readUnits.Clear();
        if (fontStyle.Alive())
            RichText.Read(shown, richTextFormat, fontStyle, fontStyles, readUnits);
        return readUnits;
    }
}
