using System.Globalization;
using System.Text;

namespace Ulvar;

/// <summary>Prints records, lists, strings, numbers and booleans as JSON in plain ASCII.</summary>
sealed class SceneText(bool indented)
{
    /// <summary>Writes the word null, where a null reference would write nothing.</summary>
    public static readonly object Null = new();

    readonly StringBuilder text = new();
    int depth;

    public static string Of(object? value, bool indented = false)
    {
        var printer = new SceneText(indented);
        printer.Print(value);
        return printer.text.ToString();
    }

    // Always with a point or an exponent; otherwise, it would be read as a whole number.
    static string Fraction(double number) =>
        number.ToString("G15", CultureInfo.InvariantCulture) is var digits && digits.AsSpan().ContainsAny('.', 'E')
            ? digits
            : digits + ".0";

    static string Escaped(char letter) =>
        letter switch
        {
            '"' or '\\' => $"\\{letter}",
            '\b' => @"\b",
            '\f' => @"\f",
            '\n' => @"\n",
            '\r' => @"\r",
            '\t' => @"\t",
            < ' ' or > '~' => $"\\u{(int)letter:X4}",
            _ => $"{letter}",
        };

    void Print(object? value)
    {
        if (value is SceneRecord record)
            PrintRecord(record);
        else if (value is List<object> items)
            PrintEach('[', items, Print, ']');
        else
            text.Append(
                value switch
                {
                    string words => $"\"{string.Concat(words.Select(Escaped))}\"",
                    bool flag => flag ? "true" : "false",
                    double number => Fraction(number),
                    IFormattable whole => whole.ToString(null, CultureInfo.InvariantCulture),
                    _ => "null",
                }
            );
    }

    void PrintRecord(SceneRecord record)
    {
        var longest = 0;
        PrintEach('{', record, PrintMember, '}');

        void PrintMember((string Key, object Value) member)
        {
            longest = int.Max(longest, member.Key.Length);
            Print(member.Key);
            text.Append(indented ? ": ".PadLeft(longest - member.Key.Length + 3) : ":");
            Print(member.Value);
        }
    }

    void PrintEach<T>(char opening, IEnumerable<T> items, Action<T> print, char closing)
    {
        var any = false;
        text.Append(opening);
        depth++;
        foreach (var item in items)
        {
            text.Append(any ? "," : "");
            NewLine();
            print(item);
            any = true;
        }
        depth--;
        if (any)
            NewLine();
        text.Append(closing);
    }

    void NewLine()
    {
        if (indented)
            text.Append('\n').Append(' ', 4 * depth);
    }
}
