namespace Vaskel;

/// <summary>Where a ray or a moving sphere first touched a collider.</summary>
/// <param name="Distance">How far the ray, or the centre of the sphere, had gone.</param>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    /// <summary>The triangle of a <see cref="MeshCollider"/>'s mesh; -1 for other colliders.</summary>
    public int Triangle { get; init; } = -1;

    /// <summary>How near the point is to each corner of the triangle; the three add up to 1.</summary>
    public Vector3 Barycentric { get; init; }

    public Vector2 TextureCoordinate { get; init; }
}
