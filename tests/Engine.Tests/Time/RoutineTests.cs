/*
 * Pins down when coroutines start, wait, resume and end. Most tests start iterators on an empty
 * host component, step the engine by hand and compare the shared log with the expected order. A
 * routine runs up to its first yield inside StartCoroutine, so the log can already hold an entry
 * before any frame.
 */
using System.Collections;

namespace Vaskel.Tests;

public sealed class RoutineTests : IDisposable
{
    readonly Engine engine = new();
    readonly List<string> log = [];

    sealed class Host : ScriptComponent;

    public void Dispose() => engine.Dispose();

    Host MakeHost() => new SceneObject("Host").Add<Host>();

    [Fact]
    public void The_first_step_runs_inside_the_start_call_and_each_wait_is_kept()
    {
        MakeHost().StartCoroutine(Steps());
        Assert.Equal(["first"], log);

        engine.Step(0.02f);
        Assert.Equal(["first", "next frame", "end of frame"], log);

        engine.Step(0.02f); // the fixed step comes first in this frame
        Assert.Equal("fixed step", log[^1]);
        // The wait of 0.1 seconds began in the previous frame. After this 0.05 it is half over, so
        // the last entry must not have changed; the next 0.05 completes it.
        engine.Step(0.05f);
        Assert.Equal("fixed step", log[^1]);
        engine.Step(0.05f);
        Assert.Equal("0.1 seconds", log[^1]);

        IEnumerator Steps()
        {
            log.Add("first");
            yield return null;
            log.Add("next frame");
            yield return Wait.EndOfFrame;
            log.Add("end of frame");
            yield return Wait.FixedStep;
            log.Add("fixed step");
            yield return Wait.Seconds(0.1f);
            log.Add("0.1 seconds");
        }
    }

    /// <summary>
    /// Notes the frame number at each resumption. Starting in OnStart puts the first entry inside a
    /// running frame.
    /// </summary>
    sealed class Starter : ScriptComponent
    {
        public readonly List<int> frames = [];

        protected override void OnStart() => StartCoroutine(Steps());

        IEnumerator Steps()
        {
            frames.Add(Time.FrameCount);
            yield return null;
            frames.Add(Time.FrameCount);
            yield return Wait.FixedStep;
            frames.Add(Time.FrameCount);
            yield return null;
            frames.Add(Time.FrameCount);
        }
    }

    /// <summary>
    /// Frame 1 starts the routine and frame 2 resumes it after that frame's fixed step, so the
    /// fixed wait ends in frame 3. The null yielded there must skip the routine phase of the same
    /// frame, which gives 4 and not a second 3.
    /// </summary>
    [Fact]
    public void The_next_frame_is_never_the_one_in_which_the_wait_began()
    {
        var starter = new SceneObject("Starter").Add<Starter>();

        for (var i = 0; i < 4; i++)
            engine.Step(Time.FixedStep);

        Assert.Equal([1, 2, 3, 4], starter.frames);
    }

    [Fact]
    public void A_routine_goes_on_when_the_one_it_waits_for_has_ended_failed_or_been_stopped()
    {
        var host = MakeHost();
        var endless = host.StartCoroutine(Endless());
        host.StartCoroutine(Outer());

        // Inner ends in this frame and Outer goes on at once, without losing a frame. It then
        // starts Failing, which runs to its own yield and throws in the next step.
        engine.Step();
        Assert.Equal(["inner", "after inner"], log);
        engine.Step();
        Assert.Equal("after failure", log[^1]);
        // Endless never ends by itself, so only the stop can release Outer.
        endless.Stop();
        engine.Step();
        Assert.Equal("after stop", log[^1]);

        IEnumerator Outer()
        {
            yield return Inner();
            log.Add("after inner");
            yield return host.StartCoroutine(Failing());
            log.Add("after failure");
            yield return endless;
            log.Add("after stop");
        }

        IEnumerator Inner()
        {
            yield return null;
            log.Add("inner");
        }

        static IEnumerator Failing()
        {
            yield return null;
            throw new InvalidOperationException("on purpose");
        }

        static IEnumerator Endless()
        {
            while (true)
                yield return null;
        }
    }

    /// <summary>
    /// Outer only waits while Inner does the writing. An unchanged log after the stop shows that
    /// the nested iterator was halted too, not just the one that was started.
    /// </summary>
    [Fact]
    public void Stopping_a_routine_stops_what_it_consists_of()
    {
        var routine = MakeHost().StartCoroutine(Outer());
        engine.Step();
        Assert.Equal(["inner"], log);

        routine.Stop();
        engine.Step();
        Assert.Equal(["inner"], log);

        IEnumerator Outer()
        {
            yield return Inner();
        }

        IEnumerator Inner()
        {
            while (true)
            {
                yield return null;
                log.Add("inner");
            }
        }
    }

    [Fact]
    public void An_inactive_object_goes_on_with_its_routines_and_starts_none()
    {
        var host = MakeHost();
        host.StartCoroutine(Steps("before"));
        host.SceneObject.Active = false;

        // A refused start still returns a routine, one that has already finished, so callers need
        // no null check. Its body is not entered, or "after" would be in the log.
        Assert.True(host.StartCoroutine(Steps("after")).Finished);
        engine.Step();

        Assert.Equal(["before", "before"], log);

        IEnumerator Steps(string name)
        {
            log.Add(name);
            yield return null;
            log.Add(name);
        }
    }

    [Fact]
    public void Routines_that_end_with_their_host_resume_none_of_the_others()
    {
        // The destroyer lives on a second host, so it survives what it does. When Inner ends by
        // destruction, Outer must not take that for the end of its wait and write "resumed".
        var host = MakeHost();
        host.StartCoroutine(Outer());
        MakeHost().StartCoroutine(Destroy());

        engine.Step();

        Assert.Empty(log);

        IEnumerator Outer()
        {
            yield return Inner();
            log.Add("resumed");
        }

        static IEnumerator Inner()
        {
            while (true)
                yield return null;
        }

        IEnumerator Destroy()
        {
            yield return null;
            host.SceneObject.DestroyNow();
        }
    }

    /// <summary>
    /// The loop has no exit, so the finally block runs only if the engine disposes the iterator
    /// when the host goes. The step afterwards shows that it runs once.
    /// </summary>
    [Fact]
    public void Routines_end_with_their_host_and_clean_up()
    {
        var host = MakeHost();
        host.StartCoroutine(Steps());

        host.SceneObject.DestroyNow();
        engine.Step();

        Assert.Equal(["cleaned up"], log);

        IEnumerator Steps()
        {
            try
            {
                while (true)
                    yield return null;
            }
            finally
            {
                log.Add("cleaned up");
            }
        }
    }
}
