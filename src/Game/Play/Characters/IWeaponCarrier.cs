/// <summary>Somebody whom a brain can arm.</summary>
public interface IWeaponCarrier
{
    /// <summary>Adds a weapon, hidden and not yet selected. Null if the object isn't a weapon.</summary>
    WeaponController? AddWeapon(SceneObject? weaponObject);

    void DestroyWeapons();

    /// <summary>Null before the first weapon.</summary>
    List<WeaponController>? Weapons();

    WeaponController? GetCurrentWeapon();

    void SetCurrentWeapon(int index);

    void SetCanWeaponSwitch(bool canSwitch);
}
