using System.Text.RegularExpressions;

/// <summary>
/// Evaluates the conditions and amounts of the data files, in which names stand for the values of a context. A condition
/// holds when its value is exactly 1.
/// </summary>
public static partial class ExpressionEvaluator
{
    /// <summary>A single letter is no name: such letters stand for names in compiled expressions.</summary>
    [GeneratedRegex(@"[a-zA-Z`]\w+")]
    private static partial Regex Name { get; }

    /// <summary>0 for no text, and for one that is no expression, which is logged.</summary>
    public static float Evaluate(string? expression, ExpressionContext context)
    {
        if (string.IsNullOrEmpty(expression))
            return 0;
        if (expression.Length > ExpressionCompiler.LongestText)
            return ExpressionEval.Eval(expression); // which refuses it, so its names are not worth asking for
        if (!context.TryGetCachedExpression(expression, out var replaced))
        {
            replaced = Remap(expression, context);
            context.CacheExpression(expression, replaced);
        }
        return ExpressionEval.Eval(replaced);
    }

    /// <summary>The text with the value of each name in its place.</summary>
    public static string Remap(string expression, ExpressionContext context) =>
        Name.Replace(
            expression,
            match =>
            {
                var known = context.TryGetParameterValue(match.Value, out var value);
                return $"{(known ? value : context.CustomMatchEval(match.Value))}";
            }
        );

    /// <summary>The names in a text, in order and with repeats. Those without a value get 0.</summary>
    public static List<string> ExtractParameters(string? expression, ExpressionContext context)
    {
        var names = Name.Matches(expression ?? "").Select(match => match.Value).ToList();
        names.ForEach(context.ForceValidateKey);
        return names;
    }

    /// <summary>
    /// Gets a text ready for a <see cref="DynamicExpressionEval"/>: each name becomes a letter of its own, which reads the
    /// name's value at the time. A text with more names than the context has letters left is logged and becomes "0".
    /// </summary>
    /// <param name="variables">Takes the letters.</param>
    /// <param name="captures">
    /// Items such as "kills:target", for names whose letter can later be asked for by the second part.
    /// </param>
    public static string RemapToDynamic(
        string expression,
        ExpressionContext context,
        Dictionary<char, Func<float>> variables,
        List<string> captures
    )
    {
        if (Name.Count(expression) <= context.KeysLeft)
            return Name.Replace(expression, match => Bind(match.Value).ToString());
        ExpressionEval.ReportCompiled(expression, "Too many names for one context");
        return "0";

        char Bind(string name)
        {
            var key = context.NextMappedValueKey();
            context.ForceValidateKey(name);
            if (captures.Find(item => item.Contains(name))?.Split(':') is [_, var accessKey, ..])
                context.CaptureParameter(expression, accessKey, key);
            variables.Add(key, () => context.GetParameterValue(name));
            return key;
        }
    }
}
