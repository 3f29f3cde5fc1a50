namespace Vaskel.Content;

/// <summary>Places rectangles on a sheet, the tallest in the lowest row.</summary>
static class Shelves
{
    /// <returns>Where each lies, and the height that all take together.</returns>
    public static ((int X, int Y)[] Places, int Height) Fill(int width, IReadOnlyList<(int Width, int Height)> sizes)
    {
        var places = new (int X, int Y)[sizes.Count];
        var (x, y, row) = (0, 0, 0);
        foreach (var index in Enumerable.Range(0, sizes.Count).OrderByDescending(index => sizes[index].Height))
        {
            if (x + sizes[index].Width > width)
                (x, y, row) = (0, y + row, 0);
            places[index] = (x, y);
            x += sizes[index].Width;
            row = Math.Max(row, sizes[index].Height);
        }
        return (places, y + row);
    }
}
