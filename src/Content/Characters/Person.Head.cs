/*
 * Builds face, beard, hair and hat as layers of one mesh. They use the same chain of bones, so
 * slices with the same first number lie at the same height, and an outer layer has to be wider
 * there to cover the inner one. The choice of hat also decides whether hair is added at all.
 */
namespace Vaskel.Content.Characters;

public sealed partial record Person
{
    /// <summary>
    /// A slice's first number counts along these bones: 0 is Neck, 1 is Head and 2 is Head_End, so
    /// 1.5 lies halfway up the skull.
    /// </summary>
    static readonly string[] head = ["Neck", "Head", "Head_End"];

    void AddHead(BodyMesh body)
    {
        // Head is number 2 on this chain but 1 on the next, so the neck ends at 2.1 inside a face
        // that starts at 0.95, and no gap shows.
        body.Tube(Skin, ["Shoulders", "Neck", "Head"], [new(0.7f, 0.055f, 0.06f), new(2.1f, 0.048f, 0.055f)]);
        body.Tube(
            Skin,
            head,
            [
                new(0.95f, 0.03f, 0.04f, 0.035f),
                new(1.1f, 0.05f, 0.065f, 0.025f),
                new(1.35f, 0.066f, 0.085f, 0.012f),
                new(1.6f, 0.073f, 0.094f, 0.004f),
                new(1.82f, 0.066f, 0.088f),
                new(1.97f, 0.035f, 0.05f),
            ]
        );
        body.Carry("Head", Build.Cone(0.022f, 0.05f, Skin, sides: 4, top: 0.008f).At(0, 0.05f, 0.098f));
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            body.Carry("Head", Build.Box(0.014f, 0.05f, 0.03f, Skin).At(side * 0.074f, 0.06f));
            body.Carry("Head", Build.Box(0.022f, 0.014f, 0.016f, Palette.Hair.Black).At(side * 0.03f, 0.093f, 0.088f));
        }
        // The beard lies just outside the skin: at 1.28 its half-width is 0.069, the face's about
        // 0.0615.
        if (Beard)
            body.Tube(
                HairColour,
                head,
                [new(0.85f, 0.025f, 0.03f, 0.05f), new(1, 0.052f, 0.06f, 0.035f), new(1.28f, 0.069f, 0.078f, 0.02f)]
            );
    }

    void AddHair(BodyMesh body)
    {
        if (Hair == Haircut.None || Hat is Headwear.Helmet or Headwear.Hood)
            return;
        // Lower down the hair lies further back, behind the face.
        Slice[] scalp =
        [
            new(1.5f, 0.08f, 0.085f, -0.018f),
            new(1.75f, 0.08f, 0.098f, -0.006f),
            new(2.02f, 0.045f, 0.065f),
        ];
        Slice[] neck =
            Hair == Haircut.Long
                ? [new(0.5f, 0.075f, 0.03f, -0.075f), new(1.2f, 0.085f, 0.06f, -0.045f)]
                : [new(1.15f, 0.055f, 0.045f, -0.045f)];
        // Slices run from the bottom up, so the neck comes first: 0.5, 1.2, 1.5 and so on for long
        // hair.
        body.Tube(HairColour, head, [.. neck, .. scalp]);
    }

    void AddHat(BodyMesh body)
    {
        if (Hat == Headwear.None)
            return;
        body.Armoured = Hat == Headwear.Helmet;
        body.Tube(HatColour, head, ShapeOfHat);
        body.Armoured = false;
        if (Hat == Headwear.Cap)
            body.Carry("Head", Build.Box(0.13f, 0.012f, 0.1f, HatColour).Turned(pitch: 12).At(0, 0.14f, 0.13f));
    }

    /// <summary>
    /// The last case serves the hood, which starts at -0.4, below the neck bone. The brimmed hat
    /// narrows from 0.19 to 0.085 between 1.76 and 1.78, which leaves a flat brim.
    /// </summary>
    Slice[] ShapeOfHat =>
        Hat switch
        {
            Headwear.Cap => [new(1.65f, 0.083f, 0.103f), new(1.9f, 0.08f, 0.1f), new(2.08f, 0.05f, 0.065f)],
            Headwear.Beret =>
            [
                new(1.68f, 0.08f, 0.1f),
                new(1.85f, 0.115f, 0.125f, -0.02f),
                new(2.02f, 0.08f, 0.09f, -0.02f),
            ],
            Headwear.Helmet =>
            [
                new(1.35f, 0.09f, 0.08f, -0.045f),
                new(1.62f, 0.105f, 0.13f, -0.004f),
                new(1.9f, 0.095f, 0.118f),
                new(2.12f, 0.05f, 0.065f),
            ],
            Headwear.Brimmed =>
            [
                new(1.7f, 0.2f, 0.21f),
                new(1.76f, 0.19f, 0.2f),
                new(1.78f, 0.085f, 0.105f),
                new(2.1f, 0.075f, 0.09f),
                new(2.15f, 0.04f, 0.05f),
            ],
            _ =>
            [
                new(-0.4f, 0.14f, 0.11f, -0.01f),
                new(0.9f, 0.1f, 0.085f, -0.03f),
                new(1.5f, 0.1f, 0.1f, -0.022f),
                new(1.9f, 0.09f, 0.11f),
                new(2.12f, 0.04f, 0.05f, -0.02f),
            ],
        };
}
