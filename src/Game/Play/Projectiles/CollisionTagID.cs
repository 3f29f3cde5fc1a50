/// <summary>What a triangle of a character is part of. Hits carry these bits as a plain number.</summary>
[Flags]
public enum CollisionTagID
{
    Ignore = 1,
    Default = 2,
    Body = 4,
    Head = 8,
    Arm = 16,
    Leg = 32,
    Armour = 64,
    Explosive = 128,
}
