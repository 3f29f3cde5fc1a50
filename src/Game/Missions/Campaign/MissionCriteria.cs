/// <summary>
/// The counters that objectives are written in. Each also exists for one spawn or one class of spawns, as "guard_kills".
/// </summary>
public static partial class MissionCriteria
{
    /// <summary>What a character means to the mission; it chooses the marker.</summary>
    public enum tagType
    {
        undefined,
        unknown,
        primary,
        secondary,
    }

    public const string criteriaState_kills = "kills";
    public const string criteriaState_headshots = "headshots";
    public const string criteriaState_splash = "splash";
    public const string criteriaState_multi = "multi"; // killed by a bullet that killed several
    public const string criteriaState_rifle = "rifle"; // this and the next three: killed with such a weapon
    public const string criteriaState_pistol = "pistol";
    public const string criteriaState_automatic = "automatic";
    public const string criteriaState_shotgun = "shotgun";
    public const string criteriaState_exit = "exit"; // got where they were going
    public const string criteriaState_enemyKills = "enemyKills";
    public const string criteriaState_enemySplashKills = "enemySplashKills";
    public const string criteriaState_plyKilledEnemies = "plyKilledEnemies";
    public const string criteriaState_plySplashKilledEnemies = "plySplashKilledEnemies";
    public const string criteriaState_playerDeaths = "playerDeaths";
    public const string criteriaState_playerSniped = "playerSniped";

    // These four are known only when the mission is won, and are huge until then: use them as upper limits.
    public const string criteriaState_time = "time";
    public const string criteriaState_reloads = "reloads";
    public const string criteriaState_shots = "shots";
    public const string criteriaState_misses = "misses";

    public const string criteriaState_killsFilter = "_kills";
    public const string criteriaState_headshotsFilter = "_headshots";
    public const string criteriaState_splashFilter = "_splash";
    public const string criteriaState_multiFilter = "_multi";

    public const string criteriaClass_enemy = "enemy";
}
