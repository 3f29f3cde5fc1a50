namespace Vaskel.Content;

/// <summary>
/// Builds houses from a drawing of each wall: a word for each opening, a line for each storey, the highest first. The
/// words are "window", "shutters", "closed", "door", "gate", "shop", "balcony", "church" for a tall round window, and
/// "-" for plain wall.
/// </summary>
public static class House
{
    public const float Storey = 2.9f;

    /// <summary>The height of the ground floor; the foundation reaches as far down as slopes need.</summary>
    public const float Floor = 0.4f;
    const float Foundation = 3;

    /// <summary>The walls of a house, with their openings, up to the roof.</summary>
    public static Part Walls(float width, float depth, Paint paint, string front, string sides, string? back = null)
    {
        var height = Lines(front).Length * Storey;
        return Build.Group(
            Build.SmallParts(0.1f),
            Build.Detail(
                Tube(width, height, depth, paint.Walls).Of(paint.Surface).Grounded(2.2f, 0.16f).At(y: Floor),
                Tube(width, Floor + Foundation, depth, Stone.Plain).Of(Surfaces.Masonry).At(y: -Foundation)
            ),
            Build.FromAfar(
                Tube(width, height + Floor + Foundation, depth, paint.Walls).Grounded(2.2f).At(y: -Foundation)
            ),
            Wall(width, depth, paint, front),
            Wall(depth, width, paint, sides).Turned(90),
            Wall(width, depth, paint, back ?? sides).Turned(180),
            Wall(depth, width, paint, sides).Turned(-90)
        );
    }

    /// <summary>A roof over walls with this many storeys, with gables at the front and the back.</summary>
    public static Part Roof(float width, float depth, int storeys, float rise, Paint paint) =>
        Build
            .Group(
                Gables(width, rise, depth, paint.Walls).Of(paint.Surface),
                Roofs.Gabled(width, depth, rise, paint.Roof).At(y: 0.1f)
            )
            .At(y: Floor + storeys * Storey);

    /// <summary>A roof that falls to all four sides. The ridge runs forward: width must not exceed depth.</summary>
    public static Part HippedRoof(float width, float depth, int storeys, float rise, Paint paint) =>
        Roofs.Hipped(width, depth, rise, paint.Roof).At(y: Floor + storeys * Storey + 0.1f);

    public static Part Chimney(float height) =>
        Build.Group(
            Tube(0.7f, height, 0.7f, Stone.Light),
            Build.Detail(
                Build.Box(0.9f, 0.15f, 0.9f, Stone.Plain).At(y: height),
                Build.Box(0.5f, 0.3f, 0.5f, RoofTile.Brown).At(y: height + 0.15f)
            )
        );

    /// <summary>Four walls, open above and below where nobody looks in.</summary>
    static Shape Tube(float width, float height, float depth, Colour colour)
    {
        var (x, z) = (width / 2, depth / 2);
        return Build.Merge(
            Wall(new(x, 0, z), new(-x, 0, z)),
            Wall(new(-x, 0, z), new(-x, 0, -z)),
            Wall(new(-x, 0, -z), new(x, 0, -z)),
            Wall(new(x, 0, -z), new(x, 0, z))
        );

        Shape Wall(Vector3 from, Vector3 to)
        {
            var up = new Vector3(0, height, 0);
            return Build.Side(colour, from, from + up, to + up, to);
        }
    }

    /// <summary>The walls under the two ends of a roof.</summary>
    static Shape Gables(float width, float rise, float depth, Colour colour)
    {
        var (left, right, top) = (new Vector3(-width / 2, 0, 0), new Vector3(width / 2, 0, 0), new Vector3(0, rise, 0));
        var end = new Vector3(0, 0, depth / 2);
        return Build.Merge(
            Build.Side(colour, right + end, top + end, left + end),
            Build.Side(colour, left - end, top - end, right - end)
        );
    }

    static Group Wall(float width, float depth, Paint paint, string drawing)
    {
        var openings = new List<Part>();
        var lines = Lines(drawing);
        for (var row = 0; row < lines.Length; row++)
        {
            var words = lines[row].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var floor = Floor + (lines.Length - 1 - row) * Storey;
            for (var i = 0; i < words.Length; i++)
            {
                if (Opening(words[i], paint) is { } opening)
                    openings.Add(opening.At(width * ((i + 0.5f) / words.Length - 0.5f), floor, depth / 2));
            }
        }
        return Build.Group([.. openings]);
    }

    static string[] Lines(string drawing) => drawing.Split('\n', StringSplitOptions.RemoveEmptyEntries);

    static Part? Opening(string word, Paint paint) =>
        word switch
        {
            "-" => null,
            "window" => Openings.Window(),
            "shutters" => Openings.ShutteredWindow(paint),
            "closed" => Openings.ClosedWindow(paint),
            "door" => Openings.Door(paint),
            "gate" => Openings.Gate(paint),
            "shop" => Openings.Awning(paint),
            "balcony" => Openings.Balcony(paint),
            "church" => Openings.ChurchWindow(),
            _ => throw new ArgumentException($"A house has no \"{word}\""),
        };
}
