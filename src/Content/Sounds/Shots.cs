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

    /// <summary>What the land makes of continuous fire: the echoes of all shots run into each other. Loops.</summary>
    public static Wave Rolling(float cutoff) =>
        Wave.Noise(4, 60).HighPass(110).LowPass(cutoff).LowPass(cutoff).Looped(1).Fitted(0.5f);

    /// <summary>Distant hills: the shot rolls from one to the next.</summary>
    public static Wave ValleyTail(int take) =>
        (
            Echoes(take, 2.8f, 2.6f, 2600)
            + Hill(take + 1, 1200).At(0.5f) * 0.18f
            + Hill(take + 2, 800).At(0.95f) * 0.13f
            + Hill(take + 3, 500).At(1.5f) * 0.09f
        )
            .Swelling(0.003f, 0.6f)
            .Fitted(0.5f);

    /// <summary>Walls close by: quick, hard echoes.</summary>
    public static Wave TownTail(int take)
    {
        var shot = Shot(take, 1).HighPass(180).LowPass(3500);
        var walls = shot.At(0.05f) * 0.35f + shot.At(0.11f) * 0.22f + shot.LowPass(2000).At(0.19f) * 0.14f;
        return (Echoes(take, 1.3f, 1.3f, 5000) + walls).Swelling(0.003f, 0.3f).Fitted(0.55f);
    }

    /// <summary>A ship's hold or a hall of machines: the sound can't get out.</summary>
    public static Wave HallTail(int take) => Echoes(take, 2.8f, 3.2f, 4500).Swelling(0.003f, 0.6f).Fitted(0.5f);

    /// <summary>Open country with trees: a soft, short echo.</summary>
    public static Wave OpenTail(int take) => Echoes(take, 1.5f, 1.6f, 2800).Swelling(0.003f, 0.4f).Fitted(0.45f);

    /// <summary>
    /// What thousands of small echoes leave of a shot: noise that fades from the first moment, its highs soonest.
    /// Repeating the shot itself would make its chance pitches ring.
    /// </summary>
    /// <param name="life">How many seconds it takes to fall to a thousandth.</param>
    static Wave Echoes(int take, float seconds, float life, float cutoff) =>
        Wave.Noise(seconds, take + 300).HighPass(110).LowPass(cutoff, cutoff / 5).LowPass(cutoff).Fitted().Dying(life);

    /// <summary>One far slope that answers, softly at first.</summary>
    static Wave Hill(int take, float cutoff) =>
        Wave.Noise(0.9f, take + 400).HighPass(90).LowPass(cutoff).Fitted().Dying(1).Swelling(0.06f, 0.3f);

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
