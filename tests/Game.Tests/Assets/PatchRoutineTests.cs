/*
 * Drives the patcher's routine engine by hand: a test starts routines, calls Update for each pass
 * and then looks at Finished, Exception or a counter of its own. No frames or engine are involved,
 * so the number of passes is exact. A separate theory checks how MyPath joins a root and a path.
 * xUnit makes a new instance for each case, so routines starts out empty.
 */
using System.Collections;
using Patch2;
using static Patch2.Apply;

namespace Vaskel.Tests.Assets;

public class PatchRoutineTests
{
    readonly Apply.CrEngine routines = new();

    /// <summary>
    /// The array's own enumerator serves as the routine, so the values are what it yields, and it
    /// needs one more pass to find its end: three values take four passes.
    /// </summary>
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

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // then they are cleared away in the next pass
    public void Routines_with_a_tag_end_together_and_clean_up(bool atOnce)
    {
        const int Tag = 2;
        var cleaned = 0;
        EngineCoroutine[] tagged = [Start(Tag), Start(Tag)];
        var other = Start(tag: 0);
        // A pass is needed before the routines are stopped: an iterator that is disposed before
        // its first step has not entered the try, and its finally would not run.
        routines.Update();

        if (atOnce)
            routines.StopCoroutines(Tag);
        else
            routines.FinishCoroutines(Tag);

        Assert.Equal((true, atOnce ? 2 : 0), (Array.TrueForAll(tagged, routine => routine.Finished), cleaned));
        routines.Update();
        Assert.Equal((2, false), (cleaned, other.Finished));

        EngineCoroutine Start(int tag) => routines.StartCoroutine(Work(), tag: tag);

        IEnumerator Work()
        {
            try
            {
                while (true)
                    yield return null;
            }
            finally
            {
                cleaned++;
            }
        }
    }

    [Theory]
    [InlineData("a/b", @"c\d", "a/b/c/d")]
    [InlineData("a/b/", "/x", "/x")]
    [InlineData("", "x", "x")]
    [InlineData(@"\\srv\share\dir", "x", @"\\srv\share/dir/x")]
    [InlineData("http://srv/cdn", "x", "http://srv/cdn/x")]
    public void Paths_have_plain_slashes_but_for_the_name_of_a_server(string root, string path, string expected) =>
        Assert.Equal(expected, MyPath.MakeAbsPath(root, path));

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
