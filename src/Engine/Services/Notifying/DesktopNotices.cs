namespace Vaskel;

/// <summary>The small notices by which a desktop tells its user about programs that he isn't looking at.</summary>
public abstract class DesktopNotices
{
    /// <summary>Whether the desktop shows them, as far as is known.</summary>
    public virtual bool Works => true;

    /// <summary>None where the session has none.</summary>
    public static DesktopNotices? Find() =>
        OperatingSystem.IsWindows() ? new TrayNotices()
        : OperatingSystem.IsMacOS() ? new ScriptedNotices()
        : SessionBus.Connection is { } bus ? new FreedesktopNotices(bus)
        : null;

    /// <param name="clicked">May come from any thread, and not at all where a plain program doesn't hear of it.</param>
    public abstract void Show(Notice notice, Action clicked);

    /// <summary>Takes one back that shows, where that can be done.</summary>
    public abstract void Close(int number);
}
