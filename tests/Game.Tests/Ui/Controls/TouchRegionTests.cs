/*
 * Checks how touch regions laid over an element decide which touches are theirs and report them as
 * pressed, held and released. Each test gets its own screen with a box that spans 100 to 200 both
 * ways. A region learns of input when its Update is called, so the tests move the pointer first,
 * then update, then ask.
 */
using Vaskel.Content.Screens;
using static Vaskel.Tests.Ui.TestScreen;

namespace Vaskel.Tests.Ui;

public sealed class TouchRegionTests : IDisposable
{
    readonly TestScreen screen = new();
    readonly UIElement area;

    public TouchRegionTests() => screen.Show(Box(100, 100).At(Anchor.TopLeft).Inset(100).To(out area));

    public void Dispose() => screen.Dispose();

    [Theory]
    [InlineData(205, 1.2f, 1, true)]
    [InlineData(205, 1, 1, false)]
    [InlineData(160, 1, 0.5f, false)]
    [InlineData(140, 1, 0.5f, true)]
    public void A_region_takes_what_begins_in_its_valid_part(float x, float tolerance, float validWidth, bool takes)
    {
        // A tolerance of 1.2 lets the region take 205, which is 5 beyond the edge. A valid width
        // of 0.5 leaves 100 to 150, so 140 counts and 160 does not.
        var region = new UIHelperTouchDetectRegion(area);
        region.SetTolerance(tolerance);
        region.SetValidArea(new Rect(0, 0, validWidth, 1));

        screen.Press(x, 150);
        region.Update();

        Assert.Equal(takes, region.TouchPressed());
    }

    [Fact]
    public void A_drag_stays_with_the_first_region_until_it_ends_wherever_it_goes()
    {
        var (region, second) = (new UIHelperTouchDetectRegion(area), new UIHelperTouchDetectRegion(area));

        screen.Press(150, 150);
        Expect(pressed: true, held: true, released: false);
        screen.Point(900, 500);
        Expect(pressed: false, held: true, released: false);
        Assert.True(Vector2.Distance(new Vector2(900, 500), region.TouchPosition()) < 0.01f);
        screen.Release();
        Expect(pressed: false, held: false, released: true);
        screen.Step();
        Expect(pressed: false, held: false, released: false);

        void Expect(bool pressed, bool held, bool released)
        {
            region.Update();
            // Both regions cover the same box, and the one updated first takes the touch. Swapping
            // the two calls would give it to the other.
            second.Update();
            Assert.Equal(
                (pressed, held, released, false),
                (region.TouchPressed(), region.TouchHeld(), region.TouchReleased(), second.TouchHeld())
            );
        }
    }

    [Fact]
    public void Several_fingers_are_followed_and_the_others_close_up_when_one_lifts()
    {
        var region = new UIHelperMultiTouchDetectRegion(area);
        // The fingers land at 120, 155, 190 and 225, and the box ends at 200.
        for (var finger = 0; finger < 4; finger++)
            screen.Hand.BeginTouch(finger, Pixel(120 + finger * 35, 150)); // the last one misses
        RunUntil(() => region.NumTouches() == 3);
        // Taken before the finger lifts, because afterwards index 1 belongs to the finger at 190.
        var middle = region.GetTouchInfo(1)!;

        screen.Hand.EndTouch(1, Pixel(155, 150));
        RunUntil(() => middle.touchReleased);

        Assert.Equal((2, 190), (region.NumTouches(), MathF.Round(region.TouchPosition(1).X)));

        void RunUntil(Func<bool> done)
        {
            for (var i = 0; i < 5 && !done(); i++)
            {
                screen.Step();
                region.Update();
            }
            Assert.True(done());
        }
    }
}
