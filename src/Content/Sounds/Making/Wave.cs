namespace Vaskel.Content.Sounds;

/// <summary>
/// A sound in the making: one channel of samples that sources give, and that can be shaped, filtered, moved and added
/// up. Every step gives a new wave; the same steps always give the same one.
/// </summary>
public sealed partial class Wave
{
    public const int Rate = Mixer.SampleRate;

    const int LowestRate = 12000;

    static readonly float[] lowerHalf = MakeLowerHalf(24);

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

    /// <summary>Adds up waves that begin at different seconds.</summary>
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

    /// <summary>The first one, as loud at each moment as the second one is high.</summary>
    public static Wave operator *(Wave wave, Wave volume) => wave.Each((i, sample) => sample * volume.samples[i]);

    public static Wave operator *(Wave wave, float volume) => wave.Each((_, sample) => sample * volume);

    /// <summary>The same, so many seconds later.</summary>
    public Wave At(float seconds) => new([.. new float[Frames(seconds)], .. samples]);

    public Wave Cut(float from, float seconds)
    {
        var first = Math.Min(Frames(from), samples.Length);
        return new Wave([.. samples.AsSpan(first, Math.Min(Frames(seconds), samples.Length - first))]);
    }

    /// <summary>Longer by silence at the end.</summary>
    public Wave Lasting(float seconds) => this + Silence(seconds);

    /// <summary>Played so many times as fast, and as much higher.</summary>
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

    /// <summary>Scaled so that its highest point is at the given height.</summary>
    public Wave Fitted(float height = 0.9f) => Peak is > 0 and var peak ? this * (height / peak) : this;

    /// <summary>Ends where it begins: the last seconds blend into the first ones.</summary>
    public Wave Looped(float blend)
    {
        var overlap = Frames(blend);
        var result = samples[..^overlap];
        for (var i = 0; i < overlap; i++)
        {
            // Two noises that cross keep their loudness when the squares of their shares add up to one.
            var (sine, cosine) = MathF.SinCos(i / (float)overlap * MathF.PI / 2);
            result[i] = result[i] * sine + samples[result.Length + i] * cosine;
        }
        return new Wave(result);
    }

    /// <summary>Exactly so long; what sounds on beyond it is heard at the start. For loops with a beat.</summary>
    public Wave Round(float seconds) => Cut(0, seconds) + Cut(seconds, Math.Clamp(Seconds - seconds, 0, seconds));

    /// <summary>Without what can't be heard at the end.</summary>
    public Wave Trimmed()
    {
        var last = Array.FindLastIndex(samples, sample => MathF.Abs(sample) > 0.0005f);
        return new Wave(samples[..(last + 1)]);
    }

    public Sound ToSound() => Store([this]);

    /// <summary>Makes a sound of one wave for each channel. The duller they are, the fewer samples it needs.</summary>
    internal static Sound Store(Wave[] channels)
    {
        var rate = Rate;
        while (rate > LowestRate && channels.All(channel => channel.IsDull))
        {
            channels = Array.ConvertAll(channels, channel => channel.Halved());
            rate /= 2;
        }
        var stored = new short[channels.Max(channel => channel.samples.Length) * channels.Length];
        for (var i = 0; i < stored.Length; i++)
        {
            var channel = channels[i % channels.Length].samples;
            var at = i / channels.Length;
            if (at < channel.Length)
                stored[i] = (short)MathF.Round(Math.Clamp(channel[at], -1, 1) * short.MaxValue);
        }
        return new Sound(stored, channels.Length, rate);
    }

    float Energy => samples.Sum(sample => sample * sample);

    /// <summary>Whether next to nothing of it is in the upper half of its pitches.</summary>
    bool IsDull
    {
        get
        {
            const float edge = Rate * 0.22f;
            return HighPass(edge).HighPass(edge).Energy < Energy * 0.001f;
        }
    }

    /// <summary>Every second sample, without the pitches that those can't tell. The end goes on at the start, as in a loop.</summary>
    Wave Halved()
    {
        var result = new float[(samples.Length + 1) / 2];
        for (var i = 0; i < result.Length; i++)
        {
            for (var j = 0; j < lowerHalf.Length; j++)
            {
                var at = 2 * i + j - lowerHalf.Length / 2;
                result[i] += lowerHalf[j] * samples[(at + samples.Length) % samples.Length];
            }
        }
        return new Wave(result);
    }

    /// <summary>How much each sample around one counts when only the lower half of all pitches is to stay.</summary>
    static float[] MakeLowerHalf(int reach)
    {
        var weights = new float[2 * reach + 1];
        for (var i = 0; i < weights.Length; i++)
        {
            var away = i - reach;
            var wave = away == 0 ? 0.5f : MathF.Sin(MathF.PI * away / 2) / (MathF.PI * away);
            weights[i] = wave * (0.5f + 0.5f * MathF.Cos(MathF.PI * away / (reach + 1)));
        }
        return weights;
    }

    internal static int Frames(float seconds) => (int)MathF.Round(seconds * Rate);

    Wave Each(Func<int, float, float> change)
    {
        var result = new float[samples.Length];
        for (var i = 0; i < result.Length; i++)
            result[i] = change(i, samples[i]);
        return new Wave(result);
    }
}
