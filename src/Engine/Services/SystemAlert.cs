using System.Runtime.InteropServices;
using SDL;

namespace Vaskel;

/// <summary>
/// A message with buttons that the system shows, so that it reaches the player even when the game can draw nothing. Where
/// there is no screen, it stays open until somebody presses a button in the player's place.
/// </summary>
public sealed class SystemAlert : EngineOperation
{
    readonly string title;
    readonly string[] buttons;
    readonly Action<string> pressed;

    static SystemAlert() => Engine.Ended += static () => Open = null;

    SystemAlert(string title, string text, string[] buttons, Action<string> pressed)
    {
        this.title = title;
        this.buttons = buttons;
        this.pressed = pressed;
        Text = text;
    }

    /// <summary>The one that was opened last and is still open.</summary>
    public static SystemAlert? Open { get; private set; }

    public string Text { get; }

    /// <param name="buttons">At least one; the first is the usual answer.</param>
    /// <param name="pressed">Gets the text of the button, in a later frame.</param>
    public static SystemAlert Show(string title, string text, string[] buttons, Action<string> pressed) =>
        Open = Engine.Current.Operations.Start(new SystemAlert(title, text, buttons, pressed));

    public void Press(string button)
    {
        if (Done)
            return;
        if (Open == this)
            Open = null;
        Finish();
        pressed(button);
    }

    protected internal override void OnFrame()
    {
        if (!Done && Time.RealClock != null)
            Press(Ask());
    }

    /// <summary>Waits for the player, and the game with it.</summary>
    unsafe string Ask()
    {
        var texts = Array.ConvertAll([title, Text, .. buttons], Marshal.StringToCoTaskMemUTF8);
        var choices = stackalloc SDL_MessageBoxButtonData[buttons.Length];
        for (var i = 0; i < buttons.Length; i++)
            choices[i] = new SDL_MessageBoxButtonData { buttonID = i, text = (byte*)texts[i + 2] };
        choices[0].flags = SDL_MessageBoxButtonFlags.SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT;
        var box = new SDL_MessageBoxData
        {
            flags = SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING,
            title = (byte*)texts[0],
            message = (byte*)texts[1],
            numbuttons = buttons.Length,
            buttons = choices,
        };
        var chosen = -1;
        var shown = SDL3.SDL_ShowMessageBox(&box, &chosen);
        Array.ForEach(texts, Marshal.FreeCoTaskMem);
        if (!shown)
            Log.Error($"[ALERT] \"{Text}\" can't be shown; the answer is {buttons[0]}: {SDL3.SDL_GetError()}");
        return buttons[Math.Max(0, chosen)];
    }
}
