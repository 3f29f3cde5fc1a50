// A weapon's numbers come from its parts: each statistic from the first part that provides it, at the level to which
// the player has upgraded that part.
public sealed partial class WeaponManager
{
    /// <summary>The share of the time to reload that is left after each level of the magazine.</summary>
    const float ReloadAfterLevel = 0.98f;

    /// <summary>The definition that a part of an owned weapon has reached.</summary>
    public WeaponPartCardDefinition? GetWeaponPartCard(
        MetaCard baseWeapon,
        string partType,
        out long level,
        out WeaponPartCardDefinition? basePart
    ) => GetWeaponPartCard(baseWeapon.FID, partType, out level, out basePart);

    public WeaponPartCardDefinition? GetPartDefForStat(string? baseID, WeaponStatID statID, out string partType)
    {
        var provider = Provider(baseID, statID);
        partType = provider?.wpart ?? "";
        return provider == null ? null : Fitted(provider);
    }

    public WeaponPartCardDefinition? GetPartDefFromType(string? baseID, string partType) =>
        BasePartsOf(baseID).Where(part => part.wpart == partType).Select(Fitted).FirstOrDefault();

    public int GetPartLevel(WeaponPartCardDefinition partDef) => (int)(OwnedCard(partDef)?.Value ?? 0) + partDef.level;

    public int GetPartMaxLevel(WeaponPartCardDefinition partDef) => partDef.Top().level;

    public int GetPartWeaponPoints(WeaponPartCardDefinition partDef)
    {
        var reached = Fitted(partDef);
        return reached.PointsAt(OwnedCard(reached)?.Value ?? 0, reached.Next());
    }

    public float GetWeaponStat(string? baseID, WeaponStatID statID) =>
        GetPartDefForStat(baseID, statID, out _) is { } part
            ? part.StatOnLine(statID, Math.Min(GetPartLevel(part), (part.Next() ?? part).level))
            : 0;

    public float GetMinWeaponStat(string? baseID, WeaponStatID statID) =>
        Provider(baseID, statID)?.GetStat(statID) ?? 0;

    public float GetMaxWeaponStat(string? baseID, WeaponStatID statID) =>
        Provider(baseID, statID)?.Top().GetStat(statID) ?? 0;

    public float GetPartStat(string fid, WeaponStatID stat, int level) =>
        PartDefinition(fid)?.StatAt(stat, level, PartDefinition) ?? 0;

    public float GetPartMaxStat(string fid, WeaponStatID stat) =>
        PartDefinition(fid) is { } part ? part.StatAt(stat, GetPartMaxLevel(part), PartDefinition) : 0;

    public float GetRange(MetaCard baseWeapon) => GetWeaponStat(baseWeapon.FID, WeaponStatID.Range);

    public float GetZoom(MetaCard baseWeapon) => GetWeaponStat(baseWeapon.FID, WeaponStatID.Zoom);

    public float GetDamage(MetaCard baseWeapon) => GetWeaponStat(baseWeapon.FID, WeaponStatID.Damage);

    public float GetAccuracy(MetaCard baseWeapon) => GetWeaponStat(baseWeapon.FID, WeaponStatID.Accuracy);

    public float GetRecoil(MetaCard baseWeapon) => GetWeaponStat(baseWeapon.FID, WeaponStatID.Recoil);

    public float GetMag(MetaCard baseWeapon) => GetWeaponStat(baseWeapon.FID, WeaponStatID.Mag);

    public float GetThermal(MetaCard baseWeapon) => GetWeaponStat(baseWeapon.FID, WeaponStatID.Thermal);

    public int GetNumMissShots(MetaCard baseWeapon) =>
        (int)MathF.Round(GetWeaponStat(baseWeapon.FID, WeaponStatID.MissShots));

    /// <summary>Reads a statistic of the weapon that the armoury shows.</summary>
    public void GetLevelAndStats(
        WeaponStatID statID,
        out int level,
        out int maxLevel,
        out float value,
        out float maxValue
    ) =>
        GetLevelAndStats(
            WeaponDefinition(GetCrewWeaponBaseID()),
            statID,
            out level,
            out maxLevel,
            out value,
            out maxValue
        );

    public void GetLevelAndStats(
        WeaponCardDefinition? wepDef,
        WeaponStatID statID,
        out int level,
        out int maxLevel,
        out float value,
        out float maxValue
    )
    {
        var part = GetPartDefForStat(wepDef?.friendlyID, statID, out _);
        (level, maxLevel) = part == null ? (0, 0) : (GetPartLevel(part), GetPartMaxLevel(part));
        value = GetWeaponStat(wepDef?.friendlyID, statID);
        maxValue = GetMaxWeaponStat(wepDef?.friendlyID, statID);
    }

    /// <summary>The weapon that the armoury shows.</summary>
    public string? GetCrewWeaponBaseID() => craftingEditor.EditingBaseWeapon();

    public float GetCrewWeaponStat(WeaponStatID statID) => GetWeaponStat(GetCrewWeaponBaseID(), statID);

    public float GetCrewMinWeaponStat(WeaponStatID statID) => GetMinWeaponStat(GetCrewWeaponBaseID(), statID);

    public float GetCrewMaxWeaponStat(WeaponStatID statID) => GetMaxWeaponStat(GetCrewWeaponBaseID(), statID);

    /// <summary>A statistic of the equipped weapon of a type.</summary>
    public float GetCrewWeaponTypeStat(string weaponType, WeaponStatID statID) =>
        GetWeaponStat(craftingEditor.GetEquippedWeapon(weaponType), statID);

    /// <summary>The definition of the weapon that the armoury shows; null if the player doesn't own it.</summary>
    public WeaponCardDefinition? GetCrewBaseWeaponDefinition() =>
        WeaponDefinition(GetCrewWeaponBaseID()) is { } weapon && OwnedCard(weapon) != null ? weapon : null;

    public float GetReloadTime(string baseID) =>
        WeaponDefinition(baseID) is { } weapon ? Buffed(GetPlainReloadTime(weapon)) : 0;

    public float GetReloadTacTime(string baseID) =>
        WeaponDefinition(baseID) is { } weapon ? Buffed(weapon.reloadTacTime * ReloadShare(weapon)) : 0;

    /// <summary>Without what the player's perks and gear add.</summary>
    /// <param name="moreLevels">How many levels its magazine is to have beyond those it has.</param>
    public float GetPlainReloadTime(WeaponCardDefinition weapon, int moreLevels = 0) =>
        weapon.reloadTime * ReloadShare(weapon, moreLevels);

    public float GetBulletSpeed(string baseID) => WeaponDefinition(baseID)?.bulletSpeed ?? 0;

    public float GetBulletLifetime(string baseID) => WeaponDefinition(baseID)?.bulletLifetime ?? 0;

    /// <summary>How a part looks on the player's weapon; null if he doesn't own the weapon.</summary>
    public WeaponPrefabSet? GetWeaponPartPrefabSet(WeaponCardDefinition? baseDef, string partType) =>
        OwnedCard(baseDef) == null ? null : FindPartPrefabSet(baseDef!, partType);

    /// <summary>How a part looks on the player's weapon, or on one that a mission lends him.</summary>
    public WeaponPrefabSet? FindPartPrefabSet(WeaponCardDefinition weapon, string partType)
    {
        GetWeaponPartCard(weapon.friendlyID, partType, out var level, out var basePart);
        return basePart?.GetPrefabSet(level); // a part's first definition has the looks of all its levels
    }

    /// <summary>The shot sound of a fitted part, such as a suppressor; null if the weapon keeps its own.</summary>
    public string? GetWeaponPartShotSoundOverride(WeaponCardDefinition? baseDef) =>
        baseDef
            ?.BaseParts()
            .Select(static part => Fitted(part).prtShotSound)
            .FirstOrDefault(static sound => sound.Length > 0);

    static WeaponPartCardDefinition? GetWeaponPartCard(
        string? weaponID,
        string partType,
        out long level,
        out WeaponPartCardDefinition? basePart
    )
    {
        basePart = BasePartsOf(weaponID).FirstOrDefault(part => part.wpart == partType);
        var fitted = basePart == null ? null : Fitted(basePart);
        level = OwnedCard(fitted) is { } card ? card.Value + fitted!.level : 0;
        return fitted;
    }

    static IEnumerable<WeaponPartCardDefinition> BasePartsOf(string? weaponID) =>
        WeaponDefinition(weaponID)?.BaseParts() ?? [];

    static WeaponPartCardDefinition? Provider(string? weaponID, WeaponStatID statID) =>
        BasePartsOf(weaponID).FirstOrDefault(part => part.Provides(statID));

    /// <summary>The first definition of a part whose card the player owns, else the part's very first.</summary>
    static WeaponPartCardDefinition Fitted(WeaponPartCardDefinition basePart) =>
        basePart.Chain().FirstOrDefault(static link => OwnedCard(link) != null, basePart);

    static float Buffed(float reloadTime) => BuffManager.Instance.ModifyStat(reloadTime, BuffManager.PlyReloadTimeHash);

    float ReloadShare(WeaponCardDefinition weapon, int moreLevels = 0) =>
        GetPartDefForStat(weapon.friendlyID, WeaponStatID.Mag, out _) is { } magazine
            ? MathF.Pow(ReloadAfterLevel, GetPartLevel(magazine) + moreLevels)
            : 1;
}
