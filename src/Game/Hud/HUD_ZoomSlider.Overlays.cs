/*
 * Switches between the cross-hair and the scope's overlay, and runs the thermal view. ShowZoom
 * calls ShowScope and HideScope as the zoom crosses its lower limit, and SetScopeVisible calls
 * them when the scope is allowed or forbidden. Both use SwitchOverlays, which fades one overlay in
 * and the other out, and then set the camera's effects if there is a scope overlay.
 */
using static PostProcess;

// Without the scope, a cross-hair; with it, the distance, and if available the thermal sight.
public sealed partial class HUD_ZoomSlider
{
    public UIElement? uiDefaultOverlayRoot;
    public UIBorder? uiDefaultOverlayBorder1;
    public UIBorder? uiDefaultOverlayBorder2;
    public UIBorder? uiDefaultOverlayBorder3;
    public UIBorder? uiDefaultOverlayBorder4;
    public UIElement? uiZoomOverlayRoot;
    public UITextBlock? uiZoomOverlayTextBlock;
    public Colour colourZoomDistOutOfRange = new(1, 0, 0);
    public Colour colourZoomDistInRange = Colour.White;

    const float FadeSeconds = 0.2f;

    readonly Dictionary<int, string> distanceTexts = []; // by tenths of a metre: a steady aim repeats the same few
    /// <summary>
    /// Whether the scope is up now. While it is forbidden this is false, even if a zoom is set.
    /// </summary>
    bool scopeActive;
    bool scopeVisible = true; // whether the scope may be shown
    bool hasScopeOverlay;
    bool thermalActive; // whether requested
    bool thermalVisible;
    bool thermalInterrupted; // it comes back with the scope
    float defaultOverlayAlphaMax = 1;

    public bool GetScopeActive() => scopeActive;

    /// <summary>Allows or forbids the scope. Returns whether this made it appear.</summary>
    public bool SetScopeVisible(bool visible, bool hasScopeOverlay)
    {
        this.hasScopeOverlay = hasScopeOverlay;
        if (visible == scopeVisible)
            return false;
        scopeVisible = visible;
        // ShowZoom goes on updating zoomCurrent while the scope is forbidden, so the scope comes
        // back at the latest zoom, or stays down if that is 0.
        var shows = visible && !scopeActive && zoomCurrent > 0;
        if (shows)
        {
            thermalActive |= thermalInterrupted;
            ShowScope(instant: true);
        }
        else if (!visible && scopeActive)
        {
            // HideScope switches the thermal view off and clears thermalInterrupted, so the state
            // is read before the call and stored after it.
            var wasThermal = thermalVisible;
            HideScope(instant: true);
            thermalInterrupted = wasThermal;
        }
        return shows;
    }

    public float GetDefaultOverlayAlphaMax() => defaultOverlayAlphaMax;

    public void SetDefaultOverlayAlphaMax(float alpha) => defaultOverlayAlphaMax = alpha;

    /// <summary>
    /// The first border's alpha stands for all four as the starting point, so a fade that is
    /// reversed halfway goes on from there.
    /// </summary>
    public void SetDefaultOverlayVisibility(bool visible, bool instant) =>
        Fade(
            uiDefaultOverlayRoot,
            visible,
            uiDefaultOverlayBorder1?.VertexColour.A ?? 0,
            visible ? defaultOverlayAlphaMax : 0,
            instant,
            SetCrossHairAlpha
        );

    public void ShowZoomDistance(float value, bool isOutOfRange)
    {
        if (uiZoomOverlayTextBlock is not { } text)
            return;
        text.SetShown(scopeActive);
        if (!scopeActive)
            return;
        text.Text = DistanceText(value);
        text.FontColour = isOutOfRange ? colourZoomDistOutOfRange : colourZoomDistInRange;
    }

    public void HideZoomDistance() => uiZoomOverlayTextBlock?.SetShown(false);

    public bool GetIsThermalActive() => thermalActive;

    /// <summary>
    /// Only records the request, which ShowScope acts on. A new request also cancels the return of
    /// an interrupted thermal view.
    /// </summary>
    public void SetIsThermalActive(bool active) => (thermalActive, thermalInterrupted) = (active, false);

    public void EnableThermalPostProcess() => SetThermalView(true);

    public void DisableThermalPostProcess() => SetThermalView(false);

    /// <summary>
    /// HideScope calls this even if the thermal view is already off, so the sound depends on a real
    /// change. Switching off also drops the request in thermalActive.
    /// </summary>
    void SetThermalView(bool on)
    {
        if (on != thermalVisible)
            Audio.Post(on ? "Hud/ThermalScope_On" : "Hud/ThermalScope_Off");
        thermalActive = thermalVisible = on;
        var type = on ? PostProcessType.Thermal : PostProcessType.None;
        CameraManager.Instance.CapturePlayersView(type, on: true);
        CameraManager.Instance.PrePostProcessCamera(CameraManager.cameraMainGameWeapon, type, true, false);
    }

    void ShowScope(bool instant)
    {
        SwitchOverlays(scope: true, instant);
        if (hasScopeOverlay && thermalActive)
            EnableThermalPostProcess();
        else if (hasScopeOverlay)
            CameraManager.Instance.CapturePlayersView(PostProcessType.None, on: true);
    }

    void HideScope(bool instant)
    {
        SwitchOverlays(scope: false, instant);
        thermalInterrupted = false;
        distanceTexts.Clear();
        if (!hasScopeOverlay)
            return;
        DisableThermalPostProcess();
        // Must follow DisableThermalPostProcess, which leaves the capture on with no effect.
        CameraManager.Instance.CapturePlayersView(PostProcessType.None, on: false);
        if (MenuOverlay_Tutorial.IsTracking("pvpDir"))
        {
            MenuOverlay_Tutorial.HideMessage();
            MenuOverlay_Tutorial.HidePointer();
        }
    }

    void SwitchOverlays(bool scope, bool instant)
    {
        scopeActive = scope;
        SetDefaultOverlayVisibility(!scope, instant);
        Fade(
            uiZoomOverlayRoot,
            scope,
            uiZoomOverlayTextBlock?.FontColour.A ?? 0,
            scope ? 1 : 0,
            instant,
            SetDistanceAlpha
        );
    }

    /// <summary>
    /// The text is made from the rounded tenths, not from the exact distance, so all distances with
    /// the same key share it: 123.38 and 123.44 both have key 1234 and show 123.4.
    /// </summary>
    string DistanceText(float metres)
    {
        var tenths = (int)MathF.Round(metres * 10);
        if (!distanceTexts.TryGetValue(tenths, out var text))
            distanceTexts[tenths] = text = WithNumber("TX_INGAME_Zoom_DistanceValue", tenths / 10f);
        return text;
    }

    void SetCrossHairAlpha(float alpha)
    {
        foreach (
            var line in (ReadOnlySpan<UIBorder?>)
                [uiDefaultOverlayBorder1, uiDefaultOverlayBorder2, uiDefaultOverlayBorder3, uiDefaultOverlayBorder4]
        )
            line?.VertexColour = line.VertexColour with { A = alpha };
    }

    void SetDistanceAlpha(float alpha) =>
        uiZoomOverlayTextBlock?.FontColour = uiZoomOverlayTextBlock.FontColour with { A = alpha };

    /// <summary>An overlay stays visible until it has faded out completely.</summary>
    static void Fade(UIElement? root, bool visible, float from, float to, bool instant, Action<float> setAlpha)
    {
        if (!root.Alive())
            return;
        // The end of an earlier fade would otherwise still run, and could hide an overlay that has
        // just been shown.
        Tween.CancelAll(root.SceneObject);
        if (visible)
            root.SetShown(true);
        if (instant)
            End();
        else
            Tween.Value(root.SceneObject, from, to, FadeSeconds, setAlpha).Ease(TweenEase.CubicInOut).OnComplete(End);

        // Sets the exact final alpha, and only now hides an overlay that has faded out.
        void End()
        {
            setAlpha(to);
            root.SetShown(visible);
        }
    }
}
