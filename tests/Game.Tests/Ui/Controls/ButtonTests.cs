/*
 * Checks how a UIButton answers the mouse, a finger and a firm press, and when it must not answer.
 * The constructor lays out a button with a second touch area below it and writes the button's
 * events into heard, whose order the tests compare. Note the names: "click" comes when the press
 * begins, and the press then ends in "release" on the button or "leave" elsewhere. Input is given
 * through the screen or its Hand, and takes effect as frames are stepped.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Tests.Ui.TestScreen;

namespace Vaskel.Tests.Ui;

public sealed class ButtonTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly List<string> heard = [];
    readonly UIButton button;
    readonly UIDecorator holder;
    readonly UIElement other;

    public ButtonTests()
    {
        KitAssets.ShowWithoutPack();
        // Column without a gap, from the top left corner: the button covers y from 0 to 100 and
        // the other area from 100 to 200. The points (50, 50) and (50, 150) used below therefore
        // hit one each.
        screen.Show(
            Column(
                    0,
                    Holder(ButtonAround(Box(100, 100), Look.Quiet).To(out button)).To(out holder),
                    TouchArea().High(100).To(out other)
                )
                .At(Anchor.TopLeft)
        );
        button.onClickEvent += _ => heard.Add("click");
        button.onReleaseEvent += _ => heard.Add("release");
        button.onLeaveEvent += _ => heard.Add("leave");
    }

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// All presses begin at x = 98, two units inside the right edge. Ending at 20 is a long way but
    /// still on the button; 102 is outside after a move of only 4 and is forgiven; 110 is outside
    /// after 12 and counts as leaving.
    /// </summary>
    [Theory]
    [InlineData(98, "click release")]
    [InlineData(20, "click release")]
    [InlineData(102, "click release")] // off the button, but hardly moved
    [InlineData(110, "click leave")]
    public void A_press_ends_in_one_release_on_the_button_or_one_leave_elsewhere(float endsAt, string expected)
    {
        screen.Drag((98, 50), (endsAt, 50), seconds: 0.1f);
        screen.Release();
        screen.Step(5);

        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void A_button_that_is_held_when_a_transition_begins_is_let_go_without_its_action()
    {
        screen.Press(50, 50);
        // Switching the events off between press and release is what a transition does to a held
        // button. It must still be told that the press is over, but as "leave", so that its action
        // doesn't run.
        UIManager.ProcessControlEvents = false;
        screen.Release();
        screen.Step(5);

        Assert.Equal(["click", "leave"], heard);
    }

    [Fact]
    public void A_click_that_begins_and_ends_between_two_frames_counts()
    {
        screen.Point(50, 50);
        screen.Wait(1);
        // No frame is stepped after this press, so the release can follow within the same one.
        // Code that only compared the button's state from frame to frame would miss both.
        screen.Hand.PressButton();
        screen.Release();
        screen.Step(5);

        Assert.Equal(["click", "release"], heard);
    }

    [Theory]
    [InlineData("disabled", false)]
    [InlineData("disabled but operating", true)]
    [InlineData("hidden", false)]
    [InlineData("holder hidden", false)]
    [InlineData("holder hidden and shown", true)]
    [InlineData("clipped away", false)]
    [InlineData("scaled to nothing", false)]
    [InlineData("under a dialog", false)]
    [InlineData("under a plain plate", true)]
    [InlineData("another allowed", false)]
    [InlineData("holder allowed", true)]
    [InlineData("events off", false)]
    [InlineData("pointer captured", false)]
    [InlineData("cleaned up", true)]
    public void Only_a_button_within_reach_lights_up_and_fires(string circumstance, bool fires)
    {
        // The height of 80 matters for "clipped away": a padding of 50 cuts off the lower half of
        // the holder, so the point is outside what remains although it is within the button's own
        // area.
        screen.Point(50, 80);
        // Only picks the change; it is carried out by arrange() once the pointer already rests on
        // the button, so the highlight has to react to the change without a movement.
        Action arrange = circumstance switch
        {
            "disabled" => () => button.Disabled = true,
            "disabled but operating" => () => button.Disabled = button.OperateDisabled = true,
            "hidden" => () => button.Hidden(),
            "holder hidden" => () => holder.Hidden(),
            "holder hidden and shown" => () => holder.Hidden().Visibility = UIElement.VisibilityType.Visible,
            "clipped away" => () => (holder.ClipContents, holder.Padding) = (true, new RectOffset(0, 0, 0, 50)),
            "scaled to nothing" => () => holder.Scale = Vector2.Zero,
            "under a dialog" => () => screen.Show(BareDialog(Box(10, 10))),
            "under a plain plate" => () => screen.Show(Fill(Ink.Shade).Lifted(5)),
            "another allowed" => () => UIRoot.SetAllowedElements([other]),
            "holder allowed" => () => UIRoot.SetAllowedElements([other, holder]),
            "events off" => () => UIManager.ProcessControlEvents = false,
            "pointer captured" => () => Input.PointerCaptured = true,
            _ => () => button.Root!.ForceCleanup(),
        };
        arrange();
        screen.Step(2);
        // Read before the click, because pressing could alter the highlight.
        var lit = button.Get<UIButtonFeedback>()!.hover!.GetIsVisibleInHierarchy();

        screen.Click(50, 80);

        Assert.Equal(fires ? ["click", "release"] : [], heard);
        // Firing and lighting up go together except for "disabled but operating", which fires
        // without lighting up.
        Assert.Equal(fires && !button.Disabled, lit);
    }

    [Fact]
    public void A_finger_works_it_like_the_mouse_and_a_long_press_is_told_once()
    {
        button.onLongClickEvent += _ => heard.Add("long");
        screen.Wait(1);

        screen.Hand.BeginTouch(3, Pixel(50, 50));
        // At 0.9 s the press isn't long yet. Two more seconds pass the threshold by far, and still
        // "long" is heard just once, with the release following it.
        screen.Wait(0.9f);
        Assert.Equal(["click"], heard);
        screen.Wait(2);
        screen.Hand.EndTouch(3, Pixel(50, 50));
        screen.Step(3);

        Assert.Equal(["click", "long", "release"], heard);
    }

    [Fact]
    public void A_firm_press_takes_the_place_of_the_release()
    {
        Input.MeasuresPressure = true;
        button.onPressureTouchEvent += _ => heard.Add("firm");
        // Holding AltGr makes the press a firm one, which is heard in place of "release". The
        // second click, without the key, shows that the button goes back to normal.
        screen.Hand.PressKey(Key.AltGr);
        screen.Click(50, 50);
        screen.Hand.ReleaseKey(Key.AltGr);
        screen.Click(50, 50);
        // The setting is static and would outlast this test, so it is put back before the
        // assertion can fail.
        Input.MeasuresPressure = false;

        Assert.Equal(["click", "firm", "click", "release"], heard);
    }

    [Fact]
    public void Its_look_follows_its_state_and_only_the_last_touched_has_the_focus()
    {
        var border = button.SceneObject.GetBelow<UIBorder>()!;
        button.UpdateBorder = true;
        // The first two entries can't be applied: one names no property, the other gives a single
        // number to a scale of two parts. They stand before the angle of the same state, so
        // stopping at them would keep it from becoming 10.
        border.SceneObject.Add<UIControlStateModifier>().Modifiers =
        [
            Entry(UIControl.StateType.Pressed, "NoSuchProperty", 1),
            Entry(UIControl.StateType.Pressed, nameof(border.Scale), 1),
            Entry(UIControl.StateType.Pressed, nameof(border.Angle), 10),
            Entry(UIControl.StateType.Focus, nameof(border.Angle), 20),
            Entry(UIControl.StateType.Normal, nameof(border.Angle), 30),
        ];

        screen.Press(50, 50);
        Assert.Equal((10, "Plate down"), (border.Angle, border.AtlasSprite));
        screen.Release();
        // After the release the button keeps the focus and gets the angle of 20. The click at y =
        // 150 takes the focus away, and only then does the Normal entry with 30 apply.
        Assert.Equal((20, "Plate"), (border.Angle, border.AtlasSprite));
        screen.Click(50, 150);
        Assert.Equal(30, border.Angle);
        screen.Press(50, 50);
        // The button is inactive while the mouse is let go and can't notice the release itself,
        // yet it must not come back looking pressed.
        button.SceneObject.Active = false;
        screen.Release();
        button.SceneObject.Active = true;
        Assert.Equal("Plate", border.AtlasSprite);

        static UIControlStateModifier.ModifierInfo Entry(UIControl.StateType state, string property, float value) =>
            new()
            {
                state = state,
                propertyName = property,
                propertyValue = new()
                {
                    type = UIControlStateModifier.ModifierValue.ValueType.Type_Float,
                    floatValue = value,
                },
            };
    }

    [Fact]
    public void A_button_that_goes_while_it_is_held_leaves_the_others_working()
    {
        ((UIButton)other).onReleaseEvent += _ => heard.Add("other");
        // The "click" comes with the press, so the button is destroyed while the mouse is still
        // down, and the drag and release that follow have no target left.
        button.onClickEvent += _ => button.SceneObject.Destroy();

        screen.Drag((50, 50), (50, 60), seconds: 0.1f);
        screen.Release();
        // Without its button the holder would collapse and the other area would move up; the fixed
        // size keeps it under (50, 150).
        holder.Sized(100, 100);
        screen.Click(50, 150);

        Assert.Equal(["click", "other"], heard);
    }
}
