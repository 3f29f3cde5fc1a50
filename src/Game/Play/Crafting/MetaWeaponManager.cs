/// <summary>Says which part cards fit a weapon.</summary>
public static class MetaWeaponManager
{
    /// <summary>In the order of the card table.</summary>
    public static List<string> EnumerateWeaponPartFriendlyIDs(string weaponID, string weaponPartType) =>
        [
            .. (CardDefinitionManager.Instance.CardDefinitions<WeaponPartCardDefinition>() ?? [])
                .Where(part => part.baseWeaponID == weaponID && part.wpart == weaponPartType)
                .Select(static part => part.friendlyID),
        ];

    public static string CraftWeaponName(string weaponType) => TextManager.Msg("WEAP_Name_" + weaponType);
}
