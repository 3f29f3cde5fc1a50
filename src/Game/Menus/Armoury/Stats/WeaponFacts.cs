using static MenuMode_Helpers;

/// <summary>The figures of a weapon that no part drives, as screens show them.</summary>
public static class WeaponFacts
{
    /// <summary>In the order in which they are shown.</summary>
    public static readonly IReadOnlyList<string> Names =
    [
        "WeaponPoints",
        "PvPWinStreaks",
        "PvPTrophies",
        "RateOfFire",
        "ReloadTime",
    ];

    /// <summary>
    /// A value for each name; none where it means nothing for the weapon. Afterwards only the weapon's own buffs are in force.
    /// </summary>
    public static string?[] Of(WeaponCardDefinition weapon, int points)
    {
        var trophies = weapon.GetPVPBonus(equipped: false);
        var duels = weapon.weaponType == MissionManager.rifleMissionType;
        return
        [
            FormatNumber(points),
            duels ? FormatNumber(weapon.maxWinstreak) : null,
            duels ? FormatNumber(trophies) : null,
            FormatAsPerSecond(FormatFPNumber1DP(weapon.rof, trimTrailingZeros: false)),
            FormatAsSeconds(FormatFPNumber1DP(weapon.reloadTime, trimTrailingZeros: false)),
        ];
    }
}
