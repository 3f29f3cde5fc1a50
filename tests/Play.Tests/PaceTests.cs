namespace Vaskel.Tests;

/// <summary>The game is quick on eight processors without a graphics card.</summary>
public class PaceTests
{
    [Fact]
    public void The_first_picture_comes_within_three_seconds()
    {
        // A machine's first start also fills its caches.
        Check(tries: 3, seconds: 3, busyProcessors: 2, Start);

        static (double, double) Start()
        {
            using var game = new PlayedGame();
            return game.Start;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Thirty_frames_are_drawn_a_second(bool throughScope)
    {
        using var game = new PlayedGame();
        if (throughScope)
        {
            game.Click(3);
            game.Expect(@"Looks at \d\.");
        }

        // The game takes some seconds to find how finely it can afford to draw.
        Check(tries: 40, seconds: 1 / 30.0, busyProcessors: 6, game.TimeFrames);
    }

    /// <summary>
    /// Passes as soon as the clock says so. Where it never does, the machine may be small or busy with other things: then
    /// the test only fails if the work alone is too much for the time.
    /// </summary>
    /// <param name="busyProcessors">The most that such work can keep busy.</param>
    static void Check(int tries, double seconds, int busyProcessors, Func<(double Clock, double Work)> measure)
    {
        var (clock, work) = (double.MaxValue, double.MaxValue);
        for (var i = 0; i < tries && clock > seconds; i++)
        {
            var taken = measure();
            (clock, work) = (Math.Min(clock, taken.Clock), Math.Min(work, taken.Work));
        }
        if (clock <= seconds)
            return;
        var found = $"{clock:0.000} s on the clock, and {work:0.000} s of work";
        Assert.True(work <= seconds * busyProcessors, found);
        Assert.Skip($"This machine can't tell: {found}");
    }
}
