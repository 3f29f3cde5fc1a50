namespace Vaskel.Content.Sounds;

// What the surroundings add to a sound.
sealed partial class Wave
{
    static readonly float[] wallDelays = [0.0297f, 0.0371f, 0.0411f, 0.0437f, 0.0503f, 0.0579f];
    static readonly float[] smearDelays = [0.0050f, 0.0017f, 0.0123f];

    /// <summary>One reflection from far away, duller than the sound itself.</summary>
    public Wave Echo(float after, float volume, float cutoff) => this + LowPass(cutoff).At(after) * volume;

    /// <summary>Only the echo of a place: dense, and dying away.</summary>
    /// <param name="seconds">How long the echo takes to fall to a thousandth.</param>
    /// <param name="size">The size of the place; 1 is a yard, 4 is a valley.</param>
    /// <param name="cutoff">The pitch above which walls, trees and air swallow the sound.</param>
    public Wave Answer(float seconds, float size, float cutoff)
    {
        var walls = Array.ConvertAll(wallDelays, delay => new Wall(delay * size, seconds, cutoff * 2));
        var smears = Array.ConvertAll(smearDelays, delay => new Smear(delay * size));
        return Lasting(Seconds + seconds)
            .Each(
                (_, sample) =>
                {
                    var heard = 0f;
                    foreach (var wall in walls)
                        heard += wall.Next(sample);
                    heard /= walls.Length;
                    foreach (var smear in smears)
                        heard = smear.Next(heard);
                    return heard;
                }
            )
            .LowPass(cutoff);
    }

    /// <summary>Repeats a sound again and again after the same time, a little duller and quieter each time.</summary>
    sealed class Wall(float delay, float seconds, float cutoff)
    {
        readonly float[] way = new float[Frames(delay)];
        readonly float left = MathF.Exp(-Thousandth * delay / seconds);
        Biquad air = Biquad.LowPass(cutoff, Rate);
        int at;

        public float Next(float sample)
        {
            var heard = way[at];
            way[at] = sample + air.Next(heard) * left;
            at = at + 1 == way.Length ? 0 : at + 1;
            return heard;
        }
    }

    /// <summary>Spreads a sound in time, and leaves all pitches as loud as before.</summary>
    sealed class Smear(float delay)
    {
        const float Share = 0.6f;

        readonly float[] way = new float[Math.Max(1, Frames(delay))];
        int at;

        public float Next(float sample)
        {
            var heard = way[at] - Share * sample;
            way[at] = sample + Share * heard;
            at = at + 1 == way.Length ? 0 : at + 1;
            return heard;
        }
    }
}
