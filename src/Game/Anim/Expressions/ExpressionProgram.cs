/// <summary>An expression in the order of evaluation: operands first, then the operator that combines them.</summary>
sealed class ExpressionProgram(ExpressionProgram.Step[] steps, int mostOperands)
{
    readonly float[] operands = new float[mostOperands];

    /// <summary>Pushes a variable's value or a number, or, with an operator, combines the last two values.</summary>
    public readonly record struct Step(char Operator = default, Func<float>? Variable = null, float Number = 0);

    public float Run()
    {
        var operands = this.operands;
        var count = 0;
        foreach (ref readonly var step in steps.AsSpan())
        {
            if (step.Operator == default)
            {
                operands[count++] = step.Variable == null ? step.Number : step.Variable();
            }
            else
            {
                count--;
                operands[count - 1] = Apply(step.Operator, operands[count - 1], operands[count]);
            }
        }
        return operands[0];
    }

    static float Apply(char symbol, float a, float b) =>
        symbol switch
        {
            '-' => a - b,
            '+' => a + b,
            '/' => a / b,
            '*' => a * b,
            '^' => MathF.Pow(a, b),
            '%' => a % b,
            '<' => a < b ? 1 : 0,
            '>' => a > b ? 1 : 0,
            '=' => a == b ? 1 : 0,
            '.' => a == b ? 0 : 1,
            '\'' => a <= b ? 1 : 0,
            '#' => a >= b ? 1 : 0,
            '&' => a == 1 && b == 1 ? 1 : 0,
            '|' => a == 1 || b == 1 ? 1 : 0,
            _ => throw new InvalidOperationException($"No operator {symbol}"),
        };
}
