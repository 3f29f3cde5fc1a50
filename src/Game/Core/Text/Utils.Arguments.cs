namespace Ulvar;

// Command lines as people type them.
public static partial class Utils
{
    const string EmptyArgument = "\"\"";
    const string EmptyArgumentMark = "~!~";

    /// <summary>
    /// Splits a command line into its arguments. Quotation marks around a whole argument go, and keep delimiters in it.
    /// </summary>
    /// <param name="extraDelims">Characters that separate arguments beside space, tab and comma.</param>
    /// <param name="preserveEmptyStrings">Whether an empty argument in quotation marks counts, and stays in them.</param>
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

    /// <summary>Puts a line feed in the place of everything that separates arguments.</summary>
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

    /// <summary>An argument ends at the first even quotation mark that a delimiter or nothing follows; or else never.</summary>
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
