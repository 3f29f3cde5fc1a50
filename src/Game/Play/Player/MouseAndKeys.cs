using Ulvar;

/// <summary>
/// Lets the player use mouse and keys in a mission. Each stands in for a finger on one of the screen's controls, so
/// whatever hides or locks that control applies to them too.
/// </summary>
[RunOrder(-110)] // before anything asks for touches
public sealed class MouseAndKeys : MonoSingletonAuto<MouseAndKeys>
{
    /// <summary>The state of a button or key in this frame.</summary>
    public readonly record struct Press(bool Pressed, bool Held)
    {
        /// <summary>Adds the finger on the matching control. Nothing is pressed while that control is locked.</summary>
        public Press With(UIHelperTouchDetectRegion control) =>
            control.IsActive() ? new(Pressed || control.TouchPressed(), Held || control.TouchHeld()) : default;
    }

    /// <summary>Mouse counts that equal a drag over the picture's whole height.</summary>
    public const float CountsPerPicture = 3000;

    const float ZoomPerStep = 1.2f;

    /// <summary>Whoever clicks sooner after a fight has come into view can't have aimed: he means what was there before.</summary>
    const double SecondsToAim = 0.6;

    /// <summary>Whoever holds the button for longer doesn't just click.</summary>
    const double LongestClick = 0.3;

    Press fire,
        reload;
    Vector2 aimMotion;
    double aimsSince; // in unscaled time
    double sawNoFight; // when that was last so, in unscaled time
    double pulledAt; // in unscaled time
    bool holdsTrigger; // since he has last begun to aim
    float lastZoom; // 0 until the scope has been used

    public static Press Fire => Instance.fire;

    public static Press Reload => Instance.reload;

    /// <summary>The mouse's movement in this frame as a drag, in pixels.</summary>
    public static Vector2 AimMotion => Instance.aimMotion;

    /// <summary>Whether the fight has been in view for long enough. Until then, no click is a shot.</summary>
    public static bool CanHaveAimed => Time.PreciseUnscaledNow - Instance.sawNoFight > SecondsToAim;

    protected override void OnFrame()
    {
        var (player, screen) = (PlayerController.GetActivePlayer(), MenuMode_InGame.Current);
        var playing = player != null && screen != null && IsPlaying(player);
        var aimedBefore = InputManager.MouseIsTaken;
        Input.PointerCaptured = playing && !Input.KeyHeld(Key.Tab);
        Input.HidesPointer = IsEnding;
        // While the player can only watch, a click counts as a touch, which skips what he sees.
        var aiming = InputManager.MouseIsTaken = Input.PointerCaptured && player!.IsControlEnabled();
        aimMotion = aiming && aimedBefore ? Input.PointerMotion * (Screen.Height / CountsPerPicture) : Vector2.Zero;
        if (aiming && !aimedBefore && !InputManager.WasShot)
            aimsSince = Time.PreciseUnscaledNow;
        if (!SeesFight(player))
            sawNoFight = Time.PreciseUnscaledNow;
        var pulled = aiming && Clicked(Input.LeftButton);
        if (pulled)
            pulledAt = Time.PreciseUnscaledNow;
        holdsTrigger = pulled || (aiming && holdsTrigger && Input.ButtonHeld(Input.LeftButton));
        var isMeant = pulledAt - sawNoFight > SecondsToAim || Time.PreciseUnscaledNow - pulledAt > LongestClick;
        var shoots = holdsTrigger && isMeant && InputManager.IsMeantFor(aimsSince);
        fire = new Press(shoots && pulled, shoots);
        reload = new Press(playing && Input.KeyPressed(Key.R), Held: false);
        if (playing && player!.IsControlEnabled())
        {
            PressKeys(screen!);
            Zoom(player, screen!.ZoomSlider);
        }
        else if (screen != null && PauseManager.Instance.IsHeldByALesson)
        {
            PressKeys(screen);
        }
    }

    protected override void OnDisabled() =>
        Input.PointerCaptured = Input.HidesPointer = InputManager.MouseIsTaken = false;

    /// <summary>Touches also count as buttons, but here they aim and pinch.</summary>
    static bool Clicked(int button) => Input.ButtonPressed(button) && !Input.TouchInUse;

    /// <summary>Between the mission's end and the next screen there is nothing to click, only words to read.</summary>
    static bool IsEnding => IsInSight && MissionManager.Instance.missionCompleteStarted;

    static bool IsInSight =>
        MenuController.GetMode() == MenuController.MenuModes.inGame
        && MenuController.Current is { DialogIsOpen: false }
        && !PauseManager.Instance.GamePaused();

    /// <summary>
    /// Also in a pause, with a free pointer, while he follows his bullet, or while a script turns his head in the middle of the
    /// fight: he knows where he aims.
    /// </summary>
    static bool SeesFight(PlayerController? player) =>
        MenuController.GetMode() == MenuController.MenuModes.inGame
        && (
            player?.IsControlEnabled() == true
            || PlayerController.IsProjectileCameraActive()
            || (player?.IsTurnedByScript == true && CanHaveAimed)
        );

    static bool IsPlaying(PlayerController player) =>
        IsInSight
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
        if (zoom > 0) // lessons wait for a drag well up the slider, and a click stops at its foot
            GameHUDManager.Instance.DoOnZoomDel();
    }

    /// <summary>The right button returns to the last zoom. The wheel raises the scope, but never lowers it.</summary>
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
