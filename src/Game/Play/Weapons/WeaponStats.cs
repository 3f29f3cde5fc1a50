using System.Globalization;

/// <summary>The numbers of one weapon in use, worked out once when a character is armed.</summary>
public sealed partial class WeaponStats
{
    public enum WeaponType
    {
        Unarmed,
        Rifle,
        Assault,
        Pistol,
        Shotgun,
        Automatic,
        Other,
        Homing,
    }

    public enum FiringMode
    {
        Bolt,
        Semi,
        Burst,
        Auto,
        Melee,
    }

    public string baseID = "";
    public bool hidden;
    public string weaponTypeName = "unarmed";
    public WeaponType weaponType;
    public string firingModeName = "semi";
    public FiringMode firingMode = FiringMode.Semi;
    public string animSetName = "STND_SA";
    public float rateOfFire = 4; // shots a second
    public float bulletSpeed = 10;
    public float bulletLifetime = 5;
    public float reloadTime = 2;
    public float reloadTacTime = 2; // with a round still in the weapon
    public bool hasTacticalReload;
    public bool hasScopeOverlay = true;
    public string? scopeOverlayPrefab;
    public float opticalZoomMin = 2;
    public float opticalZoomMax = 10;
    public int clipCapacity = 10;
    public float shotRange = 500;
    public float shotDamage = 100;
    public float shotAccuracy = 1; // from 0 to 1
    public float shotRecoil; // from 0 to 1
    public float maxThermalTime; // 0 if the weapon has no thermal sight
    public bool hasAimDrift = true;
    public bool hasRecoil = true;
    public int numMissShots; // shots that an enemy has to miss before one may hit
    public int torch; // the angle of its cone, in degrees; 0 for the usual one
    public int blastCount = 1; // projectiles in one shot
    public int blastDamageCount = 1; // projectiles that share one shot's damage
    public int blastSpreadMode;
    public float blastAngle;
    public float damagePerBlast = 100;
    public int potentialMultiKills;
    public float raycastRadius;
    public WeaponTypeSettings? weaponTypeSettings;
    public ProjectileInfo? projectileInfo;

    /// <summary>The field of view, in degrees, after magnifying another one.</summary>
    public static float ConvertOpticalZoomToFOV(float defaultFOV, float opticalZoom) =>
        2 * float.RadiansToDegrees(MathF.Atan(MathF.Tan(float.DegreesToRadians(defaultFOV) / 2) / opticalZoom));

    public void SetWeaponTypeSettings(string? weaponTypeID) =>
        weaponTypeSettings = WeaponTypeSettings.CopyOf(WeaponManager.Instance.GetWeaponTypeSettings(weaponTypeID));

    /// <param name="baseDef">The weapon's card. Its sound is used if the projectile has none.</param>
    public void SetProjectileInfo(WeaponCardDefinition? baseDef, string? baseProjectileID, string? overrideProjectileID)
    {
        projectileInfo = new ProjectileInfo();
        if (ProjectileManager.Instance.GetProjectileDef(baseProjectileID) is not { } def)
            return;
        projectileInfo = ProjectileInfo.From(def);
        if (projectileInfo.fireSound.Length == 0)
        {
            projectileInfo.fireSound =
                WeaponManager.Instance.GetWeaponPartShotSoundOverride(baseDef) ?? baseDef?.wpnShotSound ?? "";
            projectileInfo.fireLooping = baseDef is { wpnShotLooping: true };
        }
        if (overrideProjectileID is { Length: > 0 } id && ProjectileManager.Instance.GetProjectileDef(id) is { } other)
            projectileInfo.Override(other);
    }

    public void Finalise() =>
        damagePerBlast = blastDamageCount >= 2 ? MathF.Ceiling(shotDamage / blastDamageCount) : shotDamage;

    /// <summary>The copy shares the type settings and the projectile.</summary>
    public WeaponStats Clone() => (WeaponStats)MemberwiseClone();

    public Dictionary<string, string> AnalyticsWeaponData()
    {
        return new()
        {
            ["id"] = baseID,
            ["range"] = Text(shotRange),
            ["zoom"] = Text(opticalZoomMax),
            ["damage"] = Text(shotDamage),
            ["accuracy"] = Text(shotAccuracy),
            ["recoil"] = Text(shotRecoil),
            ["mag"] = Text(clipCapacity),
            ["thermal"] = Text(maxThermalTime),
        };

        static string Text(float number) => number.ToString("G7", CultureInfo.InvariantCulture);
    }
}
