/// <summary>An expression that is read once and then follows its variables, each of which has one letter.</summary>
public sealed class DynamicExpressionEval
{
    /// <summary>What <see cref="PRValue"/> answers for a variable that is compared with nothing.</summary>
    const float NoTarget = 9999;

    readonly ExpressionProgram program;
    readonly Dictionary<char, ExpressionProgram> targets;

    /// <param name="expression">The text with letters for its names.</param>
    /// <param name="variables">Reads the value of each letter.</param>
    /// <param name="rawExpression">The text as its author wrote it, for the message of a failure.</param>
    /// <exception cref="FormatException">The text is no expression.</exception>
    public DynamicExpressionEval(
        string expression,
        IReadOnlyDictionary<char, Func<float>> variables,
        string rawExpression
    )
    {
        var compiler = new ExpressionCompiler(variables);
        try
        {
            program = compiler.Compile(expression);
        }
        catch (FormatException error)
        {
            throw new FormatException($"{error.Message} : '{rawExpression}'", error);
        }
        targets = compiler.Targets;
    }

    public float Evaluate() => program.Run();

    /// <summary>The present value of what a variable is compared with: the first number or group that follows it.</summary>
    public float PRValue(char key) => targets.TryGetValue(key, out var target) ? target.Run() : NoTarget;
}
