namespace Vaskel;

/// <summary>The bones that an animator moves, and how they stood when it found them.</summary>
sealed class BoneTargets(Transform root)
{
    // A bone stays known when it gets another parent, and when the animator gets another controller.
    readonly Dictionary<string, Bone> known = [];
    ControllerPlayback? bound;
    (Transform? Bone, Quaternion AtFirst)[] rotations = [];
    (Transform? Bone, Vector3 AtFirst, BoneProperty Property)[] vectors = [];

    /// <summary>Finds the bones that a controller moves, when it starts.</summary>
    public void Bind(ControllerPlayback playback)
    {
        if (bound == playback)
            return;
        bound = playback;
        var plan = playback.Plan;
        rotations = Array.ConvertAll(
            plan.Rotations,
            channel => Find(channel.Bone) is { } bone ? (bone.Transform, bone.Rotation) : (null, Quaternion.Identity)
        );
        vectors = Array.ConvertAll(
            plan.Vectors,
            channel =>
                Find(channel.Bone) is { } bone
                    ? (
                        bone.Transform,
                        channel.Property == BoneProperty.Scale ? bone.Scale : bone.Position,
                        channel.Property
                    )
                    : ((Transform?)null, Vector3.Zero, channel.Property)
        );
    }

    /// <summary>Fills the pose with how the bones stood at first.</summary>
    public void Rest(PoseMix pose)
    {
        for (var i = 0; i < rotations.Length; i++)
            pose.Rotations[i] = rotations[i].AtFirst.AsVector4();
        for (var i = 0; i < vectors.Length; i++)
            pose.Vectors[i] = vectors[i].AtFirst;
    }

    public void Set(PoseMix pose)
    {
        for (var i = 0; i < rotations.Length; i++)
        {
            if (rotations[i].Bone is { } bone)
                bone.LocalRotation = pose.Rotations[i].AsQuaternion();
        }
        for (var i = 0; i < vectors.Length; i++)
        {
            var (bone, _, property) = vectors[i];
            if (bone == null)
                continue;
            if (property == BoneProperty.Scale)
                bone.LocalScale = pose.Vectors[i];
            else
                bone.LocalPosition = pose.Vectors[i];
        }
    }

    /// <summary>The first object of that name somewhere below another.</summary>
    public static Transform? Named(Transform above, string name)
    {
        foreach (var child in above.Children)
        {
            if ((child.Name == name ? child : Named(child, name)) is { } match)
                return match;
        }
        return null;
    }

    /// <summary>The bone at that path, or else the first one of its name; rigs may differ in what lies between.</summary>
    Bone? Find(string path)
    {
        if (known.TryGetValue(path, out var bone) && bone.Transform.Alive())
            return bone;
        var found = root.Find(path) ?? Named(root, path[(path.LastIndexOf('/') + 1)..]);
        return found == null ? null : known[path] = new Bone(found);
    }

    sealed class Bone(Transform transform)
    {
        public readonly Transform Transform = transform;
        public readonly Vector3 Position = transform.LocalPosition;
        public readonly Quaternion Rotation = transform.LocalRotation;
        public readonly Vector3 Scale = transform.LocalScale;
    }
}
