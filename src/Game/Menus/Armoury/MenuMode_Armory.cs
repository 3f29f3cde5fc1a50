using static MenuOverlay_Tutorial;

// UNFINISHED: closed; it has no weapons, parts, perks or gear to show, and nothing for the tutorial to point at.
/// <summary>Where weapons are bought and improved, and loadouts put together.</summary>
public sealed partial class MenuMode_Armory() : ClosedScreen("MenuScene_Armory", "MenuScene_InGame")
{
    public enum Modes
    {
        LoadoutMain,
        LoadoutPerks,
    }

    public static Modes GetArmoryMode() => Modes.LoadoutMain;

    /// <summary>The weapon of a type that the armory would show first.</summary>
    /// <param name="region">-1 for any.</param>
    public static string? GetVisibleWeaponFromType(string weaponType, int region) =>
        CardDefinitionManager
            .Instance.CardDefinitions<WeaponCardDefinition>()
            ?.Where(weapon => weapon.weaponType == weaponType && (region < 0 || weapon.minRegion <= region))
            .MaxBy(static weapon => ProfileManager.Instance.FindCard(weapon.friendlyID) != null)
            ?.friendlyID;

    public static UIElement? GetWeaponButton() => null;

    public static UIElement? GetWeaponElement(string weaponID) => null;

    public static UIElement? GetWeaponWallButton() => null;

    public static UIElement? GetPurchaseButton() => null;

    public static UIElement? GetPartPurchaseButton() => null;

    public static UIElement? GetWeaponPartElement(string part, string level, ref FocusOrientation side) => null;

    public static UIElement? GetGearButton(string name) => null;

    public static UIElement? GetGearCardButton(ref FocusShape shape, ref FocusOrientation side) => null;
}
