/*
 * Measures frames, routines, allocations and template copies of components, mostly against a bare
 * loop or plain constructors that do comparable work. Each benchmark makes its own engine first,
 * fills it with objects, and then hands delegates to Measures or CompareMaking. Busy and Patient
 * do the same small piece of work whether the engine or the bare loop calls them, so that the
 * difference is the engine's cost. Idle has only fields and stands for components without
 * callbacks.
 */
using System.Collections;
using System.Diagnostics;

namespace Vaskel.Bench;

/// <summary>What components and their objects cost, against the bare work that they stand for.</summary>
public static class Objects
{
    const int Many = 10_000;

    class Idle : ScriptComponent
    {
        public int number = 1;
        public float weight = 2;
        public string? label = "idle";
        public Idle? next;
    }

    // Each T makes another class, as in a game: calls to a single one would be compiled into the loops.
    abstract class Busy : ScriptComponent
    {
        public int count;

        public abstract void Work();
    }

    sealed class Busy<T> : Busy
        where T : struct
    {
        public override void Work() => count++;

        protected override void OnFrame() => count++;
    }

    abstract class Patient : ScriptComponent
    {
        public int count;

        public abstract IEnumerator Work();
    }

    sealed class Patient<T> : Patient
        where T : struct
    {
        public override IEnumerator Work()
        {
            // Never ends, so a routine can be advanced as often as a measure likes without running
            // out.
            while (true)
            {
                count++;
                yield return null;
            }
        }
    }

    public static Result Frame_with_10000_idle_components()
    {
        using var engine = new Engine();
        for (var i = 0; i < 1000; i++)
            new SceneObject("Worker").Add<Busy<int>>();
        // Has to be timed before the idle ones are added, because both measures use the same
        // engine. The 1,000 busy workers give this frame some work to compare with.
        var without = Frame(engine);
        for (var i = 0; i < Many; i++)
            new SceneObject("Idle").Add<Idle>();
        return new Result(Frame(engine), without, Limit: 1.1);
    }

    public static Result Frame_callbacks_of_10000_components()
    {
        using var engine = new Engine();
        var all = new Busy[Many];
        // Neighbours get different classes: 0 is byte, 1 short, 2 int, 3 long and 4 byte again.
        for (var i = 0; i < all.Length; i++)
            all[i] = (Busy)AddOneOf(i, typeof(Busy<byte>), typeof(Busy<short>), typeof(Busy<int>), typeof(Busy<long>));
        return Measures.Compare(() => engine.Step(), () => CallAll(all), limit: 1.5);
    }

    public static Result Routines_of_5000_components()
    {
        using var engine = new Engine();
        var bare = new IEnumerator[Many / 2];
        for (var i = 0; i < bare.Length; i++)
        {
            var host = (Patient)AddOneOf(i, typeof(Patient<byte>), typeof(Patient<short>), typeof(Patient<int>));
            host.StartCoroutine(host.Work());
            // A second call of Work gives an enumerator of its own. The engine advances one and
            // the bare loop the other, and both raise the count of the same host.
            bare[i] = host.Work();
        }
        return Measures.Compare(() => engine.Step(), () => AdvanceAll(bare), limit: 2.5);
    }

    static Component AddOneOf(int i, params Type[] types) => new SceneObject("Worker").Add(types[i % types.Length]);

    public static Result Allocation_of_a_steady_frame()
    {
        using var engine = new Engine();
        for (var i = 0; i < 100; i++)
        {
            var host = new SceneObject("Worker").Add<Patient<int>>();
            host.StartCoroutine(host.Work());
            host.SceneObject.Add<Busy<int>>();
        }
        return Result.NoBytes(Measures.Allocated(() => engine.Step()));
    }

    public static Result Copying_a_template_of_50_objects_and_150_components()
    {
        using var engine = new Engine();
        var parts = new SceneObject[50];
        for (var i = 0; i < parts.Length; i++)
        {
            parts[i] = new SceneObject("Part", engine.Scenes.Templates);
            // Builds a tree in which each part has up to four children: 1 to 4 hang on 0, 5 to 8
            // on 1, and 49 on 12. The parent's index is always the lower one, so it exists
            // already, and copying part 0 takes in all fifty.
            if (i > 0)
                parts[i].Transform.Parent = parts[(i - 1) / 4].Transform;
            var first = parts[i].Add<Idle>();
            first.next = parts[i].Add<Idle>();
            // Goes on another part for i above 0, so that references cross between objects of the
            // template. Parts 0 to 24 end up with four components each and the rest with two, 150
            // in all.
            first.next.next = parts[i / 2].Add<Idle>();
        }
        return CompareMaking(() => [parts[0].Copy()], ConstructAll, limit: 4);
    }

    /// <summary>
    /// The least that making as many objects costs: constructors only, with the components neither
    /// attached nor linked. It needs a live engine, since it reads Engine.Current.
    /// </summary>
    static SceneObject[] ConstructAll()
    {
        var all = new SceneObject[50];
        for (var i = 0; i < all.Length; i++)
        {
            all[i] = new SceneObject("Part", Engine.Current.Scenes.Templates);
            for (var k = 0; k < 3; k++)
                _ = new Idle();
        }
        return all;
    }

    /// <summary>The best times of both, which take turns. What they make goes again before the next is made.</summary>
    static Result CompareMaking(Func<SceneObject[]> ours, Func<SceneObject[]> baseline, double limit)
    {
        // Starts at the largest value, so the first turn replaces both.
        var (bestOurs, bestBaseline) = (double.MaxValue, double.MaxValue);
        for (var i = 0; i < 10_000; i++)
        {
            bestOurs = Math.Min(bestOurs, Making(ours));
            bestBaseline = Math.Min(bestBaseline, Making(baseline));
        }
        return new Result(bestOurs, bestBaseline, limit);
    }

    static double Making(Func<SceneObject[]> make)
    {
        var start = Stopwatch.GetTimestamp();
        var made = make();
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        // Comes after the clock has been read, so destroying isn't part of the time, yet the
        // objects don't pile up over 10,000 turns.
        foreach (var item in made)
            item.DestroyNow();
        return seconds;
    }

    static double Frame(Engine engine) => Measures.Best(() => engine.Step(), runs: 300, repeats: 20);

    static void CallAll(Busy[] all)
    {
        foreach (var item in all)
            item.Work();
    }

    /// <summary>Advances each, and looks at what it waits for: whoever runs routines has to do both.</summary>
    static int AdvanceAll(IEnumerator[] all)
    {
        // Counting makes the look at Current part of the work. With Patient, which yields null
        // each time, the result is the length of the array.
        var waitForNothing = 0;
        foreach (var item in all)
        {
            if (item.MoveNext() && item.Current is null)
                waitForNothing++;
        }
        return waitForNothing;
    }
}
