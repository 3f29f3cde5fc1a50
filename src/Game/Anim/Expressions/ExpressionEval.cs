using System.Collections.Frozen;

/// <summary>Computes the value of an expression without names.</summary>
public static class ExpressionEval
{
    const int LongestLogged = 200;

    /// <summary>A text that is no expression, or has no finite value, logs one line and gives 0.</summary>
    public static float Eval(string expression)
    {
        try
        {
            var compiler = new ExpressionCompiler(FrozenDictionary<char, Func<float>>.Empty);
            var value = compiler.Compile(expression).Run();
            return float.IsFinite(value) ? value : throw new FormatException("The value is not finite");
        }
        catch (FormatException error)
        {
            var shown = expression.Length > LongestLogged ? expression[..LongestLogged] + "..." : expression;
            Log.Error($"ExpressionEval exception: {shown} :{error.Message}");
            return 0;
        }
    }
}
