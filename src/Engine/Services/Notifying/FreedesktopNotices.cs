using System.Security;
using Tmds.DBus.Protocol;
using static Vaskel.SessionBus;

namespace Vaskel;

/// <summary>The notices of Linux desktops, as freedesktop.org describes them.</summary>
sealed class FreedesktopNotices : DesktopNotices
{
    const string Click = "default"; // the action that has no button
    const int DesktopsChoice = -1; // how long it stays

    static readonly (string, string, string) desktop = (
        "org.freedesktop.Notifications",
        "/org/freedesktop/Notifications",
        "org.freedesktop.Notifications"
    );

    readonly DBusConnection bus;
    readonly Dictionary<int, uint> shown = []; // the desktop's numbers by the game's; only one step at a time uses it
    readonly Dictionary<uint, Action> clicks = []; // also the lock for itself
    Task steps;
    bool readsMarkup;
    volatile bool works;

    public FreedesktopNotices(DBusConnection bus)
    {
        this.bus = bus;
        steps = Try(Meet);
    }

    public override bool Works => works;

    public override void Show(Notice notice, Action clicked) => Then(() => ShowAsync(notice, clicked));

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

    async Task Meet()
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
    }

    void OnClick(uint id)
    {
        Action? clicked;
        lock (clicks)
            clicks.Remove(id, out clicked);
        clicked?.Invoke();
    }

    async Task ShowAsync(Notice notice, Action clicked)
    {
        var id = await Call(
            "Notify",
            "susssasa{sv}i",
            (ref MessageWriter writer) =>
            {
                writer.WriteString("Vaskel");
                writer.WriteUInt32(0); // in place of no other
                writer.WriteString(""); // no picture
                writer.WriteString(notice.Title);
                writer.WriteString(readsMarkup ? SecurityElement.Escape(notice.Text) : notice.Text);
                writer.WriteArray(new[] { Click, notice.Title });
                writer.WriteDictionary(new Dictionary<string, VariantValue>());
                writer.WriteInt32(DesktopsChoice);
            },
            static reader => reader.ReadUInt32()
        );
        shown[notice.Number] = id;
        lock (clicks)
            clicks[id] = clicked;
    }

    void Then(Func<Task> step) => steps = steps.ContinueWith(_ => Try(step), TaskScheduler.Default).Unwrap();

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
