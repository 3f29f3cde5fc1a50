/// <summary>
/// Says which part cards fit a weapon. The other members answer as if weapons had no cards: the player has a rifle, and
/// nothing is added to it.
/// </summary>
public static class MetaWeaponManager
{
    /// <summary>In the order of the card table.</summary>
    public static List<string> EnumerateWeaponPartFriendlyIDs(string weaponID, string weaponPartType) =>
        [
            .. (CardDefinitionManager.Instance.CardDefinitions<WeaponPartCardDefinition>() ?? [])
                .Where(part => part.baseWeaponID == weaponID && part.wpart == weaponPartType)
                .Select(static part => part.friendlyID),
        ];

    /// <summary>Always empty, because each part belongs to one weapon rather than to a type.</summary>
    public static List<string> EnumerateWeaponPartFriendlyIDs(string weaponType) => [];

    public static List<string> EnumeratePlayerMetaWeaponPartExternalIDs() => [];

    public static List<string> EnumeratePlayerMetaWeaponAssets() => [];

    public static string CraftWeaponName(string weaponType) => TextManager.Msg("WEAP_Name_" + weaponType);

    /// <summary>The type that the player carries unless something asks for another.</summary>
    public static string PlayerMetaWeaponType() => MissionManager.rifleMissionType;

    public static void LoadData() { }

    public static float GetAbilityWeaponDamageMultiplier() => 1;

    public static MetaCard OnWeaponBasePartCardInstanced(
        CardDefinition definition,
        MetaCard card,
        string initialiser
    ) => card;

    public static string GetWeaponBasePartCardBodyText(CardDefinition definition) => "";

    public static string GetWeaponBasePartCardBodyText(MetaCard card) => "";

    public static string WeaponAssetFromFriendlyID(string friendlyID) => "";

    /// <summary>Always -1, because types have no number.</summary>
    public static int CraftWeaponDBidFromType(string weaponType) => -1;

    public static int CraftWeaponBaseIDFromType(string weaponType) => -1;
}
