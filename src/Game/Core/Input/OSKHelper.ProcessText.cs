using System.Buffers;
using System.Text;

namespace Ulvar;

// Cleans typed text: limits its length, breaks long words, removes excluded characters, and copies tags unchanged.
public sealed partial class OSKHelper
{
    const int LongestElement = 8; // a letter with its marks; any further marks are dropped

    readonly Stack<FormatFlags> tagStack = new();
    StringBuilder output = null!;
    int wordBudget; // the most characters allowed since the last break
    int breakMark; // the index of the last break in the output
    bool noBreak; // inside a format without line breaks

    [Flags]
    enum FormatFlags
    {
        FormatDefault = 0,
        FormatNoBR = 2,
        FormatPop = 4,
    }

    public string ProcessText(string text) => Clean(text, maxLength);

    string Clean(string text, int longest)
    {
        output = Utils.GetStrBuf();
        wordBudget = maxWordLength;
        breakMark = 0;
        noBreak = false;
        tagStack.Clear();
        tagStack.Push(FormatFlags.FormatDefault);
        var before = default(ReadOnlySpan<char>);
        for (var i = 0; i < text.Length; i++)
        {
            var start = i;
            var element = NextElement(text, ref i, out var ch);
            if (output.Length + element.Length > longest)
                break;
            if (ch == ' ')
                breakMark = output.Length + 1;
            else if (WrapsBetween(before, element))
                breakMark = output.Length;
            before = element;
            if (!richText || ch != '<' || !TryCopyTag(text, start, ref i))
                AddElement(element, ch);
        }
        return output.ToString();
    }

    /// <summary>Replaces everything that isn't ASCII with question marks, which are always allowed.</summary>
    public static void PurgeUnicodeCharacters(string unicodeText, out string asciiText) =>
        asciiText = Encoding.ASCII.GetString(Encoding.ASCII.GetBytes(unicodeText));

    public static void PurgeNonDigits(ref string asciiText) => asciiText = string.Concat(asciiText.Where(char.IsDigit));

    /// <summary>A character with its marks, or a symbol of several code points. Moves the index to its end.</summary>
    static ReadOnlySpan<char> NextElement(string text, scoped ref int index, out int ch)
    {
        var start = index;
        if (UIFontManager.SplitMultiCodePointString(text, ref index, out ch, text.Length - 1) is { } sign)
            return sign;
        var length = Utils.GetNextTextElementLength(text, start, out _);
        index = start + length - 1;
        return text.AsSpan(start, Math.Min(length, LongestElement));
    }

    /// <summary>Whether a line can break here without a space, as in Chinese or between emojis.</summary>
    static bool WrapsBetween(ReadOnlySpan<char> before, ReadOnlySpan<char> element)
    {
        Rune.DecodeLastFromUtf16(before, out var last, out _);
        Rune.DecodeFromUtf16(element, out var first, out _);
        return (
                LineBreaks.IsUnspaced(Scripts.Of(first.Value), first.Value, last.Value)
                || (IsPicture(before) && IsPicture(element))
            ) && LineBreaks.CanLineBreak(Scripts.Of(first.Value), first.Value, last.Value);
    }

    static bool IsPicture(ReadOnlySpan<char> element)
    {
        Rune.DecodeFromUtf16(element, out var first, out _);
        return UIFontManager.IsEmojiCodepoint(first.Value, element.ToString());
    }

    void AddElement(ReadOnlySpan<char> element, int ch)
    {
        if (IsExcluded(element))
            return;
        if (!noBreak && output.Length + element.Length - breakMark >= wordBudget)
            Break();
        if (digitsOnly && (ch > char.MaxValue || !char.IsDigit((char)ch)))
            return;
        if (forceUpperCase)
            output.Append(element.ToString().ToUpperInvariant());
        else
            output.Append(element);
    }

    bool IsExcluded(ReadOnlySpan<char> element)
    {
        if (blackList == null)
            return false;
        if (element.Length > 1 && excludeEmojis)
            return true;
        var whole = Rune.DecodeFromUtf16(element, out var first, out _) == OperationStatus.Done;
        return !blackList.IsValid(whole ? first.Value : element[0]);
    }

    void Break()
    {
        output.Append(' ');
        breakMark = output.Length;
        wordBudget = maxWordLength;
    }

    /// <summary>Copies a tag and moves to its end. False if the bracket is an ordinary character.</summary>
    bool TryCopyTag(string text, int start, ref int index)
    {
        if (start + 1 == text.Length)
        {
            output.Append('<');
            return true;
        }
        var (change, mostAfterKind) = TagKind(text[start + 1]);
        if (mostAfterKind >= 0)
        {
            PushFormat(change);
            noBreak = tagStack.Peek().HasFlag(FormatFlags.FormatNoBR);
        }
        if (noBreak)
            return false;

        index = EndOfTag(text, start, mostAfterKind);
        output.Append(text, start, index - start + 1);
        wordBudget += index - start + 1;
        return true;
    }

    /// <summary>How the tag changes the format, and how many characters may follow its first; -1 if unknown.</summary>
    static (FormatFlags Change, int MostAfterKind) TagKind(char kind) =>
        kind switch
        {
            '!' => (FormatFlags.FormatNoBR, 0),
            '#' or '\uFF03' => (FormatFlags.FormatDefault, 8),
            'f' => (FormatFlags.FormatDefault, 2),
            'i' => (FormatFlags.FormatDefault, 0),
            'b' => (FormatFlags.FormatDefault, 1),
            's' => (FormatFlags.FormatDefault, 3),
            '?' => (FormatFlags.FormatDefault, 99),
            '/' => (FormatFlags.FormatPop, 0),
            _ => (FormatFlags.FormatDefault, -1),
        };

    void PushFormat(FormatFlags change)
    {
        if (!change.HasFlag(FormatFlags.FormatPop))
            tagStack.Push(change | tagStack.Peek());
        else if (tagStack.Count > 1)
            tagStack.Pop();
    }

    /// <summary>Breaks before a tag that would make a word too long. An unclosed tag extends to the end.</summary>
    int EndOfTag(string text, int start, int mostAfterKind)
    {
        var from = start + 1;
        var end = text.IndexOf('>', from, Math.Min(text.Length - from, mostAfterKind + 2));
        if (end >= 0)
        {
            if (start >= wordBudget + breakMark)
                Break();
            return end;
        }
        if (text.Length - breakMark >= wordBudget + mostAfterKind + 1)
        {
            if (start >= 2 && text[start - 1] == '<' && output.Length > 0)
            {
                output.Insert(output.Length - 1, ' ');
                breakMark = output.Length - 1;
            }
            else
            {
                Break();
            }
        }
        return text.Length - 1;
    }
}
