/*
 * Holds one sender's first job open to show that his second waits while another sender's gets
 * done.
 */
namespace Vaskel.GameServer.Tests;

public class TurnsTests
{
    [Fact]
    public async Task Whoever_asks_for_much_at_once_waits_for_himself_and_nobody_else_does()
    {
        var turns = new Turns(longestQueue: 2);
        var work = new TaskCompletionSource<int>();

        var first = turns.Take("one", () => work.Task);
        var second = turns.Take("one", static () => Task.FromResult(2));
        var others = turns.Take("another", static () => Task.FromResult(3));

        Assert.Equal((false, true), (second.IsCompleted, others.IsCompleted));
        // Has to come before the wait below, which would otherwise never end.
        work.SetResult(1);
        await Task.WhenAll(first, second, others);
    }
}
