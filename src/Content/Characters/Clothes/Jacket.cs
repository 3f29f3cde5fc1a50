namespace Vaskel.Content.Characters;

/// <summary>A jacket or a coat with long sleeves.</summary>
public sealed record Jacket(Colour Colour) : Clothing(Colour)
{
    /// <summary>The shirt that shows where the jacket is open; null if it is closed.</summary>
    public Colour? Shirt { get; init; }

    /// <summary>Whether it reaches down to the knees.</summary>
    public bool Long { get; init; }

    internal override float Tint => 2 / 3f;

    internal override void AddTo(BodyMesh body)
    {
        body.Cover(
            body.Trunk,
            Colour,
            Shirt is { } shirt ? (shirt, 1.2f) : null,
            (1, 0.015f),
            (1.11f, 0.018f),
            (1.2f, 0.018f),
            (1.3f, 0.018f),
            (1.39f, 0.016f),
            (1.445f, 0.014f),
            (1.475f, 0.013f),
            (1.5f, 0.01f)
        );
        body.Cover(
            body.Trunk,
            Colour.Lit(0.88f),
            Shirt is { } collar ? (collar, 1) : null,
            (1.485f, 0.018f),
            (1.53f, 0.016f)
        );
        if (Shirt != null && body.Fine)
            body.AddLapels(
                Colour.Lit(0.84f),
                (1.2f, 0.024f, 0),
                (1.25f, 0.026f, 0.025f),
                (1.3f, 0.026f, 0.045f),
                (1.385f, 0.024f, 0.075f),
                (1.39f, 0.024f, 0.05f),
                (1.445f, 0.022f, 0.062f),
                (1.48f, 0.02f, 0.04f)
            );
        // The skirt begins below the upper part, and comes out of it a little further down.
        var (hips, waist) = (body.Trunk.At(0.94f).Eased(0.022f), body.Trunk.At(1.06f).Eased(0.0155f));
        if (Long)
        {
            body.Hang(
                Colour,
                new(0.5f, 0.235f, 0.19f, 0, 0.1f),
                new(0.72f, 0.215f, 0.17f, 0, 0.1f),
                new(0.9f, 0.2f, 0.148f, 0, 0.1f),
                waist
            );
            // Where a bent leg comes through the cloth, it has the coat's colour.
            body.Cover(body.Trunk, Colour, (0.79f, 0.012f), (0.87f, 0.014f), (0.95f, 0.016f), (1.03f, 0.0145f));
            foreach (var leg in BodyPart.Legs)
                body.Cover(leg, Colour, (0.98f, 0.012f), (0.88f, 0.014f), (0.7f, 0.02f), (0.55f, 0.02f));
        }
        else
            body.Hang(Colour, hips.Eased(0.004f) with { Height = 0.84f }, hips, waist);
        foreach (var arm in BodyPart.Arms)
            body.Cover(
                arm,
                Colour,
                (1.45f, 0.008f),
                (1.425f, 0.01f),
                (1.39f, 0.013f),
                (1.32f, 0.014f),
                (1.14f, 0.015f),
                (1.04f, 0.014f),
                (0.875f, 0.014f)
            );
    }
}
