/*
 * Builds both hands from closed tubes that BodyMesh.Tube appends to the body's mesh. Each side
 * gets a palm and a thumb, then one broad piece or four fingers, depending on Fine. Heights are
 * those of a hanging arm, so the slices run downwards from the wrist.
 */
namespace Vaskel.Content.Characters;

/// <summary>Hands with bones for every finger; from afar the four fingers are one piece.</summary>
static class Hands
{
    /// <summary>
    /// The falling heights make Hangs true, so Ring and BoneAt work downwards. Tube is shaped by
    /// its own slices, so these zero widths are not drawn.
    /// </summary>
    static readonly Slice[] downwards = [new(1, 0, 0), new(0, 0, 0)];

    /// <summary>Neighbours differ in shade, so that they can be told apart where the light doesn't do it.</summary>
    static readonly (string Finger, float Shade)[] fingers =
    [
        ("Index", 1),
        ("Middle", 0.86f),
        ("Ring", 0.96f),
        ("Little", 0.84f),
    ];

    public static void AddTo(BodyMesh body, Colour colour)
    {
        foreach (var side in BodySides.Both)
        {
            body.Tube(
                new BodyPart(side.Bone("Arm_Lower"), [side.Bone("Wrist"), side.Bone("Wrist_End")], 4, downwards),
                colour,
                [
                    new(0.9f, 0.022f, 0.028f),
                    new(0.85f, 0.021f, 0.041f, 0.002f),
                    new(0.79f, 0.0185f, 0.046f, -0.001f),
                    new(0.777f, 0.01f, 0.038f, -0.001f),
                ]
            );
            AddFinger("Thumb", 1, new(0.88f, 0.014f, 0.016f), new(0.84f, 0.0145f, 0.016f), new(0.788f, 0.008f, 0.009f));
            if (!body.Fine)
            {
                // Set back 0.01 from the middle finger's z of 0.041, it lies about midway between
                // index (0.062) and little finger (0.001).
                AddFinger(
                    "Middle",
                    shade: 1,
                    new(0.8f, 0.019f, 0.05f, -0.01f),
                    new(0.75f, 0.016f, 0.045f, -0.01f),
                    new(0.7f, 0.011f, 0.03f, -0.006f)
                );
                continue;
            }
            // Fingers start at 0.797, above the palm's end at 0.777; the overlap keeps the
            // knuckles closed.
            foreach (var (finger, shade) in fingers)
                AddFinger(
                    finger,
                    shade,
                    new(0.797f, 0.0125f, 0.0125f),
                    new(0.745f, 0.012f, 0.012f),
                    new(0.699f, 0.008f, 0.0085f)
                );

            // BoneAt never picks the last bone, so the third only marks where the second ends.
            void AddFinger(string finger, float shade, params Slice[] slices) =>
                body.Tube(
                    new BodyPart(
                        side.Bone("Wrist"),
                        [side.Bone($"{finger}_1"), side.Bone($"{finger}_2"), side.Bone($"{finger}_3")],
                        4,
                        downwards
                    ),
                    colour.Lit(shade),
                    slices
                );
        }
    }
}
