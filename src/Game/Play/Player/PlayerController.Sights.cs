using System.Globalization;

// Raises the weapon to the eye, and then zooms. The slider on the screen holds the zoom that the player wants.
public sealed partial class PlayerController
{
    const float PinchTop = 10; // the highest zoom's place on the pinch scale

    bool sightsAvailable = true;
    bool sightsZoomActive; // the player wants to look through the sights
    float sightsZoomBlend; // from 0 at the hip to 1 at the eye
    float sightsZoomTarget,
        sightsZoomCurrent; // both from 0 at the weapon's lowest zoom to 1 at its highest
    bool lastSightsBlendIn;
    bool pinchZoomActive;
    float pinchZoomValue;
    float thermalStartTime;

    public static HUD_ZoomSlider? GetHUDZoomSlider() => Hud?.HUDZoomSlider();

    public float GetWeaponSightsBlend() => sightsZoomBlend;

    public bool IsWeaponSightsBlending() => sightsZoomBlend is > 0 and < 1;

    public float GetWeaponIKBlend() => 1;

    public bool IsADSAvailable() =>
        sightsAvailable
        && IsControlEnabled()
        && CanFullbodyAnimUseWeapon(isReload: false)
        && AIAction_AttackerWeapon.IsUpperbodyAnimSightsValid(GetAnimStateIDUpperbody())
        && IsMoveFireAvailable();

    public void SetWeaponSightsAvailable(bool available, bool immediate)
    {
        sightsAvailable = available;
        if (immediate)
            sightsZoomBlend = available ? 1 : 0;
    }

    public bool GetWeaponOpticalZoom(out float opticalZoom)
    {
        var armed = ZoomRange(out var min, out var max);
        opticalZoom = Blend.Linear(min, max, sightsZoomCurrent);
        return armed;
    }

    public float GetWeaponZoomFOV() =>
        Blend.Linear(playerSettings.baseFOV, ScopeFOV() ?? playerSettings.baseFOV, sightsZoomBlend);

    /// <summary>The scope's field of view as a share of the normal one, whether the scope is raised or not.</summary>
    public float GetWeaponZoomFOVNormalised() => ScopeFOV() / playerSettings.baseFOV ?? 0;

    /// <param name="ozActive">Whether the zoom is high enough for the weapon's sights.</param>
    public bool ConvertWeaponOpticalZoomToBlend(float ozValue, out float ozBlend, out bool ozActive)
    {
        var armed = ZoomRange(out var min, out var max);
        ozActive = armed && ozValue >= min;
        ozBlend =
            !ozActive ? 0
            : max > min ? MathF.Min(1, (ozValue - min) / (max - min))
            : 1;
        return armed;
    }

    /// <summary>Lowers the sights, and sets the slider to the range of the weapon in hand.</summary>
    public void HUDZoomSliderReset()
    {
        if (GetHUDZoomSlider() is not { } slider || !ZoomRange(out var min, out var max))
            return;
        slider.Reset(0, min, max);
        (sightsZoomActive, sightsZoomTarget, sightsZoomCurrent) = (false, 0, 0);
    }

    public void UpdateHUDZoomSliderLimits()
    {
        if (ZoomRange(out var min, out var max))
            GetHUDZoomSlider()?.SetLimits(min, max);
    }

    public void ModifyZoomSlider(float scale, float add)
    {
        if (GetHUDZoomSlider() is { } slider)
            SetZoom(slider, slider.GetValueRaw() * scale + add);
    }

    public void RefreshScopeOverlayStatus()
    {
        var scoped = GetWeapon()?.HasScopeOverlay() ?? false;
        var shown = GetHUDZoomSlider()?.SetScopeVisible(scoped, scoped) ?? false;
        GetWeapon()?.ShowScopeOverlay(scoped && shown);
    }

    /// <summary>Called once a frame.</summary>
    /// <param name="scale">How far the fingers are apart, relative to the previous frame.</param>
    public void UpdatePinchZoom(bool active, float scale)
    {
        if (GetHUDZoomSlider() is not { } slider)
            return;
        pinchZoomActive &= !aimOverride.IsActive();
        if (
            aimOverride.IsActive()
            || !(pinchZoomActive || slider.IsInputActive())
            || !ZoomRange(out var min, out var max)
        )
            return;
        var gain = playerSettings.PinchGain(screenInfo.sizePhone);
        var pinch = new PinchScale(min, max, gain * playerSettings.pinchZoomOnOffThreshold);
        if (active != pinchZoomActive)
        {
            pinchZoomActive = active;
            pinchZoomValue = pinch.PlaceOf(slider.GetValueRaw());
            slider.SetIgnoreInput(active);
        }
        if (!active || MathF.Abs(scale - 1) < playerSettings.pinchZoomMinScaleThreshold)
            return;
        pinchZoomValue = pinch.Moved(pinchZoomValue, gain * (scale - 1) + 1);
        SetZoom(slider, pinch.ZoomAt(pinchZoomValue));
    }

    /// <summary>A press switches the thermal sight on or off. Switching it on also raises the scope.</summary>
    public void SetThermalRequested(bool pressed, bool held)
    {
        if (!pressed || GetHUDZoomSlider() is not { } slider || !ZoomRange(out var min, out _))
            return;
        Hud?.ProcessEvent("OnThermal");
        var on = !slider.GetIsThermalActive();
        slider.SetIsThermalActive(on);
        if (slider.GetScopeActive() && on)
            slider.EnableThermalPostProcess();
        else if (slider.GetScopeActive())
            slider.DisableThermalPostProcess();
        if (on && !sightsZoomActive)
            SetZoom(slider, min);
        NoteThermalUse(on);
    }

    void NoteThermalUse(bool on)
    {
        var mission = MissionManager.LastStartedMission;
        if (on)
        {
            thermalStartTime = mission.missionTimer;
            return;
        }
        var period = string.Create(
            CultureInfo.InvariantCulture,
            $"({thermalStartTime:0.00},{mission.missionTimer - thermalStartTime:0.00})"
        );
        mission.thermalDataStr += string.IsNullOrEmpty(mission.thermalDataStr) ? period : "," + period;
    }

    void UpdateSightsZoom()
    {
        var slider = GetHUDZoomSlider();
        if (
            slider != null
            && slider.GetDragActive()
            && MenuController.Instance?.RawLogicMode<MenuMode_InGame>()?.GetHUDZoomVisibile() == true
        )
            ReadBack(slider);
        var weapon = GetWeapon(); // null once he has dropped it
        var wanted = weapon != null && sightsZoomActive && IsADSAvailable();
        if (weapon != null && aimOverride.IsActiveThisFrame())
            wanted |= FollowOverrideZoom(slider);
        if (weapon != null && wanted)
            RaiseSights(weapon, slider);
        else
            LowerSights(weapon, slider);
        if (wanted != lastSightsBlendIn)
            Audio.Post(wanted ? "Wpn/Foley/Gen_Rifle_Raise" : "Wpn/Foley/Gen_Rifle_Lower");
        lastSightsBlendIn = wanted;
        GetAnimator()?.SetFloat(AIAction_AttackerWeapon.animVAR_BlendADS, sightsZoomBlend);
        behindScope =
            weapon?.HasScopeOverlay() == true
            && slider is { SceneObject.ActiveInHierarchy: true }
            && sightsZoomBlend == 1;
        UpdateRenderStates();
        if (slider != null)
            UpdateHipOverlay(slider);
    }

    bool FollowOverrideZoom(HUD_ZoomSlider? slider)
    {
        var zoom = aimOverride.GetOpticalZoom();
        ConvertWeaponOpticalZoomToBlend(zoom, out sightsZoomTarget, out sightsZoomActive);
        if (!aimOverride.IsOpticalZoomBlending())
            (sightsZoomCurrent, sightsZoomBlend) = (sightsZoomTarget, sightsZoomActive ? 1 : 0);
        slider?.SetValue(zoom);
        return sightsZoomActive;
    }

    // Raising the sights first lifts the weapon and then zooms; lowering does the reverse.
    void RaiseSights(WeaponController weapon, HUD_ZoomSlider? slider)
    {
        sightsZoomBlend = BlendToTargetLinear(sightsZoomBlend, 1, playerSettings.sightsZoomBlendTime);
        if (sightsZoomBlend < 1)
            return;
        sightsZoomCurrent = BlendToTargetLinear(
            sightsZoomCurrent,
            sightsZoomTarget,
            playerSettings.sightsZoomTargetBlendTime
        );
        slider?.SetScopeVisible(true, weapon.HasScopeOverlay());
        weapon.ShowScopeOverlay(weapon.HasScopeOverlay());
    }

    void LowerSights(WeaponController? weapon, HUD_ZoomSlider? slider)
    {
        sightsZoomCurrent = BlendToTargetLinear(sightsZoomCurrent, 0, playerSettings.sightsZoomTargetBlendTime);
        if (sightsZoomCurrent == 0)
            sightsZoomBlend = BlendToTargetLinear(sightsZoomBlend, 0, playerSettings.sightsZoomBlendTime);
        slider?.SetScopeVisible(false, weapon?.HasScopeOverlay() ?? true);
        // The scope overlay stays until the arms come back; otherwise some frames would show neither.
        weapon?.ShowScopeOverlay(behindScope && sightsZoomBlend == 1 && !projectileCameraActive);
    }

    void UpdateHipOverlay(HUD_ZoomSlider slider)
    {
        var shown = sightsZoomBlend == 0 && IsControlEnabled() && !IsDead();
        var alpha = shown ? 1 : 0;
        if (slider.GetDefaultOverlayAlphaMax() == alpha)
            return;
        slider.SetDefaultOverlayAlphaMax(alpha);
        if (!slider.GetScopeActive())
            slider.SetDefaultOverlayVisibility(shown, instant: shown);
    }

    void SetZoom(HUD_ZoomSlider slider, float zoom)
    {
        slider.SetValue(zoom);
        ReadBack(slider);
    }

    void ReadBack(HUD_ZoomSlider slider) =>
        (sightsZoomActive, sightsZoomTarget) = (slider.IsZoomed(), slider.GetValueNormalised());

    bool ZoomRange(out float min, out float max)
    {
        (min, max) = (0, 0);
        var weapon = GetWeapon();
        weapon?.GetZoomOptical(out min, out max);
        return weapon != null;
    }

    float? ScopeFOV() =>
        GetWeaponOpticalZoom(out var zoom) && zoom > 0
            ? WeaponStats.ConvertOpticalZoomToFOV(playerSettings.baseFOV, zoom)
            : null;

    /// <summary>If the player is removed while he looks through his scope, the view goes back to normal.</summary>
    protected override void OnDisabled()
    {
        if (SceneObject.ActiveInHierarchy || !CameraManager.ValidInstance())
            return; // only a pause, or the end of the game
        GetHUDZoomSlider()?.SetIgnoreInput(false); // he may have been removed in the middle of a pinch
        HUDZoomSliderReset();
        (sightsZoomBlend, behindScope) = (0, false);
        LowerSights(GetWeapon(), GetHUDZoomSlider());
        UpdateCamera();
    }

    void ResetSights()
    {
        sightsAvailable = true;
        sightsZoomActive = lastSightsBlendIn = pinchZoomActive = behindScope = false;
        sightsZoomBlend = sightsZoomTarget = sightsZoomCurrent = 0;
    }

    /// <summary>The scale for pinching. Separate points raise and lower the scope, so that it won't flicker.</summary>
    readonly struct PinchScale(float min, float max, float slack)
    {
        // The scale starts at the lowest zoom, or at 5 if that is higher. Below a zoom of 2, the slack shrinks with it.
        float Lowest => MathF.Min(min, PinchTop / 2);
        float Slack => slack * MathF.Min(1, min / 2);
        float SwitchOff => Lowest - Slack;
        float Parked => Lowest / 2;
        float SwitchOn => Parked + Slack;

        public float PlaceOf(float zoom) =>
            zoom < min
                ? MathF.Max(Parked, zoom * Lowest / min)
                : Blend.Linear(Lowest, PinchTop, (zoom - min) / (max - min));

        public float ZoomAt(float place) =>
            place < SwitchOff ? 0 : Blend.Linear(min, max, (place - Lowest) / (PinchTop - Lowest));

        public float Moved(float place, float factor) =>
            (place * factor) switch
            {
                var moved when factor > 1 && place < SwitchOn && moved >= SwitchOn => Lowest,
                var moved when factor <= 1 && place >= SwitchOff && moved < SwitchOff => Parked,
                var moved => moved,
            };
    }
}
