namespace Vaskel.Content.Characters;

/// <summary>The outline of a body or a garment at one height.</summary>
/// <param name="Height">
/// Metres above the ground, on a person of the planned height at ease. Also for arms, since they hang.
/// </param>
/// <param name="Width">From the middle to the side, in metres.</param>
/// <param name="Depth">From the middle to the front.</param>
/// <param name="Forward">How far the middle lies in front of the bones.</param>
/// <param name="Square">0 for an oval, 1 for a rectangle.</param>
public readonly record struct Slice(float Height, float Width, float Depth, float Forward = 0, float Square = 0)
{
    /// <summary>How many degrees the outline reaches to each side of the front, if it doesn't go all round.</summary>
    public float Arc { get; init; } = 180;

    /// <summary>The same outline farther out.</summary>
    public Slice Eased(float by) => this with { Width = Width + by, Depth = Depth + by };

    /// <summary>An outline on a smooth line from the second to the third of four.</summary>
    public static Slice Between(in Slice a, in Slice b, in Slice c, in Slice d, float share) =>
        new(
            Blend.Linear(b.Height, c.Height, share),
            Smooth(a.Width, b.Width, c.Width, d.Width, share),
            Smooth(a.Depth, b.Depth, c.Depth, d.Depth, share),
            Smooth(a.Forward, b.Forward, c.Forward, d.Forward, share),
            Blend.Linear(b.Square, c.Square, share)
        )
        {
            Arc = Blend.Linear(b.Arc, c.Arc, share),
        };

    // A Catmull-Rom curve.
    static float Smooth(float a, float b, float c, float d, float t) =>
        b + t / 2 * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
}
