using System.Runtime.InteropServices;

// Text is laid out as if it stood upright; only its size and its mesh are turned.
public partial class UITextBlock
{
    static readonly List<TextCodepoint> readUnits = [];

    readonly List<TextCodepoint> units = [];
    bool isParsed;

    /// <summary>As they were last laid out.</summary>
    public TextLines Lines { get; } = new();

    /// <summary>The width of the last line, and the height of all.</summary>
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

    /// <summary>A single line is fitted both ways, a text that wraps only by its width.</summary>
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
            TextShaper.Shape(CollectionsMarshal.AsSpan(ReadUnits()), keepTrailingSpaces: singleLine, units);
            CreateTokenElements();
        }
        catch (Exception error)
        {
            // One text must not take the layout of its whole screen with it.
            Log.Exception(error, this);
            units.Clear();
        }
    }

    /// <summary>Good until the next call of any text.</summary>
    List<TextCodepoint> ReadUnits()
    {
        var shown = ShownText;
        readUnits.Clear();
        if (fontStyle.Alive())
            RichText.Read(shown, richTextFormat, fontStyle, fontStyles, readUnits);
        return readUnits;
    }
}
