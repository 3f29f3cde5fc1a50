/*
 * Builds a box magazine from a side outline, a wider base plate and three ribs. Outline and plate
 * are slanted by Forward, and the ribs are shifted to follow the same slant.
 */
namespace Vaskel.Content.Weapons;

/// <summary>Magazines. Their upper end is at height 0.</summary>
static class Magazines
{
    /// <param name="lean">How much farther forward its lower end lies.</param>
    public static Part Box(float width, float height, float depth, float lean, Colour colour)
    {
        // Shifts a point forward in proportion to its depth: nothing at height 0, the full lean at
        // -height. With height 0.1 and lean 0.02, a point at -0.05 moves by 0.01. The height must
        // not be zero, as it divides.
        Vector2 Forward(float z, float y) => new(z - y / height * lean, y);
        return Build.Group(
            Build
                .SideCut(
                    [
                        Forward(-depth / 2, -height),
                        Forward(-depth / 2, 0),
                        Forward(depth / 2, 0),
                        Forward(depth / 2, -height),
                    ],
                    width,
                    colour,
                    bevel: 0.003f
                )
                .Smooth(35),
            Build
                .SideCut(
                    [
                        Forward(-depth / 2 - 0.003f, -height - 0.004f),
                        Forward(-depth / 2 - 0.003f, -height + 0.006f),
                        Forward(depth / 2 + 0.003f, -height + 0.006f),
                        Forward(depth / 2 + 0.003f, -height - 0.004f),
                    ],
                    width + 0.006f,
                    colour.Lit(0.7f),
                    bevel: 0.002f
                )
                .Smooth(35),
            Rib(0.3f),
            Rib(0.5f),
            Rib(0.7f)
        );

        // Uses the same shift as Forward at that depth. The extra 0.002 of width makes the rib
        // stand out by 0.001 on either side.
        Part Rib(float share) =>
            Build.Box(width + 0.002f, 0.004f, depth * 0.76f, colour.Lit(0.8f)).At(0, -height * share, lean * share);
    }
}
