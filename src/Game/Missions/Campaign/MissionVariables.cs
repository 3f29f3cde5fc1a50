/// <summary>The numbers with which a mission adjusts the gameplay.</summary>
public sealed class MissionVariables
{
    public const string enemyHealth = "enemyHealth";
    public const string enableTorch = "enableTorch";

    const int PvpHealth = 50;

    readonly Dictionary<string, int> varsMap;

    public MissionVariables(MetaMissionData row)
    {
        var given = row.MissionVars();
        // By default, the recommended weapon kills with one shot.
        var health = row.IsPVP
            ? PvpHealth
            : (int)(row.RecommendedWeaponSpec?.GetStat(WeaponManager.WeaponStatID.Damage) ?? 0);
        varsMap = new()
        {
            [enemyHealth] = given.GetValueOrDefault(enemyHealth, health),
            [enableTorch] = given.GetValueOrDefault(enableTorch),
        };
    }

    public static bool IsKnown(string name) => name is enemyHealth or enableTorch;

    /// <summary>0 if there is no such variable.</summary>
    public int Var(string name) => varsMap.GetValueOrDefault(name);
}
