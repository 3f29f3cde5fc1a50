namespace Vaskel.Content.Characters;

/// <summary>A part of the body with its natural outline, which clothes follow at some distance.</summary>
/// <param name="Carrier">The bone that the first of the bones hangs from.</param>
/// <param name="Bones">One after the other, along the part.</param>
/// <param name="Outline">From one end to the other.</param>
public sealed record BodyPart(string Carrier, string[] Bones, int Sides, Slice[] Outline)
{
    static readonly Slice[] arm =
    [
        new(1.455f, 0.034f, 0.048f),
        new(1.433f, 0.042f, 0.058f),
        new(1.41f, 0.05f, 0.061f),
        new(1.38f, 0.052f, 0.058f),
        new(1.33f, 0.048f, 0.052f),
        new(1.22f, 0.041f, 0.047f),
        new(1.13f, 0.036f, 0.041f),
        new(1.06f, 0.039f, 0.043f),
        new(0.97f, 0.032f, 0.036f),
        new(0.88f, 0.023f, 0.029f),
    ];

    static readonly Slice[] leg =
    [
        new(0.98f, 0.05f, 0.07f),
        new(0.92f, 0.074f, 0.098f, -0.005f),
        new(0.84f, 0.085f, 0.104f, -0.004f),
        new(0.7f, 0.074f, 0.088f),
        new(0.54f, 0.058f, 0.066f),
        new(0.47f, 0.055f, 0.062f),
        new(0.36f, 0.057f, 0.065f, -0.012f),
        new(0.22f, 0.044f, 0.048f, -0.008f),
        new(0.09f, 0.036f, 0.042f),
    ];

    static readonly string[] trunk = ["Root", "Spine", "Shoulders", "Neck", "Head"];

    public static readonly BodyPart Man = new(
        "Root",
        trunk,
        Sides: 8,
        [
            new(0.8f, 0.08f, 0.03f, -0.02f),
            new(0.87f, 0.158f, 0.09f, -0.022f, 0.15f),
            new(0.94f, 0.17f, 0.116f, -0.012f, 0.2f),
            new(1.03f, 0.152f, 0.108f, 0.002f, 0.2f),
            new(1.11f, 0.146f, 0.102f, 0.008f, 0.2f),
            new(1.2f, 0.156f, 0.11f, 0.01f, 0.25f),
            new(1.3f, 0.172f, 0.12f, 0.01f, 0.3f),
            new(1.39f, 0.172f, 0.112f, 0, 0.25f),
            new(1.445f, 0.166f, 0.085f, -0.01f, 0.1f),
            new(1.475f, 0.11f, 0.074f, -0.012f),
            new(1.5f, 0.066f, 0.066f, -0.01f),
            new(1.52f, 0.06f, 0.063f, -0.006f),
            new(1.6f, 0.056f, 0.062f, -0.006f),
        ]
    );

    public static readonly BodyPart Woman = new(
        "Root",
        trunk,
        Sides: 8,
        [
            new(0.8f, 0.08f, 0.03f, -0.02f),
            new(0.87f, 0.163f, 0.092f, -0.026f, 0.1f),
            new(0.94f, 0.176f, 0.118f, -0.014f, 0.1f),
            new(1.03f, 0.146f, 0.102f, 0.002f, 0.1f),
            new(1.11f, 0.122f, 0.088f, 0.006f, 0.1f),
            new(1.2f, 0.134f, 0.1f, 0.014f, 0.15f),
            new(1.29f, 0.15f, 0.122f, 0.03f, 0.15f),
            new(1.39f, 0.148f, 0.1f, 0.004f, 0.15f),
            new(1.445f, 0.148f, 0.077f, -0.01f, 0.1f),
            new(1.475f, 0.095f, 0.068f, -0.012f),
            new(1.5f, 0.056f, 0.058f, -0.01f),
            new(1.52f, 0.05f, 0.054f, -0.006f),
            new(1.6f, 0.047f, 0.053f, -0.006f),
        ]
    );

    /// <summary>How cloth falls from the hips.</summary>
    public static readonly BodyPart Skirt = new(
        "Root",
        trunk,
        Sides: 8,
        [
            new(0.25f, 0.25f, 0.21f),
            new(0.45f, 0.23f, 0.185f),
            new(0.68f, 0.21f, 0.16f),
            new(0.9f, 0.186f, 0.136f, -0.008f),
            new(1, 0.163f, 0.116f, -0.002f, 0.1f),
            new(1.08f, 0.14f, 0.104f, 0.004f, 0.1f),
        ]
    );

    public static readonly BodyPart[] Arms =
    [
        new("Shoulders", ["R_Arm", "R_Arm_Upper", "R_Arm_Lower", "R_Wrist", "R_Wrist_End"], Sides: 6, arm),
        new("Shoulders", ["L_Arm", "L_Arm_Upper", "L_Arm_Lower", "L_Wrist", "L_Wrist_End"], Sides: 6, arm),
    ];

    public static readonly BodyPart[] Legs =
    [
        new("Root", ["R_Leg", "R_Leg_Lower", "R_Foot"], Sides: 6, leg),
        new("Root", ["L_Leg", "L_Leg_Lower", "L_Foot"], Sides: 6, leg),
    ];

    /// <summary>Whether its bones lead downwards.</summary>
    public bool Hangs => Outline[^1].Height < Outline[0].Height;

    /// <summary>The natural outline at any height.</summary>
    public Slice At(float height)
    {
        var next = Array.FindIndex(Outline, slice => Hangs ? slice.Height <= height : slice.Height >= height);
        if (next <= 0)
            return Outline[next < 0 ? ^1 : 0] with { Height = height };
        var (from, to) = (Outline[next - 1], Outline[next]);
        return Slice.Between(
            Outline[Math.Max(0, next - 2)],
            from,
            to,
            Outline[Math.Min(next + 1, Outline.Length - 1)],
            (height - from.Height) / (to.Height - from.Height)
        );
    }

    /// <summary>
    /// The index of the bone at a height among those of the part. It is never the last one, which only marks the end of
    /// the one before.
    /// </summary>
    public int BoneAt(float height)
    {
        var bone = Bones.Length - 2;
        while (bone > 0 && Hangs == Skeleton.HeightOf(Bones[bone]) < height)
            bone--;
        return bone;
    }

    /// <summary>The index of the bone that starts nearest to a height.</summary>
    public int JointAt(float height) =>
        Enumerable.Range(0, Bones.Length).MinBy(bone => MathF.Abs(Skeleton.HeightOf(Bones[bone]) - height));
}
