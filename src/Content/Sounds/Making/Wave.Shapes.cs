namespace Vaskel.Content.Sounds;

// How the volume of a sound changes over time.
sealed partial class Wave
{
    const float Thousandth = 6.9f; // e to the minus this

    /// <summary>Starts at full volume, and falls to a thousandth in the given seconds.</summary>
    public Wave Dying(float seconds) => Shaped(time => MathF.Exp(-Thousandth * time / seconds));

    /// <summary>Fades in over the first seconds and out over the last ones.</summary>
    public Wave Swelling(float come, float go) =>
        Shaped(time => Math.Clamp(time / come, 0, 1) * Math.Clamp((Seconds - time) / go, 0, 1));

    /// <summary>Its volume is a function of the seconds.</summary>
    public Wave Shaped(Func<float, float> volume) => Each((i, sample) => sample * volume(i / (float)Rate));

    /// <summary>Pushed against a soft limit: fuller, with more overtones.</summary>
    public Wave Driven(float strength) => Each((_, sample) => MathF.Tanh(sample * strength));

    /// <summary>Louder and quieter in slow, uneven waves.</summary>
    /// <param name="depth">The share of the volume that comes and goes.</param>
    public Wave Gusty(float seconds, float depth, int take)
    {
        var gusts = Slowly(seconds, take);
        return Shaped(time => 1 - depth + depth * gusts(time));
    }

    /// <summary>Moves smoothly from 0 to 1 and back at uneven moments, some seconds apart.</summary>
    public static Func<float, float> Slowly(float seconds, int take)
    {
        var chance = new Random(take);
        var heights = Enumerable.Range(0, 64).Select(_ => chance.NextSingle()).ToArray();
        return time =>
        {
            var at = time / seconds;
            var share = at - MathF.Floor(at);
            share = share * share * (3 - 2 * share);
            var from = heights[(int)at % heights.Length];
            var to = heights[((int)at + 1) % heights.Length];
            return from + (to - from) * share;
        };
    }
}
