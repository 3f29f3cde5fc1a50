/*
 * Drives scroll lists, strips, paged views and a reorderable column with a simulated pointer and
 * wheel, then checks where their content comes to rest. ShowList builds the list that many of the
 * tests share. Coordinates are reference units from the upper left corner, with y downwards,
 * whatever the size in pixels. As content moves up, ScrollPosition.Y falls below zero, but as it
 * moves left, ScrollPosition.X grows. Drag leaves the pointer down, so a test can look at held
 * content before it calls Release and Wait.
 */
using Vaskel.Content.Screens;
using static Vaskel.Content.Screens.Kit;
using static Vaskel.Tests.Ui.TestScreen;

namespace Vaskel.Tests.Ui;

public sealed class ScrollTests
{
    /// <summary>
    /// Counts the releases of every button in a list. xUnit makes a new instance for each case, so
    /// it starts at 0.
    /// </summary>
    int fired;

    [Theory]
    [InlineData(1)]
    [InlineData(1.5f)]
    public void A_drag_from_a_button_scrolls_the_list_which_coasts_and_then_ignores_the_mouse(float pixelsPerUnit)
    {
        using var screen = new TestScreen((int)(1136 * pixelsPerUnit), (int)(640 * pixelsPerUnit));
        var list = ShowList(screen, rows: 40);

        screen.Click(50, 350);
        Assert.Equal(1, fired);
        screen.Drag((50, 350), (50, 150), seconds: 0.2f);
        // Read while the pointer is still down, so this is the drag alone; what the list adds
        // after Release is coasting.
        var letGo = list.ScrollPosition.Y;
        screen.Release();
        screen.Wait(2);
        var rested = list.ScrollPosition.Y;
        screen.Point(50, 390);
        screen.Point(50, 10);

        // The pointer went up by 200, of which the list may miss up to 50. Coasting then has to
        // add between 100 and 200.
        Assert.InRange(letGo, -200, -150);
        Assert.InRange(rested, letGo - 200, letGo - 100);
        // The 1 is from the click, since a drag that begins on a button must not press it. A list
        // at rest asks for no more updates.
        Assert.Equal((1, rested, false), (fired, list.ScrollPosition.Y, list.Root!.RequiresUpdate));
        Assert.Equal(rested, PlaceOf(list.Child!).Y, 0.1f);
    }

    [Theory]
    [InlineData(40, 200)] // half the view
    [InlineData(2, 100)] // a quarter, when there is nothing to scroll
    public void A_list_pulled_beyond_its_end_gives_way_and_springs_back_wherever_it_is_let_go(int rows, float givesWay)
    {
        using var screen = new TestScreen();
        var list = ShowList(screen, rows);

        // The pointer goes down by 590 and leaves the view sideways, yet the list stays pulled: by
        // 400 / 2 = 200 with 40 rows, by 400 / 4 = 100 with 2.
        screen.Drag((50, 10), (600, 600), seconds: 0.5f);
        screen.Wait(0.2f);
        Assert.Equal(givesWay, list.ScrollPosition.Y, 0.1f);
        screen.Release();
        screen.Wait(2);
        screen.Point(50, 100);
        screen.Point(50, 300);

        Assert.Equal((0, false), (list.ScrollPosition.Y, list.HasFocus));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_wheel_scrolls_the_list_under_the_pointer_to_its_ends_and_its_thumb_goes_along(int scalar)
    {
        using var screen = new TestScreen(1136 * scalar, 640 * scalar);
        var list = ShowList(screen, rows: 20);

        screen.Point(600, 100);
        Expect(-1, 0);
        screen.Point(50, 100);
        Expect(-1, -72);
        // 20 rows are 1000 long in a view of 400, so the list stops at -600, however many notches
        // of 72 are turned.
        Expect(-50, -600);
        // The thumb is the last 36 vertices, measured from the middle of the view with y upwards,
        // so 200 - y is the distance from the top. It is 400 * 400 / 1000 = 160 long and ends at
        // 400 when the list is at its end.
        var thumb = list.Get<MeshHolder>()!.Mesh!.Vertices[^36..].Select(corner => 200 - corner.Y / scalar).ToList();
        Assert.Equal((240, 400), (MathF.Round(thumb.Min()), MathF.Round(thumb.Max())));
        Expect(1, -528);
        screen.Show(BareDialog(Box(10, 10)));
        // The dialog on top keeps the wheel from the list, which stays where it was.
        Expect(1, -528);

        void Expect(float notches, float position)
        {
            screen.TurnWheel(notches);
            Assert.Equal(position, PlaceOf(list.Child!).Y);
        }
    }

    [Theory]
    [InlineData(20, 120, -250)] // on the thumb, which is 160 long
    [InlineData(200, 200, -300)] // below it
    [InlineData(20, 600, -600)]
    public void The_thumb_follows_a_drag_on_the_bar(float from, float to, float position)
    {
        using var screen = new TestScreen();
        var list = ShowList(screen, rows: 20);

        // The thumb can travel 400 - 160 = 240 for 600 of content, so 100 units on the bar give
        // -250. A press at 200 misses the thumb and brings its middle there and its top to 120,
        // hence -300. Leaving the bar sideways does not end the drag.
        screen.Drag((396, from), (300, to), seconds: 0.2f);
        screen.Release();
        screen.Wait(1);

        Assert.Equal((position, 0), (PlaceOf(list.Child!).Y, fired));
    }

    [Fact]
    public void Limits_and_an_overridden_extent_set_the_range()
    {
        using var screen = new TestScreen();
        var list = ShowList(screen, rows: 20);

        list.VerticalLimitMin = 100;
        list.SetTargetPosition(new Vector3(0, -5000, 0), immediate: true);
        // The limit takes 100 off the range of 600, while the target is kept as it was asked for.
        Assert.Equal((-500, -5000), (list.ScrollPosition.Y, list.GetTargetPosition().Y));

        (list.ExtentSizeOverride, list.ExtentSizeOverrideValid) = (new Size(100, 3000), true);
        // The range is now 3000 - 400 - 100 = 2500. The list goes there without a new call because
        // the target of -5000 still stands.
        screen.Wait(3);
        Assert.Equal(-2500, list.ScrollPosition.Y);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void An_item_is_centred_along_the_axis_that_scrolls_and_the_other_stays(int scalar)
    {
        using var screen = new TestScreen(1136 * scalar, 640 * scalar);
        var list = ShowList(screen, rows: 20);
        var size = new Vector3(400, 50, 0) * scalar;

        // Positions go in multiplied by the scalar, while PlaceOf answers in units. The middle of
        // row 10 is at 525, and 525 - 200 = 325. The 70 sideways has no effect.
        list.SetFocusPositionCentred(new Vector3(70, -10 * 50, 0) * scalar, size);
        screen.Wait(2);
        Assert.Equal((0, -325), (PlaceOf(list.Child!).X, PlaceOf(list.Child!).Y)); // row 10 in the middle of 400

        screen.Show(Strip(Box(2000, 300)).Sized(400, 300).At(Anchor.TopLeft).To(out var strip));
        strip.SetFocusPositionCentred(new Vector3(900, -90, 0) * scalar, new Vector3(200, 100, 0) * scalar);
        screen.Wait(2);
        Assert.Equal((-800, 0), (PlaceOf(strip.Child!).X, PlaceOf(strip.Child!).Y));
    }

    [Theory]
    [InlineData(1, 30)]
    [InlineData(1, 144)]
    [InlineData(2, 30)]
    [InlineData(2, 144)]
    public void Pages_settle_on_a_page_and_the_dots_show_which(int scalar, int framesASecond)
    {
        using var screen = new TestScreen(1136 * scalar, 640 * scalar) { FrameSeconds = 1f / framesASecond };
        KitAssets.ShowWithoutPack();
        screen.Show(
            Pages(Row(0, Several(4, _ => Holder().Lifted(2)))).Sized(400, 200).At(Anchor.TopLeft).To(out var pages)
        );

        Swipe(390, 10, seconds: 0.07f, page: 1); // however fast
        Swipe(200, 160, seconds: 0.2f, page: 2);
        Swipe(200, 100, seconds: 1, page: 2); // slow, and not half way
        Swipe(50, 350, seconds: 1, page: 1);
        screen.TurnWheel(-1);
        Expect(2);
        screen.TurnWheel(-5);
        Expect(3);
        screen.Hand.Scroll(1);
        screen.Wait(0.2f);
        screen.Click(200, 100); // stops it on its way
        screen.Wait(2);
        Expect(2);
        // The pages are lifted by 2, and the dots have to lie just beyond them.
        Assert.All(pages.Get<MeshHolder>()!.Mesh!.Vertices, static corner => Assert.InRange(-corner.Z, 2.1f, 2.9f));

        void Swipe(float from, float to, float seconds, int page)
        {
            screen.Drag((from, 100), (to, 100), seconds);
            // A slow swipe rests before it is let go, so distance decides: 100 of 400 falls back,
            // 300 of 400 turns the page. A quick one is let go while moving, and 40 units are
            // enough.
            screen.Wait(seconds < 0.5f ? 0 : 0.2f);
            screen.Release();
            screen.Wait(2);
            Expect(page);
        }

        void Expect(int page)
        {
            // A dot has four corners. Their alpha is 0.5 for the page that shows and 0.25 for the
            // others, and is doubled here.
            var dots = pages.Get<MeshHolder>()!.Mesh!.Colours.Chunk(4).Select(dot => dot[0].A * 2);
            Assert.Equal((-400 * page, page), (PlaceOf(pages.Child!).X, pages.nearestChildIndex));
            Assert.Equal(Enumerable.Range(0, 4).Select(i => i == page ? 1 : 0.5f), dots);
        }
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(20, -300)]
    public void A_quick_swipe_down_a_snapping_list_goes_by_its_speed(int rows, float endsAt)
    {
        using var screen = new TestScreen();
        var list = ShowList(screen, rows);
        list.SnapToNearestChild = list.DetectSwipeSnap = true;

        screen.Drag((50, 350), (50, 50), seconds: 0.25f);
        screen.Release();
        screen.Wait(3);

        // A list without rows has nothing to snap to and must stay at 0. The other may stop a row
        // earlier or later, but only at the top of a row.
        Assert.Equal(endsAt, list.ScrollPosition.Y, 50f);
        Assert.Equal(0, list.ScrollPosition.Y % 50);
    }

    [Fact]
    public void A_strip_in_a_list_keeps_sideways_drags_and_passes_the_others_on()
    {
        using var screen = new TestScreen();
        KitAssets.ShowWithoutPack();
        screen.Show(
            ScrollList(Column(0, Strip(Box(2000, 300)).To(out var strip), Box(10, 900)))
                .Sized(400, 400)
                .At(Anchor.TopLeft)
                .To(out var list)
        );

        DragSlowly((300, 200), (200, 200));
        Assert.Equal((100, 0), (MathF.Round(strip.ScrollPosition.X), list.ScrollPosition.Y));
        DragSlowly((300, 200), (300, 100));
        Assert.Equal(100, strip.ScrollPosition.X, 0.5f);
        Assert.InRange(list.ScrollPosition.Y, -100, -80);

        void DragSlowly((float, float) from, (float, float) to)
        {
            screen.Drag(from, to, seconds: 0.5f);
            screen.Step(2);
            screen.Release();
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_dragged_row_follows_the_pointer_pushes_the_list_at_its_edge_and_takes_its_new_place(int scalar)
    {
        using var screen = new TestScreen(1136 * scalar, 640 * scalar);
        KitAssets.ShowWithoutPack();
        var rows = Several(12, _ => New<UIDragControl>("Row").High(50).Set(row => row.DragZOffset = 5));
        var column = Column(0, rows).With(out Listener listener).Set(stack => stack.DragToReorder = true);
        screen.Show(ScrollList(column).Sized(400, 400).At(Anchor.TopLeft).To(out var list));

        screen.Drag((50, 175), (50, 115), seconds: 0.2f);
        screen.Wait(1.5f);
        // The row follows the pointer up by 60, from 150 to 90, and row 2 has already made room by
        // moving from 100 to 150. While held, the row is raised by its DragZOffset.
        Assert.Equal((90, 150, 5), (PlaceOf(rows[3]).Y, PlaceOf(rows[2]).Y, rows[3].ZIndex));
        screen.Release();
        screen.Click(50, 115); // on its way back
        screen.Wait(1.5f);
        Assert.Equal((100, 150, 0, 1), (PlaceOf(rows[3]).Y, PlaceOf(rows[2]).Y, rows[3].ZIndex, listener.Reorders));

        screen.Drag((50, 125), (50, 105), seconds: 0.2f);
        // Switching the row off in the middle of a drag ends the drag: the row returns to 100 and
        // no reorder is reported.
        rows[3].SceneObject.Active = false;
        screen.Release();
        rows[3].SceneObject.Active = true;
        screen.Wait(1.5f);
        Assert.Equal((100, 0, 1), (PlaceOf(rows[3]).Y, rows[3].ZIndex, listener.Reorders));

        screen.Drag((50, 25), (50, 395), seconds: 0.2f);
        // Holding the pointer at the lower edge gives the list time to scroll to its end, 600 -
        // 400 = 200. Row 0 then becomes the last, at 550 - 200 = 350.
        screen.Wait(1.5f);
        screen.Release();
        screen.Wait(1.5f);
        Assert.Equal((-200, 350, rows[0]), (PlaceOf(column).Y, PlaceOf(rows[0]).Y, column.Children[^1]));
        Assert.Equal((2, false), (listener.Reorders, list.HasFocus));
    }

    /// <summary>Rows of 50 in a view of 400.</summary>
    UIScrollViewer ShowList(TestScreen screen, int rows)
    {
        KitAssets.ShowWithoutPack();
        var buttons = Several(rows, _ => TouchArea().High(50).Set(button => button.onReleaseEvent += _ => fired++));
        screen.Show(ScrollList(Column(0, buttons)).Sized(400, 400).At(Anchor.TopLeft).To(out var list));
        return list;
    }

    /// <summary>
    /// Sits on the column and counts the reorders it reports, so that a test can tell a finished
    /// move from one that was given up.
    /// </summary>
    sealed class Listener : ScriptComponent
    {
        public int Reorders { get; private set; }

        public void OnReordered() => Reorders++;
    }
}
