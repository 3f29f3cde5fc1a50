// Which of its five views the armoury shows, and the ways between them.
public partial class MenuMode_Armory
{
    Modes mode;
    bool backLeavesScreen; // the armoury was opened on one weapon
    bool partCameFromWall;
    bool tabsHiddenByTutorial; // from when a weapon is opened; until then, they lead to its wall

    /// <summary>
    /// The gear editor has no value of its own: it opens within LoadoutMain, and OnClickBack asks
    /// gearUI whether it is visible.
    /// </summary>
    enum Modes
    {
        WeaponPanels,
        Weapon,
        SelectedPart,
        LoadoutMain,
        LoadoutPerks,
    }

    bool ShowsWeapon => mode is Modes.Weapon or Modes.SelectedPart;
    bool ShowsLoadout => mode is Modes.LoadoutMain or Modes.LoadoutPerks;

    public static void ResetTutorialOnModeChange()
    {
        MenuOverlay_Tutorial.ResetPopupTimer();
        MenuOverlay_Tutorial.Dismiss();
    }

    void BindTabs()
    {
        foreach (var tab in elements.weaponTabs)
            tab.button.OnClick(() => LeaveGearEditor(() => ShowWall(tab.weaponType)));
        elements.uiRadioButtonGear.OnClick(() => LeaveGearEditor(() => ShowLoadout(Modes.LoadoutMain)));
        elements.uiRadioButtonPerks.OnClick(() => LeaveGearEditor(() => ShowLoadout(Modes.LoadoutPerks)));
        elements.uiRadioButtonContinue.OnClick(() => LeaveGearEditor(MenuController.TransitionToPreviousMode));
    }

    /// <summary>First settles gear on trial. Does nothing while a weapon is on its way to the display.</summary>
    void LeaveGearEditor(Action then)
    {
        // A click during loading is dropped, not kept for later.
        if (!weaponLoading)
            elements.globalUI.gearUI.BakeChanges(then);
    }

    void SetMode(Modes next)
    {
        if (next != mode)
            ResetTutorialOnModeChange();
        // Set after the comparison above, but before the lines below, since ShowsWeapon and
        // ShowsLoadout read it.
        mode = next;
        SetFullScreen(false);
        // Latches while the tutorial has the key: on the wall at first it is false and the tabs
        // show; opening a weapon makes it true, and it stays true back on the wall. Once the key
        // is gone, the next SetMode clears it.
        tabsHiddenByTutorial = (tabsHiddenByTutorial || ShowsWeapon) && Tutorial.HasKey("hideOtherWeapons");
        elements.uiElementArmoryButtons.SetShown(!ShowsWeapon && !tabsHiddenByTutorial);
        elements.weaponWall.SetActive(mode == Modes.WeaponPanels);
        elements.gunRoom.Show(ShowsWeapon);
        ShowWeaponPanels();
        // The loadout modes are left alone here, because ShowLoadout has yet to ask whether the
        // figure is on stage.
        if (!ShowsLoadout)
            elements.globalUI.Hide();
    }

    void ShowWall(string weaponType)
    {
        SetMode(Modes.WeaponPanels);
        Editor.editingWeaponType = weaponType;
        elements.weaponWall.Show(weaponType);
        HighlightButtons(weaponType);
    }

    void ShowLoadout(Modes which)
    {
        SetMode(which);
        elements.weaponWall.Clear();
        HighlightButtons(weaponType: null);
        // With the figure already on stage, the gear editor is closed around it. Coming from the
        // perks, where ShowPerks took the figure away, the view is built from the start.
        if (which == Modes.LoadoutPerks)
            elements.globalUI.ShowPerks();
        else if (elements.globalUI.figureStage.Active)
            elements.globalUI.CloseGearEditor();
        else
            elements.globalUI.ShowLoadout();
    }

    /// <summary>
    /// Null matches no weapon tab. The mode must be set before, as it decides about the other two
    /// buttons.
    /// </summary>
    void HighlightButtons(string? weaponType)
    {
        foreach (var tab in elements.weaponTabs)
            tab.button.SelectButton(tab.weaponType == weaponType);
        elements.uiRadioButtonGear.SelectButton(mode == Modes.LoadoutMain);
        elements.uiRadioButtonPerks.SelectButton(mode == Modes.LoadoutPerks);
    }

    /// <summary>
    /// Takes back one step at a time, the innermost first: full screen, then the gear editor, then
    /// the view. A part opened from its weapon returns to the weapon, and the next click to the
    /// wall; a part opened from the wall returns there at once.
    /// </summary>
    void OnClickBack()
    {
        if (Tutorial.HasKey("backToMission"))
        {
            MenuController.TransitionToMode(MenuController.MenuModes.missionSelect);
            return;
        }
        // Comes before the choice below, so that the tutorial on gear ends whichever step is taken
        // back.
        elements.globalUI.OnClickBack();
        if (isFullScreen)
            SetFullScreen(false);
        else if (elements.globalUI.gearUI.GetIsVisible())
            LeaveGearEditor(elements.globalUI.CloseGearEditor);
        else if (!ShowsWeapon || backLeavesScreen)
            MenuController.TransitionToPreviousMode();
        else if (mode == Modes.SelectedPart && !partCameFromWall)
            SelectWeaponPart(null);
        else
        {
            ShowWall(weapon.weaponType);
            // Needs the wall that ShowWall has just filled with this weapon's type.
            elements.weaponWall.CentreOn(weapon.friendlyID);
        }
    }

    void OnClickHome() =>
        LeaveGearEditor(static () => MenuController.TransitionToMode(MenuController.MenuModes.mainMenu));
}
