/*
 * Builds natural backgrounds by filtering noise or by summing many short sounds. The methods that
 * end in Looped make one or two seconds more than they are asked for and hand that same surplus to
 * Looped, so both numbers must change together. Birds instead lays calls from Whistle, Trill and
 * Chirps on silence and cuts the sum to length. The take number feeds the random sources, and
 * Fitted sets the level last.
 */
namespace Vaskel.Content.Sounds;

/// <summary>What is heard when nobody shoots. All of it loops.</summary>
static class Nature
{
    /// <summary>Air over open land: gusts whose pitch rises with their strength.</summary>
    public static Wave Wind(float seconds, int take)
    {
        // One curve moves the pitch of both bands and the loudness, so they swell together: at 0
        // the bands sit at 180 and 650 and the level at 0.35, at 1 they reach 440, 1350 and 1.
        var gusts = Wave.Slowly(2.3f, take);
        var low = Wave.Noise(seconds + 2, take).Band(time => 180 + 260 * gusts(time), 0.7f);
        var high = Wave.Noise(seconds + 2, take + 1).Band(time => 650 + 700 * gusts(time), 2) * 0.35f;
        return (low + high).Shaped(time => 0.35f + 0.65f * gusts(time)).Looped(2).Fitted(0.4f);
    }

    /// <summary>Leaves that rustle when the wind blows.</summary>
    public static Wave Leaves(float seconds, int take) =>
        Wave.Noise(seconds + 2, take)
            .HighPass(2400)
            .LowPass(9000)
            .Gusty(1.7f, 0.85f, take)
            .Gusty(0.09f, 0.35f, take + 1)
            .Looped(2)
            .Fitted(0.2f);

    /// <summary>A few birds of different kinds, with pauses between their calls.</summary>
    public static Wave Birds(float seconds, int take)
    {
        var chance = new Random(take);
        var result = Wave.Silence(seconds);
        // Calls start 0.7 to 2.9 s apart and not within the last 2 s, which leaves room for the
        // longest, a trill of 0.9 s. At 2.5 s or less the loop doesn't run and no bird calls.
        for (var time = 0.5f; time < seconds - 2; time += 0.7f + 2.2f * chance.NextSingle())
        {
            var call = chance.Next(3) switch
            {
                0 => Whistle(chance),
                1 => Trill(chance),
                _ => Chirps(chance),
            };
            result += call.At(time) * (0.25f + 0.75f * chance.NextSingle());
        }
        return (result + result.Answer(0.9f, 2, 5000) * 0.25f).Cut(0, seconds).Fitted(0.3f);
    }

    /// <summary>A stream: countless bubbles, each a small tone that rises as it bursts.</summary>
    public static Wave Water(float seconds, int take)
    {
        var chance = new Random(take);
        var bubbles = new List<(float, Wave)>();
        for (var i = 0; i < seconds * 130; i++)
        {
            // The power spreads pitches evenly by ratio, from 350 to 2450, so half of them lie
            // below about 926.
            var hertz = 350 * MathF.Pow(7, chance.NextSingle());
            var life = 0.012f + 9 / hertz;
            var bubble = Wave.Sweep(life, share => hertz * (1 + 0.25f * share)).Swelling(0.002f, life * 0.8f);
            // Starts reach at most 0.9 s past the asked length and the longest bubble lasts 0.038
            // s, so each ends within the extra second. Dividing by hertz keeps high bubbles faint.
            bubbles.Add(((seconds + 0.9f) * chance.NextSingle(), bubble * (chance.NextSingle() * 400 / hertz)));
        }
        var rush = Wave.Noise(seconds + 1, take).Band(1300, 0.4f).Gusty(0.4f, 0.3f, take) * 0.6f;
        return (Wave.Together(seconds + 1, bubbles) + rush).Looped(1).Fitted(0.4f);
    }

    public static Wave Rain(float seconds, int take)
    {
        // Each drop draws its own noise seed, or they would all be the same click at different
        // pitches.
        var drops = Wave.Scatter(
            seconds + 1,
            (int)(seconds * 90),
            take,
            random => Wave.Noise(0.006f, random.Next()).Band(1800 + 5000 * random.NextSingle(), 2).Dying(0.005f)
        );
        return (Wave.Noise(seconds + 1, take).Band(3800, 0.4f) * 0.3f + drops * 0.8f)
            .Cut(0, seconds + 1)
            .Looped(1)
            .Fitted(0.3f);
    }

    /// <summary>Burning fuel: a roar, and whatever bursts in the heat.</summary>
    public static Wave Fire(float seconds, int take)
    {
        var roar = Wave.Noise(seconds + 1, take).Band(260, 0.4f).Gusty(0.3f, 0.4f, take).Fitted();
        // The cube makes loud cracks rare: a draw of 0.5 gives 0.175, while the loudest come near
        // 0.7.
        var cracks = Wave.Scatter(
            seconds + 1,
            (int)(seconds * 16),
            take,
            chance =>
                Wave.Noise(0.02f, chance.Next()).Band(1200 + 3000 * chance.NextSingle(), 1.2f).Fitted().Dying(0.015f)
                * (0.1f + 0.6f * MathF.Pow(chance.NextSingle(), 3))
        );
        return (roar + cracks).Cut(0, seconds + 1).Looped(1).Fitted(0.6f);
    }

    /// <summary>Grasshoppers in the heat.</summary>
    public static Wave Insects(float seconds, int take) =>
        (
            Wave.Noise(seconds + 1, take).Band(5200, 14).Shaped(time => MathF.Pow(MathF.Abs(MathF.Sin(time * 52)), 3))
            + Wave.Noise(seconds + 1, take + 1)
                .Band(6800, 18)
                .Shaped(time => MathF.Pow(MathF.Abs(MathF.Sin(time * 37)), 3)) * 0.7f
        )
            .Gusty(1.9f, 0.7f, take)
            .Looped(1)
            .Fitted(0.12f);

    static Wave Whistle(Random chance)
    {
        var hertz = 2400 + 900 * chance.NextSingle();
        return Wave.Glide(hertz, hertz * 1.2f, 0.22f).Swelling(0.03f, 0.08f)
            + Wave.Glide(hertz * 1.3f, hertz * 0.95f, 0.35f).Swelling(0.02f, 0.2f).At(0.3f);
    }

    /// <summary>
    /// Pitch and loudness both waver about 20 times a second, while the pitch sinks by a tenth
    /// overall.
    /// </summary>
    static Wave Trill(Random chance)
    {
        var hertz = 3600 + 1200 * chance.NextSingle();
        return Wave.Sweep(0.9f, share => hertz * (1 + 0.08f * MathF.Sin(share * 110)) * (1 - 0.1f * share))
            .Shaped(time => 0.5f + 0.5f * MathF.Sin(time * 125))
            .Swelling(0.1f, 0.25f);
    }

    static Wave Chirps(Random chance)
    {
        var hertz = 4200 + 1500 * chance.NextSingle();
        var chirp = Wave.Glide(hertz * 1.25f, hertz * 0.8f, 0.07f).Swelling(0.008f, 0.04f);
        var result = chirp;
        // The bound is drawn anew before each pass: a second chirp always comes, a third in three
        // of four cases, and there are five at most.
        for (var i = 1; i < 2 + chance.Next(4); i++)
            result += chirp.At(0.13f * i) * (1 - 0.12f * i);
        return result;
    }
}
