namespace Vaskel.Content.Sounds;

/// <summary>A note that an instrument plays.</summary>
/// <param name="seconds">How long it is held.</param>
/// <param name="take">Another number is the same note, played once more.</param>
delegate Wave Instrument(float hertz, float seconds, int take);

/// <summary>What the music is played on.</summary>
static class Instruments
{
    /// <summary>A plucked steel string: a short noise that circulates in it and loses its highs.</summary>
    public static Wave Guitar(float hertz, float seconds, int take)
    {
        var length = (int)(Wave.Rate / hertz);
        var line = Wave.Noise(0.02f + 1 / hertz, Seed(hertz, take)).LowPass(5200).Samples[^length..].ToArray();
        var rest = line.Average(); // else the whole string would hang to one side
        line = Array.ConvertAll(line, sample => sample - rest);
        var result = new float[Wave.Frames(MathF.Max(seconds, 0.2f) + 1.6f)];
        var keep = MathF.Pow(0.001f, 1 / (hertz * 3.2f)); // down to a thousandth after 3.2 seconds
        var last = 0f;
        for (var i = 0; i < result.Length; i++)
        {
            ref var sample = ref line[i % length];
            result[i] = sample;
            (last, sample) = (sample, (sample + last) / 2 * keep);
        }
        // Averaging two neighbours delays by half a sample, which must not change the pitch.
        var body = new Wave(result).Faster(hertz * (length + 0.5f) / Wave.Rate);
        return (body + body.Band(110, 1.5f) * 0.6f + body.Band(230, 2) * 0.5f).Swelling(0.001f, 0.5f).Fitted(0.5f);
    }

    /// <summary>Lips and breath.</summary>
    public static Wave Whistle(float hertz, float seconds, int take)
    {
        var length = seconds + 0.05f;
        var tone = Wave.Sweep(length, share => hertz * Reach(share * length) * Shake(share * length));
        var air = Wave.Noise(length, Seed(hertz, take)).Band(hertz, 5) * 0.5f;
        return (tone + air).Swelling(0.05f, 0.09f) * 0.5f;

        static float Reach(float time) => 1 - 0.03f * MathF.Exp(-time * 28); // slides up into the note

        static float Shake(float time) => 1 + 0.006f * MathF.Sin(time * 34) * Math.Clamp(time * 3 - 0.6f, 0, 1);
    }

    /// <summary>Many players of one part, none quite together.</summary>
    public static Wave Strings(float hertz, float seconds, int take)
    {
        var result = Wave.Silence(seconds + 0.6f);
        for (var player = 0; player < 5; player++)
            result += Wave.Saw(hertz * (1 + 0.0022f * (player - 2)), seconds + 0.6f, player * 0.37f + take * 0.21f);
        return result.LowPass(MathF.Min(hertz * 5, 2600)).Swelling(0.35f, 0.8f) * 0.11f;
    }

    public static Wave Bass(float hertz, float seconds, int take) =>
        (Wave.Saw(hertz, seconds + 0.1f).LowPass(700 + 90 * take, 180) * 0.6f + Wave.Tone(hertz, seconds + 0.1f) * 0.5f)
            .Dying(2.5f)
            .Swelling(0.006f, 0.1f);

    public static Wave Bell(float hertz, float seconds, int take) =>
        Wave.Struck(hertz, MathF.Max(1.2f, seconds), 1, 2, 2.76f, 4.1f, 5.4f) * 0.4f;

    /// <summary>A big skin drum. The lower its pitch, the bigger it is.</summary>
    public static Wave Drum(float hertz, float seconds, int take) =>
        Wave.Glide(hertz * 1.7f, hertz, 0.9f).Dying(0.85f)
        + Wave.Noise(0.08f, Seed(hertz, take)).Band(hertz * 8, 0.6f).Fitted(0.7f).Dying(0.05f);

    public static Wave Shaker(float hertz, float seconds, int take) =>
        Wave.Noise(0.09f, Seed(hertz, take)).HighPass(4600).LowPass(8000).LowPass(8000).Swelling(0.02f, 0.06f) * 0.35f;

    static int Seed(float hertz, int take) => (int)hertz + 5000 * take;
}
