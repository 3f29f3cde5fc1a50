/*
 * Turns a name from a text, tutorial or level script into a live UI element, together with the
 * side, layer and frame that suit it. GetUIElement first takes the look that LookOf ties to the
 * name, then asks InMission, InMenus, InMissionSelect and InArmory in turn until one returns an
 * element. These get the look by reference, so a screen can correct it for the element it finds.
 * The last two answer only in their own menu mode, and read names with colons through PartsOf,
 * which shares the cached split in lastName.
 */
using static MenuOverlay_Tutorial.FocusOrientation;
using static MenuOverlay_Tutorial.FocusShape;

// The names that texts, tutorials and level scripts use to point at things.
public sealed partial class MenuOverlay_Tutorial
{
    /// <summary>
    /// Cache of one entry for PartsOf. Name and parts are replaced together, so they can't
    /// disagree. The same array is handed out again and again, so callers must only read it.
    /// </summary>
    static (string Name, string[] Parts) lastName = ("", []);

    /// <summary>Null for an unknown name, and while its screen isn't open.</summary>
    /// <param name="side">Like the shape, it stays as it is unless the element needs another.</param>
    public static UIElement? GetUIElement(
        string elementID,
        ref FocusOrientation side,
        out int layer,
        ref FocusShape shape
    )
    {
        // The look depends on the name alone, so side, shape and layer are set even when no
        // element is found. For "weapon:ID" a caller's TopRight becomes TopLeft, its shape stays,
        // and the layer is Main.
        var look = LookOf(elementID);
        (side, shape, layer) = (look.Side ?? side, look.Shape ?? shape, look.Layer);
        // The first lookup that isn't null wins, and the later ones don't run. All four share the
        // same variables, so what one of them writes into side, layer or shape stays for the
        // caller.
        return InMission(elementID, ref side)
            ?? InMenus(elementID, ref side, ref layer)
            ?? InMissionSelect(elementID, ref side, ref layer, ref shape)
            ?? InArmory(elementID, ref side, ref shape);
    }

    /// <summary>
    /// A null Shape or Side keeps the caller's value, but Layer replaces the caller's in every
    /// case, with Main when an arm names none. Only "weapon:" is matched by its beginning; the
    /// other names must match whole, so a name such as "mission:2:3" gets the last arm.
    /// </summary>
    static Look LookOf(string name) =>
        name switch
        {
            "zoom" => new(UpDown),
            "fire" or "thermal" => new(Round),
            BottomStrip => new(Side: FocusOrientation.None),
            "campaign" => new(Rectangle, BottomLeft),
            "loadout" or "pvp" => new(Rectangle, BottomLeft, MenuLayers.Overlay),
            "weaponWall" => new(Rectangle, MiddleIsh),
            "arena" => new(Rectangle, Layer: MenuLayers.Overlay),
            "armourPierce" or "slowMo" or "pvpDir" or "loadoutWeapon" or "vest" or "helmet" or "gearCard" => new(
                Rectangle
            ),
            "supplyDrop" or "enterName" or "arenaContinue" or "pvpChest" => new(Rectangle),
            "sideTab" or "closeChat" or "clanList" => new(Rectangle),
            "upgradeRequired" or "storyContinue" or "pvpChestsContinue" or "pvpLobbyContinue" => new(Button),
            "pvpLobbyAgain" => new(Button, ScreenTop),
            "introLoadout" or "buyWeapon" => new(Button, Layer: MenuLayers.Overlay),
            "completeContinue" or "completeRestart" => new(Button, Layer: MenuLayers.Overlay),
            "upgradeWeapon" or "pvpChestUnlock" => new(Button, Layer: MenuLayers.Overlay),
            "showWeapon" => new(Button, BottomRight, MenuLayers.Confirmation),
            "weaponPurchase" or "partPurchase" => new(Button),
            "home" or "back" => new(BackButton, BottomRightCorner),
            _ when name.StartsWith("weapon:", StringComparison.Ordinal) => new(Side: TopLeft),
            _ => new(Shape: null),
        };

    /// <summary>
    /// Needs no check of the mode: without a HUD manager each arm gives null, and the search goes
    /// on to the menus. Only "pvpDir" can change the side here.
    /// </summary>
    static UIElement? InMission(string name, ref FocusOrientation side) =>
        name switch
        {
            "zoom" => GameHUDManager.Instance?.HUDZoomSlider()?.GetPuck(),
            "fire" => GameHUDManager.Instance?.FireButton(),
            "thermal" => GameHUDManager.Instance?.ThermalButton(),
            "armourPierce" => GameHUDManager.Instance?.ArmourPierceButton(),
            "slowMo" => GameHUDManager.Instance?.SlowMoButton(),
            BottomStrip => GameHUDManager.Instance?.BottomStrip(),
            "pvpDir" => GameHUDManager.Instance?.GetPVPDir(ref side),
            _ => null,
        };

    /// <summary>
    /// Some names share an element and differ only in their look: "campaign" and "loadout" give the
    /// same one, but on the Main and the Overlay layer. "upgradeRequired" is found only while its
    /// dialog is active, whereas "upgradeWeapon" skips that check. For "sideTab" the layer from
    /// LookOf is overwritten by GetOpenTab.
    /// </summary>
    static UIElement? InMenus(string name, ref FocusOrientation side, ref int layer) =>
        name switch
        {
            "home" or "back" => MenuOverlay_TopStrip.GetBackButton(),
            "campaign" or "loadout" => MenuMode_MainMenu.GetCampaignElement(),
            "supplyDrop" => MenuMode_MainMenu.GetSupplyDrop(),
            "arena" => MenuMode_MainMenu.GetArenaElement(),
            "pvp" => MenuMode_MainMenu.GetPvPElement(),
            "completeContinue" => MenuMode_MissionComplete.GetContinueButton(),
            "completeRestart" => MenuMode_MissionComplete.GetRestartButton(),
            "enterName" => MenuMode_StoryBoard.GetEnterNameButton(),
            "storyContinue" => MenuMode_StoryBoard.GetContinueButton(),
            "upgradeRequired" when !ModalDialog_WeaponCriteria.IsActive() => null,
            "upgradeRequired" or "upgradeWeapon" => ModalDialog_WeaponCriteria.GetUpgradeButton(ref side),
            "showWeapon" => ModalDialog_NewWeaponRequired.GetShowButton(),
            "sideTab" => MenuOverlay_RightStrip.GetOpenTab(out layer),
            "closeChat" => MenuOverlay_RightStrip.GetCloseTab(),
            "clanList" => MenuMode_Cartel.GetCartelList(ref side),
            "arenaContinue" => MenuMode_ArenaMission.GetContinueButton(),
            "pvpChestsContinue" or "pvpLobbyContinue" or "pvpLobbyAgain" => MenuMode_PvP_1v1_Lobby.GetContinueButton(),
            "pvpChest" => MenuMode_PvP_1v1_Lobby.GetChestButton(),
            "pvpChestUnlock" => ModalDialog_PvPChestUnlock.GetStartUnlockButton(),
            _ => null,
        };

    static UIElement? InMissionSelect(string name, ref FocusOrientation side, ref int layer, ref FocusShape shape)
    {
        // In any other mode the name isn't even split, and side, layer and shape keep what they
        // had.
        if (MenuController.GetMode() != MenuController.MenuModes.missionSelect)
            return null;
        var tutorial = TutorialManager.Instance;
        switch (PartsOf(name))
        {
            // "mission:2:3" gives set "2" and stage "3", both still as text. Further pieces are
            // ignored, but "mission:2" is too short and ends in the default case.
            case ["mission", var set, var stage, ..]:
                return MenuMode_MissionSelect.GetMissionElement(set, stage, ref side, ref shape);
            case ["missionMode", var type, ..]:
                return MenuMode_MissionSelect.GetMissionModeElement(type, ref side, ref shape, true);
            // When the tutorial has "hideOtherPlay" and a "missionType" that isn't empty, the way
            // on is that mode's own element. If either is missing, the next case takes the name.
            case ["introContinue"]
                when tutorial.HasKey("hideOtherPlay")
                    && tutorial.GetActiveTutorialKey("missionType") is { Length: > 0 } type:
                return MenuMode_MissionSelect.GetMissionModeElement(type, ref side, ref shape, false);
            // LookOf has no arm for this name, so the layer and the frame are set here. The case
            // above leaves the layer on Main.
            case ["introContinue"]:
                (layer, shape) = (MenuLayers.Overlay, Button);
                return MenuMode_MissionSelect.GetContinueButton();
            case ["introLoadout"]:
                return MenuMode_MissionSelect.GetLoadoutButton(ref side, ref shape);
            case ["buyWeapon"]:
                return MenuMode_MissionSelect.GetBuyWeaponButton(ref side, ref shape);
            default:
                return null;
        }
    }

    /// <summary>
    /// Patterns without ".." want exactly one piece, so "weaponWall" matches and "weaponWall:1"
    /// doesn't. "wpart:a:2" gives part "a" and level "2", and without a level it finds nothing.
    /// </summary>
    static UIElement? InArmory(string name, ref FocusOrientation side, ref FocusShape shape) =>
        MenuController.GetMode() != MenuController.MenuModes.armory
            ? null
            : PartsOf(name) switch
            {
                ["loadoutWeapon"] => MenuMode_Armory.GetWeaponButton(),
                ["weapon", var id, ..] => MenuMode_Armory.GetWeaponElement(id),
                ["weaponWall"] => MenuMode_Armory.GetWeaponWallButton(),
                ["weaponPurchase"] => MenuMode_Armory.GetPurchaseButton(),
                ["partPurchase"] => MenuMode_Armory.GetPartPurchaseButton(),
                ["wpart", var part, var level, ..] => MenuMode_Armory.GetWeaponPartElement(part, level, ref side),
                ["vest" or "helmet"] => MenuMode_Armory.GetGearButton(name),
                ["gearCard"] => MenuMode_Armory.GetGearCardButton(ref shape, ref side),
                _ => null,
            };

    /// <summary>Splits a name such as "weapon:ID". Every frame looks up the same one.</summary>
    static string[] PartsOf(string name)
    {
        // Strings are compared by value, so an equal name built anew still hits the cache. A name
        // without a colon becomes an array of one piece.
        if (lastName.Name != name)
            lastName = (name, name.Split(':'));
        return lastName.Parts;
    }

    /// <summary>
    /// Write new(Shape: null) for a look without wishes, not new(). On a struct the latter skips
    /// these defaults and zeroes all fields, so Layer would be 0 instead of MenuLayers.Main.
    /// </summary>
    readonly record struct Look(FocusShape? Shape = null, FocusOrientation? Side = null, int Layer = MenuLayers.Main);
}
