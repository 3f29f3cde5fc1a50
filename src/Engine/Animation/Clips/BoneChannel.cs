namespace Vaskel;

public enum BoneProperty : byte
{
    Rotation,
    Position,
    Scale,
}

/// <summary>A property of a bone. The bone is named by its path from the animated object down, such as "Hips/Spine".</summary>
public readonly record struct BoneChannel(string Bone, BoneProperty Property);
