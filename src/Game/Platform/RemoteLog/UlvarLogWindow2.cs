/*
 * Keeps a short queue of messages and draws it at the bottom of the screen while the component is
 * enabled. The public methods all end in AddMsg, which stamps each message with the time it
 * expires; Draw, called by the overlay, removes expired ones and writes the rest, oldest on top.
 */
using System.Globalization;

/// <summary>Shows the latest log messages over the picture, for developers without a visible terminal.</summary>
public sealed class UlvarLogWindow2 : MonoSingletonAuto<UlvarLogWindow2>
{
    const int MostLines = 12;
    const float Seconds = 10;
    const string Style = "logWindow";

    readonly Queue<(Severity Severity, string Text, double Until)> lines = [];

    public enum Severity
    {
        Info = 0,
        Warn = 1,
        Error = 2,
    }

    public void Info(string text) => AddMsg(Severity.Info, text);

    /// <summary>
    /// A call with text alone picks the other overload, so braces in a plain message aren't treated
    /// as placeholders.
    /// </summary>
    public void Info(string format, params object?[] arguments) => AddMsg(Severity.Info, Filled(format, arguments));

    public void Warn(string text) => AddMsg(Severity.Warn, text);

    public void Warn(string format, params object?[] arguments) => AddMsg(Severity.Warn, Filled(format, arguments));

    public void Error(string text) => AddMsg(Severity.Error, text);

    public void Error(string format, params object?[] arguments) => AddMsg(Severity.Error, Filled(format, arguments));

    public void AddMsg(Severity severity, string text)
    {
        // Drops the oldest message when full, so there are never more than 12. This also bounds
        // the queue while the window is disabled and Draw removes nothing.
        if (lines.Count == MostLines)
            lines.Dequeue();
        lines.Enqueue((severity, text, Time.RealSinceStart + Seconds));
    }

    protected override void OnEnabled()
    {
        Overlay.Styles[Style] = new LabelStyle(Screen.Height / 40, Shadowed: true);
        Overlay.Drawing += Draw;
    }

    protected override void OnDisabled() => Overlay.Drawing -= Draw;

    static string Filled(string format, object?[] arguments) =>
        string.Format(CultureInfo.InvariantCulture, format, arguments);

    void Draw()
    {
        // Checking only the front is enough: all messages last equally long, so they expire in the
        // order in which they were added.
        while (lines.TryPeek(out var oldest) && oldest.Until < Time.RealSinceStart)
            lines.Dequeue();
        var height = Screen.Height / 40;
        // Leaves one row free at the bottom. With a height of 1080 a row is 27, so three lines
        // start at 1080 - 4 * 27 = 972 and end at 1053.
        var y = Screen.Height - (lines.Count + 1) * height;
        foreach (var (severity, text, _) in lines)
        {
            Overlay.Colour = severity switch
            {
                Severity.Error => new Colour(1, 0.4f, 0.35f),
                Severity.Warn => new Colour(1, 0.8f, 0.3f),
                _ => Colour.White,
            };
            Overlay.Write(new Rect(height, y, Screen.Width, height), text, Style);
            y += height;
        }
    }
}
