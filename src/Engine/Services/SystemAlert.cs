using System.Runtime.InteropServices;
using SDL;

namespace Vaskel;

/// <summary>
/// A message with buttons that the system shows, so that it reaches the player even when the game can't draw. It is a
/// window with the alert's title: Enter presses the first button, Escape dismisses it. If the system can't show it well,
/// it is drawn over the game's picture. Without a screen, it stays open until code answers in the player's place.
/// </summary>
public sealed partial class SystemAlert : EngineOperation
{
    /// <summary>The answer of an alert that was closed without a button.</summary>
    public const int Dismissed = -1;

    readonly string title;
    readonly string[] buttons;
    readonly Action<int> answered;
    bool inPicture; // rather than in a window of the system's

    static SystemAlert() =>
        Engine.Ended += static () =>
        {
            Open = drawn = null;
            AnsweredAt = double.NegativeInfinity;
            UsesSystem = true;
        };

    SystemAlert(string title, string text, string[] buttons, Action<int> answered)
    {
        this.title = title;
        this.buttons = buttons;
        this.answered = answered;
        Text = text;
    }

    /// <summary>The alert that was opened last, while it is open.</summary>
    public static SystemAlert? Open { get; private set; }

    /// <summary>When the latest answer came, in unscaled time.</summary>
    public static double AnsweredAt { get; private set; } = double.NegativeInfinity;

    /// <summary>True while the system shows an alert, which holds up the frame until it is answered.</summary>
    public static bool HoldsFrame { get; private set; }

    /// <summary>If false, the system isn't asked to show alerts.</summary>
    public static bool UsesSystem { get; set; } = true;

    /// <summary>
    /// On Linux, the box comes from a program that many desktops lack. The plain one in its place cuts off long lines,
    /// and may have letters for Western Europe only.
    /// </summary>
    public static bool SystemHasBox =>
        !OperatingSystem.IsLinux()
        || (Environment.GetEnvironmentVariable("PATH") ?? "")
            .Split(Path.PathSeparator)
            .Any(static folder => File.Exists(Path.Combine(folder, "zenity")));

    public string Text { get; }

    public IReadOnlyList<string> Buttons => buttons;

    /// <param name="buttons">At least one; the first is the usual answer.</param>
    /// <param name="answered">Receives the index of the button, or <see cref="Dismissed"/>, in a later frame.</param>
    /// <param name="inPicture">
    /// Whether the game draws the alert even if the system could show it. Frames then continue, so the program itself
    /// can answer.
    /// </param>
    public static SystemAlert Show(
        string title,
        string text,
        string[] buttons,
        Action<int> answered,
        bool inPicture = false
    ) =>
        Open = Engine.Current.Operations.Start(
            new SystemAlert(title, text, buttons, answered) { inPicture = inPicture }
        );

    /// <summary>For a program whose game can't start. Waits for the player's answer.</summary>
    /// <returns>The answer as for any alert; null if the system can't show one.</returns>
    public static int? AskWithoutGame(string title, string text, string[] buttons) => ShowBox(title, text, buttons);

    public void Press(string button) =>
        Answer(
            Array.IndexOf(buttons, button) is >= 0 and var index
                ? index
                : throw new ArgumentException($"\"{Text}\" has no button {button}")
        );

    public void Dismiss() => Answer(Dismissed);

    void Answer(int button)
    {
        if (Done)
            return;
        AnsweredAt = Time.PreciseUnscaledNow;
        if (Open == this)
            Open = null;
        if (drawn == this)
            PutAway();
        Finish();
        answered(button);
    }

    protected internal override void OnFrame()
    {
        if (Done)
            return;
        if (!UsesSystem || inPicture)
            RunDrawn();
        else if (Time.RealClock != null && Ask() is { } answer)
            Answer(answer);
    }

    /// <summary>Waits for the player's answer, and the game waits too.</summary>
    /// <returns>Null if the system can't show the alert.</returns>
    int? Ask()
    {
        Log.Info($"[ALERT] {title}: {Text} [{string.Join("] [", buttons)}]");
        if (!SystemHasBox)
        {
            inPicture = true;
            return null;
        }
        HoldsFrame = true;
        var answer = ShowBox(title, Text, buttons);
        HoldsFrame = false;
        if (answer == null)
            Log.Warning($"[ALERT] The system can't show it, so the game draws it: {SDL3.SDL_GetError()}");
        inPicture = answer == null;
        return answer;
    }

    static unsafe int? ShowBox(string title, string text, string[] buttons)
    {
        var texts = Array.ConvertAll([title, text, .. buttons], Marshal.StringToCoTaskMemUTF8);
        var choices = stackalloc SDL_MessageBoxButtonData[buttons.Length];
        for (var i = 0; i < buttons.Length; i++)
            choices[i] = new SDL_MessageBoxButtonData { buttonID = i, text = (byte*)texts[i + 2] };
        choices[0].flags = SDL_MessageBoxButtonFlags.SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT;
        var box = new SDL_MessageBoxData
        {
            flags = SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING,
            window = SDL3.SDL_GetKeyboardFocus(), // otherwise the alert could lie behind a full-screen window
            title = (byte*)texts[0],
            message = (byte*)texts[1],
            numbuttons = buttons.Length,
            buttons = choices,
        };
        var chosen = Dismissed;
        var shown = SDL3.SDL_ShowMessageBox(&box, &chosen);
        Array.ForEach(texts, Marshal.FreeCoTaskMem);
        return shown ? chosen : null;
    }
}
