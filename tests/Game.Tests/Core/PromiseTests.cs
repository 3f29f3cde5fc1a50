/*
 * Checks the game's promises: the order of callbacks, how errors travel, and the codes that stand
 * for failures in the callbacks themselves. Callbacks run inside the call that settles a promise,
 * or at once if it has settled already, so the tests need neither an engine nor waiting. Outcome
 * turns a promise's present state into text, and the log records the order of calls.
 */
using Ulvar;

namespace Vaskel.Tests.Core;

public class PromiseTests
{
    readonly List<string> log = [];

    /// <summary>The outcome as "resolved", or the error code.</summary>
    static string Outcome(Promise promise)
    {
        // This stays "pending" if neither callback has run by the time Then returns, so the result
        // is a snapshot and not a wait.
        var outcome = "pending";
        promise.Then(() => outcome = "resolved", error => outcome = $"{error}");
        return outcome;
    }

    static string Outcome<T>(Promise<T> promise)
    {
        var outcome = "pending";
        promise.Then(value => outcome = $"{value}", error => outcome = $"{error}");
        return outcome;
    }

    [Fact]
    public void A_settling_call_runs_all_that_follows_depth_first()
    {
        var promise = new Promise<int>();
        promise
            .Then(value => log.Add($"first {value}"))
            .Then(value => value * 2)
            .Then(value => log.Add($"then {value}"));
        promise.Then(value => log.Add($"second {value}"));
        // The first branch runs to its end (5, then 5 * 2 = 10) before the second callback on the
        // same promise gets its turn.
        promise.Resolve(5);

        Assert.Equal(["first 5", "then 10", "second 5"], log);
        Assert.Equal("5", Outcome(promise));
    }

    [Fact]
    public void Errors_pass_down_the_chain_until_the_work_goes_on_regardless()
    {
        var promise = new Promise();
        var end = promise
            .Then(() => log.Add("never"))
            .Catch(error => log.Add($"caught {error}"))
            .Finally(() => log.Add("finally"));
        promise.Reject(7);

        Assert.Equal(["caught 7", "finally"], log);
        Assert.Equal("resolved", Outcome(end));
        // Catch only listens and hands the error on, so its promise still ends with 7. It is
        // Finally that turned the chain above into a resolved one.
        Assert.Equal("7", Outcome(promise.Catch(_ => { })));
    }

    [Fact]
    public void What_throws_or_settles_twice_becomes_an_error_code()
    {
        static void Throw() => throw new InvalidOperationException("on purpose");

        // The code tells where it went wrong: -1 in the function given to the constructor, -3 in
        // Then and -4 in Catch of a promise without a value, -2 in either of a promise with one. A
        // missing Catch callback counts like one that throws.
        Assert.Equal("-1", Outcome(new Promise((_, _) => Throw())));
        Assert.Equal("-2", Outcome(Promise<int>.Resolved(1).Then(_ => Throw())));
        Assert.Equal("-3", Outcome(Promise.Resolved().Then(Throw)));
        Assert.Equal("-4", Outcome(Promise.Rejected(9).Catch(_ => Throw())));
        Assert.Equal("-4", Outcome(Promise.Rejected(9).Catch(null!)));
        Assert.Equal("-2", Outcome(Promise<int>.Rejected(9).Catch(null!)));
        // Adding the delegate to itself makes one call resolve twice, and the second time gives -5
        // in place of the success.
        Assert.Equal("-5", Outcome(new Promise((resolve, _) => (resolve + resolve)())));
        Assert.Equal(
            "-6",
            Outcome(
                new Promise<int>(
                    (_, reject) =>
                    {
                        // The promise is already rejected with 3 when the exception comes, and -6
                        // replaces that error.
                        reject(3);
                        Throw();
                    }
                )
            )
        );
    }

    [Fact]
    public void A_step_that_is_left_out_resolves_at_once()
    {
        // The cast chooses the overload whose step returns a promise; a bare null would fit
        // several.
        Assert.Equal("resolved", Outcome(Promise.Resolved().Then((Func<Promise>?)null)));
        Assert.Equal("resolved", Outcome(Promise<int>.Resolved(1).Then((Func<int, Promise>?)null)));
    }

    [Fact]
    public void All_waits_for_every_one_and_gives_the_values_in_their_order()
    {
        Promise<int>[] parts = [new(), new(), new()];
        // Values are placed by position, not by time: the parts settle as 3, 1, 2 and still give
        // "1 2 3".
        var all = Promise<int>.All(parts).Then(values => string.Join(' ', values));
        parts[2].Resolve(3);
        parts[0].Resolve(1);
        Assert.Equal("pending", Outcome(all));
        parts[1].Resolve(2);
        Assert.Equal("1 2 3", Outcome(all));

        Promise[] failing = [new(), new(), new()];
        var failed = Promise.All(failing);
        // The first error decides the outcome, so the later 9 is ignored.
        failing[1].Reject(4);
        failing[2].Reject(9);
        Assert.Equal("4", Outcome(failed));
        // With no parts there is nothing to wait for.
        Assert.Equal("resolved", Outcome(Promise.All()));
    }

    [Fact]
    public void A_sequence_calls_each_step_when_the_one_before_has_resolved()
    {
        var first = new Promise();
        var whole = Promise.Sequence(
            () => Step("a", first),
            () => Step("b", Promise.Rejected(5)),
            () => Step("c", first)
        );
        // Step "a" returned a promise that is still open, so "b" has not been called yet.
        Assert.Equal(["a"], log);
        first.Resolve();
        Assert.Equal(["a", "b"], log);
        // The rejection by "b" ends the sequence with its error; "c" would have been logged if it
        // had been called.
        Assert.Equal("5", Outcome(whole));

        Promise Step(string name, Promise outcome)
        {
            log.Add(name);
            return outcome;
        }
    }

    [Fact]
    public void An_error_at_the_end_of_a_chain_is_reported()
    {
        var promise = Promise<int>.Rejected(8);
        // The event is static, so the handler is removed again below, or it would hear errors of
        // other tests.
        Promise.UnhandledError += Report;
        // Done tells its own callback first and raises the event as well. The resolved promise on
        // the next line raises nothing.
        promise.Done(_ => { }, error => log.Add($"heard {error}"));
        Promise.Resolved().Done();
        Promise.UnhandledError -= Report;

        Assert.Equal(["heard 8", "unhandled 8 True"], log);

        void Report(object? sender, Promise.ErrorEventArgs error) =>
            log.Add($"unhandled {error.Error} {sender == promise}");
    }
}
