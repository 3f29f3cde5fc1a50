namespace Vaskel;

/// <summary>A second-order filter for one channel of sound. Frequencies are in hertz.</summary>
public struct Biquad
{
    const float NoPeak = 0.7071f;

    float b0,
        b1,
        b2,
        a1,
        a2;
    float first,
        second;

    public static Biquad LowPass(float cutoff, float sampleRate, float resonance = NoPeak)
    {
        var (cosine, alpha) = Angle(cutoff, sampleRate, resonance);
        return Make((1 - cosine) / 2, 1 - cosine, (1 - cosine) / 2, cosine, alpha);
    }

    public static Biquad HighPass(float cutoff, float sampleRate, float resonance = NoPeak)
    {
        var (cosine, alpha) = Angle(cutoff, sampleRate, resonance);
        return Make((1 + cosine) / 2, -1 - cosine, (1 + cosine) / 2, cosine, alpha);
    }

    /// <summary>Lets one frequency through at full level; the higher the resonance, the less of its neighbours.</summary>
    public static Biquad BandPass(float centre, float sampleRate, float resonance)
    {
        var (cosine, alpha) = Angle(centre, sampleRate, resonance);
        return Make(alpha, 0, -alpha, cosine, alpha);
    }

    public float Next(float sample)
    {
        var result = b0 * sample + first;
        first = b1 * sample - a1 * result + second;
        second = b2 * sample - a2 * result;
        return result;
    }

    /// <summary>Takes the other filter's tuning and goes on sounding without a break.</summary>
    public void Retune(in Biquad other) => (b0, b1, b2, a1, a2) = (other.b0, other.b1, other.b2, other.a1, other.a2);

    static (float Cosine, float Alpha) Angle(float frequency, float sampleRate, float resonance)
    {
        var angle = 2 * MathF.PI * Math.Clamp(frequency / sampleRate, 0.00001f, 0.49f);
        return (MathF.Cos(angle), MathF.Sin(angle) / (2 * resonance));
    }

    static Biquad Make(float b0, float b1, float b2, float cosine, float alpha)
    {
        var scale = 1 / (1 + alpha);
        return new Biquad
        {
            b0 = b0 * scale,
            b1 = b1 * scale,
            b2 = b2 * scale,
            a1 = -2 * cosine * scale,
            a2 = (1 - alpha) * scale,
        };
    }
}
