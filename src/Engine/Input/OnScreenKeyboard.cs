using System.Globalization;

namespace Vaskel;

/// <summary>
/// One line of text that the player edits. On a desktop the real keyboard writes into it and the game hears none of its
/// keys: Enter accepts the text, Escape gives it up, and a click anywhere closes the keyboard without either.
/// </summary>
public sealed class OnScreenKeyboard
{
    static OnScreenKeyboard? open;

    OnScreenKeyboard(string text) => Text = text;

    /// <summary>The keyboard that takes what is typed now.</summary>
    internal static OnScreenKeyboard? Typing => open is { Done: false, Cancelled: false } ? open : null;

    public string Text { get; set; }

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

    internal void Type(string typed) => Text += string.Concat(typed.Where(c => !char.IsControl(c)));

    internal void Press(Key key)
    {
        switch (key)
        {
            case Key.Return or Key.KeypadEnter:
                Done = true;
                break;
            case Key.Escape:
                Cancelled = true;
                break;
            case Key.Backspace when Text.Length > 0:
                Text = Text[..StringInfo.ParseCombiningCharacters(Text)[^1]];
                break;
        }
    }
}
