using System.Globalization;

namespace Ulvar;

// A bar in the text shows where the next letter goes. It can be moved with the keys or by clicking into the field.
public sealed partial class OSKHelper
{
    const string Selected = "<#F2A93B>"; // the colour of what one has chosen
    const string SelectedEnd = "</>";

    UITextBlock? shownIn;

    int Cursor => Math.Min(onScreenKeyboard?.Cursor ?? int.MaxValue, text.Length);

    (int From, int To) Selection =>
        onScreenKeyboard is { Selection: var (from, to) }
            ? (Math.Min(from, text.Length), Math.Min(to, text.Length))
            : (Cursor, Cursor);

    /// <summary>Whether an input method is composing text that hasn't been entered yet.</summary>
    public bool IsComposing => onScreenKeyboard is { Composition: not "" };

    /// <summary>The text to show in a field during editing.</summary>
    public string TextWithBar => ShownUntil(text.Length) + Bidi.EndMark(text);

    public bool IsAtEnd => Cursor == text.Length;

    /// <summary>The bar's index in <see cref="TextWithBar"/>.</summary>
    public int BarIndex => TextWithBar.IndexOf(RichText.Cursor);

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
            onScreenKeyboard.Cursor = FirstPlace(
                line.IndexAt(UIHelper.GetTouchPositionToControlPoint(line, 0)),
                end => UITextBlock.EscapeTags(text[..end])
            );
    }

    /// <summary>The text as it is shown during editing, up to a place in it.</summary>
    string ShownUntil(int end)
    {
        var (from, to) = Selection;
        if (end < from)
            return UITextBlock.EscapeTags(text[..end]);
        var shown = UITextBlock.EscapeTags(text[..from] + onScreenKeyboard?.Composition);
        if (Cursor == from)
            shown += RichText.Cursor;
        if (from < to)
            shown += Selected + UITextBlock.EscapeTags(text[from..Math.Min(to, end)]);
        if (end < to)
            return shown;
        if (from < to)
            shown += SelectedEnd;
        if (Cursor != from)
            shown += RichText.Cursor;
        return shown + UITextBlock.EscapeTags(text[to..end]);
    }

    int InOtherLine(UITextBlock line, int way)
    {
        var shown = line.IndexInOtherLine(BarIndex, way);
        return FirstPlace(shown, ShownUntil);
    }

    /// <summary>Tells the operating system where the bar is.</summary>
    void TellPlace()
    {
        if (shownIn.Alive())
            onScreenKeyboard?.CursorArea = UIHelper.ConvertControlRectToScreen(shownIn, shownIn.PlaceOf(BarIndex));
    }

    /// <summary>The index in the text for an index in the text as shown.</summary>
    /// <param name="shownUntil">What is shown of the text up to a place in it.</param>
    int FirstPlace(int shown, Func<int, string> shownUntil)
    {
        var place = 0;
        while (place < text.Length && shownUntil(place).TrimEnd(RichText.ZeroWidthSpace).Length < shown)
            place += StringInfo.GetNextTextElementLength(text, place); // never between a letter and its marks
        return place;
    }
}
