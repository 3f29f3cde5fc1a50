namespace Vaskel.Content.Characters;

/// <summary>The part of a body that a triangle belongs to, by the numbers that the game uses for hits.</summary>
[Flags]
public enum Zone
{
    Body = 4,
    Head = 8,
    Arm = 16,
    Leg = 32,
    Armoured = 64,
    Explosive = 128,
}
