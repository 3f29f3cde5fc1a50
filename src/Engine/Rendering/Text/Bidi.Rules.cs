/*
 * Works out levels 0 to 2 for a line by giving each code point a kind and then narrowing the kinds
 * down in steps. ReadFigures settles numbers first and leaves only Left, Right, the two digit
 * kinds and Neutral. MatchBrackets relies on that, and what is still neutral afterwards takes its
 * direction from its neighbours. The order of these steps matters, since each one reads the kinds
 * that the one before it wrote.
 */
using System.Globalization;

namespace Vaskel;

// Unicode's rules for mixed directions, except for the marks that open and close an embedded one: those need FriBidi.
public static partial class Bidi
{
    /// <summary>
    /// Openers have even places and each closer follows its opener, which MatchBrackets uses to
    /// pair them.
    /// </summary>
    const string Brackets = "()[]{}";
    const char LeftToRightMark = '\u200E'; // counts as an invisible letter, like the next one
    const char RightToLeftMark = '\u200F';

    /// <summary>
    /// The order counts: ReadFigures compares with Arabic and Right to tell letters from the rest.
    /// </summary>
    enum Kind : byte
    {
        Left,
        Right,
        Arabic, // letters that make the digits after them Arabic
        Digit,
        ArabicDigit,
        Joiner, // joins two numbers, like a comma
        Dash, // the same, but not between Arabic numbers
        Sign, // belongs to a number beside it, like a currency sign
        Neutral,
    }

    /// <summary>Does the same as <see cref="FindLevels"/>, but never uses FriBidi.</summary>
    public static void FindLevelsByRules(ReadOnlySpan<int> codePoints, Span<byte> levels, bool rightToLeft = false)
    {
        var own = rightToLeft ? Kind.Right : Kind.Left;
        var kinds = new Kind[codePoints.Length];
        // Marks and invisible formatting copy the kind before them, so an accent doesn't split a
        // word or number. At the start of the line there is nothing to copy.
        for (var i = 0; i < kinds.Length; i++)
            kinds[i] =
                !Follows(codePoints[i]) ? KindOf(codePoints[i])
                : i > 0 ? kinds[i - 1]
                : Kind.Neutral;
        ReadFigures(kinds, own);
        MatchBrackets(codePoints, kinds, own);
        // Each run of neutrals takes the direction that both its sides share, or else the line's
        // own. The ends of the line count as its own direction. If no neutral is at start, the
        // range is empty and nothing is filled.
        for (int start = 0, end; start < kinds.Length; start = end + 1)
        {
            for (end = start; end < kinds.Length && kinds[end] == Kind.Neutral; end++) { }
            var before = DirectionAt(kinds, start - 1, own);
            kinds.AsSpan(start..end).Fill(before == DirectionAt(kinds, end, own) ? before : own);
        }
        // In a left-to-right line, "abc", a Hebrew word and "12" get 0, 1 and 2: the digits stay
        // Digit after the Hebrew. The space before the Hebrew gets 0, as its sides differ, and the
        // one after it gets 1, as digits count as right-to-left there.
        for (var i = 0; i < kinds.Length; i++)
            levels[i] = (byte)(
                kinds[i] == Kind.Right ? 1
                : kinds[i] == Kind.Left && !rightToLeft ? 0
                : 2
            );
    }

    /// <summary>Finds what belongs to a number, and joins the number to any left-to-right word before it.</summary>
    /// <param name="own">The line's own direction.</param>
    static void ReadFigures(Span<Kind> kinds, Kind own)
    {
        var last = own;
        foreach (ref var kind in kinds)
        {
            if (kind <= Kind.Arabic)
                last = kind;
            else if (kind == Kind.Digit && last == Kind.Arabic)
                kind = Kind.ArabicDigit;
        }
        // A single separator joins two numbers of the same kind: "1,5" becomes three digits, while
        // "1,,5" keeps its commas, because neither has digits on both sides.
        for (var i = 1; i < kinds.Length - 1; i++)
        {
            var joined = kinds[i - 1] == kinds[i + 1] ? kinds[i - 1] : Kind.Neutral;
            if (
                kinds[i] is Kind.Joiner or Kind.Dash
                && (joined, kinds[i]) is (Kind.Digit, _) or (Kind.ArabicDigit, Kind.Joiner)
            )
                kinds[i] = joined;
        }
        // Going forwards carries digits over a run of signs after a number, as in "5%%"; the loop
        // after it goes backwards for signs in front, as in "$$5".
        for (var i = 1; i < kinds.Length; i++)
            kinds[i] = kinds[i] == Kind.Sign && kinds[i - 1] == Kind.Digit ? Kind.Digit : kinds[i];
        for (var i = kinds.Length - 2; i >= 0; i--)
            kinds[i] = kinds[i] == Kind.Sign && kinds[i + 1] == Kind.Digit ? Kind.Digit : kinds[i];
        last = own;
        foreach (ref var kind in kinds)
        {
            // Separators and signs that joined no number become neutral only now, as the loops
            // above still had to recognise them. A digit turns Left if the last letter was, or if
            // the line is left-to-right and none came before.
            kind = kind switch
            {
                Kind.Arabic => Kind.Right,
                Kind.Joiner or Kind.Dash or Kind.Sign => Kind.Neutral,
                Kind.Digit when last == Kind.Left => Kind.Left,
                _ => kind,
            };
            last = kind <= Kind.Right ? kind : last;
        }
    }

    /// <summary>Gives both brackets of a pair the direction of their contents.</summary>
    static void MatchBrackets(ReadOnlySpan<int> codePoints, Span<Kind> kinds, Kind own)
    {
        var open = new Stack<(int Place, int Bracket)>();
        var pairs = new List<(int Open, int Close)>();
        for (var i = 0; i < codePoints.Length; i++)
        {
            // The limit comes before the cast, which would cut 0x10028 down to 0x28, an opening
            // bracket.
            var bracket = codePoints[i] <= '}' ? Brackets.IndexOf((char)codePoints[i]) : -1;
            if (bracket < 0 || kinds[i] != Kind.Neutral)
                continue;
            if (bracket % 2 == 0)
                open.Push((i, bracket));
            else if (open.Any(opened => opened.Bracket == bracket - 1))
            {
                // Openers inside the pair that were never closed are dropped: in "([)" the round
                // brackets match and the square one stays neutral.
                while (open.Peek().Bracket != bracket - 1)
                    open.Pop();
                pairs.Add((open.Pop().Place, i));
            }
        }
        // Pairs were found in the order of their closers. Sorted by opener, outer ones are settled
        // first, so that an inner pair can see the direction of the bracket around it.
        foreach (var (first, last) in pairs.OrderBy(static pair => pair.Open))
        {
            var inside = kinds[(first + 1)..last];
            // Brackets around nothing but neutrals stay neutral, and are filled with their
            // surroundings later.
            if (!inside.ContainsAnyExcept(Kind.Neutral))
                continue;
            var before = first - 1;
            while (before >= 0 && kinds[before] == Kind.Neutral)
                before--;
            var other = own == Kind.Left ? Kind.Right : Kind.Left;
            var holdsOwn = own == Kind.Left ? inside.Contains(own) : inside.ContainsAnyExcept(Kind.Neutral, Kind.Left);
            // The other direction wins only if the contents hold nothing of the line's own and the
            // text before the pair runs the other way too. In a left-to-right line, brackets
            // around Hebrew turn Right after a Hebrew word, but stay Left after an English one.
            var kind = holdsOwn || DirectionAt(kinds, before, own) == own ? own : other;
            foreach (var bracket in (ReadOnlySpan<int>)[first, last])
            {
                kinds[bracket] = kind;
                // Marks on a bracket copied Neutral from it earlier, so they have to change with
                // it.
                for (var i = bracket + 1; i < kinds.Length && Follows(codePoints[i]); i++)
                    kinds[i] = kind;
            }
        }
    }

    /// <summary>Numbers count as part of the right-to-left text around them.</summary>
    static Kind DirectionAt(ReadOnlySpan<Kind> kinds, int at, Kind own) =>
        at < 0 || at >= kinds.Length ? own
        : kinds[at] is Kind.Right or Kind.Digit or Kind.ArabicDigit ? Kind.Right
        : Kind.Left;

    static bool Follows(int codePoint) =>
        IsMark(codePoint)
        || (
            CharUnicodeInfo.GetUnicodeCategory(codePoint) == UnicodeCategory.Format
            && codePoint is not (LeftToRightMark or RightToLeftMark)
        );

    /// <summary>
    /// The order of the cases matters. The Arabic comma 0x060C and the signs 0x066A to 0x066C also
    /// pass IsRightToLeft, and would count as Arabic letters if that case came first. The
    /// left-to-right mark would end up Neutral without a case of its own.
    /// </summary>
    static Kind KindOf(int codePoint) =>
        codePoint switch
        {
            (>= '0' and <= '9') or (>= 0x06F0 and <= 0x06F9) => Kind.Digit,
            (>= 0x0660 and <= 0x0669) or 0x066B or 0x066C => Kind.ArabicDigit,
            LeftToRightMark => Kind.Left,
            '+' or '-' => Kind.Dash,
            ',' or '.' or '/' or ':' or 0x00A0 or 0x060C => Kind.Joiner,
            '#' or '$' or '%' or (>= 0x00A2 and <= 0x00A5) or 0x00B0 or 0x00B1 or 0x066A or (>= 0x20A0 and <= 0x20CF) =>
                Kind.Sign,
            _ when IsRightToLeft(codePoint) => codePoint
                is (>= 0x0600 and <= 0x07BF)
                    or (>= 0x0860 and <= 0x08FF)
                    or (>= 0xFB50 and <= 0xFEFC)
                ? Kind.Arabic
                : Kind.Right,
            _ => CharUnicodeInfo.GetUnicodeCategory(codePoint) switch
            {
                <= UnicodeCategory.OtherLetter or UnicodeCategory.SpacingCombiningMark => Kind.Left,
                UnicodeCategory.DecimalDigitNumber or UnicodeCategory.LetterNumber => Kind.Left,
                _ => Kind.Neutral,
            },
        };
}
