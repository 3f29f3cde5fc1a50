namespace Vaskel.Content.Weapons;

/// <summary>What the player sees of the own body: the left hand in its glove, that carries the rifle's fore-end.</summary>
static class Hands
{
    /// <summary>Closes around a fore-end from below. The arm comes from the left and from behind.</summary>
    /// <param name="at">Along the rifle, where the middle finger lies.</param>
    /// <param name="low">Height of the fore-end's lower side.</param>
    /// <param name="width">Of the fore-end.</param>
    public static Part Supporting(float at, float low, float width, Colour glove, Colour sleeve)
    {
        var side = width / 2 + 0.009f;
        var parts = new List<Part>
        {
            Limb(new(-0.012f, low - 0.02f, at + 0.03f), new(-0.03f, low - 0.045f, at - 0.095f), 0.084f, 0.05f, glove),
            Limb(new(-0.028f, low - 0.042f, at - 0.07f), new(-0.17f, low - 0.2f, at - 0.33f), 0.066f, 0.1f, sleeve),
            Limb(
                new(-0.024f, low - 0.037f, at - 0.058f),
                new(-0.036f, low - 0.052f, at - 0.085f),
                0.07f,
                0.074f,
                glove.Lit(0.75f)
            ),
            // The thumb lies along the near side.
            Finger(
                0.0125f,
                glove,
                new(-0.03f, low - 0.03f, at - 0.05f),
                new(-side - 0.006f, low - 0.004f, at - 0.018f),
                new(-side - 0.002f, low + 0.016f, at + 0.014f),
                new(-side + 0.002f, low + 0.022f, at + 0.036f)
            ),
        };
        for (var finger = 0; finger < 4; finger++)
        {
            var along = at + 0.034f - finger * 0.0215f;
            parts.Add(
                Finger(
                    0.0108f,
                    glove,
                    new(-0.012f, low - 0.014f, along),
                    new(side * 0.7f, low - 0.012f, along + 0.004f),
                    new(side + 0.002f, low + 0.008f, along + 0.006f),
                    new(side - 0.001f, low + 0.028f, along + 0.006f)
                )
            );
        }
        return Build.Group([.. parts]);
    }

    static Part Finger(float thickness, Colour colour, params ReadOnlySpan<Vector3> joints) =>
        Build.Group(
            Build.Pipe(thickness, colour, 8, joints).Smooth(75),
            Build.Ball(thickness, colour, sides: 8).Smooth(75).At(joints[^1] - new Vector3(0, thickness, 0))
        );

    /// <summary>A round limb that gets thicker or thinner on its way.</summary>
    static Part Limb(Vector3 from, Vector3 to, float width, float endWidth, Colour colour)
    {
        var length = Vector3.Distance(from, to);
        return Build
            .Loft(
                colour,
                14,
                Across(0, width * 0.8f),
                Across(length * 0.08f, width),
                Across(length * 0.92f, endWidth),
                Across(length, endWidth * 0.85f)
            )
            .Smooth(70)
            .Turned(Rotation.Looking(to - from))
            .At(from);

        static Section Across(float along, float width) =>
            new(along, width, -width * 0.36f, width * 0.36f, Square: 0.1f);
    }
}
