namespace Vaskel;

/// <summary>The space that a character takes up. Its type tells casts that this isn't any other capsule.</summary>
public sealed class CharacterCapsule : CapsuleCollider;
