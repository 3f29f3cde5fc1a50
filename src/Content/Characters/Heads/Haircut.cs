namespace Vaskel.Content.Characters;

/// <summary>Hair as a layer on the skull, and hair that hangs down from it.</summary>
/// <param name="Layer">See <see cref="Skull.Layer"/>.</param>
/// <param name="Tail">Hangs or sits behind the head. Measured from the point below the chin.</param>
public sealed record Haircut(float[][] Layer, Func<Colour, Shape>? Tail = null)
{
    public static readonly Haircut Cropped = new([
        [0.7f, 0.7f, 0.7f, 0.7f, 0.7f, 0.7f, 0.7f],
        [0.7f, 0.7f, 0.7f, 0.7f, 0.7f, 0.7f, 0.7f],
        [0, 0, 0, 0.6f, 0.6f, 0.7f, 0.7f],
        [0, 0, 0, 0, 0.5f, 0.7f, 0.7f],
        [0, 0, 0, 0, 0.4f, 0.6f, 0.6f],
        [0, 0, 0, 0, 0, 0.5f, 0.5f],
    ]);

    /// <summary>Parted on top, thick in front.</summary>
    public static readonly Haircut Short = new([
        [1.6f, 1.6f, 1.6f, 1.6f, 1.6f, 1.6f, 1.6f],
        [2.6f, 2.5f, 2.2f, 1.7f, 1.6f, 1.6f, 1.7f],
        [1.5f, 1.3f, 0.6f, 1.2f, 1.2f, 1.4f, 1.5f],
        [0, 0, 0, 0, 1, 1.3f, 1.4f],
        [0, 0, 0, 0, 0.8f, 1.1f, 1.2f],
        [0, 0, 0, 0, 0, 1, 1],
        [0, 0, 0, 0, 0, 0.8f, 0.8f],
        [0, 0, 0, 0, 0, 0.5f, 0.6f],
    ]);

    /// <summary>What old men have left: hair round the back from ear to ear.</summary>
    public static readonly Haircut Balding = new([
        [],
        [],
        [0, 0, 0, 0, 0.7f, 1, 1],
        [0, 0, 0, 0, 1.3f, 1.5f, 1.4f],
        [0, 0, 0, 0, 1, 1.4f, 1.3f],
        [0, 0, 0, 0, 0, 1.1f, 1.1f],
    ]);

    /// <summary>Down to the jaw, and round it.</summary>
    public static readonly Haircut Bob = new([
        [1.7f, 1.7f, 1.7f, 1.7f, 1.7f, 1.7f, 1.7f],
        [2, 2.1f, 2.1f, 2.1f, 2.1f, 2.1f, 2.1f],
        [1.1f, 1.2f, 1.5f, 2, 2.2f, 2.3f, 2.3f],
        [0, 0, 0.5f, 1.6f, 2.3f, 2.5f, 2.4f],
        [0, 0, 0, 1.1f, 2.5f, 2.7f, 2.5f],
        [0, 0, 0, 0.9f, 2.7f, 2.9f, 2.6f],
        [0, 0, 0, 0.6f, 2.8f, 3, 2.7f],
        [0, 0, 0, 0, 2.8f, 3.1f, 2.8f],
        [0, 0, 0, 0, 1.8f, 2.6f, 2.4f],
    ]);

    /// <summary>Down to the jaw, and so close to the head that any headwear fits.</summary>
    public static readonly Haircut Sleek = new([
        [1.3f, 1.3f, 1.3f, 1.3f, 1.3f, 1.3f, 1.3f],
        [1.6f, 1.6f, 1.5f, 1.4f, 1.4f, 1.4f, 1.4f],
        [1, 1.1f, 1.2f, 1.2f, 1.2f, 1.3f, 1.3f],
        [0, 0, 0.4f, 1, 1.1f, 1.2f, 1.2f],
        [0, 0, 0, 0.8f, 1.1f, 1.3f, 1.3f],
        [0, 0, 0, 0.7f, 1.2f, 1.4f, 1.4f],
        [0, 0, 0, 0.5f, 1.3f, 1.5f, 1.5f],
        [0, 0, 0, 0, 1.3f, 1.6f, 1.6f],
        [0, 0, 0, 0, 0.9f, 1.3f, 1.4f],
    ]);

    /// <summary>Combed back into a knot.</summary>
    public static readonly Haircut Bun = new(
        combedBack,
        colour => Build.Ball(0.042f, colour, sides: 7).At(0, 0.11f, -0.142f)
    );

    public static readonly Haircut Ponytail = new(
        combedBack,
        colour =>
            Build.Pipe(
                0.024f,
                colour,
                5,
                new(0, 0.15f, -0.06f),
                new(0, 0.135f, -0.145f),
                new(0, 0.07f, -0.16f),
                new(0, -0.02f, -0.135f)
            )
    );

    /// <summary>Over the shoulders.</summary>
    public static readonly Haircut Long = new(
        [
            [1.7f, 1.7f, 1.7f, 1.7f, 1.7f, 1.7f, 1.7f],
            [2.1f, 2.1f, 2, 2, 2, 2, 2],
            [0.9f, 1, 1.3f, 1.8f, 2, 2, 2],
            [0, 0, 0.5f, 1.5f, 2, 2.2f, 2.1f],
            [0, 0, 0, 1, 2.1f, 2.3f, 2.2f],
            [0, 0, 0, 0.8f, 2.1f, 2.5f, 2.3f],
            [0, 0, 0, 0.5f, 2.2f, 2.6f, 2.4f],
            [0, 0, 0, 0, 2.2f, 2.7f, 2.6f],
            [0, 0, 0, 0, 1.8f, 2.8f, 2.8f],
        ],
        colour => Build.Box(0.15f, 0.2f, 0.045f, colour, bevel: 0.015f).Turned(pitch: -8).At(0, -0.12f, -0.085f)
    );

    /// <summary>The same cut below something tight: flat, and without what hangs down.</summary>
    public Haircut Pressed =>
        new([.. Layer.Select(row => Array.ConvertAll(row, static thickness => MathF.Min(thickness, 0.4f)))]);

    static float[][] combedBack =>
        [
            [0.9f, 0.9f, 0.9f, 0.9f, 0.9f, 0.9f, 0.9f],
            [1.3f, 1.2f, 1.1f, 1, 1, 1, 1],
            [0.6f, 0.5f, 0.5f, 0.8f, 0.9f, 1, 1],
            [0, 0, 0, 0, 0.9f, 1, 1],
            [0, 0, 0, 0, 0.7f, 1, 1],
            [0, 0, 0, 0, 0, 0.8f, 0.9f],
            [0, 0, 0, 0, 0, 0, 0.6f],
        ];
}
