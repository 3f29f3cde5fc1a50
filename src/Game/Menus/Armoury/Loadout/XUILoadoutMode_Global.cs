/*
 * Switches the armoury between the player's figure with its ratings, the editor of one gear slot
 * and the editor of perks. SetOwner has to run before OnBegin, which reads the mission type from
 * the owner to make the gear manager that the views share; OnEnd stops listening for rewards and
 * hides what is left. A click on a marker goes through BakeChanges to ShowGear, and
 * CloseGearEditor leads back. The tutorial on gear runs alongside: OnGearEquipped notes that
 * something was put on, and OnClickBack completes it.
 */
using SFX = XUIAudioHelper.SFX;

/// <summary>The loadout half of the armoury: the player's figure with its markers, and the editors of gear and of perks.</summary>
public sealed partial class XUILoadoutMode_Global : ScriptComponent
{
    const string RewardsEnding = "CardRewardSequencePreHide";
    const string GearTutorial = "equipGear";

    public XUILoadoutMode_Loadout loadoutUI = null!;
    public XUILoadoutMode_Gear gearUI = null!;
    public XUILoadoutMode_Perks perksUI = null!;
    public GearBuffsUI gearBuffsUI = null!;
    public XUIButtonSecondaryA buttonThermal = null!;

    MenuMode_Armory owner = null!;
    bool showThermal;
    /// <summary>
    /// Set when gear is put on during its tutorial, cleared when the player goes back; in between,
    /// TutorialStep gives "loadoutGearDone" in the editor.
    /// </summary>
    bool equipTutorialDone;

    public ActiveGearManager ActiveGear { get; private set; } = null!;
    public string MissionType => owner.MissionType;

    /// <summary>The tutorial's step that fits what is shown; null to say nothing.</summary>
    public string? TutorialStep =>
        perksUI.GetIsVisible() ? "loadoutPerk"
        : gearUI.GetIsVisible() ? (equipTutorialDone ? "loadoutGearDone" : "loadoutGear")
        : equipTutorialDone || IsSpawning ? null
        : loadoutUI.IsGearHighlighted() ? "loadout2"
        : "loadout";

    static TutorialManager Tutorial => TutorialManager.Instance;

    public void SetOwner(MenuMode_Armory armory)
    {
        owner = armory;
        gearUI.SetOwner(this);
        perksUI.SetOwner(this);
        buttonThermal.GetButton().OnClick(OnClickThermal);
        foreach (var marker in gearMarkers)
            marker.SetEventHandler(OnClickGearMarker);
    }

    public void OnBegin()
    {
        equipTutorialDone = false;
        ActiveGear = new ActiveGearManager(MissionType);
        perksUI.Populate();
        Hide();
        EventManager.AddListener(RewardsEnding, OnRewardsEnding);
    }

    public void OnEnd()
    {
        EventManager.RemoveListener(RewardsEnding, OnRewardsEnding);
        Hide();
        MenuController.Current?.ReleaseUICharacter(spawnViewer);
    }

    public void Hide()
    {
        loadoutUI.Hide();
        gearUI.Hide();
        perksUI.Hide();
        gearBuffsUI.SetActive(false);
        buttonThermal.SetActive(false);
        ToggleThermal(false);
        ShowFigure(false);
    }

    /// <summary>
    /// Hide has to come first, as it also switches off the figure, the buffs and the thermal button
    /// that are turned on here.
    /// </summary>
    public void ShowLoadout()
    {
        Hide();
        ShowFigure(true);
        loadoutUI.Show(MissionType);
        gearBuffsUI.Show(ActiveGear.Cards);
        buttonThermal.SetActive(true);
    }

    public void ShowPerks()
    {
        Hide();
        perksUI.Show();
    }

    /// <summary>
    /// Doesn't go through Hide, so the figure and the thermal view stay as they are. It counts on
    /// ShowLoadout having turned on the thermal button before.
    /// </summary>
    public void CloseGearEditor()
    {
        MenuMode_Armory.ResetTutorialOnModeChange();
        gearUI.Hide();
        Dress(); // a card may have been held over the figure
        gearBuffsUI.Populate(ActiveGear.Cards);
        loadoutUI.Show(MissionType);
        figureCamera.FlyTo(null);
        ShowMarkers();
    }

    /// <summary>Going back is the last step of the tutorial on gear.</summary>
    public void OnClickBack()
    {
        if (equipTutorialDone)
            EndGearTutorial();
    }

    /// <summary>A player who has put something on no longer needs that tutorial, except for the way back.</summary>
    public void OnGearEquipped()
    {
        // Outside the tutorial, it is completed on the spot, once. Inside it, completion waits for
        // OnClickBack, and CanStartMission refuses until then.
        if (Tutorial.GetActiveTutorialID() != GearTutorial)
        {
            if (!Tutorial.IsComplete(GearTutorial))
                Tutorial.Consume(GearTutorial);
        }
        else
        {
            equipTutorialDone = true;
            MenuMode_Armory.ResetTutorialOnModeChange();
            // Has to follow the reset, which also resets the popup's timer.
            MenuOverlay_Tutorial.SetPopupTimer(2);
        }
    }

    void EndGearTutorial()
    {
        equipTutorialDone = false;
        Tutorial.Consume(GearTutorial);
        MenuMode_Armory.ResetTutorialOnModeChange();
        Tutorial.CheckStartTutorial();
    }

    void OnClickGearMarker(string gearSlot)
    {
        // A drag that ends on a marker isn't a click, and the slot that is already open isn't
        // opened again. ShowGear is handed to BakeChanges, so that gear on trial is settled before
        // the slot changes.
        if (!gestures.WasDragged && gearSlot != gearUI.ActiveGearSlot)
            gearUI.BakeChanges(() => ShowGear(gearSlot));
    }

    void ShowGear(string gearSlot)
    {
        MenuMode_Armory.ResetTutorialOnModeChange();
        loadoutUI.Hide();
        gearUI.Show(gearSlot);
        figureCamera.FlyTo(gearSlot);
        ShowMarkers();
    }

    /// <summary>
    /// Shows the open editor again without Hide, so nothing around it changes. The gear editor is
    /// left alone while the dialog for missing gear is up.
    /// </summary>
    void OnRewardsEnding(object? source, EventArgs? arguments)
    {
        if (perksUI.GetIsVisible())
            perksUI.Show();
        else if (gearUI.ActiveGearSlot is { } slot && !ModalDialog_BuyMissingGear.GetIsDialogActive())
            gearUI.Show(slot);
    }

    void OnClickThermal()
    {
        // The flag still holds the old state here: if the view is on, this click turns it off and
        // plays the sound for off.
        XUIAudioHelper.Play(showThermal ? SFX.Loadout_ThermalOff : SFX.Loadout_ThermalOn);
        ToggleThermal(!showThermal);
    }

    void ToggleThermal(bool show)
    {
        showThermal = show;
        buttonThermal.SetValue(TextManager.Msg(show ? "TX_GENERIC_ON" : "TX_GENERIC_OFF"));
        buttonThermal.ShowHighlighted(show);
        figureCamera.ShowThermal(show);
    }
}
