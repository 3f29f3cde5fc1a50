using System.Globalization;

namespace Vaskel.Content;

/// <summary>A blue board on two posts that says how far it is from the shooting position. It faces forward.</summary>
public static class DistanceBoard
{
    const float Pitch = 0.42f; // from one digit to the next
    const float DigitWidth = 0.22f;
    const float DigitHeight = 0.44f;
    const float Stroke = 0.07f;
    const float Middle = 1.1f;

    // The way of the brush for each digit, over six points:  a b
    //                                                        c d
    //                                                        e f
    static readonly string[] digits =
    [
        "abfea",
        "bf",
        "abdcef",
        "abdcdfe",
        "acdbf",
        "bacdfe",
        "baefdc",
        "abf",
        "cabfecd",
        "dcabfe",
    ];

    public static SceneObject Make(int metres)
    {
        var text = metres.ToString(CultureInfo.InvariantCulture);
        var width = text.Length * Pitch + 0.2f;
        return Build.SmallObject(
            "Distance board",
            Build.Box(width, 0.75f, 0.04f, Cloth.Navy).At(y: Middle - 0.375f),
            Post().At(-width / 3),
            Post().At(width / 3),
            // Who stands before it has its left on their right.
            Build.Group([.. text.Select((digit, i) => Digit(digit - '0').At(((text.Length - 1) / 2f - i) * Pitch))]),
            Build.Solid(),
            Build.MadeOf("Wood")
        );
    }

    static Shape Post() => Build.Box(0.08f, Middle + 0.5f, 0.08f, Wood.Dark).At(0, -0.4f, -0.06f);

    static Shape Digit(int digit)
    {
        var points = digits[digit].Select(PointOf).ToList();
        return Build.Merge([.. points.Zip(points.Skip(1), Line)]);
    }

    static Vector2 PointOf(char letter)
    {
        var (row, column) = Math.DivRem(letter - 'a', 2);
        return new Vector2((0.5f - column) * DigitWidth, Middle + (1 - row) * DigitHeight / 2);
    }

    static Shape Line(Vector2 from, Vector2 to)
    {
        const float front = 0.06f; // closer to the board, it would flicker from afar
        var (low, high) = (
            Vector2.Min(from, to) - new Vector2(Stroke / 2),
            Vector2.Max(from, to) + new Vector2(Stroke / 2)
        );
        return Build.Side(
            Stone.Snow,
            new(low, front),
            new(high.X, low.Y, front),
            new(high, front),
            new(low.X, high.Y, front)
        );
    }
}
