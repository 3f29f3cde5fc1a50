/*
 * Checks that a quick second press is dropped when the screen under the pointer has changed since
 * the first. Named makes buttons that all lie in the same corner and write their name into heard
 * on release, so the list shows which of them was really hit. A test shows or hides roots from the
 * release of the first button, then presses again after a set time, and the expected text has one
 * name or two. Plain screens and dialogs are treated differently, which is why Dialog marks its
 * root as modal.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Tests.Ui.TestScreen;

namespace Vaskel.Tests.Ui;

/// <summary>A press reaches what the player can have meant, and not what has come under his pointer since he decided.</summary>
public sealed class MeantPressTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly List<string> heard = [];

    public MeantPressTests() => KitAssets.ShowWithoutPack();

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// Each change is tried with two gaps: after 0.2 s the second press is still part of the double
    /// click and is dropped, after 0.7 s it counts. In "stays" nothing has changed, so even 0.1 s
    /// gives "first first".
    /// </summary>
    [Theory]
    [InlineData("opens a dialog", 0.2f, "first")]
    [InlineData("opens a dialog", 0.7f, "first second")]
    [InlineData("gives way to another", 0.2f, "first")]
    [InlineData("gives way to another", 0.7f, "first second")]
    [InlineData("closes its dialog", 0.2f, "first")]
    [InlineData("closes its dialog", 0.7f, "first second")]
    [InlineData("comes to mean something else", 0.2f, "first")]
    [InlineData("comes to mean something else", 0.7f, "first first")]
    [InlineData("stays", 0.1f, "first first")]
    public void The_second_of_a_double_click_reaches_only_what_the_first_has_hit(
        string firstButton,
        float secondsBetween,
        string expected
    )
    {
        var (first, second) = (Named("first"), Named("second"));
        var closes = firstButton == "closes its dialog";
        // The first button has to be in front at the start: it lies in the dialog when it is to
        // close it, and otherwise on the screen below.
        var below = screen.Show(closes ? second : first).SceneObject;
        var above = screen.Show(Dialog(closes ? first : second)).SceneObject;
        // Only the closing case begins with the dialog up; in the others it appears on release or
        // not at all.
        above.Active = closes;
        first.onReleaseEvent += _ =>
        {
            switch (firstButton)
            {
                case "opens a dialog":
                    above.Active = true;
                    break;
                case "closes its dialog":
                    above.Active = false;
                    break;
                case "gives way to another":
                    (below.Active, above.Active) = (false, true);
                    break;
                case "comes to mean something else":
                    // The button stays where it is but is declared a new one, so a quick second
                    // press is dropped as if another had taken its place.
                    first.Renew();
                    break;
            }
        };
        screen.Click(50, 50);
        screen.Wait(secondsBetween);
        screen.PressAtOnce();
        screen.Release();

        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void On_a_machine_that_takes_long_for_each_frame_a_double_click_is_one_too()
    {
        var first = Named("first");
        screen.Show(first);
        var dialog = screen.Show(Dialog(Named("second"))).SceneObject;
        dialog.Active = false;
        first.onReleaseEvent += _ => dialog.Active = true;
        screen.Wait(1);
        // One frame now lasts longer than the 0.2 s gap of the test above. Judged by elapsed time
        // alone, the second press could pass as a separate one, so slow frames must not use up the
        // time allowed for a double click.
        screen.FrameSeconds = 0.3f;

        screen.Click(50, 50);
        screen.PressAtOnce();
        screen.Release();

        Assert.Equal(["first"], heard);
    }

    /// <summary>Clicks once a second at a screen that is still to come, or shots, aren't for the dialog that opens over them.</summary>
    [Theory]
    [InlineData("a transition", "")]
    [InlineData("a transition to it", "button")]
    [InlineData("a fight", "")]
    [InlineData("a fight, and moves to it", "button")]
    public void A_slow_series_that_began_before_doesnt_reach_what_opens_over(string place, string expected)
    {
        screen.Point(50, 50);
        // A fight leaves control events on but takes the mouse for itself, while a transition
        // switches the events off. Either way the first click reaches no control, and both
        // settings are put back before the button appears.
        var fights = place.StartsWith("a fight", StringComparison.Ordinal);
        (UIManager.ProcessControlEvents, Ulvar.InputManager.MouseIsTaken) = (fights, fights);
        screen.PressAtOnce();
        screen.Release();
        (UIManager.ProcessControlEvents, Ulvar.InputManager.MouseIsTaken) = (true, false);
        var button = Named("button");
        screen.Show(place == "a transition to it" ? button : Dialog(button));
        // A whole second is longer than the 0.7 s that was enough above, yet a dialog still gets
        // nothing from a pointer that hasn't moved since the earlier click. A plain screen does.
        screen.Wait(1);
        if (place.EndsWith("moves to it", StringComparison.Ordinal))
            screen.Point(90, 90);
        screen.PressAtOnce();
        screen.Release();

        Assert.Equal(expected, string.Join(' ', heard));
    }

    /// <summary>He can know where its buttons are, but not that a dialog comes up.</summary>
    [Theory]
    [InlineData(false, "first second")]
    [InlineData(true, "first")]
    public void Who_calls_a_screen_can_press_elsewhere_on_it_as_soon_as_it_is_there(bool isDialog, string expected)
    {
        // Both buttons cover the same area of 100 by 100, so (10, 10) hits the first and (90, 90)
        // the second without the target having to move.
        var (first, second) = (Named("first"), Named("second"));
        screen.Show(first);
        var called = screen.Show(isDialog ? Dialog(second) : second).SceneObject;
        called.Active = false;
        first.onReleaseEvent += _ => called.Active = true;

        screen.Click(10, 10);
        // There is no wait between the two clicks; the different point alone makes the second one
        // count on a plain screen, and isn't enough on a dialog.
        screen.Point(90, 90);
        screen.PressAtOnce();
        screen.Release();

        Assert.Equal(expected, string.Join(' ', heard));
    }

    static UIRoot Dialog(UIElement content) => Root("Dialog", content).Set(static root => root.Modal = true);

    /// <summary>
    /// Only creates and places the button; the caller still has to show it, directly or within a
    /// Dialog. Listening to the release means that a press without its end leaves no name.
    /// </summary>
    UIButton Named(string name)
    {
        ButtonAround(Box(100, 100), Look.Quiet).At(Anchor.TopLeft).To(out UIButton button);
        button.onReleaseEvent += _ => heard.Add(name);
        return button;
    }
}
