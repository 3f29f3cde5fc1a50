namespace Vaskel;

/// <summary>The bones that an animator moves, and the pose that they had when they were found.</summary>
sealed class BoneTargets(Transform root)
{
    // A bone stays known when its parent or the animator's controller changes.
    readonly Dictionary<string, Bone> known = [];
    ControllerPlayback? bound;
    (Transform? Bone, Quaternion AtFirst)[] rotations = [];
    (Transform? Bone, Vector3 AtFirst)[] positions = [];

    /// <summary>Finds the bones that a controller moves, when the controller starts.</summary>
    public void Bind(ControllerPlayback playback)
    {
        if (bound == playback)
            return;
        bound = playback;
        var plan = playback.Plan;
        rotations = Array.ConvertAll(
            plan.Rotations,
            path => Find(path) is { } bone ? (bone.Transform, bone.Rotation) : (null, Quaternion.Identity)
        );
        positions = Array.ConvertAll(
            plan.Positions,
            path => Find(path) is { } bone ? (bone.Transform, bone.Position) : (null, Vector3.Zero)
        );
    }

    /// <summary>Fills the pose with the bones' original places.</summary>
    public void Rest(PoseMix pose)
    {
        for (var i = 0; i < rotations.Length; i++)
            pose.Rotations[i] = rotations[i].AtFirst.AsVector4();
        for (var i = 0; i < positions.Length; i++)
            pose.Positions[i] = positions[i].AtFirst;
    }

    public void Set(PoseMix pose)
    {
        for (var i = 0; i < rotations.Length; i++)
        {
            if (rotations[i].Bone is { } bone)
                bone.LocalRotation = pose.Rotations[i].AsQuaternion();
        }
        for (var i = 0; i < positions.Length; i++)
        {
            if (positions[i].Bone is { } bone)
                bone.LocalPosition = pose.Positions[i];
        }
    }

    /// <summary>The bone at that path, or else the first of that name; rigs may differ in what lies between.</summary>
    Bone? Find(string path)
    {
        if (known.TryGetValue(path, out var bone) && bone.Transform.Alive())
            return bone;
        var found = root.Find(path) ?? root.FindBelow(path[(path.LastIndexOf('/') + 1)..]);
        return found == null ? null : known[path] = new Bone(found);
    }

    sealed class Bone(Transform transform)
    {
        public readonly Transform Transform = transform;
        public readonly Vector3 Position = transform.LocalPosition;
        public readonly Quaternion Rotation = transform.LocalRotation;
    }
}
