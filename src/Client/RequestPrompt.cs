/*
 * Passes lines from the terminal to the game through a queue, since Console.ReadLine blocks and
 * would halt the frames. A thread of its own fills the queue; OnFrameBegin takes out at most one
 * line per frame, so three pasted lines need three frames.
 */
using System.Collections.Concurrent;

namespace Vaskel.Client;

/// <summary>Sends the developers' requests that are typed in the terminal, and tells there what became of them.</summary>
sealed class RequestPrompt : EngineSystem
{
    readonly ConcurrentQueue<string> lines = [];

    /// <summary>
    /// A background thread, so a pending ReadLine doesn't keep the process alive after the game
    /// quits.
    /// </summary>
    public RequestPrompt() => new Thread(ReadTerminal) { Name = "Terminal", IsBackground = true }.Start();

    protected override void OnFrameBegin()
    {
        if (lines.TryDequeue(out var line))
            Send(line);
    }

    void ReadTerminal()
    {
        // Null means the input has ended, which ends the thread too.
        while (Console.ReadLine() is { } line)
        {
            if (line.Length > 0)
                lines.Enqueue(line);
        }
    }

    static void Send(string line)
    {
        try
        {
            // The line has left the queue by now, so without a login it is dropped, not kept for
            // later.
            if (ProfileManager.ProfileValid())
                WrittenRequests.Send(line, Report);
            else
                Console.WriteLine("The game isn't logged in.");
        }
        catch (ArgumentException error)
        {
            Console.WriteLine(error.Message);
        }
    }

    static void Report(RequestHandle handle)
    {
        Console.WriteLine(
            handle.ResponseError || handle.ResponseFail ? $"Refused: {handle.ResponseErrorString}" : "Done."
        );
        handle.AckResponse();
    }
}
