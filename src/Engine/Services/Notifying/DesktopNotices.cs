namespace Vaskel;

/// <summary>The small notices with which a desktop tells its user about programs in the background.</summary>
public abstract class DesktopNotices
{
    /// <summary>Whether the desktop shows notices, as far as is known.</summary>
    public virtual bool Works => true;

    /// <summary>Whether the desktop can show notices after the program has ended, as far as is known.</summary>
    public virtual bool OutlivesProgram => false;

    /// <summary>Null if the desktop shows no notices.</summary>
    public static DesktopNotices? Find() =>
        OperatingSystem.IsWindows() ? new TrayNotices()
        : OperatingSystem.IsMacOS() ? new ScriptedNotices()
        : SessionBus.Connection is { } bus ? new FreedesktopNotices(bus)
        : null;

    /// <param name="clicked">
    /// Called on any thread, or never if the desktop doesn't report clicks to a plain program.
    /// </param>
    public abstract void Show(Notice notice, Action clicked);

    /// <summary>Takes back a notice that is showing, if the desktop allows it.</summary>
    public abstract void Close(int number);

    /// <summary>Called when the program ends. Has the notices shown when they are due, unless the program starts again before that.</summary>
    public virtual void LeaveBehind(IReadOnlyCollection<(Notice Notice, DateTime Due)> notices) { }
}
