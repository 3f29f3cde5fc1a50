// Finds what lies in the bullet's way. Colliders only tell which character may be hit; his triangles decide.
public sealed partial class ProjectileCore
{
    public const int rcMaxBlasts = 16;

    static readonly List<RayHit> colliderHits = [];
    static readonly DRCRay meshRay = new();
    static readonly DRCHitInfo meshHit = new();

    readonly List<RCHit> raycastHits = [];
    readonly List<int> brainsDRCTested = new(4); // in this step
    readonly List<int> brainsDRCHit = new(4);
    readonly List<RCHit> insideColliderHits = [];

    readonly record struct Way(Vector3 Start, Vector3 Direction, float Length)
    {
        public Vector3 End => Start + Direction * Length;
    }

    /// <summary>What the last step found, the nearest first; null for a blast index out of range.</summary>
    public List<RCHit>? GetRaycastHits() => blastIndex is >= 0 and < rcMaxBlasts ? raycastHits : null;

    /// <summary>Takes the hits that a test of this shot has found, for <see cref="Flags.UseLastRaycast"/>.</summary>
    public void TakeHits(List<RCHit> tried)
    {
        raycastHits.Clear();
        foreach (var hit in tried)
        {
            if (hit.blastIndex == blastIndex)
                raycastHits.Add(hit);
        }
    }

    /// <summary>Adds the colliders on a line, each with the brain or breakable object that it belongs to.</summary>
    public void DoRaycast(Vector3 pos, Vector3 dir, float dist, bool spherecast, int layerMask, List<RCHit> rcHits)
    {
        Physics.SphereCastAll(pos, spherecast ? raycastRadius : 0, dir, colliderHits, dist, layerMask);
        foreach (var found in colliderHits)
        {
            if (found.Collider is CharacterCapsule)
                continue;
            var struck = found.Collider.SceneObject;
            var hit = new RCHit();
            hit.InitFromRaycastHit(found);
            hit.blastIndex = blastIndex;
            hit.aiBrain = struck.GetAbove<AIBrain>();
            if (hit.aiBrain == null && struck.Get<DestructionCollider>() != null)
                hit.destruction = struck.GetAbove<DestructionBase>();
            rcHits.Add(hit);
        }
        colliderHits.Clear();
    }

    /// <summary>Makes sure that an enemy's shot hits its target, even if no collider lies on its line.</summary>
    public void CheckAddEnemyTargetHit(float rayDist, List<RCHit> rcHits)
    {
        if (!targetChar.Alive() || targetChar.GetAIBrain() is not { } target)
            return;
        if (IndexOf(rcHits, target) is >= 0 and var found)
        {
            rcHits[found] = rcHits[found] with { blockingHit = true };
            return;
        }
        var toTarget = Vector3.Distance(pos, targetPos);
        if (toTarget > rayDist && !GetFlag(Flags.InstantHit))
            return;
        rcHits.Add(
            new RCHit
            {
                point = targetPos,
                distance = toTarget,
                aiBrain = target,
                blastIndex = blastIndex,
                blockingHit = true,
            }
        );
    }

    /// <summary>
    /// Whether a hit on a collider counts. On a character, only a triangle in the way counts, and the hit moves to it.
    /// </summary>
    public bool DRCCollisionTest(Vector3 rayPos, Vector3 rayDir, float rayDist, ref RCHit rcHit)
    {
        rcHit.drcAvailable = false;
        if (!rcHit.collider.Alive())
            return false;
        if (rcHit.aiBrain is not { } brain)
            return true;
        if (brainsDRCTested.Contains(brain.InstanceId))
            return false;
        brainsDRCTested.Add(brain.InstanceId);
        if (brainsDRCHit.Contains(brain.InstanceId))
            return false;
        if (!brain.ownerChar.Alive() || brain.ownerChar.DRCMs() is not { Count: > 0 } meshes)
            return true;
        rcHit.drcAvailable = true;
        var way = new Way(rayPos, rayDir, rayDist);
        var nearest = rayDist;
        for (var i = 0; i < meshes.Count; i++)
        {
            if (!meshes[i].Enabled || !Cast(meshes[i], way) || meshHit.hitDistance >= nearest)
                continue;
            rcHit.distance = nearest = meshHit.hitDistance;
            (rcHit.point, rcHit.normal, rcHit.collisionTag) = (meshHit.hitPoint, meshHit.hitNormal, meshHit.drcTag);
        }
        if (nearest == rayDist)
            return false;
        rcHit.drcHit = true;
        brainsDRCHit.Add(brain.InstanceId);
        return true;
    }

    void FindHits(in Way way, List<RCHit> hits)
    {
        hits.Clear();
        var isThick = raycastRadius > 0;
        if (isThick && GetWeaponType() == WeaponStats.WeaponType.Shotgun)
        {
            // Pellets hit people generously, but don't catch on the edges of the cover that they pass.
            DoRaycast(way.Start, way.Direction, way.Length, spherecast: true, CharacterLayers, hits);
            DoRaycast(
                way.Start,
                way.Direction,
                way.Length,
                spherecast: false,
                raycastHitLayers & ~CharacterLayers,
                hits
            );
        }
        else
        {
            DoRaycast(way.Start, way.Direction, way.Length, isThick, raycastHitLayers, hits);
        }
        RetrieveInsideColliderHits(hits);
        if (IsOwnerEnemy())
            CheckAddEnemyTargetHit(way.Length, hits);
        PutNearestFirst(hits);
        Examine(hits, way);
    }

    /// <summary>
    /// Decides which hits count, as far as the first wall, and puts them in order again: somebody's colliders reach
    /// further than he does, so a wall right before him may have come after him.
    /// </summary>
    void Examine(List<RCHit> hits, in Way way)
    {
        for (var i = 0; i < hits.Count; i++)
        {
            var hit = hits[i];
            Examine(ref hit, way);
            hits[i] = hit;
            if (
                hit is { drcValid: true, blockingHit: true, drcHit: false }
                && hit.destruction?.CanShootThrough() != true
            )
                break;
        }
        PutNearestFirst(hits);
    }

    /// <summary>Decides whether a hit counts and stops the bullet. Enemies' shots only use colliders.</summary>
    void Examine(ref RCHit hit, in Way way)
    {
        hit.drcValid = IsOwnerEnemy() || DRCCollisionTest(way.Start, way.Direction, way.Length, ref hit);
        if (!IsOwnerEnemy())
        {
            hit = PVPManager.Instance.ConditionRaycastHit(hit);
            StoreInsideColliderHits(hit, way);
        }
        if (hit.drcValid && hit.collider.Alive())
            hit.blockingHit = (raycastBlockLayers & (1 << hit.collider.SceneObject.Layer)) != 0;
    }

    static void PutNearestFirst(List<RCHit> hits) => hits.Sort(static (a, b) => a.distance.CompareTo(b.distance));

    bool Cast(DRCM mesh, in Way way)
    {
        if (raycastRadius > 0)
            return mesh.SphereCast(raycastRadius, way.Start, way.End, meshHit);
        (meshRay.P0, meshRay.P1) = (way.Start, way.Direction);
        return mesh.RayCast(meshRay, way.Length, meshHit);
    }

    /// <summary>
    /// Keeps a character's colliders that the step ends inside, because a cast can't find a collider that it starts in.
    /// All of them are kept: the bullet may leave the one that was tested while still inside another.
    /// </summary>
    void StoreInsideColliderHits(in RCHit hit, in Way way)
    {
        if (GetFlag(Flags.InstantHit) || hit.drcValid || hit.aiBrain == null || !hit.collider.Alive())
            return;
        if (brainsDRCHit.Contains(hit.aiBrain.InstanceId))
            return;
        foreach (var kept in insideColliderHits)
        {
            if (kept.collider == hit.collider)
                return;
        }
        if (!hit.collider.RayCast(new Ray(way.End, -way.Direction), way.Length, out _))
            insideColliderHits.Add(hit);
    }

    void RetrieveInsideColliderHits(List<RCHit> hits)
    {
        // The bullet is already inside these, so they come before anything that the new step finds.
        foreach (var kept in insideColliderHits)
            hits.Add(kept with { distance = 0 });
        insideColliderHits.Clear();
    }

    static int IndexOf(List<RCHit> hits, AIBrain brain)
    {
        for (var i = 0; i < hits.Count; i++)
        {
            if (hits[i].aiBrain == brain)
                return i;
        }
        return -1;
    }
}
