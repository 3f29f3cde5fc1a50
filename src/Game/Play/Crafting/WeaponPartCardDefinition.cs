using static WeaponManager;

/// <summary>
/// A part of a weapon at one level of the card table. Its statistics grow evenly up to the next definition.
/// </summary>
public sealed class WeaponPartCardDefinition : CardDefinition
{
    public string baseWeaponID = "";
    public string wpart = ""; // "ammo", "barrel", "grip", "magsize", "muzzle", "sights", "thermal", "torch" or "skin"
    public int level;
    public float costIncrement; // percent by which each level costs more than the last
    public float range; // metres
    public float zoom;
    public float damage;
    public float accuracy; // from 0 to 1
    public float recoil; // from 0 to 1
    public int mag; // rounds
    public float thermal; // seconds
    public int torch; // the angle of its cone, in degrees
    public int weaponPoints;
    public int numMissShots;
    public string prefabSet = "";
    public string prtShotSound = ""; // replaces the weapon's own sound

    public float GetStat(WeaponStatID statID) =>
        statID switch
        {
            WeaponStatID.Damage => damage,
            WeaponStatID.Accuracy => accuracy,
            WeaponStatID.Range => range,
            WeaponStatID.Zoom => zoom,
            WeaponStatID.Recoil => recoil,
            WeaponStatID.Mag => mag,
            WeaponStatID.Thermal => thermal,
            WeaponStatID.Torch => torch,
            WeaponStatID.MissShots => numMissShots,
            _ => 0,
        };

    /// <summary>A statistic at this definition's level or higher.</summary>
    public float GetStat(WeaponStatID statID, int level) => StatOnLine(statID, Math.Max(level, this.level));

    /// <summary>The statistic that the part provides.</summary>
    public WeaponStatID GetStatID() => Enum.GetValues<WeaponStatID>().FirstOrDefault(Provides);

    public bool Provides(WeaponStatID statID) => GetStat(statID) > 0;

    /// <summary>A statistic on the line through this definition and the next, extended beyond both.</summary>
    public float StatOnLine(WeaponStatID statID, long atLevel) => StatOnLine(statID, atLevel, Next());

    public float StatOnLine(WeaponStatID statID, long atLevel, WeaponPartCardDefinition? next)
    {
        var own = GetStat(statID);
        return next != null && next.level != level
            ? own + (next.GetStat(statID) - own) * (atLevel - level) / (next.level - level)
            : own;
    }

    /// <summary>A statistic at any level from this definition's on, between the two nearest definitions.</summary>
    public float StatAt(WeaponStatID statID, long atLevel, Func<string, CardDefinition?> definitionOf)
    {
        var (from, to) = (this, definitionOf(levelUpID) as WeaponPartCardDefinition);
        while (
            atLevel > to?.level && definitionOf(to.levelUpID) is WeaponPartCardDefinition next && next.level > to.level
        )
            (from, to) = (to, next);
        return from.StatOnLine(statID, atLevel, to);
    }

    /// <summary>The price of the step from this level to the next; empty if it has none.</summary>
    public string PriceAt(long atLevel, float rounding = 0.5f) =>
        levelUpCost is [var first, ..] && CommodityText.TryParse(first, out var commodity, out var amount)
            ? $"{commodity}:{(int)MathF.Floor(amount * MathF.Pow(costIncrement / 100 + 1, atLevel) + rounding)}"
            : "";

    /// <summary>The part's weapon points a number of levels after this definition.</summary>
    public int PointsAt(long levelsGained, WeaponPartCardDefinition? next) =>
        next != null && next.level != level
            ? weaponPoints + (next.weaponPoints - weaponPoints) * (int)levelsGained / (next.level - level)
            : weaponPoints;

    public WeaponPartCardDefinition? Next() => PartDefinition(levelUpID);

    /// <summary>This definition and all its successors.</summary>
    public IEnumerable<WeaponPartCardDefinition> Chain()
    {
        for (var link = this; link != null; link = link.Next())
            yield return link;
    }

    public WeaponPartCardDefinition Top() => Chain().Last();

    /// <summary>How the part looks at a level.</summary>
    public WeaponPrefabSet? GetPrefabSet(long partLevel) => WeaponManager.Instance.FindPrefabSet(prefabSet, partLevel);

    public string GetPrefabPath(long partLevel) => GetPrefabSet(partLevel)?.prefab ?? "";

    /// <summary>The paths of its model and its scope overlay, where it has them.</summary>
    public List<string> GetPrefabPaths(long partLevel) =>
        GetPrefabSet(partLevel) is { } set
            ? [.. new[] { set.prefab, set.scopeOverlayPrefab }.Where(static path => path.Length > 0)]
            : [];
}
