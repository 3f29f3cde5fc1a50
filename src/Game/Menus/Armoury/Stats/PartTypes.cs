using Stat = WeaponManager.WeaponStatID;

/// <summary>The types of part that can be upgraded, and the statistic that each of them drives.</summary>
public static class PartTypes
{
    /// <summary>In the order in which the armoury suggests them.</summary>
    public static readonly IReadOnlyList<string> All =
    [
        "grip",
        "magsize",
        "ammo",
        "barrel",
        "muzzle",
        "thermal",
        "sights",
        "torch",
    ];

    public static Stat StatOf(string partType) =>
        Enum.GetValues<Stat>()
            .FirstOrDefault(
                stat => partType != "" && MenuMode_Helpers.GetStatIDAsPartType(stat) == partType,
                Stat.None
            );

    public static string NameOf(Stat stat) => TextManager.Msg($"TX_WeaponStat_{stat}");

    /// <summary>With its unit.</summary>
    public static string Format(Stat stat, float value) =>
        WeaponManager.Instance.FormatStatValue(stat, value, applyScale: true, applyUnits: true);
}
