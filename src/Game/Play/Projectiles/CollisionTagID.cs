/// <summary>The part of a character that a triangle belongs to. Hits carry these bits as an int.</summary>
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
