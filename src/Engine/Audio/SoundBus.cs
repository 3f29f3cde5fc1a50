namespace Vaskel;

/// <summary>The filters that a group's sounds go through together. Out of the way while both are open.</summary>
sealed class SoundBus
{
    /// <summary>The cutoff at which the low-pass lets everything through; for the high-pass that is 0.</summary>
    public const float Highest = 22000;

    // Set by the game, read by the mixer.
    public volatile float lowPass = Highest;
    public volatile float highPass;

    public readonly float[] left = new float[Mixer.BlockFrames];
    public readonly float[] right = new float[Mixer.BlockFrames];

    Channel leftFilters,
        rightFilters;
    float tunedLow,
        tunedHigh;

    /// <summary>Whether voices of this block belong here rather than straight in the mix.</summary>
    public bool Open { get; private set; }

    public void Begin(int frames)
    {
        Open = lowPass < Highest || highPass > 0;
        if (!Open)
            return;
        Tune();
        Array.Clear(left, 0, frames);
        Array.Clear(right, 0, frames);
    }

    public void AddTo(Span<float> mixLeft, Span<float> mixRight)
    {
        for (var i = 0; i < mixLeft.Length; i++)
        {
            mixLeft[i] += leftFilters.Next(left[i]);
            mixRight[i] += rightFilters.Next(right[i]);
        }
    }

    void Tune()
    {
        if (tunedLow == lowPass && tunedHigh == highPass)
            return;
        (tunedLow, tunedHigh) = (lowPass, highPass);
        var low = Biquad.LowPass(tunedLow, Mixer.SampleRate);
        var high = Biquad.HighPass(tunedHigh, Mixer.SampleRate);
        leftFilters.Retune(low, high);
        rightFilters.Retune(low, high);
    }

    struct Channel
    {
        Biquad low,
            high;

        public void Retune(in Biquad newLow, in Biquad newHigh)
        {
            low.Retune(newLow);
            high.Retune(newHigh);
        }

        public float Next(float sample) => high.Next(low.Next(sample));
    }
}
