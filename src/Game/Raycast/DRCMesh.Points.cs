// Points on the mesh in its current pose, given like a hit by triangle and weights.
public sealed partial class DRCMesh
{
    // A vertex doesn't follow a bone with a smaller weight.
    const float SmallestWeight = 1e-5f;

    /// <summary>
    /// Until the mesh has been read, shape is null, so initialized has to be tested first.
    /// </summary>
    public bool CanStickObjectToMesh => initialized && Skin.Bones.Length > 0;

    public override bool GetClosestBone(int triangleID, Vector3 baryCentriCoords, out Transform? bone)
    {
        bone = null;
        if (!GetPointOnSkinnedMesh(triangleID, baryCentriCoords, out var face))
            return false;
        var nearest = float.MaxValue;
        foreach (var corner in triangles.AsSpan(triangleID * 3, 3))
        {
            for (var i = 0; i < 4; i++)
            {
                var (index, weight) = Influence(corner, i);
                if (weight <= SmallestWeight || BoneAt(index) is not { } candidate)
                    continue;
                // The weight only decides whether a bone takes part: one with weight 0.1 at
                // distance 1 beats one with weight 0.9 at distance 2.
                var distance = Vector3.DistanceSquared(candidate.Position, face.point);
                if (distance < nearest)
                    (nearest, bone) = (distance, candidate);
            }
        }
        // If none of the triangle's bones is left, the renderer's first bone stands in; if that is
        // missing too, the result is false.
        bone ??= BoneAt(0);
        return bone != null;
    }

    public override bool GetPointOnSkinnedMesh(int triangleID, Vector3 baryCentriCoords, out DRCFace face)
    {
        face = default;
        // Influence looks weights up by vertex, so a mesh without one entry per vertex is turned
        // down here.
        if (!CanStickObjectToMesh || shape.BoneWeights.Length != vertices.Length)
            return false;
        // The division drops an incomplete last triangle: 7 indices allow only the IDs 0 and 1.
        if (triangleID < 0 || triangleID >= triangles.Length / 3)
            return false;
        // The corners come straight from the bones, because the vertices field may hold an older
        // pose or be in the renderer's space.
        var c0 = PlaceOf(triangles[triangleID * 3]);
        var c1 = PlaceOf(triangles[triangleID * 3 + 1]);
        var c2 = PlaceOf(triangles[triangleID * 3 + 2]);
        // Weights of (0.5, 0.5, 0) give the middle of the edge from c0 to c1; they must add up to
        // 1 for the point to lie in the triangle's plane.
        var point = c0 * baryCentriCoords.X + c1 * baryCentriCoords.Y + c2 * baryCentriCoords.Z;
        face = new DRCFace(point, FaceNormal(c0, c1, c2));
        return true;
    }

    /// <summary>Where a vertex is in the world.</summary>
    Vector3 PlaceOf(int vertex)
    {
        var place = Vector3.Zero;
        for (var i = 0; i < 4; i++)
        {
            var (index, weight) = Influence(vertex, i);
            if (weight <= SmallestWeight)
                continue;
            // As when drawing, vertices of a missing bone keep their place in the mesh.
            place +=
                weight
                * (
                    BoneAt(index) is { } bone
                        ? bone.PointToWorld(Vector3.Transform(shape.Vertices[vertex], shape.BindPoses[index]))
                        : Skin.Transform.PointToWorld(shape.Vertices[vertex])
                );
        }
        return place;
    }

    (int Bone, float Weight) Influence(int vertex, int place)
    {
        var (bone0, bone1, bone2, bone3, weights) = shape.BoneWeights[vertex];
        return (
            place switch
            {
                0 => bone0,
                1 => bone1,
                2 => bone2,
                _ => bone3,
            },
            weights[place]
        );
    }

    Transform? BoneAt(int index)
    {
        var bones = Skin.Bones;
        // An index must fit both lists, as PlaceOf uses it for the bind pose too: with 10 bones
        // and 8 bind poses, index 8 counts as missing.
        var isListed = index >= 0 && index < Math.Min(bones.Length, shape.BindPoses.Length);
        return isListed && bones[index].Alive() ? bones[index] : null;
    }
}
