/*
 * Builds one half of the glasses from three flat pieces, a lens, half of the bridge and the arm
 * over the ear, and lets Skull.Both make the pair.
 */
namespace Vaskel.Content.Characters;

public sealed record Glasses(Colour Colour) : Clothing(Colour)
{
    internal override void AddTo(BodyMesh body)
    {
        // The bridge begins at x 0, so the two halves meet in the middle of the face.
        var half = Build.Merge(
            Skull.Piece(
                Colour,
                new(1.3f, 10.2f, 10.6f),
                new(1.2f, 12.5f, 10.7f),
                new(5.9f, 12.7f, 8.5f),
                new(5.5f, 10.2f, 8.6f)
            ),
            Skull.Piece(Colour, new(0, 11.9f, 11), new(0, 12.5f, 11), new(1.4f, 12.5f, 10.7f), new(1.4f, 11.9f, 10.7f)),
            Skull.Piece(
                Colour,
                new(5.8f, 12, 8.5f),
                new(5.8f, 12.7f, 8.5f),
                new(8.4f, 12.3f, -0.5f),
                new(8.4f, 11.7f, -0.5f)
            )
        );
        body.Carry("Head", Skull.Both(half).At(Skull.Place));
    }
}
