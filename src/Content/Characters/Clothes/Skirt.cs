namespace Vaskel.Content.Characters;

/// <summary>A skirt with bare legs below. With a blouse of the same colour it becomes a dress.</summary>
public sealed record Skirt(Colour Colour) : Clothing(Colour)
{
    /// <summary>Where it ends, in metres above the ground on a person of the planned height.</summary>
    public float Hem { get; init; } = 0.42f;

    internal override float Tint => 1 / 3f;

    internal override void AddTo(BodyMesh body)
    {
        var cut = BodyPart.Skirt;
        body.Hang(Colour, cut.At(Hem), cut.At((Hem + 0.9f) / 2), cut.At(0.9f), cut.At(1), cut.At(1.08f));
        foreach (var leg in BodyPart.Legs)
            body.Cover(leg, body.Skin, (0.7f, 0), (0.5f, 0), (0.35f, 0), (0.2f, 0), (0.06f, 0));
    }
}
