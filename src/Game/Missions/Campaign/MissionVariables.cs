/// <summary>The numbers by which a mission tunes what plays in it.</summary>
public sealed class MissionVariables
{
    public const string enemyHealth = "enemyHealth";
    public const string enableTorch = "enableTorch";

    const int PvpHealth = 50;

    readonly Dictionary<string, int> varsMap;

    public MissionVariables(MetaMissionData row)
    {
        var given = row.MissionVars();
        // Unless the row says otherwise, the recommended weapon kills with one shot.
        var health = row.IsPVP
            ? PvpHealth
            : (int)(row.RecommendedWeaponSpec?.GetStat(WeaponManager.WeaponStatID.Damage) ?? 0);
        varsMap = new()
        {
            [enemyHealth] = given.GetValueOrDefault(enemyHealth, health),
            [enableTorch] = given.GetValueOrDefault(enableTorch),
        };
    }

    /// <summary>0 for a name that is none of the variables.</summary>
    public int Var(string name) => varsMap.GetValueOrDefault(name);
}
