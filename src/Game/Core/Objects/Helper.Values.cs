using System.Reflection;

// Arrays, types, and the properties of objects as dictionaries.
public static partial class Helper
{
    public static bool ArraysEqual<T>(T[]? a1, T[]? a2) =>
        a1 == a2 || (a1 != null && a2 != null && ((ReadOnlySpan<T>)a1).SequenceEqual(a2, null));

    public static bool ArraysEqual(Vector2[]? a1, Vector2[]? a2)
    {
        if (a1 == null || a2 == null || a1.Length != a2.Length)
            return a1 == a2;
        for (var i = 0; i < a1.Length; i++)
        {
            if (!a1[i].IsNear(a2[i]))
                return false;
        }
        return true;
    }

    public static bool IsOfType<T>(object? value) => value is T;

    /// <summary>An assembly's types, except those whose own dependencies are missing.</summary>
    public static IEnumerable<Type> GetLoadableTypes(Assembly assembly)
    {
        ArgumentNullException.ThrowIfNull(assembly);
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException partial)
        {
            return partial.Types.OfType<Type>();
        }
    }

    public static Dictionary<string, object> ToDictionary(object source) => ToDictionary<object>(source);

    /// <summary>The public properties with values of this type, by name.</summary>
    public static Dictionary<string, T> ToDictionary<T>(object source)
    {
        if (source == null)
            ThrowExceptionWhenSourceArgumentIsNull();
        var dictionary = new Dictionary<string, T>();
        foreach (var property in source!.GetType().GetProperties())
        {
            if (property.CanRead && property.GetIndexParameters().Length == 0)
                AddPropertyToDictionary(property, source, dictionary);
        }
        return dictionary;
    }

    public static void AddPropertyToDictionary<T>(
        PropertyInfo property,
        object source,
        Dictionary<string, T> dictionary
    )
    {
        if (property.GetValue(source) is T value)
            dictionary.Add(property.Name, value);
    }

    public static void ThrowExceptionWhenSourceArgumentIsNull() =>
        throw new ArgumentNullException(
            "source",
            "Unable to convert object to a dictionary. The source object is null."
        );
}
