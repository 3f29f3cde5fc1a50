/// <summary>Knows every weapon, and which ones the player takes along.</summary>
public sealed class WeaponManager : MonoSingletonAuto<WeaponManager>
{
    string equippedWeaponOverride = "";

    /// <param name="weaponOverride">The only weapon to take along, whatever is equipped; an empty text ends that.</param>
    public void SetEquippedWeaponOverride(string weaponOverride) => equippedWeaponOverride = weaponOverride;

    /// <summary>The weapons that the player takes into the present mission.</summary>
    public List<string> GetCrewWeaponsList()
    {
        if (equippedWeaponOverride.Length > 0)
            return [equippedWeaponOverride];
        var weapon = EquippedWeapon(MissionManager.rifleMissionType);
        return weapon == null ? [] : [weapon];
    }

    /// <summary>The factory identifiers of what a weapon consists of.</summary>
    public List<string> GetWeaponAssets(string weaponID)
    {
        return []; // Weapons have no parts yet.
    }

    static string? EquippedWeapon(string weaponType)
    {
        var profile = ProfileManager.Instance;
        var equipped = profile.FindCard(LoadoutCard(BuffManager.Instance.RegisteredMissionType()))?.AssignedIIDs ?? [];
        var index = Array.IndexOf(MetaConstsManager.metaConsts?.uiMissionGridVisibleTypes ?? [], weaponType);
        return index >= 0 && index < equipped.Length ? profile.FindCard(equipped[index])?.FID : null;
    }

    static string LoadoutCard(string missionType) =>
        missionType switch
        {
            MissionManager.arenaMissionType => "miscEquipArenaWep",
            MissionManager.pvpMissionType => "miscEquipPVPWep",
            _ => "miscEquipWeapons",
        };
}
