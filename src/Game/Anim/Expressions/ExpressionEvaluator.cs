using System.Text.RegularExpressions;

/// <summary>
/// Evaluates the conditions and amounts in data files, where names stand for a context's values. A condition holds if
/// its value is exactly 1.
/// </summary>
public static partial class ExpressionEvaluator
{
    /// <summary>A single letter isn't a name, because letters stand for names in compiled expressions.</summary>
    [GeneratedRegex(@"[a-zA-Z`]\w+")]
    private static partial Regex Name { get; }

    /// <summary>0 for an empty or invalid text. Invalid ones are logged.</summary>
    public static float Evaluate(string? expression, ExpressionContext context)
    {
        if (string.IsNullOrEmpty(expression))
            return 0;
        if (expression.Length > ExpressionCompiler.LongestText)
            return ExpressionEval.Eval(expression); // this rejects it, so its names needn't be looked up
        if (!context.TryGetCachedExpression(expression, out var replaced))
        {
            replaced = Remap(expression, context);
            context.CacheExpression(expression, replaced);
        }
        return ExpressionEval.Eval(replaced);
    }

    /// <summary>The text with each name replaced by its value.</summary>
    public static string Remap(string expression, ExpressionContext context) =>
        Name.Replace(
            expression,
            match =>
            {
                var known = context.TryGetParameterValue(match.Value, out var value);
                return $"{(known ? value : context.CustomMatchEval(match.Value))}";
            }
        );

    /// <summary>The names in a text, in order and with repeats. Names without a value are set to 0.</summary>
    public static List<string> ExtractParameters(string? expression, ExpressionContext context)
    {
        var names = Name.Matches(expression ?? "").Select(match => match.Value).ToList();
        names.ForEach(context.ForceValidateKey);
        return names;
    }

    /// <summary>
    /// Prepares a text for a <see cref="DynamicExpressionEval"/>: each name becomes a letter that reads the name's
    /// current value. A text with more names than the context has letters left is logged and becomes "0".
    /// </summary>
    /// <param name="variables">Receives the letters.</param>
    /// <param name="captures">
    /// Items such as "kills:target": the letter of the first name can later be looked up by the second.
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
