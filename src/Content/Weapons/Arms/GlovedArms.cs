/*
 * Builds one mesh of sleeves and gloves on the skeleton's bones. Make goes through both sides, and
 * the helpers give a BodyMesh separate pieces, each carried by a single bone. Lengths and
 * directions come from Span, which measures the skeleton at rest, so the pieces fit its bones
 * without sizes of their own. Since a piece does not bend, neighbours overlap at the joints to
 * stay closed when the arm or a finger does. Grasp uses Span too, to aim the thumb.
 */
using Vaskel.Content.Characters;

namespace Vaskel.Content.Weapons;

/// <summary>What the player sees of himself: sleeves, and gloves with every finger, made for a close look.</summary>
public static class GlovedArms
{
    /// <summary>
    /// For the palm, and for limbs whose widest ring is over 0.02. Fingers are thinner and get 7
    /// sides.
    /// </summary>
    const int Sides = 12;

    /// <summary>A mesh over all bones of the skeleton.</summary>
    public static Mesh Make(Skeleton skeleton)
    {
        var (glove, sleeve) = (new Colour(0.36f, 0.38f, 0.37f), Cloth.OliveDrab.Lit(0.9f));
        var body = new BodyMesh(skeleton)
        {
            Trunk = BodyPart.Man,
            Skull = new Skull(1),
            Skin = glove,
        };
        // Sleeve, palm and fingers are made alike for both sides; only the palm needs mirroring by
        // hand, through the side's sign.
        foreach (var side in BodySides.Both)
        {
            AddSleeve(body, side, sleeve);
            AddPalm(body, side, glove);
            AddFinger(body, side.Bone("Thumb"), 0.0135f, glove);
            foreach (
                var (finger, radius) in (ReadOnlySpan<(string, float)>)
                    [("Index", 0.0108f), ("Middle", 0.011f), ("Ring", 0.0105f), ("Little", 0.0095f)]
            )
                AddFinger(body, side.Bone(finger), radius, glove);
        }
        return body.ToMesh("Gloved arms");
    }

    /// <summary>From the start of one bone to the start of another, at rest.</summary>
    internal static Vector3 Span(string from, string to) =>
        Skeleton.Plan[Skeleton.NumberOf(to)].Place - Skeleton.Plan[Skeleton.NumberOf(from)].Place;

    static void AddSleeve(BodyMesh body, BodySide side, Colour cloth)
    {
        var (upper, lower) = (side.Bone("Arm_Upper"), side.Bone("Arm_Lower"));
        // The sleeve runs 12% past the elbow and narrows there, while the forearm's begins 10%
        // before it. The overlap hides the gap that would open when the arm bends.
        body.Carry(upper, Limb(Span(upper, lower), cloth, (0, 0.05f), (1, 0.05f), (1.12f, 0.03f)));
        var forearm = Span(lower, side.Bone("Wrist"));
        // The radius goes up and down between 0.42 and 0.84 of the way, which makes folds in the
        // cloth.
        body.Carry(
            lower,
            Limb(
                forearm,
                cloth,
                (-0.1f, 0.035f),
                (0.1f, 0.052f),
                (0.42f, 0.05f),
                (0.5f, 0.044f),
                (0.6f, 0.047f),
                (0.68f, 0.04f),
                (0.76f, 0.042f),
                (0.84f, 0.035f)
            )
        );
        // A darker cuff closes the sleeve's end. At 0.82 its radius of 0.036 is just inside the
        // sleeve's 0.0368, and at 0.83 its 0.0375 is outside the sleeve's 0.0359, so it comes out
        // of the cloth without a visible gap.
        body.Carry(
            lower,
            Limb(forearm, cloth.Lit(0.72f), (0.82f, 0.036f), (0.83f, 0.0375f), (0.92f, 0.0365f), (0.93f, 0.03f))
        );
    }

    static void AddPalm(BodyMesh body, BodySide side, Colour glove)
    {
        // Lofts lie along z. Turned, they run down the hand, and their height is its breadth.
        var outwards = side.Sign();
        // The first number of each ring is its place along the hand, from behind the wrist to the
        // knuckles. The last, signed by side, shifts the later rings sideways, so that left and
        // right are mirror images.
        var palm = Build.Loft(
            glove,
            Sides,
            new(-0.026f, 0.026f, -0.014f, 0.014f, Square: 0),
            new(-0.012f, 0.054f, -0.03f, 0.031f, Square: 0.1f),
            new(0.012f, 0.046f, -0.028f, 0.034f, Square: 0.1f),
            new(0.04f, 0.042f, -0.028f, 0.052f, 0.003f * outwards),
            new(0.075f, 0.032f, -0.026f, 0.058f, 0.009f * outwards),
            new(0.094f, 0.024f, -0.022f, 0.056f, 0.011f * outwards)
        );
        var wrist = side.Bone("Wrist");
        body.Carry(wrist, palm.Turned(pitch: 90));
        // This box is not turned, so it is placed in the wrist bone's own axes, where down the
        // hand is negative y.
        body.Carry(
            wrist,
            Build.Box(0.01f, 0.022f, 0.07f, glove.Lit(0.6f), bevel: 0.002f).At(0.022f * outwards, -0.09f, 0.017f)
        );
        // The band is a little wider than the palm beneath it, 0.057 against 0.054 at its upper
        // end, so the palm's surface does not show through.
        body.Carry(
            wrist,
            Build
                .Loft(
                    glove.Lit(0.6f),
                    Sides,
                    new(-0.012f, 0.057f, -0.032f, 0.033f, Square: 0.1f),
                    new(0.006f, 0.052f, -0.031f, 0.035f, Square: 0.1f)
                )
                .Turned(pitch: 90)
        );
    }

    /// <summary>
    /// Bones are numbered from 1 to 3 after the finger's name. The radius shrinks by 0.92 at each
    /// joint, which is also the ratio between a piece's two ends, so the next one starts as thick
    /// as this one stops: 0.0108, 0.0099, 0.0091 for the index finger.
    /// </summary>
    static void AddFinger(BodyMesh body, string finger, float radius, Colour glove)
    {
        var way = Vector3.Zero;
        for (var joint = 1; joint <= 3; joint++, radius *= 0.92f)
        {
            // No bone follows the third, so the tip keeps the direction of the second piece at
            // 0.55 of its length.
            way = joint < 3 ? Span($"{finger}_{joint}", $"{finger}_{joint + 1}") : way * 0.55f;
            // Rings are placed by their share of the way, so the radius is turned into such a
            // share. The rounded ends then keep their shape on long and short pieces. The way must
            // not be zero.
            var cap = radius / way.Length();
            var colour = joint == 3 ? glove.Lit(0.78f) : glove;
            // The next piece begins within this one, and covers its end.
            (float, float)[] rings =
            [
                (-cap * 0.7f, radius * 0.72f),
                (0, radius),
                (1, radius * 0.92f),
                (1 + cap * 0.62f, radius * 0.66f),
                (1 + cap * 0.9f, 0.002f),
            ];
            // The last ring, almost a point, closes the fingertip. The first two pieces go without
            // it, as their ends are hidden.
            body.Carry($"{finger}_{joint}", Limb(way, colour, joint < 3 ? rings[..^1] : rings));
        }
    }

    /// <param name="rings">Each has its share of the way, and the radius there.</param>
    static Shape Limb(Vector3 way, Colour colour, params (float Share, float Radius)[] rings) =>
        Build
            .Lathe(
                colour,
                rings.Max(ring => ring.Radius) > 0.02f ? Sides : 7,
                [.. rings.Select(ring => new Vector2(ring.Radius, ring.Share * way.Length()))]
            )
            .Turned(Rotation.Between(Vector3.UnitY, way));
}
