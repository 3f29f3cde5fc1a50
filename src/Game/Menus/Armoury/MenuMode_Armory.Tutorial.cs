using static MenuOverlay_Tutorial;

// What the tutorial says here, and what it can point at. The elements are null while there is nothing to point at.
public partial class MenuMode_Armory
{
    static MenuMode_Armory? Shown => MenuController.CurrentScreen<MenuMode_Armory>();

    /// <summary>What leads to owning a weapon; once the player owns it, what leads back.</summary>
    public static UIElement? GetWeaponElement(string weaponID) =>
        ProfileManager.Instance.HasCard(weaponID) ? MenuOverlay_TopStrip.GetBackButton()
        : Shown?.IsOnDisplay(weaponID) == true ? GetPurchaseButton()
        : null;

    /// <summary>What leads to the weapon that the player is to buy: its panel, or the way to the wall on which it hangs.</summary>
    public static UIElement? GetWeaponWallButton()
    {
        if (
            Shown?.elements is not { } view
            || WeaponManager.WeaponDefinition(Tutorial.GetActiveTutorialKey("buyWeapon")) is not { } wanted
        )
            return null;
        return Editor.editingWeaponType == wanted.weaponType
            ? view.weaponWall.PanelOf(wanted.friendlyID)?.xuiButtonFull.GetUI()
            : Array.Find(view.weaponTabs, tab => tab.weaponType == wanted.weaponType)?.button.GetUI();
    }

    public static UIElement? GetPurchaseButton() =>
        IfShown(Shown?.elements.uiWeaponDetails.buttonWeaponOptionsPurchase);

    public static UIElement? GetPartPurchaseButton() => IfShown(Shown?.elements.partOptions.buttonPurchaseA);

    /// <summary>What leads to a level of a part; once the player has that, what leads back.</summary>
    public static UIElement? GetWeaponPartElement(string partID, string level, ref FocusOrientation side)
    {
        if (Shown is not { } armory || WeaponManager.PartDefinition(partID) is not { } part)
            return null;
        var fitted = WeaponManager.Instance.GetPartDefFromType(part.baseWeaponID, part.wpart) ?? part;
        if (int.TryParse(level, out var wanted) && WeaponManager.Instance.GetPartLevel(fitted) >= wanted)
            return MenuOverlay_TopStrip.GetBackButton();
        if (!armory.IsOnDisplay(part.baseWeaponID))
            return null;
        if (armory.weaponPartType != part.wpart)
            return armory.elements.uiWeaponDetails.GetPartButton(part);
        side = FocusOrientation.LeftTop; // the numbers that it changes are above it
        return GetPartPurchaseButton();
    }

    /// <summary>The marker on the figure that opens a slot of gear.</summary>
    public static UIElement? GetGearButton(string gearSlot) => Shown?.elements.globalUI.GetMarkerButton(gearSlot);

    public static UIElement? GetWeaponButton() => GetGearButton("weapon");

    /// <summary>What leads to the card that the player is to put on.</summary>
    public static UIElement? GetGearCardButton(ref FocusShape shape, ref FocusOrientation side)
    {
        if (Shown is not { } armory)
            return null;
        if (armory.ShowsWeapon)
        {
            shape = FocusShape.BackButton;
            return MenuOverlay_TopStrip.GetBackButton();
        }
        if (Tutorial.GetActiveTutorialKey("equipGear") is not { Length: > 0 } gear)
            return null;
        if (armory.mode != Modes.LoadoutMain)
            return IfShown(armory.elements.uiRadioButtonGear);
        var editor = armory.elements.globalUI.gearUI;
        if (editor.cardDragAndDrop.GetIsActive())
        {
            HideMessage();
            return null;
        }
        side = FocusOrientation.TopRight;
        return editor.GetGearCardElement(gear);
    }

    static UIElement? IfShown(XUIWidget? widget) =>
        widget?.GetUI() is { ActiveInHierarchy: true } element && element.GetIsVisibleInHierarchy() ? element : null;

    bool IsOnDisplay(string? weaponID) => ShowsWeapon && weapon.friendlyID == weaponID;

    void ProcessTutorial()
    {
        if (MenuOverlay_RightStrip.IsOpen())
            Tutorial.ProcessTutorial("sideTab");
        else if (!ShowsLoadout)
            Tutorial.ProcessTutorial(WeaponStep());
        else if (elements.globalUI.TutorialStep is { } step)
            Tutorial.ProcessTutorial(step);
    }

    string WeaponStep() =>
        mode == Modes.WeaponPanels ? "weaponWall"
        : Tutorial.GetActiveTutorialKey("buyWeapon") is { Length: > 0 } wanted && !IsOnDisplay(wanted) ? "wrongWeapon"
        : Tutorial.GetActiveTutorialID() == "arenaIntro" && mode == Modes.Weapon ? "weaponBuy"
        : lessonIsOver ? "upgraded"
        : "weapon";
}
