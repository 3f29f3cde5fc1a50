// Tests whether shapes overlap the mesh. Tags are ignored here.
public abstract partial class DRCM
{
    /// <summary>Adds this component to the list if the sphere overlaps the mesh.</summary>
    /// <param name="testTriangleMesh">Whether it must touch a triangle, not just the box around the mesh.</param>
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

    /// <summary>Adds this component to the list if the box overlaps the mesh.</summary>
    /// <param name="boxOrientation">The rotation that gives the box its axes.</param>
    /// <param name="testTriangleMesh">Whether it must touch a triangle, not just the box around the mesh.</param>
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

    // A rigid mesh has its box even if its triangles couldn't be read.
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

    /// <param name="box">The matrix that turns a cube of size 1 around the origin into the box.</param>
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
