// The statistics, with harmless defaults for a weapon that has none yet.
public sealed partial class WeaponController
{
    /// <summary>
    /// The two aspect ratios between which GetIKNormalOffset blends. A 16:10 screen is 1.6, which
    /// gives (1.6 - 1.333) / (1.778 - 1.333) = 0.6 of the way to the wide offset.
    /// </summary>
    const float NarrowScreen = 4f / 3;
    const float WideScreen = 16f / 9;

    /// <summary>
    /// Null until SetWeaponStats is given some; the getters below stand in for that case.
    /// </summary>
    public WeaponStats? GetWeaponStats() => weaponStats;

    public ProjectileInfo? GetProjectileInfo() => weaponStats?.projectileInfo;

    public WeaponTypeSettings? GetWeaponTypeSettings() => weaponStats?.weaponTypeSettings;

    public string? GetBaseID() => weaponStats?.baseID;

    /// <summary>
    /// With 0, Initialise leaves the clip empty, and so CanFire refuses a weapon without
    /// statistics.
    /// </summary>
    public int GetClipCapacity() => weaponStats?.clipCapacity ?? 0;

    /// <summary>
    /// SpendRound divides by this, and takes 0 to mean a wait of one second.
    /// </summary>
    public float GetRateOfFire() => weaponStats?.rateOfFire ?? 0;

    public float GetBulletSpeed() => weaponStats?.bulletSpeed ?? 0;

    public float GetBulletLifetime() => weaponStats?.bulletLifetime ?? 0;

    public void GetZoomOptical(out float min, out float max) =>
        (min, max) = (weaponStats?.opticalZoomMin ?? 0, weaponStats?.opticalZoomMax ?? 0);

    public float GetReloadTime() => weaponStats?.reloadTime ?? 0;

    public float GetReloadTacTime() => weaponStats?.reloadTacTime ?? 0;

    public bool HasTacticalReload() => weaponStats?.hasTacticalReload ?? false;

    /// <summary>
    /// Semi makes both IsAutomatic and IsBoltAction false for a weapon without statistics.
    /// </summary>
    public WeaponStats.FiringMode GetFiringMode() => weaponStats?.firingMode ?? WeaponStats.FiringMode.Semi;

    public bool IsAutomatic() => GetFiringMode() == WeaponStats.FiringMode.Auto;

    public bool IsBoltAction() => GetFiringMode() == WeaponStats.FiringMode.Bolt;

    /// <summary>
    /// Unlike the other yes-or-no getters here, this one says yes when there are no statistics.
    /// </summary>
    public bool HasScopeOverlay() => weaponStats?.hasScopeOverlay ?? true;

    public float GetMaxThermalTime() => weaponStats?.maxThermalTime ?? 0;

    public bool InstantHit() => GetProjectileInfo()?.instantHit ?? false;

    public string? GetAnimSetName() => weaponStats?.animSetName;

    /// <summary>The animator controller of the first-person arms for this weapon.</summary>
    public string? GetAnimatorName() => GetAnimSetName() is { Length: > 0 } set ? ArmsFor(set) : null;

    /// <summary>
    /// WeaponStats uses this name too, in upper case, to check that the arms exist.
    /// </summary>
    public static string ArmsFor(string animSetName) => "ARMS_" + animSetName;

    /// <summary>The offset from the eye to the grip for a weapon held at the hip, at this aspect ratio.</summary>
    public Vector3 GetIKNormalOffset(float aspectRatio) =>
        GetWeaponTypeSettings() is { } settings
            ? Blend.Linear(
                settings.GetIKNormalOffset_4_3(),
                settings.GetIKNormalOffset_16_9(),
                (aspectRatio - NarrowScreen) / (WideScreen - NarrowScreen)
            )
            : Vector3.Zero;

    public float GetIKADSDist() => GetWeaponTypeSettings()?.ikADSDist ?? 0;

    public float GetIKADSPitch() => GetWeaponTypeSettings()?.ikADSPitch ?? 0;
}
