/// <summary>
/// An expression that is parsed once and then follows its variables, each of which is a single letter. An invalid text,
/// or one without a finite value, logs one line and gives 0.
/// </summary>
public sealed class DynamicExpressionEval
{
    /// <summary>The result of <see cref="PRValue"/> for a variable that isn't compared with anything.</summary>
    const float NoTarget = 9999;

    readonly ExpressionProgram? program;
    readonly Dictionary<char, ExpressionProgram> targets = [];
    readonly string asWritten;

    /// <param name="expression">The text with letters for its names.</param>
    /// <param name="variables">Reads the value of each letter.</param>
    /// <param name="asWritten">The text with its names, for the log.</param>
    public DynamicExpressionEval(string expression, IReadOnlyDictionary<char, Func<float>> variables, string asWritten)
    {
        this.asWritten = asWritten;
        var compiler = new ExpressionCompiler(variables);
        try
        {
            program = compiler.Compile(expression);
            targets = compiler.Targets;
        }
        catch (FormatException error)
        {
            Fail(error.Message);
        }
    }

    /// <summary>The first error; null if there was none.</summary>
    public string? Failure { get; private set; }

    public float Evaluate()
    {
        var value = program?.Run() ?? 0;
        if (float.IsFinite(value))
            return value;
        if (Failure == null)
            Fail(ExpressionEval.NotFinite);
        return 0;
    }

    /// <summary>The present value of what a variable is compared with: the first number or group that follows it.</summary>
    public float PRValue(char key) => targets.TryGetValue(key, out var target) ? target.Run() : NoTarget;

    void Fail(string reason)
    {
        Failure = reason;
        ExpressionEval.ReportCompiled(asWritten, reason);
    }
}
