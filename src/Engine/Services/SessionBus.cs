using Tmds.DBus.Protocol;

namespace Vaskel;

/// <summary>The line to the desktop's own services, such as its store of secrets. Linux desktops have one.</summary>
public static class SessionBus
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    static DBusConnection? connection;

    /// <summary>Where it listens; none where the session has none. Changing it closes the line.</summary>
    public static string? Address
    {
        get;
        set
        {
            field = value;
            Interlocked.Exchange(ref connection, null)?.Dispose();
        }
    } = OperatingSystem.IsLinux() ? DBusAddress.Session : null;

    /// <summary>
    /// Connects with the first call that is made over it, which fails if nobody answers. None where the session has no bus.
    /// </summary>
    public static DBusConnection? Connection
    {
        get
        {
            if (connection == null && Address is { Length: > 0 } address)
                Interlocked.CompareExchange(
                    ref connection,
                    new DBusConnection(new DBusConnectionOptions(address) { AutoConnect = true }),
                    null
                );
            return connection;
        }
    }

    internal delegate void Arguments(ref MessageWriter writer);

    internal delegate T Answer<T>(Reader reader);

    /// <summary>Calls a method of another program. Fails if there is none, or if it takes too long.</summary>
    internal static Task<T> Call<T>(
        this DBusConnection bus,
        (string Service, string Path, string Interface) target,
        string method,
        string signature,
        Arguments write,
        Answer<T> read
    )
    {
        var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(
            target.Service,
            target.Path,
            target.Interface,
            method,
            signature,
            MessageFlags.None
        );
        write(ref writer);
        var message = writer.CreateMessage();
        writer.Dispose();
        return bus.CallMethodAsync(message, (answer, _) => read(answer.GetBodyReader())).WaitAsync(patience);
    }
}
