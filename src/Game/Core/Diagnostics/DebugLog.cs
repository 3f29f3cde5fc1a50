/*
 * Passes developers' messages on to Log. The overloads with arguments build their text in Format
 * and then call the overload that takes a single object, which ends in Write. The compiler drops a
 * call, along with the evaluation of its arguments, wherever the calling code is built without
 * DEBUG, so arguments must not have side effects that the game needs.
 */
using System.Diagnostics;
using System.Globalization;

/// <summary>Writes log lines in development builds only; other builds don't even contain the calls.</summary>
public static class DebugLog
{
    const string DevelopmentBuild = "DEBUG";

    /// <summary>
    /// Has no level of its own: the message comes out as Info.
    /// </summary>
    [Conditional(DevelopmentBuild)]
    public static void Debug(object? message) => Info(message);

    [Conditional(DevelopmentBuild)]
    public static void Debug(string? message, object[]? args) => Info(message, args);

    [Conditional(DevelopmentBuild)]
    public static void Info(object? message) => Write(message, static text => Log.Info(text));

    /// <summary>
    /// "{0} of {1}" with 2 and 5 logs "2 of 5". A null message or null args logs nothing.
    /// </summary>
    [Conditional(DevelopmentBuild)]
    public static void Info(string? message, object[]? args) => Info(Format(message, args));

    [Conditional(DevelopmentBuild)]
    public static void Warning(object? message) => Write(message, static text => Log.Warning(text));

    [Conditional(DevelopmentBuild)]
    public static void Warning(string? message, object[]? args) => Warning(Format(message, args));

    [Conditional(DevelopmentBuild)]
    public static void Error(object? message) => Write(message, static text => Log.Error(text));

    [Conditional(DevelopmentBuild)]
    public static void Error(string? message, object[]? args) => Error(Format(message, args));

    static void Write(object? message, Action<string> write)
    {
        // Null is how Format says that there is nothing to log; an empty text is still written.
        if (message != null)
            write($"{message}");
    }

    /// <summary>Without arguments, the text is used unchanged, including braces.</summary>
    static string? Format(string? message, object[]? args) =>
        message == null || args == null ? null
        : args.Length == 0 ? message
        : string.Format(CultureInfo.InvariantCulture, message, args);
}
