// The bones that every rig has.
public sealed partial class CharacterManager
{
    public enum HitRegion
    {
        Head = 0,
        Body = 1,
        Leg = 2,
        Arm = 3,
        Unknown = 4,
    }

    const int FallbackBone = 10; // the spine

    // A bone's index is the number that players' games send each other, so the order must never change.
    static readonly (string Name, HitRegion Region)[] bones =
    [
        ("R_Foot", HitRegion.Leg),
        ("Root", HitRegion.Body),
        ("L_Wrist", HitRegion.Arm),
        ("Neck", HitRegion.Body),
        ("L_Leg_Lower", HitRegion.Leg),
        ("Head", HitRegion.Head),
        ("L_Arm", HitRegion.Arm),
        ("Camera_Prop", HitRegion.Body),
        ("L_Hand_Prop", HitRegion.Arm),
        ("L_Foot", HitRegion.Leg),
        ("Spine", HitRegion.Body),
        ("Head_End", HitRegion.Head),
        ("L_Wrist_End", HitRegion.Arm),
        ("L_Leg", HitRegion.Leg),
        ("L_Toe_End", HitRegion.Leg),
        ("R_Leg_Lower", HitRegion.Leg),
        ("R_Arm_Upper", HitRegion.Arm),
        ("R_Hand_Prop", HitRegion.Arm),
        ("R_Leg", HitRegion.Leg),
        ("R_Arm_Lower", HitRegion.Arm),
        ("L_Arm_Upper", HitRegion.Arm),
        ("R_Toe", HitRegion.Leg),
        ("Shoulders", HitRegion.Body),
        ("L_Toe", HitRegion.Leg),
        ("L_Arm_Lower", HitRegion.Arm),
        ("R_Wrist_End", HitRegion.Arm),
        ("R_Arm", HitRegion.Arm),
        ("R_Wrist", HitRegion.Arm),
        ("R_Toe_End", HitRegion.Leg),
    ];

    static readonly Dictionary<string, int> boneNameToBoneIDMap = bones
        .Index()
        .ToDictionary(b => b.Item.Name, b => b.Index);

    /// <summary>Here and below, unknown bones count as the spine.</summary>
    public static int BoneIDFromName(string name) => boneNameToBoneIDMap.GetValueOrDefault(name, FallbackBone);

    public static string BoneNameFromID(int id) => Bone(id).Name;

    public static HitRegion HitRegionFromBoneID(int id) => Bone(id).Region;

    /// <summary>Makes a part follow the rig's bones of the same names. Without such a bone, it stays.</summary>
    public static void RemapSkinParts(SkinnedRenderer myRenderer, IEnumerable<SkinnedRenderer> targetRenderers)
    {
        var rig = new Dictionary<string, Transform>();
        foreach (var bone in targetRenderers.SelectMany(static target => target.Bones).OfType<Transform>())
            rig.TryAdd(bone.Name, bone);
        myRenderer.Bones = Array.ConvertAll(myRenderer.Bones, OfRig);
        myRenderer.RootBone = OfRig(myRenderer.RootBone);

        Transform? OfRig(Transform? own) => own == null ? null : rig.GetValueOrDefault(own.Name);
    }

    static (string Name, HitRegion Region) Bone(int id) => bones[(uint)id < bones.Length ? id : FallbackBone];
}
