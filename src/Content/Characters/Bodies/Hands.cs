namespace Vaskel.Content.Characters;

/// <summary>Hands with bones for every finger; from afar the four fingers are one piece.</summary>
static class Hands
{
    static readonly Slice[] downwards = [new(1, 0, 0), new(0, 0, 0)];

    public static void AddTo(BodyMesh body, Colour colour)
    {
        foreach (var side in BodySides.Both)
        {
            body.Tube(
                new BodyPart(side.Bone("Arm_Lower"), [side.Bone("Wrist"), side.Bone("Wrist_End")], 4, downwards),
                colour,
                [new(0.9f, 0.024f, 0.03f), new(0.85f, 0.022f, 0.046f, 0.002f), new(0.785f, 0.019f, 0.05f, -0.002f)]
            );
            AddFinger("Thumb", new(0.88f, 0.017f, 0.017f), new(0.845f, 0.016f, 0.017f), new(0.79f, 0.01f, 0.011f));
            if (!body.Fine)
            {
                AddFinger(
                    "Middle",
                    new(0.8f, 0.019f, 0.05f, -0.01f),
                    new(0.75f, 0.016f, 0.045f, -0.01f),
                    new(0.7f, 0.011f, 0.03f, -0.006f)
                );
                continue;
            }
            foreach (var finger in (ReadOnlySpan<string>)["Index", "Middle", "Ring", "Little"])
                AddFinger(finger, new(0.8f, 0.013f, 0.013f), new(0.75f, 0.011f, 0.012f), new(0.705f, 0.008f, 0.009f));

            void AddFinger(string finger, params Slice[] slices) =>
                body.Tube(
                    new BodyPart(
                        side.Bone("Wrist"),
                        [side.Bone($"{finger}_1"), side.Bone($"{finger}_2"), side.Bone($"{finger}_3")],
                        4,
                        downwards
                    ),
                    colour,
                    slices
                );
        }
    }
}
