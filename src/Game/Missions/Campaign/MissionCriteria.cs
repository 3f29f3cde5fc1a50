/// <summary>
/// The counters used in objectives. Each also exists for a single spawn or a class of spawns, as in "guard_kills".
/// </summary>
public static partial class MissionCriteria
{
    /// <summary>The role of a character in the mission, which determines his marker.</summary>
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
    public const string criteriaState_multi = "multi"; // killed by a bullet that killed several people
    public const string criteriaState_rifle = "rifle"; // this and the next three: killed with that type of weapon
    public const string criteriaState_pistol = "pistol";
    public const string criteriaState_automatic = "automatic";
    public const string criteriaState_shotgun = "shotgun";
    public const string criteriaState_exit = "exit"; // reached his exit
    public const string criteriaState_enemyKills = "enemyKills";
    public const string criteriaState_enemySplashKills = "enemySplashKills";
    public const string criteriaState_plyKilledEnemies = "plyKilledEnemies";
    public const string criteriaState_plySplashKilledEnemies = "plySplashKilledEnemies";
    public const string criteriaState_playerDeaths = "playerDeaths";
    public const string criteriaState_playerSniped = "playerSniped";

    // These four are only known once the mission is won, and are huge until then: use them as upper limits.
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
