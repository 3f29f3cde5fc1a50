namespace Vaskel.Bench.Anim;

/// <summary>Conditions that are asked again and again while a mission runs.</summary>
public static class ExpressionMeasures
{
    const string Goal = "(kills>=5)&&(headshots>=2)&&(alarms=0)";
    const int Times = 20_000;

    public static Result A_compiled_expression_against_its_text()
    {
        var context = new ExpressionContext();
        context.SetParameterValue("kills", 7);
        context.SetParameterValue("headshots", 3);
        var variables = new Dictionary<char, Func<float>>();
        var text = ExpressionEvaluator.RemapToDynamic(Goal, context, variables, []);
        var compiled = new DynamicExpressionEval(text, variables, Goal);

        var sum = 0f;
        var ours = Measures.Best(
            () =>
            {
                for (var i = 0; i < Times; i++)
                    sum += compiled.Evaluate();
            },
            runs: 200
        );
        var baseline = Measures.Best(
            () =>
            {
                for (var i = 0; i < Times; i++)
                    sum += ExpressionEvaluator.Evaluate(Goal, context);
            },
            runs: 200
        );
        return new Result(ours, baseline, Limit: 1 / 5d);
    }
}
