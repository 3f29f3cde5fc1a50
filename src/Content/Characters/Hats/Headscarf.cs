/*
 * Wraps the skull in a layer that leaves the face open, and adds a loose corner, a knot and its
 * ends, placed in metres from the point below the chin.
 */
namespace Vaskel.Content.Characters;

/// <summary>A cloth that is tied below the chin.</summary>
public sealed record Headscarf(Colour Colour) : Headwear(Colour)
{
    internal override Shape Make(Skull skull)
    {
        // Zeros in the first three columns keep the face bare. The last column grows to 5.5 cm,
        // which holds the cloth off the nape.
        var cloth = skull.Layer(
            Colour,
            [1.6f, 1.6f, 1.6f, 1.6f, 1.6f, 1.6f, 1.6f],
            [1.7f, 1.7f, 1.7f, 1.7f, 1.8f, 2, 2.2f],
            [0.9f, 1, 1.4f, 1.7f, 1.9f, 2.3f, 2.7f],
            [0, 0, 0, 1.2f, 1.9f, 2.5f, 3],
            [0, 0, 0, 0.9f, 1.9f, 2.6f, 3.3f],
            [0, 0, 0, 0.8f, 2.3f, 2.8f, 3.6f],
            [0, 0, 0, 0.8f, 2.6f, 3.1f, 4],
            [0, 0, 0, 0.9f, 2.8f, 3.5f, 4.5f],
            [0, 0, 0, 1.2f, 2.7f, 3.8f, 5],
            [0, 0, 0.6f, 1.4f, 2.2f, 4, 5.5f]
        );
        var dark = Colour.Lit(0.8f);
        // The corner on the back, and the knot below the chin.
        var corner = Build.Side(
            dark,
            new(0.085f, 0.06f, -0.125f),
            new(0, -0.12f, -0.155f),
            new(-0.085f, 0.06f, -0.125f)
        );
        var knot = Build.Box(0.05f, 0.03f, 0.03f, dark, bevel: 0.008f).At(0, -0.035f, 0.062f);
        // The order of the corners makes this side face forward; reversed, it would face the
        // throat.
        var ends = Build.Side(dark, new(0.03f, -0.1f, 0.115f), new(0, -0.02f, 0.09f), new(-0.03f, -0.1f, 0.115f));
        return Build.Merge(cloth, corner, knot, ends);
    }
}
