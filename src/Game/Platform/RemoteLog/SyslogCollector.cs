using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Text;

/// <summary>
/// A syslog collector on the network, which receives lines as UDP datagrams (RFC 5424). Nothing here waits for the
/// network or writes to the log: a line that can't be sent is lost.
/// </summary>
sealed class SyslogCollector(string host, int port) : IDisposable
{
    const int MaxLogMsgChars = 512;
    const int MostWaiting = 64;
    const double SecondsBetweenLookUps = 10;

    readonly Queue<byte[]> waiting = new(); // while the host's name is being looked up
    Task<IPAddress[]>? lookUp;
    double nextLookUp;
    Socket? socket;

    /// <summary>The address from which this machine would send. Connecting a datagram socket sends nothing.</summary>
    public static EndPoint OwnAddress()
    {
        try
        {
            using var probe = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
            probe.Connect(IPAddress.Parse("10.0.2.4"), 65530);
            return probe.LocalEndPoint!;
        }
        catch (SocketException)
        {
            return new IPEndPoint(IPAddress.Any, 0);
        }
    }

    /// <summary>Sends a line, split into numbered pieces if necessary.</summary>
    /// <param name="sender">The host name and application name for the header.</param>
    /// <param name="number">The number of the last datagram.</param>
    public void Send(string sender, LogKind kind, string group, ReadOnlySpan<char> text, ref int number)
    {
        // The facility is "local0"; the colours are terminal codes.
        var (priority, colour, type) = kind switch
        {
            LogKind.Error => (131, 31, "Err"),
            LogKind.Warning => (132, 33, "Wrn"),
            LogKind.Exception => (129, 34, "Exc"),
            _ => (134, 37, "Inf"),
        };
        var time = WallClock.UtcNow.ToString("yyyy-MM-dd'T'HH':'mm':'ss'Z'", CultureInfo.InvariantCulture);
        do
        {
            var header = $"<{priority}>1 {time} {sender} - - - \e[{colour};1m|{type}|{group}|{++number, 5} ";
            if (header.Length >= MaxLogMsgChars)
                break;
            var piece = text[..Math.Min(text.Length, MaxLogMsgChars - header.Length)];
            waiting.Enqueue(Encoding.UTF8.GetBytes(string.Concat(header, piece)));
            text = text[piece.Length..];
        } while (text.Length > 0);
        SendWaiting();
    }

    public void SendWaiting()
    {
        if (waiting.Count == 0)
            return;
        socket ??= Connect();
        while (waiting.Count > (socket == null ? MostWaiting : 0))
        {
            var datagram = waiting.Dequeue();
            socket?.Send(datagram, SocketFlags.None, out _);
        }
    }

    public void Dispose() => socket?.Dispose();

    /// <returns>Null while the address isn't known.</returns>
    Socket? Connect()
    {
        if (lookUp == null && Time.RealSinceStart >= nextLookUp)
            lookUp = IPAddress.TryParse(host, out var literal)
                ? Task.FromResult<IPAddress[]>([literal])
                : Task.Run(() => Dns.GetHostAddresses(host));
        if (lookUp is not { IsCompleted: true } done)
            return null;
        (lookUp, nextLookUp) = (null, Time.RealSinceStart + SecondsBetweenLookUps);
        if (done is not { Exception: null, Result: [var first, ..] addresses })
            return null;

        // Nothing confirms that a datagram has arrived, and more collectors listen on IPv4.
        var address = Array.Find(addresses, static one => one.AddressFamily == AddressFamily.InterNetwork) ?? first;
        Socket? made = null;
        try
        {
            made = new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
            made.Connect(address, port);
            return made;
        }
        catch (Exception error) when (error is SocketException or ArgumentOutOfRangeException)
        {
            made?.Dispose();
            return null;
        }
    }
}
