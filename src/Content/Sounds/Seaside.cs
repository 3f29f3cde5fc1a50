/*
 * Makes the water, horn, gulls and door of a harbour and the hum inside a hull, from filtered
 * noise and gliding tones. Ship and Gulls place events within a fixed length and cut the result to
 * it, echoes included, while Swell and Below give Looped the surplus they were made with. Horn and
 * Cry build their voices by adding harmonics.
 */
namespace Vaskel.Content.Sounds;

/// <summary>What is heard in a harbour, and inside a ship.</summary>
static class Seaside
{
    /// <summary>Waves that run along a wall.</summary>
    public static Wave Swell(float seconds, int take) =>
        (
            Wave.Noise(seconds + 2, take).Band(420, 0.6f).Gusty(1.4f, 0.8f, take)
            + Wave.Noise(seconds + 2, take + 1).Band(1900, 0.7f).Gusty(0.8f, 0.9f, take + 1) * 0.3f
        )
            .Looped(2)
            .Fitted(0.35f);

    /// <summary>A horn far down the fjord, once in the given time.</summary>
    public static Wave Ship(float seconds)
    {
        // The horn and its echo are levelled first and then moved to a quarter of the time: for
        // 180 s it sounds at 45 s, with silence filling the rest.
        var horn = Horn();
        return (horn + horn.Answer(0.9f, 2, 3000) * 0.3f)
            .Fitted(0.25f)
            .At(seconds / 4)
            .Lasting(seconds)
            .Cut(0, seconds);
    }

    public static Wave Gulls(float seconds, int take)
    {
        var chance = new Random(take);
        var calls = new List<(float, Wave)>();
        // Groups start 5 to 13 s apart and not in the last 3 s. The longest, five cries 0.33 s
        // apart, takes about 1.6 s.
        for (var time = 1f; time < seconds - 3; time += 5 + 8 * chance.NextSingle())
        {
            var (hertz, loudness) = (950 + 400 * chance.NextSingle(), 0.3f + 0.5f * chance.NextSingle());
            // AddRange runs the query at once, while time still belongs to this group. Run later,
            // it would see the loop variable's final value.
            calls.AddRange(
                Enumerable
                    .Range(0, chance.Next(2, 6))
                    .Select(i => (time + i * 0.33f, Cry(hertz * (1 - 0.03f * i)) * loudness))
            );
        }
        var heard = Wave.Together(seconds, calls);
        return (heard + heard.Answer(0.9f, 2, 3000) * 0.3f).Cut(0, seconds).Fitted(0.3f);
    }

    /// <summary>A generator behind a bulkhead, and water that drips.</summary>
    public static Wave Below(float seconds, int take) =>
        (
            Wave.Noise(seconds + 1, take).Band(72, 9)
            + Wave.Noise(seconds + 1, take + 1).Band(145, 12) * 0.5f
            + Wave.Noise(seconds + 1, take + 2).Band(290, 12) * 0.9f
        )
            .Looped(1)
            .Fitted(0.3f)
        + Wave.Scatter(
                seconds,
                (int)(0.4f * seconds),
                take,
                random => Wave.Glide(900 + random.Next(500), 1900, 0.05f).Dying(0.05f)
            )
            .Cut(0, seconds) * 0.07f;

    /// <summary>A bar is thrown back, and a hinge creaks.</summary>
    public static Wave SteelDoor(int take) =>
        (
            Impacts.Plate(take, 1).Faster(0.4f).Cut(0, 1.2f).Dying(1.2f)
            + Wave.Noise(0.5f, take).Band(time => 700 + 900 * time, 25).Swelling(0.1f, 0.2f).Fitted(0.25f).At(0.1f)
        ).Fitted(0.8f);

    /// <summary>
    /// The square root puts the peak early: the pitch climbs to 1.45 times its base in the first
    /// quarter and falls back over the rest.
    /// </summary>
    static Wave Cry(float hertz)
    {
        return (Tone(1) + Tone(2) * 0.7f + Tone(3) * 0.35f).Swelling(0.02f, 0.12f);

        Wave Tone(int harmonic) =>
            Wave.Sweep(0.26f, share => harmonic * hertz * (1 + 0.45f * MathF.Sin(MathF.Sqrt(share) * MathF.PI)));
    }

    static Wave Horn() =>
        Wave.Together(
                3,
                [
                    .. Enumerable
                        .Range(1, 5)
                        .Select(harmonic => (0f, Wave.Glide(98 * harmonic, 97 * harmonic, 3) * (0.7f / harmonic))),
                ]
            )
            .Swelling(0.25f, 0.8f);
}
