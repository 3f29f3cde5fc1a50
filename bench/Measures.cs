using System.Diagnostics;
using System.Reflection;

namespace Vaskel.Bench;

/// <summary>
/// Finds and runs the measures: every public static method without arguments in this project that returns a
/// <see cref="Result"/>. The method's name, in the words that it consists of, is the measure's name. Each is run several
/// times, and its last result counts.
/// </summary>
public static class Measures
{
    static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(1);

    /// <summary>Prints a line for each measure whose name holds the first argument, and counts those that fail.</summary>
    public static int Run(string[] args)
    {
        var wanted = args.Length > 0 ? args[0] : "";
        var failed = 0;
        Console.WriteLine($"{"measure", -64} {"ours", 12} {"baseline", 12} {"ratio", 8} {"limit", 8}");
        foreach (var measure in All().Where(m => Name(m).Contains(wanted, StringComparison.OrdinalIgnoreCase)))
        {
            Console.Write($"{Name(measure), -64} ");
            try
            {
                var result = RunWarm(measure.CreateDelegate<Func<Result>>());
                failed += result.IsOver ? 1 : 0;
                Console.WriteLine(result);
            }
            catch (Exception error)
            {
                failed++;
                Console.WriteLine($"not measured: {error.Message}");
            }
        }
        return failed;
    }

    // The runtime optimises code only after it has run for some tenths of a second, in the background. A measure that is
    // over sooner would time one side, or both, before that.
    static Result RunWarm(Func<Result> measure)
    {
        var clock = Stopwatch.StartNew();
        while (clock.Elapsed < WarmUp)
            measure();
        return measure();
    }

    /// <summary>The best time of several runs, in seconds: the one that the rest of the machine disturbed least.</summary>
    /// <param name="repeats">How often each run does the work; once may be too short for the clock.</param>
    public static double Best(Action work, int runs = 15, int repeats = 1)
    {
        work();
        var best = double.MaxValue;
        for (var i = 0; i < runs; i++)
            best = Math.Min(best, Time(work, repeats));
        return best;
    }

    /// <summary>The best times of both, which take turns: what disturbs one disturbs the other as well.</summary>
    public static Result Compare(Action ours, Action baseline, double limit, int runs = 300, int repeats = 20)
    {
        var (bestOurs, bestBaseline) = (double.MaxValue, double.MaxValue);
        for (var i = 0; i < runs; i++)
        {
            bestOurs = Math.Min(bestOurs, Time(ours, repeats));
            bestBaseline = Math.Min(bestBaseline, Time(baseline, repeats));
        }
        return new Result(bestOurs, bestBaseline, limit);
    }

    static double Time(Action work, int repeats)
    {
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < repeats; i++)
            work();
        return Stopwatch.GetElapsedTime(start).TotalSeconds / repeats;
    }

    /// <summary>The bytes that the work allocates on this thread once it has warmed up.</summary>
    public static long Allocated(Action work)
    {
        work();
        work();
        var before = GC.GetAllocatedBytesForCurrentThread();
        work();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    static IEnumerable<MethodInfo> All() =>
        typeof(Measures)
            .Assembly.GetTypes()
            .SelectMany(t => t.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
            .Where(m => m.ReturnType == typeof(Result) && m.GetParameters().Length == 0)
            .OrderBy(m => m.DeclaringType!.Name, StringComparer.Ordinal)
            .ThenBy(m => m.MetadataToken);

    static string Name(MethodInfo measure) => $"{measure.DeclaringType!.Name}: {measure.Name.Replace('_', ' ')}";
}
