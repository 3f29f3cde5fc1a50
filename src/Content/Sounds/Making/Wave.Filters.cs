namespace Vaskel.Content.Sounds;

// Filters. Pitches are in hertz.
sealed partial class Wave
{
    const int RetuneEvery = 32; // samples

    public Wave LowPass(float cutoff) => Filtered(Biquad.LowPass(cutoff, Rate));

    public Wave HighPass(float cutoff) => Filtered(Biquad.HighPass(cutoff, Rate));

    /// <param name="narrow">From 0.5 for a wide band to 50 for almost a pure tone.</param>
    public Wave Band(float centre, float narrow) => Filtered(Biquad.BandPass(centre, Rate, narrow));

    /// <summary>Gets duller or brighter from start to end.</summary>
    public Wave LowPass(float from, float to) =>
        Moving(share => Biquad.LowPass(from * MathF.Pow(to / from, share), Rate));

    /// <summary>A band whose centre is a function of the seconds.</summary>
    public Wave Band(Func<float, float> centre, float narrow) =>
        Moving(share => Biquad.BandPass(centre(share * Seconds), Rate, narrow));

    Wave Filtered(Biquad filter) => Each((_, sample) => filter.Next(sample));

    Wave Moving(Func<float, Biquad> tuning)
    {
        var filter = tuning(0);
        return Each(
            (i, sample) =>
            {
                if (i % RetuneEvery == 0)
                    filter.Retune(tuning(i / (float)samples.Length));
                return filter.Next(sample);
            }
        );
    }
}
