/// <summary>One hit on a character or object.</summary>
public sealed class HitInfo
{
    public WeaponController? attackingWeapon;
}
