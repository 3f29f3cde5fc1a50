namespace Vaskel.Content.Sounds;

/// <summary>
/// A sound in the making: one channel of samples that can be shaped, filtered, moved and added up. Every step makes a
/// new wave; the same steps always make the same one.
/// </summary>
sealed partial class Wave
{
    public const int Rate = Mixer.SampleRate;

    readonly float[] samples;

    public Wave(float[] samples) => this.samples = samples;

    public ReadOnlySpan<float> Samples => samples;

    public float Seconds => samples.Length / (float)Rate;

    public float Peak
    {
        get
        {
            var peak = 0f;
            foreach (var sample in samples)
                peak = MathF.Max(peak, MathF.Abs(sample));
            return peak;
        }
    }

    public static Wave Silence(float seconds) => new(new float[Frames(seconds)]);

    public static Wave operator +(Wave a, Wave b)
    {
        var sum = new float[Math.Max(a.samples.Length, b.samples.Length)];
        a.samples.CopyTo(sum, 0);
        for (var i = 0; i < b.samples.Length; i++)
            sum[i] += b.samples[i];
        return new Wave(sum);
    }

    /// <summary>Adds up waves that begin at different times.</summary>
    public static Wave Together(float seconds, IReadOnlyCollection<(float Time, Wave Wave)> parts)
    {
        var end = parts.Count == 0 ? 0 : parts.Max(part => Frames(part.Time) + part.Wave.samples.Length);
        var sum = new float[Math.Max(Frames(seconds), end)];
        foreach (var (time, wave) in parts)
        {
            var start = Frames(time);
            for (var i = 0; i < wave.samples.Length; i++)
                sum[start + i] += wave.samples[i];
        }
        return new Wave(sum);
    }

    /// <summary>Scales the volume of the first wave at each moment by the second.</summary>
    public static Wave operator *(Wave wave, Wave volume) => wave.Each((i, sample) => sample * volume.samples[i]);

    public static Wave operator *(Wave wave, float volume) => wave.Each((_, sample) => sample * volume);

    /// <summary>The same wave, delayed by some seconds.</summary>
    public Wave At(float seconds) => new([.. new float[Frames(seconds)], .. samples]);

    public Wave Cut(float from, float seconds)
    {
        var first = Math.Min(Frames(from), samples.Length);
        return new Wave([.. samples.AsSpan(first, Math.Min(Frames(seconds), samples.Length - first))]);
    }

    /// <summary>Adds silence at the end.</summary>
    public Wave Lasting(float seconds) => this + Silence(seconds);

    /// <summary>Played at another speed, which changes the pitch as well.</summary>
    public Wave Faster(float times)
    {
        var result = new float[(int)(samples.Length / times)];
        for (var i = 0; i < result.Length; i++)
        {
            var at = i * times;
            var index = (int)at;
            var next = Math.Min(index + 1, samples.Length - 1);
            result[i] = samples[index] + (samples[next] - samples[index]) * (at - index);
        }
        return new Wave(result);
    }

    /// <summary>Scaled so that its peak has the given height.</summary>
    public Wave Fitted(float height = 0.9f) => Peak is > 0 and var peak ? this * (height / peak) : this;

    /// <summary>
    /// Ends as it begins: the last seconds blend into the first ones. Only for noise, since a tone would meet itself in
    /// step and swell; cut tones to whole periods instead.
    /// </summary>
    public Wave Looped(float blend)
    {
        var overlap = Frames(blend);
        var result = samples[..^overlap];
        for (var i = 0; i < overlap; i++)
        {
            // Crossfading noises keep their volume if the squares of their shares add up to one.
            var (sine, cosine) = MathF.SinCos(i / (float)overlap * MathF.PI / 2);
            result[i] = result[i] * sine + samples[result.Length + i] * cosine;
        }
        return new Wave(result);
    }

    /// <summary>Makes it exactly this long; what sounds on is heard at the start. For loops with a beat.</summary>
    public Wave Round(float seconds) => Cut(0, seconds) + Cut(seconds, Math.Clamp(Seconds - seconds, 0, seconds));

    /// <summary>Cuts off whatever can't be heard at the end.</summary>
    public Wave Trimmed()
    {
        var last = Array.FindLastIndex(samples, sample => MathF.Abs(sample) > 0.0005f);
        return new Wave(samples[..(last + 1)]);
    }

    public static int Frames(float seconds) => (int)MathF.Round(seconds * Rate);

    Wave Each(Func<int, float, float> change)
    {
        var result = new float[samples.Length];
        for (var i = 0; i < result.Length; i++)
            result[i] = change(i, samples[i]);
        return new Wave(result);
    }
}
