/*
 * Lists the statistics in which the player's equipped weapon falls short of a mission's specs. The
 * recommended spec and then the required one go through the same overload, which gathers
 * shortcomings and adds a line for each to a shared list. A later line replaces an earlier one for
 * the same weapon type and statistic.
 */
using Stat = WeaponManager.WeaponStatID;

// Compares the player's weapon with a mission's requirements.
public static partial class MissionCriteria
{
    /// <summary>
    /// An equipped weapon of a type not listed here isn't tested and yields no lines.
    /// </summary>
    public static readonly IReadOnlyList<string> criteriaValidWeaponList =
    [
        "rifle",
        "assault",
        "shotgun",
        "automatic",
        "pistol",
    ];

    /// <summary>Mere recommendations come first.</summary>
    public static List<CriteriaPanelData> BuildCriteriaPanelData(MissionInstance? missionInstance)
    {
        var lines = new List<CriteriaPanelData>();
        BuildCriteriaPanelData(missionInstance?.RecommendedWeaponSpec, isRequired: false, lines);
        // Must run second so that requirements win: a recommended damage of 50 and a required 30
        // leave only the required 30.
        BuildCriteriaPanelData(missionInstance?.MinimumWeaponSpec, isRequired: true, lines);
        return lines;
    }

    public static void BuildCriteriaPanelData(MissionWeaponSpec? spec, bool isRequired, List<CriteriaPanelData> lines)
    {
        if (spec is not { WeaponType: { Length: > 0 } type })
            return;
        var weapons = WeaponManager.Instance;
        var shortcomings = new List<Stat>();
        // With nothing equipped for the type there is no weapon to test, so Damage alone is
        // reported, even for types outside criteriaValidWeaponList.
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

    /// <summary>Replaces an earlier line about the same statistic.</summary>
    public static void AddUniqueCriteriaPanelData(CriteriaPanelData line, List<CriteriaPanelData> lines)
    {
        lines.RemoveAll(other => other.weaponType == line.weaponType && other.statID == line.statID);
        lines.Add(line);
    }

    /// <param name="statValue">The value that the mission asks for.</param>
    /// <param name="isRequired">Whether the mission can't be started without it.</param>
    public sealed record CriteriaPanelData(string weaponType, Stat statID, float statValue, bool isRequired);
}
