/*
 * Covers the hips and both legs in cloth within one call to Join, and adds a box on each thigh if
 * Pockets is set.
 */
namespace Vaskel.Content.Characters;

public sealed record Trousers(Colour Colour) : Clothing(Colour)
{
    /// <summary>Whether they are tucked into boots.</summary>
    public bool Tucked { get; init; }

    /// <summary>Whether there are pockets on the thighs.</summary>
    public bool Pockets { get; init; }

    internal override float Tint => 1 / 3f;

    internal override void AddTo(BodyMesh body)
    {
        body.Join(() => AddLegs(body));
        if (!Pockets)
            return;
        foreach (var side in BodySides.Both)
            body.Carry(
                side.Bone("Leg"),
                Build.Box(0.035f, 0.15f, 0.11f, Colour.Lit(0.9f)).At(side.Sign() * 0.092f, -0.29f)
            );
    }

    void AddLegs(BodyMesh body)
    {
        body.Cover(body.Trunk, Colour, (0.8f, 0.006f), (0.87f, 0.008f), (0.95f, 0.01f), (1.03f, 0.012f));
        foreach (var leg in BodyPart.Legs)
        {
            // With pockets the legs are wider: the ring at 0.3 then lies 0.02 out instead of
            // 0.017.
            var loose = Pockets ? 0.016f : 0.01f;
            // Tucked legs end at 0.2 and stay 0.008 from the skin, so they fit inside a boot's
            // shaft, which lies 0.02 out at 0.18.
            body.Cover(
                leg,
                Colour,
                (0.97f, 0.006f),
                (0.88f, 0.008f),
                (0.7f, loose),
                (0.5f, loose),
                (0.3f, 0.012f + loose / 2),
                Tucked ? (0.2f, 0.008f) : (0.07f, 0.022f)
            );
        }
    }
}
