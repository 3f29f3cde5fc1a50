// What a start loads.
public sealed partial class GameSession
{
    public const uint includePlayerWeaponsRifle = 1; // whichever of these is set, the mission's weapon comes
    public const uint includePlayerWeaponsAuto = 2;
    public const uint includePlayerWeaponsPistol = 4;
    public const uint includePlayerWeaponsShotgun = 8;
    public const uint includePlayerWeaponsAll = 15;
    public const uint includeMiscWeapons = 16;
    public const uint includeEnemyWeapons = 32; // they come with every scenario
    public const uint includeUIScenarioAssetsOnly = 64; // only those who are seen behind the menus
    public const uint includeAllScenarioAssets = 128;
    public const uint includeLevelScene = 256;
    public const uint includeScenarioData = 512; // it comes whenever there is a scenario
    public const uint includeScenarioNavData = 1024;
    public const uint includeProjectiles = 2048;
    public const uint includePlayerAssets = 4096;
    public const uint includeAll = ~includeUIScenarioAssetsOnly;

    /// <summary>The types of the player's weapons that the flags name; none for all types.</summary>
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
