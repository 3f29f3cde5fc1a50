using System.Globalization;

/// <summary>
/// Parses the expressions in data files. All operators stand between their operands. The later an operator comes in
/// <see cref="Operators"/>, the more tightly it binds; among equal ones, the rightmost comes first. Comparisons
/// therefore need brackets around them.
/// </summary>
sealed class ExpressionCompiler(IReadOnlyDictionary<char, Func<float>> variables)
{
    const string Operators = "-+/*^%<>=.'#&|";

    /// <summary>No real condition is nearly this long; a longer text comes from a damaged file.</summary>
    public const int LongestText = 1 << 16;

    const char NoKey = default;

    readonly List<ExpressionProgram.Step> steps = [];
    readonly Stack<int> operands = new(); // the index of each operand's first step
    readonly Stack<char> operators = new(); // operators still waiting for their right operand
    readonly Stack<Group> groups = new();
    int mostOperands;
    char waitingKey; // the variable to be compared with the next number or group

    /// <summary>The state when a bracket was opened.</summary>
    readonly record struct Group(int Steps, int Operands, int Operators, char WaitingKey);

    /// <summary>The first number or group after each variable: in most conditions, the value to reach.</summary>
    public Dictionary<char, ExpressionProgram> Targets { get; } = [];

    /// <exception cref="FormatException">The text is no expression.</exception>
    public ExpressionProgram Compile(string text)
    {
        if (text.Length > LongestText)
            throw new FormatException("Longer than any expression");
        var rest = text.Replace(" ", "").AsSpan();
        Open();
        while (!rest.IsEmpty)
        {
            var symbol = Symbol(rest, out var length);
            if (symbol == default)
            {
                while (length < rest.Length && Symbol(rest[length..], out _) == default)
                    length++;
                AddOperand(rest[..length]);
            }
            else if (symbol == '(')
            {
                Open();
            }
            else if (symbol == ')')
            {
                if (groups.Count == 1)
                    throw Mismatch();
                Close();
            }
            else
            {
                AddOperator(symbol);
            }
            rest = rest[length..];
        }
        if (groups.Count > 1)
            throw Mismatch();
        Close();
        return new ExpressionProgram([.. steps], mostOperands);
    }

    /// <summary>The operator or bracket at the start of a text, if any; those of two characters as one.</summary>
    static char Symbol(ReadOnlySpan<char> text, out int length)
    {
        length = 2;
        switch (text)
        {
            case ['<', '=', ..]:
                return '\'';
            case ['>', '=', ..]:
                return '#';
            case ['!', '=', ..]:
                return '.';
            case ['=', '=', ..] or ['&', '&', ..] or ['|', '|', ..]:
                return text[0];
        }
        length = 1;
        return text[0] is '(' or ')' || Operators.Contains(text[0]) ? text[0] : default;
    }

    void AddOperand(ReadOnlySpan<char> token)
    {
        if (variables.TryGetValue(token[0], out var variable))
        {
            AddOperand(new ExpressionProgram.Step(Variable: variable));
            waitingKey = token[0];
            return;
        }
        if (!float.TryParse(token, NumberStyles.None, CultureInfo.InvariantCulture, out var number))
            throw new FormatException($"'{ExpressionEval.Shortened(token.ToString())}' is not a number");
        AddOperand(new ExpressionProgram.Step(Number: number));
        SetTarget(waitingKey, steps.Count - 1);
        waitingKey = NoKey;
    }

    void AddOperand(ExpressionProgram.Step step)
    {
        operands.Push(steps.Count);
        mostOperands = int.Max(mostOperands, operands.Count);
        steps.Add(step);
    }

    void AddOperator(char symbol)
    {
        while (
            operators.Count > groups.Peek().Operators && Operators.IndexOf(symbol) < Operators.IndexOf(operators.Peek())
        )
            Join();
        operators.Push(symbol);
    }

    /// <summary>Combines the last two operands with the last operator.</summary>
    void Join()
    {
        if (operands.Count < groups.Peek().Operands + 2)
            throw new FormatException($"An operand of {operators.Peek()} is missing");
        operands.Pop();
        steps.Add(new ExpressionProgram.Step(operators.Pop()));
    }

    void Open()
    {
        groups.Push(new Group(steps.Count, operands.Count, operators.Count, waitingKey));
        waitingKey = NoKey;
    }

    void Close()
    {
        var group = groups.Peek();
        while (operators.Count > group.Operators)
            Join();
        if (operands.Count == group.Operands)
            throw new FormatException("Nothing to compute");
        // If several operands stand side by side, the last one is the value.
        steps.RemoveRange(group.Steps, operands.Peek() - group.Steps);
        while (operands.Count > group.Operands)
            operands.Pop();
        operands.Push(group.Steps);
        SetTarget(group.WaitingKey, group.Steps);
        waitingKey = NoKey;
        groups.Pop();
    }

    void SetTarget(char key, int firstStep)
    {
        if (key != NoKey)
            Targets[key] = new ExpressionProgram([.. steps[firstStep..]], mostOperands);
    }

    static FormatException Mismatch() => new("Mis-matched parentheses in expression");
}
