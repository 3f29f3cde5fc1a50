/// <summary>A line from a point in one direction, for casts against meshes.</summary>
public sealed class DRCRay
{
    /// <summary>The origin.</summary>
    public Vector3 P0;

    /// <summary>The direction.</summary>
    public Vector3 P1;

    public DRCRay() { }

    public DRCRay(Vector3 p0, Vector3 p1)
    {
        P0 = p0;
        P1 = p1;
    }

    public DRCRay(Ray engineRay)
        : this(engineRay.Origin, engineRay.Direction) { }

    public DRCRay(Transform t)
        : this(t.Position, t.Forward) { }

    public Vector3 GetPoint(float distance) => P0 + P1 * distance;

    public Ray ToEngineRay() => new(P0, P1);

    public DRCRay CopyTo() => new(P0, P1);

    public void CopyTo(DRCRay r)
    {
        r.P0 = P0;
        r.P1 = P1;
    }

    /// <summary>Whether both rays are the same but for rounding.</summary>
    public bool Equals(DRCRay r) => P0.IsNear(r.P0) && P1.IsNear(r.P1);
}
