using System.Globalization;

namespace Ulvar;

// A bar in the text shows where the next letter goes. It can be moved with the keys or by clicking into the field.
public sealed partial class OSKHelper
{
    UITextBlock? shownIn;

    int Cursor => Math.Min(onScreenKeyboard?.Cursor ?? int.MaxValue, text.Length);

    /// <summary>Whether an input method is composing text that hasn't been entered yet.</summary>
    public bool IsComposing => onScreenKeyboard is { Composition: not "" };

    /// <summary>The text to show in a field during editing.</summary>
    public string TextWithBar =>
        $"{UITextBlock.EscapeTags(BeforeBar)}{RichText.Cursor}{UITextBlock.EscapeTags(text[Cursor..])}{Bidi.EndMark(text)}";

    public bool IsAtEnd => Cursor == text.Length;

    /// <summary>The bar's index in <see cref="TextWithBar"/>.</summary>
    public int BarIndex => UITextBlock.EscapeTags(BeforeBar).Length;

    string BeforeBar => text[..Cursor] + onScreenKeyboard?.Composition;

    /// <summary>Moves the bar to the pointer if that is on the field, and lets keys move it between lines.</summary>
    /// <param name="line">Still shows the text from before the edit.</param>
    public void PlaceCursor(UITextBlock? line)
    {
        if (onScreenKeyboard == null || line?.Parent is not { } field)
            return;
        shownIn = line;
        onScreenKeyboard.InOtherLine = way => InOtherLine(line, way);
        var inField = UIHelper.GetTouchPositionToControlPoint(field, 0);
        if (new Rect(0, 0, field.RenderSize.Width, field.RenderSize.Height).Contains(inField))
            onScreenKeyboard.Cursor = PlaceIn(text, line.IndexAt(UIHelper.GetTouchPositionToControlPoint(line, 0)));
    }

    int InOtherLine(UITextBlock line, int way)
    {
        var shown = line.IndexInOtherLine(BarIndex, way);
        return shown <= BarIndex
            ? PlaceIn(text[..Cursor], shown)
            : Cursor + PlaceIn(text[Cursor..], shown - BarIndex - 1);
    }

    /// <summary>Tells the operating system where the bar is.</summary>
    void TellPlace()
    {
        if (shownIn.Alive())
            onScreenKeyboard?.CursorArea = UIHelper.ConvertControlRectToScreen(shownIn, shownIn.PlaceOf(BarIndex));
    }

    /// <summary>The index in the text for an index in the text as shown.</summary>
    static int PlaceIn(string text, int shown)
    {
        var place = 0;
        while (
            place < text.Length && UITextBlock.EscapeTags(text[..place]).TrimEnd(RichText.ZeroWidthSpace).Length < shown
        )
            place += StringInfo.GetNextTextElementLength(text, place); // never between a letter and its marks
        return place;
    }
}
