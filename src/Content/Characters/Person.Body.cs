/*
 * Clothes a person's skeleton in tubes: trunk, arms, hands, legs and shoes. Each method names a
 * chain of bones and lists slices along it, whose first number counts bones from the start of the
 * chain, so 2 on a leg is the knee. Fractions lie between bones, and numbers beyond either end run
 * on past the chain. Where two tubes meet they overlap, one inside the other, so that bending
 * opens no gap.
 */
namespace Vaskel.Content.Characters;

public sealed partial record Person
{
    static readonly string[] trunk = ["Root", "Spine", "Shoulders", "Neck"];

    void AddTrunk(BodyMesh body)
    {
        // This reaches up to 0.5, while every top starts at 0.4 or lower and is a little wider
        // there.
        body.Tube(Lower, trunk, [new(-0.5f, 0.1f, 0.08f), new(-0.1f, 0.166f, 0.116f), new(0.5f, 0.155f, 0.11f)]);
        Slice[] chest =
        [
            new(1, 0.155f, 0.11f),
            new(1.5f, 0.172f, 0.12f, 0.005f),
            new(2, 0.19f, 0.125f, 0.01f),
            new(2.55f, 0.185f, 0.115f),
            new(2.85f, 0.12f, 0.085f),
            new(3.1f, 0.06f, 0.065f),
        ];
        // Each hem ends at 0.4 and the chest goes on from 1, so the joined slices keep rising. Any
        // garment other than a shirt or a jacket gets the long skirt, down to -4.
        Slice[] hem = Top switch
        {
            Garment.Shirt => [new(0.4f, 0.16f, 0.115f)],
            Garment.Jacket => [new(-0.5f, 0.19f, 0.14f), new(0.4f, 0.17f, 0.125f)],
            _ => [new(-4, 0.25f, 0.21f), new(-0.5f, 0.195f, 0.15f), new(0.4f, 0.17f, 0.125f)],
        };
        body.Tube(Upper, trunk, [.. hem, .. chest]);
    }

    void AddArm(BodyMesh body, string side)
    {
        string[] arm = [$"{side}_Arm", $"{side}_Arm_Upper", $"{side}_Arm_Lower", $"{side}_Wrist", $"{side}_Wrist_End"];
        Slice[] shoulder =
        [
            new(0.4f, 0.03f, 0.06f),
            new(0.85f, 0.054f, 0.072f),
            new(1.1f, 0.064f, 0.072f),
            new(1.5f, 0.056f, 0.062f),
        ];
        // A short sleeve ends at 1.65, and the bare arm starts inside it at 1.5, where it is 0.044
        // wide against 0.056.
        if (Top == Garment.Shirt)
        {
            body.Tube(Upper, arm, [.. shoulder, new(1.65f, 0.06f, 0.064f)]);
            body.Tube(
                Skin,
                arm,
                [new(1.5f, 0.044f, 0.048f), new(2, 0.04f, 0.043f), new(2.3f, 0.042f, 0.045f), new(3, 0.025f, 0.032f)]
            );
        }
        else
        {
            body.Tube(
                Upper,
                arm,
                [.. shoulder, new(2, 0.05f, 0.055f), new(2.4f, 0.05f, 0.054f), new(2.95f, 0.038f, 0.044f)]
            );
        }
    }

    /// <summary>
    /// This chain starts at the lower arm, so 0.9 here is 2.9 on the arm's chain. The hand thus
    /// begins just inside the sleeve or the bare wrist.
    /// </summary>
    void AddHand(BodyMesh body, string side)
    {
        body.Tube(
            Skin,
            [$"{side}_Arm_Lower", $"{side}_Wrist", $"{side}_Wrist_End"],
            [new(0.9f, 0.024f, 0.03f), new(1.4f, 0.02f, 0.042f), new(2, 0.017f, 0.042f)],
            sides: 6
        );
        AddFinger("Thumb", 0.014f, 0.014f);
        if (Near)
        {
            foreach (var finger in (ReadOnlySpan<string>)["Index", "Middle", "Ring", "Little"])
                AddFinger(finger, 0.01f, 0.0105f);
        }
        else
        {
            // One slab on the middle finger's bones stands for all four fingers: 0.038 deep,
            // against four times 0.0105. The other fingers' bones then move nothing here.
            AddFinger("Middle", 0.012f, 0.038f);
        }

        // Starts at -0.3, back in the palm, and tapers to 0.7 of its size at the tip.
        void AddFinger(string finger, float width, float depth) =>
            body.Tube(
                Skin,
                [$"{side}_{finger}_1", $"{side}_{finger}_2", $"{side}_{finger}_3"],
                [new(-0.3f, width, depth), new(1, width, depth), new(3, width * 0.7f, depth * 0.7f)],
                sides: 4
            );
    }

    void AddLeg(BodyMesh body, string side)
    {
        string[] leg = ["Root", $"{side}_Leg", $"{side}_Leg_Lower", $"{side}_Foot"];
        body.Tube(
            Lower,
            leg,
            [
                new(0.4f, 0.05f, 0.08f),
                new(0.95f, 0.084f, 0.108f),
                new(1.3f, 0.085f, 0.1f),
                new(1.9f, 0.064f, 0.075f),
                new(2.1f, 0.062f, 0.07f),
                new(2.45f, 0.06f, 0.07f, -0.008f),
                new(2.65f, 0.045f, 0.05f, -0.005f),
            ]
        );
        // The shaft starts at 2.48, wider than the trouser leg, which ends inside it at 2.65.
        body.Tube(
            Boots,
            leg,
            [new(2.48f, 0.066f, 0.076f, -0.008f), new(2.75f, 0.053f, 0.06f), new(3.1f, 0.046f, 0.06f)]
        );
    }

    /// <summary>
    /// These bones run forwards, not upwards, so the depth of a slice is the height of the shoe.
    /// </summary>
    void AddShoe(BodyMesh body, string side) =>
        // The sole is the front of a tube that lies on the ground.
        body.Tube(
            Boots,
            [$"{side}_Foot", $"{side}_Toe", $"{side}_Toe_End"],
            [
                new(-0.45f, 0.03f, 0.035f, 0.06f),
                new(-0.2f, 0.042f, 0.05f, 0.045f),
                new(0.5f, 0.046f, 0.045f, 0.01f),
                new(1.2f, 0.05f, 0.03f, -0.007f),
                new(1.8f, 0.04f, 0.02f, -0.007f),
            ],
            front: -Vector3.UnitY
        );
}
