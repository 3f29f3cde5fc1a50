namespace Vaskel;

/// <summary>The room that a character takes up. Casts tell it from other capsules by its type.</summary>
public sealed class CharacterCapsule : CapsuleCollider;
