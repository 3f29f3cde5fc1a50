using Stat = WeaponManager.WeaponStatID;

// Where the player's weapon falls short of what a mission asks.
public static partial class MissionCriteria
{
    public static readonly IReadOnlyList<string> criteriaValidWeaponList =
    [
        "rifle",
        "assault",
        "shotgun",
        "automatic",
        "pistol",
    ];

    /// <summary>What is only recommended comes first.</summary>
    public static List<CriteriaPanelData> BuildCriteriaPanelData(MissionInstance? missionInstance)
    {
        var lines = new List<CriteriaPanelData>();
        BuildCriteriaPanelData(missionInstance?.RecommendedWeaponSpec, isRequired: false, lines);
        BuildCriteriaPanelData(missionInstance?.MinimumWeaponSpec, isRequired: true, lines);
        return lines;
    }

    public static void BuildCriteriaPanelData(MissionWeaponSpec? spec, bool isRequired, List<CriteriaPanelData> lines)
    {
        if (spec is not { WeaponType: { Length: > 0 } type })
            return;
        var weapons = WeaponManager.Instance;
        var shortcomings = new List<Stat>();
        if (
            WeaponManager.GetCraftingEditor().weaponTypeEquippedToBaseID.GetValueOrDefault(type)
            is not { Length: > 0 } equipped
        )
            shortcomings.Add(Stat.Damage);
        else if (criteriaValidWeaponList.Contains(type))
            weapons.TestWeaponSpec(equipped, spec, shortcomings);
        foreach (var stat in shortcomings)
            AddUniqueCriteriaPanelData(new CriteriaPanelData(type, stat, spec.GetStat(stat), isRequired), lines);
    }

    /// <summary>It replaces an earlier line about the same thing.</summary>
    public static void AddUniqueCriteriaPanelData(CriteriaPanelData line, List<CriteriaPanelData> lines)
    {
        lines.RemoveAll(other => other.weaponType == line.weaponType && other.statID == line.statID);
        lines.Add(line);
    }

    /// <param name="statValue">What the mission asks.</param>
    /// <param name="isRequired">The mission can't be started without it.</param>
    public sealed record CriteriaPanelData(string weaponType, Stat statID, float statValue, bool isRequired);
}
