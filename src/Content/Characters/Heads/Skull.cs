namespace Vaskel.Content.Characters;

/// <summary>
/// The shape of a head, in centimetres from below its chin. Hair, beards and hats are layers on it that say how thick
/// they are at each of its points.
/// </summary>
public sealed class Skull
{
    const float Centimetre = 0.01f;

    static readonly Vector3 middle = new(0, 0.11f, -0.01f);

    // Layers begin a little below the skin, so that their edges can't be seen from the side.
    const float Sunken = -0.3f;

    // From below the jaw up to the crown, each row from the middle of the face round the right to the back.
    static readonly Vector3[][] rows =
    [
        [
            new(0, 3.6f, 1),
            new(0, 3.6f, 1),
            new(0, 3.6f, 1),
            new(0, 3.6f, 1),
            new(0, 3.6f, 1),
            new(0, 3.6f, 1),
            new(0, 3.6f, 1),
        ],
        [
            new(0, 0, 8.6f),
            new(2, 0.1f, 8.3f),
            new(4.3f, 1.1f, 6.2f),
            new(6, 3, 2.6f),
            new(6.5f, 5, -0.8f),
            new(4.6f, 5, -6.2f),
            new(0, 5, -7.6f),
        ],
        [
            new(0, 2.2f, 9.7f),
            new(2, 2.3f, 9.3f),
            new(4.8f, 3.2f, 6.9f),
            new(6.6f, 4.9f, 3.1f),
            new(7, 6.6f, -0.6f),
            new(5.3f, 6.6f, -7),
            new(0, 6.6f, -8.8f),
        ],
        [
            new(0, 4.6f, 9.9f),
            new(2.3f, 4.6f, 9.3f),
            new(5.4f, 5.3f, 7),
            new(7.1f, 6.6f, 3.3f),
            new(7.4f, 8.2f, -0.5f),
            new(6, 8.2f, -7.8f),
            new(0, 8.2f, -9.7f),
        ],
        [
            new(0, 6.7f, 10.1f),
            new(1.9f, 6.8f, 9.7f),
            new(5.7f, 7.5f, 7.4f),
            new(7.4f, 8.4f, 3.5f),
            new(7.6f, 9.7f, -0.4f),
            new(6.5f, 9.8f, -8.2f),
            new(0, 9.8f, -10.2f),
        ],
        [
            new(0, 10.2f, 10),
            new(1.7f, 10.1f, 9.1f),
            new(5.9f, 10, 7.3f),
            new(7.6f, 10.6f, 3.6f),
            new(7.7f, 11.4f, -0.4f),
            new(6.9f, 11.5f, -8.3f),
            new(0, 11.5f, -10.5f),
        ],
        [
            new(0, 12.4f, 9.5f),
            new(1.6f, 12.4f, 8.5f),
            new(5.6f, 12.3f, 6.9f),
            new(7.5f, 12.6f, 3.3f),
            new(7.8f, 13.1f, -0.5f),
            new(7.1f, 13.2f, -8.3f),
            new(0, 13.2f, -10.6f),
        ],
        [
            new(0, 14.2f, 10.2f),
            new(1.9f, 14.4f, 9.9f),
            new(5.6f, 14.4f, 7.6f),
            new(7.6f, 14.6f, 3.2f),
            new(7.9f, 14.9f, -0.7f),
            new(7.2f, 15, -8.2f),
            new(0, 15, -10.4f),
        ],
        [
            new(0, 18, 9.3f),
            new(2.4f, 18, 8.9f),
            new(5.2f, 17.9f, 7),
            new(7.2f, 17.9f, 2.8f),
            new(7.6f, 18, -1),
            new(6.9f, 17.8f, -7.6f),
            new(0, 17.8f, -9.6f),
        ],
        [
            new(0, 21.6f, 6.2f),
            new(2, 21.6f, 6),
            new(4, 21.5f, 4.4f),
            new(5.6f, 21.4f, 1.2f),
            new(5.9f, 21.3f, -1.8f),
            new(5.2f, 21, -6),
            new(0, 21, -7.6f),
        ],
        [
            new(0, 23.4f, -1),
            new(0, 23.4f, -1),
            new(0, 23.4f, -1),
            new(0, 23.4f, -1),
            new(0, 23.4f, -1),
            new(0, 23.4f, -1),
            new(0, 23.4f, -1),
        ],
    ];

    /// <summary>From the head's bone to the point below the chin.</summary>
    public static readonly Vector3 Place = new(0, -0.015f, 0);

    readonly Vector3[][] points;

    /// <param name="jaw">How broad the lower face is; 1 is a man's.</param>
    public Skull(float jaw) =>
        points = Array.ConvertAll(rows, row => Array.ConvertAll(row, point => Formed(point, jaw)));

    /// <summary>The skin, from the jaw to the crown.</summary>
    public Shape Skin(Colour colour) =>
        Both(Stretched(colour, (row, column) => points[row][column], static (_, _) => true));

    /// <param name="thickness">
    /// Centimetres above the skin, from the crown down. Each row runs from the middle of the face to the middle of the
    /// back. Missing values are 0, and where all are 0 there is no layer.
    /// </param>
    public Shape Layer(Colour colour, params float[][] thickness)
    {
        return Both(
            Stretched(
                colour,
                (row, column) => Raised(points[row][column], Thick(row, column)),
                (row, column) =>
                    Thick(row, column) > 0
                    || Thick(row + 1, column) > 0
                    || Thick(row, column + 1) > 0
                    || Thick(row + 1, column + 1) > 0
            )
        );

        float Thick(int row, int column)
        {
            var line = points.Length - 1 - row;
            return line < thickness.Length && column < thickness[line].Length ? thickness[line][column] : 0;
        }
    }

    /// <summary>A piece on both sides of the face.</summary>
    public static Shape Both(Shape right) => Build.Merge(right, Build.Merge(right.Scaled(-1, 1, 1)));

    /// <summary>A flat piece on the face, its corners in centimetres.</summary>
    public static Shape Piece(Colour colour, params ReadOnlySpan<Vector3> corners)
    {
        var scaled = new Vector3[corners.Length];
        for (var i = 0; i < scaled.Length; i++)
            scaled[i] = corners[i] * Centimetre;
        var front = Vector3.Zero;
        for (var i = 1; i + 1 < scaled.Length; i++)
            front += Vector3.Cross(scaled[i] - scaled[0], scaled[i + 1] - scaled[0]);
        if (Vector3.Dot(front, scaled[0] + scaled[^1] - 2 * middle) < 0)
            Array.Reverse(scaled);
        return Build.Side(colour, scaled);
    }

    // The jaw's width counts fully at the chin and not at all at the eyes.
    static Vector3 Formed(Vector3 point, float jaw)
    {
        var share = Math.Clamp((12 - point.Y) / 9, 0, 1) * Math.Clamp((point.Z + 6) / 6, 0, 1);
        return point with { X = point.X * Blend.Linear(1, jaw, share) };
    }

    static Vector3 Raised(Vector3 point, float thickness)
    {
        var middle = new Vector3(0, Math.Clamp(point.Y, 6, 14), Math.Clamp(point.Z, -3, 1));
        return point + (point - middle).Normalised() * (thickness > 0 ? thickness : Sunken);
    }

    Shape Stretched(Colour colour, Func<int, int, Vector3> place, Func<int, int, bool> isThere)
    {
        var pieces = new List<Shape>();
        for (var row = 0; row + 1 < points.Length; row++)
        {
            for (var column = 0; column + 1 < points[row].Length; column++)
            {
                if (!isThere(row, column))
                    continue;
                var (a, b) = (place(row, column), place(row, column + 1));
                var (c, d) = (place(row + 1, column + 1), place(row + 1, column));
                pieces.Add(
                    c.IsNear(d) ? Piece(colour, a, b, c)
                    : a.IsNear(b) ? Piece(colour, b, c, d)
                    : Piece(colour, a, b, c, d)
                );
            }
        }
        return Build.Merge(pieces);
    }
}
