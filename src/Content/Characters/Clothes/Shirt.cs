/*
 * Covers the trunk up to the neck and both arms down to where Sleeves says, with a separate band
 * for the collar if there is one. An arm left bare by shorter sleeves is covered in the body's
 * skin colour.
 */
namespace Vaskel.Content.Characters;

/// <summary>A shirt or a blouse, tucked into the trousers.</summary>
public sealed record Shirt(Colour Colour) : Clothing(Colour)
{
    /// <summary>Where short or rolled-up sleeves end, on a person of the planned height.</summary>
    public const float Rolled = 1.07f;
    public const float Short = 1.24f;

    const float Wrist = 0.89f;

    static readonly (float Height, float Ease)[] sleeve =
    [
        (1.45f, 0.003f),
        (1.425f, 0.005f),
        (1.39f, 0.009f),
        (1.3f, 0.01f),
        (1.14f, 0.012f),
        (1.04f, 0.012f),
    ];

    public float Sleeves { get; init; } = Wrist;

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
        if (Collar)
            body.Cover(body.Trunk, Colour.Lit(1.06f), (body.Skin, 1), (1.485f, 0.013f), (1.52f, 0.012f));
        foreach (var arm in BodyPart.Arms)
        {
            // Rings closer than 0.04 to the sleeve's end are dropped, so the heights keep falling.
            // Short sleeves, at 1.24, keep the four rings down to 1.3 and then end.
            body.Cover(arm, Colour, [.. sleeve.Where(ring => ring.Height > Sleeves + 0.04f), (Sleeves, 0.015f)]);
            // The skin begins 0.02 above the sleeve's end, inside the cloth, so no gap shows.
            // Rolled sleeves give skin at 1.09, 0.98 and 0.88.
            if (Sleeves > Wrist)
                body.Cover(arm, body.Skin, (Sleeves + 0.02f, 0), ((Sleeves + Wrist) / 2, 0), (0.88f, 0));
        }
    }
}
