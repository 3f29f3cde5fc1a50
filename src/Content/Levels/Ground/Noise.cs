namespace Vaskel.Content;

/// <summary>Smooth unevenness over the plane, from -1 to 1, the same every time.</summary>
static class Noise
{
    /// <param name="size">Metres from one bump to the next.</param>
    public static float At(Vector2 place, float size)
    {
        var (x, y) = (place.X / size, place.Y / size);
        var (column, row) = (MathF.Floor(x), MathF.Floor(y));
        var (right, up) = (Eased(x - column), Eased(y - row));
        var (i, j) = ((int)column, (int)row);
        return Blend.Linear(
            Blend.Linear(Value(i, j), Value(i + 1, j), right),
            Blend.Linear(Value(i, j + 1), Value(i + 1, j + 1), right),
            up
        );
    }

    static float Eased(float share) => share * share * (3 - 2 * share);

    static float Value(int column, int row)
    {
        var mixed = unchecked((uint)(column * 374761393 + row * 668265263));
        mixed = (mixed ^ (mixed >> 13)) * 1274126177;
        return (mixed ^ (mixed >> 16)) / (float)uint.MaxValue * 2 - 1;
    }
}
