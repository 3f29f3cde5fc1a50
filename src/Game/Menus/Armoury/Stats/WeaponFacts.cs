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
    public static string?[] Of(WeaponCardDefinition weapon) =>
        Of(weapon, FormatNumber(weapon.GetCurrentWeaponPoints()));

    /// <summary>Names and values for whoever doesn't own the weapon yet.</summary>
    public static IEnumerable<(string Name, string Value)> ForSale(WeaponCardDefinition weapon)
    {
        var points = NowAndBest(FormatNumber(weapon.GetBaseWeaponPoints()), FormatNumber(weapon.GetMaxWeaponPoints()));
        foreach (var (name, value) in Names.Zip(Of(weapon, points)))
        {
            if (value != null)
                yield return (name, value);
        }
    }

    /// <summary>What a new weapon has, and what upgrades make of it.</summary>
    public static string NowAndBest(string now, string best) => now == best ? now : $"{now} / {best}";

    static string?[] Of(WeaponCardDefinition weapon, string points)
    {
        var duels = weapon.weaponType == MissionManager.rifleMissionType;
        return
        [
            points,
            duels && weapon.maxWinstreak > 0 ? FormatNumber(weapon.maxWinstreak) : null,
            duels ? $"+{FormatNumber(weapon.GetPVPBonus(equipped: false))}" : null,
            FormatAsPerSecond(FormatFPNumber1DP(weapon.rof, trimTrailingZeros: false)),
            FormatAsSeconds(
                FormatFPNumber1DP(WeaponManager.Instance.GetPlainReloadTime(weapon), trimTrailingZeros: false)
            ),
        ];
    }
}
