/*
 * Turns sounds into single numbers that tests can hold against limits. Peak, Mean, Brightness and
 * the two durations all start from Mono, which mixes the channels into samples of about -1 to 1;
 * the durations go on through Loudness, in steps of five milliseconds. PitchNear works on raw
 * samples instead and expects them at the mixer's rate.
 */
namespace Vaskel.Content.Tests;

/// <summary>What sounds are like, in numbers.</summary>
static class Measure
{
    /// <summary>
    /// Averages the channels of each frame: a stereo frame of 32767 and 0 gives 0.5.
    /// </summary>
    public static float[] Mono(Sound sound)
    {
        var samples = sound.Samples.ToArray();
        return
        [
            .. samples
                .Chunk(sound.Channels)
                .Select(frame => frame.Sum(sample => (float)sample) / frame.Length / short.MaxValue),
        ];
    }

    public static float Peak(Sound sound) => Mono(sound).Max(MathF.Abs);

    public static float Mean(Sound sound) => Mono(sound).Average();

    /// <summary>The pitch that has as much energy above it as below, in hertz.</summary>
    public static float Brightness(Sound sound)
    {
        var samples = Mono(sound);
        var middle = (Energy(samples, 0), 0f);
        var (low, high) = (20f, sound.SampleRate / 2f);
        for (var i = 0; i < 14; i++)
        {
            // Halves the range by ratio, as pitch is heard: at 48000 samples a second the first
            // guess between 20 and 24000 Hz is about 693. After 14 rounds the ends differ by less
            // than a thousandth. Item1 keeps the whole energy, Item2 the guess.
            middle.Item2 = MathF.Sqrt(low * high);
            if (Energy(samples, middle.Item2 / sound.SampleRate) > middle.Item1 / 2)
                low = middle.Item2;
            else
                high = middle.Item2;
        }
        return middle.Item2;
    }

    public static float SecondsToLoudest(Sound sound)
    {
        var loudness = Loudness(sound);
        // The first of equally loud parts counts, and 0.005 is the length of a part in seconds.
        return Array.IndexOf(loudness, loudness.Max()) * 0.005f;
    }

    /// <summary>Until it stays below a thirtieth of its greatest loudness.</summary>
    public static float SecondsHeard(Sound sound)
    {
        var loudness = Loudness(sound);
        // A silent sound has no part above the limit, so the index is -1 and the result -0.005.
        return Array.FindLastIndex(loudness, level => level > loudness.Max() / 30) * 0.005f;
    }

    /// <summary>The strongest tone within a semitone of a pitch.</summary>
    public static float PitchNear(ReadOnlySpan<float> samples, float hertz)
    {
        // Leaves out the first quarter of a second, where the attack blurs the pitch. The samples
        // must last at least one second, or the slice throws.
        var part = samples[(Mixer.SampleRate / 4)..Mixer.SampleRate];
        var (best, strongest) = (0f, 0.0);
        // Covers a semitone down and up in steps of 0.0005, less than a hundredth of a semitone
        // each.
        for (var share = 0.945f; share < 1.06f; share += 0.0005f)
        {
            var (sine, cosine) = (0.0, 0.0);
            for (var i = 0; i < part.Length; i++)
            {
                var (s, c) = Math.SinCos(Math.Tau * hertz * share * i / Mixer.SampleRate);
                // Fades the part in and out, so that its cut ends don't smear the tone over
                // neighbouring pitches.
                var window = Math.Sin(Math.PI * i / part.Length);
                sine += s * part[i] * window;
                cosine += c * part[i] * window;
            }
            if (sine * sine + cosine * cosine > strongest)
                (best, strongest) = (hertz * share, sine * sine + cosine * cosine);
        }
        return best;
    }

    /// <summary>For each five milliseconds.</summary>
    static float[] Loudness(Sound sound) =>
        [
            .. Mono(sound)
                .Chunk(sound.SampleRate / 200)
                .Select(part => MathF.Sqrt(part.Average(sample => sample * sample))),
        ];

    static float Energy(float[] samples, float above)
    {
        if (above == 0)
            return samples.Sum(sample => sample * sample);
        // Two filters in a row cut more steeply than one. Each carries state from sample to
        // sample, so they are made anew for each call and fed in order. The limit is a share of
        // the sample rate, not hertz.
        var first = Biquad.HighPass(above, 1);
        var second = Biquad.HighPass(above, 1);
        return samples.Select(sample => second.Next(first.Next(sample))).Sum(sample => sample * sample);
    }
}
