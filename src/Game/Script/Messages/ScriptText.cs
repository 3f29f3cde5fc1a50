using System.Globalization;

/// <summary>Reads the parameters of script commands. What is not what it should be is logged, and gives nothing.</summary>
public static class ScriptText
{
    public static string[] Pieces(string parameters) => parameters.Split(',', StringSplitOptions.RemoveEmptyEntries);

    public static float? Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number
            : Unreadable<float>(text, "a number");

    /// <summary>All of them, or none.</summary>
    public static float[]? Numbers(string[] pieces)
    {
        var numbers = pieces.Select(Number).OfType<float>().ToArray();
        return numbers.Length == pieces.Length ? numbers : null;
    }

    public static int? Whole(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var whole)
            ? whole
            : Unreadable<int>(text, "a whole number");

    public static bool? Truth(string text) =>
        bool.TryParse(text, out var truth) ? truth : Unreadable<bool>(text, "true or false");

    /// <summary>Of a piece that may be left out.</summary>
    public static bool Truth(string[] pieces, int index, bool usual) =>
        (index < pieces.Length ? Truth(pieces[index]) : null) ?? usual;

    /// <summary>Of a piece that may be left out.</summary>
    public static float Number(string[] pieces, int index, float usual) =>
        (index < pieces.Length ? Number(pieces[index]) : null) ?? usual;

    static T? Unreadable<T>(string text, string wanted)
        where T : struct
    {
        Log.Warning($"[SCRIPT] \"{text}\" is not {wanted}, and is skipped");
        return null;
    }
}
