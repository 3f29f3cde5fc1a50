using System.Collections.Frozen;

/// <summary>Computes the value of an expression without names.</summary>
public static class ExpressionEval
{
    /// <summary>A text that is no expression logs one line and gives 0.</summary>
    public static float Eval(string expression)
    {
        try
        {
            return new ExpressionCompiler(FrozenDictionary<char, Func<float>>.Empty).Compile(expression).Run();
        }
        catch (FormatException error)
        {
            Log.Error($"ExpressionEval exception: {expression} :{error.Message}");
            return 0;
        }
    }
}
