/*
 * Drives single widgets on a bare TestScreen: a test builds an element, shows it, feeds it clicks,
 * drags or passing time, and compares what it then looks like or which callbacks it made. xUnit
 * makes a new instance for each test case, so the screen and the list of heard words start fresh,
 * and Dispose ends the screen afterwards. Buttons pass through Wire, whose callbacks each add one
 * word to that list. Input goes to what the screen shows, so showing comes before pressing, and
 * animated values are read after the screen has stepped.
 */
using Vaskel.Content.Screens;
using Vaskel.Tests.Ui;
using static Ulvar.EasingFunctions;
using static Vaskel.Content.Screens.Kit;
using static XUIButtonHelper;
using Slide = XUIElementTransitionHelper;

namespace Vaskel.Tests.Menus;

public sealed class WidgetTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly List<string> heard = [];

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// The heard words are joined in the order they came, so a row checks number and order as well
    /// as kind. "hold click" means that the hold callback ran once and the click callback once
    /// after it.
    /// </summary>
    [Theory]
    [InlineData("ready", "hold click")]
    [InlineData("disabled", "refused")]
    [InlineData("waiting", "")]
    [InlineData("installed twice", "hold click")]
    [InlineData("removed", "")]
    public void A_click_reaches_the_callback_that_fits_the_buttons_state(string state, string calls)
    {
        var button = ShowButton(StateType.Unknown, out _);
        // Wire has installed the handlers by now, so "installed twice" really is a second
        // installation, and it must not double the words.
        button.EnableButton(state != "disabled");
        if (state == "waiting")
            UIHelper.ShowServerWaitDialog(0);
        else if (state == "installed twice")
            button.InstallEventHandlers();
        else if (state == "removed")
            button.RemoveEventHandlers();

        screen.Click(50, 20);

        Assert.Equal(calls, string.Join(' ', heard));
    }

    [Fact]
    public void A_buttons_looks_follow_from_the_colour_that_it_was_last_given()
    {
        var button = ShowButton(StateType.AnimateBorderColours, out var border);
        var grey = new Colour(0.3f, 0.3f, 0.3f, 0.5f);
        button.SetBorderColour(grey);

        screen.Press(50, 20);
        // Holding doubles the red, green and blue of the given colour, 0.3 to 0.6, leaves the
        // alpha at 0.5 and shrinks the button to 0.9.
        Assert.Equal((new Colour(0.6f, 0.6f, 0.6f, 0.5f), 0.9f), (border.VertexColour, button.GetUI()!.Scale.X));
        // The button is disabled while it is still held, so the release meets a disabled button.
        // Enabling it must then bring back both the given grey and the full size.
        button.DisableButton();
        screen.Release();
        Assert.NotEqual(grey, border.VertexColour);
        button.EnableButton();
        Assert.Equal((grey, 1f), (border.VertexColour, button.GetUI()!.Scale.X));
    }

    [Fact]
    public void A_button_whose_screen_was_left_while_it_was_held_is_not_pressed_when_the_player_returns()
    {
        var button = ShowButton(StateType.AnimateSize, out _);
        var place = button.GetUI()!.Root!.SceneObject;

        screen.Press(50, 20);
        // The object is inactive when the release comes. The step after it is active again gives
        // the button a frame in which it could wrongly act on the old press.
        place.Active = false;
        screen.Release();
        place.Active = true;
        screen.Step();

        Assert.Equal((false, 1f), (button.IsHeld(), button.GetUI()!.Scale.X));
    }

    [Fact]
    public void Dragging_a_list_by_a_button_scrolls_it_without_a_flash_or_a_click()
    {
        var rows = Several(20, _ => Button("Row", Look.Quiet));
        screen.Show(ScrollList(Column(0, rows)).Sized(200, 200).At(Anchor.TopLeft).To(out var list));
        var button = Wire(rows[3], StateType.AnimateSize);
        screen.Step();

        screen.Press(50, 140);
        // The pointer moves from 140 up to 30, that is 110 in steps of 10. The size is checked
        // before each move, so the first check sees the press alone and would catch a flash.
        for (var y = 130; y > 20; y -= 10)
        {
            Assert.Equal(1, rows[3].Scale.X);
            screen.Point(50, y);
        }
        screen.Release();

        Assert.DoesNotContain("click", heard);
        Assert.False(button.IsHeld());
        Assert.True(MathF.Abs(list.ScrollPosition.Y) > 50);
    }

    [Fact]
    public void A_badge_fades_in_changes_at_once_and_lingers_before_it_goes()
    {
        screen.Show(
            WidgetIn(
                "Badge",
                (XUINotifyIcon view) =>
                    Pile(Image(Icon.Dot).To(out view.uiImageMain), Readout(Face.Small).To(out view.uiTextBlockMain))
                        .Set(content => view.uiElementContent = content),
                out var badge
            )
        );
        (string Text, float Alpha, bool On) Seen() =>
            (
                badge.uiTextBlockMain!.Text,
                badge.uiImageMain!.VertexColour.A,
                badge.uiElementContent!.SceneObject.Active
            );

        // The badge is switched on at once but starts at alpha 0; half a second later it is
        // opaque. A count of 12 reads "!" even with showActualCount, where 3 reads "3".
        badge.Show(3, XUINotifyIcon.Badge.Red, showActualCount: true);
        Assert.Equal(("3", 0, true), Seen());
        screen.Wait(0.5f);
        badge.Show(12, XUINotifyIcon.Badge.Red, showActualCount: true);
        Assert.Equal(("!", 1, true), Seen());
        // A count of zero keeps the old text fully visible at 0.9 seconds and has switched the
        // content off by 1.5.
        badge.Show(0, XUINotifyIcon.Badge.Red, showActualCount: true);
        screen.Wait(0.9f);
        Assert.Equal(("!", 1, true), Seen());
        screen.Wait(0.6f);
        Assert.False(Seen().On);
    }

    [Fact]
    public void A_slide_that_turns_back_goes_on_from_where_it_is_and_reports_only_its_last_arrival()
    {
        screen.Show(Gap(10, 10).To(out var panel));
        var slide = new Slide();
        slide.Add(
            new Slide.Item(
                panel,
                Slide.Orientation.Horizontal,
                duration: 1,
                new Slide.End(100, EaseType.BackEaseOut, OnArrival: () => heard.Add("off")),
                new Slide.End(0, EaseType.Linear, OnArrival: () => heard.Add("on"))
            )
        );
        slide.SetOffScreen();

        slide.TransitionOnScreen(after: 0.5f);
        // Half of this second is the delay and half is the linear slide of one second from 100 to
        // 0, so the panel stands near 50.
        Assert.Equal(50, Run(seconds: 1)[^1], 3f);
        slide.TransitionOffScreen(after: 0);
        var back = Run(seconds: 1.1f);

        // The lower limit is the 50 reached above less its tolerance of 3, so a restart from 0
        // would fail. The upper limit forbids overshooting the end at 100.
        Assert.All(back, offset => Assert.InRange(offset, 47, 100));
        Assert.Equal((100, "off"), (back[^1], Assert.Single(heard)));

        // Counts sixty frames to a second, so Run(1) takes 60. The slide is a plain object here
        // and moves when Update is called by hand after the screen's step.
        List<float> Run(float seconds)
        {
            List<float> offsets = [];
            for (var frame = 0; frame < seconds * 60; frame++)
            {
                screen.Step();
                slide.Update();
                offsets.Add(panel.Offset.X);
            }
            return offsets;
        }
    }

    [Fact]
    public void A_picker_selects_what_is_scrolled_to_its_start_even_the_last_item()
    {
        // Five items of 100 in a view of 300 would scroll by 200 at most and leave "e" at 200. For
        // "e" to reach 0, as asserted below, there must be 200 more room.
        var items = Column(0, Several(5, _ => Gap(200, 100)));
        var grid = Downwards(0, items, Gap(0, 0));
        screen.Show(
            ScrollList(grid)
                .Sized(200, 300)
                .At(Anchor.TopLeft)
                .To(out var list)
                .With(out XUISelectFirstScrollHelper picker)
        );
        (picker.uiScrollViewer, picker.uiStackPanel, picker.uiGridLayout, picker.clampSelectionToOrigin) = (
            list,
            items,
            grid,
            true
        );
        picker.Initialise(["a", "b", "c", "d", "e"], picker.SelectItem, "e");
        screen.Wait(2);
        Assert.Equal(("e", 0), (picker.GetSelectedItem(), TestScreen.PlaceOf(items.Children[4]).Y));

        // With "e" at the start the list is scrolled by 400. Dragging down by 180 leaves 220, and
        // the nearest item edge is 200, where "c" begins. The pointer rests before the release, so
        // the list is not let go in motion.
        screen.Drag((100, 20), (100, 200), seconds: 0.5f);
        screen.Wait(0.5f);
        screen.Release();
        screen.Wait(2);

        Assert.Equal(("c", 0), (picker.GetSelectedItem(), TestScreen.PlaceOf(items.Children[2]).Y));
    }

    XUIButtonHelper ShowButton(StateType style, out UIBorder border)
    {
        var button = Button("Go", Look.Quiet).At(Anchor.TopLeft);
        var helper = Wire(button, style);
        screen.Show(button);
        border = Helper.FindInChildren<UIBorder>(button.SceneObject, "Border")!;
        return helper;
    }

    XUIButtonHelper Wire(UIElement button, StateType style)
    {
        // The button brings a helper of its own. It is destroyed at once, so that the one attached
        // next, with the wanted style, is alone in answering the pointer.
        button.Get<XUIButtonHelper>()!.DestroyNow();
        var helper = Attach((UIButton)button, style)!;
        helper.SetEventHandler(_ => heard.Add("click"));
        helper.SetHoldEventHandler(_ => heard.Add("hold"));
        helper.SetDisabledEventHandler(_ => heard.Add("refused"));
        helper.InstallEventHandlers();
        return helper;
    }
}
