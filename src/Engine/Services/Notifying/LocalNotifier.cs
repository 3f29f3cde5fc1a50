namespace Vaskel;

/// <summary>Stands in for the system's notifications: it shows none, and notes in a file what it would.</summary>
public sealed class LocalNotifier : INotifier
{
    readonly List<Notice> scheduled = [];

    public static Journal Journal { get; } = new("notifications");

    public IReadOnlyList<Notice> Scheduled => scheduled;

    public string? Opened { get; private set; }

    /// <summary>As a click on it would.</summary>
    public void Open(Notice notice) => Opened = notice.Payload;

    public void Schedule(Notice notice)
    {
        Cancel(notice.Number);
        scheduled.Add(notice);
        Journal.Write(new { time = WallClock.UtcNow, scheduled = notice });
    }

    public void Cancel(int number)
    {
        if (scheduled.RemoveAll(notice => notice.Number == number) > 0)
            Journal.Write(new { time = WallClock.UtcNow, cancelled = number });
    }

    public void CancelAll()
    {
        while (scheduled is [var first, ..])
            Cancel(first.Number);
    }
}
