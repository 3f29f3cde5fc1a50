namespace Ulvar;

// Command lines as typed by people.
public static partial class Utils
{
    const string EmptyArgument = "\"\"";
    const string EmptyArgumentMark = "~!~";

    /// <summary>
    /// Splits a command line into its arguments. Quotation marks around one are removed, but protect delimiters.
    /// </summary>
    /// <param name="extraDelims">Characters that separate arguments, besides space, tab and comma.</param>
    /// <param name="preserveEmptyStrings">Whether to keep empty arguments in quotation marks, marks included.</param>
    public static string[] SplitArgString(
        string commandLine,
        char[]? extraDelims = null,
        bool preserveEmptyStrings = false
    )
    {
        if (preserveEmptyStrings)
            commandLine = commandLine.Replace(EmptyArgument, EmptyArgumentMark);
        var text = commandLine.ToCharArray();
        MarkEnds(text, extraDelims);
        var arguments = new string(text).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        if (preserveEmptyStrings)
            arguments.Apply(static argument => argument == EmptyArgumentMark ? EmptyArgument : argument);
        return arguments;
    }

    public static bool IsQuote(char c) => c == '"';

    public static bool IsDelim(char c, char[]? extraDelims = null) =>
        c is ' ' or '\t' or ',' || extraDelims?.Contains(c) == true;

    /// <summary>Replaces everything that separates arguments with line feeds.</summary>
    static void MarkEnds(char[] text, char[]? extraDelims)
    {
        var atStart = true;
        for (var i = 0; i < text.Length; i++)
        {
            if (atStart && IsQuote(text[i]))
            {
                var end = ClosingQuote(text, i, extraDelims);
                if (end < 0)
                    return;
                text[i] = text[end] = '\n';
                i = end;
                continue;
            }
            atStart = IsDelim(text[i], extraDelims);
            if (atStart)
                text[i] = '\n';
        }
    }

    /// <summary>The first even quotation mark with a delimiter or the end after it; -1 if there is none.</summary>
    static int ClosingQuote(char[] text, int opening, char[]? extraDelims)
    {
        var even = false;
        for (var i = opening + 1; i < text.Length; i++)
        {
            if (!IsQuote(text[i]))
                continue;
            even = !even;
            if (even && (i == text.Length - 1 || IsDelim(text[i + 1], extraDelims)))
                return i;
        }
        return -1;
    }
}
