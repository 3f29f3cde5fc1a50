// Which shapes the mesh overlaps. Tags play no part here.
public abstract partial class DRCM
{
    /// <summary>Adds this component to the list when the sphere overlaps the mesh.</summary>
    /// <param name="testTriangleMesh">Whether it must reach a triangle; else the box around the mesh is enough.</param>
    public void OverlapSphere(
        Vector3 sphereCenter,
        float sphereRadius,
        List<DRCM> overlappedObjects,
        bool includeExcludedObjects,
        bool testTriangleMesh
    )
    {
        if (!CanOverlap(includeExcludedObjects))
            return;
        var box = renderComponent!.Bounds;
        var squaredRadius = sphereRadius * sphereRadius;
        if (Vector3.DistanceSquared(Vector3.Clamp(sphereCenter, box.Min, box.Max), sphereCenter) > squaredRadius)
            return;
        if (!testTriangleMesh || AnyTriangleInSphere(sphereCenter, squaredRadius))
            overlappedObjects.Add(this);
    }

    /// <summary>Adds this component to the list when the box overlaps the mesh.</summary>
    /// <param name="boxOrientation">The rotation that gives the box its axes.</param>
    /// <param name="testTriangleMesh">Whether it must touch a triangle; else the box around the mesh is enough.</param>
    public void OverlapBox(
        in OBB obb,
        Quaternion boxOrientation,
        List<DRCM> overlappedObjects,
        bool includeExcludedObjects,
        bool testTriangleMesh
    )
    {
        if (!CanOverlap(includeExcludedObjects))
            return;
        var box = renderComponent!.Bounds;
        if (!OverlapOBBOBB(obb, new OBB(box.Centre, Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, box.Extents)))
            return;
        if (!testTriangleMesh || AnyTriangleInBox(Rotation.Matrix(obb.c, boxOrientation, obb.e * 2)))
            overlappedObjects.Add(this);
    }

    // A rigid mesh has its box even when its triangles could not be read.
    bool CanOverlap(bool excludedToo) =>
        Running
        && renderComponent.Alive()
        && (excludedToo || !excludeFromSystem)
        && (initialized || objectType == ObjectType.RigidMesh);

    bool AnyTriangleInSphere(Vector3 centre, float squaredRadius)
    {
        var place = TakePose(anew: true);
        Pose();
        for (var i = 0; i < triangles.Length / 3; i++)
        {
            var (p0, p1, p2) = CornersOf(i, place);
            ClosestPointToTriangle(centre, p0, p1, p2, out var point);
            if (Vector3.DistanceSquared(point, centre) <= squaredRadius)
                return true;
        }
        return false;
    }

    /// <param name="box">Turns a cube of size one around the origin into the box.</param>
    bool AnyTriangleInBox(in Matrix4x4 box)
    {
        if (!Matrix4x4.Invert(box, out var toCube))
            return false;
        var place = TakePose(anew: true) * toCube;
        Pose();
        var cube = new Bounds(Vector3.Zero, new Vector3(0.5f));
        for (var i = 0; i < triangles.Length / 3; i++)
        {
            var (p0, p1, p2) = CornersOf(i, place);
            if (AABBIntersectTriangle(cube, p0, p1, p2))
                return true;
        }
        return false;
    }

    (Vector3, Vector3, Vector3) CornersOf(int triangle, in Matrix4x4 place)
    {
        var (p0, p1, p2) = CornersOf(triangle);
        return (Vector3.Transform(p0, place), Vector3.Transform(p1, place), Vector3.Transform(p2, place));
    }
}
