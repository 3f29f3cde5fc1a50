namespace Vaskel.Content.Sounds;

/// <summary>The works of a weapon in the hand: metal on metal, close to the ear.</summary>
static class Handling
{
    static readonly float[] steel = [1, 1.52f, 2.31f, 3.42f, 4.61f, 6.2f];

    /// <summary>One part that strikes another.</summary>
    public static Wave Click(int take, float hertz, float ring = 0.05f) =>
        Wave.Struck(hertz, ring, steel) * 0.3f
        + Wave.Noise(0.012f, take).HighPass(2000).Dying(0.008f) * 0.8f
        + Wave.Noise(0.03f, take + 1).Band(hertz * 0.35f, 1.2f).Fitted(0.5f).Dying(0.022f);

    /// <summary>Metal that slides in a groove.</summary>
    public static Wave Slide(int take) =>
        Wave.Noise(0.12f, take).Band(time => 2600 + 14000 * time, 2.5f).Swelling(0.03f, 0.05f)
        + Click(take + 1, 1900).At(0.11f);

    /// <summary>Up, back, forward, down.</summary>
    public static Wave Bolt(int take) =>
        (
            Click(take, 2300) * 0.7f
            + Slide(take + 2).At(0.09f) * 0.8f
            + Click(take + 3, 1150, 0.09f).At(0.21f)
            + Slide(take + 4).Faster(1.15f).At(0.36f) * 0.8f
            + Click(take + 5, 1450, 0.08f).At(0.47f)
            + Click(take + 6, 2600).At(0.58f) * 0.7f
        ).Fitted(0.6f);

    /// <summary>The catch gives, the magazine slides, and goes into a pouch.</summary>
    public static Wave MagazineOut(int take) =>
        (
            Click(take, 2900) * 0.5f
            + Slide(take + 1).Faster(0.7f).At(0.06f) * 0.5f
            + Cloth(take + 2, 0.5f).At(0.3f) * 0.35f
        ).Fitted(0.4f);

    /// <summary>The magazine finds the well, slides in, and gets a slap to make sure.</summary>
    public static Wave MagazineIn(int take) =>
        (
            Click(take, 900, 0.07f) * 0.8f
            + Slide(take + 1).Faster(0.8f).At(0.04f) * 0.5f
            + (Click(take + 2, 1250, 0.06f) + Palm(take + 3)).At(0.18f)
        ).Fitted(0.6f);

    /// <summary>Back against a spring, and home.</summary>
    public static Wave Rack(int take) => (Slide(take) * 0.8f + Release(take + 2).At(0.2f) * 1.5f).Fitted(0.6f);

    /// <summary>A slide that was held back runs home.</summary>
    public static Wave Release(int take) =>
        (Click(take, 3100, 0.02f) * 0.4f + (Click(take + 1, 1300, 0.09f) + Palm(take + 2) * 0.5f).At(0.05f)).Fitted(
            0.55f
        );

    public static Wave Empty(int take) => Click(take, 2700, 0.03f).Fitted(0.4f);

    public static Wave Raise(int take) =>
        (Cloth(take, 0.28f) * 0.8f + Click(take + 1, 1700, 0.04f).At(0.22f) * 0.25f).Fitted(0.3f);

    public static Wave Lower(int take) =>
        (Click(take, 1500, 0.04f) * 0.2f + Cloth(take + 1, 0.32f).At(0.02f) * 0.8f).Fitted(0.28f);

    public static Wave Switch(int take) =>
        (Cloth(take, 0.4f) + Click(take + 1, 1300, 0.06f).At(0.3f) * 0.5f + Palm(take + 2).At(0.42f) * 0.4f).Fitted(
            0.4f
        );

    /// <summary>The ratchet on a scope's ring.</summary>
    public static Wave ScopeClick(int take) => Click(take, 3600, 0.018f).Fitted(0.25f);

    /// <summary>Sleeves and straps.</summary>
    public static Wave Cloth(int take, float seconds) =>
        Wave.Noise(seconds, take).Band(1500, 0.6f).LowPass(4500).Gusty(0.05f, 0.8f, take).Swelling(0.06f, seconds / 2);

    static Wave Palm(int take) =>
        Wave.Noise(0.06f, take).LowPass(900).Dying(0.05f) * 1.2f + Wave.Glide(160, 90, 0.06f).Dying(0.05f) * 0.6f;
}
