namespace Vaskel.Content.Characters;

// How skin and clothes follow the bones.
partial class BodyMesh
{
    // Up to this many metres on both sides of a joint, a tube follows the bones on both sides of it.
    const float Bend = 0.05f;

    Vector3 PointOn(BodyPart part, float height)
    {
        var bone = part.BoneAt(height);
        var (from, to) = (part.Bones[bone], part.Bones[bone + 1]);
        var share = (height - Skeleton.HeightOf(from)) / (Skeleton.HeightOf(to) - Skeleton.HeightOf(from));
        return skeleton.PlaceOf(from) + (skeleton.PlaceOf(to) - skeleton.PlaceOf(from)) * share;
    }

    BoneWeight WeightAt(BodyPart part, float height)
    {
        var joint = part.JointAt(height);
        var past = height - Skeleton.HeightOf(part.Bones[joint]);
        return Mixed(
            part.Bones[joint],
            joint == 0 ? part.Carrier : part.Bones[joint - 1],
            (part.Hangs ? -past : past) / (2 * Bend) + 0.5f
        );
    }

    // Cloth that hangs from the hips follows both legs in the middle, and one leg on each side.
    static BoneWeight HangingWeight(float height, float x)
    {
        var low = Math.Clamp((Skeleton.HeightOf("R_Leg") + 0.04f - height) / 0.25f, 0, 1) * 0.9f;
        var right = Math.Clamp(x / 0.2f + 0.5f, 0, 1);
        return new BoneWeight(
            Skeleton.NumberOf("Root"),
            Skeleton.NumberOf("R_Leg"),
            Skeleton.NumberOf("L_Leg"),
            0,
            new Vector4(1 - low, low * right, low * (1 - right), 0)
        );
    }

    static BoneWeight Only(string bone) => new(Skeleton.NumberOf(bone), 0, 0, 0, Vector4.UnitX);

    static BoneWeight Mixed(string bone, string other, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share == 1 ? Only(bone)
            : share == 0 ? Only(other)
            : new BoneWeight(
                Skeleton.NumberOf(bone),
                Skeleton.NumberOf(other),
                0,
                0,
                new Vector4(share, 1 - share, 0, 0)
            );
    }
}
