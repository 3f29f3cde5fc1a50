using System.Reflection;

/// <summary>Inspects objects, to find out what fills the memory.</summary>
public static class UlvarHeapDump
{
    public static class TypeEx
    {
        /// <summary>
        /// The fields of an object of this type, starting with those of its base types. Inherited fields that aren't
        /// private appear again with the type itself.
        /// </summary>
        public static IEnumerable<FieldInfo> EnumerateAllFields(Type type) =>
            (type.BaseType == null ? [] : EnumerateAllFields(type.BaseType)).Concat(
                type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            );

        /// <summary>The type's name with its outer types, and its type arguments in brackets.</summary>
        public static string GetFormattedName(Type type)
        {
            var arguments = type.IsConstructedGenericType
                ? $"({string.Join(", ", type.GenericTypeArguments.Select(GetFormattedName))})"
                : "";
            return (type.DeclaringType is { } outer ? GetFormattedName(outer) + "." : "") + type.Name + arguments;
        }
    }
}
