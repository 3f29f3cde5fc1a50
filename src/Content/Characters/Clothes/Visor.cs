namespace Vaskel.Content.Characters;

/// <summary>A band of tinted glass from temple to temple, with a guard for the jaw below it.</summary>
public sealed record Visor(Colour Colour) : Clothing(Colour)
{
    static readonly Colour glass = new(0.85f, 0.55f, 0.16f);

    internal override void AddTo(BodyMesh body)
    {
        var half = Build.Merge(
            Band(glass, low: 9.8f, high: 13.8f, lowOut: 0.6f, highOut: 0),
            Band(Colour, low: 13.8f, high: 15, lowOut: 0.3f, highOut: 0),
            Band(Colour, low: 5.2f, high: 9.8f, lowOut: 1, highOut: 1),
            Band(Colour.Lit(0.8f), low: -0.6f, high: 5.2f, lowOut: -0.9f, highOut: 1)
        );
        body.Carry("Head", Skull.Both(half).At(Skull.Place));
    }

    /// <summary>From the middle of the face round to the ear, in centimetres.</summary>
    static Shape Band(Colour colour, float low, float high, float lowOut, float highOut)
    {
        Vector2[] round = [new(0, 12.4f), new(4, 11.2f), new(7.6f, 7.4f), new(9, 0)];
        return Build.Merge([
            .. round.Zip(
                round[1..],
                (a, b) =>
                    Skull.Piece(
                        colour,
                        At(a, low, lowOut),
                        At(a, high, highOut),
                        At(b, high, highOut),
                        At(b, low, lowOut)
                    )
            ),
        ]);

        static Vector3 At(Vector2 place, float height, float by) => new(place.X, height, place.Y + by);
    }
}
