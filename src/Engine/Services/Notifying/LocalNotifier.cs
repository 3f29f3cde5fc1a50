using System.Collections.Concurrent;

namespace Vaskel;

/// <summary>
/// Has the desktop show each notice when it is due. Notices due after the game has ended are shown if the desktop can do
/// that without the game.
/// </summary>
/// <param name="desktop">If null, nobody sees the notices.</param>
public sealed class LocalNotifier(DesktopNotices? desktop) : EngineOperation, INotifier
{
    readonly List<(Notice Notice, DateTime Due)> scheduled = [];
    readonly HashSet<int> shown = [];
    readonly ConcurrentQueue<Notice> clicked = [];

    public IReadOnlyList<Notice> Scheduled => [.. scheduled.Select(static one => one.Notice)];

    public bool ReachesPlayer => desktop is { Works: true };

    public bool OutlivesProgram => desktop is { OutlivesProgram: true };

    public string? Opened { get; private set; }

    /// <summary>Without a screen, there is nobody to notify.</summary>
    public static LocalNotifier Start() =>
        Engine.Current.Operations.Start(new LocalNotifier(Time.RealClock == null ? null : DesktopNotices.Find()));

    /// <summary>Does what a click on the notice does.</summary>
    public void Open(Notice notice) => Opened = notice.Payload;

    public void Schedule(Notice notice)
    {
        Cancel(notice.Number);
        scheduled.Add((notice, WallClock.UtcNow.AddSeconds(notice.Seconds)));
    }

    public void Cancel(int number)
    {
        scheduled.RemoveAll(one => one.Notice.Number == number);
        if (shown.Remove(number))
            desktop?.Close(number);
    }

    public void CancelAll()
    {
        scheduled.Clear();
        foreach (var number in shown)
            desktop?.Close(number);
        shown.Clear();
    }

    public void LeaveBehind()
    {
        desktop?.LeaveBehind(scheduled);
        scheduled.Clear();
    }

    protected internal override void OnFrame()
    {
        for (var i = 0; i < scheduled.Count; i++)
        {
            if (scheduled[i].Due > WallClock.UtcNow)
                continue;
            var notice = scheduled[i].Notice;
            scheduled.RemoveAt(i--);
            Show(notice);
        }
        while (clicked.TryDequeue(out var notice))
        {
            Open(notice);
            Screen.ComeForward();
        }
    }

    void Show(Notice notice)
    {
        if (notice.Replaces is { } former)
            Cancel(former);
        shown.Add(notice.Number);
        desktop?.Show(notice, () => clicked.Enqueue(notice));
    }
}
