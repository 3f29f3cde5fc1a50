using System.Runtime.CompilerServices;

/// <summary>A box with any rotation.</summary>
public struct OBB
{
    public Vector3 c;

    /// <summary>The directions of the box's x, y and z axes, each of length 1.</summary>
    public Axes d;

    /// <summary>Half the size of the box along each of its directions.</summary>
    public Vector3 e;

    public OBB(Vector3 center, Vector3 dX, Vector3 dY, Vector3 dZ, Vector3 extents)
    {
        c = center;
        d[0] = dX;
        d[1] = dY;
        d[2] = dZ;
        e = extents;
    }

    [InlineArray(3)]
    public struct Axes
    {
        Vector3 first;
    }
}
