namespace Vaskel.Content.Screens;

/// <summary>A ball of radius 1, made of triangles of nearly the same size.</summary>
static class Geodesic
{
    /// <summary>Each has its corners clockwise as seen from outside.</summary>
    /// <param name="divisions">Into how many parts each edge of the icosahedron is divided.</param>
    public static IEnumerable<Vector3[]> Triangles(int divisions)
    {
        foreach (var (a, b, c) in Icosahedron())
        {
            for (var row = 0; row < divisions; row++)
            {
                for (var column = 0; row + column < divisions; column++)
                {
                    yield return [At(row, column), At(row + 1, column), At(row, column + 1)];
                    if (row + column + 1 < divisions)
                        yield return [At(row + 1, column), At(row + 1, column + 1), At(row, column + 1)];
                }
            }

            Vector3 At(int row, int column) => (a * (divisions - row - column) + b * row + c * column).Normalised();
        }
    }

    static IEnumerable<(Vector3, Vector3, Vector3)> Icosahedron()
    {
        const float ring = 26.565f; // the latitude of all corners except the poles
        for (var east = 0; east < 360; east += 72)
        {
            var (upper, nextUpper) = (World.At(ring, east), World.At(ring, east + 72));
            var (lower, nextLower) = (World.At(-ring, east + 36), World.At(-ring, east + 108));
            yield return (Vector3.UnitY, nextUpper, upper);
            yield return (upper, nextUpper, lower);
            yield return (nextUpper, nextLower, lower);
            yield return (lower, nextLower, -Vector3.UnitY);
        }
    }
}
