/*
 * Times the mixer on one second of 32 looping voices against PlainMix, which resamples and adds
 * them in a simple loop. Mix sets up a noise sound, posts the voices at the given distance and
 * hands the mixer's output to the comparison; both public measures differ in this distance alone.
 * It also insists that mixing allocates nothing.
 */
namespace Vaskel.Bench;

public static class Mixing
{
    const int Voices = 32;
    const int Frames = Mixer.SampleRate;

    /// <summary>A second of 32 voices that move and change pitch, against a loop that does the same sums and no more.</summary>
    public static Result Thirty_two_voices() => Mix(metres: 0);

    /// <summary>The same from afar, where the air takes the highs. It must not cost much more than without.</summary>
    public static Result Thirty_two_voices_from_afar() => Mix(metres: 100);

    static Result Mix(float metres)
    {
        var samples = new short[Mixer.SampleRate];
        // The fixed seed gives the same noise in each run.
        new Random(1).NextBytes(System.Runtime.InteropServices.MemoryMarshal.AsBytes(samples.AsSpan()));
        using var engine = new Engine();
        var output = engine.Add(new Buffered());
        var layer = new SoundLayer
        {
            sounds = [new Sound(samples)],
            loop = true,
            pitch = 1.1f,
        };
        Audio.Load(
            new SoundBank
            {
                events =
                [
                    new SoundEvent
                    {
                        name = "Hum",
                        layers = [layer],
                        volume = 0.1f,
                        near = 200,
                        far = 1000,
                    },
                ],
            }
        );
        // The distances in use, 0 and 100, are both below the event's near of 200.
        for (var i = 0; i < Voices; i++)
            Audio.Post("Hum", new SceneObject("Top") { Transform = { Position = new(0, 0, metres) } });
        engine.Step();

        // Thrown before any timing; Measures.Run then prints the message and counts the measure as
        // failed.
        if (Measures.Allocated(output.Mix) is > 0 and var bytes)
            throw new InvalidOperationException($"Mixing allocates {bytes} bytes");
        return Measures.Compare(output.Mix, () => PlainMix(samples), limit: 1.3, runs: 200, repeats: 1);
    }

    /// <summary>
    /// Kept between calls, so that the baseline doesn't pay for new arrays. Voices add to what is
    /// there, so PlainMix has to clear both first.
    /// </summary>
    static readonly float[] left = new float[Frames];
    static readonly float[] right = new float[Frames];

    static void PlainMix(short[] samples)
    {
        Array.Clear(left);
        Array.Clear(right);
        for (var voice = 0; voice < Voices; voice++)
        {
            double position = 0;
            var (leftVolume, rightVolume) = (0.01f, 0.02f);
            for (var i = 0; i < left.Length; i++)
            {
                // Pitch 1.1 falls between samples: the fourth output is at 3.3, so it takes sample
                // 3 and three tenths of the way to sample 4.
                var index = (int)position;
                var share = (float)(position - index);
                var sample = samples[index] + (samples[index + 1] - samples[index]) * share;
                left[i] += sample * leftVolume;
                right[i] += sample * rightVolume;
                // Puts the cost of a gliding volume into the baseline; the change itself is
                // negligible.
                leftVolume += 1e-9f;
                rightVolume += 1e-9f;
                position += 1.1;
                // Wraps one sample before the end, because the next one is read as well: the index
                // is at most Length - 2.
                if (position >= samples.Length - 1)
                    position -= samples.Length - 1;
            }
        }
    }

    sealed class Buffered : AudioOutput
    {
        /// <summary>
        /// Two floats for each frame, left and right, so one call mixes a full second.
        /// </summary>
        readonly float[] stereo = new float[Frames * 2];

        public void Mix() => Mixer.Mix(stereo);
    }
}
