using System.Collections.Frozen;

/// <summary>Computes the value of an expression without names.</summary>
public static class ExpressionEval
{
    internal const string NotFinite = "The value is not finite";

    const int LongestLogged = 200;

    /// <summary>A text that is no expression, or has no finite value, logs one line and gives 0.</summary>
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

    /// <summary>Tells why a text cannot be compiled, or has no value.</summary>
    internal static void ReportCompiled(string expression, string reason) =>
        Log.Error($"[EXPRESSION] {reason} : '{Shortened(expression)}'; it counts as 0");

    /// <summary>As much of a text as belongs in a log line.</summary>
    internal static string Shortened(string text) => text.Length > LongestLogged ? text[..LongestLogged] + "..." : text;
}
