namespace Vaskel.Content.Sounds;

/// <summary>Wind, ice and machines round the dam. All of it loops.</summary>
static class Highlands
{
    const float Mains = 50; // hertz

    /// <summary>Wind that sings in rails and wires.</summary>
    public static Wave Howl(float seconds)
    {
        var gusts = Wave.Slowly(2.8f, 31);
        var note = Wave.Noise(seconds + 2, 31).Band(time => 380 + 330 * gusts(time), 14).Fitted(0.5f);
        var rush = Wave.Noise(seconds + 2, 32).Band(time => 250 + 500 * gusts(time), 0.6f).Fitted(0.7f);
        return (note + rush).Shaped(time => 0.3f + 0.7f * gusts(time)).Looped(2).Fitted(0.4f);
    }

    /// <summary>Falling water, from far above it.</summary>
    public static Wave Spillway(float seconds) =>
        Wave.Noise(seconds + 1, 33).Band(520, 0.5f).LowPass(1600).Gusty(0.7f, 0.15f, 33).Looped(1).Fitted(0.35f);

    /// <summary>A crack runs through thick ice: its high tones arrive first.</summary>
    public static Wave IceSinging(float seconds)
    {
        var chance = new Random(34);
        var cracks = new List<(float, Wave)>();
        for (var time = 1f; time < seconds - 2; time += 3 + 8 * chance.NextSingle())
        {
            var crack = Wave.Glide(1500 + 900 * chance.NextSingle(), 90, 0.9f).Dying(1.5f).Swelling(0.01f, 0.2f);
            cracks.Add((time, crack.Echo(0.35f, 0.35f, 900) * (0.3f + 0.7f * chance.NextSingle())));
        }
        return Wave.Together(seconds, cracks).Fitted(0.3f);
    }

    public static Wave Turbines(float seconds)
    {
        var hum =
            Wave.Tone(Mains, seconds) * 0.7f
            + Wave.Tone(2 * Mains, seconds) * 0.5f
            + Wave.Tone(6 * Mains + 1, seconds) * 0.6f; // for speakers that can't play the lowest tones
        var air = Wave.Noise(seconds + 1, 35)
            .Band(700, 0.8f)
            .Fitted(0.9f)
            .Shaped(time => 0.8f + 0.2f * MathF.Sin(time * MathF.Tau * 2.5f));
        return (hum + air.Looped(1)).Fitted(0.35f);
    }

    /// <summary>Drips in a large hall where nothing else moves.</summary>
    public static Wave Drips(float seconds)
    {
        var chance = new Random(36);
        var drops = new List<(float, Wave)>();
        for (var time = 0.3f; time < seconds - 0.3f; time += 1 + 2.8f * chance.NextSingle())
        {
            var hertz = 900 + 700 * chance.NextSingle();
            drops.Add((time, Wave.Glide(hertz, hertz * 1.6f, 0.07f).Swelling(0.003f, 0.05f)));
        }
        var dry = Wave.Together(seconds, drops);
        var room = Wave.Noise(seconds + 1, 37).LowPass(300).Looped(1).Fitted(0.7f);
        return ((dry + dry.Answer(1.8f, 1.5f, 3000) * 0.6f).Round(seconds).Fitted(0.6f) + room).Fitted(0.3f);
    }
}
