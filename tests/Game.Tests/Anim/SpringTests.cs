/*
 * Checks a Spring that is stepped by hand with advance, starting at 0 and drawn towards an end
 * value of 1, until isAtRest says that it has settled.
 */
using Ulvar;

namespace Vaskel.Tests.Anim;

public class SpringTests
{
    [Fact]
    public void A_spring_overshoots_a_little_and_comes_to_rest_at_its_end_value()
    {
        var spring = new Spring();
        spring.setEndValue(1);

        var highest = 0f;
        var frames = 0;
        // The limit of 200 turns a spring that never rests into a failed test instead of an
        // endless loop.
        for (; !spring.isAtRest() && frames < 200; frames++)
        {
            spring.advance(0, 1 / 60f);
            highest = MathF.Max(highest, spring.getCurrentValue());
        }

        Assert.Equal(1.09f, highest, 0.01f);
        Assert.InRange(frames, 35, 45);
        // Equality without a tolerance asks that a resting spring stands exactly on its end value,
        // not just close to it.
        Assert.Equal((1, 0), (spring.getCurrentValue(), spring.getVelocity()));
    }

    [Fact]
    public void A_long_frame_counts_as_the_longest_allowed()
    {
        var stalled = new Spring();
        var smooth = new Spring();
        stalled.setEndValue(1);
        smooth.setEndValue(1);

        stalled.advance(0, 0.5f);
        smooth.advance(0, Spring.MAX_DELTA_TIME_SEC);

        // Without this, two springs that never moved would pass as equal.
        Assert.NotEqual(0, stalled.getCurrentValue());
        Assert.Equal(smooth.getCurrentValue(), stalled.getCurrentValue());
    }

    [Fact]
    public void A_clamped_spring_stops_where_it_would_overshoot()
    {
        var spring = new Spring();
        spring.setOvershootClampingEnabled(true);
        spring.setEndValue(1);
        while (!spring.isAtRest())
        {
            spring.advance(0, 1 / 60f);
            Assert.InRange(spring.getCurrentValue(), 0, 1);
        }
    }
}
