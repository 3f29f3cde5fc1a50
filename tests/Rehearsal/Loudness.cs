namespace Vaskel.Tests;

/// <summary>Measures loudness as broadcasters do (ITU-R BS.1770), for stereo at 48 kHz.</summary>
sealed class Loudness
{
    /// <summary>The energy of a moment that counts as silence.</summary>
    public const float Inaudible = 1.17e-7f; // -70 LUFS

    const int Step = 4800; // frames between moments
    const int StepsInMoment = 4;

    readonly Queue<float> steps = new();
    Weighting left,
        right;
    float energy;
    int frames;

    /// <summary>The energy of 0.4 seconds, for each 0.1.</summary>
    public List<float> Moments { get; } = [];

    /// <summary>In LUFS, of the time in which something sounds.</summary>
    public float Level
    {
        get
        {
            var heard = Moments.Where(moment => moment > Inaudible).DefaultIfEmpty(Inaudible).ToList();
            var gate = heard.Average() / 10;
            return -0.691f + 10 * MathF.Log10(heard.Where(moment => moment >= gate).Average());
        }
    }

    public void Add(float leftSample, float rightSample)
    {
        (leftSample, rightSample) = (left.Next(leftSample), right.Next(rightSample));
        energy += leftSample * leftSample + rightSample * rightSample;
        if (++frames < Step)
            return;
        steps.Enqueue(energy / Step);
        (energy, frames) = (0, 0);
        if (steps.Count > StepsInMoment)
            steps.Dequeue();
        Moments.Add(steps.Sum() / StepsInMoment);
    }

    /// <summary>What an ear makes of the pitches: the head lifts the high ones, the low ones count for little.</summary>
    struct Weighting
    {
        double shelf1,
            shelf2,
            high1,
            high2;

        public float Next(float sample)
        {
            var shelved = sample + 1.69065929318241 * shelf1 - 0.73248077421585 * shelf2;
            var lifted = 1.53512485958697 * shelved - 2.69169618940638 * shelf1 + 1.19839281085285 * shelf2;
            (shelf2, shelf1) = (shelf1, shelved);
            var passed = lifted + 1.99004745483398 * high1 - 0.99007225036621 * high2;
            var result = passed - 2 * high1 + high2;
            (high2, high1) = (high1, passed);
            return (float)result;
        }
    }
}
