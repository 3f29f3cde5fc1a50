using System.Globalization;
using System.Text;

namespace Vaskel;

/// <summary>
/// A text that the player edits. On a desktop, the real keyboard writes into it and the game gets none of its keys:
/// Enter accepts the text, Escape cancels, and a click anywhere closes the keyboard without either.
/// </summary>
public sealed class OnScreenKeyboard
{
    static OnScreenKeyboard? open;

    readonly Stack<(string Text, int Cursor)> former = [];
    int anchor; // where the selection begins; the cursor is at its other end
    bool typesOn; // single letters in a row are taken back together

    OnScreenKeyboard(string text) => (Text, Cursor) = (text, text.Length);

    /// <summary>The keyboard that receives typing now.</summary>
    internal static OnScreenKeyboard? Typing => open is { Done: false, Cancelled: false } ? open : null;

    public string Text
    {
        get;
        set => (field, Cursor) = (value, Math.Min(Cursor, value.Length));
    }

    /// <summary>The index in the text at which the next letter is inserted.</summary>
    public int Cursor
    {
        get;
        set => anchor = field = Math.Clamp(value, 0, Text.Length);
    }

    /// <summary>The part of the text that the next letter replaces. It has the cursor at one end.</summary>
    public (int From, int To) Selection => (Math.Min(anchor, Cursor), Math.Max(anchor, Cursor));

    /// <summary>What an input method has composed so far: shown before the cursor, but not yet in the text.</summary>
    public string Composition { get; internal set; } = "";

    /// <summary>
    /// Where the cursor goes from its line to the one above (-1) or below (1). Only whoever shows the text knows its
    /// lines; until this is set, the text counts as one line.
    /// </summary>
    public Func<int, int>? InOtherLine { get; set; }

    /// <summary>
    /// Where the cursor is shown, in the picture's pixels from the lower left corner. Input methods open their
    /// suggestions there. Null until it is set.
    /// </summary>
    public Rect? CursorArea { get; set; }

    /// <summary>True until the keyboard closes. Whoever opened it closes it after an answer.</summary>
    public bool Active => open == this;

    public bool Done { get; private set; }

    public bool Cancelled { get; private set; }

    bool HasSelection => anchor != Cursor;

    /// <summary>Opens the keyboard with a text to edit; any keyboard that was open closes.</summary>
    public static OnScreenKeyboard Open(string text = "") => open = new OnScreenKeyboard(text);

    /// <summary>Text that is still being composed is kept, since the player has seen it.</summary>
    public void Close()
    {
        if (open != this)
            return;
        Type(Composition);
        open = null;
    }

    internal void Type(string typed)
    {
        Composition = "";
        var plain = typed.ReplaceLineEndings(" ").Replace('\t', ' ');
        var letters = string.Concat(plain.Where(static letter => !IsStray(letter)));
        if (letters == "")
            return;
        var goesOn = typesOn && !HasSelection && letters is [not ' '];
        Replace(Selection, letters, remembers: !goesOn);
        typesOn = letters.Length == 1;
    }

    internal void Do(TextCommand command)
    {
        if (Composition != "")
            return;
        var (from, to) = Selection;
        switch (command)
        {
            case TextCommand.SelectAll:
                (Cursor, anchor) = (Text.Length, 0);
                break;
            case TextCommand.Undo when former.TryPop(out var last):
                (Text, Cursor) = last;
                typesOn = false;
                break;
            case TextCommand.Copy or TextCommand.Cut when HasSelection:
                Clipboard.Write(Text[from..to]);
                if (command == TextCommand.Cut)
                    Replace((from, to), "");
                break;
        }
    }

    /// <param name="byWord">Whether to skip or delete a whole word instead of a letter.</param>
    /// <param name="selects">Whether what the cursor passes is selected.</param>
    internal void Press(Key key, bool byWord = false, bool selects = false)
    {
        if (Composition != "")
            return; // the key was meant for the input method
        var (start, (from, to)) = (anchor, Selection);
        switch (key)
        {
            case Key.Return or Key.KeypadEnter:
                Done = true;
                break;
            case Key.Escape:
                Cancelled = true;
                break;
            case Key.Backspace or Key.Delete when HasSelection:
                Replace((from, to), "");
                return;
            case Key.Backspace:
                Replace((byWord ? Previous(byWord) : Cursor - LengthOfLastSign(Text.AsSpan(0, Cursor)), Cursor), "");
                return;
            case Key.Delete:
                Replace((Cursor, Next(byWord)), "");
                return;
            case Key.Left or Key.Right when HasSelection && !selects:
                Cursor = key == Key.Left ? from : to;
                break;
            case Key.Left:
                Cursor = Beside(-1, byWord);
                break;
            case Key.Right:
                Cursor = Beside(1, byWord);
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
            default:
                return;
        }
        typesOn = false;
        if (selects)
            anchor = start;
    }

    void Replace((int From, int To) part, string letters, bool remembers = true)
    {
        if (part.From == part.To && letters == "")
            return;
        if (remembers)
            former.Push((Text, Cursor));
        typesOn = false;
        Text = Text[..part.From] + letters + Text[part.To..];
        Cursor = part.From + letters.Length;
    }

    /// <summary>Characters that nobody types on purpose: control characters, and those that reverse text.</summary>
    static bool IsStray(char letter) =>
        char.IsControl(letter) || letter is '\uFFFD' or (>= '\u202A' and <= '\u202E') or (>= '\u2066' and <= '\u2069');

    /// <summary>An emoji is deleted as a whole; of other characters, only the last accent typed.</summary>
    static int LengthOfLastSign(ReadOnlySpan<char> text)
    {
        if (text.IsEmpty)
            return 0;
        var last = text[StringInfo.ParseCombiningCharacters(text.ToString())[^1]..];
        Rune.DecodeFromUtf16(last, out var first, out _);
        Rune.DecodeLastFromUtf16(last, out _, out var length);
        var isPicture =
            Rune.GetUnicodeCategory(first) == UnicodeCategory.OtherSymbol || last is [.., '\uFE0F' or '\u20E3'];
        return isPicture ? last.Length : length;
    }

    /// <param name="way">-1 for left, 1 for right, whatever the text's direction there.</param>
    int Beside(int way, bool byWord)
    {
        var places = Bidi.CursorPlaces(Text);
        var at = Array.IndexOf(places, places.Where(place => place <= Cursor).Max());
        do at += way;
        while (byWord && at > 0 && at < places.Length && !BeginsWord(places[at]));
        return places[Math.Clamp(at, 0, places.Length - 1)];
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
