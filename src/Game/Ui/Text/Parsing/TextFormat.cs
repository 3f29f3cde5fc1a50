/// <summary>The format of a stretch of text, as set by the tags before it.</summary>
/// <param name="Colour">Multiplies the colour of the whole text.</param>
/// <param name="NoBreak">Whether lines don't break at its spaces.</param>
public sealed record TextFormat(
    UIFontStyle FontStyle,
    Colour Colour,
    float Scale = 1,
    bool Italic = false,
    bool NoBreak = false
)
{
    public UIFont Font => FontStyle.font;

    /// <summary>How far the letters lean to the right for each unit of height.</summary>
    public float Slant => Italic ? Font.italicStyle / 100 : 0;
}
