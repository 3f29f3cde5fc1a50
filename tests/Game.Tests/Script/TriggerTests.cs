/*
 * Tests how trigger components drive one another through links. A link names an event of its
 * source and a function of its target, and Link appends it to the TriggerLinks on the source's own
 * object. The tests then step the engine or raise an event, and check which functions ran. The
 * engine is built for each test and disposed after it.
 */
namespace Vaskel.Tests;

public sealed class TriggerTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    [Fact]
    public void A_timer_steps_a_counter_which_opens_a_door_at_its_maximum()
    {
        var (timer, counter, door) = (
            new SceneObject().Add<TriggerTimer>(),
            new SceneObject().Add<TriggerCounter>(),
            new SceneObject { Active = false }
        );
        (timer.loop, counter.maximum) = (true, 2);
        Link(timer, "OnTimeUp", counter, "Increment");
        Link(counter, "OnMaximum", door.Transform, "ActivateGameObject");
        timer.StartTimer();

        var seconds = 0f;
        // Eight steps of 0.25 add up to exactly 2 in binary floating point, so the comparison
        // below needs no tolerance. The limit of 5 ends the loop if the door stays shut, and the
        // comparison then fails.
        for (; !door.Active && seconds < 5; seconds += 0.25f)
            engine.Step(0.25f);

        Assert.Equal(2, seconds);
    }

    [Theory]
    [InlineData("OnValueChanged(int)", "UpdateValue")]
    [InlineData("OnValueChanged(int)", "DestroyNow")]
    [InlineData("OnValueChanged(int)", "Increase")] // no such function
    [InlineData("OnIncrement", "SendNumber")] // which number?
    public void A_link_to_what_is_not_meant_for_it_calls_nothing_and_is_told_once(string happening, string function)
    {
        using var log = new HeardLog();
        var (source, target) = (new SceneObject().Add<TriggerCounter>(), new SceneObject().Add<TriggerCounter>());
        target.SceneObject.Add<TriggerAction>();
        Link(source, happening, target, function);

        // The event is raised twice because the single log entry expected below must also hold
        // when a bad link is met again.
        source.Increment();
        source.Increment();

        // Alive shows that the target was not destroyed, and the value of 0 that no link changed
        // its count. The log entry has to name the function.
        Assert.Equal((true, 0), (target.Alive(), target.value));
        Assert.Contains(function, Assert.Single(log));
    }

    [Fact]
    public void Links_reach_the_script_and_the_timeline_of_an_object_also_with_a_value()
    {
        var (counter, timer) = (new SceneObject().Add<TriggerCounter>(), new SceneObject().Add<TriggerTimer>());
        var target = new SceneObject().Add<TriggerAction>();
        (target.word, target.range) = ("Kills", "Open");
        var timeline = target.SceneObject.Add<Ulvar.TimelineController>();
        timeline.AddRange("Open", 2, 3, Ulvar.TimelineRange.EndAction.Pause);
        var (script, heard) = (target.SceneObject.Add<Messager>(), new List<string>());
        foreach (var word in (string[])["Kills", "Kills1"])
            script.actionMessages.Add(
                new AMessage(
                    word,
                    (_, _) =>
                    {
                        heard.Add(word);
                        return "";
                    },
                    "",
                    0
                )
            );
        Link(counter, "OnValueChanged(int)", target, "SendNumber");
        Link(counter, "OnIncrement", target, "SendWord");
        Link(counter, "OnIncrement", target, "PlayRange");
        Link(timer, "OnNotifyTime(float)", target, "ShowTime");

        counter.Increment();
        // The first increment makes the value 1, so SendNumber sends the word with 1 behind it,
        // while SendWord sends it bare.
        Assert.Equal(["Kills1", "Kills"], heard);
        Assert.Equal(("Open", 2), (timeline.ActiveRange?.identifier, timeline.Time));
        (timer.targetValue, timer.state) = (9, TriggerTimer.Mode.Running);
        // With a target of 9, one step of 0.25 is far from the end, so only the notification of
        // 0.25 moves the timeline, away from the 2 where PlayRange put it.
        engine.Step(0.25f);
        Assert.Equal(0.25f, timeline.Time, 0.001f);
    }

    static void Link(Trigger source, string happening, Component target, string function) =>
        source
            .SceneObject.GetOrAdd<TriggerLinks>()
            .links.Add(
                new()
                {
                    triggerEvent = happening,
                    targetComponent = target,
                    targetFunction = function,
                }
            );
}
