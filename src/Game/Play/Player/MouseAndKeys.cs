using Ulvar;

/// <summary>
/// Plays a mission with mouse and keys. Each of them stands in for a finger on one control of the screen, so whatever
/// hides or locks that control holds for them too.
/// </summary>
[RunOrder(-110)] // before anybody asks for touches
public sealed class MouseAndKeys : MonoSingletonAuto<MouseAndKeys>
{
    /// <summary>What a button or a key does in this frame.</summary>
    public readonly record struct Press(bool Pressed, bool Held)
    {
        /// <summary>Together with the finger on its control; nothing while that control is locked.</summary>
        public Press With(UIHelperTouchDetectRegion control) =>
            control.IsActive() ? new(Pressed || control.TouchPressed(), Held || control.TouchHeld()) : default;
    }

    /// <summary>Counts of the mouse that are as much as a drag over the picture's height.</summary>
    public const float CountsPerPicture = 3000;

    const float ZoomPerStep = 1.2f;

    Press fire,
        reload;
    Vector2 aimMotion;
    float lastZoom; // 0 until the scope has been up

    public static Press Fire => Instance.fire;

    public static Press Reload => Instance.reload;

    /// <summary>This frame's way of the mouse as a drag, in pixels.</summary>
    public static Vector2 AimMotion => Instance.aimMotion;

    /// <summary>The game stands still until he uses the one control that is left to him.</summary>
    static bool IsHeldByALesson => PauseManager.Instance.GamePaused() && TutorialManager.Instance.InGamePauseActive();

    protected override void OnFrame()
    {
        var (player, screen) = (PlayerController.GetActivePlayer(), MenuMode_InGame.Current);
        var playing = player != null && screen != null && IsPlaying(player);
        var aimedBefore = InputManager.MouseIsTaken;
        Input.PointerCaptured = playing && !Input.KeyHeld(Key.Tab);
        // While he only watches, a click is a touch, which skips what he sees.
        var aiming = InputManager.MouseIsTaken = Input.PointerCaptured && player!.IsControlEnabled();
        aimMotion = aiming && aimedBefore ? Input.PointerMotion * (Screen.Height / CountsPerPicture) : Vector2.Zero;
        // A button that was down before is no pull of the trigger.
        var pulled = aiming && Clicked(Input.LeftButton);
        fire = new Press(pulled, pulled || (aiming && fire.Held && Input.ButtonHeld(Input.LeftButton)));
        reload = new Press(playing && Input.KeyPressed(Key.R), Held: false);
        if (playing && player!.IsControlEnabled())
        {
            PressKeys(screen!);
            Zoom(player, screen!.ZoomSlider);
        }
        else if (screen != null && IsHeldByALesson)
        {
            PressKeys(screen);
        }
    }

    protected override void OnDisabled() => Input.PointerCaptured = InputManager.MouseIsTaken = false;

    /// <summary>Fingers pass for buttons too, but they aim and pinch.</summary>
    static bool Clicked(int button) => Input.ButtonPressed(button) && !Input.TouchInUse;

    static bool IsPlaying(PlayerController player) =>
        MenuController.GetMode() == MenuController.MenuModes.inGame
        && MenuController.Current is { DialogIsOpen: false }
        && !PauseManager.Instance.GamePaused()
        && !player.IsDead()
        && (PlayerController.IsProjectileCameraActive() || !MissionManager.Instance.missionCompleteStarted);

    static void PressKeys(MenuMode_InGame screen)
    {
        if (Input.KeyPressed(Key.T))
            screen.ThermalButton.Advance();
        if (Input.KeyPressed(Key.Digit1))
            screen.ButtonOf(MenuMode_InGame.PowerUpBtn.slowMoBtn).Advance();
        if (Input.KeyPressed(Key.Digit2))
            screen.ButtonOf(MenuMode_InGame.PowerUpBtn.armourPiercingBtn).Advance();
    }

    void Zoom(PlayerController player, HUD_ZoomSlider slider)
    {
        if (slider.IsZoomed())
            lastZoom = slider.GetValue();
        if (!slider.IsInputActive() || WishedZoom(slider) is not { } zoom)
            return;
        player.ModifyZoomSlider(scale: 0, add: zoom);
        if (zoom > 0) // a finger drags the slider well up, which is what lessons wait for; a click stops at its foot
            GameHUDManager.Instance.DoOnZoomDel();
    }

    /// <summary>The right button goes back to the last zoom; the wheel raises the scope at its lowest, and never lowers it.</summary>
    float? WishedZoom(HUD_ZoomSlider slider) =>
        (slider.IsZoomed(), Clicked(Input.RightButton), Input.Scroll) switch
        {
            (true, true, _) => 0,
            (false, true, _) => MathF.Max(slider.zoomMinActive, lastZoom),
            (false, _, > 0) => slider.zoomMinActive,
            (true, _, not 0) => MathF.Max(slider.zoomMinActive, lastZoom * MathF.Pow(ZoomPerStep, Input.Scroll)),
            _ => null,
        };
}
