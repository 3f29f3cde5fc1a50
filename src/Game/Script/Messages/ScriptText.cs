/*
 * Turns the text of script parameters and delays into numbers and truth values, with the same
 * number format in every system language. Single readings give null for bad text, so that callers
 * can skip a step; the overloads with an index fall back to the usual value.
 */
using System.Globalization;

/// <summary>Reads the parameters of script commands. Invalid values are logged, and give null.</summary>
public static class ScriptText
{
    /// <summary>
    /// Empty pieces vanish and later ones move up: in "a,,b", b has index 1.
    /// </summary>
    public static string[] Pieces(string parameters) => parameters.Split(',', StringSplitOptions.RemoveEmptyEntries);

    public static float? Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number
            : Unreadable<float>(text, "a number");

    /// <summary>Null unless all pieces are numbers.</summary>
    public static float[]? Numbers(string[] pieces)
    {
        // OfType drops the nulls, so "1", "x", "3" leaves two numbers for three pieces, and the
        // result is null. No pieces give an empty array.
        var numbers = pieces.Select(Number).OfType<float>().ToArray();
        return numbers.Length == pieces.Length ? numbers : null;
    }

    public static int? Whole(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var whole)
            ? whole
            : Unreadable<int>(text, "a whole number");

    public static bool? Truth(string text) =>
        bool.TryParse(text, out var truth) ? truth : Unreadable<bool>(text, "true or false");

    /// <summary>Reads an optional piece.</summary>
    public static bool Truth(string[] pieces, int index, bool usual) =>
        (index < pieces.Length ? Truth(pieces[index]) : null) ?? usual;

    /// <summary>Reads an optional piece.</summary>
    public static float Number(string[] pieces, int index, float usual) =>
        (index < pieces.Length ? Number(pieces[index]) : null) ?? usual;

    static T? Unreadable<T>(string text, string wanted)
        where T : struct
    {
        Log.Warning($"[SCRIPT] \"{text}\" is not {wanted}, and is skipped");
        return null;
    }
}
