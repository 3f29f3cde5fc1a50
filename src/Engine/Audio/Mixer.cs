namespace Vaskel;

/// <summary>
/// Adds up all voices to a stereo signal. It runs wherever the sound is needed, on the sound card's own thread or in a
/// test, and neither locks nor allocates.
/// </summary>
public sealed class Mixer
{
    public const int SampleRate = 48000;

    internal const int BlockFrames = 480; // volumes and filters change evenly over this many frames

    const int VoiceCount = 48;
    const float Ceiling = 0.89f; // leaves room, since the signal can peak between two samples
    const float Recovery = 0.99995f; // of the limiter, per frame: some 0.2 s from twice too loud

    readonly float[] left = new float[BlockFrames];
    readonly float[] right = new float[BlockFrames];
    float peak = Ceiling;

    internal Voice[] Voices { get; } = [.. Enumerable.Range(0, VoiceCount).Select(_ => new Voice())];

    /// <summary>Replaced as a whole by the game, never changed.</summary>
    internal volatile SoundBus[] buses = [];

    /// <summary>Writes the next frames, left and right in turn, each from -1 to 1.</summary>
    public void Mix(Span<float> stereo)
    {
        while (stereo.Length > 0)
        {
            var frames = Math.Min(BlockFrames, stereo.Length / 2);
            MixBlock(left.AsSpan(0, frames), right.AsSpan(0, frames));
            Limit(stereo[..(frames * 2)]);
            stereo = stereo[(frames * 2)..];
        }
    }

    /// <summary>Advances the voices without a sound.</summary>
    public void Skip(int frames)
    {
        foreach (var voice in Voices)
        {
            if (voice.Sounding)
                voice.Skip(frames);
        }
    }

    void MixBlock(Span<float> mixLeft, Span<float> mixRight)
    {
        mixLeft.Clear();
        mixRight.Clear();
        var frames = mixLeft.Length;
        var filtered = buses;
        foreach (var bus in filtered)
            bus.Begin(frames);
        foreach (var voice in Voices)
        {
            if (!voice.Sounding)
                continue;
            if (voice.Bus is { Open: true } bus)
                voice.Mix(bus.left.AsSpan(0, frames), bus.right.AsSpan(0, frames));
            else
                voice.Mix(mixLeft, mixRight);
        }
        foreach (var bus in filtered)
        {
            if (bus.Open)
                bus.AddTo(mixLeft, mixRight);
        }
    }

    /// <summary>Turns the whole mix down where it would be too loud, and slowly up again.</summary>
    void Limit(Span<float> stereo)
    {
        for (var i = 0; i < stereo.Length / 2; i++)
        {
            peak = MathF.Max(MathF.Max(MathF.Abs(left[i]), MathF.Abs(right[i])), MathF.Max(peak * Recovery, Ceiling));
            var volume = Ceiling / peak;
            stereo[2 * i] = left[i] * volume;
            stereo[2 * i + 1] = right[i] * volume;
        }
    }
}
