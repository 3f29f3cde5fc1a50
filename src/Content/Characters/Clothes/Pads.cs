/*
 * Puts a black band round each leg and a cap on each knee; if Heavy is set, plates on the shins
 * and rings round the arms follow.
 */
namespace Vaskel.Content.Characters;

/// <summary>Caps on the knees, held by a strap.</summary>
public sealed record Pads(Colour Colour) : Clothing(Colour)
{
    /// <summary>Whether shins and forearms have plates too.</summary>
    public bool Heavy { get; init; }

    internal override void AddTo(BodyMesh body)
    {
        foreach (var leg in BodyPart.Legs)
            body.Cover(leg, Palette.Cloth.Black, (0.47f, 0.022f), (0.44f, 0.022f));
        foreach (var side in BodySides.Both)
        {
            // The cap and the shin plate both hang on the lower leg's bone, so they swing with the
            // shin when the knee bends.
            var knee = side.Bone("Leg_Lower");
            body.Carry(knee, Build.Box(0.105f, 0.14f, 0.045f, Colour, bevel: 0.012f).At(0, -0.08f, 0.07f));
            if (Heavy)
                body.Carry(
                    knee,
                    Build.Box(0.085f, 0.21f, 0.035f, Colour, bevel: 0.009f).Turned(pitch: 7).At(0, -0.3f, 0.036f)
                );
        }
        if (!Heavy)
            return;
        foreach (var arm in BodyPart.Arms)
            body.Cover(arm, Colour, (1.08f, 0.024f), (1, 0.026f), (0.92f, 0.024f));
    }
}
