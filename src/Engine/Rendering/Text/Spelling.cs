using System.Text;
using HarfBuzzSharp;

namespace Vaskel;

/// <summary>Compares texts as readers do. The runtime has no language tables, so it compares code points.</summary>
public static class Spelling
{
    /// <summary>Alphabetical: capitals and accents only matter between texts that are otherwise the same.</summary>
    public static Comparer<string> Order { get; } = Comparer<string>.Create(Compare);

    static UnicodeFunctions Tables => UnicodeFunctions.Default;

    /// <summary>Combines letters with their accents where possible, so that equal looks mean equal texts.</summary>
    public static string Composed(string text)
    {
        if (Ascii.IsValid(text))
            return text;
        var composed = new List<int>();
        var (letter, last) = (-1, 0);
        foreach (var point in Decomposed(text))
        {
            var order = Order(point);
            // An accent can join its letter past other kinds of accent, but not past one of its own kind.
            var isNext = letter == composed.Count - 1 || last < order;
            if (letter >= 0 && isNext && Tables.TryCompose(composed[letter], point, out var whole))
            {
                composed[letter] = whole;
                continue;
            }
            if (order == 0)
                letter = composed.Count;
            last = order;
            composed.Add(point);
        }
        return TextOf(composed);

        static int Order(int point) => (int)Tables.GetCombiningClass(point);
    }

    static int Compare(string? x, string? y) =>
        string.Compare(Bare(x ?? ""), Bare(y ?? ""), StringComparison.OrdinalIgnoreCase) is not 0 and var order
            ? order
            : string.CompareOrdinal(x, y);

    static string Bare(string text) =>
        Ascii.IsValid(text)
            ? text
            : TextOf(Decomposed(text).Where(static point => Tables.GetCombiningClass(point) == 0));

    /// <summary>Separates letters and accents, with the accents of a letter in canonical order.</summary>
    static List<int> Decomposed(string text)
    {
        var points = new List<int>();
        foreach (var rune in text.EnumerateRunes())
            Add(rune.Value);
        return points;

        void Add(int point)
        {
            if (Tables.TryDecompose(point, out var first, out var second))
            {
                Add(first);
                if (second != 0)
                    Add(second);
                return;
            }
            var place = points.Count;
            var order = Tables.GetCombiningClass(point);
            while (order != 0 && place > 0 && Tables.GetCombiningClass(points[place - 1]) > order)
                place--;
            points.Insert(place, point);
        }
    }

    static string TextOf(IEnumerable<int> points) => string.Concat(points.Select(char.ConvertFromUtf32));
}
