/// <summary>Somebody whom a brain can arm.</summary>
public interface IWeaponCarrier
{
    /// <summary>Takes the weapon in hand, hidden and not yet selected. None for an object that is no weapon.</summary>
    WeaponController? AddWeapon(SceneObject? weaponObject);

    void DestroyWeapons();

    /// <summary>None before the first weapon.</summary>
    List<WeaponController>? Weapons();

    WeaponController? GetCurrentWeapon();

    void SetCurrentWeapon(int index);

    void SetCanWeaponSwitch(bool canSwitch);
}
