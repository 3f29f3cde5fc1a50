using Vaskel.Content.Screens;
using Figure = Vaskel.Content.Screens.Figure;

namespace Vaskel.Content;

/// <summary>Raises flat figures to bodies: an emblem on a medal, a coin or a chest.</summary>
public static class Relief
{
    /// <summary>The outline of an icon. It is exact only close to the icon's edge, which is enough here.</summary>
    public static Figure FigureOf(AtlasSprite icon)
    {
        var units = icon.Size.Y / Figure.IconSide;
        return new(at => 0.5f - icon.Paint(at * units, units).A);
    }

    /// <summary>Stands upright, centred on the origin, and rises from there along z.</summary>
    /// <param name="side">The size of the icon's square in metres.</param>
    /// <param name="cells">How many cells lie along each side: twice as many make twice the triangles.</param>
    public static Shape Of(Figure figure, float side, float depth, Colour colour, int cells = 56)
    {
        List<Corner> corners = [];
        for (var row = 0; row < cells; row++)
        {
            for (var column = 0; column < cells; column++)
            {
                var width = 1;
                while (IsWithin(column, row) && column + width < cells && IsWithin(column + width, row))
                    width++;
                AddCell(Square(column, row, width));
                column += width - 1;
            }
        }
        return new Shape(Thinning.Of(corners, side / cells * 0.1f)).Flat();

        bool IsWithin(int column, int row) => Array.TrueForAll(Square(column, row, 1), at => figure.Distance(at) < 0);

        Vector2[] Square(int column, int row, int width) =>
            Array.ConvertAll<Vector2, Vector2>(
                [new(column, row), new(column + width, row), new(column + width, row + 1), new(column, row + 1)],
                corner => corner * (Figure.IconSide / cells)
            );

        void AddCell(Vector2[] square)
        {
            var outline = Cut(figure, square);
            for (var i = 2; i < outline.Count; i++)
                Add(colour, Top(outline[0].At), Top(outline[i - 1].At), Top(outline[i].At));
            foreach (var (from, to) in outline.Zip([.. outline.Skip(1), .. outline.Take(1)]))
            {
                if (!from.Leaves)
                    continue;
                var (a, b) = (Top(from.At), Top(to.At));
                Add(colour.Lit(0.7f), a, a with { Z = 0 }, b, b, a with { Z = 0 }, b with { Z = 0 });
            }
        }

        // Seen from the front, x runs to the left.
        Vector3 Top(Vector2 at) => new((new Vector2(0.5f) - at / Figure.IconSide) * side, depth);

        void Add(Colour paint, params Vector3[] places) =>
            corners.AddRange(places.Select(place => new Corner(place, Vector3.UnitZ, paint)));
    }

    /// <summary>The part of a square within a figure, and the corners where the figure's edge leaves it.</summary>
    static List<(Vector2 At, bool Leaves)> Cut(Figure figure, Vector2[] square)
    {
        List<(Vector2, bool)> outline = [];
        foreach (var (from, to) in square.Zip([.. square[1..], square[0]]))
        {
            var (here, there) = (figure.Distance(from), figure.Distance(to));
            if (here < 0)
                outline.Add((from, false));
            if (here < 0 != there < 0)
                outline.Add((Blend.Linear(from, to, here / (here - there)), here < 0));
        }
        return outline;
    }
}
