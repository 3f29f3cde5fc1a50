using System.Diagnostics.CodeAnalysis;

// Casts at all registered meshes, or at those of some groups. The caller's arrays are reused if they have the right
// length.
public sealed partial class DRCS
{
    static readonly RayCache cachedRays = new();
    static readonly HitList found = new();
    static readonly List<DRCM> overlapped = [];
    static readonly SharedWork sharedWork = new();

    /// <summary>Finds the nearest mesh that a ray hits or, if there is none, the collider that stops it.</summary>
    /// <param name="ignoreColliders">Whether meshes behind that collider count.</param>
    /// <param name="groups">Null for all.</param>
    public static bool RayCast(
        DRCRay ray,
        float distance,
        DRCHitInfo hitInfo,
        bool ignoreColliders,
        string[]? groups = null
    )
    {
        var hits = Find(ray, distance, ignoreColliders, groups);
        if (hits.IsEmpty)
            return false;
        hits[0].CopyTo(hitInfo);
        return true;
    }

    /// <summary>Finds all meshes that a ray hits, nearest first, followed by the collider that stops it.</summary>
    /// <param name="ignoreColliders">Whether meshes behind that collider count.</param>
    /// <param name="groupsIDs">Null for all.</param>
    public static bool RayCastAll(
        DRCRay ray,
        float distance,
        [NotNullWhen(true)] ref DRCHitInfo[]? hitInfos,
        bool ignoreColliders,
        string[]? groupsIDs = null
    ) => HandOut(Find(ray, distance, ignoreColliders, groupsIDs), ref hitInfos);

    /// <summary>Finds all meshes that a sphere touches as it moves between two places, in order of contact.</summary>
    public static bool SphereCast(
        float radius,
        Vector3 oldPosition,
        Vector3 currentPosition,
        [NotNullWhen(true)] ref DRCHitInfo[]? hitInfo,
        string[]? groupIDs = null
    )
    {
        found.Clear();
        Ask(new MeshCast(null, 0, radius, oldPosition, currentPosition), float.MaxValue, groupIDs);
        return HandOut(found.Hits, ref hitInfo);
    }

    /// <summary>Finds all meshes that a sphere overlaps.</summary>
    public static bool OverlapSphere(
        Vector3 center,
        float radius,
        [NotNullWhen(true)] ref DRCM[]? overlappedObjects,
        bool includeExcludedObjects,
        bool testTriangleMesh,
        string[]? groupIDs = null
    )
    {
        Collect(
            (center, radius, includeExcludedObjects, testTriangleMesh),
            groupIDs,
            static (mesh, q) =>
                mesh.OverlapSphere(q.center, q.radius, overlapped, q.includeExcludedObjects, q.testTriangleMesh)
        );
        return HandOut(ref overlappedObjects);
    }

    /// <summary>Finds all meshes that a box overlaps.</summary>
    /// <param name="extents">Half the size of the box.</param>
    public static bool OverlapBox(
        Vector3 center,
        Vector3 extents,
        Quaternion boxOrientation,
        [NotNullWhen(true)] ref DRCM[]? overlappedObjects,
        bool includeExcludedObjects,
        bool testTriangleMesh,
        string[]? groupIDs = null
    )
    {
        var box = new OBB(
            center,
            Vector3.Transform(Vector3.UnitX, boxOrientation),
            Vector3.Transform(Vector3.UnitY, boxOrientation),
            Vector3.Transform(Vector3.UnitZ, boxOrientation),
            extents
        );
        Collect(
            (box, boxOrientation, includeExcludedObjects, testTriangleMesh),
            groupIDs,
            static (mesh, q) =>
                mesh.OverlapBox(q.box, q.boxOrientation, overlapped, q.includeExcludedObjects, q.testTriangleMesh)
        );
        return HandOut(ref overlappedObjects);
    }

    /// <summary>Collects the meshes of the groups that overlap the query's shape.</summary>
    static void Collect<TQuery>(in TQuery query, string[]? groups, Action<DRCM, TQuery> overlap)
    {
        overlapped.Clear();
        foreach (var mesh in DRCSObjects)
        {
            if (mesh.Alive() && IsIn(groups, mesh))
                mesh.Try(overlap, query);
        }
    }

    /// <returns>Valid until the next cast.</returns>
    static ReadOnlySpan<DRCHitInfo> Find(DRCRay ray, float distance, bool ignoreColliders, string[]? groups)
    {
        if (distance == 0)
        {
            Log.Warning("DRCS.WARNING: USE DISTANCES GREATER THAN ZERO.");
            return [];
        }
        var caching = Settings is { cachingRays: true };
        if (caching && cachedRays.Find(ray, distance, ignoreColliders, groups) is { } known)
            return known.Hits;
        found.Clear();
        var stop = default(RayHit);
        var isStopped = LayerMask != 0 && Physics.RayCast(ray.P0, ray.P1, out stop, distance, LayerMask);
        var limit = isStopped && !ignoreColliders ? stop.Distance : distance;
        Ask(new MeshCast(ray, distance, 0, default, default), limit, groups);
        if (isStopped)
            AppendCollider(stop);
        if (caching)
            cachedRays.Add(ray, distance, ignoreColliders, groups, found.Hits);
        return found.Hits;
    }

    /// <summary>Collects the hits of a cast up to a distance.</summary>
    static void Ask(in MeshCast cast, float limit, string[]? groups)
    {
        if (UseMT)
            SearchTogether(cast, groups);
        foreach (var mesh in DRCSObjects)
        {
            if (!mesh.Alive())
            {
                if (cast.Ray != null)
                    ReportMissing();
            }
            else if (UseMT)
            {
                mesh.Try(static (mesh, q) => Keep(q.cast.Answer(mesh, found.Spare), q.limit), (cast, limit));
            }
            else if (IsWanted(groups, mesh))
            {
                mesh.Try(static (mesh, q) => Keep(q.cast.Cast(mesh, found.Spare), q.limit), (cast, limit));
            }
        }
    }

    static void SearchTogether(in MeshCast cast, string[]? groups)
    {
        sharedWork.Start(cast, DRCSObjects.Count);
        foreach (var mesh in DRCSObjects)
        {
            if (mesh.Alive() && IsIn(groups, mesh))
                sharedWork.Add(mesh);
            else
                mesh?.ToProcess = false;
        }
        sharedWork.Finish();
    }

    static void Keep(bool isHit, float limit)
    {
        if (isHit && found.Spare.hitDistance <= limit)
            found.Insert();
    }

    static bool IsIn(string[]? groups, DRCM mesh) => groups == null || groups.Contains(mesh.DRCGroupID);

    /// <summary>Callers that name groups get hidden meshes too.</summary>
    static bool IsWanted(string[]? groups, DRCM mesh) =>
        groups != null
            ? groups.Contains(mesh.DRCGroupID)
            : mesh.SceneObject.ActiveInHierarchy && mesh.rootTransform is { SceneObject.ActiveInHierarchy: true };

    static void AppendCollider(in RayHit stop)
    {
        var hit = found.Spare;
        hit.Clear();
        hit.hitObject = stop.Collider.SceneObject;
        hit.hitObjectRenderer = stop.Collider.Get<Renderer>();
        hit.shapeTransform = stop.Collider.Transform;
        hit.hitPoint = stop.Point;
        hit.hitNormal = stop.Normal;
        hit.hitDistance = stop.Distance;
        hit.barycentricCoordinate = stop.Barycentric;
        hit.textureCoordinates = stop.TextureCoordinate;
        hit.triangleIndex = stop.Triangle;
        hit.drcTagName = stop.Collider.SceneObject.Tag;
        hit.hitObjectType = ObjectType.Collider;
        found.Append();
    }

    static bool HandOut(ReadOnlySpan<DRCHitInfo> hits, [NotNullWhen(true)] ref DRCHitInfo[]? hitInfos)
    {
        if (hits.IsEmpty)
            return false;
        if (hitInfos?.Length != hits.Length)
            hitInfos = new DRCHitInfo[hits.Length];
        for (var i = 0; i < hits.Length; i++)
            hits[i].CopyTo(hitInfos[i] ??= new DRCHitInfo());
        return true;
    }

    static bool HandOut([NotNullWhen(true)] ref DRCM[]? overlappedObjects)
    {
        if (overlapped.Count == 0)
            return false;
        if (overlappedObjects?.Length != overlapped.Count)
            overlappedObjects = new DRCM[overlapped.Count];
        overlapped.CopyTo(overlappedObjects);
        return true;
    }
}
