namespace Vaskel;

/// <summary>
/// A second-order filter for one channel of sound. Frequencies are in hertz. Its memory of the sound means the same for
/// every tuning, so it can be retuned at any time without a click.
/// </summary>
public struct Biquad
{
    const float NoPeak = 0.7071f;

    // A state-variable filter with trapezoidal integrators, after Andrew Simper.
    float a1,
        a2,
        a3;
    float ofInput,
        ofBand,
        ofLow; // each signal's share in the result
    float first,
        second;

    public static Biquad LowPass(float cutoff, float sampleRate, float resonance = NoPeak) =>
        new(cutoff, sampleRate, resonance) { ofLow = 1 };

    public static Biquad HighPass(float cutoff, float sampleRate, float resonance = NoPeak) =>
        new(cutoff, sampleRate, resonance)
        {
            ofInput = 1,
            ofBand = -1 / resonance,
            ofLow = -1,
        };

    /// <summary>Passes one frequency at full level; the higher the resonance, the less of its neighbours.</summary>
    public static Biquad BandPass(float centre, float sampleRate, float resonance) =>
        new(centre, sampleRate, resonance) { ofBand = 1 / resonance };

    Biquad(float frequency, float sampleRate, float resonance)
    {
        var speed = MathF.Tan(MathF.PI * Math.Clamp(frequency / sampleRate, 0.00001f, 0.49f));
        a1 = 1 / (1 + speed * (speed + 1 / resonance));
        a2 = speed * a1;
        a3 = speed * a2;
    }

    public float Next(float sample)
    {
        var rest = sample - second;
        var band = a1 * first + a2 * rest;
        var low = second + a2 * first + a3 * rest;
        first = 2 * band - first;
        second = 2 * low - second;
        return ofInput * sample + ofBand * band + ofLow * low;
    }

    /// <summary>Takes over the other filter's tuning without a break in the sound.</summary>
    public void Retune(Biquad other)
    {
        (other.first, other.second) = (first, second);
        this = other;
    }
}
