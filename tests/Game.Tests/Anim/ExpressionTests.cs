/*
 * Checks how expression texts are read and worked out in two ways: ExpressionEvaluator.Evaluate
 * takes a text and a context and answers at once, while RemapToDynamic turns the names of a text
 * into letters for a DynamicExpressionEval that can be asked again and again. xUnit makes a new
 * instance for each test case, so the context and the log start fresh every time. The log catches
 * what is reported, and the tests count its lines: a good text is to leave none, a broken one a
 * single line and the value 0.
 */
namespace Vaskel.Tests.Anim;

public sealed class ExpressionTests : IDisposable
{
    readonly ExpressionContext context = new();
    readonly HeardLog log = new();

    public void Dispose() => log.Dispose();

    /// <summary>
    /// The odd results follow from the order of binding. Plus is tighter than minus, so 10-4+3 is
    /// 10-(4+3) = 3. 0&gt;=1&amp;&amp;5&gt;=2 is 0&gt;=((1&amp;&amp;5)&gt;=2): 1&amp;&amp;5 is 0
    /// because 5 is not 1, then 0&gt;=2 is 0, and 0&gt;=0 is 1.
    /// </summary>
    [Theory]
    [InlineData("10-4+3", 3)] // the further right in the table of operators, the tighter
    [InlineData("8/2/2", 8)] // and of two equal ones the right one first
    [InlineData("2^3^2", 512)]
    [InlineData("1+2*3", 7)]
    [InlineData("2*3+1", 7)]
    [InlineData("7%3", 1)]
    [InlineData("1+1>=2", 1)]
    [InlineData("(1+1)>=2", 1)]
    [InlineData("0>=1&&5>=2", 1)]
    [InlineData("(0>=1)&&(5>=2)", 0)]
    [InlineData("2&&1", 0)] // only exactly 1 is true
    [InlineData("2||0", 0)]
    [InlineData("0|1", 1)]
    [InlineData("5 > = 3", 1)]
    [InlineData("1==1", 1)]
    [InlineData("1!=1", 0)]
    [InlineData("(2<3)+(3<=3)+(3>3)+(2=2)", 3)]
    [InlineData("1.5", 1)] // the short form of 1 != 5
    [InlineData("(1)(2)", 2)] // of several values the last counts
    [InlineData("5-((1)(2)(3))", 2)]
    [InlineData("(1/0)>5", 1)]
    [InlineData("", 0)]
    public void Operators_bind_by_their_own_table(string text, float value)
    {
        Assert.Equal(value, ExpressionEvaluator.Evaluate(text, context));
        Assert.Empty(log);
    }

    /// <summary>
    /// Shared by both theories about broken texts. The long ones ask that deep nesting ends in a
    /// log line and not in a stack overflow, which .NET can't catch and which would take the whole
    /// test run down. They count as broken even where the brackets match.
    /// </summary>
    public static TheoryData<string> Broken =>
        [
            "-1",
            "3--2",
            "3-",
            "()",
            "((1)",
            "1)",
            "1)+2",
            ")(",
            "   ",
            "x>=3",
            "1!2",
            "1===1",
            "1/0",
            "0/0",
            new string('(', 100_000),
            new string('(', 100_000) + "1" + new string(')', 100_000),
            string.Concat(Enumerable.Repeat("1+", 500_000)) + "1",
            string.Concat(Enumerable.Repeat("unknown+", 125_000)) + "1",
        ];

    /// <summary>
    /// Without enumeration at discovery the huge strings are built only when the theory runs and
    /// are not listed as separate cases.
    /// </summary>
    [Theory]
    [MemberData(nameof(Broken), DisableDiscoveryEnumeration = true)]
    public void Broken_texts_log_one_short_line_and_give_0(string text)
    {
        Assert.Equal(0, ExpressionEvaluator.Evaluate(text, context));

        var line = Assert.Single(log);
        Assert.StartsWith("ExpressionEval exception: ", line);
        // The prefix alone has 26 characters, so 30 asks for some reason behind it, and 400 asks
        // that a text of a million characters is cut.
        Assert.InRange(line.Length, 30, 400);
    }

    [Fact]
    public void Names_stand_for_values_or_for_what_the_owner_answers()
    {
        // The function answers for names without a set value. It would give 0 for kills, so the 1
        // below also proves that the set 3 goes first: (3>=3)&&(1=1)&&(0=0).
        var context = new ExpressionContext(name => name.StartsWith('`') ? 1 : 0);
        context.SetParameterValue("kills", 3);

        Assert.Equal(1, ExpressionEvaluator.Evaluate("(kills>=3)&&(`sniper_card=1)&&(kills2=0)", context));
        Assert.Equal(
            ["kills", "`sniper_card", "kills"],
            ExpressionEvaluator.ExtractParameters("kills+`sniper_card*kills", context)
        );
        Assert.Empty(log);
        // The context of the field has no such function, so an unknown name is an error here.
        Assert.Equal(0, ExpressionEvaluator.Evaluate("never_heard_of", this.context));
        Assert.Single(log);
    }

    [Fact]
    public void A_text_is_worked_out_anew_only_for_a_new_version_of_the_values()
    {
        context.SetParameterValue("kills", 3);
        Assert.Equal(3, ExpressionEvaluator.Evaluate("kills", context));
        context.SetParameterValue("kills", 4);
        // Setting a value leaves the remembered result in place; only InvalidateVersion makes the
        // text be worked out again.
        Assert.Equal(3, ExpressionEvaluator.Evaluate("kills", context));
        context.InvalidateVersion();
        Assert.Equal(4, ExpressionEvaluator.Evaluate("kills", context));
    }

    /// <summary>
    /// With K = 3, L = 4 and M = 5, the target is the number to the right of the variable's
    /// operator, or 9999 if there is none: 5&lt;=K has K on the right, and K&gt;=L compares with
    /// another variable. K+1&gt;=M is 3+(1&gt;=5) = 3, and its K gets the 1 behind the plus.
    /// </summary>
    [Theory]
    [InlineData("K>=5", 0, 5, 9999)] // value, what K and L are compared with
    [InlineData("K>=(L+2)", 0, 6, 2)]
    [InlineData("5<=K", 0, 9999, 9999)]
    [InlineData("K>=L", 0, 9999, 9999)]
    [InlineData("(K>=2)&&(L>=4)", 1, 2, 4)]
    [InlineData("K-L+M", -6, 9999, 9999)]
    [InlineData("K+1>=M", 3, 1, 9999)]
    public void Compiled_expressions_know_what_their_variables_are_compared_with(
        string text,
        float value,
        float targetOfK,
        float targetOfL
    )
    {
        var variables = new Dictionary<char, Func<float>>
        {
            ['K'] = () => 3,
            ['L'] = () => 4,
            ['M'] = () => 5,
        };
        var compiled = new DynamicExpressionEval(text, variables, text);

        Assert.Equal(value, compiled.Evaluate());
        Assert.Equal(targetOfK, compiled.PRValue('K'));
        Assert.Equal(targetOfL, compiled.PRValue('L'));
    }

    [Fact]
    public void A_mission_goal_follows_its_counters_and_shows_its_target()
    {
        const string goal = "(kills>=5)&&(alarms=0)";
        var compiled = Compile(goal, "kills:progress");

        Assert.Equal(0, compiled.Evaluate());
        // The compiled goal reads the counters at each call, with no InvalidateVersion. Popping
        // drops the 5 again, so the goal falls back from 1 to 0.
        context.PushParameterMap();
        context.SetParameterValue("kills", 5);
        Assert.Equal(1, compiled.Evaluate());
        context.PopParameterMap();
        var before = GC.GetAllocatedBytesForCurrentThread();
        // The value is kept and compared later, so that nothing of that assertion falls between
        // the two readings.
        var value = compiled.Evaluate();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal(0, value);

        // The capture kills:progress files the letter of kills under progress; a label without a
        // capture gives the character 0.
        Assert.Equal(5, compiled.PRValue(context.CapturedRValueRemap(goal, "progress")));
        Assert.Equal('0', context.CapturedRValueRemap(goal, "never asked for"));
    }

    [Theory]
    [MemberData(nameof(Broken), DisableDiscoveryEnumeration = true)]
    public void A_broken_goal_logs_one_short_line_and_is_never_met(string goal)
    {
        var compiled = Compile(goal);

        // Evaluating a second time must not add another line to the one already logged.
        Assert.Equal((0, 0), (compiled.Evaluate(), compiled.Evaluate()));
        var line = Assert.Single(log);
        Assert.Contains($" : '{goal[..Math.Min(goal.Length, 20)]}", line);
        Assert.InRange(line.Length, 30, 400);
    }

    [Fact]
    public void A_captured_name_that_stands_twice_shows_its_first_target()
    {
        const string goal = "(kills>=3)&&(kills<10)";

        // The target can be asked for before any Evaluate.
        Assert.Equal(3, Compile(goal, "kills:progress").PRValue(context.CapturedRValueRemap(goal, "progress")));
    }

    [Fact]
    public void One_context_has_letters_for_52_names()
    {
        context.SetParameterValue("kills", 1);

        // Each place where a name stands takes a letter of its own, even for the same name, and a
        // later text of the same context goes on counting. After 52 times kills the next text
        // finds no letter left.
        Assert.Equal(52, Compile(string.Join('+', Enumerable.Repeat("kills", 52))).Evaluate());
        Assert.Equal(0, Compile("kills").Evaluate());
        Assert.Single(log);
    }

    DynamicExpressionEval Compile(string goal, params List<string> captures)
    {
        var variables = new Dictionary<char, Func<float>>();
        // RemapToDynamic fills the dictionary, and as an argument it runs before the constructor
        // does.
        return new(ExpressionEvaluator.RemapToDynamic(goal, context, variables, captures), variables, goal);
    }
}
