namespace Vaskel;

/// <summary>A recording: 16-bit samples of one or two channels, left first. It never changes once it is made.</summary>
public sealed class Sound : Asset
{
    // One frame longer than the sound: the first frame is repeated, so that mixing may always read one frame ahead.
    readonly short[] samples;

    public Sound(ReadOnlySpan<short> samples, int channels = 1, int sampleRate = Mixer.SampleRate)
    {
        if (channels is not (1 or 2) || samples.Length < channels || samples.Length % channels != 0)
            throw new ArgumentException($"{samples.Length} samples can't make a sound with {channels} channels");
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(sampleRate);
        Channels = channels;
        SampleRate = sampleRate;
        FrameCount = samples.Length / channels;
        this.samples = [.. samples, .. samples[..channels]];
    }

    public int Channels { get; }

    /// <summary>Frames per second.</summary>
    public int SampleRate { get; }

    /// <summary>A frame holds one sample of each channel.</summary>
    public int FrameCount { get; }

    public float Seconds => FrameCount / (float)SampleRate;

    public ReadOnlySpan<short> Samples => samples.AsSpan(0, FrameCount * Channels);

    internal ReadOnlySpan<short> SamplesToMix => samples;
}
