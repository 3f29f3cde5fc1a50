/*
 * Builds the statistics of a weapon, either from its card or as one of two built-in rifles.
 * FromCraftedWeapon copies the card, adds what the fitted parts give, attaches the type settings
 * and the projectile, mends what is missing and finalises the result. The built-in rifles have no
 * card, so they go through Firing, which does the same last steps without the mending. The order
 * matters: MendGapsOf judges values that the earlier steps have set, and Finalise has to see the
 * mended ones.
 */
using static WeaponManager;

public sealed partial class WeaponStats
{
    const float PlainBulletSpeed = 400; // metres a second; fast enough for any distance that can be seen

    /// <summary>The player's own weapon with its parts and buffs; a plain rifle if it is unknown.</summary>
    public static WeaponStats FromCraftedWeapon(string weaponBaseID)
    {
        if (WeaponDefinition(weaponBaseID) is not { } card)
        {
            Log.Warning($"[WEAPON] There is no weapon card \"{weaponBaseID}\"; the default rifle stands in");
            return DefaultVaskelRifle();
        }
        var stats = FromCard(card);
        stats.TakePartsOf(card);
        stats.SetWeaponTypeSettings(card.weaponTypeSettingsID);
        // The projectile is the one that the table finds for the card, which may differ from the
        // one the card names; MendGapsOf reports that.
        stats.SetProjectileInfo(card, ProjectileManager.Instance.FiredBy(card)?.friendlyID, null);
        stats.MendGapsOf(card);
        stats.Finalise();
        return stats;
    }

    /// <summary>
    /// What isn't set here keeps the defaults of a new WeaponStats.
    /// </summary>
    public static WeaponStats DefaultVaskelRifle() =>
        new WeaponStats
        {
            baseID = "DefaultVaskelRifle",
            weaponTypeName = "rifle",
            weaponType = WeaponType.Rifle,
            opticalZoomMax = 6,
        }.Firing(ProjectileManager.PlainBullet);

    /// <summary>
    /// Names and enum values are set side by side, because the translation from text in FromCard
    /// isn't used on this path.
    /// </summary>
    public static WeaponStats DefaultAutomaticRifle() =>
        new WeaponStats
        {
            baseID = "DefaultAutomaticRifle",
            weaponTypeName = "assault",
            weaponType = WeaponType.Assault,
            firingModeName = "auto",
            firingMode = FiringMode.Auto,
            clipCapacity = 32,
            rateOfFire = 10,
            hasScopeOverlay = false,
            opticalZoomMax = 6,
        }.Firing("attributeProjAssault");

    /// <summary>
    /// The nulls stand for the card and the settings ID that a built-in weapon doesn't have.
    /// </summary>
    WeaponStats Firing(string projectileID)
    {
        SetWeaponTypeSettings(null);
        SetProjectileInfo(null, projectileID, null);
        Finalise();
        return this;
    }

    /// <summary>
    /// Numbers are copied as the card gives them, even 0, and left for MendGapsOf. The exception is
    /// the least zoom, where 0 or less becomes 2 at once.
    /// </summary>
    static WeaponStats FromCard(WeaponCardDefinition card)
    {
        // TypeNamed and ModeNamed know lower-case names, so "Rifle" has to become "rifle". The
        // invariant culture keeps the result the same in each language.
        var (type, mode) = (card.weaponType.ToLowerInvariant(), card.fireMode.ToLowerInvariant());
        return new WeaponStats
        {
            baseID = card.friendlyID,
            hidden = card.hideInMenu,
            weaponTypeName = type,
            weaponType = TypeNamed(type),
            firingModeName = mode,
            firingMode = ModeNamed(mode),
            animSetName = card.animSetName,
            rateOfFire = card.rof,
            bulletSpeed = card.bulletSpeed,
            bulletLifetime = card.bulletLifetime,
            reloadTime = WeaponManager.Instance.GetReloadTime(card.friendlyID),
            reloadTacTime = WeaponManager.Instance.GetReloadTacTime(card.friendlyID),
            hasTacticalReload = card.hasTacticalReload,
            opticalZoomMin = card.opticalZoomMin > 0 ? card.opticalZoomMin : 2,
            blastCount = card.blastCount,
            blastDamageCount = card.blastDamageCount,
            blastSpreadMode = card.blastSpreadMode,
            blastAngle = card.blastAngle,
            potentialMultiKills = card.potentialMultiKills,
            raycastRadius = card.raycastRadius,
        };
    }

    /// <summary>
    /// These figures come from WeaponManager under the card's ID, not from the card itself.
    /// </summary>
    void TakePartsOf(WeaponCardDefinition card)
    {
        opticalZoomMax = Stat(WeaponStatID.Zoom);
        clipCapacity = Whole(WeaponStatID.Mag);
        shotRange = Whole(WeaponStatID.Range);
        shotDamage = Stat(WeaponStatID.Damage);
        shotAccuracy = Stat(WeaponStatID.Accuracy);
        shotRecoil = Stat(WeaponStatID.Recoil);
        maxThermalTime = Stat(WeaponStatID.Thermal);
        numMissShots = Whole(WeaponStatID.MissShots);
        torch = Whole(WeaponStatID.Torch);
        scopeOverlayPrefab = WeaponManager
            .Instance.FindPartPrefabSet(card, nameof(CraftWeaponPartTypes.sights))
            ?.scopeOverlayPrefab;
        // Follows from the sights: without an overlay prefab there is nothing to show.
        hasScopeOverlay = !string.IsNullOrEmpty(scopeOverlayPrefab);

        float Stat(WeaponStatID id) => WeaponManager.Instance.GetWeaponStat(card.friendlyID, id);
        // Rounded first, because the cast alone would turn 29.9 into 29. Halves go to the even
        // number: 10.5 gives 10 and 11.5 gives 12.
        int Whole(WeaponStatID id) => (int)MathF.Round(Stat(id));
    }

    /// <summary>Fills gaps in a card with the default weapon's values, and logs them in one line.</summary>
    void MendGapsOf(WeaponCardDefinition card)
    {
        // A fresh object supplies the class's own defaults as fallbacks.
        var sound = new WeaponStats();
        List<string> gaps = [];
        Mend(ref clipCapacity, sound.clipCapacity, "a magazine");
        Mend(ref shotDamage, sound.shotDamage, "damage");
        Mend(ref shotRange, sound.shotRange, "a range");
        Mend(ref blastCount, sound.blastCount, nameof(blastCount));
        Mend(ref reloadTime, sound.reloadTime, nameof(reloadTime));
        // The speed has a fallback of its own instead of the class's default.
        Mend(ref bulletSpeed, PlainBulletSpeed, nameof(bulletSpeed));
        Mend(ref bulletLifetime, sound.bulletLifetime, nameof(bulletLifetime));
        Mend(ref rateOfFire, sound.rateOfFire, nameof(card.rof));
        // Runs after the mending, so the speed is above 0 and can be divided by. At speed 400 and
        // lifetime 1 a bullet flies 400; for a range of 800 its lifetime becomes 800 / 400 = 2.
        if (bulletSpeed * bulletLifetime < shotRange)
        {
            gaps.Add("a bullet that flies as far as its range");
            bulletLifetime = shotRange / bulletSpeed;
        }
        // ModeNamed turns unknown names into Semi, so Semi under another name, even an empty one,
        // means that the card's text wasn't recognised.
        if (firingMode == FiringMode.Semi && firingModeName != "semi")
            gaps.Add($"a fire mode that exists instead of \"{firingModeName}\"");
        // Reported without lowering the count.
        if (blastCount > ProjectileCore.rcMaxBlasts)
            gaps.Add($"room for more than {ProjectileCore.rcMaxBlasts} pellets");
        // Takes the reload time after its mending. It isn't reported as a gap.
        if (reloadTacTime <= 0)
            reloadTacTime = reloadTime;
        // Keeps the zoom range from being upside down: a least zoom of 2 and no zoom from the
        // parts give 2 to 2.
        opticalZoomMax = MathF.Max(opticalZoomMax, opticalZoomMin);
        if (WeaponManager.Instance.GetWeaponTypeSettings(card.weaponTypeSettingsID) == null)
            gaps.Add("type settings");
        // The figure in the menu is armed before the table of projectiles is loaded.
        if (ProjectileManager.Instance.FiredBy(card) is { } fired && fired.friendlyID != card.projectileID)
            gaps.Add($"the projectile \"{card.projectileID}\"");
        // The message needs the name that failed, so it is written before the name is replaced.
        if (!HasArms(animSetName))
        {
            gaps.Add($"arms for \"{animSetName}\"");
            animSetName = sound.animSetName;
        }
        if (!card.prefabs.Any(AssetManager.AssetExists))
            gaps.Add("a body");
        // A part that names no prefab set is no gap; one whose set can't be found at its level is.
        gaps.AddRange(
            card.BaseParts()
                .Where(static part => part.prefabSet.Length > 0 && part.GetPrefabSet(part.level) == null)
                .Select(static part => $"the look \"{part.prefabSet}\" of its {part.wpart}")
        );
        if (gaps.Count > 0)
            Log.Warning(
                $"[WEAPON] {baseID} lacks {string.Join(", ", gaps)}; defaults stand in for what can't be left out"
            );

        // Replaces 0 and negative numbers, and NaN too, since NaN > 0 is false. The generic type
        // lets it serve whole and fractional fields alike.
        void Mend<T>(ref T value, T fallback, string what)
            where T : INumber<T>
        {
            if (value > T.Zero)
                return;
            value = fallback;
            gaps.Add(what);
        }
    }

    // Before any arms are loaded, every name is accepted.
    static bool HasArms(string set) =>
        set.Length > 0
        && (
            !GameAssetManager.AnimatorsLoaded()
            || GameAssetManager.AnimController(WeaponController.ArmsFor(set).ToUpperInvariant()) != null
        );

    /// <summary>
    /// Expects lower case. An empty name means unarmed, while an unknown one becomes Other.
    /// </summary>
    static WeaponType TypeNamed(string name) =>
        name switch
        {
            "" or "none" or "unarmed" => WeaponType.Unarmed,
            "rifle" => WeaponType.Rifle,
            "assault" => WeaponType.Assault,
            "pistol" => WeaponType.Pistol,
            "shotgun" => WeaponType.Shotgun,
            "automatic" => WeaponType.Automatic,
            "homing" => WeaponType.Homing,
            _ => WeaponType.Other,
        };

    /// <summary>
    /// "semi" has no line of its own and takes the last one, together with unknown names; the kept
    /// firingModeName is what tells them apart.
    /// </summary>
    static FiringMode ModeNamed(string name) =>
        name switch
        {
            "bolt" => FiringMode.Bolt,
            "burst" => FiringMode.Burst,
            "auto" => FiringMode.Auto,
            "melee" => FiringMode.Melee,
            _ => FiringMode.Semi,
        };
}
