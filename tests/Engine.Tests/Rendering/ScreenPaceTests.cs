namespace Vaskel.Tests;

public class ScreenPaceTests
{
    /// <summary>Shows frames that each take so long to draw, and then wait for the screen.</summary>
    static void Show(ScreenPace pace, int pictures, double work, double seconds)
    {
        for (var time = 0.0; time < seconds; )
        {
            var taken = Math.Max(pace.PicturesPerFrame, (int)Math.Ceiling(work * pictures)) / (double)pictures;
            pace.FrameShown(taken);
            time += taken;
        }
    }

    [Theory]
    [InlineData(60, 0.010, 1)]
    [InlineData(60, 0.020, 1)] // 30 even frames would look worse
    [InlineData(75, 0.015, 1)]
    [InlineData(144, 0.004, 1)]
    [InlineData(144, 0.009, 2)]
    [InlineData(240, 0.009, 3)]
    public void Frames_come_as_fast_as_the_machine_can_draw_them_evenly(int pictures, double work, int perFrame)
    {
        var pace = new ScreenPace(pictures);

        Show(pace, pictures, work, seconds: 4);

        Assert.Equal(perFrame, pace.PicturesPerFrame);
        Assert.True(pace.IsKept);
    }

    [Fact]
    public void After_a_scene_that_was_too_much_the_full_pace_comes_back()
    {
        var pace = new ScreenPace(120);
        Show(pace, 120, work: 0.012, seconds: 3);
        Assert.Equal(2, pace.PicturesPerFrame);

        pace.FrameShown(seconds: 3); // the next level loads
        Show(pace, 120, work: 0.005, seconds: 15);

        Assert.Equal(1, pace.PicturesPerFrame);
    }

    [Fact]
    public void A_driver_that_does_not_wait_for_the_screen_is_noticed()
    {
        var pace = new ScreenPace(60);
        for (var i = 0; i < 2000; i++)
            pace.FrameShown(0.001);
        Assert.False(pace.IsKept);

        for (var i = 0; i < 200; i++)
            pace.FrameShown(1 / 60.0); // the game keeps to its own pace from then on

        Assert.False(pace.IsKept);
    }
}
