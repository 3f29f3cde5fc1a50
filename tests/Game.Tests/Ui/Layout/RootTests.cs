/*
 * Drives UI roots in a running engine with real pointer presses and checks which buttons answer.
 * Buttons made by Target write their names into a shared list, which the tests compare in order at
 * the end. The tests cover picture sizes, stacked dialogs, parked screens, roots in the world,
 * nested roots and the camera's viewport.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Tests.Ui.TestScreen;

namespace Vaskel.Tests.Ui;

public sealed class RootTests
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so the list starts empty. A click that hits
    /// no target leaves no entry.
    /// </summary>
    readonly List<string> clicked = [];

    /// <summary>
    /// At least 1136 by 640 units fit into any of these pictures, and the roomier side grows. 1920
    /// by 1200 is bound by its width: 1920 / 1136 is about 1.69 pixels a unit, and 1200 / 1.69
    /// gives 710.
    /// </summary>
    [Theory]
    [InlineData(1136, 640, 1, 1136, 640)]
    [InlineData(1706, 960, 1, 1137.3f, 640)] // the largest that is still plain
    [InlineData(1920, 1080, 2, 1137.8f, 640)]
    [InlineData(1920, 1200, 2, 1136, 710)]
    [InlineData(2520, 1080, 2, 1493.3f, 640)]
    [InlineData(1080, 1920, 2, 1136, 2019.6f)]
    public void A_root_fills_any_picture_and_its_corners_take_clicks(
        int width,
        int height,
        int scalar,
        float wide,
        float high
    )
    {
        using var screen = new TestScreen(width, height);
        var root = screen.Show(Pile(Target("first").At(Anchor.TopLeft), Target("last").At(Anchor.BottomRight)));

        // Pixels count from the bottom, so the first is the top left corner. The middle one must
        // hit neither target.
        foreach (var pixel in new Vector2[] { new(1, height - 1), new(width / 2, height / 2), new(width - 1, 1) })
        {
            screen.Press(pixel);
            screen.Release();
        }

        Assert.Equal((scalar, new Rect(0, 0, wide, high)), (UIManager.DefinitionScalar, PlaceOf(root)));
        Assert.Equal(["first", "last"], clicked);
    }

    [Fact]
    public void Only_the_top_dialog_takes_clicks_and_a_hundred_openings_leave_its_depth_alone()
    {
        using var screen = new TestScreen();
        screen.Show(
            Pile(
                Target("screen").At(Anchor.TopLeft).Lifted(12),
                Box(1, 1).Lifted(500).Set(box => box.ZIndexExcludedFromCalculateModalZ = true)
            )
        );
        screen.Show(Root("Faders", Box(1, 1).Lifted(900)).BesideDialogs());
        var lower = screen.Show(Modal(Target("lower").Lifted(3)));
        var upper = screen.Show(Modal(Target("upper")));
        // The lower dialog gets no such handler, so a click beside its button records nothing, yet
        // still must not reach the screen below.
        upper.AddClickEvent(upper, upper.OnClick);
        upper.onModalCancelClickEvent += _ => clicked.Add("beside");

        // A frame passes in each state, so every reopening is really processed; a depth that built
        // on its own former value would climb.
        for (var i = 0; i < 100; i++)
        {
            upper.SceneObject.Active = false;
            screen.Step();
            upper.SceneObject.Active = true;
            screen.Step();
        }
        ClickBoth();
        // 14 is two above the screen's target at 12, and 19 two above the lower dialog's content
        // at 14 + 3. The elements at 500 and 900 don't count.
        Assert.Equal((14, 19, upper), (lower.ZIndex, upper.ZIndex, UIRoot.GetTopActiveModalRoot()));
        upper.SceneObject.Destroy();
        ClickBoth();
        // No longer modal, it lets the corner click through to the screen but still takes the one
        // in the middle.
        lower.Modal = false;
        ClickBoth();

        Assert.Equal(["beside", "upper", "lower", "screen", "lower"], clicked);

        void ClickBoth()
        {
            screen.Click(10, 10);
            screen.Click(568, 320);
        }

        static UIRoot Modal(UIElement content) => Root("Dialog", content).Set(root => root.Modal = true);
    }

    [Fact]
    public void A_parked_screen_comes_back_with_what_changed_meanwhile_in_one_engine_after_another()
    {
        // The second round shows that no root of the disposed engine lingers in the static list.
        foreach (var scalar in new[] { 2, 1 })
        {
            using var screen = new TestScreen(1136 * scalar, 640 * scalar);
            var root = screen.Show(Column(0, Box(10, 10).To(out var above), Target("back")).At(Anchor.TopLeft));

            root.Deactivate(setActiveState: true);
            screen.Click(10, 20);
            // Moves the button from 10 down to 300 while parked, so afterwards the click at 20
            // must miss and the one at 320 hit.
            above.Height = 300;
            root.Activate(setActiveState: true);
            screen.Click(10, 20);
            screen.Click(10, 320);

            Assert.Equal([root], UIRoot.ActiveUIRoots);
        }

        Assert.Equal(["back", "back"], clicked);
    }

    [Fact]
    public void A_root_that_stands_in_the_world_takes_clicks_where_it_is_seen()
    {
        using var screen = new TestScreen();
        var eye = new SceneObject("Eye").Add<Camera>();
        (eye.IsMain, eye.Transform.Position) = (true, new Vector3(3, 1, -20));
        var sign = Root("Sign", Row(0, Target("left"), Target("right").To(out var right))).Sized(200, 100);
        (sign.Is3DUI, sign.DisplayMode) = (true, UIRoot.DisplayModeType.Perspective);
        // The sign doesn't go through Show, so it gets no screen camera and needs its own parent
        // and step.
        sign.Transform.SetParent(new SceneObject("Post").Transform, keepWorldPose: false);
        sign.Transform.Parent!.EulerAngles = new Vector3(10, 40, 15);
        screen.Step();

        screen.Press(eye.WorldToScreen(right.Transform.PointToWorld(new Vector3(45, 45, 0))).AsVector2());
        screen.Release();

        Assert.Equal((5, 2.5f), (sign.WorldWidth, sign.WorldHeight));
        Assert.Equal(["right"], clicked);
    }

    [Fact]
    public void A_passthrough_root_is_a_plain_element_and_a_new_layer_leaves_strangers_alone()
    {
        using var screen = new TestScreen();
        var inner = Root("Inner", Target("inner").To(out var target)).Set(root => root.Passthrough = true);
        var outer = screen.Show(Column(0, Box(10, 200).To(out var stranger), inner).At(Anchor.TopLeft));
        // Must come before the outer layer changes: just elements still on the old layer follow.
        stranger.SceneObject.Layer = 14;

        outer.Layer = 12;
        screen.Click(50, 250);

        Assert.Equal([outer], UIRoot.ActiveUIRoots);
        Assert.Equal((12, 14, "inner"), (target.SceneObject.Layer, stranger.SceneObject.Layer, clicked.Single()));
    }

    [Fact]
    public void A_viewport_is_pushed_back_into_the_picture_and_its_camera_goes_along()
    {
        using var screen = new TestScreen();
        screen.Show(Box(1, 1)).ViewportClipAdjust = true;

        screen.Camera.Viewport = new Rect(-0.25f, 0, 1, 1);
        screen.Step();

        // A quarter of 1136 is 284, which the camera moves on from the middle at 568.
        Assert.Equal(
            (new Rect(0, 0, 1, 1), 568 + 284),
            (screen.Camera.Viewport, screen.Camera.Transform.LocalPosition.X)
        );
    }

    /// <summary>
    /// The name is recorded on release, so a press alone adds nothing.
    /// </summary>
    UIButton Target(string name) =>
        TouchArea().Sized(100, 100).Set(button => button.onReleaseEvent += _ => clicked.Add(name));
}
