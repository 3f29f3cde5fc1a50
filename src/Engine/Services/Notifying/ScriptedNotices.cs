using System.ComponentModel;
using System.Diagnostics;

namespace Vaskel;

/// <summary>The notices of macOS, which a program without a bundle can show only through a script.</summary>
sealed class ScriptedNotices : DesktopNotices
{
    public override void Show(Notice notice, Action clicked)
    {
        // The texts are passed as arguments, so that nothing in them can be run as part of the script.
        const string Script =
            "on run texts\ndisplay notification (item 2 of texts) with title (item 1 of texts)\nend run";
        try
        {
            using var _ = Process.Start("osascript", ["-e", Script, notice.Title, notice.Text]);
        }
        catch (Win32Exception error)
        {
            Log.Info($"[NOTICES] The desktop shows none: {error.Message}");
        }
    }

    /// <summary>A script can't take a notice back.</summary>
    public override void Close(int number) { }
}
