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

    /// <summary>A value for each name; null if it means nothing for the weapon.</summary>
    public static string?[] Of(WeaponCardDefinition weapon, int points)
    {
        var duels = weapon.weaponType == MissionManager.rifleMissionType;
        return
        [
            FormatNumber(points),
            duels ? FormatNumber(weapon.maxWinstreak) : null,
            duels ? FormatNumber(weapon.GetPVPBonus(equipped: false)) : null,
            FormatAsPerSecond(FormatFPNumber1DP(weapon.rof, trimTrailingZeros: false)),
            FormatAsSeconds(
                FormatFPNumber1DP(WeaponManager.Instance.GetPlainReloadTime(weapon), trimTrailingZeros: false)
            ),
        ];
    }
}
