namespace Vaskel.Content.Sounds;

/// <summary>What bullets and bodies hit.</summary>
static class Impacts
{
    /// <summary>A steel target plate: the blow, and a long uneven ring.</summary>
    public static Wave Plate(int take, float size) =>
        (
            Wave.Noise(0.02f, take).HighPass(1500).Dying(0.012f)
            + Wave.Struck(620 * Tuned(take) / size, 1.9f, 1, 1.59f, 2.14f, 2.3f, 2.65f, 2.92f, 3.5f, 4.06f, 4.6f)
            + Wave.Struck(627 * Tuned(take) / size, 1.6f, 1, 2.14f) * 0.6f // a plate is never quite round, so its tones beat
        ).Fitted(0.7f);

    /// <summary>A church bell, with the minor third that distinguishes it from a plate.</summary>
    public static Wave Bell() =>
        (
            Wave.Noise(0.02f, 1).HighPass(1500).Dying(0.012f) * 0.5f
            + Wave.Struck(330, 5, 0.5f, 1, 1.2f, 1.5f, 2, 2.5f, 2.67f, 3.01f, 4.1f)
            + Wave.Struck(331.5f, 4, 0.5f, 1.2f) * 0.6f
        ).Fitted(0.7f);

    /// <summary>A bullet that glances off and tumbles away: torn air more than a tone, in beats that slow down.</summary>
    public static Wave Ricochet(int take)
    {
        var chance = new Random(take);
        var seconds = 0.45f + 0.35f * chance.NextSingle();
        var start = 2400 + 1800 * chance.NextSingle();
        var end = start * (0.35f + 0.3f * chance.NextSingle());
        var tumble = 30 + 25 * chance.NextSingle();
        var air = Wave.Noise(seconds, take + 1).Band(Pitch, 9).Fitted();
        var edge = Wave.Sweep(seconds, share => Pitch(share * seconds) * 1.48f) * 0.12f;
        var whine = (air + edge)
            .Shaped(time => 0.55f + 0.45f * MathF.Sin(MathF.Tau * tumble * time * (1 - 0.3f * time / seconds)))
            .Swelling(0.004f, 0.1f)
            .Dying(1.3f * seconds);
        return (Dirt(take) * 0.6f + whine * 0.7f).Fitted(0.55f);

        float Pitch(float time) => start + (end - start) * MathF.Pow(time / seconds, 0.7f);
    }

    public static Wave Dirt(int take) =>
        (
            Wave.Noise(0.12f, take).Band(420, 0.7f).Fitted().Dying(0.09f)
            + Wave.Scatter(0.3f, 30, take, chance => Wave.Noise(0.02f, chance.Next()).Band(2400, 1.5f).Dying(0.02f))
                * 0.4f
        ).Fitted(0.6f);

    public static Wave Stone(int take) =>
        (
            Wave.Noise(0.03f, take).HighPass(1800).Fitted().Dying(0.025f)
            + Wave.Noise(0.12f, take + 1).Band(900, 0.8f).Fitted(0.8f).Dying(0.07f)
            + Wave.Scatter(
                0.4f,
                22,
                take,
                chance => Handling.Click(chance.Next(), 3000 + 3000 * chance.NextSingle(), 0.012f)
            ) * 0.15f
        ).Fitted(0.65f);

    /// <summary>A board takes the blow, and splinters fly.</summary>
    public static Wave Wood(int take) =>
        (
            Board(take, 260, 0.16f)
            + Wave.Noise(0.03f, take).HighPass(1600).Fitted(0.8f).Dying(0.02f)
            + Wave.Scatter(
                0.25f,
                14,
                take,
                chance => Wave.Noise(0.02f, chance.Next()).Band(1500 + 2500 * chance.NextSingle(), 3).Dying(0.012f)
            ) * 0.5f
        ).Fitted(0.6f);

    /// <summary>Struck wood. It swallows its tones before the ear can name one, and each board has others.</summary>
    public static Wave Board(int take, float hertz, float seconds)
    {
        var chance = new Random(take);
        var result = Wave.Silence(seconds);
        foreach (var tone in (ReadOnlySpan<float>)[1, 1.7f, 2.9f, 4.6f])
        {
            var at = hertz * tone * (0.85f + 0.3f * chance.NextSingle());
            result += Wave.Noise(seconds, chance.Next()).Band(at, 3).Fitted(1 / tone).Dying(seconds / MathF.Sqrt(tone));
        }
        return result;
    }

    public static Wave Glass(int take) =>
        (
            Wave.Noise(0.03f, take).HighPass(3500).Fitted().Dying(0.03f)
            + Wave.Scatter(
                0.7f,
                42,
                take,
                chance => Wave.Struck(2400 + 5200 * chance.NextSingle(), 0.22f, 1, 2.3f, 4.1f)
            ) * 0.3f
        ).Fitted(0.6f);

    /// <summary>A slap on the surface, then the column of water falls back in drops.</summary>
    public static Wave Water(int take) =>
        (
            Wave.Noise(0.06f, take).Band(1500, 0.6f).Fitted().Dying(0.04f)
            + Wave.Glide(420, 130, 0.12f).Dying(0.08f) * 0.5f
            + Wave.Noise(0.7f, take + 1).Band(2600, 0.7f).Fitted(0.35f).Dying(0.3f).At(0.05f)
            + Wave.Scatter(0.8f, 26, take, chance => Wave.Struck(700 + 1300 * chance.NextSingle(), 0.03f, 1)) * 0.15f
        ).Fitted(0.6f);

    /// <summary>A hit on a body: a slap that carries, then something dull and wet.</summary>
    public static Wave Flesh(int take) =>
        (
            Wave.Noise(0.25f, take).Band(260, 0.8f).Fitted().Dying(0.16f)
            + Wave.Noise(0.12f, take + 1).Band(1100, 1).Fitted(0.7f).Dying(0.08f)
            + Wave.Glide(190, 70, 0.12f).Dying(0.1f) * 0.5f
        )
            .Driven(1.6f)
            .Fitted(0.8f);

    /// <summary>Someone goes down: knees, then all of the weight, then gear that settles.</summary>
    public static Wave BodyFall(int take) =>
        (
            Handling.Cloth(take, 0.35f) * 0.5f
            + Thud(take).At(0.16f) * 0.5f
            + Thud(take + 1).Faster(0.85f).At(0.38f)
            + Handling.Cloth(take + 2, 0.4f).At(0.36f) * 0.6f
            + Handling.Click(take + 3, 1400, 0.08f).At(0.47f) * 0.2f
            + Handling.Click(take + 4, 2100, 0.05f).At(0.58f) * 0.12f
        ).Fitted(0.6f);

    /// <summary>No two boards or plates sound quite alike.</summary>
    static float Tuned(int take) => 0.92f + 0.16f * new Random(take).NextSingle();

    static Wave Thud(int take) =>
        Wave.Noise(0.25f, take).Band(120, 0.7f).Fitted().Dying(0.18f)
        + Wave.Noise(0.1f, take + 1).Band(500, 0.8f).Fitted(0.4f).Dying(0.07f);
}
