/// <summary>The marker that a command is placed on: the message's source or its destination.</summary>
public enum ScriptSide
{
    /// <summary>The source for triggers, the destination for targets.</summary>
    Usual,
    Source,
    Destination,
}

/// <summary>One command as written: "TYPE_COMMAND:parameters".</summary>
public sealed record ScriptCall(ScriptSide Side, string Type, string Command, string Parameters)
{
    public const string DefaultCommand = "COMMAND";

    public static ScriptCall Read(string text)
    {
        var (side, rest) =
            text.Contains("DEST_") ? (ScriptSide.Destination, text.Replace("DEST_", ""))
            : text.Contains("SOURCE_") ? (ScriptSide.Source, text.Replace("SOURCE_", ""))
            : (ScriptSide.Usual, text);
        var halves = rest.Split([':', '='], 2, StringSplitOptions.RemoveEmptyEntries);
        var words = (halves.FirstOrDefault() ?? "").Split('_', StringSplitOptions.RemoveEmptyEntries);
        return new(
            side,
            words.FirstOrDefault() ?? "",
            words is [_, var command] ? command : DefaultCommand,
            halves.ElementAtOrDefault(1) ?? ""
        );
    }
}

/// <summary>
/// One action of a message string: "trigger->delay->target|target". Everything except the trigger can be left out. The
/// trigger's parameters are the word that starts the action.
/// </summary>
/// <param name="Delay">In seconds, or a range such as "1_3"; empty for no delay.</param>
public sealed record ScriptAction(ScriptCall Trigger, string Delay, List<ScriptCall> Targets)
{
    public static IEnumerable<ScriptAction> AllOf(string messageString) =>
        messageString.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Read);

    static ScriptAction Read(string text) =>
        text.Split("->", StringSplitOptions.RemoveEmptyEntries) switch
        {
            [var trigger, var targets] => new(ScriptCall.Read(trigger), "", Calls(targets)),
            [var trigger, var delay, var targets] => new(ScriptCall.Read(trigger), delay, Calls(targets)),
            _ => new(ScriptCall.Read(text), "", []),
        };

    static List<ScriptCall> Calls(string targets) =>
        [.. targets.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(ScriptCall.Read)];
}
