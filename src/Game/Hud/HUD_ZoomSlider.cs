/// <summary>The scope's controls: the zoom slider, and the overlays with and without the scope.</summary>
[RunOrder(-10)] // before the marksman's brain, which uses every free finger for aiming
public sealed partial class HUD_ZoomSlider : ScriptComponent
{
    public UIElement? uiElementRegion; // the track, which receives the touches
    public UIImage? uiImageBackground;
    public UIGrid? uiGridPuck; // three rows; the puck is in the middle one
    public UIGrid? uiGridPuckSlider;
    public UITextBlock? uiTextBlockFactor;
    public float zoomMinActive = 2; // below this, the scope is down
    public float zoomMax = 38;
    public Colour colourDefault = Colour.White;
    public Colour colourDragActive = new(0.5f, 0.5f, 0.5f);
    public float regionRatioHit = 7; // the length of the scope's zoom range on the track, relative to the part below it
    public float regionRatioZero = 1;

    float zoomCurrent; // 0 while the scope is down
    float zoomCurrentValue;
    bool ignoreInput;

    UIHelperTouchDetectRegion TouchDetectZoom => field ??= new UIHelperTouchDetectRegion(uiElementRegion);

    /// <summary>Where the lowest zoom is on the track, from 0 at the bottom.</summary>
    float Split => regionRatioZero / (regionRatioZero + regionRatioHit);

    public void Initialise()
    {
        Tint(colourDefault);
        scopeActive = hasScopeOverlay = thermalActive = thermalVisible = thermalInterrupted = ignoreInput = false;
        scopeVisible = true;
        defaultOverlayAlphaMax = 1;
        Reset(0, zoomMinActive, zoomMax);
    }

    public void Reset(float value, float minActive, float max)
    {
        (zoomMinActive, zoomMax) = (minActive, max);
        ShowZoom(value, forceUIUpdate: true, instant: true, sfx: false);
    }

    /// <summary>Changes the limits, but leaves the puck where it is.</summary>
    public void SetLimits(float minActive, float max)
    {
        if (minActive > max)
            return;
        if (IsZoomed())
            zoomCurrent = zoomCurrentValue = Blend.Linear(minActive, max, GetValueNormalised());
        (zoomMinActive, zoomMax) = (minActive, max);
        RefreshZoomFactor(sfx: false);
    }

    public bool IsZoomed() => zoomMinActive <= zoomCurrent;

    /// <summary>0 while the scope is down.</summary>
    public float GetValue() => zoomCurrent;

    public float GetValueRaw() => zoomCurrentValue;

    /// <summary>From 0 at the lowest zoom to 1 at the highest.</summary>
    public float GetValueNormalised() =>
        zoomMax == zoomMinActive ? 1 : Math.Clamp((zoomCurrent - zoomMinActive) / (zoomMax - zoomMinActive), 0, 1);

    public void SetValue(float value)
    {
        Tint(colourDefault);
        ShowZoom(Math.Clamp(value, 0, zoomMax), forceUIUpdate: true, instant: false, sfx: true);
    }

    /// <summary>Sets the zoom, but doesn't update the picture until the slider is next shown.</summary>
    public void SetCurrentZoomValue(float zoom) => zoomCurrent = zoomCurrentValue = Math.Clamp(zoom, 0, zoomMax);

    public void EnableInput() => TouchDetectZoom.Enable();

    public void DisableInput() => TouchDetectZoom.Disable();

    public bool IsInputActive() => TouchDetectZoom.IsActive();

    public void SetIgnoreInput(bool active) => ignoreInput = active;

    public bool GetDragActive() => TouchDetectZoom.TouchHeld();

    /// <summary>The element that the tutorial points at.</summary>
    public UIImage? GetPuck() => uiGridPuckSlider?.SceneObject.GetBelow<UIImage>(includeInactive: true);

    // The player's zoom may have been set before the slider is first shown.
    protected override void OnStart() => Reset(zoomCurrentValue, zoomMinActive, zoomMax);

    protected override void OnDisabled()
    {
        if (SceneObject.Alive() && uiGridPuck.Alive())
            Reset(0, zoomMinActive, zoomMax);
    }

    protected override void OnFrame()
    {
        if (!ignoreInput)
            TouchDetectZoom.Update();
        var dragged = !ignoreInput && GetDragActive();
        Tint(dragged ? colourDragActive : colourDefault);
        if (dragged)
            ShowZoom(ZoomAt(TouchDetectZoom.TouchPosition().Y), forceUIUpdate: false, instant: false, sfx: true);
    }

    float ZoomAt(float y)
    {
        var track = TouchDetectZoom.RegionRect();
        var place = (track.YMax - y) / track.Height;
        var share = (place - Split) / (1 - Split);
        // A touch just below the lowest zoom still counts as that zoom.
        return share >= -0.01f
            ? Blend.Linear(zoomMinActive, zoomMax, share)
            : Blend.Linear(0, zoomMinActive, place / Split);
    }

    void ShowZoom(float value, bool forceUIUpdate, bool instant, bool sfx)
    {
        // Rounding mustn't take the lowest zoom out of the scope's range.
        value = value >= zoomMinActive ? MathF.Max(zoomMinActive, MathF.Round(value, 2)) : MathF.Round(value, 2);
        if (!forceUIUpdate && value == zoomCurrentValue)
            return;
        var wasZoomed = zoomCurrent != 0;
        zoomCurrentValue = value;
        zoomCurrent = value < zoomMinActive ? 0 : value;
        if (!IsZoomed() && (forceUIUpdate || wasZoomed))
            HideScope(instant);
        else if (IsZoomed() && (forceUIUpdate || !wasZoomed) && scopeVisible)
            ShowScope(instant);
        if (zoomCurrent > (zoomMinActive + zoomMax) / 3)
            GameHUDManager.Instance.DoOnZoomDel();
        PlacePuck(IsZoomed() ? Blend.Linear(Split, 1, GetValueNormalised()) : value / zoomMinActive * Split);
        RefreshZoomFactor(sfx);
    }

    void PlacePuck(float place)
    {
        if (uiGridPuck?.RowDefinitions is not [_, _, _, ..] rows)
            return;
        var placed = rows.ToList();
        placed[0].Height = new UIGridLength(1 - place, UIGridUnitType.Star);
        placed[2].Height = new UIGridLength(place, UIGridUnitType.Star);
        uiGridPuck.RowDefinitions = placed;
    }

    void RefreshZoomFactor(bool sfx)
    {
        var text = WithNumber("TX_INGAME_Zoom_SliderValue", MathF.Max(1, zoomCurrent));
        if (uiTextBlockFactor == null || uiTextBlockFactor.Text == text)
            return;
        uiTextBlockFactor.Text = text;
        if (sfx)
            Audio.Post("Wpn/Foley/Gen_Scope_Click");
    }

    void Tint(Colour colour) => uiImageBackground?.VertexColour = colour;

    static string WithNumber(string key, float number) =>
        TextManager.Msg(key).Replace("<VALUE>", MenuMode_Helpers.FormatFPNumber1DP(number, trimTrailingZeros: false));
}
