/*
 * Shows and withdraws notices by calling the desktop's notification service over the bus it is
 * given. Show, Close and incoming clicks each queue a step with Then, and the steps run one after
 * another on pool threads. The constructor queues the first step, which asks what the desktop can
 * do and subscribes to clicks. Works follows the outcome of the latest step, while notices for
 * after the program's end go to LateNotices.
 */
using System.Security;
using Tmds.DBus.Protocol;
using static Vaskel.SessionBus;

namespace Vaskel;

/// <summary>The notices of Linux desktops, as freedesktop.org specifies them.</summary>
sealed class FreedesktopNotices : DesktopNotices
{
    const string Click = "default"; // the action without a button
    const int DesktopsChoice = -1; // for how long the notice stays

    static readonly (string, string, string) desktop = (
        "org.freedesktop.Notifications",
        "/org/freedesktop/Notifications",
        "org.freedesktop.Notifications"
    );

    readonly DBusConnection bus;
    readonly LateNotices late = new();
    readonly Lock entry = new(); // guards <see cref="steps"/>
    Task steps = Task.CompletedTask; // run one at a time, so that the fields below need no lock
    readonly Dictionary<int, uint> shown = []; // the desktop's numbers by the game's numbers
    readonly Dictionary<uint, Action> clicks = [];
    bool readsMarkup;
    bool heard; // whether clicks are reported
    /// <summary>
    /// Steps write it on pool threads and Works reads it without a lock, hence volatile.
    /// </summary>
    volatile bool works;

    public FreedesktopNotices(DBusConnection bus)
    {
        this.bus = bus;
        Then(MeetAsync);
    }

    public override bool Works => works;

    public override bool OutlivesProgram => works && late.Works;

    /// <summary>
    /// LateNotices doesn't escape markup, so Body does it here, on a copy of each notice.
    /// </summary>
    public override void LeaveBehind(IReadOnlyCollection<(Notice Notice, DateTime Due)> notices) =>
        late.Schedule(notices.Select(one => (one.Notice with { Text = Body(one.Notice) }, one.Due)));

    public override void Show(Notice notice, Action clicked) => Then(() => ShowAsync(notice, clicked));

    /// <summary>
    /// Runs after any Show queued earlier, so the desktop's number is in shown by then if that Show
    /// succeeded. Otherwise no call is made.
    /// </summary>
    public override void Close(int number) =>
        Then(async () =>
        {
            if (shown.Remove(number, out var id))
                await Call(
                    "CloseNotification",
                    "u",
                    (ref MessageWriter writer) => writer.WriteUInt32(id),
                    static _ => 0
                );
        });

    /// <summary>Repeated before each notice until the desktop answers; it may start after the game.</summary>
    async Task MeetAsync()
    {
        var abilities = await Call(
            "GetCapabilities",
            "",
            static (ref _) => { },
            static reader => reader.ReadArrayOfString()
        );
        readsMarkup = abilities.Contains("body-markup");
        works = true;
        await bus.WatchSignalAsync<(uint Id, string Action)>(
            desktop.Item1,
            desktop.Item2,
            desktop.Item3,
            "ActionInvoked",
            static (message, _) =>
            {
                var reader = message.GetBodyReader();
                return (reader.ReadUInt32(), reader.ReadString());
            },
            signal =>
            {
                if (signal.HasValue)
                    OnClick(signal.Value.Id);
            },
            ObserverFlags.None,
            emitOnCapturedContext: false
        );
        // Set last, so that if anything above throws, the next ShowAsync repeats the whole
        // meeting.
        heard = true;
    }

    /// <summary>
    /// Queued because a click can arrive before ShowAsync has stored its callback; the step then
    /// runs after that and finds it. Ids missing from clicks are ignored.
    /// </summary>
    void OnClick(uint id) =>
        Then(() =>
        {
            if (clicks.Remove(id, out var clicked))
                clicked();
            return Task.CompletedTask;
        });

    async Task ShowAsync(Notice notice, Action clicked)
    {
        if (!heard)
            await MeetAsync();
        // The writes must keep the order and types of the signature: "susss" covers the name
        // through the body, then come the actions (as), the hints (a{sv}) and the time (i).
        var id = await Call(
            "Notify",
            "susssasa{sv}i",
            (ref MessageWriter writer) =>
            {
                writer.WriteString("Vaskel");
                writer.WriteUInt32(0); // replaces no other notice
                writer.WriteString(notice.Icon);
                writer.WriteString(notice.Title);
                writer.WriteString(Body(notice));
                writer.WriteArray(new[] { Click, notice.Title });
                writer.WriteDictionary(new Dictionary<string, VariantValue>());
                writer.WriteInt32(DesktopsChoice);
            },
            static reader => reader.ReadUInt32()
        );
        shown[notice.Number] = id;
        clicks[id] = clicked;
    }

    /// <summary>
    /// With markup, "a &amp; b" has to go out as "a &amp;amp; b" to be shown as written.
    /// </summary>
    string Body(Notice notice) => readsMarkup ? SecurityElement.Escape(notice.Text) : notice.Text;

    /// <summary>
    /// Unwrap makes the next step wait for the end of this one, not just for its first await.
    /// Without the lock, two callers could continue the same task and their steps would overlap.
    /// </summary>
    void Then(Func<Task> step)
    {
        lock (entry)
            steps = steps.ContinueWith(_ => Try(step), TaskScheduler.Default).Unwrap();
    }

    /// <summary>
    /// Catches every exception of a step, so one failure leaves the queue running and a later
    /// success turns works on again.
    /// </summary>
    async Task Try(Func<Task> step)
    {
        try
        {
            await step();
            works = true;
        }
        catch (Exception error)
        {
            works = false;
            Log.Info($"[NOTICES] The desktop shows none: {error.Message}");
        }
    }

    Task<T> Call<T>(string method, string signature, Arguments write, Answer<T> read) =>
        bus.Call(desktop, method, signature, write, read);
}
