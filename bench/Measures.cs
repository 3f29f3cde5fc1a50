using System.Diagnostics;
using System.Globalization;
using System.Reflection;

namespace Vaskel.Bench;

/// <summary>What one measure found: our time and the time of a bare baseline for the same work, in the same run.</summary>
/// <param name="Ours">Seconds, or another unit that both sides share.</param>
/// <param name="Limit">The ratio that ours may reach.</param>
public readonly record struct Result(double Ours, double Baseline, double Limit)
{
    public double Ratio => Ours / Baseline;
}

/// <summary>
/// Finds and runs the measures: every public static method without arguments in this project that returns a
/// <see cref="Result"/>. The method's name, in the words that it consists of, is the measure's name.
/// </summary>
public static class Measures
{
    public static int Run(string[] args)
    {
        var wanted = args.Length > 0 ? args[0] : "";
        var failed = 0;
        Console.WriteLine($"{"measure", -52} {"ours", 12} {"baseline", 12} {"ratio", 8} {"limit", 8}");
        foreach (var measure in All().Where(m => Name(m).Contains(wanted, StringComparison.OrdinalIgnoreCase)))
        {
            var result = (Result)measure.Invoke(null, null)!;
            var over = result.Ratio > result.Limit;
            failed += over ? 1 : 0;
            Console.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{Name(measure), -52} {result.Ours, 12:G5} {result.Baseline, 12:G5} {result.Ratio, 8:0.00} {result.Limit, 8:0.00}{(over ? "  over" : "")}"
                )
            );
        }
        return failed;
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
