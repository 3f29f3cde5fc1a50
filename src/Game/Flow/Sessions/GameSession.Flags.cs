// Flags for what a start loads.
public sealed partial class GameSession
{
    public const uint includePlayerWeaponsRifle = 1; // any of these also loads the mission's weapon
    public const uint includePlayerWeaponsAuto = 2;
    public const uint includePlayerWeaponsPistol = 4;
    public const uint includePlayerWeaponsShotgun = 8;
    public const uint includePlayerWeaponsAll = 15;
    public const uint includeMiscWeapons = 16;
    public const uint includeEnemyWeapons = 32; // always loaded with the scenario
    public const uint includeUIScenarioAssetsOnly = 64; // only characters visible behind the menus
    public const uint includeAllScenarioAssets = 128;
    public const uint includeLevelScene = 256;
    public const uint includeScenarioData = 512; // always loaded if there is a scenario
    public const uint includeScenarioNavData = 1024;
    public const uint includeProjectiles = 2048;
    public const uint includePlayerAssets = 4096;
    public const uint includeAll = ~includeUIScenarioAssetsOnly;

    /// <summary>The types of the player's weapons in the flags; null for all types.</summary>
    public static List<string>? GetCrewWeaponTypeLoadFilters(uint flags)
    {
        (uint Flag, string Type)[] types =
        [
            (includePlayerWeaponsRifle, MissionManager.rifleMissionType),
            (includePlayerWeaponsAuto, MissionManager.automaticMissionType),
            (includePlayerWeaponsPistol, MissionManager.pistolMissionType),
            (includePlayerWeaponsShotgun, MissionManager.shotgunMissionType),
        ];
        return CanLoadAssets(flags, includePlayerWeaponsAll)
            ? null
            : [.. types.Where(entry => CanLoadAssets(flags, entry.Flag)).Select(static entry => entry.Type)];
    }

    public static bool CanLoadAssets(uint flags, uint test) => (flags & test) == test;
}
