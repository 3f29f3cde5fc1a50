using System.Net;
using System.Net.Sockets;

namespace Vaskel.Tests;

/// <summary>A web server on this machine that answers every request as its test says.</summary>
sealed class LocalServer : IDisposable
{
    readonly HttpListener listener = new();
    readonly Action<HttpListenerContext> answer;

    public LocalServer(Action<HttpListenerContext> answer)
    {
        this.answer = answer;
        Address = $"http://127.0.0.1:{FreePort()}/";
        listener.Prefixes.Add(Address);
        listener.Start();
        _ = Listen();
    }

    /// <summary>Ends with a slash.</summary>
    public string Address { get; }

    public void Dispose() => listener.Close();

    async Task Listen()
    {
        while (listener.IsListening)
        {
            var request = await listener.GetContextAsync();
            _ = Task.Run(() => Answer(request));
        }
    }

    void Answer(HttpListenerContext request)
    {
        try
        {
            answer(request);
            request.Response.Close();
        }
        catch (Exception error)
            when (error is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
            request.Response.Abort(); // the client has gone, or the test cut it off
        }
    }

    static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
