/*
 * Calls private methods of components by name, at once through SendMessage or after a delay
 * through CallLater. The listeners note what they heard, and the tests compare those lists.
 * Delayed calls are made during engine steps.
 */
namespace Vaskel.Tests;

public sealed class CallsByNameTests : IDisposable
{
    readonly Engine engine = new();

    public void Dispose() => engine.Dispose();

    class Listener : ScriptComponent
    {
        public readonly List<string> heard = [];

        void Alarm() => heard.Add("alarm");

        void Told(string what) => heard.Add(what);

        void Fail() => throw new InvalidOperationException("on purpose");
    }

    /// <summary>
    /// Reflection on a derived type does not return the private methods of its base, so the lookup
    /// has to climb to Listener to find them.
    /// </summary>
    sealed class KeenListener : Listener;

    [Fact]
    public void A_message_reaches_every_component_that_knows_it()
    {
        var first = new SceneObject("Post").Add<KeenListener>();
        var second = first.SceneObject.Add<Listener>();
        var elsewhere = new SceneObject("Elsewhere").Add<Listener>();

        // A method that throws and a name nobody knows must not keep the later messages from
        // arriving.
        first.SceneObject.SendMessage("Fail");
        first.SceneObject.SendMessage("Unknown", 5);
        first.SceneObject.SendMessage("Told", "halt");
        engine.Scenes.SendMessage("Alarm");

        Assert.All([first, second], listener => Assert.Equal(["halt", "alarm"], listener.heard));
        Assert.Equal(["alarm"], elsewhere.heard);
    }

    [Fact]
    public void A_delayed_call_comes_after_its_time_and_never_at_once()
    {
        var listener = new SceneObject("Post").Add<Listener>();
        var doomed = new SceneObject("Doomed").Add<Listener>();

        // Even a delay of 0 waits for the next step.
        listener.CallLater("Alarm", 0);
        doomed.CallLater("Alarm", 0.5f);
        Assert.Empty(listener.heard);
        engine.Step(0.1f);
        Assert.Equal(["alarm"], listener.heard);

        listener.CallLater("Alarm", 0.5f);
        // Its call would be due at 0.5 s and the steps add up to 0.7 s, but a destroyed object is
        // no longer called.
        doomed.SceneObject.Destroy();
        engine.Step(0.3f);
        Assert.Single(listener.heard);
        engine.Step(0.3f);
        Assert.Equal(2, listener.heard.Count);
        Assert.Empty(doomed.heard);
    }
}
