using Stat = WeaponManager.WeaponStatID;

/// <summary>What a mission asks of a weapon: its type, and minimum statistics; for recoil, a maximum.</summary>
public sealed class MissionWeaponSpec
{
    public const string fieldID_Type = "Type";

    readonly Func<string?, CardDefinition?> definitionOf;
    readonly OrderedDictionary<Stat, float> stats = new()
    {
        [Stat.None] = 0,
        [Stat.Accuracy] = 0,
        [Stat.Damage] = 0,
        [Stat.Mag] = 0,
        [Stat.Range] = 0,
        [Stat.Recoil] = 100,
        [Stat.Thermal] = 0,
        [Stat.Zoom] = 0,
        [Stat.Torch] = 0,
    };

    /// <param name="ini">Lines such as "Type:rifle", "Damage:120", or a part with a level: "Zoom:wpartScope:2".</param>
    /// <param name="merge">Supplies whatever the lines leave out.</param>
    public MissionWeaponSpec(string[]? ini, MissionWeaponSpec? merge = null)
        : this(ini, merge, static id => CardDefinitionManager.Instance.CardDefinition(id)) { }

    /// <param name="definitionOf">Looks up cards, for callers without a running game.</param>
    public MissionWeaponSpec(string[]? ini, MissionWeaponSpec? merge, Func<string?, CardDefinition?> definitionOf)
    {
        this.definitionOf = definitionOf;
        if (merge != null)
        {
            stats = new(merge.stats);
            (WeaponType, Region) = (merge.WeaponType, merge.Region);
        }
        foreach (var line in ini ?? [])
            Read(line);
    }

    public string WeaponType { get; private set; } = "";

    /// <summary>The latest region whose weapons the lines name; -1 if they name none.</summary>
    public int Region { get; set; } = -1;

    public bool CompareType(string? type) => WeaponType == type;

    public float GetStat(Stat stat) => stats.GetValueOrDefault(stat);

    public IReadOnlyDictionary<Stat, float> GetStats() => stats;

    /// <summary>Whether a weapon with that value is good enough.</summary>
    public bool CompareStat(Stat stat, float value) =>
        !stats.TryGetValue(stat, out var asked) || (stat == Stat.Recoil ? value <= asked : value >= asked);

    /// <summary>The statistics in which a weapon isn't good enough.</summary>
    /// <param name="statistic">Returns the weapon's value.</param>
    public IEnumerable<Stat> Shortfalls(Func<Stat, float> statistic) =>
        Enum.GetValues<Stat>().Where(stat => stat != Stat.MissShots && !CompareStat(stat, statistic(stat)));

    /// <summary>The level at which a part is good enough; its last level if none is.</summary>
    public int GetStatLevel(Stat stat, WeaponPartCardDefinition partDef)
    {
        var weapons = WeaponManager.Instance;
        var lastLevel = weapons.GetPartMaxLevel(partDef);
        float ValueAt(int level) => weapons.GetPartStat(partDef.friendlyID, stat, level);

        var falls = ValueAt(0) > ValueAt(lastLevel);
        var needed = 0;
        while (needed < lastLevel && (falls ? ValueAt(needed) > GetStat(stat) : ValueAt(needed) < GetStat(stat)))
            needed++;
        return needed;
    }

    /// <summary>Raises the requirements to at least those of the other spec.</summary>
    public void MergeWithRequiredSpec(MissionWeaponSpec requiredStats)
    {
        foreach (var (stat, required) in requiredStats.stats.ToArray())
        {
            if (!stats.ContainsKey(stat) || CompareStat(stat, required))
                stats[stat] = required;
        }
    }

    void Read(string line)
    {
        if (line.Split(':') is not [var name, var value, .. var rest])
        {
            Log.Error($"[MISSION] \"{line}\" asks nothing of a weapon; it is left out");
            return;
        }
        var stat = (Stat)EnumHelper.EnumIntValue(typeof(Stat), name, (int)Stat.None);
        if (name == fieldID_Type)
            WeaponType = value;
        else if (float.TryParse(value, out var number))
            stats[stat] = number;
        else
            ReadPart(stat, value, rest is [var text] && int.TryParse(text, out var level) ? level : 0);
    }

    void ReadPart(Stat stat, string partID, int level)
    {
        if (definitionOf(partID) is not WeaponPartCardDefinition part)
        {
            Log.Error($"Weapon stat failed to find weapon part : {partID}");
            return;
        }
        stats[stat] = part.StatAt(stat, level, definitionOf);
        if (definitionOf(part.baseWeaponID) is WeaponCardDefinition weapon)
            Region = Math.Max(Region, weapon.minRegion);
    }
}
