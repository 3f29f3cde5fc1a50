/*
 * Checks in which order components get their late frame. Three callers write their class names to
 * a shared list over two steps, while one of them is enabled in the middle of the first round.
 */
namespace Vaskel.Tests;

public sealed class RunOrderTests
{
    [Fact]
    public void Classes_run_by_their_order_however_they_were_enabled_and_who_joins_a_round_waits_for_the_next()
    {
        using var engine = new Engine();
        var calls = new List<string>();
        var holder = new SceneObject("Holder");
        Caller[] callers = [holder.Add<Late>(), holder.Add<Caller>(), holder.Add<EarlyHeir>()];
        foreach (var caller in callers)
            caller.called = () => calls.Add(caller.GetType().Name);
        callers[2].Enabled = false;
        // Enabling it again makes it the last to join, yet its order of -5, inherited from Early,
        // still puts it first.
        callers[2].Enabled = true;
        callers[0].Enabled = false;
        // Late is enabled before its turn in the round would come, but it still has to wait, so it
        // appears once, at the end of the second round.
        callers[2].called += () => callers[0].Enabled = true;

        engine.Step();
        engine.Step();

        Assert.Equal(["EarlyHeir", "Caller", "EarlyHeir", "Caller", "Late"], calls);
    }

    class Caller : ScriptComponent
    {
        internal Action? called;

        protected override void OnLateFrame() => called?.Invoke();
    }

    [RunOrder(-5)]
    class Early : Caller;

    sealed class EarlyHeir : Early;

    [RunOrder(5)]
    sealed class Late : Caller;
}
