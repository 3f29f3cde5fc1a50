using System.Diagnostics;
using System.Text;

namespace Ulvar;

/// <summary>Bytes as text inside the server's JSON, in the format of <see cref="Base85"/>.</summary>
public static class Base85V2
{
    static long encodingTicks;
    static long decodingTicks;
    static int encoded;
    static int decoded;

    public static string Encode(ReadOnlySpan<byte> bytes)
    {
        var start = Stopwatch.GetTimestamp();
        var text = Encoding.ASCII.GetString(Base85.Encode(bytes));
        Interlocked.Add(ref encodingTicks, Stopwatch.GetTimestamp() - start);
        Interlocked.Increment(ref encoded);
        return text;
    }

    /// <exception cref="OverflowException">The text wasn't produced by <see cref="Encode"/>.</exception>
    public static byte[] Decode(string text)
    {
        var start = Stopwatch.GetTimestamp();
        var bytes = Base85.Decode(Encoding.UTF8.GetBytes(text));
        Interlocked.Add(ref decodingTicks, Stopwatch.GetTimestamp() - start);
        Interlocked.Increment(ref decoded);
        return bytes;
    }

    /// <summary>Logs the total time spent on this since the program started.</summary>
    public static void DumpBase85Time()
    {
        Log.Info($"[SERVER] ENC TIME = {Milliseconds(encodingTicks)}, ENC COUNT = {encoded}");
        Log.Info($"[SERVER] DEC TIME = {Milliseconds(decodingTicks)}, DEC COUNT = {decoded}");

        static string Milliseconds(long ticks) => $"{ticks * 1000.0 / Stopwatch.Frequency:0.000} ms";
    }
}
