namespace Vaskel.Content.Characters;

public sealed record Beret(Colour Colour) : Headwear(Colour)
{
    internal override Shape Make(Skull skull)
    {
        var flat = skull.Layer(
            Colour,
            [2.4f, 2.4f, 2.4f, 2.4f, 2.4f, 2.4f, 2.4f],
            [2.8f, 2.9f, 3.3f, 4.4f, 4.8f, 4.2f, 3.8f],
            [1.6f, 1.6f, 1.7f, 2, 2.3f, 2.2f, 2]
        );
        // The beret hangs down on the right, while its edge stays level above the brows.
        return flat.Bent(place =>
            place with
            {
                Y = place.Y - MathF.Max(0, place.X) * 0.25f * Math.Clamp((place.Y - 0.15f) / 0.03f, 0, 1),
            }
        );
    }
}
