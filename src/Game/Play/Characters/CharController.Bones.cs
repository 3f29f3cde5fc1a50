public partial class CharController
{
    public enum AnimBoneID
    {
        Root,
        Spine,
        CameraProp,
        RightHand,
        LeftHand,
        RightProp,
        LeftProp,
        RightFoot,
        LeftFoot,
        Head,
    }

    // Ragdoll bodies have the same names as the bones that they follow.
    const int RagdollLayerMask = 1 << 15;

    static readonly string[] animBoneIDToName =
    [
        "Root",
        "Spine",
        "Camera_Prop",
        "R_Wrist",
        "L_Wrist",
        "R_Hand_Prop",
        "L_Hand_Prop",
        "R_Foot",
        "L_Foot",
        "Head",
    ];

    readonly Dictionary<AnimBoneID, Transform?> animBoneTransform = [];
    Transform? headBone,
        neckBone,
        gameRootBone;

    /// <summary>The first transform with that name, depth first.</summary>
    /// <param name="ignoreLayers">A mask of layers whose objects are skipped; what lies below them isn't.</param>
    public static Transform? SearchHierarchyForBone(Transform current, string name, int ignoreLayers = 0)
    {
        if (current.Name == name && (ignoreLayers & (1 << current.SceneObject.Layer)) == 0)
            return current;
        for (var i = 0; i < current.ChildCount; i++)
        {
            if (SearchHierarchyForBone(current.Child(i), name, ignoreLayers) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>A bone of the animated skeleton. The search runs once, even if the bone is missing.</summary>
    public Transform? GetAnimBone(AnimBoneID id)
    {
        if (animBoneTransform.TryGetValue(id, out var bone))
            return bone;
        var name = animBoneIDToName.ElementAtOrDefault((int)id) ?? "";
        var root = Skin?.AvatarRoot()?.Transform ?? Transform;
        return animBoneTransform[id] =
            SearchHierarchyForBone(root, name, RagdollLayerMask) ?? SearchHierarchyForBone(root, name);
    }

    public Transform? GetHead() => KeptBone(ref headBone, "Head");

    public Transform? GetNeck() => KeptBone(ref neckBone, "Neck");

    public Transform? GetGameRoot() => KeptBone(ref gameRootBone, "GameRoot");

    public Vector3 GetHeadPos() => GetHead()?.Position ?? Vector3.Zero;

    public Vector3 GetGameRootPos() => GetGameRoot()?.Position ?? Vector3.Zero;

    Transform? KeptBone(ref Transform? kept, string name) =>
        kept.Alive() ? kept : kept = SearchHierarchyForBone(aiBrain?.ownerAnim?.Transform ?? Transform, name);
}
