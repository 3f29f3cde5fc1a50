using System.Globalization;

namespace Vaskel;

/// <summary>
/// One line of text that the player edits. On a desktop the real keyboard writes into it and the game hears none of its
/// keys: Enter accepts the text, Escape gives it up, and a click anywhere closes the keyboard without either.
/// </summary>
public sealed class OnScreenKeyboard
{
    static OnScreenKeyboard? open;

    OnScreenKeyboard(string text) => (Text, Cursor) = (text, text.Length);

    /// <summary>The keyboard that takes what is typed now.</summary>
    internal static OnScreenKeyboard? Typing => open is { Done: false, Cancelled: false } ? open : null;

    public string Text
    {
        get;
        set => (field, Cursor) = (value, Math.Min(Cursor, value.Length));
    }

    /// <summary>The place in the text before which the next letter goes.</summary>
    public int Cursor
    {
        get;
        set => field = Math.Clamp(value, 0, Text.Length);
    }

    /// <summary>
    /// Where the cursor goes from its line to the one above (-1) or below (1). Only whoever shows the text knows its lines;
    /// until he says so it has one.
    /// </summary>
    public Func<int, int>? InOtherLine { get; set; }

    /// <summary>Until the keyboard closes; the one who opened it closes it after an answer.</summary>
    public bool Active => open == this;

    public bool Done { get; private set; }

    public bool Cancelled { get; private set; }

    /// <summary>Opens the keyboard with a text to edit; one that was open closes.</summary>
    public static OnScreenKeyboard Open(string text = "") => open = new OnScreenKeyboard(text);

    public void Close()
    {
        if (open == this)
            open = null;
    }

    internal void Type(string typed)
    {
        var letters = string.Concat(typed.ReplaceLineEndings(" ").Where(static letter => !char.IsControl(letter)));
        Text = Text.Insert(Cursor, letters);
        Cursor += letters.Length;
    }

    /// <param name="byWord">Whether a whole word is passed or deleted instead of a letter.</param>
    internal void Press(Key key, bool byWord = false)
    {
        switch (key)
        {
            case Key.Return or Key.KeypadEnter:
                Done = true;
                break;
            case Key.Escape:
                Cancelled = true;
                break;
            case Key.Backspace:
                var end = Cursor;
                Cursor = Previous(byWord);
                Text = Text.Remove(Cursor, end - Cursor);
                break;
            case Key.Delete:
                Text = Text.Remove(Cursor, Next(byWord) - Cursor);
                break;
            case Key.Left:
                Cursor = Previous(byWord);
                break;
            case Key.Right:
                Cursor = Next(byWord);
                break;
            case Key.Up:
                Cursor = InOtherLine?.Invoke(-1) ?? 0;
                break;
            case Key.Down:
                Cursor = InOtherLine?.Invoke(1) ?? Text.Length;
                break;
            case Key.Home:
                Cursor = 0;
                break;
            case Key.End:
                Cursor = Text.Length;
                break;
        }
    }

    int Previous(bool byWord)
    {
        var place = Cursor;
        do place = place > 0 ? StringInfo.ParseCombiningCharacters(Text[..place])[^1] : 0;
        while (byWord && !BeginsWord(place));
        return place;
    }

    int Next(bool byWord)
    {
        var place = Cursor;
        do place += StringInfo.GetNextTextElementLength(Text, place);
        while (byWord && !BeginsWord(place));
        return place;
    }

    bool BeginsWord(int place) =>
        place == 0 || place == Text.Length || (char.IsWhiteSpace(Text[place - 1]) && !char.IsWhiteSpace(Text[place]));
}
