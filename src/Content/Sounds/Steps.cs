/*
 * Synthesises a footstep on a given ground out of noise, glides and struck tones. Step calls Foot
 * twice, for heel and sole, and Foot mixes the body's weight with layers that belong to the
 * ground. The take goes into the noise and the scattering, so another take gives another step.
 */
namespace Vaskel.Content.Sounds;

/// <summary>The ground under the boots.</summary>
enum Ground
{
    Earth,
    Gravel,
    Grass,
    Wood,
    Stone,
    Metal,
}

/// <summary>Footsteps: the heel, then the sole, and the sound of the ground.</summary>
static class Steps
{
    public static Wave Step(Ground ground, int take)
    {
        var heel = Foot(ground, take);
        // The offset of 50 gives the sole its own noise. Takes in the catalogue counts in
        // thousands, so 1000 and 1050 don't run into the next take, 2000.
        var sole = Foot(ground, take + 50).Faster(1.12f);
        return (heel + sole.At(0.085f) * 0.55f).Fitted(0.55f);
    }

    /// <summary>
    /// Earth has no arm of its own: it uses the last one, as does any ground added without an arm.
    /// </summary>
    static Wave Foot(Ground ground, int take) =>
        ground switch
        {
            Ground.Gravel => Weight(take) * 0.5f + Crunch(take, 0.11f, 46, 2600),
            Ground.Grass => Weight(take) * 0.6f + Blades(take),
            Ground.Wood => Weight(take) * 0.5f + Impacts.Board(take, 150, 0.14f) * 0.7f + Scuff(take, 900),
            Ground.Stone => Weight(take) * 0.4f
                + Wave.Noise(0.02f, take).Band(2200, 0.8f).Dying(0.014f) * 2
                + Scuff(take, 3000),
            Ground.Metal => Weight(take) * 0.4f
                + Wave.Struck(310, 0.4f, 1, 1.58f, 2.24f, 2.92f, 4.16f) * 0.35f
                + Scuff(take, 2600),
            _ => Weight(take) + Crunch(take, 0.08f, 14, 1200) * 0.4f,
        };

    /// <summary>The body's weight coming down.</summary>
    static Wave Weight(int take) =>
        Wave.Noise(0.12f, take).Band(170, 0.8f).Fitted(0.8f).Dying(0.09f)
        + Wave.Glide(105, 62, 0.08f).Dying(0.07f) * 0.4f;

    /// <summary>Small stones that shift and break.</summary>
    static Wave Crunch(int take, float seconds, int stones, float hertz) =>
        Wave.Scatter(
            seconds,
            stones,
            take,
            chance =>
                Wave.Noise(0.012f, chance.Next()).Band(hertz * (0.5f + 1.5f * chance.NextSingle()), 2.5f).Dying(0.01f)
        );

    static Wave Blades(int take) =>
        Wave.Noise(0.16f, take).HighPass(2200).LowPass(7500).Gusty(0.012f, 0.9f, take).Swelling(0.03f, 0.12f) * 0.35f;

    /// <summary>
    /// The offset of 9 keeps this noise from being the same as the one in Weight, which uses the
    /// plain take.
    /// </summary>
    static Wave Scuff(int take, float hertz) =>
        Wave.Noise(0.06f, take + 9).Band(hertz, 1).Swelling(0.005f, 0.05f) * 0.25f;
}
