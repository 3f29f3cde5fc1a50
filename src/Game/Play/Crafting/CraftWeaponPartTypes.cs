/// <summary>The kinds of part that a weapon consists of. Body and bolt have no cards; they are the weapon's own.</summary>
public enum CraftWeaponPartTypes
{
    ammo,
    barrel,
    grip,
    magsize,
    muzzle,
    sights,
    thermal,
    body,
    bolt,
    torch,
}
