namespace Vaskel;

public enum LogKind
{
    Information,
    Warning,
    Error,
    Exception,
}

/// <summary>One line of the log. <paramref name="Trace"/> is the call stack of errors, otherwise empty.</summary>
public readonly record struct LogLine(LogKind Kind, string Text, string Trace, EngineObject? Context);

/// <summary>
/// The engine's log. Any thread may write; listeners receive each line on the thread that wrote it. A listener that
/// fails stops neither the others nor the writer.
/// </summary>
public static class Log
{
    // A listener whose own lines make it log again would never end.
    const int DeepestNesting = 4;

    [ThreadStatic]
    static int nesting;

    public static event Action<LogLine>? Written;

    public static void Info(string text, EngineObject? context = null) =>
        Write(new LogLine(LogKind.Information, text, "", context));

    public static void Warning(string text, EngineObject? context = null) =>
        Write(new LogLine(LogKind.Warning, text, "", context));

    public static void Error(string text, EngineObject? context = null) =>
        Write(new LogLine(LogKind.Error, text, Environment.StackTrace, context));

    public static void Exception(Exception error, EngineObject? context = null)
    {
        var where = context == null ? "" : $" in {context}";
        Write(
            new LogLine(LogKind.Exception, $"{error.GetType().Name}: {error.Message}{where}", error.ToString(), context)
        );
    }

    static void Write(in LogLine line)
    {
        if (nesting >= DeepestNesting)
            return;
        nesting++;
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
        {
            try
            {
                listener(line);
            }
            catch (Exception error)
            {
                Exception(error, line.Context);
            }
        }
        nesting--;
    }
}
