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
        for (; !door.Active && seconds < 5; seconds += 0.25f)
            engine.Step(0.25f);

        Assert.Equal(2, seconds);
    }

    [Theory]
    [InlineData("UpdateValue")]
    [InlineData("DestroyNow")]
    public void A_link_calls_nothing_that_is_not_meant_for_links(string method)
    {
        var (source, target) = (new SceneObject().Add<TriggerCounter>(), new SceneObject().Add<TriggerCounter>());
        Link(source, "OnValueChanged(int)", target, method);

        source.Increment();

        Assert.Equal((true, 0), (target.Alive(), target.value));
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
