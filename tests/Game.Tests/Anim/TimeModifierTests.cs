/*
 * Checks how a TimeModifier turns the frames of the engine into its own time: by windows, rates
 * taken over from the modifiers above it, delays and copies. Each test makes its modifiers with
 * Make, steps the engine with Run and reads Time and Increments. The engine comes first, then
 * TimeManager.Create, then one step, so that the tests begin with a running clock.
 */
using static TimeModifier;

namespace Vaskel.Tests.Anim;

public sealed class TimeModifierTests : IDisposable
{
    /// <summary>
    /// An eighth of a second is exact in binary, so sums of frames are too and most times can be
    /// compared without a tolerance.
    /// </summary>
    const float Frame = 0.125f;

    readonly Engine engine = new();

    public TimeModifierTests()
    {
        TimeManager.Create();
        engine.Step(Frame);
    }

    public void Dispose() => engine.Dispose();

    static TimeModifier Make(string name, TimeModifier? above = null)
    {
        var modifier = new SceneObject(name).Add<TimeModifier>();
        // Without a modifier above, the parent is null and the object stands at the top of the
        // scene.
        modifier.Transform.Parent = above?.Transform;
        return modifier;
    }

    /// <summary>The first two frames show the start; each later one adds its length.</summary>
    void Run(int frames)
    {
        for (var i = 0; i < frames + 2; i++)
            engine.Step(Frame);
    }

    /// <summary>
    /// Time begins at the start of the window. After 2.25 seconds it would be 1 + 2.25 = 3.25: two
    /// whole windows have passed and a quarter is left, so Loop shows 1.25. PingPong after 1.25
    /// seconds is a quarter into its way back and shows 2 - 0.25 = 1.75.
    /// </summary>
    [Theory]
    [InlineData(ClampModes.Linear, 2.5f, 3.5f, 0)] // local time, time in a window from 1 to 2, windows passed
    [InlineData(ClampModes.Clamp, 2.5f, 2, 0)]
    [InlineData(ClampModes.Loop, 2.25f, 1.25f, 2)]
    [InlineData(ClampModes.Loop, 1, 1, 1)]
    [InlineData(ClampModes.PingPong, 1.25f, 1.75f, 1)]
    [InlineData(ClampModes.PingPong, 2.25f, 1.25f, 2)]
    public void Time_stops_repeats_or_turns_back_in_its_window(ClampModes mode, float local, float time, int passed)
    {
        var modifier = Make("Window");
        modifier.clampStartTime = 1;
        modifier.clampEndTime = 2;
        modifier.ClampMode = mode;
        Run((int)(local / Frame));

        Assert.Equal((time, passed), (modifier.Time, modifier.Increments));

        modifier.clampEndTime = 1; // an empty window shows its start
        engine.Step(Frame);
        if (mode != ClampModes.Linear)
            Assert.Equal(1, modifier.Time);
    }

    [Fact]
    public void A_branch_runs_at_the_rates_of_all_modifiers_above_it()
    {
        var scene = Make("Scene");
        var slow = Make("Slow", scene);
        slow.TimeScale = 0.5f;
        var below = Make("Below", slow);
        below.TimeScale = 3;
        var same = Make("Same", slow);
        same.InheritMethod = InheritMethods.FromParent;
        var careful = Make("Careful", slow);
        careful.deltaTimeMode = DeltaTimeModes.Clamp;
        var real = Make("Real", slow);
        real.EnableRealtimeUpdate = true;
        Time.Scale = 2;
        // Eight frames are one second, doubled by Time.Scale to 2. Slow halves that to 1, Below
        // triples the 1 to 3, and Same just shows the time of Slow.
        Run(8);

        Assert.Equal((2, 1, 3, 1), (scene.Time, slow.Time, below.Time, same.Time));
        // Clamping works on each frame: one that is longer than the maximum counts as the maximum.
        Assert.Equal(8 * TimeManager.MaximumDeltaTime, careful.Time, 0.0001f);
        // Real time takes neither Time.Scale nor the half of Slow, and it starts one frame before
        // the others.
        Assert.Equal(1 + Frame, real.Time); // needs nobody's clock
        scene.TimeScale = 0;
        Run(3);
        Assert.Equal((2.25f, 1.125f, 3.375f), (scene.Time, slow.Time, below.Time)); // the frame under way still counted
    }

    [Fact]
    public void A_managed_time_moves_only_when_it_is_set()
    {
        var modifier = Make("Managed");
        // A managed modifier ignores the frames, so SetLocalTime is the only thing that moves it
        // here.
        modifier.InheritMethod = InheritMethods.Managed;
        Run(3);
        Assert.Equal(0, modifier.Time);
        modifier.SetLocalTime(0.75f);
        Run(3);
        Assert.Equal(0.75f, modifier.Time);
    }

    [Fact]
    public void A_delay_holds_the_start_also_for_an_object_from_a_pool()
    {
        var modifier = Make("Late");
        modifier.startDelay = 3 * Frame;
        // The second round gets no new delay: PoolObject_OnDestroy has to bring back the start,
        // with the old delay still to be waited for.
        for (var use = 0; use < 2; use++)
        {
            Run(3);
            Assert.Equal(0, modifier.Time);
            engine.Step(Frame);
            Assert.Equal(Frame, modifier.Time);
            modifier.PoolObject_OnDestroy();
        }
    }

    [Fact]
    public void A_delay_can_be_set_a_second_time()
    {
        var modifier = Make("Late");
        modifier.startDelay = 3 * Frame;
        Run(6);
        var before = modifier.Time;

        // The new delay begins now, in the middle of the run, and holds the time where it is
        // instead of going back to 0.
        modifier.startDelay = 3 * Frame;
        engine.Step(Frame);
        engine.Step(Frame);

        Assert.Equal(before, modifier.Time);
    }

    [Fact]
    public void A_modifier_that_takes_over_from_another_keeps_step_with_it()
    {
        var first = Make("First");
        (first.TimeScaleRandom, first.ClampMode) = (2, ClampModes.PingPong);
        Run(5);
        var second = Make("Second");
        // Copy has to bring over the running clock and not only the settings, or the second
        // modifier would spend its first two frames at the start and fall behind.
        second.Copy(first);
        Run(7);

        Assert.Equal((first.Time, first.Increments), (second.Time, second.Increments));
    }

    [Fact]
    public void An_object_without_a_modifier_runs_by_the_nearest_above_it()
    {
        var above = Make("Above");
        var plain = new SceneObject("Plain");
        // With no modifier above it, an object falls back to the one at the root.
        Assert.Same(TimeManager.RootTimeModifier(), GetTimeModifier(plain));
        plain.Transform.Parent = above.Transform;
        Assert.Same(above, GetTimeModifier(plain));
    }
}
