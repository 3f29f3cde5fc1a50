/*
 * Times a compiled condition against the evaluation of its text, and checks that the compiled one
 * allocates nothing. Both measures get it from Compile, which fills a context with parameters and
 * remaps the goal to one-letter variables that are read through delegates.
 */
namespace Vaskel.Bench.Anim;

/// <summary>Conditions that are asked again and again while a mission runs.</summary>
public static class ExpressionMeasures
{
    const string Goal = "(kills>=5)&&(headshots>=2)&&(alarms=0)";

    /// <summary>
    /// Passes while the compiled form needs at most a fifth of the text's time.
    /// </summary>
    public static Result A_compiled_expression_against_its_text()
    {
        var compiled = Compile(out var context);
        var sum = 0f;
        return Measures.Compare(
            () => sum += compiled.Evaluate(),
            () => sum += ExpressionEvaluator.Evaluate(Goal, context),
            limit: 1 / 5d,
            runs: 3000,
            repeats: 200
        );
    }

    public static Result Allocation_of_a_compiled_one()
    {
        var compiled = Compile(out _);
        return Result.NoBytes(Measures.Allocated(() => compiled.Evaluate()));
    }

    static DynamicExpressionEval Compile(out ExpressionContext context)
    {
        context = new ExpressionContext();
        // Both values meet their comparisons, so even an evaluator that stops at the first false
        // part gets as far as the alarms.
        context.SetParameterValue("kills", 7);
        context.SetParameterValue("headshots", 3);
        var variables = new Dictionary<char, Func<float>>();
        return new(ExpressionEvaluator.RemapToDynamic(Goal, context, variables, []), variables, Goal);
    }
}
