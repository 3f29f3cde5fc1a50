namespace Vaskel.Content.Sounds;

/// <summary>Running machines. All but the starts and stops loop.</summary>
static class Engines
{
    const float Blend = 0.5f; // seconds for noise to close its loop and for filters to settle

    /// <summary>A piston engine: one small explosion after another, through an exhaust.</summary>
    /// <param name="seconds">A whole number of turns, each with two strokes.</param>
    public static Wave Motor(float seconds, float strokesASecond)
    {
        var strokes = Wave.Noise(seconds + Blend, 1)
            .LowPass(1400)
            .Shaped(time =>
                MathF.Exp(-5 * (time * strokesASecond % 1)) * (0.8f + 0.2f * MathF.Sin(time * strokesASecond * 1.57f))
            );
        var hum = Wave.Saw(strokesASecond, seconds + Blend) + Wave.Saw(strokesASecond / 2, seconds + Blend) * 0.6f;
        return (Thin(strokes * 2).Looped(Blend) + Thin(hum.LowPass(900) * 0.8f).Cut(Blend, seconds))
            .Driven(3)
            .Fitted(0.5f);

        static Wave Thin(Wave wave) => wave.HighPass(90).HighPass(90);
    }

    /// <summary>Rotor blades that slap the air, over a turbine.</summary>
    public static Wave Helicopter(float seconds)
    {
        const float bladesASecond = 12;
        var slap = Wave.Noise(seconds + Blend, 2)
            .Band(150, 0.6f)
            .Shaped(time => 0.15f + MathF.Pow(MathF.Abs(MathF.Sin(time * bladesASecond * MathF.PI)), 7));
        var air = Wave.Noise(seconds + Blend, 3).Band(3000, 1) * 0.036f;
        var turbine = Wave.Saw(1180, seconds + Blend).Band(2360, 9).Cut(Blend, seconds) * 0.12f;
        return ((slap.Fitted(1) + air).Looped(Blend) + turbine).Fitted(0.6f);
    }

    /// <summary>The electric motor of a minigun, from one speed to another.</summary>
    public static Wave Spin(float seconds, float from, float to)
    {
        var whine =
            Wave.Sweep(seconds, share => 420 * Speed(share)) + Wave.Sweep(seconds, share => 846 * Speed(share)) * 0.5f;
        var gears = Wave.Noise(seconds, 4).Band(1900, 1.2f) * Wave.Sweep(seconds, share => 35 * Speed(share));
        return (whine * 0.5f + gears).Fitted(0.4f);

        float Speed(float share) => from + (to - from) * MathF.Sin(share * MathF.PI / 2);
    }
}
