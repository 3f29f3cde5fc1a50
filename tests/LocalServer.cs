using System.Net;
using System.Net.Sockets;

namespace Vaskel.Tests;

/// <summary>A web server on this machine that answers every request as its test says.</summary>
sealed class LocalServer : IDisposable
{
    readonly HttpListener listener;
    readonly Action<HttpListenerContext> answer;

    public LocalServer(Action<HttpListenerContext> answer)
    {
        this.answer = answer;
        listener = Start();
        Address = listener.Prefixes.First();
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
        catch (Exception)
        {
            request.Response.Abort(); // the client has gone, the test cut it off, or has no answer: nobody waits for one
        }
    }

    static HttpListener Start()
    {
        for (var tries = 0; ; tries++)
        {
            var listener = new HttpListener();
            // Windows lets only administrators listen at the number.
            var host = OperatingSystem.IsWindows() ? "localhost" : "127.0.0.1";
            listener.Prefixes.Add($"http://{host}:{FreePort()}/");
            try
            {
                listener.Start();
                return listener;
            }
            catch (HttpListenerException) when (tries < 20) { } // somebody else was faster to take the port
        }
    }

    static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }
}
