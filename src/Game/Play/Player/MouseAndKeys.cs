/// <summary>
/// Plays a mission with mouse and keys. Each of them stands in for a finger on one control of the screen, so whatever
/// hides or locks that control holds for them too.
/// </summary>
[RunOrder(-60)] // before the controls look at their fingers
public sealed class MouseAndKeys : MonoSingletonAuto<MouseAndKeys>
{
    const float CountsPerPicture = 3000; // of the mouse, that count as a drag over the picture's height
    const float ZoomPerStep = 1.25f;

    float lastZoom; // 0 until the scope has been up

    /// <summary>This frame's way of the mouse as a drag, in pixels.</summary>
    public static Vector2 AimMotion =>
        Input.PointerCaptured ? Input.PointerMotion * (Screen.Height / CountsPerPicture) : Vector2.Zero;

    protected override void OnFrame()
    {
        var player = PlayerController.GetActivePlayer();
        Input.PointerCaptured =
            player != null && !player.IsDead() && !PauseManager.Instance.GamePaused() && !Input.KeyHeld(Key.Tab);
        if (
            Input.PointerCaptured
            && player!.IsControlEnabled()
            && PlayerController.GetHUDZoomSlider() is { } slider
            && slider.IsInputActive()
        )
            Zoom(player, slider);
    }

    void Zoom(PlayerController player, HUD_ZoomSlider slider)
    {
        var zoom = slider.GetValue();
        if (slider.IsZoomed())
            lastZoom = zoom;
        var raised = Math.Clamp(lastZoom, slider.zoomMinActive, slider.zoomMax);
        if (Input.ButtonPressed(Input.RightButton))
            player.ModifyZoomSlider(scale: 0, slider.IsZoomed() ? 0 : raised);
        else if (Input.Scroll > 0 && !slider.IsZoomed())
            player.ModifyZoomSlider(scale: 0, slider.zoomMinActive);
        else if (Input.Scroll != 0 && slider.IsZoomed())
            player.ModifyZoomSlider(
                scale: 0,
                MathF.Max(slider.zoomMinActive, zoom * MathF.Pow(ZoomPerStep, Input.Scroll))
            );
    }
}
