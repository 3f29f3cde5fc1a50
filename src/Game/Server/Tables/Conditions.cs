using System.Text.RegularExpressions;

/// <summary>Checks the conditions that unlock missions and lessons, or decide how a mission ends.</summary>
static partial class Conditions
{
    [GeneratedRegex("^mission(.+)_([^_]+)$")]
    private static partial Regex Mission { get; }

    /// <summary>What is wrong with a condition over the profile: it is unreadable or names a missing mission.</summary>
    public static string? Fault(string condition, TableContents tables)
    {
        if (Unreadable(condition, out var names) is { } fault)
            return fault;
        var unknown = names.Find(name =>
            Mission.Match(name) is { Success: true, Groups: [_, var key, var stage] }
            && !tables.Missions.Exists(entry =>
                entry.Mission.UID == key.Value && (stage.Value == "Total" || entry.Mission.missionID == stage.Value)
            )
        );
        return unknown == null
            ? null
            : $"the condition \"{condition}\" asks for {unknown}, and there is no such mission";
    }

    /// <summary>Why a condition can't be read; null if it can.</summary>
    /// <param name="names">What it asks for.</param>
    public static string? Unreadable(string condition, out List<string> names)
    {
        var (context, variables) = (new ExpressionContext(), new Dictionary<char, Func<float>>());
        var letters = ExpressionEvaluator.RemapToDynamic(condition, context, variables, []);
        names = context.ParameterKeys;
        try
        {
            new ExpressionCompiler(variables).Compile(letters);
            return null;
        }
        catch (FormatException error)
        {
            return $"the condition \"{condition}\" can't be read: {error.Message}";
        }
    }
}
