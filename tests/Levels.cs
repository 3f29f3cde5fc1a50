/*
 * Measures loudness and the strength of a single tone in samples.
 */
namespace Vaskel.Tests;

/// <summary>Measures of a signal.</summary>
static class Levels
{
    /// <summary>Root of the mean square.</summary>
    public static float Of(ReadOnlySpan<float> samples)
    {
        var sum = 0.0;
        foreach (var sample in samples)
            sum += sample * sample;
        // No samples give 0, as the divisor is at least 1.
        return (float)Math.Sqrt(sum / Math.Max(1, samples.Length));
    }

    /// <summary>
    /// Amplitude of one frequency, by a single term of the Fourier transform: a sine of height 0.5
    /// over whole periods gives about 0.5.
    /// </summary>
    public static float Tone(ReadOnlySpan<float> samples, float hertz, float sampleRate)
    {
        var sum = System.Numerics.Complex.Zero;
        for (var i = 0; i < samples.Length; i++)
            sum += samples[i] * System.Numerics.Complex.FromPolarCoordinates(1, -2 * Math.PI * hertz * i / sampleRate);
        return (float)(2 * sum.Magnitude / samples.Length);
    }
}
