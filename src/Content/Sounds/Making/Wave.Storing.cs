namespace Vaskel.Content.Sounds;

// How a finished wave becomes a sound.
sealed partial class Wave
{
    const int LowestRate = 12000;

    static readonly float[] lowerHalf = MakeLowerHalf(24);

    public Sound ToSound() => Store([this], loops: false);

    public Sound ToLoop() => Store([this], loops: true);

    /// <summary>Makes a sound of one wave for each channel. The duller the waves, the fewer samples it needs.</summary>
    public static Sound Store(Wave[] channels, bool loops)
    {
        var rate = Rate;
        while (rate > LowestRate && channels.All(channel => channel.IsDull(loops)))
        {
            channels = Array.ConvertAll(channels, channel => channel.Halved(loops));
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

    /// <summary>Whether the upper half of its pitches is nearly empty.</summary>
    /// <param name="loops">If not, it may begin with a short crack, which has little energy but can be heard.</param>
    bool IsDull(bool loops)
    {
        const float edge = Rate * 0.22f;
        var highs = HighPass(edge).HighPass(edge);
        return highs.Energy < Energy * 0.001f && (loops || highs.Peak < Peak * 0.05f);
    }

    float Energy => samples.Sum(sample => sample * sample);

    /// <summary>Keeps every second sample, without the pitches that these can't represent.</summary>
    /// <param name="loops">Whether the end continues at the start.</param>
    Wave Halved(bool loops)
    {
        var result = new float[(samples.Length + 1) / 2];
        for (var i = 0; i < result.Length; i++)
        {
            for (var j = 0; j < lowerHalf.Length; j++)
            {
                var at = 2 * i + j - lowerHalf.Length / 2;
                if (loops)
                    at = (at % samples.Length + samples.Length) % samples.Length;
                if (at >= 0 && at < samples.Length)
                    result[i] += lowerHalf[j] * samples[at];
            }
        }
        return new Wave(result);
    }

    /// <summary>The weight of each nearby sample in a filter that keeps only the lower half of all pitches.</summary>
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
}
