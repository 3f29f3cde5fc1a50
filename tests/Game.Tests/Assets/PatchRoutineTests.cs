using System.Collections;
using Patch2;

namespace Vaskel.Tests.Assets;

public class PatchRoutineTests
{
    readonly Apply.CrEngine routines = new();

    static IEnumerator Yield(params object?[] values) => values.GetEnumerator();

    [Fact]
    public void A_routine_takes_a_step_in_each_pass_in_which_it_waits_for_nothing()
    {
        var other = routines.StartCoroutine(Yield(null, true, null)); // four passes
        var waiting = routines.StartCoroutine(Yield(other, Yield())); // then one for the steps in between, and its last
        var passes = 0;
        for (; !waiting.Finished; passes++)
            routines.Update();
        Assert.Equal((6, true), (passes, other.Finished));
    }

    [Fact]
    public void An_error_ends_its_routine_alone_and_is_told_once()
    {
        var errors = new List<Exception>();
        var failing = routines.StartCoroutine(Yield(5), errors.Add);
        var other = routines.StartCoroutine(Yield(true));
        routines.Update();
        routines.Update();
        Assert.Equal("Int32 is an unimplemented yield type", Assert.Single(errors).Message);
        Assert.Equal((true, errors[0], true), (failing.Finished, failing.Exception, other.Finished));
    }
}
