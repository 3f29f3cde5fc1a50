/*
 * Wraps the skull in two layers, cloth over the crown and a thicker band round its lower edge,
 * then bends both together so that they stay joined.
 */
namespace Vaskel.Content.Characters;

/// <summary>Knitted, and reaches from above the brows down to the ears.</summary>
public sealed record Beanie(Colour Colour) : Headwear(Colour)
{
    internal override Shape Make(Skull skull)
    {
        var edge = Colour.Lit(0.8f);
        return Build
            .Merge(
                skull.Layer(
                    Colour,
                    [2.2f, 2.2f, 2.2f, 2.2f, 2.2f, 2.2f, 2.2f],
                    [2.2f, 2.2f, 2.2f, 2.2f, 2.2f, 2.2f, 2.2f],
                    [1.3f, 1.3f, 1.3f, 1.3f, 1.3f, 1.3f, 1.3f]
                ),
                skull.Layer(
                    edge,
                    [],
                    [],
                    [1.7f, 1.7f, 1.7f, 1.7f, 1.7f, 1.7f, 1.7f],
                    [1.6f, 1.6f, 1.6f, 1.6f, 1.6f, 1.6f, 1.6f],
                    [0, 0, 0, 0, 0, 1.5f, 1.5f]
                )
            )
            .Bent(Lifted);
    }

    /// <summary>Folds the front up, off the brows.</summary>
    static Vector3 Lifted(Vector3 place)
    {
        const float forehead = 0.18f;
        // Grows from 0 at Z -0.01 to 1 at Z 0.06, so the back keeps its height and no step shows
        // at the sides.
        var front = Math.Clamp((place.Z + 0.01f) / 0.07f, 0, 1);
        // Only what lies below 0.18 m rises, by half its distance to that height: at the very
        // front 0.14 becomes 0.16.
        return place with { Y = place.Y + MathF.Max(0, forehead - place.Y) * 0.5f * front };
    }
}
