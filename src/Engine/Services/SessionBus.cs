using Tmds.DBus.Protocol;

namespace Vaskel;

/// <summary>The connection to a Linux desktop's own services, such as its store of secrets.</summary>
public static class SessionBus
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    static DBusConnection? connection;

    /// <summary>The address of the bus; null if the session has none. Changing it closes the connection.</summary>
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
    /// Connects with the first call made over it, which fails if nothing answers. Null if the session has no bus.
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

    /// <summary>Calls a method of another program. Fails if there is none, or if the answer takes too long.</summary>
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
