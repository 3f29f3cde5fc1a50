namespace Vaskel;

/// <summary>
/// Samples in a form that packs well: each as its difference from a forecast made from those before it. The upper bytes
/// come first, since they are mostly zero.
/// </summary>
static class SampleCoding
{
    public const int MostForecasts = 3;

    /// <param name="forecasts">How many times differences were taken.</param>
    public static byte[] Encode(ReadOnlySpan<short> samples, int channels, out byte forecasts)
    {
        var best = samples.ToArray();
        var next = samples.ToArray();
        forecasts = 0;
        for (byte times = 1; times <= MostForecasts; times++)
        {
            for (var i = next.Length - 1; i >= channels; i--)
                next[i] = (short)(next[i] - next[i - channels]);
            if (SizeOf(next) >= SizeOf(best))
                continue;
            next.CopyTo(best, 0);
            forecasts = times;
        }
        var bytes = new byte[best.Length * sizeof(short)];
        for (var i = 0; i < best.Length; i++)
        {
            var folded = best[i] << 1 ^ best[i] >> 15; // with the sign in the lowest bit, small ones stay small
            bytes[i] = (byte)(folded >> 8);
            bytes[best.Length + i] = (byte)folded;
        }
        return bytes;
    }

    public static short[] Decode(ReadOnlySpan<byte> bytes, int channels, byte forecasts)
    {
        var samples = new short[bytes.Length / sizeof(short)];
        var upper = bytes[..samples.Length];
        var lower = bytes[samples.Length..];
        for (var i = 0; i < samples.Length; i++)
        {
            var folded = upper[i] << 8 | lower[i];
            samples[i] = (short)(folded >> 1 ^ -(folded & 1));
        }
        for (; forecasts > 0; forecasts--)
        {
            for (var i = channels; i < samples.Length; i++)
                samples[i] += samples[i - channels];
        }
        return samples;
    }

    static long SizeOf(short[] differences)
    {
        var size = 0L;
        foreach (var difference in differences)
            size += Math.Abs((int)difference);
        return size;
    }
}
