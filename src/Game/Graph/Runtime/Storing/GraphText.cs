/*
 * ToValue and ToText are a pair that turns input values into text and back. Numbers use the
 * invariant culture, so a comma can only be a separator. References to objects are written as
 * positions in a list that ToText extends, so reading needs that list with its order unchanged.
 * Arrays call the same two methods for each item, and vectors go through Components.
 */
using System.Globalization;

namespace Ulvar;

/// <summary>Converts the values of inputs to strings and back.</summary>
static class GraphText
{
    /// <summary>Null if the text isn't of the type. Commas separate the parts of vectors and arrays.</summary>
    /// <param name="objects">The objects that numbers refer to.</param>
    public static object? ToValue(Type type, string text, List<EngineObject?>? objects = null)
    {
        if (type == typeof(string))
            return text;
        if (type == typeof(int))
            return int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
        // This case has no failure: text that IsTrue doesn't recognise is false, not null.
        if (type == typeof(bool))
            return IsTrue(text);
        if (type == typeof(GraphNodeConnector.EaseEvent))
            return GraphNodeConnector.EaseEvent.Parse(text);
        if (type.IsEnum)
            return Enum.TryParse(type, text, out var member) ? member : null;
        // Splitting an empty string gives one empty item, so an empty array needs its own case.
        if (type.IsArray)
            return ToArray(type, text == "" ? [] : text.Split(','), objects);
        // Gives null for text that isn't a number, a position outside the list, an empty place in
        // it, or an object of another type.
        if (GraphHelper.IsReference(type))
            return
                int.TryParse(text, out var index)
                && objects?.ElementAtOrDefault(index) is { } found
                && type.IsInstanceOfType(found)
                ? found
                : null;
        return ToFloats(type, text.Split(','));
    }

    /// <summary>Null if the value can't be written as text.</summary>
    /// <param name="objects">Receives any objects that don't have a number yet.</param>
    public static string? ToText(object? value, List<EngineObject?> objects) =>
        value switch
        {
            EngineObject reference => $"{NumberOf(reference, objects)}",
            Array items => string.Join(',', items.Cast<object?>().Select(item => ToText(item, objects))),
            string or int or bool or Enum or GraphNodeConnector.EaseEvent => Convert.ToString(
                value,
                CultureInfo.InvariantCulture
            ),
            not null when Components.CountOf(value.GetType()) is > 0 and var count => string.Join(
                ',',
                Enumerable.Range(0, count).Select(i => Components.Of(value)[i].ToString(CultureInfo.InvariantCulture))
            ),
            _ => null,
        };

    /// <summary>
    /// An object keeps the number of its first use. With two objects listed, a third gets 2, and
    /// writing it again gives 2 again.
    /// </summary>
    static int NumberOf(EngineObject reference, List<EngineObject?> objects)
    {
        if (!objects.Contains(reference))
            objects.Add(reference);
        return objects.IndexOf(reference);
    }

    /// <summary>
    /// Only the first word counts, in any case. "True enough" and "trueish" are true, but "yes!"
    /// isn't, because only "true" may have more after it.
    /// </summary>
    static bool IsTrue(string text) =>
        text.TrimStart().Split()[0].ToLowerInvariant() is "1" or "t" or "y" or "yes" or ['t', 'r', 'u', 'e', ..];

    /// <summary>
    /// An item that can't be read is stored as null, which SetValue turns into the default of a
    /// value type: "1,x,3" as integers gives 1, 0, 3.
    /// </summary>
    static Array ToArray(Type type, string[] items, List<EngineObject?>? objects)
    {
        var array = Array.CreateInstanceFromArrayType(type, items.Length);
        for (var i = 0; i < items.Length; i++)
            array.SetValue(ToValue(type.GetElementType()!, items[i], objects), i);
        return array;
    }

    /// <summary>
    /// The number of parts must match exactly, and one unreadable part rejects the whole value.
    /// </summary>
    static object? ToFloats(Type type, string[] numbers)
    {
        if (numbers.Length != Components.CountOf(type))
            return null;
        var parts = Vector4.Zero;
        for (var i = 0; i < numbers.Length; i++)
        {
            if (!float.TryParse(numbers[i], CultureInfo.InvariantCulture, out var part))
                return null;
            parts[i] = part;
        }
        return Components.To(type, parts);
    }
}
