/*
 * Turns touches, finger pressure and mouse motion into aiming, zooming and fire requests for the
 * player's character. BrainAwakeUpdate drives it: ReadInput condenses the frame into a Gesture,
 * which is then handed to the PlayerController. Finger count, smoothed centre, spread and pressed
 * state are kept between frames, since a gesture is the difference from the frame before.
 * IsPressedFirmly relies on the finger count that ReadInput has just brought up to date, so it
 * must run after that.
 */
using Ulvar;

/// <summary>Aims by mouse, or by dragging on a free part of the screen. Two fingers zoom; a firm press fires.</summary>
public sealed class AIAction_AttackerMove : AIAction_AttackerWeapon
{
    readonly UIHelperMultiTouchDetectRegion touchDetectAim = new(null);
    readonly Dictionary<int, float> touchTime = []; // seconds for which each finger has been down

    int numTouches;
    Vector2 touchPos; // the smoothed centre of all fingers
    float pinchSpread;
    bool pressureFireHeld;

    /// <summary>What the fingers did in one frame.</summary>
    readonly record struct Gesture(Vector2 Drag, float? Pinch, bool FirePressed, bool FireHeld);

    static bool TakesInput =>
        !CameraManager.Instance.CameraShowing(CameraManager.cameraProjectile) && !PauseManager.Instance.GamePaused();

    public override string ActionTokenName() => "attackermove";

    public override int EvaluateWeight() => ActionWeights.BACKGROUND;

    public override void SetupAccessorActions() =>
        AddAccessorAction("testValue", static value => "AttackerMove SetTestValue to " + value);

    public override void BrainAwakeUpdate()
    {
        if (Brain.IsDead() || Player is not { } player)
            return;
        var gesture = TakesInput ? ReadInput(player) : default;
        // Input is read first and dropped afterwards, so that the stored centre and spread follow
        // the fingers while control is off. Otherwise the aim would leap when control returns.
        if (!player.IsControlEnabled())
            gesture = default;
        if (gesture.FireHeld && SettingsManager.Instance.EnablePressureTouchShoot)
            player.SetWeaponFireRequested(gesture.FirePressed, held: true);
        player.UpdateAiming(new Vector3(gesture.Drag, 0));
        player.UpdatePinchZoom(gesture.Pinch != null && SettingsManager.Instance.EnablePinchToZoom, gesture.Pinch ?? 0);
    }

    Gesture ReadInput(PlayerController player)
    {
        // The touches are global, so a second player's brain would count the same ones again.
        if (player == PlayerController.GetActivePlayer())
            CountTouches();
        touchDetectAim.Update();
        var count = touchDetectAim.NumTouches();
        var centre = Vector2.Zero;
        for (var i = 0; i < count; i++)
            centre += touchDetectAim.TouchPosition(i) / count;
        // Only the ratio to the previous spread matters. Fingers at x = 100 and 300 have their
        // centre at 200 and a spread of 100; at 50 and 350 the spread is 150, which gives a pinch
        // of 1.5.
        var spread = count > 1 ? Vector2.Distance(centre, touchDetectAim.TouchPosition(0)) : 0;
        // Adding or lifting a finger moves the centre, but mustn't move the aim.
        if (count != numTouches)
            (numTouches, touchPos, pinchSpread) = (count, centre, spread);

        // When the finger count has just changed, these already hold the new values, so the frame
        // yields no drag and a pinch of 1.
        var (posBefore, spreadBefore, heldBefore) = (touchPos, pinchSpread, pressureFireHeld);
        touchPos = Blend.Linear(touchPos, centre, PlayerController.GetPlayerSettings().aimTouchDamping);
        pinchSpread = spread;
        pressureFireHeld = IsPressedFirmly();
        return new Gesture(
            touchPos - posBefore + MouseAndKeys.AimMotion,
            count < 2 ? null
                : spreadBefore == 0 ? 1
                : spread / spreadBefore,
            pressureFireHeld && !heldBefore,
            pressureFireHeld
        );
    }

    bool IsPressedFirmly()
    {
        for (var i = 0; i < numTouches && InputManager.TouchPressureAvailable(); i++)
        {
            if (
                touchDetectAim.GetTouchInfo(i) is { touchHeld: true } touch
                && touch.pressure >= touch.pressureMax * SettingsManager.Instance.TouchPressureFireSensitivity
            )
                return true;
        }
        return false;
    }

    /// <summary>Counts touches for the mission's statistics.</summary>
    void CountTouches()
    {
        foreach (var touch in Input.Touches)
        {
            // Finger ids can return with a later touch, so Began discards the old time. Two Moved
            // frames of 0.02 s and then a lift add 1 touch and 0.04 s.
            var seconds = touch.Phase == TouchPhase.Began ? 0 : touchTime.GetValueOrDefault(touch.FingerId);
            if (touch.Phase is TouchPhase.Moved or TouchPhase.Stationary)
                seconds += touch.DeltaTime;
            else if (touch.Phase != TouchPhase.Began)
            {
                var mission = MissionManager.LastStartedMission;
                mission.screenTouchCount++;
                mission.screenTouchDuration += seconds;
            }
            touchTime[touch.FingerId] = seconds;
        }
    }
}
