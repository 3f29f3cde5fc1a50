/*
 * Picks a conversion from the two declared types when an input is bound, and hands back a delegate
 * that runs at each read of that input. If no rule fits, Reader returns null, so Bind fails and
 * the input keeps what it read before. Converter takes the first rule that matches, so their order
 * matters.
 */
using System.Collections;
using System.Globalization;

namespace Ulvar;

/// <summary>How an input reads an output of another type. Values that don't convert read as zero or null.</summary>
static class GraphConversions
{
    /// <summary>Null if no value of the output could be converted.</summary>
    public static Func<T>? Reader<T>(GraphNodeOutputConnectorBase output)
    {
        switch (output)
        {
            case GraphNodeOutputConnector<T> same:
                return () => same.Value;
            case GraphNodeOutputConnector<GraphVariable<T>?> variable:
                return () => variable.Value is { } held ? held.Value : default!;
            // Flows of equal type have matched above, so paths and events still bind. Without this
            // case, a string input would accept a flow, since Converter turns any type into text.
            case { IsExecutionFlow: true } or { IsEventFlow: true }:
                return null;
        }
        var isVariable = output.GenericType.IsSubclassOf(typeof(GraphVariable));
        if (
            Converter(isVariable ? output.GenericType.GenericTypeArguments[0] : output.GenericType, typeof(T))
            is not { } convert
        )
            return null;
        // The type test turns null, or an untyped value of the wrong class, into the default of T.
        return () =>
            convert(isVariable ? ((GraphVariable?)output.GetValue())?.GetValue() : output.GetValue()) is T value
                ? value
                : default!;
    }

    static Func<object?, object?>? Converter(Type from, Type to)
    {
        var isUntyped = from == typeof(object);
        if (to == typeof(string))
            return static value => value == null ? "Null" : Convert.ToString(value, CultureInfo.InvariantCulture);
        // A string is also a sequence, of characters, but isn't read as a list. Cast boxes the
        // elements, so a list of int fits too, which plain assignment wouldn't allow.
        if (
            to == typeof(IEnumerable<object>)
            && (isUntyped || (from.IsAssignableTo(typeof(IEnumerable)) && from != typeof(string)))
        )
            return static value => (value as IEnumerable)?.Cast<object>();
        if (to.IsPrimitive && (from.IsPrimitive || from == typeof(string) || isUntyped))
            return value => ToPrimitive(value, to);
        if (
            Components.CountOf(from) > 1
            && Components.CountOf(to) > 1
            && from != typeof(Quaternion)
            && to != typeof(Quaternion)
        )
            return value => Components.To(to, Components.Of(value));
        // A destroyed object gives null instead of being searched for the component.
        if (to.IsAssignableTo(typeof(Component)) && (isUntyped || from.IsAssignableTo(typeof(EngineObject))))
            return value => value is SceneObject owner ? (owner.Alive() ? owner.Get(to) : null) : value;
        return from.IsAssignableTo(to) || (isUntyped && to.IsClass) ? static value => value : null;
    }

    /// <summary>
    /// Halves round to the even number: 2.5 read as int gives 2, and 3.5 gives 4. For a byte, 300
    /// overflows, so null comes back and Reader makes it 0.
    /// </summary>
    static object? ToPrimitive(object? value, Type to)
    {
        try
        {
            return value is IConvertible ? Convert.ChangeType(value, to, CultureInfo.InvariantCulture) : null;
        }
        catch (Exception error) when (error is FormatException or OverflowException or InvalidCastException)
        {
            return null; // a string that isn't a number is a normal value, not a fault
        }
    }
}
