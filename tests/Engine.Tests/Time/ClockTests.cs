/*
 * Pins down how the engine divides time into frames and fixed steps. The tests drive it by hand
 * with Engine.Step and look at what small components and a system have counted or written down.
 * Time's settings are static, so a test sets them after its engine has been made.
 */
using System.Collections;

namespace Vaskel.Tests;

public sealed class ClockTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    sealed class Counter : ScriptComponent
    {
        public int frames,
            steps;

        protected override void OnFrame() => frames++;

        protected override void OnFixedStep() => steps++;
    }

    /// <summary>
    /// With steps of 0.02, a frame of 0.05 runs two and leaves 0.01; the next has 0.06 and runs
    /// three, which makes five. In the second case 0.0051 holds two steps of 0.002, and the 0.0011
    /// left over makes room for three in the next frame.
    /// </summary>
    [Theory]
    [InlineData(0.02f, 0.05f, 5)] // what is left of a frame counts towards the next
    [InlineData(0f, 0.0051f, 5)] // no step is shorter than 0.002 s
    [InlineData(0.002f, 0.3f, 16)] // eight a frame, and the rest is dropped
    public void Two_frames_run_the_fixed_steps_that_fit(float fixedStep, float frame, int steps)
    {
        var counter = new SceneObject("Counter").Add<Counter>();
        Time.FixedStep = fixedStep;

        engine.Step(frame);
        engine.Step(frame);

        Assert.Equal(steps, counter.steps);
    }

    [Fact]
    public void A_game_in_the_background_takes_few_frames_unless_it_loads()
    {
        var usual = FrameLoop.FrameTime(engine);
        engine.Pause(true);
        Assert.True(FrameLoop.FrameTime(engine) > 3 * usual);

        engine.Hurries = true;
        Assert.True(FrameLoop.FrameTime(engine) < usual);
    }

    sealed class Diary : ScriptComponent
    {
        public readonly List<string> entries = [];

        protected override void OnFixedStep() => entries.Add("fixed step");

        protected override void OnFrame() => entries.Add("frame");

        protected override void OnLateFrame() => entries.Add("late frame");

        protected override void OnDestroyed() => entries.Add("destroyed");

        public IEnumerator After(object? wait, string entry)
        {
            yield return wait;
            entries.Add(entry);
        }
    }

    /// <summary>
    /// Writes into the diary's own list, so that the calls of systems, components and routines end
    /// up in one sequence.
    /// </summary>
    sealed class DiarySystem(List<string> entries) : EngineSystem
    {
        protected override void OnFrameBegin() => entries.Add("input");

        protected override void OnFixedStep() => entries.Add("physics");

        protected override void OnAnimate() => entries.Add("animation");

        protected override void OnDraw() => entries.Add("draw");

        protected override void OnPresent() => entries.Add("present");
    }

    [Fact]
    public void A_frame_has_its_order()
    {
        var diary = new SceneObject("Diary").Add<Diary>();
        engine.Add(new DiarySystem(diary.entries));
        diary.StartCoroutine(diary.After(Wait.EndOfFrame, "last routine"));
        diary.StartCoroutine(diary.After(null, "routine"));
        diary.StartCoroutine(diary.After(Wait.FixedStep, "fixed routine"));
        // Destroying is put off to the end of the frame: the object still gets all its calls, and
        // its last entry follows even the presenting.
        diary.Destroy();

        // A frame exactly as long as one fixed step makes each fixed entry appear once.
        engine.Step(Time.FixedStep);

        Assert.Equal(
            "input, fixed step, physics, fixed routine, frame, routine, animation, late frame, draw, last routine, present, destroyed",
            string.Join(", ", diary.entries)
        );
    }

    [Fact]
    public void While_time_stands_still_frames_go_on_and_fixed_steps_do_not()
    {
        var counter = new SceneObject("Counter").Add<Counter>();
        // This is just too short for a step and leaves 0.019 waiting. With the shorter step set
        // below, nine would fit into that, yet none may run while the scale is 0.
        engine.Step(0.019f);
        Time.Scale = 0;
        Time.FixedStep = 0.002f; // so short that some of them would be due

        engine.Step(0.019f);

        Assert.Equal((2, 0), (counter.frames, counter.steps));
        Assert.Equal(0, Time.Delta);
    }
}
