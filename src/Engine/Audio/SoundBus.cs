namespace Vaskel;

/// <summary>The filters that a group's sounds share. Bypassed while both are open.</summary>
sealed class SoundBus
{
    /// <summary>The cutoff at which the low-pass lets everything through; for the high-pass, it is 0.</summary>
    public const float Highest = 22000;

    // Set by the game, read by the mixer.
    public volatile float lowPass = Highest;
    public volatile float highPass;

    public readonly float[] left = new float[Mixer.BlockFrames];
    public readonly float[] right = new float[Mixer.BlockFrames];

    Channel leftFilters,
        rightFilters;
    float share, // of the filtered sound in what is heard; it changes gradually within a block, so that nothing clicks
        nextShare;

    /// <summary>Whether voices of this block go through this bus rather than straight into the mix.</summary>
    public bool Open { get; private set; }

    public void Begin(int frames)
    {
        share = nextShare;
        nextShare = lowPass < Highest || highPass > 0 ? 1 : 0;
        Open = share > 0 || nextShare > 0;
        if (!Open)
            return;
        if (share == 0)
            leftFilters = rightFilters = default; // their memory is out of date
        if (nextShare > 0)
            Tune();
        Array.Clear(left, 0, frames);
        Array.Clear(right, 0, frames);
    }

    public void AddTo(Span<float> mixLeft, Span<float> mixRight)
    {
        var step = (nextShare - share) / mixLeft.Length;
        for (var i = 0; i < mixLeft.Length; i++)
        {
            mixLeft[i] += Blend.Linear(left[i], leftFilters.Next(left[i]), share);
            mixRight[i] += Blend.Linear(right[i], rightFilters.Next(right[i]), share);
            share += step;
        }
    }

    void Tune()
    {
        var low = Biquad.LowPass(lowPass, Mixer.SampleRate);
        var high = Biquad.HighPass(highPass, Mixer.SampleRate);
        leftFilters.Retune(low, high);
        rightFilters.Retune(low, high);
    }

    struct Channel
    {
        Biquad low,
            high;

        public void Retune(Biquad newLow, Biquad newHigh)
        {
            low.Retune(newLow);
            high.Retune(newHigh);
        }

        public float Next(float sample) => high.Next(low.Next(sample));
    }
}
