namespace Vaskel.Content.Characters;

/// <summary>A shirt or a blouse, worn in the trousers.</summary>
public sealed record Shirt(Colour Colour) : Clothing(Colour)
{
    /// <summary>To the elbow at most; else down to the wrist.</summary>
    public bool ShortSleeves { get; init; }

    /// <summary>Rolled up below the elbow.</summary>
    public bool Rolled { get; init; }

    public bool Collar { get; init; } = true;

    internal override float Tint => 2 / 3f;

    internal override void AddTo(BodyMesh body)
    {
        body.Cover(
            body.Trunk,
            Colour,
            Collar ? (body.Skin, 1.44f) : null,
            (0.98f, 0.004f),
            (1.05f, 0.016f),
            (1.12f, 0.014f),
            (1.2f, 0.01f),
            (1.3f, 0.008f),
            (1.39f, 0.008f),
            (1.445f, 0.007f),
            (1.475f, 0.007f),
            (1.5f, 0.007f)
        );
        body.Cover(body.Trunk, body.Skin, (1.49f, -0.004f), (1.53f, 0), (1.6f, 0));
        if (Collar)
            body.Cover(body.Trunk, Colour.Lit(1.06f), (body.Skin, 1), (1.485f, 0.013f), (1.52f, 0.012f));
        foreach (var arm in BodyPart.Arms)
        {
            if (ShortSleeves)
            {
                body.Cover(
                    arm,
                    Colour,
                    (1.45f, 0.003f),
                    (1.425f, 0.005f),
                    (1.39f, 0.009f),
                    (1.34f, 0.01f),
                    (1.24f, 0.016f)
                );
                body.Cover(arm, body.Skin, (1.28f, 0), (1.13f, 0), (1.05f, 0), (0.88f, 0));
            }
            else if (Rolled)
            {
                body.Cover(
                    arm,
                    Colour,
                    (1.45f, 0.003f),
                    (1.425f, 0.005f),
                    (1.39f, 0.009f),
                    (1.3f, 0.01f),
                    (1.14f, 0.014f),
                    (1.07f, 0.016f)
                );
                body.Cover(arm, body.Skin, (1.09f, 0), (1.03f, 0), (0.88f, 0));
            }
            else
            {
                body.Cover(
                    arm,
                    Colour,
                    (1.45f, 0.003f),
                    (1.425f, 0.005f),
                    (1.39f, 0.009f),
                    (1.3f, 0.01f),
                    (1.14f, 0.012f),
                    (1.04f, 0.012f),
                    (0.89f, 0.01f)
                );
            }
        }
    }
}
