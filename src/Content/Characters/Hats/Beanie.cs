namespace Vaskel.Content.Characters;

/// <summary>Knitted, and reaches down to the ears.</summary>
public sealed record Beanie(Colour Colour) : Headwear(Colour)
{
    internal override Shape Make(Skull skull)
    {
        var edge = Colour.Lit(0.8f);
        return Build.Merge(
            skull.Layer(
                Colour,
                [3, 3, 3, 3, 3, 3, 3],
                [2, 2, 2, 2, 2, 2, 2],
                [1.3f, 1.3f, 1.3f, 1.3f, 1.3f, 1.3f, 1.3f]
            ),
            skull.Layer(
                edge,
                [],
                [],
                [1.7f, 1.7f, 1.7f, 1.7f, 1.7f, 1.7f, 1.7f],
                [0, 0.4f, 1.3f, 1.6f, 1.6f, 1.6f, 1.6f],
                [0, 0, 0, 0, 1, 1.5f, 1.5f]
            )
        );
    }
}
