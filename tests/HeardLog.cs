namespace Vaskel.Tests;

/// <summary>What the log says from when this is made until it is disposed.</summary>
sealed class HeardLog : List<string>, IDisposable
{
    readonly LogKind least;

    /// <param name="least">Lines of lesser kinds are left out.</param>
    public HeardLog(LogKind least = LogKind.Information)
    {
        this.least = least;
        Log.Written += Hear;
    }

    public void Dispose() => Log.Written -= Hear;

    void Hear(LogLine line)
    {
        if (line.Kind < least)
            return;
        lock (this) // any thread may write to the log
            Add(line.Text);
    }
}
