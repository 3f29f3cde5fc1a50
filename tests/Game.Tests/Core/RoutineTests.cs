/*
 * Checks how routines start, wait, fail and end when the engine is stepped by hand. Frames is the
 * usual workload: it logs its start and its end with a given number of frames between them, so the
 * log shows the order of events. Most tests start routines on a bare host component; others use a
 * controller that counts its running routines, or a routine object that is driven directly. Time
 * passes only through engine.Step, whose argument is the length of the frame in seconds.
 */
using System.Collections;

namespace Vaskel.Tests.Core;

public sealed class RoutineTests : IDisposable
{
    readonly Engine engine = new();
    readonly List<string> log = [];

    public void Dispose() => engine.Dispose();

    sealed class Host : ScriptComponent;

    sealed class Busy : ResourceControllerAuto<Busy>;

    static Host MakeHost() => new SceneObject("Host").Add<Host>();

    /// <summary>
    /// A directly started routine runs up to its first yield within the starting call, so 0 frames
    /// ends at once and 2 frames ends in the second step.
    /// </summary>
    IEnumerator Frames(string name, int frames)
    {
        log.Add($"{name} starts");
        for (var i = 0; i < frames; i++)
            yield return null;
        log.Add($"{name} ends");
    }

    /// <summary>
    /// The yield puts off the exception to the step after the start, so it is thrown inside the
    /// engine's frame and not into the starting call.
    /// </summary>
    static IEnumerator Failing()
    {
        yield return null;
        throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void A_controller_is_busy_until_its_routines_have_ended_however_they_end()
    {
        var controller = Busy.Instance;
        controller.StartCoroutine(Frames("at once", 0));
        Assert.False(controller.ResourceBusy());

        controller.StartCoroutine(Frames("two frames", 2));
        controller.StartCoroutine(Failing());
        var stopped = controller.StartCoroutine(Frames("stopped", 99));
        Assert.Equal(3, controller.ResourceBusyCount());
        Assert.Same(controller.Transform.Parent, controller.GetCoroutineManager().Transform.Parent);
        Assert.Equal($"{controller.Name}CoroutineProxy", controller.GetCoroutineManager().Name);

        // Of the three, the stopped one no longer counts and the failing one throws in the next
        // step, which leaves the one with a frame to go.
        stopped.Stop();
        engine.Step();
        Assert.Equal(1, controller.ResourceBusyCount());
        engine.Step();
        Assert.False(controller.ResourceBusy());
    }

    [Fact]
    public void Queued_work_runs_one_after_another_a_frame_apart_and_a_failure_does_not_hold_it_up()
    {
        var host = MakeHost();
        host.QueueWorkItem(Frames("first", 1));
        host.QueueWorkItem(Failing());
        host.QueueWorkItem(Frames("second", 0));
        // Unlike a started routine, queued work doesn't begin within the call but in the next
        // step.
        Assert.Empty(log);

        engine.Step();
        Assert.Equal(["first starts"], log);
        engine.Step(); // the first ends
        engine.Step(); // the failing one starts
        engine.Step(); // and fails
        Assert.Equal(["first starts", "first ends"], log);
        // The failed item has left the queue, so "second" starts and ends in this step.
        engine.Step();
        Assert.Equal("second ends", log[^1]);

        host.QueueWorkItem(UntilEndOfFrame());
        host.QueueWorkItem(Frames("third", 0));
        // This step runs the item to the end of the frame. Although it is done by then, "third"
        // has to wait for the next step.
        engine.Step();
        Assert.Equal("second ends", log[^1]);
        engine.Step();
        Assert.Equal("third ends", log[^1]);

        static IEnumerator UntilEndOfFrame()
        {
            yield return Wait.EndOfFrame;
        }
    }

    [Fact]
    public void Work_that_an_inactive_object_could_not_start_does_not_block_its_queue()
    {
        var host = MakeHost();
        host.SceneObject.Active = false;
        // This item is dropped, not kept for later: it doesn't run even after the object is active
        // again.
        host.QueueWorkItem(Frames("refused", 0));

        host.SceneObject.Active = true;
        host.QueueWorkItem(Frames("later", 0));
        engine.Step();
        Assert.Equal(["later starts", "later ends"], log);
    }

    [Fact]
    public void Work_runs_in_sequence_before_a_call_or_after_a_delay()
    {
        var host = MakeHost();
        // Nine steps of 0.1 make 0.9 seconds, just short of 0.95, so the call comes in the tenth.
        host.ExecuteLater(0.95f, () => log.Add("later"));
        // These two run in turn, while the one started on the next line runs beside them. "second"
        // starts in the same step in which "first" ends.
        host.RunCoroutines(Frames("first", 1), Frames("second", 1));
        host.StartCoroutine(Frames("long", 5), () => log.Add("finished"));
        for (var i = 0; i < 9; i++)
            engine.Step(0.1f);
        Assert.Equal(
            ["first starts", "long starts", "first ends", "second starts", "second ends", "long ends", "finished"],
            log
        );

        engine.Step(0.1f);
        Assert.Equal("later", log[^1]);
    }

    [Fact]
    public void A_result_is_the_first_value_of_exactly_its_type_or_the_error()
    {
        var host = MakeHost();
        var found = host.StartCoroutine<ArgumentException>(Values());
        engine.Step();
        // The ArgumentNullException is passed over although it is an ArgumentException too. Once
        // the value is found, the throw behind it doesn't turn the result into an error.
        Assert.Equal("the result", found.Value.Message);

        var failed = host.StartCoroutine<string>(Failing());
        engine.Step();
        // The exception is kept until somebody reads Value and comes out there with its own type.
        Assert.Equal("on purpose", Assert.Throws<InvalidOperationException>(() => failed.Value).Message);

        static IEnumerator Values()
        {
            yield return new ArgumentNullException(null, "of a class that derives from the wanted one");
            yield return new ArgumentException("the result");
            throw new InvalidOperationException("never reached");
        }
    }

    [Fact]
    public void A_routine_is_suspended_resumed_and_aborted_from_outside()
    {
        var count = 0;
        var routine = new ExtCoroutine(Counting());
        // Start counts to 1 at once. Suspending and resuming before a frame has passed must
        // neither lose nor double a turn, so the step makes it 2.
        routine.Start();
        routine.Suspend();
        routine.Resume();
        engine.Step();
        Assert.Equal(2, count);

        routine.Suspend();
        engine.Step();
        Assert.Equal(2, count);
        routine.Resume();
        engine.Step();
        // The count was 3 before this. Aborting also runs the iterator's finally block, which a
        // routine that was merely forgotten would not do.
        routine.Abort();
        engine.Step();
        Assert.Equal(3, count);
        Assert.Equal(["cleaned up"], log);

        IEnumerator Counting()
        {
            try
            {
                while (true)
                {
                    count++;
                    yield return null;
                }
            }
            finally
            {
                log.Add("cleaned up");
            }
        }
    }

    [Fact]
    public void A_time_limit_ends_a_task_that_takes_longer_and_leaves_one_that_does_not()
    {
        var host = MakeHost();
        // Nine frames of 0.1 seconds exceed the limit of 0.25, so the task is cut off and "slow
        // ends" is never logged. The quick one needs 0.2 and its callback must stay silent, even
        // long after the limit.
        host.StartCoroutine(Frames("slow", 9), 0.25f, () => log.Add("too slow"));
        host.StartCoroutine(Frames("quick", 2), 0.25f, () => log.Add("never"));
        for (var i = 0; i < 12; i++)
            engine.Step(0.1f);

        Assert.Equal(["slow starts", "quick starts", "quick ends", "too slow"], log);
    }

    [Fact]
    public void A_time_limit_runs_on_through_the_load_of_a_scene()
    {
        // Lets 2 seconds pass first. If the limit were a moment on a clock that restarts with a
        // scene, it would lie at 2.25, and the four steps after the load would only reach 0.4.
        for (var i = 0; i < 20; i++)
            engine.Step(0.1f);
        MakeHost().StartCoroutine(Frames("slow", 9), 0.25f, () => log.Add("too slow"));
        engine.Scenes.Define("Street", _ => { });
        engine.Scenes.Load("Street");
        for (var i = 0; i < 4; i++)
            engine.Step(0.1f);

        Assert.Contains("too slow", log);
    }

    [Fact]
    public void A_delayed_call_on_a_controller_does_not_count_and_ends_with_it()
    {
        Busy.Instance.ExecuteLater(0.2f, () => log.Add("called"));
        Assert.False(Busy.Instance.ResourceBusy());

        // The delay is 0.2 seconds and the steps below make 0.4, so the call would be logged if it
        // outlived its controller.
        Busy.Instance.DestroyNow();
        for (var i = 0; i < 4; i++)
            engine.Step(0.1f);

        Assert.Empty(log);
    }

    /// <summary>
    /// With 0.2 seconds, frames of 0.1 give 0.5 and 1. With 0.01 the share would be 10, but it is
    /// cut to 1 and reported once.
    /// </summary>
    [Theory]
    [InlineData(0.01f, new[] { 1f })] // shorter than a frame
    [InlineData(0.2f, new[] { 0.5f, 1f })]
    public void Progress_eases_to_exactly_one(float seconds, float[] expected)
    {
        var progress = new List<float>();
        engine.Step(0.1f);
        MakeHost().StartCoroutine(EngineExtender.Step(seconds, progress.Add));
        engine.Step(0.1f);
        engine.Step(0.1f);

        Assert.Equal(expected, progress);
    }

    [Fact]
    public void A_routine_waits_for_a_handle_until_its_work_is_done()
    {
        var handle = new UlvarYieldInstruction<int>("level");
        Assert.Equal(
            (false, 0, "YI : YieldInstructionParam : level"),
            (handle.keepWaiting, handle.Param(), $"{handle}")
        );
        // A new handle doesn't hold anything up, so it has to be set waiting before the routine
        // yields it.
        handle.SetWaiting();
        MakeHost().StartCoroutine(Waiting());
        engine.Step();
        Assert.Empty(log);

        // The value is set before the handle is released, so the routine finds it when it goes on.
        handle.SetParam(7);
        handle.ClearWaiting();
        engine.Step();
        Assert.Equal(["7"], log);

        IEnumerator Waiting()
        {
            yield return handle;
            log.Add($"{handle.Param()}");
        }
    }
}
