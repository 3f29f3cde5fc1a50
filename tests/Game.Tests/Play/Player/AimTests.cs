/*
 * Plays practice missions with simulated mouse, keys and fingers, and checks where the view
 * points, how far it zooms and whether a click fires. Angles come from the player's aim or from
 * the camera, and shots are told by comparing the clip with its capacity. Many tests depend on
 * exact timing: after a pause or a restart, clicks are ignored for a while, and WaitForControl
 * marks the moment from which the mouse steers again. The helpers at the end each let game time
 * pass, so their order within a test matters.
 */
using static Vaskel.Tests.WholeGame;

namespace Vaskel.Tests.Play;

/// <summary>The view of the real marksman, under the mouse and under fingers.</summary>
public class AimTests
{
    static Camera Eyes => PlayerController.GetMainCamera()!;

    static HUD_ZoomSlider Slider => PlayerController.GetHUDZoomSlider()!;

    static bool ShowsWeapon => Weapon.SceneObject.GetBelow<Renderer>()!.Enabled;

    /// <summary>
    /// The scope's picture hangs below the weapon camera, so having any renderer there means that
    /// it is up.
    /// </summary>
    static bool ShowsScope =>
        CameraManager.Instance.GetCamera(CameraManager.cameraMainGameWeapon)!.SceneObject.GetBelow<Renderer>() != null;

    /// <summary>
    /// ShareOfAMove divides by the field of view, so equal results from the hip and at both ends of
    /// the zoom mean that the picture slides equally far under the hand.
    /// </summary>
    [Fact]
    public void The_mouse_moves_the_picture_by_the_same_share_at_every_zoom_up_to_the_limits()
    {
        using var game = Practising();
        var fromTheHip = ShareOfAMove(game);
        game.RaiseScope();
        var atLowest = ShareOfAMove(game);
        game.Hands.Scroll(10);
        game.Wait(0.5f);
        var atHighest = ShareOfAMove(game);

        // Negative pitch is up and positive yaw is right. The move is twice as far up as to the
        // right, hence the larger bound for X.
        Assert.True(fromTheHip is { X: < -0.05f, Y: > 0.02f }, $"to the right and up, not {fromTheHip}");
        Assert.True(Vector2.Distance(fromTheHip, atLowest) < 0.002f, $"{fromTheHip} and {atLowest}");
        Assert.True(Vector2.Distance(fromTheHip, atHighest) < 0.002f, $"{fromTheHip} and {atHighest}");

        var limits = MetaConstsManager.metaConsts;
        foreach (var side in new[] { 1, -1 })
        {
            // Sixty large moves along both axes at once push far past the limits, so the angles
            // must rest exactly on them.
            for (var i = 0; i < 60; i++)
                Move(game, new Vector2(20000 * side));
            // Pushing the mouse up lowers the pitch, hence the minus here and none for the yaw.
            Assert.Equal(-side * limits.playerSettings_aimPitchAngleLimit, Player!.GetAimAngles().X, 0.01f);
            Assert.Equal(
                side * limits.playerSettings_aimDirAngleLimit,
                Angles.Turn(0, Player.GetYawRotationObject()!.LocalEulerAngles.Y),
                0.01f
            );
        }
    }

    [Fact]
    public void Limits_on_one_side_of_straight_ahead_take_the_view_to_the_nearer_one()
    {
        using var game = Practising();
        (float From, float Min, float Max, float To)[] cases = [(-5, 20, 40, 20), (5, -40, -20, -20), (30, 20, 40, 30)];
        foreach (var (from, min, max, to) in cases)
        {
            Player!.GetYawRotationObject()!.LocalRotation = Rotation.About(Vector3.UnitY, from);
            Player.SetAimAngleLimits(min, max, interp: 0);
            game.Wait(0.1f);
            Assert.Equal(to, Angles.Turn(0, Player.GetYawRotationObject()!.LocalEulerAngles.Y), 0.01f);
        }
    }

    [Fact]
    public void A_held_aim_only_sways_and_comes_back_after_the_kick()
    {
        using var game = Practising();
        Move(game, new Vector2(700, -300));
        game.RaiseScope();
        var (aim, ahead) = (Player!.GetAimAngles(), Eyes.Transform.Forward);

        var sway = FurthestFrom(ahead, game, seconds: 30);
        // Sway moves only the camera: the aim angles must be exactly unchanged after 30 seconds,
        // while the view has strayed by 0.02 to 0.2 degrees.
        Assert.Equal(aim, Player.GetAimAngles());
        Assert.InRange(sway, 0.02f, 0.2f);

        game.Fire();
        // The kick has to be seen first; otherwise a shot without recoil would pass the check of
        // the return.
        game.WaitUntil(() => Eyes.Transform.Forward.Y - ahead.Y > 0.005f, 0.3f);
        game.WaitUntilReady();
        game.Wait(1);
        // The aim comes back close to where it was but not exactly, so the lower bound fails if
        // the shot leaves no trace at all.
        Assert.InRange(Vector2.Distance(aim, Player.GetAimAngles()), 0.001f, 0.1f);
    }

    [Fact]
    public void The_scope_takes_the_place_of_the_rifle_and_spans_its_zooms()
    {
        using var game = Practising();
        Weapon.GetZoomOptical(out var lowest, out var highest);
        AssertZoom(1);

        game.Hands.PressButton(Input.RightButton);
        // Steps through the raising in slices of 0.01 second, as a single frame with both or
        // neither would show as a flicker.
        for (var frame = 0; frame < 20; frame++)
        {
            game.Wait(0.01f);
            Assert.True(ShowsWeapon != ShowsScope, $"one of the two in frame {frame}");
        }
        game.Hands.ReleaseButton(Input.RightButton);
        Assert.True(ShowsScope);
        AssertZoom(lowest);

        (float Steps, float Zoom)[] turns = [(1, lowest * 1.2f), (-9, lowest), (9, highest)];
        foreach (var (steps, zoom) in turns)
        {
            game.Hands.Scroll(steps);
            game.Wait(0.3f);
            AssertZoom(zoom);
        }

        game.RaiseScope();
        Assert.True(ShowsWeapon && !ShowsScope);
        AssertZoom(1);
        game.RaiseScope();
        // The scope comes back at the zoom it was lowered with, not at the lowest.
        AssertZoom(highest);
    }

    [Fact]
    public void Who_is_shot_while_he_looks_through_the_scope_sees_his_rifle_fall_with_his_own_eyes()
    {
        using var game = Practising("weaponRifleR4");
        // Both are kept from before the death: the player has no weapons afterwards, and the near
        // plane must return to its value without the scope.
        var (rifle, near) = (Weapon, Eyes.Near);
        Find.Active<XUIInGameThermalButton>()!.Setup(6); // the store is that of the rifle which he owns
        game.Press(Key.T);
        game.Wait(1);
        Assert.True(Slider.GetScopeActive() && Slider.GetIsThermalActive());

        Player!.Kill();
        game.Wait(0.5f);

        Assert.Empty(Player.Weapons()!);
        Assert.True(rifle.SceneObject.GetBelow<Renderer>()!.Enabled);
        Assert.Equal((near, false, false), (Eyes.Near, ShowsScope, Slider.GetScopeActive()));
        Assert.Equal((0, false), (Slider.GetValue(), Slider.GetIsThermalActive()));
        AssertZoom(1);
    }

    [Fact]
    public void Two_fingers_raise_and_lower_the_scope_without_turning_the_view()
    {
        using var game = Practising();
        SettingsManager.Instance.EnablePinchToZoom = true;
        var aim = Player!.GetAimAngles();

        // Spreading the fingers raises the scope and closing them beyond the starting distance
        // lowers it again; the aim must be untouched by either.
        Pinch(game, from: 20, to: 200);
        Assert.True(Slider.GetValue() > Slider.zoomMinActive);
        Assert.True(ShowsScope);

        Pinch(game, from: 200, to: 10);
        Assert.False(ShowsScope);
        Assert.Equal(aim, Player.GetAimAngles());
    }

    [Theory]
    [InlineData(25, -12, 60, false)]
    [InlineData(-4, 1, 7, true)]
    public void A_scripted_focus_swings_onto_its_target_ignores_the_mouse_and_hands_back(
        float right,
        float up,
        float ahead,
        bool returns
    )
    {
        using var game = Practising();
        var start = Player!.GetAimAngles();
        var target = new SceneObject("Target");
        // The offset is given as seen by the eyes now, so the target's place doesn't depend on
        // where the mission starts.
        target.Transform.Position = new TransPosRot(Eyes.Transform).PointToWorld(new Vector3(right, up, ahead));
        CameraManager.Instance.SetCameraFocusTarget(target);
        CameraManager.Instance.SetCameraFocusTargetBlendInfo(
            new()
            {
                aimBlendInTime = 1,
                aimBlendOutTime = 0.5f,
                aimReturn = returns,
            }
        );

        // Longer than the blend of 1 second, so the view rests on the target before mouse and
        // trigger are tried.
        game.Wait(1.2f);
        Move(game, new Vector2(900));
        game.Fire();
        Assert.InRange(Degrees(Eyes.Transform.Forward, target.Transform.Position - Eyes.Transform.Position), 0, 0.05f);
        // A full clip proves that the trigger was ignored as well as the mouse.
        Assert.Equal(Weapon.GetClipCapacity(), Weapon.GetCurrentClipAmmo());

        var focused = Player.GetAimAngles();
        CameraManager.Instance.SetCameraFocusTarget(null);
        game.WaitForControl();
        // With aimReturn the aim goes back to where it was before the focus; without it, it stays
        // on the target.
        Assert.InRange(Vector2.Distance(returns ? start : focused, Player.GetAimAngles()), 0, 0.05f);
        Assert.True(ShareOfAMove(game).Length() > 0.05f);
    }

    [Theory]
    [InlineData(false, 1.2f)]
    [InlineData(true, 2.3f)] // while the view swings back
    public void Whoever_is_shown_two_things_in_a_row_gets_his_aim_back(bool returns, float pause)
    {
        using var game = Practising();
        Look(new Vector3(-20, -10, 60));
        game.Wait(pause);
        Look(new Vector3(20, -10, 60));

        game.Wait(6);

        // A mouse that still turns the view is the proof: a second focus that interrupts the first
        // must not leave the player without control.
        Assert.True(ShareOfAMove(game).Length() > 0.05f);

        void Look(Vector3 way)
        {
            var target = new SceneObject("Target");
            target.Transform.Position = new TransPosRot(Eyes.Transform).PointToWorld(way);
            CameraManager.Instance.SetCameraFocusTarget(target);
            // The info is read, changed in four values and put back, so its other values stay as
            // they were.
            var look = CameraManager.Instance.GetCameraFocusTargetBlendInfo();
            (look.forceAimTimer, look.aimBlendInTime, look.aimBlendOutTime, look.aimReturn) = (1, 0.8f, 0.8f, returns);
            CameraManager.Instance.SetCameraFocusTargetBlendInfo(look);
        }
    }

    [Fact]
    public void An_automatic_climbs_as_far_at_any_frame_rate()
    {
        using var game = Practising("weaponAutomaticR1");
        int[] rates = [60, 40, 25];

        // Each rate fires its own burst, one after the other in the same game, and the largest
        // mean may exceed the smallest by less than 40 percent.
        var climbs = Array.ConvertAll(rates, MeanClimb);

        Assert.True(climbs.Max() < 1.4f * climbs.Min(), string.Join(" ", climbs));

        float MeanClimb(int framesASecond)
        {
            game.FrameSeconds = 1f / framesASecond;
            // Brings the weapon back to readiness before each burst, so that the one before has no
            // part in the result.
            game.Press(Key.R);
            game.Wait(1);
            game.WaitUntilReady();
            game.Hands.PressButton(Input.LeftButton);
            game.Wait(0.3f);
            var (sum, frames) = (0f, 0);
            // Takes about 72 readings at 60 frames a second and 30 at 25; dividing by their number
            // makes the means comparable.
            for (; frames < 1.2f * framesASecond; frames++)
            {
                game.Wait(game.FrameSeconds / 2);
                Player!.GetWeaponRecoilAngles(out var kick, out _, out _);
                sum += kick;
            }
            game.Hands.ReleaseButton(Input.LeftButton);
            game.Wait(0.5f);
            return sum / frames;
        }
    }

    [Theory]
    [InlineData("weaponRifleR1", 1)]
    [InlineData("weaponRifleR4", 5)] // which is sold as one that is heard late
    public void A_shot_alarms_people_as_soon_as_the_rifle_lets_them_hear_it(string rifle, float seconds)
    {
        using var game = Practising(rifle);

        game.Fire();

        // Measured from the shot to the general alert: about 1 second for the plain rifle and 5
        // for the other, give or take 0.2.
        Assert.Equal(seconds, game.SecondsUntil(() => BeaconManager.Instance!.allBrainsAlerted), 0.2f);
    }

    [Fact]
    public void Who_wins_from_a_boat_stays_aboard_while_his_bullet_is_filmed()
    {
        using var game = Practising();
        var boat = new SceneObject("Boat");
        Player!.Transform.SetParent(boat.Transform, keepWorldPose: true);
        game.Wait(0.1f);
        // Called directly, without a bullet, to put the game into the state of filming; the
        // matching hide call at the end leaves it again.
        GameHUDManager.Instance.OnShowProjectileCamera(null);
        game.Wait(0.1f);
        var place = Player.Transform.Position;

        boat.Transform.Position += new Vector3(0, 0, 4);
        game.Wait(0.1f);

        // The boat moves by 4 along Z, and a player who is still attached to it moves by just as
        // much.
        Assert.Equal(4, Player.Transform.Position.Z - place.Z, 0.01f);
        GameHUDManager.Instance.OnHideProjectileCamera();
    }

    [Fact]
    public void The_pointer_is_free_while_tab_is_held_and_in_a_pause_and_the_click_that_resumes_fires_nothing()
    {
        using var game = Practising();
        var aim = Player!.GetAimAngles();

        game.Hands.PressKey(Key.Tab);
        // With the pointer free, this move must not turn the view; the aim is compared only at the
        // end, for Tab and pause together.
        Move(game, new Vector2(500));
        Assert.False(Input.PointerCaptured);
        game.Hands.ReleaseKey(Key.Tab);
        game.WaitForControl();

        game.Press(Key.Escape);
        game.WaitUntil(() => !Input.PointerCaptured, 1);
        Move(game, new Vector2(500));
        game.Press("Resume");
        game.WaitForControl();
        // Leaves time for a shot to show, in case the click on Resume had reached the weapon.
        game.Wait(0.5f);

        Assert.Equal(aim, Player.GetAimAngles());
        Assert.Equal(Weapon.GetClipCapacity(), Weapon.GetCurrentClipAmmo());
    }

    [Theory]
    [InlineData(0.1f, 0)]
    [InlineData(0.3f, 0)]
    [InlineData(0.8f, 1)]
    public void The_second_of_a_double_click_on_the_way_back_into_the_fight_is_no_shot(float secondsBetween, int shots)
    {
        using var game = Practising();
        game.Press(Key.Escape);
        game.Press("Resume");
        game.Wait(secondsBetween);
        game.Hands.PressButton();
        game.Wait(0.05f);
        game.Hands.ReleaseButton();
        game.Wait(1);

        // A click 0.1 or 0.3 seconds after Resume may still belong to a double click and is
        // dropped; at 0.8 it counts as a shot.
        Assert.Equal(Weapon.GetClipCapacity() - shots, Weapon.GetCurrentClipAmmo());
    }

    /// <summary>The second of two slow clicks on what leads into a fight may come just when that appears.</summary>
    [Theory]
    [InlineData("", 0.1f, 0.15f, false)]
    [InlineData("", 0.4f, 0.15f, false)]
    [InlineData("", 0.7f, 0.15f, true)]
    [InlineData("weaponAutomaticR1", 0.4f, 0.15f, false)]
    [InlineData("weaponAutomaticR1", 0.2f, 1, true)] // nobody holds a button for so long unless he means it
    public void No_click_fires_before_anybody_can_have_aimed(string weapon, float after, float held, bool fires)
    {
        using var game = Practising(weapon);
        game.Press(Key.Escape);
        game.Press("Restart");
        // Without waiting for the old fight to disappear, the next wait could be met by the
        // mission that is being left.
        game.WaitUntil(static () => CurrentScreen != MenuController.MenuModes.inGame);
        // The delay counts from here, while the mouse doesn't steer yet. A short click after 0.1
        // or 0.4 seconds is dropped and one after 0.7 fires, but an automatic held for a whole
        // second fires even from 0.2.
        game.WaitUntil(static () => Ulvar.InputManager.MouseIsTaken);

        game.Wait(after);
        game.Hands.PressButton();
        game.Wait(held);
        game.Hands.ReleaseButton();
        game.Wait(0.5f);

        Assert.Equal(fires, Weapon.GetCurrentClipAmmo() < Weapon.GetClipCapacity());
    }

    [Theory]
    [InlineData(Key.Tab)]
    [InlineData(Key.Escape)]
    public void Who_has_seen_the_fight_all_the_time_can_fire_as_soon_as_he_aims_again(Key key)
    {
        using var game = Practising();
        game.Hands.PressKey(key);
        game.Wait(1);
        game.Hands.ReleaseKey(key);
        // Letting go of Tab is enough to return, while the pause stays until Escape is pressed a
        // second time.
        if (key == Key.Escape)
            game.Press(key);
        game.WaitForControl();

        // Clicked with no further wait: the delay that follows Resume or a restart must not apply
        // here.
        game.Click(Input.LeftButton);
        game.Wait(0.5f);

        Assert.Equal(Weapon.GetClipCapacity() - 1, Weapon.GetCurrentClipAmmo());
    }

    [Fact]
    public void Who_has_been_shown_where_the_enemy_comes_from_can_fire_as_soon_as_he_aims_again()
    {
        using var game = WholeGame.In(CampaignMission.Named("DAM/mg2"));
        game.WaitForControl();
        // The mission takes the mouse away to show something, and only the second WaitForControl
        // marks its return; without this line the click could come before the showing.
        game.WaitUntil(static () => !Ulvar.InputManager.MouseIsTaken);
        game.WaitForControl();

        game.Click(Input.LeftButton);
        game.Wait(0.2f);

        Assert.Equal(Weapon.GetClipCapacity() - 1, Weapon.GetCurrentClipAmmo());
    }

    [Fact]
    public void The_second_of_a_double_click_on_an_alert_touches_nothing_on_the_pause_screen_beneath()
    {
        using var game = Practising();
        // Makes the game draw the alert itself, so that simulated clicks can reach it.
        SystemAlert.UsesSystem = false;
        DialogWrapper.MessageBox1("", "Title", "Text", NativeDialog.IconType.Alert, "OK", static _ => { });
        game.Wait(1);
        // Both clicks go to this one point, so the second would strike whatever the pause screen
        // has there. The mission is kept in order to ask this very one whether it was quit.
        var (mission, button) = (Mission, new Vector2(0.5f, 0.32f) * new Vector2(Screen.Width, Screen.Height));

        game.ClickAt(button);
        game.Wait(0.15f);
        // The first click must already have uncovered the pause screen, or the second would prove
        // nothing.
        Assert.True(Shows("Restart"));
        game.ClickAt(button);
        game.Wait(1);

        Assert.False(mission.quit);
        game.Press("Resume");
        game.WaitForControl();
    }

    [Fact]
    public void Who_shoots_quickly_on_the_way_back_into_the_fight_loses_only_what_may_end_a_double_click()
    {
        using var game = Practising();
        game.Press(Key.Escape);
        game.Press("Resume");
        // The presses come about 0.3 and 0.65 seconds after Resume: the first is dropped as a
        // possible double click and the second fires, so one round is missing.
        for (var press = 0; press < 2; press++)
        {
            game.Wait(0.3f);
            game.Hands.PressButton();
            game.Wait(0.05f);
            game.Hands.ReleaseButton();
        }
        game.Wait(0.2f);

        Assert.Equal(Weapon.GetClipCapacity() - 1, Weapon.GetCurrentClipAmmo());
    }

    [Fact]
    public void An_automatic_whose_trigger_stays_down_fires_even_if_it_was_pulled_as_quickly_as_in_a_double_click()
    {
        using var game = Practising("weaponAutomaticR1");
        game.Press(Key.Escape);
        game.Press("Resume");
        game.Wait(0.3f);

        game.Hands.PressButton();
        game.Wait(2);

        // The press comes as early as one that would be dropped if it were short, but holding it
        // for 2 seconds must still set the weapon firing.
        Assert.NotEqual(Weapon.GetClipCapacity(), Weapon.GetCurrentClipAmmo());
    }

    [Fact]
    public void An_automatic_that_is_held_while_a_pause_comes_and_goes_fires_only_when_its_trigger_is_pulled_anew()
    {
        using var game = Practising("weaponAutomaticR1");
        game.Hands.PressButton();
        game.Wait(0.3f);
        game.Press(Key.Escape);
        game.Wait(0.5f);
        // Counted during the pause, since the burst before it has already used some rounds.
        var left = Weapon.GetCurrentClipAmmo();

        game.Press(Key.Escape);
        game.WaitForControl();
        game.Wait(2);
        // The button has been down all along, so an unchanged count shows that a held trigger
        // doesn't carry over the pause.
        Assert.Equal(left, Weapon.GetCurrentClipAmmo());

        game.Hands.ReleaseButton();
        game.Wait(0.1f);
        game.Hands.PressButton();
        game.Wait(0.5f);
        // A new pull must use at least one more round than were left.
        Assert.InRange(Weapon.GetCurrentClipAmmo(), 0, left - 1);
    }

    static void Move(WholeGame game, Vector2 counts)
    {
        game.Hands.MoveMouse(counts);
        game.Wait(0.01f);
    }

    /// <summary>Pitch and yaw that one small move of the mouse brings, in heights of the picture.</summary>
    static Vector2 ShareOfAMove(WholeGame game)
    {
        var before = Player!.GetAimAngles();
        Move(game, new Vector2(40, 80));
        var after = Player.GetAimAngles();
        // The yaw goes through Angles.Turn so that a step across the full circle counts as a small
        // turn; dividing by the field of view gives the share of the picture.
        return new Vector2(after.X - before.X, Angles.Turn(before.Y, after.Y)) / Eyes.FieldOfView;
    }

    static void Pinch(WholeGame game, float from, float to)
    {
        const int Steps = 20;
        var middle = new Vector2(Vaskel.Screen.Width, Vaskel.Screen.Height) / 2;
        Both(from, (finger, place) => game.Hands.BeginTouch(finger, place));
        // Twenty even steps, the last of which lands exactly on the final spread; the cast keeps
        // the division from being a whole-number one, which would give 0 until the end.
        for (var step = 1; step <= Steps; step++)
            Both(Blend.Linear(from, to, (float)step / Steps), (finger, place) => game.Hands.MoveTouch(finger, place));
        Both(to, game.Hands.EndTouch);
        game.Wait(0.5f);

        void Both(float spread, Action<int, Vector2> touch)
        {
            // The spread is the distance of each finger from the middle, so the fingers are twice
            // as far apart, and their midpoint never moves.
            touch(0, middle - new Vector2(spread, 0));
            touch(1, middle + new Vector2(spread, 0));
            game.Wait(0.01f);
        }
    }

    static float FurthestFrom(Vector3 ahead, WholeGame game, float seconds)
    {
        var furthest = 0f;
        // Ten looks a second; the largest angle counts, as the sway may pass close to its start at
        // any single look.
        for (var i = 0; i < seconds * 10; i++)
        {
            game.Wait(0.1f);
            furthest = MathF.Max(furthest, Degrees(ahead, Eyes.Transform.Forward));
        }
        return furthest;
    }

    static float Degrees(Vector3 one, Vector3 other) =>
        float.RadiansToDegrees(MathF.Atan2(Vector3.Cross(one, other).Length(), Vector3.Dot(one, other)));

    static void AssertZoom(float zoom) =>
        Assert.Equal(zoom, Half(PlayerController.GetPlayerSettings().baseFOV) / Half(Eyes.FieldOfView), 0.05f);

    static float Half(float fieldOfView) => MathF.Tan(float.DegreesToRadians(fieldOfView / 2));
}
