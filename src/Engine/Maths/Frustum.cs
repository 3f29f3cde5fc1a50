using System.Runtime.CompilerServices;

namespace Vaskel;

/// <summary>The space that a camera sees: six planes facing inwards, left, right, bottom, top, near and far.</summary>
[InlineArray(6)]
public struct Frustum
{
    Plane first;

    public Frustum(in Matrix4x4 viewProjection)
    {
        var m = Matrix4x4.Transpose(viewProjection);
        var (x, y, z, w) = (Row(m, 0), Row(m, 1), Row(m, 2), Row(m, 3));
        this[0] = Facing(w + x);
        this[1] = Facing(w - x);
        this[2] = Facing(w + y);
        this[3] = Facing(w - y);
        this[4] = Facing(w + z);
        this[5] = Facing(w - z);
    }

    /// <summary>Whether any of the box may be visible. Large boxes near a corner can wrongly pass.</summary>
    public readonly bool Intersects(in Bounds box)
    {
        foreach (ref readonly var plane in this[..])
        {
            if (Plane.DotCoordinate(plane, box.Centre) < -Vector3.Dot(Vector3.Abs(plane.Normal), box.Extents))
                return false;
        }
        return true;
    }

    /// <summary>Whether any of the box may be visible somewhere along a movement.</summary>
    public readonly bool Intersects(in Bounds box, Vector3 way)
    {
        foreach (ref readonly var plane in this[..])
        {
            var nearest = Plane.DotCoordinate(plane, box.Centre) + MathF.Max(0, Vector3.Dot(plane.Normal, way));
            if (nearest < -Vector3.Dot(Vector3.Abs(plane.Normal), box.Extents))
                return false;
        }
        return true;
    }

    static Plane Facing(Vector4 plane) => Plane.Normalize(new Plane(plane));

    static Vector4 Row(in Matrix4x4 m, int row) => new(m[row, 0], m[row, 1], m[row, 2], m[row, 3]);
}
