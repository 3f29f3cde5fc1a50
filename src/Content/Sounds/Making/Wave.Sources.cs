namespace Vaskel.Content.Sounds;

// Where sound comes from.
sealed partial class Wave
{
    /// <summary>All pitches at once.</summary>
    /// <param name="take">Another number makes another noise of the same kind.</param>
    public static Wave Noise(float seconds, int take = 1)
    {
        var chance = new Random(take);
        return Make(seconds, _ => chance.NextSingle() * 2 - 1);
    }

    public static Wave Tone(float hertz, float seconds) => Glide(hertz, hertz, seconds);

    /// <summary>A pure tone that moves from one pitch to another, quickly at first.</summary>
    public static Wave Glide(float from, float to, float seconds) =>
        Sweep(seconds, share => to + (from - to) * MathF.Exp(-5 * share));

    /// <summary>A pure tone whose pitch is a function of its progress from 0 to 1.</summary>
    public static Wave Sweep(float seconds, Func<float, float> hertz)
    {
        var turn = 0.0;
        return Make(
            seconds,
            share =>
            {
                turn += hertz(share) / Rate;
                return (float)Math.Sin(turn * Math.Tau);
            }
        );
    }

    /// <summary>A tone with all overtones, bright like strings or brass.</summary>
    public static Wave Saw(float hertz, float seconds, float start = 0)
    {
        var step = hertz / Rate;
        var turn = start;
        return Make(
            seconds,
            _ =>
            {
                turn += step;
                turn -= MathF.Floor(turn);
                return 2 * turn - 1 - Corner(turn, step);
            }
        );
    }

    /// <summary>Something hard that is struck: it has its own tones, and the higher ones die sooner.</summary>
    /// <param name="ring">How many seconds the lowest tone takes to fall to a thousandth.</param>
    public static Wave Struck(float hertz, float ring, params ReadOnlySpan<float> tones)
    {
        var result = Silence(ring);
        for (var i = 0; i < tones.Length; i++)
        {
            var life = ring / MathF.Pow(tones[i], 0.8f);
            if (hertz * tones[i] < Rate / 2.2f)
                result += Tone(hertz * tones[i], life).Dying(life) * (1 / (1 + 0.5f * i));
        }
        return result;
    }

    /// <summary>Many short sounds at random moments, dense at first and sparser towards the end.</summary>
    public static Wave Scatter(float seconds, int count, int take, Func<Random, Wave> grain)
    {
        var chance = new Random(take);
        var parts = new List<(float, Wave)>();
        for (var i = 0; i < count; i++)
            parts.Add(
                (seconds * MathF.Pow(chance.NextSingle(), 1.5f), grain(chance) * (0.3f + 0.7f * chance.NextSingle()))
            );
        return Together(seconds, parts);
    }

    static Wave Make(float seconds, Func<float, float> sample)
    {
        var result = new float[Frames(seconds)];
        for (var i = 0; i < result.Length; i++)
            result[i] = sample(i / (float)result.Length);
        return new Wave(result);
    }

    /// <summary>Rounds the saw's edge over two samples; a sharp edge would add false tones.</summary>
    static float Corner(float turn, float step)
    {
        if (turn < step)
        {
            var after = turn / step;
            return after + after - after * after - 1;
        }
        if (turn > 1 - step)
        {
            var before = (turn - 1) / step;
            return before * before + before + before + 1;
        }
        return 0;
    }
}
