namespace Ulvar;

// A bar in the text shows where the next letter goes. The keys move it, and so does a click into the field.
public sealed partial class OSKHelper
{
    const string Bar = "|";

    int Cursor => Math.Min(onScreenKeyboard?.Cursor ?? int.MaxValue, text.Length);

    /// <summary>What a field shows of the text while it is edited.</summary>
    public string TextWithBar =>
        $"{UITextBlock.EscapeTags(text[..Cursor])}{Bar}{UITextBlock.EscapeTags(text[Cursor..])}";

    /// <summary>Where the bar is in <see cref="TextWithBar"/>.</summary>
    public int BarIndex => UITextBlock.EscapeTags(text[..Cursor]).Length;

    /// <summary>Moves the bar to the pointer, if that is on the field.</summary>
    /// <param name="line">Shows the text as it was before the edit.</param>
    public void PlaceCursor(UITextBlock? line)
    {
        if (onScreenKeyboard == null || line?.Parent is not { } field)
            return;
        var inField = UIHelper.GetTouchPositionToControlPoint(field, 0);
        if (!new Rect(0, 0, field.RenderSize.Width, field.RenderSize.Height).Contains(inField))
            return;
        var shown = line.IndexAt(UIHelper.GetTouchPositionToControlPoint(line, 0));
        var place = 0;
        while (
            place < text.Length && UITextBlock.EscapeTags(text[..place]).TrimEnd(RichText.ZeroWidthSpace).Length < shown
        )
            place++;
        onScreenKeyboard.Cursor = place;
    }
}
