// Which controls are visible and usable. A control that was hidden by force, as in a tutorial, only comes back by
// force.
public sealed partial class MenuMode_InGame
{
    /// <summary>
    /// Whether each power-up is hidden by force. The index is both the value of PowerUpBtn and the
    /// place in buttonPowerUpList, so the two orders must agree.
    /// </summary>
    readonly bool[] hidePowerUp = new bool[3];
    UIHelperTouchDetectRegion? onlyControl; // the only control that a lesson allows, until the player has used it
    bool hideThermal;
    bool hudVisible = true; // as requested; the letterbox may keep it hidden
    /// <summary>
    /// What was last asked for these controls. The values outlast a hidden HUD, so that
    /// SetHUDInputs can restore the inputs from them.
    /// </summary>
    bool showReload = true,
        showThermal = true,
        showPowerUps = true;

    public bool IsHUDVisible() => elements.uiElementHUD.IsShown();

    public bool GetHUDZoomVisibile() => elements.uiElementZoom.IsShown();

    /// <summary>Returns to play after any interruption.</summary>
    public void ShowHUD()
    {
        SetHUDVisibility(true);
        SetChatterVisibility(true);
        HidePanels();
        elements.uiBlood.SceneObject.Active = false;
        HideAlert();
        MenuOverlay_TopStrip.Disable();
    }

    /// <summary>
    /// Hiding works at once. Showing while the letterbox is visible only records the wish in
    /// hudVisible.
    /// </summary>
    public void SetHUDVisibility(bool active)
    {
        hudVisible = active;
        if (!active || !IsLetterboxVisible())
            SetHUDVisibilityInternal(active);
    }

    public void EnableThermalInput() => elements.buttonThermal.touchDetect.SetEnabled(true);

    /// <summary>Disables all controls except one, even after a pause.</summary>
    public void OfferOnly(PowerUpBtn which) => OfferOnly(ButtonOf(which).touchDetect);

    public void OfferOnlyThermal() => OfferOnly(elements.buttonThermal.touchDetect);

    /// <summary>
    /// Does nothing without a restriction, so a needless call doesn't enable the inputs or restart
    /// the fade of the controls.
    /// </summary>
    public void OfferAllControls()
    {
        if (onlyControl == null)
            return;
        onlyControl = null;
        SetHUDInputs(true);
    }

    public void SetHUDZoomVisibility(bool active)
    {
        elements.uiElementZoom.SetShown(active);
        if (active)
            elements.hudZoomSlider.EnableInput();
    }

    public void SetHUDFireVisibility(bool active)
    {
        elements.uiElementFire.SetShown(active);
        touchDetectFire.SetEnabled(active);
    }

    public void SetReloadVisibility(bool show)
    {
        elements.uiButtonReloadRegion.SetShown(show);
        touchDetectReload.SetEnabled(show);
        showReload = show;
    }

    public void ShowReloadProgress(float progress)
    {
        elements.uiImageReloadProgress.FillAmount = progress;
        elements.uiImageReloadProgress.SetShown(progress > 0);
    }

    /// <summary>
    /// After a forced hide, unforced calls return at once, whether they show or hide. A forced show
    /// lifts this, and also skips the question whether the player knows the thermal sight.
    /// </summary>
    public void SetThermalVisibility(bool show, bool force)
    {
        if (hideThermal && !force)
            return;
        showThermal = show && (force || KnowsThermal());
        elements.uiGridThermalTimer.SetShown(showThermal);
        elements.buttonThermal.touchDetect.SetEnabled(showThermal);
        if (force)
            hideThermal = !show;
    }

    /// <summary>
    /// Follows the same rule as SetThermalVisibility, but separately for each button: forcing one
    /// leaves the others as they were.
    /// </summary>
    public void SetPowerUpVisibility(bool show, PowerUpBtn which, bool force)
    {
        if (hidePowerUp[(int)which] && !force)
            return;
        Offer(ButtonOf(which), show && (force || Knows(which)));
        if (force)
            hidePowerUp[(int)which] = !show;
    }

    /// <summary>
    /// Knows isn't asked here. A button that hasn't been taught is left out only if it was hidden
    /// by force, as HideWhatIsNotTaught does.
    /// </summary>
    public void SetPowerUpsVisibility(bool show)
    {
        foreach (var (i, button) in elements.buttonPowerUpList.Index())
        {
            if (!hidePowerUp[i])
                Offer(button, show);
        }
        showPowerUps = show;
    }

    static void Offer(XUIInGamePowerUpButton button, bool show)
    {
        button.SetShown(show);
        button.touchDetect.SetEnabled(show);
    }

    /// <summary>
    /// A duel counts as knowing it, even if the lesson hasn't been completed.
    /// </summary>
    static bool KnowsThermal() =>
        TutorialManager.Instance.IsComplete("thermal") || MissionManager.LastStartedMission.IsPVP;

    /// <summary>
    /// The unknownToDoBtn needs no lesson, slowMoBtn needs its own, and any other value depends on
    /// the armour lesson.
    /// </summary>
    static bool Knows(PowerUpBtn which) =>
        which == PowerUpBtn.unknownToDoBtn
        || TutorialManager.Instance.IsComplete(which == PowerUpBtn.slowMoBtn ? "slowMo" : "armour");

    /// <summary>
    /// Uses force so that later ordinary calls can't bring these controls back.
    /// </summary>
    void HideWhatIsNotTaught()
    {
        foreach (var which in Enum.GetValues<PowerUpBtn>().Where(which => !Knows(which)))
            SetPowerUpVisibility(false, which, force: true);
        if (!KnowsThermal())
            SetThermalVisibility(false, force: true);
    }

    void SetHUDVisibilityInternal(bool active)
    {
        elements.uiElementHUD.SetShown(active);
        elements.uiElementZoom.SetShown(active);
        elements.uiElementFire.SetShown(active);
        elements.uiButtonReloadRegion.SetShown(active);
        elements.uiGridThermalTimer.SetShown(active && showThermal);
        foreach (var (i, button) in elements.buttonPowerUpList.Index())
        {
            if (!hidePowerUp[i])
                button.SetShown(active);
        }
        // With a restriction, all inputs are disabled first and then the one control is set. This
        // order keeps the restriction when the HUD returns after a pause.
        SetHUDInputs(active && onlyControl == null);
        onlyControl?.SetEnabled(active);
    }

    /// <summary>
    /// An input is enabled only if the HUD is active and the control's own flags allow it, so a
    /// control that was hidden separately doesn't start to take touches. Switching off returns
    /// before the refresh and the fade, which belong only to the controls' return.
    /// </summary>
    void SetHUDInputs(bool active)
    {
        touchDetectFire.SetEnabled(active);
        touchDetectReload.SetEnabled(active && showReload);
        elements.buttonThermal.touchDetect.SetEnabled(active && showThermal);
        foreach (var (i, button) in elements.buttonPowerUpList.Index())
            button.touchDetect.SetEnabled(active && showPowerUps && !hidePowerUp[i]);
        if (!active)
        {
            elements.hudZoomSlider.DisableInput();
            return;
        }
        elements.hudZoomSlider.EnableInput();
        elements.uiGridThermalTimer.SetShown(showThermal);
        foreach (var button in elements.buttonPowerUpList)
            button.Refresh();
        elements
            .uiElementControls.SceneObject.GetOrAdd<UIFader>()
            .BeginFade(Ulvar.EasingFunctions.EaseType.Linear, 0, 1, 1, 0);
    }

    void OfferOnly(UIHelperTouchDetectRegion control)
    {
        onlyControl = control;
        SetHUDInputs(false);
        // Comes last, because SetHUDInputs(false) has disabled this control too.
        control.SetEnabled(true);
    }

    /// <summary>
    /// Resets only the fields. The elements on the screen stay as they are until a later call
    /// applies the new values.
    /// </summary>
    void ResetControls()
    {
        onlyControl = null;
        hudVisible = showReload = showThermal = showPowerUps = true;
        hideThermal = breachActive = breachSlowMoHidden = false;
        Array.Clear(hidePowerUp);
    }
}
