/*
 * Plays touches, mouse and keys into an engine and checks what the input manager reports after
 * each step. The constructor adds the input source, turns touches on and brings the manager to
 * life before the first step. A test then changes the player's input, steps the engine and reads
 * the static touch queries by index. Finger touches are reported a frame late, which lets the
 * manager place a finger between two known movements, so most checks depend on the exact number of
 * steps.
 */
using static Ulvar.InputManager;

namespace Vaskel.Tests.Core;

public sealed class TouchTests : IDisposable
{
    const float Frame = 0.02f;

    readonly Engine engine = new();
    readonly InputSource player;

    public TouchTests()
    {
        player = engine.Add(new InputSource());
        UseTouches = true;
        _ = Ulvar.InputManager.Instance;
    }

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_tap_is_reported_a_frame_late_and_then_forgotten()
    {
        player.BeginTouch(4, new(100, 50));
        engine.Step(Frame);
        Assert.Equal((0, 1, false), (TouchCount, TouchCountRaw, TouchActive(0)));

        // The lift is given before the second step, yet that step reports the touch as begun. The
        // end shows one step later, and one more step empties the slot.
        player.EndTouch(4, new(110, 50));
        engine.Step(Frame);
        Assert.Equal((1, 4, true, true), (TouchCount, FingerID(0), TouchBegan(0), TouchActive(0)));
        Assert.Equal(new Vector3(100, 50, 0), TouchStartPosition(0));

        engine.Step(Frame);
        Assert.Equal((true, false, false), (TouchEnded(0), TouchBegan(0), TouchActive(0)));
        Assert.Equal(new Vector3(110, 50, 0), TouchPosition(0));

        engine.Step(Frame);
        Assert.Equal((0, -1, false), (TouchCountRaw, FingerID(0), TouchEnded(0)));
        Assert.Equal((Vector3.Zero, 1), (TouchVelocity(0), TouchPressureMax(0)));
    }

    [Fact]
    public void A_tap_leaves_no_record_behind_when_a_click_follows_at_once()
    {
        player.BeginTouch(0, new(100, 50));
        player.EndTouch(0, new(100, 50));
        player.PressButton();
        player.ReleaseButton();
        // 30 steps are 0.6 seconds, time for finger and click to run out. A record left over would
        // make TouchCount more than 0 below.
        for (var i = 0; i < 30; i++)
            engine.Step(Frame);

        player.BeginTouch(0, new(300, 50));
        engine.Step(Frame);

        Assert.Equal((0, 1), (TouchCount, TouchCountRaw)); // a frame late, like every new touch
    }

    [Fact]
    public void A_finger_ends_before_the_mouse_takes_over()
    {
        player.BeginTouch(0, new(100, 50));
        engine.Step(Frame);
        player.EndTouch(0, new(100, 50));
        engine.Step(Frame);

        // The button goes down while the lift is still to be reported. Both use index 0, so the
        // mouse begins a frame later and the end isn't lost.
        player.PressButton();
        engine.Step(Frame);
        Assert.Equal((true, false), (TouchEnded(0), TouchBegan(0)));

        engine.Step(Frame);
        Assert.Equal((false, true), (TouchEnded(0), TouchBegan(0)));
    }

    [Fact]
    public void A_rest_between_two_movements_is_shown_between_them()
    {
        player.BeginTouch(0, new(100, 0));
        engine.Step(Frame);
        player.MoveTouch(0, new(110, 0)); // 10 pixels in 0.02 seconds
        engine.Step(Frame);
        engine.Step(0.03f);
        player.MoveTouch(0, new(130, 0)); // 20 pixels in 0.01 seconds
        // This step reports the frame before it, which lies 0.03 of the 0.04 seconds between the
        // movements: 110 + 0.75 * 20 = 125. The speeds to blend are 500 and 2000.
        engine.Step(0.01f);

        // The rest is three quarters of the way, in time, from one movement to the other.
        Assert.Equal(125, TouchPosition(0).X, 0.01f);
        Assert.Equal(500 + 0.75f * 1500, TouchVelocity(0).X, 1f);
    }

    [Fact]
    public void A_finger_that_comes_to_rest_glides_on_for_one_frame()
    {
        player.BeginTouch(0, new(90, 0));
        engine.Step(Frame);
        player.MoveTouch(0, new(100, 0));
        engine.Step(Frame);
        player.MoveTouch(0, new(110, 0));
        engine.Step(Frame);
        // With no newer movement to aim at, the position runs on at the last speed: 110 + 500 *
        // 0.02 = 120. The last step of the test falls back to the true 110.
        engine.Step(Frame);
        engine.Step(Frame);
        Assert.Equal(120, TouchPosition(0).X, 0.01f);
        Assert.Equal(500, TouchVelocity(0).X, 0.1f);

        engine.Step(Frame);
        Assert.Equal(110, TouchPosition(0).X);
    }

    [Fact]
    public void Touches_keep_the_engines_order_when_fingers_come_and_go()
    {
        player.BeginTouch(3, new(1, 1));
        player.BeginTouch(7, new(2, 2));
        engine.Step(Frame);
        player.EndTouch(3, new(1, 1));
        engine.Step(Frame);
        player.BeginTouch(3, new(3, 3)); // the engine lists it behind finger 7 now
        engine.Step(Frame);

        Assert.Equal([7, 3], [FingerID(0), FingerID(1)]);
        Assert.Equal(1, FingerIndex(3));
    }

    [Fact]
    public void A_claimed_finger_stays_claimed_until_it_is_lifted()
    {
        player.BeginTouch(0, default);
        engine.Step(Frame);
        engine.Step(Frame);
        LogUsedFingerID(0);
        player.EndTouch(0, default);
        engine.Step(Frame);
        Assert.True(GetIsUsedFingerID(0));

        // The finger has the same number but is a new touch, and the claim belonged to the old
        // one.
        player.BeginTouch(0, default);
        engine.Step(Frame);
        Assert.False(GetIsUsedFingerID(0));
    }

    [Fact]
    public void The_mouse_stands_in_for_fingers_and_Alt_adds_a_mirrored_one()
    {
        player.MovePointer(new(100, 40));
        player.PressButton();
        player.PressKey(Key.LeftAlt);
        // Two Alt keys together still add one mirrored finger, so the count is 2. Mouse touches
        // show in the same frame, without the delay of real ones.
        player.PressKey(Key.AltGr);
        engine.Step(Frame);
        LogUsedFingerID(0);
        Assert.Equal((2, true, 1), (TouchCount, TouchBegan(0), TouchPressure(0)));
        Assert.Equal(new Vector3(Screen.Width - 100, Screen.Height - 40, 0), TouchPosition(1));

        player.MovePointer(new(110, 40));
        engine.Step(Frame);
        Assert.Equal(500, TouchVelocity(0).X, 0.1f);
        Assert.Equal(new Vector3(100, 40, 0), TouchStartPosition(0));
        Assert.True(GetIsUsedFingerID(0));

        player.ReleaseButton();
        engine.Step(Frame);
        Assert.Equal((0, true, false), (TouchCount, TouchEnded(0), GetIsUsedFingerID(0)));
    }

    [Fact]
    public void A_mouse_at_rest_has_no_speed_when_it_is_first_asked_for()
    {
        // With the constructor's manager gone, the pointer moves while none is watching. Measured
        // from the origin, its x speed would be 100 / 0.02 = 5000 instead of 0.
        Ulvar.InputManager.Instance.SceneObject.DestroyNow();
        player.MovePointer(new(100, 40));
        engine.Step(Frame);

        Assert.Equal(Vector3.Zero, TouchVelocity(0));
    }

    [Fact]
    public void Touches_that_no_finger_makes_are_treated_alike()
    {
        player.BeginTouch(0, new(5, 5)); // the player uses the touch screen
        engine.Step(Frame);
        List<InputTouch> made = [new(40, new(9, 9), default, 0, TouchPhase.Began)];
        gatherTouchesEvent += () => made;
        engine.Step(Frame);
        engine.Step(Frame);

        Assert.Equal((40, new Vector3(9, 9, 0)), (FingerID(1), TouchPosition(1)));
    }
}
