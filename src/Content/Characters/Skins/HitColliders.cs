namespace Vaskel.Content.Characters;

/// <summary>
/// Fits a capsule round everything that each limb carries, hats and packs included: a bullet that misses the capsules
/// is never tested against the triangles.
/// </summary>
static class HitColliders
{
    const float Slack = 0.02f; // metres, for cloth that bulges where a joint bends
    const float LeastPull = 0.2f; // a corner belongs to every bone that has at least this weight in it

    // The limbs that have bodies in a ragdoll; a hit on any other would push nothing.
    static readonly string[] limbs =
    [
        "Root",
        "Spine",
        "Shoulders",
        "Head",
        .. BodySides.Both.SelectMany(static side =>
            new[] { "Leg", "Leg_Lower", "Foot", "Arm_Upper", "Arm_Lower", "Wrist" }.Select(bone => side.Bone(bone))
        ),
    ];

    public static CharacterColliderSetup AddTo(SceneObject rig, IEnumerable<Mesh> meshes)
    {
        var patterns = new SceneObject("Hit colliders", rig.Scene) { Active = false };
        patterns.Transform.SetParent(rig.Transform, keepWorldPose: false);
        var setup = patterns.Add<CharacterColliderSetup>();
        foreach (
            var limb in meshes
                .SelectMany(CornersByLimb)
                .GroupBy(static corner => corner.Limb, static corner => corner.Place)
        )
        {
            var pattern = new SceneObject(limb.Key, rig.Scene);
            pattern.Transform.SetParent(patterns.Transform, keepWorldPose: false);
            var capsule = pattern.Add<CapsuleCollider>();
            Fit(capsule, [.. limb]);
            setup.colliders.Add(new colliderPart { collider = capsule, boneName = limb.Key });
        }
        return setup;
    }

    /// <summary>Each corner in the space of the limbs that move it.</summary>
    static IEnumerable<(string Limb, Vector3 Place)> CornersByLimb(Mesh mesh)
    {
        foreach (var (corner, pull) in mesh.Vertices.Zip(mesh.BoneWeights))
        {
            foreach (var (i, bone) in new[] { pull.Bone0, pull.Bone1, pull.Bone2, pull.Bone3 }.Index())
            {
                if (pull.Weights[i] < LeastPull)
                    continue;
                var limb = bone;
                while (!limbs.Contains(Skeleton.Plan[limb].Name))
                    limb = Skeleton.Plan[limb].Parent;
                yield return (Skeleton.Plan[limb].Name, Vector3.Transform(corner, mesh.BindPoses[limb]));
            }
        }
    }

    /// <summary>Lies along the longest side of the points, shortened by their width.</summary>
    static void Fit(CapsuleCollider capsule, Vector3[] points)
    {
        var (middle, extents) = Bounds.Around(points);
        var along = Enumerable.Range(0, 3).MaxBy(axis => extents[axis]);
        var reach = Vector3.Zero;
        reach[along] = MathF.Max(0, extents[along] - (extents[(along + 1) % 3] + extents[(along + 2) % 3]) / 4);
        var radius =
            points.Max(point => Vector3.Distance(point, Vector3.Clamp(point, middle - reach, middle + reach))) + Slack;
        (capsule.Centre, capsule.Direction, capsule.Radius) = (middle, along, radius);
        capsule.Height = 2 * (reach[along] + radius);
    }
}
