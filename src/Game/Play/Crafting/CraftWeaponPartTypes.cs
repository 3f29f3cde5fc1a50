/// <summary>The kinds of part that a weapon consists of. Only body and bolt have no cards of their own.</summary>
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
