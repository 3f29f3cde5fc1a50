/*
 * Puts the same foot shape on either side, shared between the bones of foot and toes, and wraps a
 * shaft round each leg if Shaft is not 0.
 */
namespace Vaskel.Content.Characters;

public sealed record Shoes(Colour Colour) : Clothing(Colour)
{
    /// <summary>How high boots reach, in metres; 0 for shoes.</summary>
    public float Shaft { get; init; }

    internal override void AddTo(BodyMesh body)
    {
        foreach (var side in BodySides.Both)
        {
            // The bone is the ankle, nine centimetres above the ground and two behind the middle of the leg.
            body.Carry(
                side.Bone("Foot"),
                side.Bone("Toe"),
                Foot().Turned(yaw: side.Sign() * 6).At(side.Sign() * 0.005f, -0.09f, 0.02f)
            );
        }
        if (Shaft == 0)
            return;
        // The rings run downwards, so a Shaft below 0.18 would put the first ring under the
        // second.
        foreach (var leg in BodyPart.Legs)
            body.Cover(leg, Colour, (Shaft, 0.024f), (0.18f, 0.02f), (0.07f, 0.018f));
    }

    /// <summary>
    /// Leather and sole in one shape, with its length along z. The sole's outline is symmetric
    /// about x 0, so AddTo only has to turn and shift it for each side.
    /// </summary>
    Shape Foot()
    {
        var dark = Colour.Lit(0.55f);
        var leather = Build.Loft(
            Colour,
            6,
            new(-0.085f, 0.05f, 0.018f, 0.07f),
            new(-0.06f, 0.072f, 0.018f, 0.1f),
            new(0.03f, 0.082f, 0.018f, 0.1f),
            new(0.1f, 0.096f, 0.018f, 0.066f),
            new(0.16f, 0.088f, 0.018f, 0.052f),
            new(0.19f, 0.05f, 0.018f, 0.036f)
        );
        // Half widths and places along the foot: 0.064 wide at the heel, 0.1 at the ball and 0.07
        // at the tip.
        var sole = Build.Extrusion(
            [
                new(-0.032f, -0.09f),
                new(-0.04f, -0.04f),
                new(-0.05f, 0.11f),
                new(-0.035f, 0.19f),
                new(0.035f, 0.19f),
                new(0.05f, 0.11f),
                new(0.04f, -0.04f),
                new(0.032f, -0.09f),
            ],
            0.024f,
            dark
        );
        return Build.Merge(leather, sole);
    }
}
