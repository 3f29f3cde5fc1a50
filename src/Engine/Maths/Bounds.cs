/*
 * Stores a box as its centre and half its size, and works out the corners from these on each call.
 * Growing a box or enclosing points goes by corners through FromMinMax, while the tests compare
 * distances from the centre with the extents. Growing or transforming returns a new box.
 */
namespace Vaskel;

/// <summary>A box aligned with the axes.</summary>
public record struct Bounds(Vector3 Centre, Vector3 Extents)
{
    public readonly Vector3 Min => Centre - Extents;

    public readonly Vector3 Max => Centre + Extents;

    public readonly Vector3 Size => Extents * 2;

    public static Bounds FromMinMax(Vector3 min, Vector3 max) => new((min + max) / 2, (max - min) / 2);

    /// <summary>The smallest box around the points; an empty box at the origin if there are none.</summary>
    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        // Without this, points[0] would throw. Growing the empty box with Including keeps the
        // origin inside.
        if (points.IsEmpty)
            return default;
        var min = points[0];
        var max = points[0];
        foreach (var point in points)
        {
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
        return FromMinMax(min, max);
    }

    public readonly bool Contains(Vector3 point) =>
        Vector3.Abs(point - Centre) is var away && away.X <= Extents.X && away.Y <= Extents.Y && away.Z <= Extents.Z;

    /// <summary>
    /// Boxes that only touch also count, as the comparisons include equality.
    /// </summary>
    public readonly bool Intersects(in Bounds other) =>
        Vector3.Abs(other.Centre - Centre) is var away
        && away.X <= Extents.X + other.Extents.X
        && away.Y <= Extents.Y + other.Extents.Y
        && away.Z <= Extents.Z + other.Extents.Z;

    public readonly Bounds Including(Vector3 point) => FromMinMax(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public readonly Bounds Including(in Bounds other) =>
        FromMinMax(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The box around this one after the matrix has moved and turned it.</summary>
    public readonly Bounds Transformed(in Matrix4x4 matrix)
    {
        // Absolute values keep opposite corners from cancelling out: extents (1, 1, 1) turned 45
        // degrees about Z become about (1.41, 1.41, 1). Translation affects only the centre.
        var extents =
            Vector3.Abs(new Vector3(matrix.M11, matrix.M12, matrix.M13)) * Extents.X
            + Vector3.Abs(new Vector3(matrix.M21, matrix.M22, matrix.M23)) * Extents.Y
            + Vector3.Abs(new Vector3(matrix.M31, matrix.M32, matrix.M33)) * Extents.Z;
        return new Bounds(Vector3.Transform(Centre, matrix), extents);
    }
}
