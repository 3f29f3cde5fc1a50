namespace Vaskel.Tests;

/// <summary>The bones of a person of 1.8 metres, standing upright with the arms stretched out.</summary>
static class Skeleton
{
    /// <summary>Makes an object whose only child is the hips, which carry everything else.</summary>
    public static Transform Build(string name = "Character")
    {
        var character = new SceneObject(name).Transform;
        var hips = Bone("Root", character, new(0, 0.95f, 0));
        var chest = Bone("Shoulders", Bone("Spine", hips, new(0, 1.1f, 0)), new(0, 1.25f, 0));
        Bone("Head", Bone("Neck", chest, new(0, 1.48f, 0)), new(0, 1.54f, 0));
        foreach (var (side, x) in new[] { ("L", -1), ("R", 1) })
        {
            var shin = Bone(
                $"{side}_Leg_Lower",
                Bone($"{side}_Leg", hips, new(x * 0.1f, 0.9f, 0)),
                new(x * 0.1f, 0.5f, 0.01f)
            );
            Bone($"{side}_Foot", shin, new(x * 0.1f, 0.08f, 0));
            var arm = Bone($"{side}_Arm_Upper", chest, new(x * 0.21f, 1.43f, 0));
            Bone($"{side}_Wrist", Bone($"{side}_Arm_Lower", arm, new(x * 0.49f, 1.43f, 0)), new(x * 0.74f, 1.43f, 0));
        }
        return character;
    }

    /// <summary>Lets the arms hang at the sides.</summary>
    public static void LowerArms(Transform character)
    {
        character.Find("Root/Spine/Shoulders/L_Arm_Upper")!.LocalEulerAngles = new Vector3(0, 0, 70);
        character.Find("Root/Spine/Shoulders/R_Arm_Upper")!.LocalEulerAngles = new Vector3(0, 0, -70);
    }

    static Transform Bone(string name, Transform parent, Vector3 place)
    {
        var bone = new SceneObject(name).Transform;
        bone.Parent = parent;
        bone.Position = place;
        return bone;
    }
}
