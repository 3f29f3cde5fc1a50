/// <summary>A line from a point in one direction, for casts against meshes.</summary>
public sealed class DRCRay
{
    /// <summary>The origin.</summary>
    public Vector3 P0;

    /// <summary>The direction.</summary>
    public Vector3 P1;

    /// <summary>Where a ray through the pointer starts: on the near plane of the main camera.</summary>
    public Vector3 mouseScreenPos;

    public Vector3 screenRayDir;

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

    /// <summary>
    /// The ray from the main camera through the pointer; without a direction if there is no such camera.
    /// </summary>
    public static DRCRay RayCastMouseClick() => RayCastMouseClick(Input.Pointer);

    public static DRCRay RayCastMouseClick(Vector2 mousePos) => RayCastMouseClick(Camera.Main, mousePos);

    /// <summary>The ray from a camera through a point on the screen, starting at the near plane.</summary>
    public static DRCRay RayCastMouseClick(Camera? cam, Vector2 mousePos) =>
        cam.Alive() ? new DRCRay(cam.ScreenRay(mousePos)) : new DRCRay();

    /// <summary>The ray straight out of the main camera.</summary>
    public static DRCRay RayCastMainCam() => Camera.Main is { } camera ? new DRCRay(camera.Transform) : new DRCRay();

    /// <summary>Makes this the ray from the main camera through the pointer.</summary>
    public void RayFromMouseClick()
    {
        RayCastMouseClick().CopyTo(this);
        (mouseScreenPos, screenRayDir) = (P0, P1);
    }

    public Vector3 GetPoint(float distance) => P0 + P1 * distance;

    public Ray ToEngineRay() => new(P0, P1);

    public DRCRay CopyTo() => new(P0, P1);

    public void CopyTo(DRCRay r)
    {
        r.P0 = P0;
        r.P1 = P1;
    }

    /// <summary>Whether both rays are the same except for rounding.</summary>
    public bool Equals(DRCRay r) => P0.IsNear(r.P0) && P1.IsNear(r.P1);
}
