namespace Vaskel.Content.Sounds;

/// <summary>Firearms: the shot as heard close by, and the echo of the land.</summary>
static class Shots
{
    /// <param name="weight">1 for a rifle, less for a pistol, more for a mounted gun.</param>
    public static Wave Shot(int take, float weight)
    {
        var pitch = 1 / MathF.Sqrt(weight);
        var crack = Wave.Noise(0.06f, take).HighPass(2000).Fitted().Dying(0.05f);
        var blast = Wave.Noise(0.5f, take + 100).Band(1200 * pitch, 0.5f).Fitted(1.7f).Dying(0.16f * weight);
        var chest = Wave.Noise(0.5f, take + 200).Band(400 * pitch, 0.7f).Fitted(0.9f).Dying(0.3f * weight);
        var push = Wave.Glide(130 * pitch, 48 * pitch, 0.2f).Dying(0.13f * weight) * 0.5f;
        var close = crack + blast + chest + push;
        return close.Echo(0.0065f, 0.4f, 2500).Driven(1.8f).HighPass(35).Swelling(0.0002f, 0.1f).Fitted();
    }

    /// <summary>Continuous automatic fire. Loops.</summary>
    public static Wave Burst(float weight, float shotsASecond)
    {
        const int shots = 8;
        var burst = Enumerable.Range(0, shots).Select(i => (i / shotsASecond, Shot(i + 40, weight))).ToArray();
        return Wave.Together(0, burst).Round(shots / shotsASecond).Fitted();
    }

    /// <summary>The same shot through a suppressor: a cough and the works of the weapon.</summary>
    public static Wave Suppressed(int take)
    {
        var cough = Wave.Noise(0.2f, take).Band(750, 0.6f).Fitted().Dying(0.12f);
        var thump = Wave.Glide(150, 70, 0.1f).Dying(0.07f) * 0.4f;
        return (cough + thump + Handling.Slide(take).At(0.03f) * 0.25f).Fitted(0.5f);
    }

    /// <summary>Distant hills: the shot rolls from one to the next.</summary>
    public static Wave ValleyTail(int take)
    {
        var shot = Shot(take, 1).HighPass(150).LowPass(1800);
        var hills = shot.At(0.42f) + shot.LowPass(1000).At(0.78f) * 0.7f + shot.LowPass(700).At(1.3f) * 0.5f;
        return (shot.Answer(2.6f, 2.5f, 1500) + hills.LowPass(600) * 0.12f + hills.Answer(1.8f, 2, 1000) * 0.9f)
            .Swelling(0.02f, 0.6f)
            .Fitted(0.5f);
    }

    /// <summary>Walls close by: quick, hard echoes.</summary>
    public static Wave TownTail(int take)
    {
        var shot = Shot(take, 1).HighPass(180).LowPass(4200);
        var walls = shot.At(0.07f) * 0.6f + shot.At(0.13f) * 0.4f + shot.LowPass(2000).At(0.24f) * 0.3f;
        return (shot.Answer(1.3f, 1.2f, 3200) * 1.5f + walls * 0.3f).Swelling(0.005f, 0.3f).Fitted(0.55f);
    }

    /// <summary>Open country with trees: a soft, short echo.</summary>
    public static Wave OpenTail(int take) =>
        Shot(take, 1).HighPass(150).LowPass(2200).Answer(1.5f, 2, 1700).Swelling(0.01f, 0.4f).Fitted(0.45f);

    /// <summary>A bullet that passes close by: its own small bang, then the air closing behind it.</summary>
    public static Wave FlyBy(int take) =>
        (
            Wave.Noise(0.03f, take).HighPass(2500).Dying(0.02f)
            + Wave.Noise(0.3f, take + 1).Band(time => 3800 * MathF.Exp(-4 * time), 3).Swelling(0.01f, 0.28f) * 1.5f
        ).Fitted(0.7f);

    public static Wave Explosion(int take, float size)
    {
        var crack = Wave.Noise(0.08f, take).HighPass(900).Fitted().Dying(0.07f);
        var fire = Wave.Noise(1.6f, take + 1).Band(420, 0.5f).Fitted(1.2f).Dying(0.8f * size);
        var rumble = Wave.Noise(1.6f, take + 2).Band(110, 0.8f).Fitted().Dying(1.4f * size);
        var push = Wave.Glide(90, 35, 0.6f).Dying(0.45f * size) * 0.8f;
        var debris = Wave.Scatter(
            1.4f,
            60,
            take + 2,
            chance => Wave.Noise(0.04f, chance.Next()).Band(700 + 2500 * chance.NextSingle(), 3).Dying(0.04f)
        );
        var blow = (crack + fire + rumble + push).Driven(2);
        return (blow + debris.At(0.25f) * 0.3f + blow.Answer(2.2f, 3, 700) * 0.5f).Swelling(0.001f, 0.5f).Fitted();
    }
}
