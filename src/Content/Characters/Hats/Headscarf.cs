namespace Vaskel.Content.Characters;

/// <summary>A cloth that is tied below the chin.</summary>
public sealed record Headscarf(Colour Colour) : Headwear(Colour)
{
    internal override Shape Make(Skull skull) =>
        skull.Layer(
            Colour,
            [1.6f, 1.6f, 1.6f, 1.6f, 1.6f, 1.6f, 1.6f],
            [1.7f, 1.7f, 1.7f, 1.7f, 1.8f, 1.9f, 2],
            [1.1f, 1.2f, 1.4f, 1.6f, 1.8f, 2, 2.3f],
            [0, 0, 0.7f, 1.5f, 1.8f, 2.1f, 2.5f],
            [0, 0, 0, 1.1f, 1.8f, 2.2f, 2.7f],
            [0, 0, 0, 0.9f, 1.8f, 2.3f, 2.9f],
            [0, 0, 0, 1, 1.8f, 2.4f, 3.1f],
            [0, 0, 0, 1.1f, 1.8f, 2.6f, 3.3f],
            [0, 0, 0.7f, 1.3f, 1.8f, 2.8f, 3.6f],
            [1.3f, 1.3f, 1.4f, 1.4f, 1.7f, 3, 4]
        );
}
