/// <summary>Arms a character, and disarms him when he returns to his pool.</summary>
public abstract class AIAction_AddWeapons : AIAction
{
    /// <summary>False if the character can't carry the weapon.</summary>
    public bool AddWeapon(SceneObject? weaponGo, WeaponStats weaponStats, int layer, bool allowScopeOVerlay)
    {
        if (!weaponGo.Alive() || Brain.WeaponCarrier()?.AddWeapon(weaponGo) is not { } weapon)
            return false;
        weapon.SetOwnerType(Brain.GetWeaponOwnerType());
        weapon.SetWeaponStats(weaponStats);
        if (allowScopeOVerlay && weapon.HasScopeOverlay())
            weapon.InstantiateScopeOverlay();
        Helper.SetLayer(weaponGo, layer, recursive: true);
        return true;
    }

    public override void OnPoolObjectDestroy()
    {
        OwnerBrain()?.WeaponCarrier()?.DestroyWeapons();
        base.OnPoolObjectDestroy();
    }
}
