using System.Collections.Frozen;

/// <summary>Evaluates an expression without names.</summary>
public static class ExpressionEval
{
    internal const string NotFinite = "The value is not finite";

    const int LongestLogged = 200;

    /// <summary>An invalid text, or one without a finite value, logs one line and gives 0.</summary>
    public static float Eval(string expression)
    {
        try
        {
            var compiler = new ExpressionCompiler(FrozenDictionary<char, Func<float>>.Empty);
            var value = compiler.Compile(expression).Run();
            return float.IsFinite(value) ? value : throw new FormatException(NotFinite);
        }
        catch (FormatException error)
        {
            Log.Error($"ExpressionEval exception: {Shortened(expression)} :{error.Message}");
            return 0;
        }
    }

    /// <summary>Logs why a text can't be compiled or has no value.</summary>
    internal static void ReportCompiled(string expression, string reason) =>
        Log.Error($"[EXPRESSION] {reason} : '{Shortened(expression)}'; it counts as 0");

    /// <summary>A text cut to a reasonable length for the log.</summary>
    internal static string Shortened(string text) => text.Length > LongestLogged ? text[..LongestLogged] + "..." : text;
}
